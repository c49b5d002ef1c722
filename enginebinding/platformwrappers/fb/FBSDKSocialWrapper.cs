/*
 * Logs the player in through FBSDK and reads his profile and friends with its get method.
 * initInternal leads to login, then to onUserLoggedIn at once if a token is held, or by way of
 * tryLogin if not; that ends in credentials or one error. All of it leans on the shared
 * FBSDK.instance, whose accessToken also gives viewerID, so the id follows whoever is logged in.
 * getPlayerData and loadFriends both go through read, which parses the answer and picks one of two
 * callbacks.
 */
using engine.core.analytics;
using engine.core.social;
using engine.core.social.interfaces;
using engine.core.timers;

namespace tamvikwrapper.platformwrappers.fb;

/// <summary>A network that a phone reaches by its own program. It tells who the player is and who his friends are.</summary>
public sealed class FBSDKSocialWrapper : SocialApiWrapper
{
    /// <summary>Then he hears that there is no line, and stays who he is.</summary>
    private const int MAX_TRIES = 5;
    /// <summary>
    /// Seconds between tries: with five tries there are at most four pauses.
    /// </summary>
    private const float PAUSE = 1;

    /// <summary>
    /// Joined by commas into the fields part of both paths, as
    /// picture,last_name,first_name,id,email.
    /// </summary>
    private static readonly string[] PROFILE_FIELDS = ["picture", "last_name", "first_name", "id", "email"];
    private static new readonly Logger logger = Log.getLogger(LogTag.FB);

    public override SocialPlatform socialPlatform => SocialPlatform.FB;
    public override string? inviterID => null;
    public override string? requestKey => null;
    public override string viewerID => sdk.accessToken.getText("userId");

    private static FBSDK sdk => FBSDK.instance;
    private static string fields => string.Join(',', PROFILE_FIELDS);

    // ---- logging in ----

    protected override void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError)
    {
        logger.info("Initializing FB SDK api...");
        if (sdk.isInitialized)
        {
            logger.info("Fb api is initialized already, calling login");
            login(onComplete, onError);
            return;
        }
        // The sdk calls back on failure too, so login is tried either way; isInitialized then
        // stays false and the next initInternal asks for FB.init again.
        sdk.init(() =>
        {
            logger.info($"Fb api initialized called, IsLoggedIn='{sdk.isLoggedIn}' IsInitialized='{sdk.isInitialized}");
            login(onComplete, onError);
        });
    }

    public void login(Action<Credentials> onComplete, Action<string> onError)
    {
        if (sdk.isLoggedIn)
        {
            logger.info("User is logged in already");
            onUserLoggedIn(onComplete, onError);
            return;
        }
        tryLogin(onComplete, onError);
    }

    /// <summary>There is one answer, after a few tries. What becomes of a player who can't come in is for the platform to ask him.</summary>
    public void tryLogin(Action<Credentials> onComplete, Action<string> onError, int tries = 1)
    {
        logger.info("calling login");
        sdk.logInWithReadPermissions(StaticConfig.FB_SDK_PERMISSIONS, (isCancelled, error) =>
        {
            // The token decides before the flags do. A cancelled login, or an answer with neither
            // token nor error, is final; an error such as a timeout on try 1 leads to try 2 after
            // the pause, and on try 5 goes to onError.
            if (sdk.isLoggedIn)
                onUserLoggedIn(onComplete, onError);
            else if (isCancelled || error == null || tries >= MAX_TRIES)
                onError("User did not log in: " + error);
            else
            {
                logger.info($"Failed to log in: '{error}', retrying");
                TimerHelper.setTimeout(() => tryLogin(onComplete, onError, tries + 1), PAUSE, 1);
            }
        });
    }

    public void onUserLoggedIn(Action<Credentials> onComplete, Action<string> onError)
    {
        // Both callers have checked this, but the method is public and credentials need a token.
        if (!sdk.isLoggedIn)
        {
            logger.error("User is still not logged in somehow");
            onError("User is still not logged in somehow");
            return;
        }
        if (sdk.accessToken.isNull)
        {
            onError("User access token is null");
            return;
        }
        Analytics.sendSocialLogin(this);
        onComplete(new() { method = AuthMethod.fb_token, socialPlatform = SocialPlatform.FB, token = sdk.accessToken.getText("tokenString"), userID = viewerID });
    }

    // ---- people ----

    /// <summary>A user as the network writes him.</summary>
    public SocialProfile loadProfile(Json user)
    {
        var profile = SocialProfile.get(user.getText("id"), SocialPlatform.FB);
        // Without a first name the id stands in; the optional fields below are written only when
        // present, so a missing one leaves the profile as it was.
        profile.firstName = user.getText("first_name", user.getText("id"));
        if (user.has("last_name"))
            profile.lastName = user.getText("last_name");
        if (user.has("email"))
            profile.userMail = user.getText("email");
        // PROFILE_FIELDS doesn't ask for link, so it is taken only if the network sends it anyway.
        if (user.has("link"))
            profile.profileUrl = user.getText("link");
        profile.photoUrl = user["picture"]["data"].getText("url");
        logger.info($"User profile loaded (uid={profile.socialUID}, name={profile.fullName})");
        return profile;
    }

    /// <summary>Without an answer there is still what is known of him.</summary>
    public override void getPlayerData(Action<SocialProfile> onLoaded) => read("/me?fields=" + fields, "profile", loadProfile, onLoaded, _ => onLoaded(SocialProfile.get(viewerID, SocialPlatform.FB)));

    /// <summary>
    /// Answers before it returns and asks the network nothing; the fields parameter, which hides
    /// the property of that name, isn't used.
    /// </summary>
    public override void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded) =>
        onLoaded(uids.ConvertAll(uid => SocialProfile.get(uid, SocialPlatform.FB)));

    /// <summary>Nobody hears "no friends" because the line was bad.</summary>
    public override void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError) =>
        read("/me/friends?fields=" + fields, "friends", answer => answer["data"].Select(friend => loadProfile(friend).socialUID).ToList(), onLoaded, onError);

    private static void read<T>(string path, string what, Func<Json, T> take, Action<T> onLoaded, Action<string> onError) => sdk.get(path, (error, answer) =>
    {
        T taken;
        if (error != null)
        {
            logger.info($"error loading user {what} {error}:");
            onError(error);
            return;
        }
        try
        {
            taken = take(Json.parse(answer));
        }
        catch (Exception fault) // whatever the network has sent
        {
            logger.error("Cant parse fb response: " + fault.Message);
            onError(fault.Message);
            return;
        }
        // Stands outside the try: a fault thrown by the caller's own handler must not be logged as
        // a bad answer and call onError after onLoaded.
        onLoaded(taken);
    });
}
