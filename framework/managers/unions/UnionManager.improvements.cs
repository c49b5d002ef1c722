using engine.core.managers.transaction;
using engine.core.rules.clans;
using static engine.core.actionProcessor.Command;

namespace engine.core.managers.unions;

// What all members have of a clan, and what each of them can do for it in a day.
public abstract partial class UnionManager
{
    public const string COINS_UNION_BUFF = ClanRules.COINS;
    public const string FRUIT_TREES_LIMIT_UNION_BUFF = "fruit_trees_limit_union_buff";
    public const string ANIMALS_LIMIT_UNION_BUFF = "animals_limit_union_buff";
    public const string MINI_GAMES_UNION_BUFF = "mini_games_union_buff";
    public const string FRIENDLY_TEAM_BUFF = ClanRules.ROOM;

    private Dictionary<string, UnionBuffBase>? _unionBuffsList;
    private List<UnionPoint>? _pointsConfig;
    private List<DropParams>? _rewardDropParams;

    /// <summary>The clan's improvements by name, in the order of the configuration.</summary>
    public Dictionary<string, UnionBuffBase> unionBuffsData => _unionBuffsList ??= settings["union_buffs"].members.ToDictionary(one => one.Key, one =>
    {
        var buff = new UnionBuffBase();
        buff.loadBuffConfig(one.Key, one.Value);
        return buff;
    });

    /// <summary>The points of a day, in the order in which they are spent.</summary>
    public List<UnionPoint> pointsConfig => _pointsConfig ??= [.. settings["daily_points"].Select(entry => new UnionPoint(entry["point"]))];

    /// <summary>How many of them coins buy.</summary>
    public int coinPointsCount => pointsConfig.Count(point => point.coinsCost != 0);

    public bool hasUnionBuffPoints => player.unionSpendImprovePoint < pointsConfig.Count;
    public int updateImprovementPointsGoldCost => ClanRules.priceOfPoints(settings, player.improvementPointsUpdatePerDayCounter);

    /// <param name="dropParams">Where the rewards fly from.</param>
    /// <returns>Whether the command is on its way.</returns>
    public bool unionBuffInvest(UnionBuffBase buff, bool isGoldUpgrade, List<DropParams> dropParams)
    {
        if (!hasUnionBuffPoints || !buff.hasEnoughUnionMembers)
            return false;
        var shop = GameContext.gameShopUtils;
        if (!(isGoldUpgrade ? shop.isEnoughPremiumCurrency(buff.goldCost, true) : shop.isEnoughCoins(buff.coinsCost, true)))
            return false;
        return queue.enqueueActionWithObject(
            UNION_BUFF_INVEST, new URLVariables("improve_key", buff.name) { ["is_gold_improve"] = text(isGoldUpgrade) }, this, clientParams: new() { ["dropParams"] = dropParams });
    }

    public void processLocalUnionBuffInvest(GameAction action)
    {
        var buff = unionBuffsData[action.urlVars["improve_key"]!];
        bool isGold = NumberHelper.BoolParse(action.urlVars["is_gold_improve"] ?? "");
        var shop = GameContext.gameShopUtils;
        bool canPay = isGold ? shop.isEnoughPremiumCurrency(buff.goldCost, false) : !buff.withoutCoinsCost && shop.isEnoughCoins(buff.coinsCost, false);
        if (!hasUnionBuffPoints || !buff.hasEnoughUnionMembers || !canPay)
        {
            action.skip();
            return;
        }
        action.rewards.Add(isGold
            ? new RewardItem(ObjectManager.getMetaByName("gold"), -buff.goldCost, TransactionManager.UNION_BUFF_INVEST)
            : new RewardItem(ObjectManager.getMetaByName("coins"), -buff.coinsCost));
        _rewardDropParams = action.clientParams.GetValueOrDefault("dropParams") as List<DropParams>;
        action.clientParams.Remove("dropParams");
        foreach (var reward in buff.pointRewards)
            action.events.Add(new TaskEvent("create", reward.itemMeta!.itemName, 0, (int)reward.quantity));
        pointsConfig[player.unionSpendImprovePoint].giveReward();
        player.unionSpendImprovePoint++;
    }

    public void unionBuffPointsRefresh()
    {
        if (!hasUnionBuffPoints && GameContext.gameShopUtils.isEnoughPremiumCurrency(updateImprovementPointsGoldCost, true))
            queue.enqueueActionWithObject(UNION_BUFF_POINTS_REFRESH, null, this);
    }

    public void processLocalUnionBuffPointsRefresh(GameAction action)
    {
        if (!GameContext.gameShopUtils.isEnoughPremiumCurrency(updateImprovementPointsGoldCost, false))
        {
            action.skip();
            return;
        }
        new RewardItem(ObjectManager.getMetaByName("gold"), -updateImprovementPointsGoldCost, TransactionManager.UNION_BUFF_POINTS_REFRESH).applyReward(action);
        player.unionSpendImprovePoint = 0;
    }

    // ---- what the rest of the game asks ----

    /// <summary>Of an improvement that isn't there nothing comes.</summary>
    public int effectOf(string improvement) => unionBuffsData.GetValueOrDefault(improvement)?.currentLevelEffect ?? 0;

    /// <summary>Orders pay as many times as much.</summary>
    public float coinsFactor => unionBuffsData.GetValueOrDefault(COINS_UNION_BUFF)?.currentLevelAsFloatEffect ?? 1;

    /// <summary>The next level and what it brings; none at the last one.</summary>
    public (int level, int effect)? nextOf(string improvement) =>
        unionBuffsData.GetValueOrDefault(improvement) is { isMaxLevel: false } buff ? (buff.currentLevel + 1, (int)buff.nextLevelEffect) : null;
}
