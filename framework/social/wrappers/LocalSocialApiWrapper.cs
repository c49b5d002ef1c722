/*
 * Signs a developer in as a fixed user and serves profiles and friends from a table in memory,
 * without asking a social network. initInternal must run first: it stores the platform object that
 * getProfile needs for picture addresses, and reports credentials whose token comes from
 * StaticConfig. Profiles are made from the table at first use and kept in one list, which the
 * friend and profile queries share. Both queries answer before they return.
 */
namespace engine.core.social.wrappers;

/// <summary>
/// For developers: always the same player, among people who don't exist. Whoever wants it puts a token of his own into the
/// settings file; the server lets nobody else in under this name.
/// </summary>
public sealed class LocalSocialApiWrapper : SocialApiWrapper
{
    public const string DEFAULT_USER_ID = "33333";

    /// <summary>
    /// Order matters: loadFriends picks from the first entries that aren't the player, and entry 0
    /// lends its name to a player missing from the table.
    /// </summary>
    private static readonly (string uid, string name, int sex)[] PEOPLE =
    [
        ("11111", "Anton Reed", SocialProfile.SEX_MALE),
        ("22222", "Bruno Hill", SocialProfile.SEX_MALE),
        (DEFAULT_USER_ID, "Clara Marsh", SocialProfile.SEX_FEMALE),
        ("44444", "Dario Field", SocialProfile.SEX_MALE),
        ("55555", "Elena Brook", SocialProfile.SEX_FEMALE),
        ("66666", "Felix Stone", SocialProfile.SEX_MALE),
        ("77777", "Georg Wood", SocialProfile.SEX_MALE),
        ("88888", "Henri Vale", SocialProfile.SEX_MALE),
        ("99999", "Ivo Lake", SocialProfile.SEX_MALE),
        ("1000200030004000", "Jonas Longnumber", SocialProfile.SEX_MALE), // networks differ in what their ids look like
        ("a1b2c3d4e5f60718293a4b5c6d7e8f9001122334", "Karl Hexley", SocialProfile.SEX_MALE),
    ];

    private IPlatformApiWrapper? _platform;
    private List<SocialProfile>? _localUsers;

    public override SocialPlatform socialPlatform => SocialPlatform.LOCAL;
    public override string viewerID => DEFAULT_USER_ID;
    public override string? inviterID => null;
    public override string? requestKey => null;
    public override bool supportsFriendInvitations => true;

    /// <summary>
    /// Null until a player is loaded; loadFriends then leaves out viewerID instead. With 33333 as
    /// the player, PLAYING yields 11111, and any other state skips one and yields 22222.
    /// </summary>
    private static string? playerID => GameContext.gameManager?.userManager?.player?.profile.socialUID;
    private List<SocialProfile> localUsers => _localUsers ??= [.. PEOPLE.Select(person =>
    {
        var profile = SocialProfile.get(person.uid, SocialPlatform.LOCAL);
        (profile.fullName, profile.sex) = (person.name, person.sex);
        return profile;
    })];

    /// <summary>
    /// Keeps the order asked for. Ids that getProfile can't resolve are dropped, so the result may
    /// be shorter than the request.
    /// </summary>
    public override void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded) =>
        onLoaded([.. uids.Select(getProfile).OfType<SocialProfile>()]);

    public override void showInviteBox(List<string> selectedIds, Action? cb, Action? er) => logger.info("LocalSocialApiWrapper -> showInviteBox is calling!");

    /// <summary>One friend who plays, and one who doesn't.</summary>
    public override void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError) =>
        onLoaded([.. localUsers.Select(user => user.socialUID).Where(uid => uid != (playerID ?? viewerID)).Skip(state == FriendState.PLAYING ? 0 : 1).Take(1)]);

    protected override void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError)
    {
        _platform = platform;
        logger.info("LocalApiWrapper initialized successfully!");
        onComplete(new() { userID = viewerID, token = StaticConfig.developmentToken, method = AuthMethod.local_auth, socialPlatform = SocialPlatform.LOCAL });
    }

    private SocialProfile? getProfile(string uid)
    {
        var profile = localUsers.Find(user => user.socialUID == uid);
        // The signed-in player may have an id that isn't in the table and still needs a profile;
        // other unknown ids stay null.
        if (profile == null && uid == playerID)
        {
            profile = SocialProfile.get(uid, SocialPlatform.LOCAL);
            profile.fullName = localUsers[0].fullName;
        }
        profile?.profileUrl = _platform!.getFileStaticUrl("people/") + uid;
        return profile;
    }
}
