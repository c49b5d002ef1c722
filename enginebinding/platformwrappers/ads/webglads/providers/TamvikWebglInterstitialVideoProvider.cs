/*
 * Turns the page's news about interstitial and midroll films into game events and callbacks. The
 * constructor ties eleven page messages to the public handlers by way of
 * WebglAdProvider.addCallback. Interstitials use the state of the base: availability sets isReady,
 * and reward and close news count only while isShowing. Midrolls go past that state and use three
 * stored actions, each run at most once for a request.
 */
using engine.core.ads.providers.interstitial;
using engine.core.events;

namespace tamvikwrapper.platformwrappers.ads.webglads.providers;

public sealed class TamvikWebglInterstitialVideoProvider : WebglAdProvider, IInterstitialVideoProvider
{
    /// <summary>
    /// Set together by showMidroll and emptied one by one in callOnce; null means that nobody waits
    /// for that news.
    /// </summary>
    private Action? _onMidrollStarted, _onMidrollClosed, _onMidrollShowFailed;

    public TamvikWebglInterstitialVideoProvider() : base("interstitial", "Interstitial")
    {
        addCallback("onInterstitialAvailabilityChanged", TamvikWebglEvents_onInterstitialAvailabilityChanged);
        addCallback("onInterstitialVideoAdRewarded", TamvikWebglEvents_onInterstitialVideoAdRewarded);
        addCallback("onInterstitialVideoAdClosed", TamvikWebglEvents_onInterstitialVideoAdClosed);
        addCallback("onInterstitialVideoAdShowFailed", TamvikWebglEvents_onInterstitialVideoAdShowFailed);
        addCallback("onInterstitialAdOpened", TamvikWebglEvents_onInterstitialAdOpened);
        addCallback("onInterstitialAdClicked", TamvikWebglEvents_onInterstitialAdClicked);
        addCallback("onInterstitialAdStarted", TamvikWebglEvents_onInterstitialAdStarted);
        addCallback("onInterstitialVideoAdEnded", TamvikWebglEvents_onInterstitialVideoAdEnded);
        addCallback("onMidrollVideoAdStarted", TamvikWebglEvents_onMidrollVideoAdStarted);
        addCallback("onMidrollVideoAdClosed", TamvikWebglEvents_onMidrollVideoAdClosed);
        addCallback("onMidrollVideoAdShowFailed", TamvikWebglEvents_onMidrollVideoAdShowFailed);
    }

    /// <summary>A later request takes the place of an earlier one.</summary>
    public void showMidroll(Action? onMidrollStarted, Action? onMidrollClosed, Action? onMidrollShowFailed)
    {
        (_onMidrollStarted, _onMidrollClosed, _onMidrollShowFailed) = (onMidrollStarted, onMidrollClosed, onMidrollShowFailed);
        // The actions are stored first, because the page may send its news before this call
        // returns.
        page?.call("ZephAds_showMidroll");
    }

    public void TamvikWebglEvents_onInterstitialAvailabilityChanged(Json news) => changeAvailability("onInterstitialAvailabilityChanged", news.getBool("available"));
    public void TamvikWebglEvents_onInterstitialVideoAdRewarded(Json news) => rewardShown("onInterstitialVideoAdRewarded");

    public void TamvikWebglEvents_onInterstitialVideoAdClosed(Json news)
    {
        // close() makes the same check but only returns from itself, so without this one the game
        // would hear of a closing when no film was showing.
        if (!isShowing)
            return;
        close("onInterstitialVideoAdClosed");
        GameEventManager.instance.dispatchOnInterstitialClosed();
    }

    public void TamvikWebglEvents_onInterstitialVideoAdShowFailed(Json news)
    {
        logger.info("TamvikWebglInterstitialVideoProvider->onInterstitialVideoAdShowFailed " + news.getText("error"));
        // A film that failed to show ends like a closed one, game event included; the close
        // handler doesn't read the news, so the error object may be passed on.
        TamvikWebglEvents_onInterstitialVideoAdClosed(news);
    }

    public void TamvikWebglEvents_onInterstitialAdOpened(Json news) => tell("onInterstitialAdOpened", " ");
    public void TamvikWebglEvents_onInterstitialAdClicked(Json news) => tell("onInterstitialAdClicked", " ");

    public void TamvikWebglEvents_onInterstitialAdStarted(Json news)
    {
        tell("onInterstitialAdStarted", " ");
        GameEventManager.instance.dispatchOnInterstitialStarted();
    }

    public void TamvikWebglEvents_onInterstitialVideoAdEnded(Json news) => tell("onInterstitialVideoAdEnded", " ");

    public void TamvikWebglEvents_onMidrollVideoAdStarted(Json news) => callOnce("onMidrollVideoAdStarted", ref _onMidrollStarted);
    public void TamvikWebglEvents_onMidrollVideoAdClosed(Json news) => callOnce("onMidrollVideoAdClosed", ref _onMidrollClosed);
    public void TamvikWebglEvents_onMidrollVideoAdShowFailed(Json news) => callOnce("onMidrollVideoAdShowFailed", ref _onMidrollShowFailed);

    private static void callOnce(string news, ref Action? waiting)
    {
        logger.info($"TamvikWebglInterstitialVideoProvider->{news}()");
        // The field is emptied before the action runs, so an action that calls showMidroll again
        // keeps the new request. A second onMidrollVideoAdClosed finds null here and is only
        // logged.
        var called = waiting;
        waiting = null;
        called?.Invoke();
    }
}
