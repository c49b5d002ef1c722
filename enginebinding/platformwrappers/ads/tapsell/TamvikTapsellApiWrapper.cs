/*
 * Starts the zone service with the key from the platform's settings and offers one reward provider
 * for the zone named there. No film is asked for yet; that happens with the provider's first
 * request.
 */
using engine.core.ads.providers.rewardvideos;
using engine.core.ads.wrappers;
using engine.core.social;
using tamvikwrapper.platformwrappers.ads.admob.providers;
using tamvikwrapper.platformwrappers.ads.services;

namespace tamvikwrapper.platformwrappers.ads.tapsell;

/// <summary>Films for the store that has a network of its own.</summary>
public sealed class TamvikTapsellApiWrapper : IAdsApiWrapper
{
    /// <summary>
    /// The key is read from the network's part, the two unit ids from the platform's part.
    /// </summary>
    private static readonly AdSettingsSection<TapsellSettings> _section = new(
        "tapsell", "Tapsell", AdPlatforms.allStores, TapsellSettings.UNKNOWN,
        static (network, platform) => new(network.getText("app_key"), platform.getText("reward_video_unit_id"), platform.getText("banner_unit_id")))
    {
        titleWithoutPlatform = "TapsellSettings",
    };

    public TamvikTapsellApiWrapper(GamePlatform platform)
    {
        var settings = getTapsellSettings(platform);
        // The service gets its key before the provider exists, so no request can come ahead of it
        // from there.
        AdServices.current.zones.init(settings.key);
        // Building the provider also takes the service's single slot for finished films.
        video = new TapsellRewardVideoProvider(settings.rewardVideoUnitId);
    }

    public IRewardVideoProvider? video { get; }

    public static TapsellSettings getTapsellSettings(GamePlatform platform) => _section.get(platform);
    public static TapsellSettings getTapsellSettings(string platformKey) => _section.get(platformKey);
}
