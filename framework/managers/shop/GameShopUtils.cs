using engine.core.gameobject.core;
using engine.core.gameobject.generates;
using engine.core.managers.inventory;
using engine.core.rewardmanager;

namespace engine.core.managers.shop;

/// <summary>Prices, limits and gates that most features ask for.</summary>
public abstract partial class GameShopUtils
{
    private static RewardManager rewards => GameContext.gameManager.rewardManager;

    /// <summary>One of it lies in the shed already. Goods in the barn are no reason to get more of them for nothing.</summary>
    public virtual bool isFreeAfford(ItemMeta meta) => !meta.pseudoItem && ((IFarmFacts)FarmFacts.instance).stored(meta) > 0;

    public virtual bool isEnoughPremiumCurrency(long currencyRequired, bool showMessage)
    {
        var gold = ObjectManager.getMetaByName(ResourceNames.PREMIUM_CURRENCY);
        long balance = gold == null ? 0 : rewards.getUserResource(gold);
        if (balance < currencyRequired && showMessage)
            GameContext.enoughResourceInfoHelper?.showResourceMessage([new ResourceError(ResourceError.INSUFFICIENT_RESOURCE, gold, currencyRequired, balance)]);
        return balance >= currencyRequired;
    }

    /// <summary>Whether the player can pay for a command. With <paramref name="showMessage"/> he hears what is missing.</summary>
    public virtual bool isEnoughToBuy(ItemMeta meta, string command, bool showMessage = false, int state = 0, int quantity = 1)
    {
        if (isFreeAfford(meta))
            return true;
        var errors = rewards.collectAllRequirements(meta.dropRoot(state), command, meta, quantity, state: state).errors;
        if (errors.Count > 0 && showMessage)
            GameContext.enoughResourceInfoHelper?.showResourceMessage(errors);
        return errors.Count == 0;
    }

    /// <summary>Whether the object that the item depends on has room for it.</summary>
    public virtual bool getDependencyObjectStatus(ItemMeta meta) => ((IFarmFacts)FarmFacts.instance).isDependencyMet(meta);

    /// <summary>The price that holds for so many copies. Two prices are the same when their names are.</summary>
    public virtual string getPreprocessedAction(ItemMeta meta, string command, int instanceCount, int state = 0) =>
        rewards.getPreprocessedAction(meta.dropRoot(state), command, instanceCount);

    /// <summary>Whether a stored item may be sent to the farm for nothing.</summary>
    public abstract bool canMoveToFreeToHomeLocation(ItemMeta meta);

    public virtual string getSellObjectMessage(ItemMeta meta, int state, int amount) =>
        StringHelper.TryFormat(GameContext.text["msgYouSureWantSellObject"], meta.description ?? "");
}
