/*
 * Answers a request at once, with the zone's id as the ad, and asks a local question when that ad
 * is shown.
 */
using engine.core.ads.providers.rewardvideos;

namespace tamvikwrapper.platformwrappers.ads.services;

/// <summary>For developers: a question in every zone.</summary>
internal sealed class ZonesOfQuestions : IZoneAds
{
    private IZoneAdListener? _listener;

    public Action<(bool isCompleted, bool isRewarded)>? onAdFinished { private get; set; }

    public void init(string key)
    {
    }

    public void requestAd(string zoneId, bool isCached, IZoneAdListener listener)
    {
        // Only the latest listener is kept, and it hears of the opening and closing.
        _listener = listener;
        listener.onVideoAdLoaded(zoneId);
    }

    public void showAd(object? ad)
    {
        if (ad == null || _listener is not { } listener)
            return;
        listener.OnOpenedAction(ad);
        new LocalRewardVideoProvider().show(() => end(true), _ => end(false));

        void end(bool isSeen)
        {
            // The result goes first, because TapsellRewardVideoProvider settles on closing. It is
            // (true, true) or (false, false).
            onAdFinished?.Invoke((isSeen, isSeen));
            listener.OnClosedAction(ad);
        }
    }
}
