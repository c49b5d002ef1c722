/*
 * Holds the AdMob app id and the two unit ids; as a record, it is compared by value.
 */
namespace tamvikwrapper.platformwrappers.ads.admob;

public sealed record GoogleAdMobSettings(string appId, string rewardVideoUnitId, string bannerUnitId)
{
    /// <summary>Stands for missing settings.</summary>
    public static readonly GoogleAdMobSettings UNKNOWN = new("unknown_app_id", "unknown_id", "unknown_id");
}
