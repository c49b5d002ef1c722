/*
 * Gives each feature a method that fixes the type, the order of parts and the value of its event.
 * Plain events go to trackEvent, or to trackEventOnce if one per run is enough; gains and losses
 * go through trackResourceEvent, which puts the direction into the type and the place into the
 * name. The literals are part of the names that the services receive, so changing one changes the
 * event. A null part drops out and the later ones move up.
 */
namespace engine.core.analytics;

/// <summary>The events that features report, each a fixed form of the general ones.</summary>
public partial class Analytics
{
    /// <summary>
    /// The count becomes part of the name and the value stays 1: "tree", "buy" and 3 at "farm" give
    /// "field:farm:tree:buy_3". Without a current location it is "field:tree:buy_3".
    /// </summary>
    public static void trackItemCreateToField(string name, string action, int count) =>
        trackEvent($"{action}_{text(count)}", "field", 1, currentLocation, name);

    public static void trackItemChangeOnField(string name, string action) => trackEvent(action, "field", 1, currentLocation, name);

    /// <summary>
    /// The id alone is remembered, in the same set that trackInviteAccept uses.
    /// </summary>
    public static void trackAdv(string advID) => trackEventOnce(advID, "adv", 1);

    public static void trackActivePayerStats(string group, string? subType1, string? subType2) =>
        trackEvent(group, "payers", 1, subType1, subType2);


    public static void trackActiveDauStats(string group, string? subType1) => trackEvent(group, "active_dau", 1, subType1);

    public static void trackTutor(string eventName, string? subType, string? subType2) => trackEvent(eventName, "tutor", 1, subType, subType2);

    public static void trackLoadingGame(string eventName) => trackEvent(eventName, "loading_game", 1);

    /// <summary>
    /// Here the count is the value of the event, not part of its name.
    /// </summary>
    public static void trackWallAds(string wallType, string wallAction, int count) => trackEvent(wallType, "wall_ads", count, wallAction);

    public static void trackInvite(string source, int count) => trackEvent(source, "invite", count);

    public static void trackShowNewPaimentBox(string name) => trackEvent(name, "ShowNewPaymentBox", 1);

    /// <summary>
    /// However many invitations are accepted, a run sends at most one "invite:accept" and one
    /// "invite:install".
    /// </summary>
    public static void trackInviteAccept(string invitedById, bool alreadyInstalled) =>
        trackEventOnce(alreadyInstalled ? "accept" : "install", "invite", 1);

    public static void trackRequest(string action, string requestName) => trackEvent(requestName, "request", 1, action);

    /// <summary>
    /// Sends the design event and the level report together. Level 4 gives "level:accept:4", then
    /// levelUp(4), then progress key 2; calling levelUp alone leaves out the first.
    /// </summary>
    public static void trackAcceptLevel(int level)
    {
        trackEvent(text(level), "level", 1, "accept");
        levelUp(level);
    }

    public static void trackDoublesLevel(long level, string completeType) => trackEvent(text(level), "doubles_game", 1, completeType);

    public static void trackVipLevel(int level) => trackEvent(text(level), "vips", 1, "accept");

    public static void trackQuest(string taskId, string eventName) => trackEvent(eventName, "tasks", 1, taskId);

    public static void trackBirthYear(string eventName) => trackEvent(eventName, "birth_year", 1);

    public static void trackHiddenGame(string eventName, string decorTir) => trackEvent(eventName, "hidden_decor_game", 1, decorTir);

    /// <summary>
    /// With a task the event has four parts, "event:questEventID:taskID:eventName"; a null taskID
    /// leaves three.
    /// </summary>
    public static void trackQuestEvent(string questEventID, string eventName, string? taskID) =>
        trackEvent(eventName, "event", 1, questEventID, taskID);

    public static void trackFreeGift(string itemName, string groupType, string action, int value) =>
        trackEvent(itemName, "gift", value, groupType, action);

    public static void trackWindowOpen(string windowName, string category) => trackEvent(windowName, "window", 1, category);

    public static void trackOffer(string offerName, string category) => trackEvent(offerName, "offers", 1, category);

    public static void trackUniqueTaskWindowOpen(string taskName, string category) => trackEvent(taskName, "task_window", 1, category);

    /// <summary>
    /// The fixed word stands last and the level before it: faction "miners" at 3 gives
    /// "level:miners:3:shipment". It shares the type "level" with trackAcceptLevel.
    /// </summary>
    public static void trackShipmentLoyaltyLevel(string factionName, int newLoyaltyLevel) =>
        trackEvent("shipment", "level", 1, factionName, text(newLoyaltyLevel));

    public static void trackSeasonPassLevel(int newLevel) => trackEvent(text(newLevel), "season_pass", 1, "level");

    public static void trackTimeRewardGetReward(string checkpointName) => trackEvent(checkpointName, "time_reward", 1, "checkpoint");

    public static void trackTimeRewardVideoAd(string checkpointName) => trackEvent(checkpointName, "time_reward", 1, "video");

    /// <summary>
    /// The main reward hides the day: numDay counts only when mainReward is false, so day 3 gives
    /// "every_daily_reward:get_reward:num_day_3".
    /// </summary>
    public static void trackEveryDailyGiftGetReward(int numDay, bool mainReward) =>
        trackEvent(mainReward ? "main_reward" : $"num_day_{text(numDay)}", "every_daily_reward", 1, "get_reward");

    public static void trackLoadingState(string stateName) => trackEvent(stateName, "loader", 1);

    public static void trackRewarded(string name, string type, bool withCurrentLocation)
    {
        // With the location, its id takes the last place and the name moves to the middle:
        // "double" of type "ads" at location 12 gives "ads:double:12", otherwise "ads:double". The
        // id comes from the location manager, not from the currentLocation text of this class, and
        // is -1 while there is none.
        if (!withCurrentLocation)
            trackEvent(name, type, 1);
        else
            trackEvent(text(GameContext.gameManager?.locationManager?.currentLocation?.id ?? -1), type, 1, name);
    }

    // ---- what a resource comes from and goes to ----

    /// <summary>Nothing gained counts as spent. The place is always named, even while it is unknown.</summary>
    public static void trackResourceEvent(string? sourceItem, string? type, float value, string resName) =>
        newDesignEvent(getTrackEventString(sourceItem, resName + (value > 0 ? "_in" : "_out"), currentLocation ?? "", type), Math.Abs(value));

    /// <summary>
    /// Label "quest", action "reward" and cost 5 at "farm" give "game_coins_in:farm:reward:quest"
    /// with value 5; cost -5 gives "game_coins_out" with the same rest and value 5. While the place
    /// is unknown its part is empty, as in "game_coins_in::reward:quest".
    /// </summary>
    public static void trackCoins(string? label, string actionOrType, float cost) => trackResourceEvent(label, actionOrType, cost, "game_coins");

    public static void trackEnergy(string? label, string actionOrType, float cost) => trackResourceEvent(label, actionOrType, cost, "energy");

    public static void trackEXP(string? label, string actionOrType, float value) => trackResourceEvent(label, actionOrType, value, "exp");

    public static void trackCurrency(string? label, string actionOrType, float cost) => trackResourceEvent(label, actionOrType, cost, "currency");

    public static void trackPremiumInCurrency(string? label, string actionOrType, float cost) =>
        trackResourceEvent(label, actionOrType, cost, "premium_currency");

    public static void trackPremiumInBonusses(string? label, string actionOrType, float cost) =>
        trackResourceEvent(label, actionOrType, cost, "premium_bonuses");

    public static void trackSeasonPassPoints(string? label, string actionOrType, float value) =>
        trackResourceEvent(label, actionOrType, value, "season_pass_points");

    /// <summary>
    /// The material takes the place of the action, so action and label share the last part: "wood",
    /// label "chest", action "open" and 2 at "farm" give "items_drop_in:farm:wood:open:chest". An
    /// empty label is treated like null, which avoids a trailing colon.
    /// </summary>
    public static void trackItemsDrop(string materialName, string? label, string actionOrType, float cost) =>
        trackResourceEvent(string.IsNullOrEmpty(label) ? actionOrType : $"{actionOrType}:{label}", materialName, cost, "items_drop");

    public static void trackPremium(string? label, string actionOrType, float cost)
    {
        trackResourceEvent(label, actionOrType, cost, "premium");
        // Premium is reported a second time as virtual currency. The sign picks the call, zero
        // counts as spending, and the cast cuts fractions: -2.9 is spent as 2, while the design
        // event keeps 2.9. Action "shop" with label "hat" names the item "shop_hat".
        if (cost > 0)
            earnVirtualCurrency((int)cost, "premium");
        else
            spendVirtualCurrency((int)Math.Abs(cost), "premium", label == null ? actionOrType : $"{actionOrType}_{label}");
    }
}
