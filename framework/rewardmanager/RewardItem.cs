using engine.core.managers.inventory;

namespace engine.core.rewardmanager;

/// <summary>One thing that a command gives or takes.</summary>
public class RewardItem : Reward
{
    public RewardItem(ItemMeta? meta, int requiredQuantity = 0, int transType = -1, ItemMeta? producedItem = null, DropParams? dropParams = null)
        : base(meta!)
    {
        // Every change of the premium currency is accounted for, so it has to say what it is.
        if (meta?.itemName == "gold" && transType == -1)
            throw new NotSupportedException("Can not apply premium reward without transactionType");
        this.requiredQuantity = requiredQuantity;
        this.dropParams = dropParams ?? new DropParams();
        transactionType = transType;
        producer = producedItem;
    }

    public ItemMeta? meta => item as ItemMeta;

    /// <summary>The object whose drop table it came from.</summary>
    public ItemMeta? producedItem { get => producer as ItemMeta; set => producer = value; }

    /// <summary>What analytics and the payer's books are told; by default the object and the command.</summary>
    public string? trackLabelStatsItem { get; set; }
    public string? trackActionSource { get; set; }

    /// <summary>The real money that a gain of premium currency stands for.</summary>
    public int money { get; set; }

    /// <summary>How it flies over the screen.</summary>
    public DropParams dropParams { get; set; }

    /// <summary>What the player has of it now.</summary>
    public long currentQuantity => GameContext.gameManager.rewardManager.getResourceGetter(meta!);
    public bool isEnoughForApply => requiredQuantity > 0 || Quantities.isEnough(currentQuantity, requiredQuantity);

    public virtual void applyReward(GameAction action)
    {
        requiredQuantity = Quantities.toApply(
            meta!.itemName, requiredQuantity, multiplier(action, "coinsMult"), multiplier(action, "expMult"));
        if (requiredQuantity == 0)
            return;
        if (string.IsNullOrEmpty(trackLabelStatsItem) && producedItem != null)
            trackLabelStatsItem = producedItem.itemName;
        if (string.IsNullOrEmpty(trackActionSource))
            trackActionSource = action.name;
        GameContext.gameManager.rewardManager.applyResourceThrowGetter(this, action);
        track(action);
    }

    private void track(GameAction action)
    {
        string source = trackActionSource!;
        switch (meta!.itemName)
        {
            case ResourceNames.PREMIUM_CURRENCY when !GameContext.gameManager.userManager.player.canTrackPremiumValues:
                break;
            case ResourceNames.PREMIUM_CURRENCY when action.urlVars["quest_source"] is { } quest:
                Analytics.trackPremium(null, quest, requiredQuantity);
                break;
            case ResourceNames.PREMIUM_CURRENCY:
                Analytics.trackPremium(trackLabelStatsItem, source, requiredQuantity);
                break;
            case ResourceNames.GAME_COINS:
                Analytics.trackCoins(trackLabelStatsItem, source, requiredQuantity);
                break;
            case ResourceNames.EXPERIENCE:
                Analytics.trackEXP(trackLabelStatsItem, source, requiredQuantity);
                break;
            case ResourceNames.UNION_LIKE:
                Analytics.trackItemsDrop(meta.itemName, trackLabelStatsItem, source, requiredQuantity);
                break;
            case ResourceNames.SEASON_PASS_POINTS:
                Analytics.trackSeasonPassPoints(trackLabelStatsItem, source, requiredQuantity);
                break;
        }
        if (meta.isProduct)
            Analytics.trackItemsDrop(meta.itemName, trackLabelStatsItem, source, requiredQuantity);
    }

    private static float multiplier(GameAction action, string parameter) =>
        action.urlVars[parameter] is { } text ? NumberHelper.FloatParse(text) : 1;
}
