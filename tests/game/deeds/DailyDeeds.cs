/*
 * Two promises, one for each list, find their list through the window name of an active quest.
 */
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>The lists of small deeds.</summary>
public sealed class DailyDeeds : TriedFeature
{
    public override IEnumerable<Promise> Promises => [list("deeds of the day", 1, "DailyDeedsWindow"), list("deeds of the week", 7, "WeeklyDeeds")];

    /// <summary>
    /// The id and renewal together tell one list from the next. Keeping the promise sends no order:
    /// it only checks that some deed is ready.
    /// </summary>
    private static Promise list(string name, int days, string window) => new(
        name, days, turn => find(turn, window) is { } list ? $"{list.record.id} until {list.Renewal}" : null, player => player.look(turn => new PlayerQuests(turn).Rules is var rules && find(turn, window) is { } list && list.Goals.Any(deed => rules.isReady(list, deed.index)))) { IsPaidElsewhere = true };

    private static PlayerQuest? find(Turn turn, string window) => new PlayerQuests(turn).Active.FirstOrDefault(quest => quest.record.window == window);
}
