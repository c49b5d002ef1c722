using engine.core.managers.unlockManager;

namespace larkmoor.businesslogic.bubbles.views;

/// <summary>What it takes to learn a figure.</summary>
public static class UnlockPrice
{
    public static ResourceRequirements of(ItemMeta figure) => GameContext.gameManager.rewardManager.collectAllRequirements(figure.dropRoot(), Command.CREATE);

    /// <summary>A level that the player has reached is no longer a condition.</summary>
    public static List<RewardItem> costs(ItemMeta figure) =>
        [.. of(figure).getNegativeRewardsArray().Where(static cost => cost.meta!.itemName != ResourceNames.LEVEL || !cost.isEnoughForApply)];

    public static bool tryBuy(ItemMeta figure) => !UnlockManager.instance.hasUnlock(figure.id)
        && GameContext.gameShopUtils.isEnoughToBuy(figure, Command.CREATE, true) && GameContext.gameShopUtils.buyPseudoItem(figure, 1);
}
