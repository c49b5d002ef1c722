using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>The lists of small deeds.</summary>
public sealed class DailyDeeds : TriedFeature
{
    public override IEnumerable<Promise> Promises => [list("deeds of the day", 1, "DailyDeedsWindow", deed => deed.dailyRefresh), list("deeds of the week", 7, "WeeklyDeeds", deed => deed.weeklyRefresh)];

    private static Promise list(string name, int days, string window, Func<TaskRecord, bool> isOfIt) => new(
        name, days, turn => new PlayerQuests(turn).Active.FirstOrDefault(quest => quest.record.window == window) is { } set ? $"{set.record.id} until {set.Renewal}" : null, player => player.HandIn(isOfIt));
}
