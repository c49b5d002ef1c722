using engine.core.rules.cycle;

namespace larkmoor.server.features;

/// <summary>What stands on the farm for a while only: until its own time is over, or that of a campaign.</summary>
public sealed class TimeLimited : Feature
{
    public override void Fill(FeatureBook book)
    {
        // The window may have been open for long: whoever saw it in time gets it.
        book.Command("pick", PassingCycle.CLASS, static (turn, command, it) => Take(turn, command, it, FarmCycle.of(it.Item)!.pick(turn, it.At(turn.Now), new(command.Name))));
        book.Command("complete_build", PassingCycle.CLASS, static (turn, command, it) =>
        {
            if (it.Deadline is null || it.Deadline <= turn.Now + Turn.ClocksDiffer) Buildings.Complete(turn, command, it);
            else turn.TellAll();
        });
        book.Command("pick", CampaignCycle.CLASS, static (turn, command, it) =>
        {
            string? campaign = it.Item.activeOnEvent;
            bool isOver = !string.IsNullOrEmpty(campaign) && turn.Content.Campaigns.Any(known => known.name == campaign) && TaskEvents.MayEnd(turn, campaign);
            Take(turn, command, it, FarmCycle.of(it.Item)!.pick(turn, it.At(turn.Now) with { state = isOver ? CampaignCycle.REWARD : CampaignCycle.WAIT }, new(command.Name)));
        });
    }

    /// <summary>Whatever its record names, nothing takes its place.</summary>
    static void Take(Turn turn, Command command, MapObject it, Outcome? outcome)
    {
        if (outcome == null) turn.TellAll();
        else if (turn.Apply(command, it, outcome)) Field.Remove(turn, it);
    }
}
