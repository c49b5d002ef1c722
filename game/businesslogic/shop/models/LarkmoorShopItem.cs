using engine.core;
using engine.core.gameobject.core;
using engine.core.managers.inventory;
using engine.core.managers.shop;
using engine.core.rewardmanager;
using engine.core.tasks;
using engine.core.utils;
using larkmoor.businesslogic.tasks.controllers;
using larkmoor.world.useractions;

namespace larkmoor.businesslogic.shop.models;

/// <summary>What one buys in the shop: it is then in the player's hand, to be placed on the map.</summary>
public class LarkmoorShopItem(int itemId, ShopPurchases? purchases) : ShopItem(itemId, purchases)
{
    private static GameShopUtils shop => GameContext.gameShopUtils;

    public override bool buy(bool processActionWindow, int buyQuantity, bool tryVideoCreate)
    {
        getBuyInfo(this.buyQuantity, BuyInfoType.DEFAULT); // since the card was drawn, money may be gone and limits reached
        if (meta.shoppable && !canViewInShopNow)
        {
            GameContext.uiContext.showErrorMessage(GameContext.text["offerIsOver"]);
            GameContext.windowsManager.refreshOpened();
            return false;
        }
        if (!isFreeAfford && shop.limitIsReached(meta))
        {
            GameContext.uiContext.showErrorMessage(GameContext.text["limit_exceed_mes"]);
            return false;
        }
        if (!canBuy())
        {
            GameContext.enoughResourceInfoHelper.showResourceMessage((unlockRequirements ?? itemRequirements)?.errors ?? [], null, description);
            return false;
        }
        if (!isFreeAfford && unlockRequirements is { } unlock)
        {
            askToUnlock(unlock);
            return false;
        }
        if (!isFreeAfford && meta.isSeed && shopSubDepartment == "crops")
        {
            LarkmoorTaskHelpController.instance.process(new TaskGoal
            {
                type = "event", action = "create", className = name, tip = GameContext.text["helpPlantCropText"],
                customTaskHelpHandlerName = LarkmoorTaskHelpCustomHandler.BUY_CROPS_SHOP_HANDLER,
            });
            return true;
        }
        if (meta.pseudoItem && !meta.isSeed)
        {
            buyNow();
            return false;
        }
        if (ObjectManager.getObjectBaseCacheById(id) is not { } prototype)
            return false;
        GameContext.world.actionManager.setAction(meta.isSeed ? new LarkmoorUserActionSeedBuy() : new LarkmoorUserActionBuyTool(), prototype);
        return true;
    }

    /// <summary>What costs gems is never bought by a slip of the finger.</summary>
    private void buyNow()
    {
        long quantity = buyQuantity;
        if (itemRequirements?.getFirstMoneyCost()?.meta?.itemName == ResourceNames.PREMIUM_CURRENCY)
            GameContext.uiContext.askAreYouSure(StringHelper.TryFormat(GameContext.text["msgAreYouSureBuy"], "", description), buy);
        else
            buy();

        void buy() => shop.buyPseudoItem(meta, quantity);
    }

    private void askToUnlock(ResourceRequirements unlock)
    {
        if (unlock.getPositiveRewardsArray().FirstOrDefault() is not { meta: { } key } gain)
            return;
        string question = StringHelper.TryFormat(
            GameContext.text["shopItemUnlockAskText"], inWords(unlock.getNegativeRewardsArray().FirstOrDefault()), inWords(itemRequirements?.getFirstMoneyCost()));
        GameContext.uiContext.askAreYouSure(question, () => shop.buyPseudoItem(key, (long)gain.requiredQuantity));
    }
}
