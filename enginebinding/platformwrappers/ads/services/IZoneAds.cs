namespace tamvikwrapper.platformwrappers.ads.services;

/// <summary>What a network must do whose films are asked for by zone.</summary>
public interface IZoneAds
{
    void init(string key);

    /// <summary>The only one who hears how films end: seen to the end, and paid for.</summary>
    Action<(bool isCompleted, bool isRewarded)>? onAdFinished { set; }

    void requestAd(string zoneId, bool isCached, IZoneAdListener listener);

    /// <param name="ad">As it was told when it had loaded.</param>
    void showAd(object? ad);
}

/// <summary>What becomes of a request, on any thread. Only the network knows what its films are.</summary>
public interface IZoneAdListener
{
    void onVideoAdLoaded(object ad);
    void onVideoAdLoadFailed(string message);
    void onVideoAdLoadOnErrorAction(string error);
    void OnNoNetworkAction(string message);
    void OnExpiringAction(object ad);
    void OnOpenedAction(object ad);
    void OnClosedAction(object ad);
}
