/*
 * Gives a refusing provider for each kind instead of null, so that callers get their answer
 * through the usual callbacks. Each is made once with the wrapper and kept as long as it.
 */
using engine.core.ads.providers.banners;
using engine.core.ads.providers.interstitial;
using engine.core.ads.providers.rewardvideos;
using engine.core.ads.providers.surveys;

namespace engine.core.ads.wrappers;

/// <summary>No advertising at all.</summary>
public sealed class NullAdsApiWrapper : IAdsApiWrapper
{
    public IRewardVideoProvider video { get; } = new NullRewardVideoProvider();
    public IBannerProvider banner { get; } = new NullBannerAdProvider();
    public IInterstitialVideoProvider interstitial { get; } = new NullInterstitialVideoProvider();
    public ISurveysProvider surveys { get; } = new NullSurveysProvider();
}
