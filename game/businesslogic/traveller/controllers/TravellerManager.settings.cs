using engine.core.rules.traveller;
using larkmoor.businesslogic.transactions.controllers;
using larkmoor.businesslogic.traveller.models;
using larkmoor.configs;

namespace larkmoor.businesslogic.traveller.controllers;

// What the settings say of seasons and journeys, and what it costs to wait less.
public sealed partial class TravellerManager
{
    private List<ExpeditionComplexity>? complexityInfo;

    public Json travellerConfig => LarkmoorDynamicConfig.instance.TravellerConfig;
    public Json travellerCommonConfig => travellerConfig["common_config"];
    public Json seasonsData => travellerConfig["seasons_data"];

    public int speedUpGoldCost => travellerCommonConfig.getInt("speed_up_minute_cost");
    public int speedUpForVideoItemId => ObjectManager.getMetaByName(travellerCommonConfig.getText("speed_up_for_video_item"))?.id ?? 0;
    public int speedUpForVideoCost => travellerCommonConfig.getInt("speed_up_for_video_cost");

    /// <summary>The stages of her camp before it is one, in their order.</summary>
    public List<string> notCompletedBuildingNames => [.. travellerCommonConfig["building"]["not_completed"].Select(name => name.asText())];
    public string completedBuildingName => travellerCommonConfig["building"].getText("completed");

    /// <summary>The easiest first. Kept as they were when somebody asked first.</summary>
    public List<ExpeditionComplexity> getComplexityInfo() => complexityInfo ??= [.. travellerCommonConfig["expedition_complexity_info"].Select(bandOf).OrderBy(band => band.maxPoints)];

    private static ExpeditionComplexity bandOf(Json config)
    {
        var band = new ExpeditionComplexity();
        band.loadConfig(config);
        return band;
    }

    // ---- waiting less ----

    public int priceOfWait(long secondsLeft) => TravellerRules.price(travellerConfig, secondsLeft);

    /// <summary>He has all of it that one wait costs.</summary>
    public bool hasVideoItems => speedUpForVideoItemId > 0 && GameContext.gameManager.storageManager.isEnoughItem(speedUpForVideoItemId, speedUpForVideoCost);

    /// <summary>Pays for the rest of a wait, with what the command names as its source.</summary>
    /// <returns>False when the player can't; then nothing was taken.</returns>
    internal bool payForWait(GameAction action, long secondsLeft)
    {
        if (action.urlVars["source"] == TravellerRules.FILM_SOURCE)
        {
            if (!hasVideoItems)
                return false;
            GameContext.gameManager.storageManager.addItemToStorage(ObjectManager.getMetaById(speedUpForVideoItemId), -speedUpForVideoCost);
            return true;
        }
        int price = priceOfWait(secondsLeft);
        if (!GameContext.gameShopUtils.isEnoughPremiumCurrency(price, false))
            return false;
        if (price > 0)
            action.rewards.Add(new RewardItem(ObjectManager.getMetaByName(LarkmoorResourceNames.PREMIUM_CURRENCY), -price, LarkmoorTransactionManager.SPEED_UP_ORDER));
        return true;
    }
}
