/*
 * Shows the reward films of one zone through the zone service. A request hands this object over as
 * the listener, the loaded ad is kept, and play hands that same ad back. Two callbacks end a film:
 * OnFinishedAction notes a reward, and OnClosedAction settles on the game's thread.
 */
using engine.core.ads.providers.rewardvideos;
using tamvikwrapper.platformwrappers.ads.services;

namespace tamvikwrapper.platformwrappers.ads.admob.providers;

/// <summary>Films of one zone.</summary>
public sealed class TapsellRewardVideoProvider : NetworkAdProvider, IRewardVideoProvider, IZoneAdListener
{
    private readonly IZoneAds _zones = AdServices.current.zones;
    private readonly string _adUnitId;

    /// <summary>The next to be shown.</summary>
    private volatile object? _requestAd;

    public TapsellRewardVideoProvider(string adUnitId) : base("Tapsell", "reward")
    {
        _adUnitId = adUnitId;
        // This is a single slot and not a list: a provider built later on the same service takes
        // it over.
        _zones.onAdFinished = OnFinishedAction;
    }

    protected override void request(Action<bool>? onResponse)
    {
        // Waiting comes before asking, because a service may answer inside requestAd, as
        // ZonesOfQuestions does.
        waitForNews(onResponse);
        _zones.requestAd(_adUnitId, isCached: true, this);
    }

    protected override void play() => _zones.showAd(_requestAd);

    public void onVideoAdLoaded(object ad)
    {
        isReady = true;
        tell(nameof(onVideoAdLoaded));
        // The ad must be kept before the answer goes out, since a waiting show goes straight on to
        // play, which hands it over.
        _requestAd = ad;
        answerWaiting(true);
    }

    public void onVideoAdLoadFailed(string message) => miss(nameof(onVideoAdLoadFailed));
    public void onVideoAdLoadOnErrorAction(string error) => miss(nameof(onVideoAdLoadOnErrorAction));
    public void OnNoNetworkAction(string message) => miss(nameof(OnNoNetworkAction));
    public void OnExpiringAction(object ad) => miss(nameof(OnExpiringAction));
    public void OnOpenedAction(object ad) => tell("onVideoAdStarted");

    public void OnFinishedAction((bool isCompleted, bool isRewarded) result)
    {
        tell(nameof(OnFinishedAction));
        isShowing = false;
        // Both must be true: a film seen to its end but not rewarded, (true, false), sets no flag
        // and ends in onFail.
        if (result is { isCompleted: true, isRewarded: true })
            reward();
    }

    public void OnClosedAction(object ad)
    {
        isShowing = false;
        tell(nameof(OnClosedAction), " ");
        // There is no pause here, so the reward must be noted before this runs.
        MainThreadTask.run(settleNow);
    }

    private void miss(string news)
    {
        isReady = false;
        tell(news);
        answerWaiting(false);
    }
}
