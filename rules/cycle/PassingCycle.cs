namespace engine.core.rules.cycle;

/// <summary>It lies there for a while. Who comes in time may take it, and then it goes either way.</summary>
public sealed class PassingCycle : FarmCycle
{
    public const string CLASS = "time_limited_video_object";

    public override IReadOnlyList<string> classes => [CLASS];

    public override Outcome pick(IFarmFacts farm, FarmObject it, FarmCommand command) => gone(it) with { collect = [drawn(it, command.name)] };

    public override Outcome tick(IFarmFacts farm, FarmObject it) => gone(it);

    private static Outcome gone(FarmObject it) => new(it.state, it.extra) { isGone = true };
}
