/*
 * Tries campaigns from beginning to end. The random player begins, ends or prolongs one through
 * the game's own manager, while the sensible player works from the farm's "campaigns" part: Live
 * starts what can start, and the promise finishes what is active and done.
 */
using System.Globalization;
using larkmoor.businesslogic.taskevents.controller;
using larkmoor.server;

namespace larkmoor.tests.deeds;

/// <summary>Campaigns.</summary>
public sealed class TaskEvents : TriedFeature
{
    public override double Share => .4;

    public override IEnumerable<string> News => ["task_event_data1"];

    /// <summary>An island that comes with one is laid anew.</summary>
    public override IEnumerable<string> Figures => ["last_game_item_id"];

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        if (player.Pick(LarkmoorTaskEventManager.instance.taskEvents.Values.Where(it => it.isActive || it.isWaitToStart || it.isWaitForFinish)) is not { } campaign) return;
        // Drawn once, so that the price that is checked and the time that is bought belong to the
        // same offer.
        int offer = player.Next(3);
        // Beginning and ending go through the same call; only the name of the deed differs.
        if (!campaign.isActive) player.Do(campaign.isWaitToStart ? "begin a campaign" : "end a campaign", campaign.onClosePromoWindow);
        else if (LarkmoorTaskEventManager.instance.additionTimeCost(offer) is { isEnoughForApply: true }) player.Do("buy time", () => campaign.addTimeToEvent(offer));
    }

    /// <summary>What only the server can begin, the player may not have heard of.</summary>
    public override bool Excuses(FarmChange change, Absence absence) =>
        change.IsNew && change.Name.StartsWith("quest ", StringComparison.Ordinal) && absence.Heard.Any(batch => batch.Contains("task_event_start"));

    /// <summary>
    /// Shows the first campaign that is active or can start, or null. Finishing looks at active
    /// ones only: "tet" is in seconds and turn.Now in milliseconds, so a "tet" of 100 is reached at
    /// 100000. Before that time all of the campaign's quests must be completed, and only then is it
    /// looked up in the content.
    /// </summary>
    public override IEnumerable<Promise> Promises => [new("campaigns", 60, turn => campaigns(turn).Where(one => one.Value.getInt("iecs") is TaskEventState.STATE_ACTIVE or TaskEventState.STATE_CAN_START)
        .Select(one => $"{one.Key} {one.Value.getLong("ets")}").FirstOrDefault(), player => player.each(turn => campaigns(turn).Where(one => one.Value.getInt("iecs") == TaskEventState.STATE_ACTIVE
            && (one.Value.getLong("tet") * 1000 <= turn.Now || turn.Content.Campaigns.First(it => it.name == one.Key).eventTasks.All(id => turn.isQuestCompleted(int.Parse(id, CultureInfo.InvariantCulture))))).Select(one => one.Key),
            name => player.act(5, "task_event_finish", ("event_name", name))))];

    private static IEnumerable<KeyValuePair<string, Json>> campaigns(Turn turn) => turn.Farm.Part("campaigns").members;

    /// <summary>He says yes to whoever calls him.</summary>
    public override bool Live(SensiblePlayer player) => player.TakesPart && player.each(turn => campaigns(turn).Where(one => one.Value.getInt("iecs") == TaskEventState.STATE_CAN_START).Select(one => one.Key),
        name => player.act(5, "task_event_start", ("event_name", name)));
}
