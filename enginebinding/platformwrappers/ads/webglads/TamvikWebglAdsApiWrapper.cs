/*
 * Starts the page's ad script and hands the game one provider for rewarded films and one for
 * interstitials. The constructor does all the work in a fixed order; the static platform list is
 * also what WebglAdProvider.isSupported consults.
 */
using engine.core.ads.providers.interstitial;
using engine.core.ads.providers.rewardvideos;
using engine.core.ads.wrappers;
using engine.core.social;
using tamvikwrapper.platformwrappers.ads.webglads.providers;

namespace tamvikwrapper.platformwrappers.ads.webglads;

/// <summary>Films that a portal's page shows over the game.</summary>
public sealed class TamvikWebglAdsApiWrapper : IAdsApiWrapper
{
    /// <param name="platform">Makes no difference: the page knows where it is.</param>
    public TamvikWebglAdsApiWrapper(GamePlatform platform)
    {
        var page = GameContext.apiManager.platform.externalInterface;
        page?.call("ZephAds_webgl_init");
        video = new TamvikWebglRewardVideoProvider();
        interstitial = new TamvikWebglInterstitialVideoProvider();
        // Comes last, so that both providers have registered their callbacks before the first film
        // can send news.
        page?.call("ZephAds_showPreroll");
    }

    public IRewardVideoProvider? video { get; }
    public IInterstitialVideoProvider? interstitial { get; }

    public static bool isEnabledForPlatform(GamePlatform platform) =>
        platform is GamePlatform._VK_ or GamePlatform._OD_ or GamePlatform._PL_ or GamePlatform._GD_ or GamePlatform._YG_;
}
