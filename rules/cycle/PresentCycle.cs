namespace engine.core.rules.cycle;

/// <summary>Something that stands there for some days and has a present again and again. The last one it gives after its time, and goes.</summary>
public sealed class PresentCycle : FarmCycle
{
    public const string CLASS = "present_factory";
    public const int CRAFT = 0;
    public const int REWARD = 1;

    /// <summary>Field of the command that has taken the last present. Clocks differ by seconds, and on both sides the thing goes with the same one.</summary>
    public const string IS_LAST = "is_last";

    private const string COLLECT = "collect";
    private const long DAY = 86_400_000;

    /// <summary>Milliseconds: whole days, whatever the record says.</summary>
    public static long lifeOf(ItemRecord item) => (int)item.timeLife * DAY;

    public override IReadOnlyList<string> classes => [CLASS];

    public override Outcome? pick(IFarmFacts farm, FarmObject it, FarmCommand command)
    {
        if (it.state != REWARD)
            return null;
        Collecting[] given = [new(it.item.dropRoot(REWARD), COLLECT)];
        return it.isSpent
            ? new Outcome(it.state, it.extra) { collect = given, isGone = true }
            : new Outcome(CRAFT, it.extra + 1) { collect = given, time = it.item.stageTime(CRAFT) };
    }

    public override Outcome? tick(IFarmFacts farm, FarmObject it) => it.state == CRAFT ? new Outcome(REWARD, it.extra) : null;
}
