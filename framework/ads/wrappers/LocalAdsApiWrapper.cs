/*
 * Bundles the providers for developers, each made once with the wrapper and kept as long as it.
 * Films and surveys put a question on the screen, while banners have no such substitute and do
 * nothing.
 */
using engine.core.ads.providers.banners;
using engine.core.ads.providers.interstitial;
using engine.core.ads.providers.rewardvideos;
using engine.core.ads.providers.surveys;

namespace engine.core.ads.wrappers;

/// <summary>For developers: questions in place of films and surveys.</summary>
public sealed class LocalAdsApiWrapper : IAdsApiWrapper
{
    public IRewardVideoProvider video { get; } = new LocalRewardVideoProvider();
    public IBannerProvider banner { get; } = new NullBannerAdProvider();
    public IInterstitialVideoProvider interstitial { get; } = new LocalInterstitialVideoProvider();
    public ISurveysProvider surveys { get; } = new LocalSurveysProvider();
}
