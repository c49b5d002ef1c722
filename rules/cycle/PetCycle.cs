namespace engine.core.rules.cycle;

/// <summary>A pet is hungry until it is fed, and then about for a while. When its days are over it takes its leave.</summary>
public sealed class PetCycle : FarmCycle
{
    public const string CLASS = "pet_animal_base";
    public const string FEED = "pets_animal_feed";
    public const string LEAVE = "pet_time_life_finish";

    public const int WAIT = 0;
    public const int WALKING = 1;
    public const int DEAD = 2;
    public const int YET_DEAD = 3;

    private const long DAY = 86_400_000;
    private const string FAREWELL = "remove_on_pick";
    private const string FAREWELL_FOR_ENERGY = "remove_on_pick_multiplier";

    /// <summary>In whole days.</summary>
    public static long lifeOf(ItemRecord item) => (long)item.timeLife * DAY;

    public override IReadOnlyList<string> classes => [CLASS];

    /// <summary>It isn't harvested.</summary>
    public override Outcome? pick(IFarmFacts farm, FarmObject it, FarmCommand command) => null;

    public override Outcome? tick(IFarmFacts farm, FarmObject it) => it.state == WALKING ? new Outcome(WAIT, it.extra) : null;

    protected override bool canSpeedUp(FarmObject it) => it.state == WALKING;

    public static Outcome? feed(FarmObject it) => it.state != WAIT || it.isSpent ? null : fed(it) with { collect = [drawn(it, FEED)] };

    /// <summary>However it came by its food.</summary>
    public static Outcome fed(FarmObject it) => new(WALKING, it.extra + it.item.energyFromFood) { time = it.item.stageTime(WALKING) };

    /// <summary>What it leaves behind, and more for each piece of energy that it still had.</summary>
    public static Outcome? farewell(FarmObject it)
    {
        if (it.state != DEAD && !it.isSpent)
            return null;
        var gift = new Collecting(it.item.dropRoot(DEAD), FAREWELL, it.item);
        return new Outcome(YET_DEAD, it.extra)
        {
            isGone = true,
            collectAfter = it.extra > 0 ? [gift with { key = FAREWELL_FOR_ENERGY, multiplier = it.extra }, gift] : [gift],
        };
    }
}
