using System.Globalization;

namespace engine.core.rules.cycle;

/// <summary>
/// A building of the winter park: worked at until its stage is done, and from then on, or even before, it has rewards ready that heap up
/// to a limit.
/// </summary>
public sealed class ClickerCycle : FarmCycle
{
    public const string CLASS = "clicker_object";
    public const int WAIT = 0;
    public const int PREPARING = 1;

    private const int HEAP = 5;

    public override IReadOnlyList<string> classes => [CLASS];

    public static long interval(ItemRecord item) => item.stageTime(PREPARING);

    /// <summary>How many rewards have come together in that time, whatever there is room for.</summary>
    public static int rewards(ItemRecord item, long milliseconds) => interval(item) is > 0 and var one ? (int)((float)milliseconds / one) : 0;

    public static int rewardsWithinLimit(ItemRecord item, long milliseconds) => Math.Min(rewards(item, milliseconds), item.rewardLimit);

    public override Outcome? pick(IFarmFacts farm, FarmObject it, FarmCommand command)
    {
        int chops = Math.Min(command.chops, it.item.needChops - it.extra);
        if (chops <= 0)
            return null;
        List<Collecting> collect = [.. split(farm, chops).Select(share => new Collecting(it.item.clickerConfig, share.list, it.item, multiplier: share.count))];
        long unheard = chops - collect.Sum(list => list.multiplier); // a heap is one to quests, which ask for each chop
        if (unheard > 0)
            collect.Add(new(Json.empty, FarmCommand.PICK, it.item, multiplier: unheard));
        return new Outcome(it.state, it.extra + chops) { isStageKept = true, chops = chops, collect = collect };
    }

    /// <summary>Whoever works on and on gets his chops by the heap, and single ones for the rest.</summary>
    public static IEnumerable<(string list, int count)> split(IFarmFacts farm, int chops)
    {
        var settings = farm.gameSettings["combo_settings"];
        Dictionary<string, int> shares = [];
        foreach (int size in (ReadOnlySpan<int>)[HEAP, 1])
        {
            if (chops >= size)
                shares[listOf(size)] = chops / size;
            chops %= size;
        }
        return [.. settings["allowed_combinations"].Select(size => listOf(size.asInt())).Distinct().Where(shares.ContainsKey).Select(list => (list, shares[list]))];

        string listOf(int size) => settings["pick"].getText(size.ToString(CultureInfo.InvariantCulture));
    }

    public override Outcome tick(IFarmFacts farm, FarmObject it) => new(it.state == PREPARING ? WAIT : it.state, it.extra);
}
