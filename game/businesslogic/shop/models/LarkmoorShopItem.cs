using larkmoor.businesslogic.shop.controllers;
using larkmoor.world.useractions;

namespace larkmoor.businesslogic.shop.models;

/// <summary>What one buys in the shop: it is then in the player's hand, to be placed on the map.</summary>
public class LarkmoorShopItem(int itemId, ShopPurchases? purchases) : ShopItem(itemId, purchases)
{
    private static GameShopUtils shop => GameContext.gameShopUtils;

    /// <summary>What the player's last levels have opened stands among the new things, too, and what he has outgrown doesn't.</summary>
    public override bool isNew => (base.isNew && isOffer) || ShopNews.isRecent(this, base.isNew);

    public override bool buy(bool processActionWindow, int buyQuantity, bool tryVideoCreate)
    {
        if (!meta.showInterstitial || !GameContext.gameManager.rewardedVideoManager.isAnyInterstitialAdvAvailable)
            return purchase(processActionWindow, tryVideoCreate);
        bool isBought = false;
        GameContext.gameManager.rewardedVideoManager.viewInterstitialAd(FilmInBetween.PURCHASE, false, proceed, proceed);
        return isBought;

        void proceed() => isBought = purchase(processActionWindow, tryVideoCreate);
    }

    private bool purchase(bool isOnShelf, bool tryVideoCreate)
    {
        // Since the card was drawn, money may be gone and limits reached.
        getBuyInfo(this.buyQuantity, tryVideoCreate ? BuyInfoType.VIDEO : BuyInfoType.DEFAULT);
        if (whyNot(isOnShelf) is { } reason)
        {
            GameContext.uiContext.showErrorMessage(reason);
            GameContext.windowsManager.refreshOpened();
            return false;
        }
        if (isOnShelf && needShopOpenButton)
        {
            openSpecificShopWindow();
            return true;
        }
        if (!canBuy())
        {
            GameContext.enoughResourceInfoHelper.showResourceMessage((unlockRequirements ?? itemRequirements)?.errors ?? [], null, description);
            return false;
        }
        if (!isFreeAfford)
        {
            if (unlockRequirements is { } unlock)
            {
                askToUnlock(unlock, tryVideoCreate);
                return false;
            }
            if (meta.paymentItem && !tryVideoCreate)
            {
                GameContext.gameManager.paymentsSetManager?.addSetByItemAndInvoke(meta);
                return true;
            }
            if (meta.isSeed && shopSubDepartment == GameShopSubDepartments.CROPS)
            {
                showWhereToPlant();
                return true;
            }
            if (meta.pseudoItem && !meta.isSeed)
            {
                buyNow(tryVideoCreate);
                return false;
            }
        }
        return takeInHand(tryVideoCreate);
    }

    /// <summary>What no money helps against. The window of an offer sells it a moment longer than the shelf.</summary>
    private string? whyNot(bool isOnShelf)
    {
        var text = GameContext.text;
        if (GameContext.gameManager.userManager.sceneOwner is { isPlayer: false })
            return text["youCanBuyItemsOnlyAtHome"];
        if (meta.showIfTask > 0 && !((IFarmFacts)FarmFacts.instance).isQuestCompleted(meta.showIfTask))
        {
            return string.IsNullOrEmpty(meta.conditionReceivingItem)
                ? TaskHelper.questFirst(meta.showIfTask)
                : text[meta.conditionReceivingItem];
        }
        if (meta.isSeed && !isAvailableForCurrentLocation)
            return text["cropGrowsAtHome"];
        if (meta.shoppable && !canViewInShopNow && (isOnShelf || !lastChanceToBuy))
            return text["offerIsOver"];
        if (meta.paymentItem && !GameContext.apiManager.isStoreAvailable)
            return text["shop_no_packs"];
        return !isFreeAfford && shop.limitIsReached(meta) ? text["limit_exceed_mes"] : null;
    }

    /// <summary>It hangs over the map until the player has found a place for it.</summary>
    private bool takeInHand(bool tryVideoCreate)
    {
        if (ObjectManager.getObjectBaseCacheById(id) is not { } prototype)
            return false;
        GameContext.world.actionManager.takeInHand(
            meta.isSeed ? new LarkmoorUserActionSeedBuy()
                : isForRewardedVideo || tryVideoCreate ? new LarkmoorUserActionBuyToolByVideo()
                : new LarkmoorUserActionBuyTool(),
            prototype);
        return true;
    }

    private void showWhereToPlant() => LarkmoorTaskHelpController.instance.process(new TaskGoal(
        "event", 1, name, Command.CREATE, 0, 0, GameContext.text["helpPlantCropText"])
    {
        hasCustomTaskHelpHandler = true,
        customTaskHelpHandlerName = LarkmoorTaskHelpCustomHandler.BUY_CROPS_SHOP_HANDLER,
    });

    // ---- what never stands on the map ----

    protected virtual bool buyPseudoItem(ItemMeta meta, long quantity, bool tryVideoCreate) => shop.buyPseudoItem(meta, quantity, tryVideoCreate);

    /// <summary>What costs gems is never bought by a slip of the finger.</summary>
    private void buyNow(bool tryVideoCreate)
    {
        if (itemRequirements?.getFirstMoneyCost() is { meta.itemName: ResourceNames.PREMIUM_CURRENCY } cost)
            GameContext.uiContext.askAreYouSure(StringHelper.TryFormat(GameContext.text["msgAreYouSureBuy"], "", description, LanguageHelper.inGems((long)-cost.requiredQuantity)) + hint(), buy);
        else
            buy();

        void buy() => buyPseudoItem(meta, buyQuantity, tryVideoCreate);
    }

    /// <summary>Golden passes are sold all season long, also to who has one. Another opens nothing more in this season.</summary>
    private string hint() =>
        meta.isSeasonPassPack && GameContext.gameManager.seasonPassManager is { isGoldSeasonPass: true } or { canActiveGoldSeasonPass: true }
            ? $"\n{GameContext.text["seasonKeyForNext"]}"
            : "";

    /// <summary>What opens it is bought first. Then the shop shows the item, which may stand elsewhere now.</summary>
    private void askToUnlock(ResourceRequirements unlock, bool tryVideoCreate)
    {
        if (unlock.getPositiveRewardsArray().FirstOrDefault() is not { meta: { } key } gain)
            return;
        string question = StringHelper.TryFormat(
            GameContext.text["shopItemUnlockAskText"], inWords(unlock.getNegativeRewardsArray().FirstOrDefault()), inWords(itemRequirements?.getFirstMoneyCost()));
        GameContext.uiContext.askAreYouSure(question, () =>
        {
            if (buyPseudoItem(key, (long)gain.requiredQuantity, tryVideoCreate))
                GameContext.enoughResourceInfoHelper.showShopWindow(null, null, name);
        });
    }
}
