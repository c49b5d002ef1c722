namespace engine.core.managers.shop;

/// <summary>A look for a building, with what stands before it: a level, or something that the player makes his own once.</summary>
public sealed class CustomizeIconData(CustomizeMeta customizeMeta) : GameItemIconBaseDataEntity
{
    private const string BUY_SKIN = "buy_skin";
    private const string CREATE = "create";

    private static RewardManager rewards => GameContext.gameManager.rewardManager;

    public CustomizeMeta customizeMeta { get; } = customizeMeta;
    public ResourceRequirements resourceBuySkin { get; set; } = rewards.collectAllRequirements(customizeMeta.drop, BUY_SKIN);

    public bool isLockedByLevel => resourceBuySkin.getLevelError() != null;
    public long requiredLevel => Math.Abs(resourceBuySkin.getLevelError()?.requiredErrorQuantity ?? 0);
    public bool isLockedByUnlock => resourceBuySkin.firstUnlockerError != null;
    public bool isLocked => isLockedByLevel || isLockedByUnlock;

    /// <summary>What opens it.</summary>
    public ItemMeta? unlocker => resourceBuySkin.firstUnlockerError?.unlockerMeta;

    /// <summary>Asked anew each time: meanwhile the player may have got something.</summary>
    private ResourceRequirements? unlockPrice => unlocker is { } key ? rewards.collectAllRequirements(key.dropRoot(), CREATE) : null;

    public List<RewardItem>? materialsData => unlockPrice?.getNegativeRewardsArray();

    /// <summary>What comes with it.</summary>
    public List<ItemIconDataBase>? rewardsData => unlockPrice?.getPositiveRewardsArray()
        .Where(gain => gain.meta?.id != unlocker!.id).Select(gain => new ItemIconDataBase(gain.meta, (long)gain.requiredQuantity)).ToList();

    public bool isReadyToActivateCustomize => unlockPrice is not { errors.Count: > 0 };
}
