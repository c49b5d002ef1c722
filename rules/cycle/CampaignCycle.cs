namespace engine.core.rules.cycle;

/// <summary>It stands there for as long as a campaign lasts, and has something for the player when that is over.</summary>
public sealed class CampaignCycle : FarmCycle
{
    public const string CLASS = "time_limited_object_base";
    public const int WAIT = 0;
    public const int REWARD = 1;

    public override IReadOnlyList<string> classes => [CLASS];

    public override Outcome? pick(IFarmFacts farm, FarmObject it, FarmCommand command) => it.state != REWARD
        ? null
        : new(REWARD, it.extra) { collect = [drawn(it, command.name)], isGone = true };
}
