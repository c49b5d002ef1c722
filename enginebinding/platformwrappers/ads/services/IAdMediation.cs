namespace tamvikwrapper.platformwrappers.ads.services;

public enum AdUnit
{
    REWARDED_VIDEO,
    INTERSTITIAL,
}

/// <summary>What a service must do that finds a film among many networks.</summary>
public interface IAdMediation
{
    void init(string appKey, params IReadOnlyList<AdUnit> units);
    void validateIntegration();

    void subscribe(IMediationVideoListener listener);
    bool isRewardedVideoAvailable { get; }
    void loadRewardedVideo();
    void showRewardedVideo();

    void subscribe(IMediationInterstitialListener listener);
    bool isInterstitialReady { get; }
    void loadInterstitial();
    void showInterstitial();
}

/// <summary>Its news of films that pay, on any thread. What they carry is only read as text.</summary>
public interface IMediationVideoListener
{
    void RewardedVideoOnAdAvailable(object? adInfo);
    void RewardedVideoOnAdUnavailable();
    void RewardedVideoOnAdRewardedEvent(object? placement, object? adInfo);
    void RewardedVideoOnAdClosedEvent(object? adInfo);
    void RewardedVideoOnAdShowFailedEvent(object? error, object? adInfo);
    void RewardedVideoOnAdOpenedEvent(object? adInfo);
    void RewardedVideoOnAdClickedEvent(object? placement, object? adInfo);
}

/// <summary>Its news of films that come in between.</summary>
public interface IMediationInterstitialListener
{
    void InterstitialOnAdReadyEvent(object? adInfo);
    void InterstitialOnAdLoadFailedEvent(object? error);
    void InterstitialOnAdShowSucceededEvent(object? adInfo);
    void InterstitialOnAdShowFailedEvent(object? error, object? adInfo);
    void InterstitialOnAdClickedEvent(object? adInfo);
    void InterstitialOnAdOpenedEvent(object? adInfo);
    void InterstitialOnAdClosedEvent(object? adInfo);
}
