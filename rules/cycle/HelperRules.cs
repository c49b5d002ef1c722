namespace engine.core.rules.cycle;

/// <summary>Who clears the land for the player: which wild objects a helper may take, and what each chop brings into his barn.</summary>
public static class HelperRules
{
    private const string FACTORIES = "factories";
    private const string REWARD = "reward";

    public static bool canClear(ItemRecord helper, ItemRecord wild) =>
        FarmCycle.of(wild) is WildCycle && helpersOf(wild).Contains(helper.itemName);

    /// <summary>The names of those who may take such a thing.</summary>
    public static string[] helpersOf(ItemRecord wild) => wild.canBeRemovedBy.getText(FACTORIES).Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The name of what a chop brings.</summary>
    public static string? productOf(ItemRecord wild) => wild.canBeRemovedBy.count > 0 ? wild.canBeRemovedBy.getText(REWARD) : wild.rewardItem;
}
