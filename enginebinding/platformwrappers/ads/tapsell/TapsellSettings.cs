/*
 * Carries the key and the two ad unit ids as one immutable value, compared by content.
 */
namespace tamvikwrapper.platformwrappers.ads.tapsell;

public sealed record TapsellSettings(string key, string rewardVideoUnitId, string bannerUnitId)
{
    /// <summary>Stands for missing settings.</summary>
    public static readonly TapsellSettings UNKNOWN = new("unknown_key", "unknown_id", "unknown_id");
}
