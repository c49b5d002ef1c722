using larkmoor.businesslogic.taskevents.controller;

namespace larkmoor.tests.deeds;

/// <summary>Campaigns.</summary>
public sealed class TaskEvents : TriedFeature
{
    public override double Share => .4;

    public override IEnumerable<string> News => ["task_event_data1"];

    public override void Act(RandomPlayer player, PlayedFarm farm)
    {
        if (player.Pick(LarkmoorTaskEventManager.instance.taskEvents.Values.Where(it => it.isActive || it.isWaitToStart || it.isWaitForFinish)) is not { } campaign) return;
        int offer = player.Next(3);
        if (!campaign.isActive) player.Do(campaign.isWaitToStart ? "begin a campaign" : "end a campaign", campaign.onClosePromoWindow);
        else if (LarkmoorTaskEventManager.instance.additionTimeCost(offer) is { isEnoughForApply: true }) player.Do("buy time", () => campaign.addTimeToEvent(offer));
    }

    /// <summary>What only the server can begin, the player may not have heard of.</summary>
    public override bool Excuses(FarmChange change, Absence absence) =>
        change.IsNew && change.Name.StartsWith("quest ", StringComparison.Ordinal) && absence.Heard.Any(batch => batch.Contains("task_event_start"));
}
