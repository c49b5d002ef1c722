/*
 * Holds the Pollfish app key and the debug switch, compared by value.
 */
namespace tamvikwrapper.platformwrappers.ads.pollfish;

public sealed record PollfishSettings(string appKey, bool debug)
{
    /// <summary>Stands for missing settings.</summary>
    public static readonly PollfishSettings UNKNOWN = new("unknown_app_id", true);
}
