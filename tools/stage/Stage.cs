using System.Diagnostics;
using System.Globalization;
using System.Numerics;

namespace larkmoor.stage;

/// <summary>One script at play: its server, its program, its folder for pictures and the player's data.</summary>
public sealed class Stage : IDisposable
{
    readonly List<string> log = [];
    readonly List<string> options = [];
    readonly string folder, home;
    GameProcess? game;
    Miss? earlierErrors;

    /// <param name="folder">For pictures, the log, and the player's data unless they lie elsewhere.</param>
    public Stage(string folder, string? home)
    {
        this.folder = Directory.CreateDirectory(folder).FullName;
        foreach (string old in Directory.GetFiles(folder)) File.Delete(old);
        this.home = home ?? Path.Combine(this.folder, "home");
        if (home == null && Directory.Exists(this.home)) Directory.Delete(this.home, recursive: true);
        Server = new(Path.Combine(this.home, "server"));
    }

    public StageServer Server { get; }

    /// <summary>Commands that earlier lines have counted already.</summary>
    public Dictionary<string, int> Counted { get; } = [];

    /// <summary>The program starts with the first line that needs it, so that earlier ones can prepare the server.</summary>
    GameProcess Game => game ??= new(["--home", home, "--server", Server.Address.ToString(), .. options], log);

    /// <summary>Plays all lines; null when every one held.</summary>
    public (ScriptLine Line, Miss Miss)? Play(Script script)
    {
        foreach (var line in script.Lines)
        {
            var miss = Play(line);
            if (miss == null) continue;
            SaveEnd(miss);
            return (line, miss);
        }
        SaveEnd(null);
        return null;
    }

    /// <summary>Adds an option to the program's command line, for its next start.</summary>
    public void AddOption(string option) => options.Add(option);

    public void Restart()
    {
        if (!Game.HasEnded)
        {
            earlierErrors = FindErrors();
            if (Game.Close() is { } miss) throw new StageBroken(miss.Expected, miss.Saw);
        }
        game!.Dispose();
        game = null;
        Server.Files.Forget();
        _ = Game;
    }

    /// <summary>Asks the program something that it answers with yes.</summary>
    public Miss? Ask(string expected, params string[] question) => Ask(expected, out _, question);

    public Miss? Ask(string expected, out string[] words, params string[] question) =>
        Game.Ask(out words, question) is { } saw ? new(expected, saw) : null;

    /// <summary>Where the pointer meets an element or, when there is none of that name, an object on the map.</summary>
    public Miss? Reach(string name, out Vector2 place) =>
        ReachElement(name, out place) is { } miss && ReachObject(name, out place) != null ? miss : null;

    public Miss? ReachElement(string name, out Vector2 place)
    {
        place = default;
        if (Ask($"{name} to reach", out var words, "element", name) is { } miss) return miss;
        if (words[2] == "hidden") return new($"{name} to reach", "it hidden");
        if (words[3] != "") return new($"{name} to reach", words[3]);
        place = ReadPlaces(words[..2])[0];
        return null;
    }

    public Miss? ReachObject(string name, out Vector2 place)
    {
        var miss = Ask($"{name} to reach", out var words, "object", name);
        place = miss == null ? ReadPlaces(words)[0] : default;
        return miss;
    }

    /// <summary>Exceptions since the script began, those before a restart included.</summary>
    public Miss? FindErrors() => earlierErrors ?? Ask("no errors", "errors");

    public void Point(string kind, Vector2 place) => Ask("the pointer to move", "pointer", kind, Text(place.X), Text(place.Y));

    /// <summary>Draws a line that is slow enough to be a drag, not a jump.</summary>
    public void Drag(Vector2 from, Vector2 to, int steps = 8)
    {
        for (int i = 1; i <= steps; i++) Point("PointerMove", Vector2.Lerp(from, to, (float)i / steps));
    }

    /// <summary>Lets the game play on for some seconds of its own: a slow machine takes longer for them.</summary>
    public void Wait(TimeSpan time)
    {
        double? start = Played();
        Thread.Sleep(time);
        while (Played() - start < time.TotalSeconds) Thread.Sleep(5);
    }

    /// <summary>None while no game runs, or when it has closed itself.</summary>
    double? Played()
    {
        if (game is null or { HasEnded: true }) return null;
        game.Ask(out var words, "played");
        return LineKind.Number(words[0]);
    }

    public bool HasLogged(string text)
    {
        lock (log) return log.Any(line => line.Contains(text));
    }

    public string PictureFile(string name) => Path.Combine(folder, Unquoted(name));

    public void Dispose()
    {
        game?.Dispose();
        Server.Dispose();
        lock (log) File.WriteAllLines(Path.Combine(folder, "log.txt"), log);
    }

    public static List<Vector2> ReadPlaces(string[] words) =>
        [.. words.Chunk(2).Select(pair => new Vector2((float)LineKind.Number(pair[0]), (float)LineKind.Number(pair[1])))];

    public static string Unquoted(string name) => name.Trim('"');
    public static string Text(double number) => number.ToString(CultureInfo.InvariantCulture);

    Miss? Play(ScriptLine line)
    {
        try
        {
            for (var clock = Stopwatch.StartNew(); ;)
            {
                var miss = line.Kind.Try(this, line.Values);
                if (miss == null || clock.Elapsed > line.Kind.Limit) return miss;
                Thread.Sleep(15);
            }
        }
        catch (StageBroken broken)
        {
            return broken.Miss;
        }
    }

    /// <summary>What the window showed when the script ended explains most failures.</summary>
    void SaveEnd(Miss? miss)
    {
        if (miss == null || game == null) return;
        try
        {
            game.Ask(out _, "shot", PictureFile("failed.png"));
        }
        catch (StageBroken)
        {
        }
    }
}
