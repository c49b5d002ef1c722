namespace engine.core.rules.cycle;

/// <summary>A post takes something that the farm makes, is busy with it for a while, and then has a present for it.</summary>
public sealed class PostCycle : FarmCycle
{
    public const string CLASS = "post_with_gift_object";
    public const int WAIT = 0;
    public const int WORKING = 1;
    public const int COMPLETED = 2;

    private const long DAY = 86_400;

    public override IReadOnlyList<string> classes => [CLASS];

    /// <summary>Seconds: whole days, whatever the record says. 0 for one that stays.</summary>
    public static long lifeOf(ItemRecord item) => (int)item.timeLife * DAY;

    /// <summary>It takes nothing more, and goes. What it has been given already it still pays for.</summary>
    /// <param name="timeToDelete">Seconds; below 1 it has no end of its own.</param>
    /// <param name="isActive">Whether a campaign runs.</param>
    public static bool isOver(IFarmFacts farm, FarmObject it, long timeToDelete, long now, Predicate<string> isActive) => it.state == WAIT
        && ((timeToDelete >= 1 && timeToDelete < now)
            || (!string.IsNullOrEmpty(it.item.activeOnEvent) && !isActive(it.item.activeOnEvent))
            || (it.item.timeLifeTask > 0 && farm.isQuestCompleted(it.item.timeLifeTask)));

    public override Outcome? pick(IFarmFacts farm, FarmObject it, FarmCommand command) => null;

    /// <summary>The list in which its record says what a product costs, and in another state what comes of it.</summary>
    public static string exchangeOf(string product) => "get_gift_" + product;

    public static Outcome? send(FarmObject it, string exchange) =>
        it.state != WAIT ? null : new(WORKING, it.extra) { collect = [drawn(it, exchange)], time = it.item.stageTime(WORKING) };

    public static Outcome? receive(FarmObject it, string exchange) => it.state != COMPLETED ? null : new(WAIT, it.extra) { collect = [drawn(it, exchange)] };

    public override Outcome? tick(IFarmFacts farm, FarmObject it) => it.state == WORKING ? new Outcome(COMPLETED, it.extra) : null;

    protected override bool canSpeedUp(FarmObject it) => it.state == WORKING;

    protected override int priceFactor(IFarmFacts farm, FarmObject it) => unitOfPrice(farm, it);
}
