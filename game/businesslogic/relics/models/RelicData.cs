namespace larkmoor.businesslogic.relics.models;

/// <summary>What a relic brings.</summary>
public sealed class RelicRewardData(ItemMeta item, long requiredQuantity) : GameItemIconBaseDataEntity(item)
{
    public long requiredQuantity { get; } = requiredQuantity;

    public static List<RelicRewardData> listOf(Json root, string dropAction) =>
        GameContext.gameManager.rewardManager.collectAllRequirements(root, dropAction).getPositiveRewardsArray()
            .ConvertAll(reward => new RelicRewardData(reward.meta!, (long)reward.requiredQuantity));
}

/// <summary>A part of a relic: how many there are, and how many it takes.</summary>
public sealed class RelicPartItemData(ItemMeta item, long currentQuantity, long requiredQuantity, ItemMeta parentRelic) : GameItemIconBaseDataEntity(item)
{
    public long currentQuantity { get; } = currentQuantity;
    public long requiredQuantity { get; } = requiredQuantity;
    public ItemMeta parentRelic { get; } = parentRelic;
}

/// <summary>A relic as one of its set.</summary>
public sealed class RelicWindowIconData(RelicItem relicItem, RelicWindowSupportItem wndSupportItem) : GameItemIconBaseDataEntity(relicItem.itemMeta)
{
    public RelicItem relicItem { get; } = relicItem;
    public RelicWindowSupportItem wndSupportItem { get; } = wndSupportItem;

    /// <summary>Its parts, as they lie in the barn now.</summary>
    public ResourceRequirements getResourceRequirements() =>
        GameContext.gameManager.rewardManager.collectAllRequirements(relicItem.itemMeta.dropRoot(), Command.CREATE);

    public bool canRestore => relicItem is { itemMeta.allowedToCraft: true, isActive: true } && getResourceRequirements().errors.Count == 0
        && GameActionProcessor.instance.actionsQueue.getClassCommandsCount(relicItem.itemMeta) == 0; // there is only one of it
}
