using engine.core.ads.providers.banners;
using engine.core.ads.providers.interstitial;
using engine.core.ads.providers.rewardvideos;
using engine.core.ads.providers.surveys;

namespace engine.core.ads.wrappers;

/// <summary>A network of films, surveys and banners. What it hasn't got is none.</summary>
public interface IAdsApiWrapper
{
    IRewardVideoProvider? video => null;
    IBannerProvider? banner => null;
    IInterstitialVideoProvider? interstitial => null;
    ISurveysProvider? surveys => null;
}
