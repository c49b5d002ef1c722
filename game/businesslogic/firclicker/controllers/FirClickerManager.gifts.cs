namespace larkmoor.businesslogic.firclicker.controllers;

// Gift boxes: improved as soon as they have seen enough, and opened for what is in them.
public sealed partial class FirClickerManager
{
    private const string GIFT = "giftID";

    /// <summary>With the improvements that still wait for their turn.</summary>
    public int realTimeGiftLevel(int giftId) =>
        getGiftLevel(giftId) + queue.getCommandsWithObject(this, LarkmoorCommand.IMPROVE_GIFT_BOX).Count(action => action.urlVars[GIFT] == $"{giftId}");

    public bool isRealTimeMaxLevel(int giftId) => realTimeGiftLevel(giftId) >= maxGiftLevel(giftId);

    /// <summary>At the top there is nothing left to improve, however much the box has seen.</summary>
    public bool isReadyForImprove(int giftId) => !isRealTimeMaxLevel(giftId) && getGiftExp(giftId) >= giftExpForLevel(giftId, realTimeGiftLevel(giftId));

    public void upgradeGift(int giftId) => queue.enqueueActionWithObject(LarkmoorCommand.IMPROVE_GIFT_BOX, new URLVariables(GIFT, $"{giftId}"), this);

    /// <param name="visualParams">By item ids, where its contents fly from.</param>
    public void openFirBox(int giftId, Dictionary<string, object>? visualParams)
    {
        if (GameContext.gameManager.storageManager.getItemQuantity(giftId) >= 1)
            queue.enqueueAction(LarkmoorCommand.OPEN_FIR_GIFT_BOX, new URLVariables(GIFT, $"{giftId}"), clientParams: visualParams);
    }

    public void processLocalImproveGift(GameAction action)
    {
        if (!improveGift(giftOf(action)))
            action.skip();
    }

    public void processLocalOpenBox(GameAction action)
    {
        int giftId = giftOf(action);
        if (ObjectManager.getMetaById(giftId) is not { } box || GameContext.gameManager.storageManager.getItemQuantity(giftId) == 0)
        {
            action.skip();
            return;
        }
        rewards.processActionRewards(box, box.dropRoot(), giftList(giftId), action);
        action.applyDropIconType(DropParams.DropIconType.icon2dStandart, DropParams.DropIconType.icon3dTypeUndefined);
    }

    private static int giftOf(GameAction action) => action.urlVars.getInt(GIFT);
}
