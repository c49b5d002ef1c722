/*
 * Lets the game talk to the network through its page bridge, which serves profiles, friends,
 * invitations, requests and posts. initInternal fills two stores: parameters, a copy of the launch
 * parameters that identifies the player, and hash, the pairs that tell how he came here.
 * Properties about his arrival read from hash, some falling back to the request key. Invitations
 * start in the inherited showInviteGameInterface, which sets the invite type and reaches
 * showInviteBox here.
 */
using engine.core.social.wrappers.fb;

namespace engine.core.social.wrappers;

/// <summary>The network's own page around the game. Phones have <c>FBSDKSocialWrapper</c>.</summary>
public sealed class FBSocialWrapper : SocialApiWrapper
{
    private FBJsApi _jsApi = null!;

    /// <summary>A copy of what the page was opened with.</summary>
    public Json? parameters { get; private set; }

    /// <summary>Pairs out of the page's address.</summary>
    public Json? hash { get; private set; }

    public string? authKey => parameters?.getTextOrNull("auth_key");

    public override SocialPlatform socialPlatform => SocialPlatform.FB;
    public override string viewerID => parameters?.getText("viewer_id") ?? "";

    protected override void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError)
    {
        logger.info("Initializing social FB API");
        parameters = platform.launchParams?.clone();
        // Skipped when there are no parameters or no hash among them. The unpacked variables go
        // into the copy before readPairs gets it below, and the platform's own object stays
        // unchanged.
        if (parameters?.has("hash") == true)
            parameters.set("url_variables", ((Json?)PortalTexts.unpack(PortalTexts.parseUrlVariables(parameters), logger))!);
        _jsApi = FBJsApi.instance;
        hash = PortalTexts.readPairs(parameters, logger);
        // Last, since the user id and token come from parameters and the game may go on at once.
        onComplete(new() { method = AuthMethod.fb_key, socialPlatform = SocialPlatform.FB, token = authKey, userID = viewerID });
    }

    // ---- how the player came here ----

    public override string? inviterID => parameters?.getTextOrNull("inviter_id");
    public override string? requestKey => hash?.getTextOrNull("request_key");
    /// <summary>
    /// The address wins over the bridge, and the bridge over en_US. The bridge may still be null,
    /// so this can be asked before init.
    /// </summary>
    public override string userLocale => hash?.getTextOrNull("fb_locale") ?? _jsApi?.userLocale ?? base.userLocale;
    public override string? advID => hash?.getTextOrNull("fb_source");
    public override string? advSource => hash?.getTextOrNull("ad_source");
    /// <summary>
    /// False when the address names no source.
    /// </summary>
    public override bool launchedFromFavorites => advID == "bookmark_favorites";
    /// <summary>
    /// A value in the address goes before one in the request key. A key such as
    /// wall_type:gift.userm:abc has no comma, so it is split at the dots and gives gift.
    /// </summary>
    public override string? wallType => hash?.getTextOrNull("wall_type") ?? getRequestKeyAttr("wall_type");
    /// <summary>
    /// Found the same way as wallType; the inherited marker prefers it to advID and advSource.
    /// </summary>
    public override string? userWallMarker => hash?.getTextOrNull("userm") ?? getRequestKeyAttr("userm");
    public override string? groupSpecialString => hash?.getTextOrNull("group_bonus");
    public override string? userReturn => hash?.getTextOrNull("user_return");

    /// <summary>Requests of players come back as they were sent, and others with commas.</summary>
    private string? getRequestKeyAttr(string name) => getRequestKeyAttr(name, requestKey?.Contains(',') == true ? ',' : '.');

    // ---- people ----

    protected override IReadOnlyList<string> defaultSocialUserfields => ["id", "first_name", "last_name", "gender", "link", "locale", "currency", "picture", "email"];

    /// <summary>
    /// The caller's fields are ignored: the default set is requested whatever he passes.
    /// </summary>
    public override void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded) =>
        _jsApi.getProfiles(uids, defaultSocialUserfields, onLoaded);

    public override void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError) =>
        _jsApi.loadFriends(state, defaultSocialUserfields, onLoaded, onError);

    // ---- invitations and requests ----

    public override bool supportsFriendInvitations => true;
    public override bool supportsFriendInvitationResult => true;
    public override bool supportMultipleRequests => true;

    public override void showInviteBox(List<string> selectedIds, Action? cb, Action? er)
    {
        logger.info($"call showInviteGameInterface with params selectedIds:{string.Join(',', selectedIds)}, type:{currentInviteType}");
        GameContext.scene.fullScreen = false;
        // The answer goes to noteInvited, which takes an empty list for a closed window and
        // otherwise counts the invited for analytics and quests. The ids passed in only reach the
        // log.
        _jsApi.showInviteWindow(GameContext.text["invitation_post"], invited => noteInvited("showInviteGameInterfaceAction", invited));
    }

    public override void showRequestBox(List<string> uids, string message, string type, string? imageUrl, Action<List<string>>? onPost, Action<string>? onError)
    {
        GameContext.scene.fullScreen = false;
        logger.info("FB showRequestBox");
        // The request carries wall_type and userm joined by dots, the form getRequestKeyAttr takes
        // apart when somebody follows it. An empty list of recipients means that nothing was sent
        // and leads to onError; otherwise onPost gets those really asked.
        _jsApi.sendFBRequest(uids, message, makeRequestKey('.'), sent =>
        {
            Analytics.trackWallAds(wallType ?? "", sent.Count == 0 ? "request_post_reject" : "request_post_send", sent.Count);
            if (sent.Count == 0)
                onError?.Invoke("Post request doesn't sent");
            else
                onPost?.Invoke(sent);
        });
    }

    // ---- the wall and the community ----

    public override string shareText => GameContext.text["btnShare"];
    public override string shareTextLowerCase => GameContext.text["btnShareLowCase"];
    public override string groupLink => StaticConfig.LOADER_PARAMS.publicAddress;
    public override string wallPostUrl(URLVariables? parameters) => _jsApi.wallPostUrl(parameters);

    public override void wallPost(string userID, string title, string text, string? imagePath, Action? cb, Action<string>? er, string type, Json? parameters)
    {
        logger.info("wall post execute");
        GameContext.scene.fullScreen = false;
        // Both callbacks go to the bridge as they are, and nothing is reported to analytics here,
        // unlike in showRequestBox.
        _jsApi.feedDialogPost(title, text, imagePath, cb, er, wallType);
    }
}
