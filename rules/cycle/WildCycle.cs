using System.Globalization;

namespace engine.core.rules.cycle;

/// <summary>A wild tree, stone or bush: it may grow first, then takes a number of chops, each paid with energy.</summary>
public sealed class WildCycle : FarmCycle
{
    public const int GROW = 0;
    public const int READY = 1;

    private const string REMOVED = "remove_on_pick";

    public override IReadOnlyList<string> classes => ["wild_object_base", "wild_object_beech_tree"];

    public override Outcome? pick(IFarmFacts farm, FarmObject it, FarmCommand command)
    {
        int needed = it.item.needChops - it.extra;
        if (needed <= 0 || it.state == GROW)
            return null;
        long energy = farm.item("energy") is { } item ? farm.resource(item) : 0;
        if (it.item.checkMaxEnergyToPick && Math.Max(energy, farm.maxEnergy) < needed)
            return new Outcome(it.state, it.extra) { refused = new Shortage(Shortage.NEED_MODE_POWER, it.item, needed, 0) };

        // With no energy left one chop is tried, so that its list says what is missing.
        var root = it.item.dropRoot(it.state);
        bool takesWarmthOnly = Yield.gain(root, "warm") < 0 && Yield.gain(root, "energy") == 0;
        int chops = Math.Min((int)Math.Max(takesWarmthOnly ? command.chops : Math.Min(command.chops, energy), 1), needed);
        var lists = split(farm, chops).Select(share => new Collecting(root, share.list, it.item, times: share.count));
        return chopped(farm, it, chops, lists);
    }

    /// <summary>A pet chops with its own energy.</summary>
    public static Outcome? petPick(IFarmFacts farm, FarmObject it, FarmCommand command, int petEnergy)
    {
        int chops = Math.Min(Math.Min(command.chops, petEnergy), it.item.needChops - it.extra);
        return chops <= 0 || it.state == GROW
            ? null
            : chopped(farm, it, chops, [new(it.item.dropRoot(it.state), command.name, it.item, times: chops)]);
    }

    public override Outcome tick(IFarmFacts farm, FarmObject it) => new(READY, it.extra);

    protected override bool canMove(FarmObject it) => it.state == GROW || it.item.move;

    protected override bool canSpeedUp(FarmObject it) => it.state == GROW;

    private static Outcome chopped(IFarmFacts farm, FarmObject it, int chops, IEnumerable<Collecting> lists)
    {
        int made = it.extra + chops;
        bool isGone = made >= it.item.needChops || farm.gameSettings.getBool("fast_wild_object_remove");
        return new Outcome(it.state, made)
        {
            isGone = isGone,
            chops = chops,
            collect = [.. lists],
            collectAfter = isGone ? [new(it.item.dropRoot(it.state), REMOVED, it.item)] : [],
        };
    }

    /// <summary>
    /// Which lists so many chops draw, and how often. Away from home chops count in combos, greatest first as the
    /// settings order them; the rest are single ones.
    /// </summary>
    public static List<(string list, int count)> split(IFarmFacts farm, int chops)
    {
        if (farm.locationId == 0)
            return [(FarmCommand.PICK, chops)];
        var settings = farm.gameSettings["combo_settings"];
        int[] sizes = [.. settings["allowed_combinations"].Select(size => size.asInt())];
        var shares = new Dictionary<string, int>();
        foreach (int size in sizes)
        {
            if (size <= 0 || chops < size)
                continue;
            shares[listOf(size)] = chops / size;
            chops %= size;
        }
        if (chops > 0)
            shares[FarmCommand.PICK] = shares.GetValueOrDefault(FarmCommand.PICK) + chops;
        // Only lists that some size names are drawn.
        return [.. sizes.Select(listOf).Distinct().Where(shares.ContainsKey).Select(list => (list, shares[list]))];

        string listOf(int size) => settings["pick"].getText(size.ToString(CultureInfo.InvariantCulture));
    }
}
