/*
 * Loads and shows reward films through the mediation service. Availability news sets isReady and
 * answers whoever waits. Closing alone doesn't decide the outcome: the reward event only sets a
 * flag, and the base class reads it after a short pause to choose between success and failure.
 */
using engine.core.ads.providers.rewardvideos;
using tamvikwrapper.platformwrappers.ads.services;

namespace tamvikwrapper.platformwrappers.ads.ironsource.providers;

public sealed class IronSourceRewardVideoProvider : NetworkAdProvider, IRewardVideoProvider, IMediationVideoListener
{
    private readonly IAdMediation _mediation = AdServices.current.mediation;

    public IronSourceRewardVideoProvider() : base("IronSource", "reward") => _mediation.subscribe(this);

    protected override void request(Action<bool>? onResponse)
    {
        // If the service already has a film, the answer is given at once and nothing is left
        // waiting.
        if (_mediation.isRewardedVideoAvailable)
        {
            onResponse?.Invoke(true);
            return;
        }
        waitForNews(onResponse);
        _mediation.loadRewardedVideo();
    }

    protected override void play() => _mediation.showRewardedVideo();

    public void RewardedVideoOnAdAvailable(object? adInfo) => RewardedVideoAvailabilityChangedEvent(true);
    public void RewardedVideoOnAdUnavailable() => RewardedVideoAvailabilityChangedEvent(false);

    /// <summary>
    /// Both kinds of news end a wait. With false, a waiting show gets onFail with "Unable to load
    /// reward video." and play isn't called.
    /// </summary>
    public void RewardedVideoAvailabilityChangedEvent(bool available)
    {
        isReady = available;
        tell(nameof(RewardedVideoAvailabilityChangedEvent));
        answerWaiting(available);
    }

    public void RewardedVideoOnAdRewardedEvent(object? placement, object? adInfo)
    {
        logger.info($"I got RewardedVideoOnAdRewardedEvent With Placement{placement}And AdInfo {adInfo}");
        tell(nameof(RewardedVideoOnAdRewardedEvent));
        // This may come before closing or shortly after it. If the film closes and the reward
        // follows 0.2 s later, the flag is set before the 0.5 s have passed, and onSuccess is
        // called.
        reward();
    }

    public void RewardedVideoOnAdClosedEvent(object? adInfo)
    {
        tell(nameof(RewardedVideoOnAdClosedEvent), " ");
        // The pause leaves time for a late reward; settling at once would turn it into a
        // cancellation.
        settleSoon();
    }

    public void RewardedVideoOnAdShowFailedEvent(object? error, object? adInfo)
    {
        logger.info($"IronSourceRewardVideoProvider->RewardedVideoOnAdShowFailedEvent error:{error}");
        // A film that couldn't be shown is treated as closed. Without a reward it ends in onFail
        // with the text of a canceled film, so the error is seen only in the log.
        RewardedVideoOnAdClosedEvent(adInfo);
    }

    public void RewardedVideoOnAdOpenedEvent(object? adInfo) => logger.info($"I got RewardedVideoOnAdOpenedEvent With AdInfo {adInfo}");

    public void RewardedVideoOnAdClickedEvent(object? placement, object? adInfo) =>
        logger.info($"I got RewardedVideoOnAdClickedEvent With Placement{placement}And AdInfo {adInfo}");
}
