using engine.core.managers.gift;
using engine.core.social;
using larkmoor.businesslogic.gifts.views;

namespace larkmoor.businesslogic.gifts.controllers;

/// <summary>The mailbox with what this game adds: wishes, and the post of the park.</summary>
public sealed partial class LarkmoorGiftManager : GiftManager
{
    /// <summary>What the park's mail carries in a day.</summary>
    private const int MAX_FIR_MAIL_VALUE = 30;

    public const string INFO_FIR_CLICKER_MAIL_VALUE_ATTR = "fcmva";
    public const string INFO_WISH_LIST_ATTR = "wla";

    public static readonly CommandRow firGiftCommand =
        new(LarkmoorCommand.SEND_FIR_GIFT_FROM_BARN, action => instance.processLocalSendFirGiftFromBarn(action)) { staysOnStop = true };

    public static LarkmoorGiftManager instance => GameRoot.single<LarkmoorGiftManager>();

    public long currentFirMailValue { get; private set; }

    private static IFarmFacts farm => engine.core.rewardmanager.FarmFacts.instance;

    public override void loadState(GameAction action)
    {
        if (StateManager.findValue(action, ELEMENT) is { } value)
        {
            currentFirMailValue = value.getLong(INFO_FIR_CLICKER_MAIL_VALUE_ATTR);
            readWishes(value[INFO_WISH_LIST_ATTR]);
        }
        base.loadState(action);
    }

    // ---- what can be sent ----

    public override long maxMailsCount => GiftRules.maxMail(farm);
    public override List<int> giftsData => offer(forClan: false);
    public override List<int> unionGiftsData => offer(forClan: true);

    private List<int> offer(bool forClan) => GiftRules.offer(
        GameContext.dynamicConfig.freeGiftItems.Select(id => id.asInt()), ObjectManager.getMetaById, randomGiftToday, farm.locationId, forClan);

    public override bool isGiftedItemOnCurrentLocation(ItemMeta meta) => isGifted(meta) && GameContext.gameManager.locationManager.inHomeLocation;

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

    // ---- the post of the park ----

    /// <summary>Sends goods to a friend in the park.</summary>
    public void sendFirGiftFromBarn(ItemMeta item, GameUser friend, int quantity)
    {
        if (quantity > 0)
            GameActionProcessor.instance.actionsQueue.enqueueAction(
                firGiftCommand.name, new URLVariables { ["itemID"] = $"{item.id}", ["friendID"] = friend.farmID, ["quantity"] = $"{quantity}" });
    }

    private void processLocalSendFirGiftFromBarn(GameAction action)
    {
        var item = ObjectManager.getMetaById(NumberHelper.IntParse(action.urlVars["itemID"]!));
        int quantity = NumberHelper.IntParse(action.urlVars["quantity"]!);
        long value = currentFirMailValue + quantity * item.sendGiftCost;
        if (quantity < 1 || value > MAX_FIR_MAIL_VALUE || !GameContext.gameManager.storageManager.isEnoughItem(item.id, quantity))
        {
            action.skip();
            return;
        }
        action.rewards.Add(new RewardItem(item, -quantity));
        currentFirMailValue = value;
    }
}
