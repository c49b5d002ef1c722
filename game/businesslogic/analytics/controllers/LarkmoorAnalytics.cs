/*
 * Sends the game's own events through trackEvent, with the number of shots or the reward index
 * written as text in the invariant culture, so that the player's locale cannot change the digits
 * or sign.
 */
using engine.core.analytics;

namespace larkmoor.businesslogic.analytics.controllers;

/// <summary>Events that only this game has.</summary>
public class LarkmoorAnalytics : Analytics
{
    public static void shootingRangeShoot(int shootsCount) =>
        trackEvent(shootsCount.ToString(CultureInfo.InvariantCulture), "shooting_range", 1, "shoots_count");

    public static void shootingRangeReward(int rewardIndex) =>
        trackEvent(rewardIndex.ToString(CultureInfo.InvariantCulture), "shooting_range", 1, "reward_index");

    public static void trackExpeditionComplete(string expeditionType) => trackEvent(expeditionType, "expeditions", 1, "complete");
}
