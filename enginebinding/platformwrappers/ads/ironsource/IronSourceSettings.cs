/*
 * Holds the Iron Source app id and the two unit ids; as a record, it is compared by value.
 */
namespace tamvikwrapper.platformwrappers.ads.ironsource;

public sealed record IronSourceSettings(string appId, string rewardVideoUnitId, string bannerUnitId)
{
    /// <summary>Stands for missing settings.</summary>
    public static readonly IronSourceSettings UNKNOWN = new("unknown_app_id", "unknown_id", "unknown_id");
}
