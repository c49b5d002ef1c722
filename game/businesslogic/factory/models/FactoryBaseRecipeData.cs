namespace larkmoor.businesslogic.factory.models;

/// <summary>A recipe as the factory's window offers it.</summary>
/// <param name="isEmpty">Fills a cell without a recipe.</param>
/// <param name="time">Milliseconds.</param>
/// <param name="level">The level that it needs; an event may have lowered it.</param>
public class FactoryBaseRecipeData(
    bool isEmpty, ItemMeta? craftItem, ResourceRequirements? rewards, ResourceRequirements? ingredients, long time, int level)
    : GameItemIconBaseDataEntity(craftItem)
{
    public ItemMeta? CraftItem { get; set; }
    public ResourceRequirements? Rewards { get; } = rewards;
    public ResourceRequirements? Ingredients { get; } = ingredients;
    public long Time { get; } = time;
    public int Level { get; } = level;
    public bool IsEmpty { get; } = isEmpty;

    /// <summary>The window points at it.</summary>
    public bool needShowHelpArrow { get; set; }

    public bool IsLockedByLevel => GameContext.gameManager.userManager.player.level < Level;
    public bool IsLockedByUnlock => Ingredients?.firstUnlockerError != null;
    public bool IsLocked => IsLockedByLevel || IsLockedByUnlock;
}
