/*
 * Signs a support member in with the launch parameters alone, asking no network. initInternal
 * copies them first, because viewerID and authKey read from that copy when the credentials are
 * built. Profiles and friends are answered at once from local data, so callers get their callback
 * before the call returns.
 */
namespace engine.core.social.wrappers;

/// <summary>Somebody of the support in his browser: who he is stands in the address that opened the game.</summary>
public sealed class AdminSocialWrapper : SocialApiWrapper
{
    /// <summary>A copy of what the program was started with.</summary>
    public Json parameters { get; private set; } = Json.empty;

    public string authKey => parameters.getText("auth_key");

    public override SocialPlatform socialPlatform => SocialPlatform.ADMIN;
    public override string viewerID => parameters.getText("viewer_id");
    public override string? inviterID => null;
    public override string? requestKey => null;
    public override bool supportsFriendInvitations => true;
    public override bool isAdmin => true;

    /// <summary>
    /// Gives one profile for each id, in the order asked, and ignores the requested fields; an
    /// empty list gives an empty list.
    /// </summary>
    public override void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded) => onLoaded(uids.ConvertAll(getProfile));
    public override void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError) => onLoaded([]);

    protected override void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError)
    {
        logger.info("AdminSocialWrapper initinternal");
        // Must precede onComplete, which takes the user id and token out of this copy.
        parameters = platform.launchParams?.clone() ?? Json.empty;
        logger.info("LocalApiWrapper initialized successfully!");
        onComplete(new() { userID = viewerID, token = authKey, method = AuthMethod.admin_auth, socialPlatform = SocialPlatform.ADMIN });
    }

    private static SocialProfile getProfile(string uid)
    {
        var profile = SocialProfile.get(uid, SocialPlatform.ADMIN);
        profile.fullName = "Admin Admin";
        return profile;
    }
}
