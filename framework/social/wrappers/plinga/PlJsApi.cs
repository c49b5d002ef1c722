/*
 * Turns the game's social questions into calls of a single page function, and the answers into
 * profiles and ids. Each question goes by its name through the inherited _invokeApi and comes back
 * later in a callback. The other direction is set up in addListeners, where the page's pause and
 * resume callbacks become events. People are read in one place, loadProfile, whether the answer is
 * the owner, a list of users or the friends.
 */
namespace engine.core.social.wrappers.plinga;

/// <summary>The portal has one function for everything. It halts the game for its own windows, and whoever comes back may have bought something.</summary>
public sealed class PlJsApi : OneFunctionBridge<PlJsApi>
{
    protected override Logger logger { get; } = Logger.get(LogTag.PLINGA);
    protected override string pageFunction => "Game.PlApi";

    public event Action? onPause;
    public event Action? onResume;

    protected override void addListeners()
    {
        page.addCallback("plingaPause", _ => onPause?.Invoke());
        // Listeners of onResume run first, and the news of the balance goes out after them.
        page.addCallback("plingaResume", _ =>
        {
            onResume?.Invoke();
            dispatchBalanceChanged();
        });
    }

    // ---- people ----

    public SocialProfile loadProfile(Json data)
    {
        var profile = SocialProfile.get(data.getText("uid"), SocialPlatform.PLINGA);
        (profile.firstName, profile.lastName, profile.photoUrl) = (data.getText("firstname"), data.getText("lastname"), data.getText("thumbnailurl"));
        // Any text but "1" or "2", a missing gender included, leaves the sex that the profile
        // already has.
        profile.sex = data.getText("gender") switch { "1" => SocialProfile.SEX_MALE, "2" => SocialProfile.SEX_FEMALE, _ => profile.sex };
        return profile;
    }

    /// <param name="viewerID">Whoever can't be described is somebody all the same.</param>
    public void getOwnerProfile(string viewerID, Action<SocialProfile> callback) =>
        _invokeApi("getOwner", null, answer => callback(answer?.has("uid") == true ? loadProfile(answer) : SocialProfile.get(viewerID, SocialPlatform.PLINGA)));

    /// <summary>
    /// The lambda only shapes the question from the ids it is handed, as {"userIds": [...]};
    /// loadProfile then reads the people in the answer.
    /// </summary>
    public void getProfiles(IEnumerable<string> uids, Action<List<SocialProfile>> callback) =>
        getProfiles(uids, SocialPlatform.PLINGA, "getUsers", static unknown => Json.obj(("userIds", unknown)), loadProfile, callback);

    public void loadFriends(FriendState state, Action<List<string>> callback, Action<string> errback)
    {
        // Answered without asking the portal, so the callback runs before loadFriends returns.
        // Every other state asks for getAppFriends.
        if (state == FriendState.NOT_PLAYING)
        {
            callback([]);
            return;
        }
        _invokeApi("getAppFriends", Json.obj(), answer =>
        {
            // No answer, or one that isn't an array, is a failure. Each friend passes through
            // loadProfile, so names and pictures are filled in although only the ids are handed
            // on.
            if (answer is { isArray: true })
                callback(readAll(answer, loadProfile).ConvertAll(friend => friend.socialUID));
            else
                errback("getAppFriends failed");
        });
    }

    // ---- the portal's windows ----

    public void showInviteBox(string message, Json parameters) => _invokeApi("invite", Json.obj(("params", parameters), ("message", message)));
    /// <summary>
    /// Nobody listens for an answer here; the balance is announced when the page calls
    /// plingaResume.
    /// </summary>
    public void purchasePackage(string? packageId) => _invokeApi("purchasePackage", Json.obj(("packageId", packageId)));

    public void wallPost(string userID, string text, string? imgUrl, string? wallType, Action? callback, Action<string>? errback)
    {
        string title = GameContext.text["uiWallPlayText"];
        _invokeApi("post", Json.obj(
            ("target", userID), ("title", title), ("body", text), ("pic", imgUrl), ("services", "twitter, facebook"), ("linktext", title)), answer =>
        {
            // Posted means that the field is there and is false. {"globalError_": false} counts as
            // posted, while no answer or one without the field counts as rejected.
            bool isPosted = answer?.has("globalError_") == true && !answer.getBool("globalError_");
            logger.info(isPosted ? "Wall post success" : "Wll post error");
            Analytics.trackWallAds(wallType ?? "", isPosted ? "post_send" : "post_reject", 1);
            if (isPosted)
                callback?.Invoke();
            else
                errback?.Invoke("Post rejected");
        });
    }
}
