using System.Runtime.InteropServices;
using larkmoor.server;
using tamvik;

namespace larkmoor.desktop;

/// <summary>The whole program, from the first window to the last.</summary>
public static class Game
{
    public static int Run(Options options)
    {
        using var app = new App(OpenWindow(options));
        var server = options.Server == null && !options.Demo ? StartServer(options.Home) : null;
        app.Happened += happened =>
        {
            if (happened is { Kind: InputKind.KeyDown, Key: Key.F11, Repeated: false }) app.FullScreen = !app.FullScreen;
        };

        var scene = options.Demo ? new Demo(app) : ShowFarm(app);
        if (options.Stage is { } pipe) _ = new StageDriver(app, scene, pipe);
        // Ctrl+C and a computer that shuts down close the window as the player would.
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
        app.Run();
        server?.DisposeAsync().AsTask().Wait();
        return 0;

        void Close(PosixSignalContext signal)
        {
            signal.Cancel = true;
            app.Post(app.RequestClose);
        }
    }

    static StageHooks ShowFarm(App app)
    {
        var world = new DemoWorld(Assets(), app.Graphics, changesLooks: false);
        app.Draw += () => world.Draw(app);
        return new StageHooks();
    }

    /// <summary>What ships with the program.</summary>
    public static Package Assets() => new(Path.Combine(AppContext.BaseDirectory, "assets", "larkmoor.package"));

    /// <summary>A server of the player's own, which keeps the farm on this machine.</summary>
    static GameServer StartServer(string home) => GameServer.Start(new()
    {
        DataFolder = Path.Combine(home, "server"), WebFolder = Path.Combine(AppContext.BaseDirectory, "assets", "web"),
    }).Result;

    static Window OpenWindow(Options options)
    {
        try
        {
            return new Window("Larkmoor", options.Width, options.Height);
        }
        catch (InvalidOperationException error)
        {
            throw new UserError(error.Message);
        }
    }
}
