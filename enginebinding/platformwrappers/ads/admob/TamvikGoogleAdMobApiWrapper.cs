/*
 * Reads the AdMob settings of a platform through one static section and writes the two unit ids to
 * the log when the wrapper is built. The static getters read the same section, so they need no
 * instance.
 */
using engine.core.ads.wrappers;
using engine.core.social;

namespace tamvikwrapper.platformwrappers.ads.admob;

/// <summary>This network's settings are known, but no films of its own come from it.</summary>
public sealed class TamvikGoogleAdMobApiWrapper : IAdsApiWrapper
{
    /// <summary>
    /// The app id is read from the network's part of the settings, the unit ids from the platform's
    /// part.
    /// </summary>
    private static readonly AdSettingsSection<GoogleAdMobSettings> _section = new(
        "google_admob", "Google AdMob", AdPlatforms.stores, GoogleAdMobSettings.UNKNOWN,
        static (network, platform) => new(network.getText("app_id"), platform.getText("reward_video_unit_id"), platform.getText("banner_unit_id")));

    public TamvikGoogleAdMobApiWrapper(GamePlatform platform)
    {
        var settings = getGoogleAdMobSettings(platform);
        Log.i($"Google AdMob configuration provided by server. {settings.rewardVideoUnitId} {settings.bannerUnitId}", LogTag.PLATFORM);
    }

    public static GoogleAdMobSettings getGoogleAdMobSettings(GamePlatform platform) => _section.get(platform);
    public static GoogleAdMobSettings getGoogleAdMobSettings(string platformKey) => _section.get(platformKey);
}
