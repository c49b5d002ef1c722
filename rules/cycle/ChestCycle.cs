namespace engine.core.rules.cycle;

/// <summary>Chests that lie on the ground. One is opened once, and what is in it may have been rolled when it came.</summary>
public sealed class ChestCycle : FarmCycle
{
    private const string PICK = FarmCommand.PICK, SURPRISE = "pick_reward";

    public override IReadOnlyList<string> classes => ["decor_reward_base", "fir_clicker_chest"];

    public static bool isChest(ItemRecord item) => of(item) is ChestCycle;

    /// <summary>For one of which nobody knows yet what is in it.</summary>
    public override Outcome pick(IFarmFacts farm, FarmObject it, FarmCommand command) => new(it.state, it.extra)
    {
        collect = [new(it.item.dropRoot(it.state), SURPRISE, state: it.state, times: it.item.repeatRewardCount), drawn(it, PICK)], isGone = true,
    };

    /// <summary>What is rolled for a new one, so that the player sees it before he opens it.</summary>
    public static IEnumerable<DropRequest> preparation(ItemRecord item)
    {
        if (!item.preparedRewards || !item.dropRoot().isObject)
            yield break;
        yield return new DropRequest(item.dropRoot(), PICK) { includeRandom = false };
        for (int i = 0; i < item.repeatRewardCount; i++)
            yield return new DropRequest(item.dropRoot(), SURPRISE) { producer = item };
    }
}
