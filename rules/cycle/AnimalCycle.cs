/*
 * Moves an animal through its rounds, with their number kept in extra. A pick feeds or harvests
 * and draws the list of the state it finds; tick moves the animal on without drawing any. Both end
 * a round through nextPhase, which goes back to WAIT and marks the animal as gone once extra
 * reaches needFeeds.
 */
namespace engine.core.rules.cycle;

/// <summary>
/// A farm animal. A grown one gives a number of products and then leaves; a young one takes a number of feedings and
/// is then replaced by the grown one.
/// </summary>
public sealed class AnimalCycle : FarmCycle
{
    public const int WAIT = 0;
    public const int PROCESSING = 1;
    public const int COMPLETED = 2;

    public override IReadOnlyList<string> classes => ["animal_base"];
    public override string clanSkill => "animals_limit_union_buff";

    public override Yield? brings(IFarmFacts farm, FarmObject it) => it.item.isChild ? null : product(it, COMPLETED, PROCESSING, it.state == WAIT);

    public override Outcome? pick(IFarmFacts farm, FarmObject it, FarmCommand command)
    {
        if (it.extra >= it.item.needFeeds)
            return null;
        var list = drawn(it, command.name);
        // A young one is counted when it is fed, a grown one when it is harvested. With needFeeds
        // 3 and extra 2, a harvest makes 3 and the grown one leaves.
        int counted = it.extra + 1;
        return it.state switch
        {
            WAIT => new Outcome(PROCESSING, it.item.isChild ? counted : it.extra) { time = it.item.stageTime(PROCESSING), collect = [list] },
            COMPLETED => nextPhase(it, it.item.isChild ? it.extra : counted) with { collect = [list] },
            _ => null,
        };
    }

    /// <summary>
    /// The last feeding has already raised extra to needFeeds, so the check that pick begins with
    /// would keep a young one from ever growing up here.
    /// </summary>
    public override Outcome? tick(IFarmFacts farm, FarmObject it) => it.state switch
    {
        WAIT => new Outcome(PROCESSING, it.item.isChild ? it.extra + 1 : it.extra) { time = it.item.stageTime(PROCESSING) },
        PROCESSING when it.item.isChild => nextPhase(it, it.extra),
        PROCESSING => new Outcome(COMPLETED, it.extra),
        _ => null,
    };

    protected override bool canSpeedUp(FarmObject it) => it.state == PROCESSING;

    protected override Collecting speedUpList(IFarmFacts farm, FarmObject it, string key) => drawn(it, key);

    protected override int priceFactor(IFarmFacts farm, FarmObject it) => unitOfPrice(farm, it);

    private static Outcome nextPhase(FarmObject it, int extra) => new(WAIT, extra) { isGone = extra >= it.item.needFeeds };
}
