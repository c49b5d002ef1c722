/*
 * Answers what the relic windows ask about one item record: whether it is locked, in progress or
 * finished, and whether a one-time reward is due. These states are computed from the game managers
 * at each read, so an instance held by an open window follows the player's progress. The reward
 * list and the main reward's record are kept after the first successful lookup.
 */
using larkmoor.businesslogic.relics.controllers;

namespace larkmoor.businesslogic.relics.models;

/// <summary>A relic, or a part of one, and whether the player is still at it.</summary>
/// <param name="itemName">The name of its record.</param>
/// <param name="requiredQuantity">How many there must be; a relic itself is known by its unlock.</param>
public sealed class RelicItem(string itemName, long requiredQuantity)
{
    private const string UNLOCK = "unlock";
    private const string REWARDS = "rewards";
    private const string MADE_HERE = "craft_farmhouse_factory";

    private List<RelicRewardData>? _rewards;
    private ItemMeta? _mainRewardMeta;

    /// <summary>
    /// The name must belong to an existing record, since the other members use itemMeta without a
    /// null check.
    /// </summary>
    public ItemMeta itemMeta { get; } = ObjectManager.getMetaByName(itemName)!;

    private static GameManager game => GameContext.gameManager;

    public int requiredLevel => game.abtestManager.requiredLevel(itemMeta);
    /// <summary>
    /// A required level below 1 means no requirement; with 12, a player of level 12 passes and one
    /// of 11 doesn't.
    /// </summary>
    public bool isLevelEnough => requiredLevel < 1 || game.userManager.player.level >= requiredLevel;
    public bool isDialogCompleted => itemMeta.requiredDialog < 1 || game.dialogManager.isDialogCompleted(itemMeta.requiredDialog);
    public bool isLocked => !itemMeta.allowedToCraft || !isLevelEnough || !isDialogCompleted || GameContext.gameShopUtils.isDisabledForCurrentNetwork(itemMeta);
    public bool isEnoughQuantity => game.storageManager.getItemQuantity(itemMeta.id) >= requiredQuantity;
    /// <summary>
    /// An unlock ignores requiredQuantity, so relic sets can pass 0. For another type 0 is met even
    /// by an empty storage, as 0 &gt;= 0.
    /// </summary>
    public bool isCompleted => itemMeta.itemType == UNLOCK ? game.unlocksManager.hasUnlock(itemMeta.id) : isEnoughQuantity;
    public bool isActive => !isLocked && !isCompleted;
    public bool canTakeReward => isCompleted && !RelicManager.instance.hasInstantReward(itemMeta.itemName);
    public bool canBeCrafted => itemMeta.dropRoot().has(MADE_HERE);

    /// <summary>
    /// Completion is tested before the locked text is chosen, so a finished relic keeps its
    /// finished text even if a lock condition holds.
    /// </summary>
    public string descriptionText =>
        (isActive ? itemMeta.descriptionTextInprogress : isCompleted ? itemMeta.descriptionText : itemMeta.descriptionTextLocked) ?? "";
    public string descriptionTextScroll => itemMeta.descriptionTextScroll ?? "";
    public ItemMeta? mainReward => _mainRewardMeta ??= ObjectManager.getMetaByName(itemMeta.mainReward);

    public List<RelicRewardData> getRewards() => _rewards ??= RelicRewardData.listOf(itemMeta.dropRoot(), REWARDS);

    /// <summary>Why it can't be begun, or what it is.</summary>
    public void showLockedMessage()
    {
        // The level line is added only when the level is what stands in the way: the relic is
        // unfinished, may be crafted, and the player is below requiredLevel.
        string level = isCompleted || !itemMeta.allowedToCraft || isLevelEnough ? "" : "\n" + StringHelper.Format(GameContext.text["not_enough_level"], $"{requiredLevel}");
        LarkmoorWindowProvider.instance.showDidozoDialogWindow(descriptionText + level);
    }
}
