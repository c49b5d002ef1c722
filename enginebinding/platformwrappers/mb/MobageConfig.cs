/*
 * Keeps four values given at construction, for reading only; MBSDKSocialWrapper has a property of
 * this type that returns null.
 */
namespace tamvikwrapper.platformwrappers.mb;

/// <summary>How the publisher's program knows this game.</summary>
public sealed class MobageConfig(bool debug, string appid, string ConsumerKey, string ConsumerSecret)
{
    public bool debug { get; } = debug;
    public string appid { get; } = appid;
    public string ConsumerKey { get; } = ConsumerKey;
    public string ConsumerSecret { get; } = ConsumerSecret;
}
