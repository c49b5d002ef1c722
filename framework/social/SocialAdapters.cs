using engine.core.social.wrappers;

namespace engine.core.social;

/// <summary>Who can log a player in. Features add the networks that they know; which of them there are is for the platform to say.</summary>
public sealed class SocialAdapters
{
    private readonly Dictionary<SocialPlatform, Func<ISocialApiWrapper>> _makers = new()
    {
        [SocialPlatform.NONE] = static () => new NoneSocialApiWrapper(),
        [SocialPlatform.LOCAL] = static () => new LocalSocialApiWrapper(),
        [SocialPlatform.ADMIN] = static () => new AdminSocialWrapper(),
    };

    public static SocialAdapters instance => GameRoot.single<SocialAdapters>();

    public void add(SocialPlatform platform, Func<ISocialApiWrapper> make) => _makers.Add(platform, make);

    /// <summary>A new one, not logged in yet.</summary>
    public ISocialApiWrapper make(SocialPlatform platform) =>
        _makers.TryGetValue(platform, out var make) ? make() : throw new ApplicationException($"Unknown social platform: {platform}");
}
