using engine.core.managers.gift;

namespace larkmoor.businesslogic.gifts.models;

/// <summary>What a card says of a free gift, whichever window it stands in: whether it can be sent now, and why not.</summary>
/// <param name="left">How many the player can still send, of a kind of which there are only a few.</param>
public sealed class FreeGiftFace(ItemMeta item, int left)
{
    private readonly GiftRules.Obstacle _obstacle =
        GiftRules.obstacle(item, GameContext.gameManager.userManager.player.level, GameContext.gameManager.userManager.player.playedDays, GiftRules.most(item) - left);

    /// <summary>The player's level is too low.</summary>
    public bool needsLevel => _obstacle == GiftRules.Obstacle.level;
    public bool isLocked => needsLevel || _obstacle == GiftRules.Obstacle.days;

    private bool isLimited => GiftRules.most(item) > 0;
    private bool isGone => !isLocked && isLimited && left < 1;

    public bool canSend => !isLocked && !isGone && (left > 0 || !GiftRules.isSpecial(item));
    public bool isGrey => isLocked || isGone;

    /// <summary>What else than a level is in the way.</summary>
    public string? notice => isGone ? GameContext.text["allGiftsSent"] : isLocked && !needsLevel ? GiftManager.playedDaysText(item.freeGiftPlayedDays) : null;

    public string? count => isLimited && !isGrey ? StringHelper.TryFormat(GameContext.text["giftsLeftText"], left) : null;

    public static string tell(ItemMeta? item) =>
        item is null ? "" : item.freeGiftPlayedDays > 0 ? $"{item.about}\n{GiftManager.playedDaysText(item.freeGiftPlayedDays)}" : item.about;
}
