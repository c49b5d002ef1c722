/*
 * Collects friends in two groups, those who play and those who don't, and a joint one. Each group
 * is a list, which keeps the order, with a dictionary that finds a friend by socialUID; add fills
 * both together, so they must not be changed separately. beginSocialFriendsLoad starts a loader,
 * which hands its finds back one by one through the two public add methods. The list of friends
 * not yet invited is built from the second group on demand and kept until it is reset.
 */
namespace engine.core.social;

/// <summary>The player's friends on the social network, each list in the order in which they arrived.</summary>
public abstract class SocialUsersManager
{
    private List<SocialProfile>? _appNotInvitedUsersOnCurrentSession = [];

    /// <summary>Friends who play.</summary>
    public List<SocialProfile> appInstalledUsers { get; } = [];
    public Dictionary<string, SocialProfile> appInstalledUsersByID { get; } = [];

    /// <summary>Friends who could be invited.</summary>
    public List<SocialProfile> appNotInstalledUsers { get; } = [];
    public Dictionary<string, SocialProfile> appNotInstalledUsersByID { get; } = [];
    public List<SocialProfile> appAllUsers { get; } = [];
    public Dictionary<string, SocialProfile> appAllUsersByID { get; } = [];

    public void beginSocialFriendsLoad() => new SocialUsersLoader(this).beginFriendsLoading();

    public void addAppInstalledUser(SocialProfile friend) => add(friend, appInstalledUsers, appInstalledUsersByID);
    public void addAppNotInstalledProfile(SocialProfile friend) => add(friend, appNotInstalledUsers, appNotInstalledUsersByID);
    /// <summary>
    /// Knows only friends who play; an unknown uid throws KeyNotFoundException.
    /// </summary>
    public SocialProfile getFriend(string uid) => appInstalledUsersByID[uid];

    private void add(SocialProfile friend, List<SocialProfile> list, Dictionary<string, SocialProfile> byID)
    {
        // A uid that comes again in the same group changes nothing: the first profile stays.
        if (!byID.TryAdd(friend.socialUID, friend))
            return;
        list.Add(friend);
        // Who turns up in both groups still stands once in the joint list.
        if (appAllUsersByID.TryAdd(friend.socialUID, friend))
            appAllUsers.Add(friend);
    }

    // ---- invitations ----

    public List<SocialProfile>? getUnInvitedFriends()
    {
        // Only null leads to a new list, and an empty one counts as an answer. With no candidates
        // yet it stays null, so the next call tries again.
        if (_appNotInvitedUsersOnCurrentSession == null && appNotInstalledUsers.Count > 0)
            _appNotInvitedUsersOnCurrentSession = appNotInstalledUsers.FindAll(friend => !friend.inInvitedWithCurrentSession);
        return _appNotInvitedUsersOnCurrentSession;
    }

    public void resetUnInvitedFriends() => _appNotInvitedUsersOnCurrentSession = null;

    // ---- the character who leads through the tutorial ----

    public bool tutorUserLoaded => GameContext.apiManager.social?.checkTutorialUser != true || GameUser.check(GameUser.TUTOR_USER_ID);

    public GameUser getTutorUser()
    {
        var characters = GameContext.charactersHelper;
        var user = GameUser.get(GameUser.TUTOR_USER_ID, GameUser.TUTOR_USER_ID);
        user.profile.firstName = characters.taskSupplier?.description ?? "";
        user.profile.lastName = "";
        user.profile.photoUrl = characters.getCharacterIconURL(characters.taskSupplier, IconType.TaskPanel) ?? "";
        user.profile.isProcessedByUserLoader = true;
        return user;
    }
}
