using System.Globalization;
using engine.core.rules;
using larkmoor.server;

namespace larkmoor.desktop;

/// <summary>What can be said on the command line.</summary>
public sealed record Options
{
    /// <summary>In place of "--home", for the home that a game which starts itself again has made. Nobody else types it: the folder is deleted in the end.</summary>
    internal const string Passing = "--passing";

    const string Help = """
        Usage: {0} [options]

          --size WIDTHxHEIGHT   size of the window in pixels (without it as you left it; at first 1280x720, and larger where the screen shows everything larger)
          --home FOLDER         where the player's data is kept
          --farm LEVEL          tries things out on a farm that somebody has played to that level (8, 12, 18, 25, 30 or 45); the player's own stays as it is
          --server ADDRESS      plays on another server instead of the one in the program (192.168.0.5:8080)
          --was ADDRESS         that server had this address when you last played there (or its own, after an earlier version)
          --open PORT           others may come to the one in the program as long as it runs
          --serve ADDRESS       only keeps farms for others, without a window (http://0.0.0.0:8080)
          --report              says once a minute what that server does
          --go-back             when the file with the farms is damaged, that server goes on with all that are whole, and the others from its newest copy
          --window NAME         opens a window of the game, and builds it anew whenever a layout is saved
          --alone               without a farm beneath that window
          --log                 tells in the terminal all that the game does, and not only what goes wrong
          --demo                shows what the engine can do instead of the game
          --displays            shows the looks and movements of the game's display objects
          --parade              shows the whole wardrobe, worn by men and women
          --help                shows this
        """;

    /// <summary>This is the program that players get.</summary>
    public static bool IsReleased => Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "larkmoor";

    /// <summary>What one types to start it: players have no builder. Terminals look into their own folder only when they are told to, those of Windows 11 as well.</summary>
    public static string Program => (OperatingSystem.IsWindows() ? @".\" : "./") + (IsReleased ? "larkmoor" : "play");

    /// <summary>Of the window, in pixels; without it the screen has a say.</summary>
    public (int Width, int Height)? Size { get; init; }

    public string Home { get; init; } = UsualHome();
    public Uri? Server { get; init; }

    /// <summary>Where the player found that server before.</summary>
    public Uri? Was { get; init; }

    /// <summary>To try things on, in place of the player's own.</summary>
    public Json? Farm { get; init; }

    /// <summary>Nobody comes back to this home, but for a game that starts itself again.</summary>
    public bool IsPassing { get; private init; }

    /// <summary>Where others reach the server in this program; 0 when they can't.</summary>
    public int Open { get; init; }

    /// <summary>Where others find their farms here.</summary>
    public Uri? Serve { get; init; }

    /// <summary>That server says once a minute what it does.</summary>
    public bool Reports { get; init; }

    /// <summary>The terminal gets every line of the log.</summary>
    public bool Logs { get; init; }

    /// <summary>That server may take a copy in place of damaged farms.</summary>
    public bool GoesBack { get; init; }

    /// <summary>The window to work at.</summary>
    public string? Window { get; init; }

    /// <summary>That window needs no farm.</summary>
    public bool Alone { get; init; }

    /// <summary>Shows what the engine can do instead of the game.</summary>
    public bool Demo { get; init; }

    /// <summary>Shows the looks and movements of display objects instead of the game.</summary>
    public bool Displays { get; init; }

    /// <summary>Shows all clothes instead of the game.</summary>
    public bool Parade { get; init; }

    /// <summary>The pipe of a stage script that plays.</summary>
    public string? Stage { get; init; }

    /// <summary>Null when only the help was asked for. Ends the program when the options make no sense.</summary>
    public static Options? Read(string[] args)
    {
        var options = new Options();
        for (int i = 0; i < args.Length; i++)
        {
            string name = args[i];
            string value() => ++i < args.Length && args[i] != "" ? args[i] : throw Refuse($"{name} needs a value.");
            switch (name)
            {
                case "--help" or "-h":
                    Console.WriteLine(Help.Replace("{0}", Program));
                    return null;
                case "--size": options = options.WithSize(value()); break;
                case "--home": options = options with { Home = Path.GetFullPath(value()) }; break;
                case Passing: options = options with { Home = Path.GetFullPath(value()), IsPassing = true }; break;
                case "--farm": options = options with { Farm = Kept(value()) }; break;
                case "--server": options = options with { Server = Address(value()) }; break;
                case "--was": options = options with { Was = Address(value()) }; break;
                case "--open": options = options with { Open = Port(value()) }; break;
                case "--serve": options = options with { Serve = Address(value()) }; break;
                case "--report": options = options with { Reports = true }; break;
                case "--log": options = options with { Logs = true }; break;
                case "--go-back": options = options with { GoesBack = true }; break;
                case "--window": options = options with { Window = value() }; break;
                case "--alone": options = options with { Alone = true }; break;
                case "--demo": options = options with { Demo = true }; break;
                case "--displays": options = options with { Displays = true }; break;
                case "--parade": options = options with { Parade = true }; break;
                case "--stage": options = options with { Stage = value() }; break;
                default: throw Refuse($"There is no option \"{name}\". Try --help.");
            }
        }
        bool hasHome = args.Contains("--home") || options.IsPassing;
        if (options.FindFault(hasHome) is { } fault) throw Refuse(fault);
        return options.Farm == null || hasHome ? options : options with { Home = Directory.CreateTempSubdirectory("larkmoor-farm").FullName, IsPassing = true };
    }

    /// <summary>Each option makes sense, but together they would lose somebody's farm, or lead nowhere.</summary>
    string? FindFault(bool hasHome) => this switch
    {
        { Was: not null, Server: null } => "--was tells which address a server had before. Add --server with the one that it has now.",
        { Server: not null, Open: > 0 } => "With --server you play elsewhere, and whoever comes by --open would find nobody. Leave out one of the two.",
        { Farm: not null } when !hasHome && (Server != null ? "--server" : Serve != null ? "--serve" : Open > 0 ? "--open" : null) is { } other =>
            $"With --farm nothing is kept, and whoever plays by {other} would lose his farm. Leave out --farm, or add --home and a folder that stays.",
        { Farm: not null, Server: null, Serve: null } when hasHome && File.Exists(Path.Combine(Home, "server", "farms.db")) && !File.Exists(Path.Combine(Home, "begun")) =>
            $"There is a farm in {Home} already, and --farm would take it to another day. Leave out --home, or name a new folder.",
        _ when hasHome && IsReleased && Home.StartsWith(AppContext.BaseDirectory, StringComparison.OrdinalIgnoreCase) && !Directory.Exists(Home) =>
            $"{Home} would lie in the program's own folder, where no later version finds it. Name a folder elsewhere, such as ../family.",
        _ => null,
    };

    /// <summary>An editor from Ubuntu's store gives its terminal a place of its own. Who has played there goes on there, and everybody else has one farm in all terminals.</summary>
    static string UsualHome()
    {
        string usual = Path.Combine(FolderOf(Environment.SpecialFolder.LocalApplicationData), "larkmoor"), own = FolderOf(Environment.SpecialFolder.UserProfile);
        return usual.StartsWith(Path.Combine(own, "snap/"), StringComparison.Ordinal) && !Directory.Exists(usual) ? Path.Combine(own, ".local/share/larkmoor") : usual;

        static string FolderOf(Environment.SpecialFolder folder) => Environment.GetFolderPath(folder, Environment.SpecialFolderOption.DoNotVerify);
    }

    Options WithSize(string text)
    {
        var parts = text.Split('x');
        if (parts.Length == 2 && int.TryParse(parts[0], NumberStyles.None, null, out int width) && int.TryParse(parts[1], NumberStyles.None, null, out int height)
            && width is >= 320 and <= 8192 && height is >= 240 and <= 8192) return this with { Size = (width, height) };
        throw Refuse($"\"{text}\" is no size. Write it as 1600x900.");
    }

    static Json Kept(string level)
    {
        try
        {
            return KeptFarms.Latest(int.TryParse(level, NumberStyles.None, null, out int number) ? number : throw Refuse($"\"{level}\" is no level."));
        }
        catch (ArgumentException error)
        {
            throw Refuse(error.Message);
        }
    }

    static int Port(string text) =>
        int.TryParse(text, NumberStyles.None, null, out int port) && port is > 0 and < 65536 ? port : throw Refuse($"\"{text}\" is no port. Take one such as 8080.");

    /// <summary>As people say it, also without "http://".</summary>
    internal static Uri Address(string text) =>
        Uri.TryCreate(text.Contains("://", StringComparison.Ordinal) ? text : "http://" + text, UriKind.Absolute, out var address) && address.Scheme is "http" or "https" && address.Host != ""
            ? address : throw Refuse($"\"{text}\" is no address. Write it as 192.168.0.5:8080.");

    static UserError Refuse(string message) => new(message);
}

/// <summary>Something that the player can mend. Shown as one line, without a stack.</summary>
public sealed class UserError(string message) : Exception(message);
