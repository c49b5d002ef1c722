/*
 * Answers calls that name a page's functions. Questions about readiness get true, and show calls
 * run local providers, whose results are told to the handlers registered under the names of the
 * events. Handlers must be registered before the event comes, since nothing is kept for later.
 */
using engine.core.ads.providers;
using engine.core.ads.providers.interstitial;
using engine.core.ads.providers.rewardvideos;
using engine.core.social.interfaces;

namespace tamvikwrapper.platformwrappers.ads.services;

/// <summary>For developers: a portal's page that has a question for every film.</summary>
internal sealed class PageOfQuestions : IExternalInterface
{
    private readonly Dictionary<string, Action<Json>> _handlers = [];
    private readonly LocalInterstitialVideoProvider _interstitial = new();

    /// <summary>
    /// There is one handler for each name, and a later one replaces the earlier.
    /// </summary>
    public void addCallback(string name, Action<Json> handler) => _handlers[name] = handler;

    public void call(string function, Json? args, Action<Json>? onResult, Action<string>? onError)
    {
        // This overload knows only the two questions; a show function called through it gets
        // onError.
        if (function is "ZephAds_isRewardedVideoReady" or "ZephAds_isInterstitialReady")
            onResult?.Invoke(true);
        else
            onError?.Invoke("no function " + function);
    }

    public void call(string function, Json? args = null)
    {
        // A name that isn't listed does nothing here, as there is no callback to tell.
        switch (function)
        {
            case "ZephAds_showRewardedVideo":
                show(new LocalRewardVideoProvider(), "onRewardedVideoAd");
                break;
            case "ZephAds_showInterstitial":
                tell("onInterstitialAdStarted");
                show(_interstitial, "onInterstitialVideoAd");
                break;
            case "ZephAds_showMidroll":
                _interstitial.showMidroll(() => tell("onMidrollVideoAdStarted"), () => tell("onMidrollVideoAdClosed"), () => tell("onMidrollVideoAdShowFailed"));
                break;
        }
    }

    /// <summary>
    /// The names are put together from the prefix: "onRewardedVideoAd" gives
    /// "onRewardedVideoAdRewarded" and then "onRewardedVideoAdClosed". A failure tells only the
    /// closing, so a missing reward is the one sign of it.
    /// </summary>
    private void show(IAdProvider film, string news) => film.show(
        () =>
        {
            tell(news + "Rewarded");
            tell(news + "Closed");
        },
        _ => tell(news + "Closed"));

    /// <summary>
    /// An event without a handler is dropped.
    /// </summary>
    private void tell(string news) => _handlers.GetValueOrDefault(news)?.Invoke(Json.obj());
}
