using larkmoor.businesslogic.factory.models;

namespace larkmoor.businesslogic.draftsman.models;

/// <summary>Something to find out, as the window offers it.</summary>
/// <param name="time">Milliseconds.</param>
/// <param name="level">The level that it needs; an event may have lowered it.</param>
public sealed class DraftsmanFactoryBaseRecipeData(
    FactoryDraftsman? factory, ItemMeta? craftItem, ResourceRequirements? rewards, ResourceRequirements? ingredients, long time, int level)
    : GameItemIconBaseDataEntity(craftItem)
{
    private const string CRAFTABLE_UNLOCK = "craftable_unlock";

    public FactoryDraftsman? factory { get; } = factory;
    public ItemMeta? craftItem => itemMeta;
    public ResourceRequirements? rewards { get; } = rewards;
    public ResourceRequirements? ingredients { get; } = ingredients;
    public long time { get; } = time;
    public int level { get; } = level;

    /// <summary>Fills a cell without anything.</summary>
    public bool isEmpty => itemMeta is null;

    /// <summary>What opens it is no ingredient.</summary>
    public List<FactoryBaseIngredientData> ingredientsData { get; } =
    [
        .. (ingredients?.getNegativeRewardsArray() ?? []).Where(cost => cost.meta?.itemName != CRAFTABLE_UNLOCK)
            .Select(cost => new FactoryBaseIngredientData(cost, GameContext.gameManager.userManager.player.level < level)),
    ];

    /// <summary>Its step is still to be built.</summary>
    public bool isFactoryLevelEnough => itemMeta != null && factory != null && factory.currentBuildStep < factory.getRequiredFactoryLevel(itemMeta.itemName);

    public bool isLockedByLevel => GameContext.gameManager.userManager.player.level < level;
    public bool isLockedByUnlock => ingredients?.firstUnlockerError != null;
    public bool isLocked => isLockedByLevel || isLockedByUnlock;
}
