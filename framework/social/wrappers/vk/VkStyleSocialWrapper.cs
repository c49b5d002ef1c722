/*
 * Keeps what the portal's page was opened with, and answers from it who plays, who invited him and
 * which post or request brought him. initInternal has to run first: it stores the launch
 * parameters, starts the page bridge and then reports the credentials. inviteUsersToGame works
 * through a list of friends by showRequestBox, where the answer to one box opens the next.
 */
namespace engine.core.social.wrappers.vk;

/// <summary>A portal whose page is opened as VK's is. Who plays, and by which of its doors he came, stands in what the page was opened with.</summary>
/// <typeparam name="TApi">The portal's bridge.</typeparam>
/// <typeparam name="TPermissions">What players can allow there.</typeparam>
public abstract class VkStyleSocialWrapper<TApi, TPermissions> : SocialApiWrapper where TApi : VkStyleJsApi<TApi, TPermissions>, new() where TPermissions : struct, Enum
{
    /// <summary>Between a post's number and the game's own word for it.</summary>
    public const string UNIQUE_POST_TAG_MARKER = "_tollbrook_post_tag_";

    /// <summary>
    /// Set when the bridge reports success in initInternal. Until then it is null, and
    /// apiUserSettings or any call through it would throw.
    /// </summary>
    protected TApi _jsApi { get; private set; } = null!;

    public event Action<TPermissions>? onSettingsChanged;

    protected abstract AuthMethod authMethod { get; }

    // ---- how the player came here ----

    /// <summary>A copy of what the page was opened with, its packed texts taken apart.</summary>
    public Json? parameters { get; private set => field = value is null ? null : unpack(value.clone()); }

    public string? authKey => parameters?.getTextOrNull("auth_key");
    /// <summary>
    /// Null unless unpack has stored an object under url_variables, so readers go through hash?.
    /// and get null when the page was opened without a hash.
    /// </summary>
    public Json? hash => parameters?["url_variables"] is { isObject: true } variables ? variables : null;
    public TPermissions apiUserSettings => _jsApi.userSettings;

    public override string viewerID => parameters?.getText("viewer_id") ?? "";
    public override string? requestKey => parameters?.getTextOrNull("request_key");
    public override string? advID => parameters?.getTextOrNull("referrer");
    public override string? advSource => advID;
    /// <summary>
    /// A "request" names the inviter by user_id; a "join_request" does so only without a request
    /// key. The parameters can't be null in the first branch, since advID is read from them.
    /// </summary>
    public override string? inviterID => advID == "request" || (advID == "join_request" && string.IsNullOrEmpty(requestKey)) ? parameters!.getTextOrNull("user_id") : null;
    public override string? posterID => parameters?.getTextOrNull("poster_id");
    /// <summary>
    /// The link's own wall_type wins; the request key is asked only when the link has none.
    /// </summary>
    public override string? wallType => hash?.getTextOrNull("wall_type") ?? getRequestKeyAttr("wall_type", ',');
    /// <summary>
    /// The second name turns up when a link was escaped as HTML: "a=1&amp;amp;userm=x", cut at each
    /// "&amp;", leaves a key "amp;userm".
    /// </summary>
    public override string? userWallMarker => hash?.getTextOrNull("userm") ?? hash?.getTextOrNull("amp;userm");
    public override string? groupSpecialString => hash?.getTextOrNull("group_bonus");
    public override string? userReturn => hash?.getTextOrNull("user_return");

    /// <summary>
    /// Writes into the object it is given. The setter passes a clone, so the platform's launch
    /// parameters stay as they were.
    /// </summary>
    private static Json unpack(Json given)
    {
        string post = given.getText("post_id");
        // "12_tollbrook_post_tag_abc" becomes post_id "12" and unique_post_tag "abc". Without the
        // marker IndexOf gives -1 and the post's number stays untouched.
        if (post.IndexOf(UNIQUE_POST_TAG_MARKER, StringComparison.Ordinal) is var cut and >= 0)
            given.set("unique_post_tag", post[(cut + UNIQUE_POST_TAG_MARKER.Length)..]).set("post_id", post[..cut]);
        if (!given.has("hash"))
            return given;
        var variables = new URLVariables(given.getText("hash"));
        // Comes after the cut above, so a tag in the link replaces one taken from post_id.
        if (variables["u"] is { } tag)
            given.set("unique_post_tag", tag);
        return given.set("url_variables", ((Json?)PortalTexts.unpack(variables, logger))!);
    }

    // ---- logging in ----

    protected override void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError)
    {
        logger.info($"Initializing {socialPlatform} Social API");
        // The setter clones and unpacks. This must come before the bridge starts, because its
        // callback reads the settings, the key and the player's id from here.
        parameters = platform.launchParams;
        PageBridge<TApi>.initialize(api =>
        {
            _jsApi = api;
            // Without launch parameters the mask is 0, nothing allowed. A later onSettingsChanged
            // from the page replaces it.
            api.userSettings = (TPermissions)Enum.ToObject(typeof(TPermissions), parameters?.getInt("api_settings") ?? 0);
            api.onSettingsChanged += settings => onSettingsChanged?.Invoke(settings);
            logger.info(name + " initialized successfully");
            onComplete(new() { method = authMethod, socialPlatform = socialPlatform, token = authKey, userID = viewerID });
        }, onError);
    }

    /// <summary>
    /// The VK wrapper's _loadProfileData reads its answer by these same names; change both
    /// together.
    /// </summary>
    protected override IReadOnlyList<string> defaultSocialUserfields => ["id", "first_name", "last_name", "photo_100", "sex"];
    public override bool supportsPersonalPageUrl => true;

    // ---- invitations ----

    public override bool supportsRequestForNotAppUser => true;
    public override bool wallPostOnFriendRequest => true;
    public override bool needSendNotificationRequestFromServer => true;

    /// <summary>The portal asks one after another, the last first. Whoever was asked counts for the server when all are through.</summary>
    public void inviteUsersToGame(List<SocialProfile> friends, List<string>? invitedFriends)
    {
        // The end of the chain, reached at once for an empty list. The server is told only if the
        // list of invited friends has somebody in it.
        if (friends.Count == 0)
        {
            GameContext.windowsManager.refreshOpened();
            if (invitedFriends is { Count: > 0 })
                GameActionProcessor.instance.actionsQueue.enqueueAction(Command.REFRESH_GAME_BALANCE, new URLVariables("friends_ids", string.Join(',', invitedFriends)));
            return;
        }
        // The list shrinks with each call, which is what ends the chain. For [A, B, C] the boxes
        // come as C, B, A, and if all three accept, the server gets friends_ids "C,B,A".
        var friend = friends[^1];
        friends.RemoveAt(friends.Count - 1);
        logger.info($"show invite box {friend.socialUID}");
        // Whoever plays already is asked to visit the farm, anybody else to join. This one flag
        // chooses the text, the request key and the name in the statistics.
        bool plays = friend.appInstalled;
        string text = plays ? "invitation_farm_post" : currentInviteType == ApiManager.INVITE_FROM_GIFT ? "invitation_gift_post" : "invitation_post";
        string how = plays ? "visit_my_farm_from_request_box" : "from_request_box";
        showRequestBox([friend.socialUID], GameContext.text[text], plays ? ApiManager.LOOK_FARM_KEY : ApiManager.INVITE_KEY, null, _ =>
        {
            logger.info("on post ok");
            Analytics.trackInvite("invite_source_" + currentInviteType, 1);
            Analytics.trackInvite("send_" + how, 1);
            // Marked before the reset, so that resetUnInvitedFriends runs with this friend already
            // flagged as invited.
            friend.inInvitedWithCurrentSession = true;
            GameContext.gameManager.socialUsersManager.resetUnInvitedFriends();
            inviteUsersToGame(friends, [.. invitedFriends ?? [], friend.socialUID]);
        }, _ =>
        {
            Analytics.trackInvite("cancel_" + how, 1);
            inviteUsersToGame(friends, null);
        });
    }

    // ---- pictures that the portal has already ----

    public override string? imageCacheIds(string url) => cachedImageID(url);

    /// <summary>
    /// Looks a picture's path up among the ids that the configuration lists for this portal, under
    /// the platform's name in small letters. A null path isn't looked up and gives null.
    /// </summary>
    public string? cachedImageID(string? imagePath)
    {
        string portal = $"{socialPlatform}".ToLowerInvariant();
        var known = GameContext.dynamicConfig.imageCacheIds;
        string? id = imagePath is null ? null : known[portal].getTextOrNull(imagePath);
        logger.info(!known.has(portal) ? "Image caching not supported" : id is null ? "Cached image not found" : $"Using cahed image id {id}");
        return id;
    }
}
