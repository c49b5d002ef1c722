/*
 * Starts the survey service with the app key and offers a provider for it. With unknown settings
 * the service isn't started here, and a NullSurveysProvider takes the provider's place.
 */
using engine.core.ads.providers.surveys;
using engine.core.ads.wrappers;
using engine.core.social;
using tamvikwrapper.platformwrappers.ads.pollfish;
using tamvikwrapper.platformwrappers.ads.pollfish.providers;
using tamvikwrapper.platformwrappers.ads.services;

namespace tamvikwrapper.platformwrappers.ads.ironsource;

/// <summary>Surveys on phones, where films come from the other wrapper.</summary>
public sealed class TamvikPollfishApiWrapper : IAdsApiWrapper
{
    private static readonly Logger logger = Log.getLogger(LogTag.PLATFORM);

    /// <summary>
    /// Both values come from the platform's part; the network's part isn't read.
    /// </summary>
    private static readonly AdSettingsSection<PollfishSettings> _section = new(
        "pollfish", "Pollfish", AdPlatforms.phones, PollfishSettings.UNKNOWN,
        static (_, platform) => new(platform.getText("app_key"), platform.getBool("debug")));

    public TamvikPollfishApiWrapper(GamePlatform platform)
    {
        var settings = getPollfishSettings(platform);
        // Both fields must match to count as unknown: the same key with debug false would go on to
        // init.
        if (settings == PollfishSettings.UNKNOWN)
        {
            logger.info("Skip PollfishSettings Unknown integration");
            surveys = new NullSurveysProvider();
            return;
        }
        // The release mode is the opposite of debug, so debug true gives releaseMode false.
        AdServices.current.surveys.init(settings.appKey, offerwallMode: false, releaseMode: !settings.debug, rewardMode: true);
        // It subscribes only now, after init. A survey that is already there is still found,
        // because the provider reads isSurveyPresent at each request.
        surveys = new PollfishSurveysProvider();
        logger.info("TamvikPollfishApiWrapper->");
    }

    public ISurveysProvider? surveys { get; }

    public static PollfishSettings getPollfishSettings(GamePlatform platform) => _section.get(platform);
    public static PollfishSettings getPollfishSettings(string platformKey) => _section.get(platformKey);
}
