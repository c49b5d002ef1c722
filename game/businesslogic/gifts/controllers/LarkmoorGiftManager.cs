using engine.core.managers.gift;
using larkmoor.businesslogic.gifts.views;
using larkmoor.ui;

namespace larkmoor.businesslogic.gifts.controllers;

/// <summary>The mailbox with what this game adds: wishes, and the post of the park.</summary>
public sealed partial class LarkmoorGiftManager : GiftManager
{
    public const string INFO_WISH_LIST_ATTR = "wla";

    public static LarkmoorGiftManager instance => GameRoot.single<LarkmoorGiftManager>();

    private readonly EntityTick _newDay = new(static () => GameContext.gameManager.userManager.refreshDayData(), "LarkmoorGiftManager_newDay", -1);

    private static IFarmFacts farm => engine.core.rewardmanager.FarmFacts.instance;

    public override void loadState(GameAction action)
    {
        if (StateManager.findValue(action, ELEMENT) is { } value)
        {
            readPark(value);
            readWishes(value[INFO_WISH_LIST_ATTR]);
        }
        base.loadState(action);
        // A new day has another surprise, also for who has the window open.
        if (player.endOfDayTick is { isUndefined: false } endOfDay)
            _newDay.updateTick(endOfDay.milliseconds + 1000, withForceUpdateTick: false);
    }

    // ---- what can be sent ----

    public override long maxMailsCount => GiftRules.maxMail(farm);
    public override List<int> giftsData => offer(forClan: false);
    public override List<int> unionGiftsData => offer(forClan: true);

    private List<int> offer(bool forClan) => GiftRules.offer(
        GameContext.dynamicConfig.freeGiftItems.Select(id => id.asInt()), ObjectManager.getMetaById, randomGiftToday, farm.locationId, forClan);

    public override bool isGiftedItemOnCurrentLocation(ItemMeta meta) => isGifted(meta) && (GameContext.gameManager.locationManager.inHomeLocation || (LarkmoorUIContext.isInPark && GiftRules.isForPark(meta)));

    /// <summary>Why so many pieces out of the barn can't go off now, as the key of a text.</summary>
    /// <param name="quantity">0 while nothing is chosen yet. Where not even one can go, that comes first.</param>
    /// <param name="isCarried">Whether the post still has room for them.</param>
    public static string? obstacleOf(ItemMeta item, int quantity, Func<ItemMeta, int, bool> isCarried)
    {
        int atLeast = Math.Max(quantity, 1);
        return GameContext.gameManager.storageManager.getItemQuantity(item.id) < atLeast ? "mailNotEnoughInStorage"
            : !isCarried(item, atLeast) ? "mailValueIsNotEnough"
            : quantity < 1 ? "mailNeedSetupCountNotification" : null;
    }

    public override void addGiftInfoFromChat(
        int giftID, int itemID, string giftName, int quantity, int lifeTime, string fromUserId, string? comment, bool freeGift, bool newGift)
    {
        store(new giftStoredData
        {
            id = giftID, itemID = itemID, GiftName = giftName, quantity = quantity, life_time = lifeTime, from_user_id = fromUserId, comment = comment,
            free_gift = freeGift, is_new_gift = newGift,
        });
        updateBadge();
        (GameContext.windowsManager.getOpenedWindowInstance(LarkmoorWindowProvider.MailNewsWindow) as MailNewsWindow)?.refreshGiftTab();
    }
}
