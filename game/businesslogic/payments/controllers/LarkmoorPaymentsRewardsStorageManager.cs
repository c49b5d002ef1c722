/*
 * Hands out a bought pack when the player uses it. The pack is found by the action's paymentID,
 * its contents become rewards on the action, the payer's total and analytics are updated, and the
 * pack is removed before the rewards are processed.
 */
using engine.core.analytics;
using engine.core.managers.payments;
using engine.core.managers.transaction;

namespace larkmoor.businesslogic.payments.controllers;

public sealed class LarkmoorPaymentsRewardsStorageManager : PaymentsRewardsStorageManager
{
    public static LarkmoorPaymentsRewardsStorageManager instance => GameRoot.single<LarkmoorPaymentsRewardsStorageManager>();

    public override void processLocalUsePayment(GameAction action)
    {
        string? id = action.urlVars["paymentID"];
        // An unknown id is skipped, and so is one already used, since its pack has been removed
        // below.
        if (id is null || !boughtPacks.has(id))
        {
            action.skip();
            return;
        }
        var pack = boughtPacks[id];
        var set = PaymentSet.ofStored(pack.getText("name"), pack["set"]);
        int quantity = pack.getInt("quantity"), money = set.getCostValue(quantity);
        // Each item carries the cost of the whole purchase, not a share of it.
        foreach (var (name, count) in contentsOf(pack))
        {
            action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(name), (int)count, TransactionManager.USE_PAYMENT_TRANSACTION)
            {
                money = money, trackLabelStatsItem = set.name,
            });
        }
        if (set.getItemOwner is { } owner)
            GameContext.gameManager.gameShopManager?.processItemOnCreate(owner, action, false);
        PayerManager.instance.updatePays(money);
        track(set, money);
        boughtPacks.remove(id);
        currentUsePayment = null;
        action.urlVars["quantity"] = $"{quantity}";
        // This needs action.rewards and the quantity already filled in, so it comes after both.
        GameContext.gameManager.rewardManager.processActionRewards(null, set.rewardRoot, "rewards", action);
        action.applyDropIconType(DropParams.DropIconType.icon2dType2, DropParams.DropIconType.icon3dTypeUndefined);
    }

    private static void track(PaymentSet set, int money)
    {
        // The first item names the purchase in analytics, so a set without items isn't tracked.
        if (!GameContext.gameManager.userManager.player.canTrackPremiumValues || GameContext.apiManager.payments is not { } store || set.items.Count == 0)
            return;
        Analytics.trackReal(
            "payment_item", set.paymentGroup, set.name, ObjectManager.getMetaById(set.items[0].id).itemName, store.currencyDetermination * money, store.analyticCurrency);
    }
}
