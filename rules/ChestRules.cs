using engine.core.rules.cycle;

namespace engine.core.rules;

/// <summary>Chests that lie on the ground. One is opened once, and what is in it may have been rolled when it came.</summary>
public static class ChestRules
{
    private const string PICK = FarmCommand.PICK, SURPRISE = "pick_reward";

    /// <summary>What records have as "superClass".</summary>
    public static IReadOnlyList<string> classes { get; } = ["decor_reward_base", "fir_clicker_chest"];

    public static bool isChest(ItemRecord item) => item.superClass != null && classes.Contains(item.superClass);

    /// <summary>What a chest without <see cref="preparation"/> gives and asks for when it is opened.</summary>
    public static Collecting[] contents(ItemRecord item, int state) =>
        [new(item.dropRoot(state), SURPRISE, state: state, times: item.repeatRewardCount), new(item.dropRoot(state), PICK, item, state)];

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
