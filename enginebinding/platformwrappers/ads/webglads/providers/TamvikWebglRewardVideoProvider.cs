/*
 * Binds the page's messages about rewarded films to typed methods that drive the state in
 * WebglAdProvider. Availability sets isReady and answers a waiting request; rewarded news, then
 * close news, settle the film, and both are dropped unless one is showing.
 */
using engine.core.ads.providers.rewardvideos;

namespace tamvikwrapper.platformwrappers.ads.webglads.providers;

public sealed class TamvikWebglRewardVideoProvider : WebglAdProvider, IRewardVideoProvider
{
    public TamvikWebglRewardVideoProvider() : base("reward", "RewardedVideo")
    {
        addCallback("onRewardedVideoAvailabilityChanged", news => RewardedVideoAvailabilityChangedEvent(news.getBool("available")));
        addCallback("onRewardedVideoAdRewarded", news => RewardedVideoAdRewardedEvent(news.getText("placement")));
        addCallback("onRewardedVideoAdClosed", _ => RewardedVideoAdClosedEvent());
        addCallback("onRewardedVideoAdShowFailed", news => RewardedVideoAdShowFailedEvent(news.getText("error")));
        addCallback("onRewardedVideoAdOpened", ignore);
        addCallback("onRewardedVideoAdClicked", ignore);
        addCallback("onRewardedVideoAdStarted", ignore);
        addCallback("onRewardedVideoAdEnded", ignore);
    }

    public void RewardedVideoAvailabilityChangedEvent(bool available) => changeAvailability(nameof(RewardedVideoAvailabilityChangedEvent), available);

    /// <param name="placement">Makes no difference.</param>
    public void RewardedVideoAdRewardedEvent(string placement) => rewardShown(nameof(RewardedVideoAdRewardedEvent));

    public void RewardedVideoAdClosedEvent() => close(nameof(RewardedVideoAdClosedEvent));

    public void RewardedVideoAdShowFailedEvent(string error)
    {
        // What follows isReady in the log is the page's error text, not a flag.
        logger.info($"TamvikWebglRewardVideoProvider->RewardedVideoAdShowFailedEvent  isReady:{error}");
        // Failure is settled as a close, so the log line is all that happens when no film is
        // showing.
        RewardedVideoAdClosedEvent();
    }
}
