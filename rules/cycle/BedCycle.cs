/*
 * Takes a bed from empty to growing to ripe and back, with the id of the planted crop kept in
 * extra. A pick plants, harvests or cleans, depending on the state, and tick makes the crop ripe.
 * Times and lists come from the record of the crop, looked up by that id; only a dirty bed draws
 * from its own record.
 */
namespace engine.core.rules.cycle;

/// <summary>A garden bed. What it gives, and how long it takes, stands in the record of the crop.</summary>
public sealed class BedCycle : FarmCycle
{
    public const int WAIT = 0;
    public const int GROW = 1;
    public const int COMPLETED = 2;
    public const int DIRTY = 3;

    /// <summary>
    /// Stages in the crop's record, not states of the bed: a bed in GROW (1) reads the crop's stage
    /// 0, one in COMPLETED (2) its stage 1.
    /// </summary>
    private const int CROP_GROWS = 0;
    private const int CROP_IS_RIPE = 1;

    public override IReadOnlyList<string> classes => ["garden_bed_base"];
    public override IReadOnlyList<string> models => ["", "_0", "_1"];

    /// <summary>What one bed gives of a crop.</summary>
    public static long harvest(ItemRecord seed) => Yield.gain(seed.dropRoot(CROP_IS_RIPE), seed.itemName);

    public override Yield? brings(IFarmFacts farm, FarmObject it) =>
        it.state is GROW or COMPLETED && farm.item(it.extra) is { } crop ? Yield.of(crop.dropRoot(CROP_IS_RIPE), crop.itemName, it.millisecondsLeft, 0) : null;

    public override Outcome? pick(IFarmFacts farm, FarmObject it, FarmCommand command)
    {
        // A command that names a plant is skipped unless the bed is empty, so planting can't
        // harvest a ripe crop.
        if (it.isBusy || (command.plantId != 0 && it.state != WAIT))
            return null;
        switch (it.state)
        {
            case WAIT when farm.item(command.plantId) is { isSeed: true } seed:
                return new Outcome(GROW, seed.id)
                {
                    time = seed.stageTime(CROP_GROWS),
                    collect =
                    [
                        new(seed.dropRoot(CROP_GROWS), command.name, seed, CROP_GROWS),
                        new(seed.dropRoot(CROP_GROWS), "create"),
                    ],
                };
            case COMPLETED when farm.item(it.extra) is { } crop:
                return new Outcome(WAIT, 0) { collect = [new(crop.dropRoot(CROP_IS_RIPE), command.name, crop, CROP_IS_RIPE)] };
            case COMPLETED:
                return new Outcome(WAIT, 0); // its season is over, and nobody knows any more what grew here
            case DIRTY:
                return new Outcome(WAIT, it.extra) { collect = [drawn(it, command.name)] };
            default:
                return null;
        }
    }

    /// <summary>
    /// The id has to stay in extra, because the harvest finds the crop by it.
    /// </summary>
    public override Outcome tick(IFarmFacts farm, FarmObject it) => new(COMPLETED, it.extra);

    protected override bool canSell(FarmObject it) => it.state is WAIT or DIRTY;

    protected override bool canSpeedUp(FarmObject it) => it.state == GROW;

    /// <summary>
    /// The inherited list would come from the bed's record; what speeds up growth stands in the
    /// crop's.
    /// </summary>
    protected override Collecting speedUpList(IFarmFacts farm, FarmObject it, string key)
    {
        var crop = farm.item(it.extra);
        return new(crop?.dropRoot(CROP_GROWS) ?? Json.empty, key, crop);
    }
}
