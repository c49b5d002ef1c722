/*
 * Builds the reward and interstitial providers for phones and then starts the mediation service
 * with the app id from the settings. With unknown settings the providers exist all the same, but
 * this wrapper doesn't start the service.
 */
using engine.core.ads.providers.interstitial;
using engine.core.ads.providers.rewardvideos;
using engine.core.ads.wrappers;
using engine.core.social;
using tamvikwrapper.platformwrappers.ads.ironsource.providers;
using tamvikwrapper.platformwrappers.ads.services;

namespace tamvikwrapper.platformwrappers.ads.ironsource;

/// <summary>Films on phones: a service finds them among many networks.</summary>
public sealed class TamvikIronSourceApiWrapper : IAdsApiWrapper
{
    private static readonly Logger logger = Log.getLogger(LogTag.PLATFORM);

    private static readonly AdSettingsSection<IronSourceSettings> _section = new(
        "ironsource", "Iron Source", AdPlatforms.phones, IronSourceSettings.UNKNOWN,
        static (network, platform) => new(network.getText("app_id"), platform.getText("reward_video_unit_id"), platform.getText("banner_unit_id")));

    public TamvikIronSourceApiWrapper(GamePlatform platform)
    {
        var settings = getIronSourceSettings(platform);
        // Both providers subscribe in their constructors, so they are built before the service
        // starts. MediationOfQuestions sends its first news from validateIntegration, and a
        // listener added after that would miss it.
        video = new IronSourceRewardVideoProvider();
        interstitial = new IronSourceInterstitialVideoProvider();
        // Records compare by value, so settings that hold the same three texts count as unknown
        // too.
        if (settings == IronSourceSettings.UNKNOWN)
        {
            logger.info("Skip Iron Source Unknown integration");
            return;
        }
        var mediation = AdServices.current.mediation;
        // The units named here decide which films MediationOfQuestions has, so init must come
        // before validateIntegration.
        mediation.init(settings.appId, AdUnit.REWARDED_VIDEO, AdUnit.INTERSTITIAL);
        mediation.validateIntegration();
        logger.info("TamvikIronSourceApiWrapper->");
    }

    public IRewardVideoProvider? video { get; }
    public IInterstitialVideoProvider? interstitial { get; }

    public static IronSourceSettings getIronSourceSettings(GamePlatform platform) => _section.get(platform);
    public static IronSourceSettings getIronSourceSettings(string platformKey) => _section.get(platformKey);
}
