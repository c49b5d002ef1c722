/*
 * Signs the player in through the PlayGames plug-in and supplies his profile and friends.
 * initInternal activates the plug-in once per adapter, then takes the profile already held by the
 * shared LocalUser or asks for authentication; both ways end in onUserAuthSuccess, which fills the
 * SocialProfile and hands out the credentials. Friends are asked for on demand, with the two
 * events as the list of those who wait, and end() answers them all. The loading flags belong to
 * one adapter, while profile and friends lie in LocalUser.
 */
using engine.core.social;
using engine.core.social.interfaces;
using tamvikwrapper.platformwrappers.external;

namespace tamvikwrapper.platformwrappers.playgames;

/// <summary>The games service of a phone knows the player, his name and his friends. For all else there is no place there.</summary>
public sealed class GPSocialWrapper : SocialApiWrapper
{
    private const string FRIENDS_FAILED = "Friends loading failed";

    /// <summary>
    /// Hides the logger of the base class, so that lines written here carry the PLAY_GAMES tag.
    /// </summary>
    private static new readonly Logger logger = Log.getLogger(LogTag.PLAY_GAMES);

    /// <summary>
    /// _friendsLoading is true from the request until end(); _friendsLoaded turns true only on
    /// success, so a failed load can be asked for again.
    /// </summary>
    private bool _activated, _friendsLoaded, _friendsLoading;

    /// <summary>
    /// Both events serve for one load only: end() empties them, and a subscriber who wants to hear
    /// of a later load has to subscribe again.
    /// </summary>
    public event Action<IEnumerable<string>>? onFriendsLoaded;
    public event Action<string>? onFriendsFailed;

    public override SocialPlatform socialPlatform => SocialPlatform.GP;
    public override string? inviterID => null;
    public override string? requestKey => null;
    public override string viewerID => user.profile.getText("id");

    /// <summary>Whoever is signed in stays so, whichever adapter asks.</summary>
    private static LocalUser user => GameRoot.single<LocalUser>();

    protected override void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError)
    {
        try
        {
            // Only activation is guarded by the try; an authentication that fails comes through
            // its own callback below.
            if (!_activated)
                activate();
        }
        catch (Exception error) // whatever the service's program throws
        {
            logger.error("Failed to activate play games: " + error.Message);
            onError("Failed to activate play games");
            return;
        }
        logger.info("Initializing GP api...");
        if (user.isAuthenticated)
        {
            logger.info("user is authenticated already");
            onUserAuthSuccess(onComplete);
            return;
        }
        GameContext.external.call("PlayGames.authenticate", null, profile =>
        {
            logger.info("user auth success");
            // Must be stored first, because onUserAuthSuccess and viewerID read the profile from
            // here and not from an argument.
            user.profile = profile;
            onUserAuthSuccess(onComplete);
        }, message =>
        {
            string error = "Authentication failed: " + message;
            logger.info(error);
            onError(error);
        });
    }

    public void activate()
    {
        logger.info("activating the games service");
        GameContext.external.ask("PlayGames.activate");
        // Set after the call, so that a throw leaves it false and the next initInternal tries
        // again.
        _activated = true;
    }

    public void onUserAuthSuccess(Action<Credentials>? onComplete)
    {
        loadProfileInfo(user.profile);
        onComplete?.Invoke(new() { method = AuthMethod.gpg_id, socialPlatform = socialPlatform, token = viewerID, userID = viewerID });
    }

    /// <summary>A user as the service writes him: "id" and "userName".</summary>
    public SocialProfile loadProfileInfo(Json profile)
    {
        var known = SocialProfile.get(profile.getText("id"), SocialPlatform.GP);
        known.fullName = profile.getText("userName");
        return known;
    }

    public override void getPlayerData(Action<SocialProfile> onLoaded) => onLoaded(SocialProfile.get(viewerID, SocialPlatform.GP));
    public override void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded) =>
        onLoaded(uids.ConvertAll(uid => SocialProfile.get(uid)));

    /// <summary>One question at a time, and all who wait for it hear the same.</summary>
    public override void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string>? onError)
    {
        // After one success the answer comes at once from memory, and the state asked for plays no
        // part in it.
        if (_friendsLoaded)
        {
            onLoaded(friendIds);
            return;
        }
        // Subscribes before the check below, so a caller who comes during a load is answered with
        // the rest. Each gets a list of his own and can change it without touching the others'. A
        // null onError adds nothing.
        onFriendsLoaded += ids => onLoaded([.. ids]);
        onFriendsFailed += onError;
        if (_friendsLoading)
            return;
        _friendsLoading = true;
        GameContext.external.call("PlayGames.loadFriends", null, friends =>
        {
            // end() builds the ids from this field, so it has to be filled before.
            user.friends = friends;
            end(true);
        }, _ => end(false));
    }

    /// <summary>
    /// Each read walks through all friends again and writes their names into their profiles on the
    /// way.
    /// </summary>
    private List<string> friendIds => [.. user.friends.Select(friend => loadProfileInfo(friend).socialUID)];

    private void end(bool isLoaded)
    {
        (_friendsLoading, _friendsLoaded) = (false, isLoaded);
        logger.info(isLoaded ? "Friends loaded successfully" : FRIENDS_FAILED);
        // Handlers are taken out and the events emptied before anyone is called. If a handler
        // calls loadFriends again after a failure, the flags are already down, a new request
        // starts, and its subscription survives; emptying the events afterwards would lose it.
        var (loaded, failed) = (onFriendsLoaded, onFriendsFailed);
        (onFriendsLoaded, onFriendsFailed) = (null, null);
        if (isLoaded)
            loaded?.Invoke(friendIds);
        else
            failed?.Invoke(FRIENDS_FAILED);
    }

    private sealed class LocalUser
    {
        public Json profile = Json.empty, friends = Json.empty;
        /// <summary>
        /// Profile starts as empty Json, so nobody counts as signed in until an answer with an "id"
        /// is stored.
        /// </summary>
        public bool isAuthenticated => profile.has("id");
    }
}
