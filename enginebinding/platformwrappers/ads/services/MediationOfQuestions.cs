/*
 * Plays the mediation service with local providers. The units given to init decide whether a film
 * is available, and the load methods tell the listeners so before they return. The show methods
 * run a local provider and turn its success or failure into the events that the listeners expect.
 */
using engine.core.ads.providers.interstitial;
using engine.core.ads.providers.rewardvideos;

namespace tamvikwrapper.platformwrappers.ads.services;

/// <summary>For developers: once it has started, there is a question for every film.</summary>
internal sealed class MediationOfQuestions : IAdMediation
{
    private const string FILM = "question";

    private readonly List<IMediationVideoListener> _videos = [];
    private readonly List<IMediationInterstitialListener> _interstitials = [];
    /// <summary>
    /// It is empty until init, so until then neither kind is available and loading tells of
    /// failure.
    /// </summary>
    private IReadOnlyList<AdUnit> _units = [];

    public bool isRewardedVideoAvailable => _units.Contains(AdUnit.REWARDED_VIDEO);
    public bool isInterstitialReady => _units.Contains(AdUnit.INTERSTITIAL);

    /// <summary>
    /// The units replace earlier ones: a second init with INTERSTITIAL alone makes
    /// isRewardedVideoAvailable false. The key isn't used.
    /// </summary>
    public void init(string appKey, params IReadOnlyList<AdUnit> units) => _units = units;

    /// <summary>
    /// Nothing is checked; this sends the first news. After init with both units, video listeners
    /// hear that a film is available and interstitial listeners that one is ready.
    /// </summary>
    public void validateIntegration()
    {
        loadRewardedVideo();
        loadInterstitial();
    }

    /// <summary>
    /// A listener added twice hears everything twice. None may be added from inside an event,
    /// because List.ForEach throws when its list changes.
    /// </summary>
    public void subscribe(IMediationVideoListener listener) => _videos.Add(listener);
    public void subscribe(IMediationInterstitialListener listener) => _interstitials.Add(listener);

    public void loadRewardedVideo() => _videos.ForEach(listener =>
    {
        if (isRewardedVideoAvailable)
            listener.RewardedVideoOnAdAvailable(FILM);
        else
            listener.RewardedVideoOnAdUnavailable();
    });

    public void showRewardedVideo()
    {
        _videos.ForEach(listener => listener.RewardedVideoOnAdOpenedEvent(FILM));
        new LocalRewardVideoProvider().show(
            () => _videos.ForEach(listener =>
            {
                // The reward goes before the closing, so the flag is set by the time the provider
                // settles. On failure only the closing is sent, which the provider takes as a
                // cancellation.
                listener.RewardedVideoOnAdRewardedEvent("reward", FILM);
                listener.RewardedVideoOnAdClosedEvent(FILM);
            }),
            _ => _videos.ForEach(listener => listener.RewardedVideoOnAdClosedEvent(FILM)));
    }

    public void loadInterstitial() => _interstitials.ForEach(listener =>
    {
        if (isInterstitialReady)
            listener.InterstitialOnAdReadyEvent(FILM);
        else
            listener.InterstitialOnAdLoadFailedEvent("not started");
    });

    public void showInterstitial()
    {
        _interstitials.ForEach(listener => listener.InterstitialOnAdOpenedEvent(FILM));
        // Here a failure has an event of its own, and the local provider's text goes along as the
        // error.
        new LocalInterstitialVideoProvider().show(
            () => _interstitials.ForEach(listener => listener.InterstitialOnAdClosedEvent(FILM)),
            error => _interstitials.ForEach(listener => listener.InterstitialOnAdShowFailedEvent(error, FILM)));
    }
}
