/*
 * Leads a tree from seedling through watering, fruit and harvest, with the harvests counted in
 * extra. Both pick and tick move it on through advance, but only a pick draws a list and counts a
 * harvest. A withered tree leaves on the next pick, and nothing takes its place.
 */
namespace engine.core.rules.cycle;

/// <summary>A fruit tree: a seedling, then water, fruit and harvest in turns, until it withers and is chopped down.</summary>
public sealed class TreeCycle : FarmCycle
{
    public const int PREPARING = 0;
    public const int WAIT = 1;
    public const int PROCESSING = 2;
    public const int COMPLETE = 3;
    public const int WIZENED = 4;

    public override IReadOnlyList<string> classes => ["fruit_tree_base"];
    public override IReadOnlyList<string> models => ["_01", "_02", "_03", "_04"];
    public override string clanSkill => "fruit_trees_limit_union_buff";

    public override Yield? brings(IFarmFacts farm, FarmObject it) => it.state == WIZENED ? null : product(it, COMPLETE, PROCESSING, it.state < PROCESSING);

    public override Outcome? pick(IFarmFacts farm, FarmObject it, FarmCommand command)
    {
        if (it.isBusy)
            return null;
        // The harvest is counted before advance compares it with the limit; the list below is
        // still drawn for the old state.
        var next = it.state == WIZENED
            ? new Outcome(it.state, it.extra) { isGone = true, isLast = true }
            : advance(it with { extra = it.extra + (it.state == COMPLETE ? 1 : 0) });
        return next with { collect = [drawn(it, command.name)] };
    }

    public override Outcome tick(IFarmFacts farm, FarmObject it) => advance(it);

    protected override bool canMove(FarmObject it) => it.state != WIZENED && it.item.move;

    // A tree whose state was never set is a seedling.
    protected override bool canSpeedUp(FarmObject it) => it.state is PROCESSING or <= PREPARING;

    private static Outcome advance(FarmObject it)
    {
        // With harvests 3, the second harvest leads back to WAIT (2 < 3), and the third falls
        // through to 3 + 1, which is WIZENED.
        int state = it.state switch
        {
            COMPLETE when it.extra < it.item.harvests => WAIT,
            _ => it.state + 1,
        };
        return new Outcome(state, it.extra) { time = state == PROCESSING ? it.item.stageTime(state) : 0 };
    }
}
