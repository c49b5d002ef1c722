/*
 * Switches a decoration between holding a reward and preparing the next one: a pick draws the list
 * of the state it leaves and starts the timer, and tick leads back to WAIT.
 */
namespace engine.core.rules.cycle;

/// <summary>A decoration that prepares a reward, holds it until it is picked, and prepares the next.</summary>
public sealed class DecorCycle : FarmCycle
{
    public const int WAIT = 0;
    public const int PREPARING = 1;

    public override IReadOnlyList<string> classes => ["pick_decor_base"];

    /// <summary>
    /// WAIT is itself the ripe state, so no further round is added to the time left.
    /// </summary>
    public override Yield? brings(IFarmFacts farm, FarmObject it) => product(it, WAIT, PREPARING, false);

    public override Outcome? pick(IFarmFacts farm, FarmObject it, FarmCommand command) =>
        it.isBusy ? null : advance(it) with { collect = [drawn(it, command.name)] };

    public override Outcome tick(IFarmFacts farm, FarmObject it) => advance(it);

    private static Outcome advance(FarmObject it) => it.state switch
    {
        WAIT => new Outcome(PREPARING, it.extra) { time = it.item.stageTime(PREPARING) },
        PREPARING => new Outcome(WAIT, it.extra),
        _ => new Outcome(it.state, it.extra),
    };
}
