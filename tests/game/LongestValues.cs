/*
 * Stretches the times and numbers in a tree of nodes to their longest form, so that a layout can
 * be looked at in its tightest state. The constructor builds the time pattern and the long texts
 * from the game's own wording, then Grow walks the tree, replaces texts and, if asked, switches
 * hidden nodes on. Both kinds of change are noted in lists, from which Dispose puts everything
 * back.
 */
using System.Text.RegularExpressions;
using tamvik;

namespace larkmoor.tests;

/// <summary>
/// Lets all times and numbers in sight be as long as they ever get, until it is disposed, and shows what is there only sometimes: buttons for
/// films, ribbons, a countdown.
/// </summary>
public sealed partial class LongestValues : IDisposable
{
    /// <summary>
    /// In seconds: 13 days, 23 hours and 59 minutes, so that days, hours and minutes have two
    /// digits each.
    /// </summary>
    private const long LONGEST_TIME = 14 * 24 * 3600 - 60;

    /// <summary>Chests are ready within the hour.</summary>
    private static readonly HashSet<string> withinAnHour = ["hud_time_reward_timer_text", "TimerReceiveRewardText"];

    /// <summary>Nothing takes a workshop a whole day, and new neighbours are there by then, too.</summary>
    private static readonly HashSet<string> withinADay = ["TextTimerBlue", "TextTimerGrey", "TextTimer"];

    private readonly List<(Label Label, string Text)> texts = [];
    private readonly List<Node> hidden = [];
    private readonly Regex time;
    private readonly string longest, longestHour, longestDay, longestDays;

    /// <summary>
    /// "+50" and "150" match, a bare "50" doesn't: without a plus sign it takes at least three
    /// digits.
    /// </summary>
    [GeneratedRegex(@"^(\+\d{2,4}|\d{3,4})$")]
    private static partial Regex Number { get; }

    public LongestValues(Node node, bool withHidden)
    {
        string[] units = [.. new[] { "d", "h", "m", "s" }.Select(unit => @"(\d+" + Regex.Escape(GameContext.text[unit]) + " ?)")];
        // Each alternative demands one unit, since a pattern of optional units alone would match
        // an empty text too. "2h 5m" fits the first, "2h" the second.
        time = new($"^({units[0]}?{units[1]}?{units[2]}{units[3]}?|{units[0]}?{units[1]}{units[2]}?|{units[0]}|{units[3]})$");
        longest = Date.getFormattedTimeTickString(LONGEST_TIME, DateFormattedTimeType.MISS_SEC).Trim();
        longestHour = Date.getFormattedTimeTickString(3599, DateFormattedTimeType.DEFAULT);
        longestDay = Date.getFormattedTimeTickString(24 * 3600 - 60, DateFormattedTimeType.MISS_SEC).Trim();
        longestDays = Date.getFormattedTimeTickString(LONGEST_TIME, DateFormattedTimeType.WITHOUT_MIN_AND_SEC).Trim();
        Grow(node, withHidden);
    }

    /// <summary>The texts that are longer now.</summary>
    public IEnumerable<Label> Grown => texts.Select(text => text.Label);

    public void Dispose()
    {
        foreach (var node in hidden) node.Active = false;
        foreach (var (label, text) in texts) label.Text = text;
    }

    private void Grow(Node node, bool withHidden)
    {
        // Leaves out the whole branch below an unseen node, not just the node.
        if (!withHidden && (!node.Active || node is Element { Alpha: <= 0 })) return;
        if (!node.Active)
        {
            hidden.Add(node);
            node.Active = true;
        }
        // A text of one character or none can't be recognised as a time, so the label's name
        // decides, and only when hidden things are shown too.
        if (node is Label label && (label.Text.Length > 1 ? Longer(label) : withHidden && label.Name.Contains("Time") ? withinADay.Contains(label.Name) ? longestDay : longest : null) is { } grown)
        {
            texts.Add((label, label.Text));
            label.Text = grown;
        }
        foreach (var child in node.Children) Grow(child, withHidden);
    }

    private string? Longer(Label label)
    {
        string text = label.Text;
        if (!text.Any(char.IsAsciiDigit)) return null;
        if (Number.IsMatch(text)) return text[0] == '+' ? "+28888" : "28888";
        if (!time.IsMatch(text)) return null;
        if (withinADay.Contains(label.Name)) return longestDay;
        // A text with only days and hours, such as "3d 4h", gets a long text without minutes,
        // because that label never shows them.
        bool hasMinutes = text.Contains(GameContext.text["m"]) || text.Contains(GameContext.text["s"]);
        return withinAnHour.Contains(label.Name) ? longestHour : hasMinutes ? longest : longestDays;
    }
}
