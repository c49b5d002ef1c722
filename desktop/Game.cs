using engine.core;
using engine.core.gameobject.generates;
using engine.core.rules;
using engine.core.social;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using larkmoor.server;
using tamvikwrapper;
using tamvikwrapper.network;
using tamvikwrapper.resources;
using tamvikwrapper.storage;

namespace larkmoor.desktop;

/// <summary>The whole program, from the first window to the last.</summary>
public static class Game
{
    /// <summary>A server that listens there can be reached from other machines.</summary>
    internal const string Everybody = "0.0.0.0";

    static readonly string assetsFile = Path.Combine(AppContext.BaseDirectory, "assets", "larkmoor.package");

    /// <summary>Read-only, so that all games of a process share them.</summary>
    static readonly Lazy<Package> assets = new(() => new(assetsFile));

    /// <summary>That of all games which one program plays for scripts.</summary>
    static Window? window;

    /// <summary>Whoever starts the program out of a packed folder gets it alone.</summary>
    public static bool IsWhole => File.Exists(assetsFile);

    public static int Run(Options options)
    {
        bool restarts = false, isSure = false;
        if (options is { Server: { } elsewhere, Stage: null }) Invitation.Check(elsewhere);
        // A script mostly waits, so its time runs faster.
        var hurried = options.Stage == null ? null : new HurriedClock(StageDriver.Pace);
        TimeProvider clock = hurried ?? TimeProvider.System;
        KeyStore.OutlivesTheMachine = FarmStore.OutlivesTheMachine = options.Stage == null;
        Texture.DecodesLate = PackageReader.remembers = Json.remembers = engine.core.sound.SoundEntity.isTold = options.Stage != null;
        using var leave = new GameRoot { clock = new(clock) }.enter();
        TamvikServices.settle(options.Home);
        // The system takes its time for the window. What needs none is made ready meanwhile.
        _ = Task.Run(() => TamvikServices.readAhead(Assets()));
        _ = Task.Run(typeof(GameFeatures).Assembly.GetTypes); // among which the game looks for its features
        _ = Task.Run(() => RecordReader.keysOf(typeof(GameUser)));
        if (options is { Stage: null, Logs: false }) EngineLog.Least = LogType.Warning;
        bool isGame = options is { Demo: false, Displays: false, Parade: false, Alone: false };
        var opening = Task.Run(() => isGame ? OpenHome(options) : default);
        // Whoever names a size wants that one, and only this time.
        var memory = options is { Size: null, Stage: null } ? new WindowMemory(options.Home) : null;
        using var app = new App(OpenWindow(options, memory), clock) { Languages = options.Stage == null ? SystemLanguages.Read() : [] };
        // Ctrl+C closes the window as the player would, and so do a terminal that is closed and a computer that shuts down. Only Windows ends the game without a word then, as if it was killed.
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
        using var leftAlone = PosixSignalRegistration.Create(PosixSignal.SIGHUP, Close);
        var (server, trouble) = opening.GetAwaiter().GetResult();
        server?.Ready.ContinueWith(_ => app.Post(app.Close), TaskContinuationOptions.OnlyOnFaulted); // the end of this method tells why
        memory?.Follow(app, app.Window!);
        app.Happened += happened =>
        {
            if (happened is { Kind: InputKind.KeyDown, Key: Key.F11, Repeated: false }) app.FullScreen = !app.FullScreen;
        };

        StageHooks scene = options.Demo ? new Demo(app)
            : options.Parade ? new Parade(app)
            : options.Displays ? new DisplayDemo(app, options.Home)
            : options.Alone ? new PlainScene(app, options.Home, options.Window ?? throw new UserError("--alone needs a --window."))
            : trouble != null ? new TroubleScene(app, options.Home, trouble, Restart)
            : ShowFarm(app, options, server, Restart, () => isSure ? [] : FriendsAt(server?.Ready));
        if (options is { Window: { } window, Alone: false }) _ = new WindowWorkbench(app, window, () => scene.HasFarm);
        using var driver = options.Stage is { } pipe ? new StageDriver(app, scene, hurried!, pipe) : null;
        app.Run();
        if (isGame && trouble == null) memory?.Keep();
        if (server?.Ready.GetAwaiter().GetResult() is { } running)
        {
            if (!restarts && options.Open > 0) running.SayFarewell(Player).Wait();
            running.DisposeAsync().AsTask().Wait();
        }
        // Writes what waits to be written, and lets the next program have the player's folder.
        (GameContext.localStorageProvider as IDisposable)?.Dispose();
        (scene as IDisposable)?.Dispose();
        Silence();
        if (restarts && options.Stage == null) StartAgain(options); // a script starts the next one itself
        else if (options.IsPassing) Directory.Delete(options.Home, recursive: true);
        return 0;

        // The next program waits for nothing: this one has let go of its files when it ends.
        void Restart()
        {
            restarts = isSure = true;
            app.RequestClose();
        }

        void Close(PosixSignalContext signal)
        {
            signal.Cancel = true;
            isSure = true; // nobody may be there to answer
            app.Post(app.RequestClose);
        }
    }

    static string? Player => GameContext.gameManager?.userManager?.player?.farmID;

    /// <summary>Who loses the server when this game is closed.</summary>
    static string[] FriendsAt(Task<GameServer>? ready) => ready is { IsCompletedSuccessfully: true, Result: { Address.Host: Everybody } server } ? [.. server.PlayingBeside(Player).Select(server.NameOf)] : [];

    /// <summary>What would go on by itself, though nobody plays any more.</summary>
    static void Silence()
    {
        GameRoot.current.isOver = true;
        GameContext.gameManager?.chatManager?.socket?.Close();
        GameRoot.current.find<Sound>()?.Dispose();
        (GameContext.logProvider as TamvikLogProvider)?.eject();
    }

    static void StartAgain(Options options)
    {
        string program = Environment.ProcessPath!;
        // Run by "dotnet", the program's own file is the first of its arguments.
        bool isHosted = Path.GetFileNameWithoutExtension(program) == "dotnet";
        Process.Start(program, [.. Environment.GetCommandLineArgs().Skip(isHosted ? 0 : 1), .. options.IsPassing ? [Options.Passing, options.Home] : Array.Empty<string>()])?.Dispose();
    }

    static FarmScene ShowFarm(App app, Options options, (Uri Address, Task<GameServer> Ready)? server, Action restart, Func<string[]> friends)
    {
        if (options is { Server: { } other, Stage: null }) StaticConfig.LOADER_PARAMS.visit(other, options.Was); // a script's server stands for the program's own
        if (server is { Ready: var ready })
        {
            GameContext.apiManager = new ApiManager();
            GameContext.apiManager.onLogin += login => ready.Result.Farms.DeveloperHere = StaticConfig.isDeveloperBuild ? login.farmID : null;
        }
        var scene = new FarmScene(app, Assets(), options.Home, options.Server ?? OwnAddress(server!.Value.Address), options.Stage == null ? OpenAddress : ReportAddress, restart) { Friends = friends };
        scene.Began += () =>
        {
            if (options.Open > 0)
            {
                EngineLog.Least = LogType.Error; // the invitation stays where it can be seen
                Console.WriteLine(Invitation.To(options.Open));
            }
            if (options is { Stage: null, Logs: false }) Terminal.Leave();
        };
        return scene;
    }

    /// <summary>Also when it listens to everybody, which is no address that one could call.</summary>
    static Uri OwnAddress(Uri server) => new($"http://127.0.0.1:{server.Port}/");

    /// <summary>With the system's own program for pages and mails.</summary>
    static void OpenAddress(Uri address) => Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();

    /// <summary>A script plays where nobody reads pages.</summary>
    static void ReportAddress(Uri address) => Log.i($"Would open {address}", LogTag._);

    /// <summary>What ships with the program. All games of one program share it, so nobody closes it.</summary>
    public static Package Assets() => assets.Value;

    /// <summary>Of two games that begin at once, the one that can't have the farm leaves everything else to the other.</summary>
    static ((Uri Address, Task<GameServer> Ready)?, FolderTrouble?) OpenHome(Options options)
    {
        var (server, trouble) = options.Server == null ? StartServer(options) : default;
        return (server, trouble ?? TroubleScene.Claim(options.Home));
    }

    /// <summary>A server of the player's own, which keeps the farm on this machine.</summary>
    static ((Uri Address, Task<GameServer> Ready)?, FolderTrouble?) StartServer(Options options)
    {
        var settings = ServerOf(options.Home) with { Clock = GameRoot.current.clock, TakesTestPayments = StaticConfig.standInPayments }; // a developer's shop needs both sides
        if (StaticConfig.enabledRewardedVideo) settings = settings with { Films = new HashSet<string> { ServerSettings.Everywhere } }; // and so do films
        if (options.Farm is { } left) TriedFarm.GoBackTo(left, options.Home);
        if (options.Open > 0)
        {
            settings = settings with { Address = Everybody, Port = options.Open };
        }
        try
        {
            var server = GameServer.Open(settings, made =>
            {
                if (options.Farm is { } farm) made.Farms.Founded += player => made.Farms.LayOut(player, farm);
                if (StaticConfig.isDeveloperBuild) made.Farms.Outside = Outsiders.Of(TamvikServices.answersIn(options.Home));
            });
            _ = new ZephWWW(new Uri(OwnAddress(server.Address), GameServer.LoaderFile).AbsoluteUri); // the first request of all is slow, so the game's is the second
            return (server, null);
        }
        catch (FolderTrouble trouble)
        {
            return (null, trouble);
        }
        catch (IOException error)
        {
            throw new UserError(options.Open > 0 ? $"Port {options.Open} is taken, perhaps by the game in another window. Try another one." : error.Message);
        }
    }

    public static ServerSettings ServerOf(string home) => new()
    {
        DataFolder = Path.Combine(home, "server"), WebFolder = Path.Combine(AppContext.BaseDirectory, "assets", "web"), LeadsBeginners = true, Warn = text => Console.Error.WriteLine(text),
        IsHost = who => IsGuestOf(home, who),
    };

    /// <summary>He proves it with the secret that lies there. From where he comes says nothing: others can come from there, too.</summary>
    static bool IsGuestOf(string home, Identity who)
    {
        try
        {
            return Json.tryParse(new DeviceFiles(home).guest, out var guest) && who.Method == guest.getText("method") && who.Uid == guest.getText("userID")
                && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(who.Secret), Encoding.UTF8.GetBytes(guest.getText("token")));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    static Window OpenWindow(Options options, WindowMemory? memory)
    {
        const string Name = "Larkmoor";
        string title = options.Open > 0 ? $"{Name} ({Invitation.AddressOf(options.Open)})" : Name;
        var (width, height) = options.Size ?? memory?.Size ?? (1280, 720);
        if (window != null)
        {
            window.Renew(title, width, height);
            return window;
        }
        try
        {
            var opened = new Window(title, width, height, fits: options is { Size: null, Stage: null }) { Stays = options.Stage != null };
            if (opened.Stays) window = opened;
            if (memory is { Maximised: true }) opened.Maximise();
            if (memory is { Full: true }) opened.FullScreen = true;
            return opened;
        }
        catch (InvalidOperationException error)
        {
            throw new UserError($"The game can't open its window. It needs a desktop and OpenGL 3.3, which comes with the driver of the graphics card.\n\n{error.Message}");
        }
    }
}
