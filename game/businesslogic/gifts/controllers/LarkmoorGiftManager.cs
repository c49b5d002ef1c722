using engine.core.managers.gift;
using engine.core.social;

namespace larkmoor.businesslogic.gifts.controllers;

public sealed class LarkmoorGiftManager : GiftManager
{
    /// <summary>What the park's mail carries in a day.</summary>
    private const int MAX_FIR_MAIL_VALUE = 30;

    public static readonly CommandRow firGiftCommand =
        new(LarkmoorCommand.SEND_FIR_GIFT_FROM_BARN, action => instance.processLocalSendFirGiftFromBarn(action)) { staysOnStop = true };

    public static LarkmoorGiftManager instance => GameRoot.single<LarkmoorGiftManager>();

    public long currentFirMailValue { get; private set; }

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

    public override bool isGiftedItemOnCurrentLocation(ItemMeta meta) => isGifted(meta) && GameContext.gameManager.locationManager.inHomeLocation;

    public override void openSendGiftWindow(ItemMeta meta, GameUser? user, bool isOpenFromUnion) =>
        GameContext.windowsManager.windowProvider.showWindow(
            LarkmoorWindowProvider.GiftSendWindow,
            new ParametersCollection { ["giftedItem"] = meta, ["user"] = user, ["isOpenFromUnion"] = isOpenFromUnion });
}
