using System.Diagnostics;
using engine.core.gameobject.generates;
using engine.core.rules;
using larkmoor.desktop;
using tamvikwrapper;

namespace larkmoor.stage;

/// <summary>One script at play: its server, its program, its folder for pictures and the player's data.</summary>
public sealed class Stage : IDisposable
{
    readonly List<string> log = [];
    readonly List<string> options = [];
    readonly string folder, home;
    readonly Programs? programs;
    readonly Dictionary<string, GameProcess> others = [];
    string player = "";
    GameProcess? game;
    Miss? earlierErrors;
    bool held;

    /// <param name="folder">For pictures, the log, and the player's data unless they lie elsewhere.</param>
    /// <param name="output">Hears of the pictures.</param>
    /// <param name="programs">Those that have played and go on with this script. Without them each game starts a program.</param>
    public Stage(string folder, string? home, TextWriter output, Programs? programs = null)
    {
        Output = output;
        this.programs = home == null ? programs : null;
        this.folder = Directory.CreateDirectory(folder).FullName;
        foreach (string old in Directory.GetFiles(folder)) File.Delete(old);
        this.home = home ?? Path.Combine(this.folder, "home");
        if (home == null)
        {
            foreach (string old in Directory.GetDirectories(this.folder)) Directory.Delete(old, recursive: true);
        }
        Server = new(Path.Combine(this.home, "server"));
    }

    public StageServer Server { get; }
    public TextWriter Output { get; }

    /// <summary>Commands that earlier lines have counted already.</summary>
    public Dictionary<string, int> Counted { get; } = [];

    /// <summary>The program starts with the first line that needs it, so that earlier ones can prepare the server.</summary>
    GameProcess Game => game ??= Start();

    public bool HasGame => game != null;

    /// <summary>The game has closed itself without a fault.</summary>
    public bool HasEnded => game is { HasEnded: true };

    /// <summary>Whether a program played here that had played for other scripts.</summary>
    public bool WasShared { get; private set; }

    /// <summary>Only the first picture is drawn; for those who want to know whether a script holds.</summary>
    public bool IsUnseen { get; init; }

    public int Pictures { get; set; }

    GameProcess Start()
    {
        string[] place = GameProgram.Account == null ? ["--home", home + player] : [];
        string[] arguments = [.. place, .. HasOwnServer ? options : ["--server", Server.Address.ToString(), .. options]];
        var started = new GameProcess(arguments, log, programs);
        WasShared |= started.IsUsed;
        return started;
    }

    /// <summary>The program keeps the farm by itself, as it does for players. It is the same farm, so that the script's server has to stop.</summary>
    public bool HasOwnServer { get; set; }

    /// <summary>Plays all lines; null when every one held.</summary>
    public (ScriptLine Line, Miss Miss)? Play(Script script)
    {
        foreach (var line in script.Lines)
        {
            var miss = Play(line);
            if (miss == null) continue;
            SaveEnd();
            return (line, miss);
        }
        held = true;
        return null;
    }

    /// <summary>Somebody else's program, with a folder of its own, plays the lines that follow. Those of the others go on running.</summary>
    public void ChangePlayer(string name)
    {
        if (game != null) others[player] = game;
        others.Remove(player = name == "first" ? "" : $"-{name}", out game);
    }

    /// <summary>Adds an option to the program's command line, for its next start.</summary>
    public void AddOption(string option) => options.Add(option);

    /// <summary>In the file beside the player's data, which the program reads when it starts next.</summary>
    public void SetSetting(string name, string value)
    {
        string file = Path.Combine(Directory.CreateDirectory(home + player).FullName, TamvikServices.SETTINGS_FILE);
        var settings = File.Exists(file) ? Json.parse(File.ReadAllText(file)) : Json.obj();
        File.WriteAllText(file, settings.set(name, value).toText());
        if (name == nameof(StaticConfig.standInFilms)) Server.ShowFilms(); // a game with a server of its own tells it so
    }

    /// <summary>What stores, networks, pages and plug-ins answer the player's program from now on, and the server as well where he came first.</summary>
    public void WriteAnswer(string function, string entry)
    {
        string file = Path.Combine(Directory.CreateDirectory(home + player).FullName, AnswerBook.FILE), fresh = file + ".new";
        var book = File.Exists(file) ? Json.parse(File.ReadAllText(file)) : Json.obj();
        File.WriteAllText(fresh, book.set(Unquoted(function), Json.parse(entry)).toText());
        File.Move(fresh, file, overwrite: true); // whoever reads meanwhile finds the old book or the new one
    }

    public void Restart()
    {
        try
        {
            if (!Game.HasEnded)
            {
                earlierErrors = FindErrors();
                if (Game.Close() is { } miss) throw new StageBroken(miss.Expected, miss.Saw);
            }
        }
        catch (StageBroken) when (Game.HasEnded)
        {
            // It was about to close by itself.
        }
        game!.Dispose(isSound: true);
        game = null;
        Server.Files.Forget();
        _ = Game;
    }

    /// <summary>Asks the program something that it answers with yes.</summary>
    public Miss? Ask(string expected, params string[] question) => Ask(expected, out _, question);

    public Miss? Ask(string expected, out string[] words, params string[] question) =>
        Game.Ask(out words, question) is { } saw ? new(expected, saw) : null;

    /// <summary>Asks the programs of all players that run; null when each answers with yes.</summary>
    public Miss? AskAll(string expected, params string[] question)
    {
        if (game != null && Ask(expected, question) is { } own) return own;
        foreach (var other in others.Values.Where(other => !other.HasEnded))
            if (other.Ask(out _, question) is { } saw) return new(expected, saw);
        return null;
    }

    /// <summary>What the player had when the script asked for it last.</summary>
    public string[] Remembered { get; set; } = [];

    public string[] Holdings() => Ask("a farm", out var words, "holdings") == null ? words[0].Split(", ") : [];

    /// <summary>Exceptions of all players since the script began, those before a restart included, and what the server has refused.</summary>
    public Miss? FindErrors() => earlierErrors ?? AskAll("no errors", "errors")
        ?? (Server.Refusal is { } refusal ? new("a server that takes whatever the game allows", $"it refuse \"{refusal}\"") : null);

    /// <summary>Lets the game play on for some seconds of its own: a slow machine takes longer for them.</summary>
    public void Wait(TimeSpan time)
    {
        if (Played() is not { } start) Thread.Sleep(time / StageDriver.Pace);
        else
            while (Played() - start < time.TotalSeconds) Rest();
    }

    /// <summary>A moment for the game. Where nobody looks, time in which it only waits is passed over, and its server's with it.</summary>
    void Rest()
    {
        if (IsUnseen && others.Count == 0 && AskForNumber("leap") is { } seconds) Server.Leap(TimeSpan.FromSeconds(seconds));
        else Thread.Sleep(5);
    }

    /// <summary>A hand that hurries brings the game's clock ahead, and the server would refuse what comes from the future.</summary>
    public void FollowLead()
    {
        if (AskForNumber("lead") is { } seconds) Server.Leap(TimeSpan.FromSeconds(seconds));
    }

    double? Played() => AskForNumber("played");

    /// <summary>None while no game runs, or when it has closed itself.</summary>
    double? AskForNumber(string question)
    {
        if (game is null or { HasEnded: true }) return null;
        try
        {
            return game.Ask(out var words, question) == null ? LineKind.Number(words[0]) : null;
        }
        catch (StageBroken) when (game.HasEnded)
        {
            return null; // just now
        }
    }

    public bool HasLogged(string text)
    {
        lock (log) return log.Any(line => line.Contains(text));
    }

    /// <summary>What the log said last after these words.</summary>
    public string WordAfter(string text)
    {
        text = Unquoted(text);
        lock (log) return log.FindLast(line => line.Contains(text))?.Split(text)[^1].Trim().Split(' ')[0] ?? "nothing";
    }

    public string PictureFile(string name) => Path.Combine(folder, Unquoted(name));

    public void Dispose()
    {
        game?.Dispose(held);
        foreach (var other in others.Values) other.Dispose(held);
        Server.Dispose();
        lock (log) File.WriteAllLines(Path.Combine(folder, "log.txt"), log);
    }

    public static string Unquoted(string name) => name.Trim('"');

    Miss? Play(ScriptLine line)
    {
        try
        {
            double? start = null;
            for (var clock = Stopwatch.StartNew(); ; Rest())
            {
                var miss = line.Kind.Try(this, line.Values);
                if (miss == null || line.Kind.Limit == TimeSpan.Zero || (clock.Elapsed > line.Kind.Limit && !(Played() - start < line.Kind.Limit.TotalSeconds))) return miss;
                start ??= Played();
            }
        }
        catch (StageBroken broken)
        {
            return broken.Miss;
        }
    }

    /// <summary>What the window showed when the script ended explains most failures.</summary>
    void SaveEnd()
    {
        if (game == null) return;
        try
        {
            game.Ask(out _, "shot", PictureFile("failed.png"));
        }
        catch (StageBroken)
        {
        }
    }
}
