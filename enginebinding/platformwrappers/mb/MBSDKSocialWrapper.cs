using engine.core.social;
using engine.core.social.interfaces;

namespace tamvikwrapper.platformwrappers.mb;

/// <summary>A publisher's platform on phones. Its program is no part of this build: nobody can log in there, and hears so.</summary>
public sealed class MBSDKSocialWrapper : SocialApiWrapper
{
    /// <summary>What the platform would be asked of a user.</summary>
    public static readonly IReadOnlyList<string> PROFILE_FIELDS = ["id", "age", "displayName", "thumbnailUrl", "hasApp"];

    /// <summary>None without the publisher's program.</summary>
    public static MobageConfig? mobageConfig => null;

    public override SocialPlatform socialPlatform => SocialPlatform.MB;
    public override string? inviterID => null;
    public override string? requestKey => null;
    public override string viewerID => "";
    public string? getMarketCode => null;
    public override bool checkTutorialUser => false;

    public override void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded) =>
        onLoaded(uids.ConvertAll(uid => SocialProfile.get(uid, SocialPlatform.MB)));

    public override void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError) => onError(NOT_HERE);
    protected override void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError) => onError(NOT_HERE);

    private const string NOT_HERE = "The publisher's program is not part of this build";
}
