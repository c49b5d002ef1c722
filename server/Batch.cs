using System.Text.RegularExpressions;

namespace larkmoor.server;

/// <summary>Commands that arrive together and count together. Its number tells a new batch from one that is sent again.</summary>
public sealed partial class Batch
{
    const string Numbered = "data_cmd[";
    const int LongestSeries = 40;

    /// <summary>In the order in which they happened; the one that had to reach the server comes last.</summary>
    public IReadOnlyList<Command> Commands { get; }

    /// <summary>The installation that counts its batches.</summary>
    public string Series { get; }

    /// <summary>From 1 on; 0 for a request that stands alone.</summary>
    public long Number { get; }

    /// <summary>
    /// The latest moment at which one of its commands happened, as the client says; 0 when it doesn't. It stays the same however often and by whatever login the
    /// batch is sent, and other play has another one. That of the last command wouldn't do: a program that starts doesn't know the time yet.
    /// </summary>
    public long Moment => Commands.Select(command => long.TryParse(command.Fields.GetValueOrDefault("happened_at"), CultureInfo.InvariantCulture, out long moment) ? moment : 0).DefaultIfEmpty().Max();

    /// <summary>Names of elements and attributes that the client wants to hear anew.</summary>
    public string[] Reload { get; }

    /// <summary>A game begins with it, or goes on in another place, and plays nothing before it has the answer.</summary>
    public bool BeginsAGame => Commands.Any(IsArrival);

    /// <summary>The player's program knows nothing yet: it starts, or loads itself anew.</summary>
    public bool LoadsAll => Commands.Any(IsLoading);

    /// <summary>Nobody has the farm before him on which it was played: that game has ended, or was loaded anew.</summary>
    public bool IsOfEarlierGame => LoadsAll || Fields.Text("earlier_game") == "true";

    /// <summary>The key of the program that does so; null when one goes on.</summary>
    public string? LoadedWith => LoadsAll ? Fields.Text("auth_key") : null;

    public static bool IsLoading(Command command) => command.Name == "get_user_data";

    /// <summary>With it the player comes to a place. Until then he was elsewhere, or not here at all.</summary>
    public static bool IsArrival(Command command) => IsLoading(command) || command.Name == "change_user_field";

    /// <summary>The fields that speak for the whole batch.</summary>
    public Command Fields { get; }

    public Batch(IReadOnlyDictionary<string, string> fields)
    {
        Fields = new Command(fields);
        string[] number = Fields.Text("batch").Split('.');
        Series = number[0].Length <= LongestSeries ? number[0] : throw new Refused("A batch without a number.");
        if (number.Length == 2) Number = long.TryParse(number[1], CultureInfo.InvariantCulture, out long value) && value > 0 ? value : throw new Refused("A batch without a number.");
        Reload = Fields.Text("reload", most: 10_000).Split(',', StringSplitOptions.RemoveEmptyEntries);

        var earlier = new SortedDictionary<int, Dictionary<string, string>>();
        var own = new Dictionary<string, string>();
        foreach (var (name, value) in fields)
        {
            if (!name.StartsWith(Numbered, StringComparison.Ordinal))
            {
                own[name] = value;
                continue;
            }
            var match = FieldName().Match(name);
            if (!match.Success) throw new Refused("A field without a command.");
            int index = int.Parse(match.Groups[1].ValueSpan, CultureInfo.InvariantCulture);
            if (!earlier.TryGetValue(index, out var command)) earlier[index] = command = [];
            command[match.Groups[2].Value] = value;
        }
        var commands = earlier.Values.Select(command => new Command(command)).ToList();
        if (own.ContainsKey("command")) commands.Add(new Command(own));
        Commands = commands;
    }

    [GeneratedRegex(@"^data_cmd\[([0-9]{1,6})\]\[(\w+)\]$")]
    private static partial Regex FieldName();
}
