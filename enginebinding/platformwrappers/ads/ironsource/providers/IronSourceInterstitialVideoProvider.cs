/*
 * Loads and shows interstitial films through the mediation service and turns its events into the
 * base class's answers. A question is answered at once if the service has a film, and otherwise by
 * the next ready or load-failed event. A shown film ends as watched with the closed event, or as
 * failed with the show-failed event, and both settle on the game's thread.
 */
using engine.core.ads.providers.interstitial;
using engine.core.managers.ads;
using tamvikwrapper.platformwrappers.ads.services;

namespace tamvikwrapper.platformwrappers.ads.ironsource.providers;

public sealed class IronSourceInterstitialVideoProvider : NetworkAdProvider, IInterstitialVideoProvider, IMediationInterstitialListener
{
    private readonly IAdMediation _mediation = AdServices.current.mediation;

    /// <summary>
    /// News can come from here on, before anybody asks. A ready event then sets isReady, and the
    /// next question is answered without a request.
    /// </summary>
    public IronSourceInterstitialVideoProvider() : base("IronSource", "interstitial") => _mediation.subscribe(this);

    protected override void request(Action<bool>? onResponse)
    {
        // The base class comes here only while isReady is false, but the service may have a film
        // whose news hasn't been heard, so it is asked directly.
        if (_mediation.isInterstitialReady)
        {
            onResponse?.Invoke(true);
            return;
        }
        // The callback must be in place before loading, since MediationOfQuestions sends its news
        // inside loadInterstitial.
        waitForNews(onResponse);
        _mediation.loadInterstitial();
    }

    protected override void play() => _mediation.showInterstitial();

    /// <summary>
    /// A midroll starts at the game's manager and not at this provider's own show. Mind the order
    /// there: closed, failed, started.
    /// </summary>
    public void showMidroll(Action? onMidrollStarted, Action? onMidrollClosed, Action? onMidrollShowFailed) =>
        GameContext.gameManager.rewardedVideoManager.viewInterstitialAd(
            RewardedVideoManager.MIDROLL_ADS_TRIGGER, false, onMidrollClosed, onMidrollShowFailed, onMidrollStarted);

    public void InterstitialOnAdReadyEvent(object? adInfo)
    {
        isReady = true;
        tell(nameof(InterstitialOnAdReadyEvent));
        answerWaiting(true);
    }

    public void InterstitialOnAdLoadFailedEvent(object? error)
    {
        isReady = false;
        tell(nameof(InterstitialOnAdLoadFailedEvent));
        tellError(nameof(InterstitialOnAdLoadFailedEvent), error);
        answerWaiting(false);
    }

    public void InterstitialOnAdShowSucceededEvent(object? adInfo) => tell(nameof(InterstitialOnAdShowSucceededEvent));

    public void InterstitialOnAdShowFailedEvent(object? error, object? adInfo)
    {
        tell(nameof(InterstitialOnAdShowFailedEvent));
        tellError(nameof(InterstitialOnAdShowFailedEvent), error);
        // Whoever asked for the film gets only the event's name as the failure; the error itself
        // goes to the log.
        MainThreadTask.run(() => settle(false, nameof(InterstitialOnAdShowFailedEvent)));
    }

    public void InterstitialOnAdClickedEvent(object? adInfo) => tell(nameof(InterstitialOnAdClickedEvent));
    public void InterstitialOnAdOpenedEvent(object? adInfo) => tell(nameof(InterstitialOnAdOpenedEvent));

    /// <summary>Whoever closes it has seen enough.</summary>
    public void InterstitialOnAdClosedEvent(object? adInfo)
    {
        tell(nameof(InterstitialOnAdClosedEvent));
        // No event here calls reward(), so true is passed directly and the flag isn't asked. The
        // failure text is unused when it is true.
        MainThreadTask.run(() => settle(true, ""));
    }

    private static void tellError(string news, object? error) => logger.info($"IronSourceInterstitialVideoProvider->{news} error:{error}");
}
