/*
 * Chooses the advertising and survey wrappers for a platform and keeps the names by which settings
 * know the platforms. The three tables grow from one another, each copying the one before and
 * adding stores.
 */
using engine.core.ads.wrappers;
using engine.core.social;
using tamvikwrapper.platformwrappers.ads.ironsource;
using tamvikwrapper.platformwrappers.ads.tapsell;
using tamvikwrapper.platformwrappers.ads.webglads;

namespace tamvikwrapper.platformwrappers.ads;

/// <summary>Which platform gets its films from where, and what the settings call the platforms.</summary>
public static class AdPlatforms
{
    internal static readonly Dictionary<GamePlatform, string> phones = new() { [GamePlatform._IP_] = "ios", [GamePlatform._AN_] = "android" };

    /// <summary>
    /// Static fields are set in the order they are written, so phones must stay above stores, and
    /// stores above allStores.
    /// </summary>
    internal static readonly Dictionary<GamePlatform, string> stores = new(phones)
    {
        [GamePlatform._HW_] = "huawei", [GamePlatform._AZ_] = "amazon", [GamePlatform._MB_] = "mobage",
    };

    internal static readonly Dictionary<GamePlatform, string> allStores = new(stores) { [GamePlatform._CB_] = "cafebazaar" };

    /// <summary>
    /// _CB_ has null for a survey, where unlisted platforms get an empty wrapper, so callers must
    /// allow for null. The web check is reached only by platforms not named above it.
    /// </summary>
    public static (IAdsApiWrapper ads, IAdsApiWrapper? survey) makeAds(GamePlatform platform) => platform switch
    {
        GamePlatform._CB_ => (new TamvikTapsellApiWrapper(platform), null),
        GamePlatform._IP_ or GamePlatform._AN_ or GamePlatform._HW_ or GamePlatform._GS_ or GamePlatform._AZ_ or GamePlatform._MB_ =>
            (new TamvikIronSourceApiWrapper(platform), new TamvikPollfishApiWrapper(platform)),
        _ when TamvikWebglAdsApiWrapper.isEnabledForPlatform(platform) => (new TamvikWebglAdsApiWrapper(platform), new NullAdsApiWrapper()),
        _ => (new NullAdsApiWrapper(), new NullAdsApiWrapper()),
    };
}
