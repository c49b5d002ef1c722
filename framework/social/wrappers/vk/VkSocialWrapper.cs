using engine.core.analytics;
using engine.core.actionProcessor;
using engine.core.social.interfaces;

namespace engine.core.social.wrappers.vk;

/// <summary>A portal with friends, walls and requests. Who plays, and by which of its doors he came, stands in what the page was opened with.</summary>
public sealed class VkSocialWrapper : SocialApiWrapper
{
    /// <summary>Between a post's number and the game's own word for it.</summary>
    public const string UNIQUE_POST_TAG_MARKER = "_tollbrook_post_tag_";

    private const string SITE = "vk.com";

    private VKJsApi _jsApi = null!;
    private Json? _parameters;

    public event Action<VKPermissions>? onSettingsChanged;

    public override SocialPlatform socialPlatform => SocialPlatform.VK;

    // ---- how the player came here ----

    /// <summary>A copy of what the page was opened with, its packed texts taken apart.</summary>
    public Json? parameters { get => _parameters; private set => _parameters = value is null ? null : unpack(value.clone()); }

    public string? authKey => parameters?.getTextOrNull("auth_key");
    public Json? hash => parameters?["url_variables"] is { isObject: true } variables ? variables : null;
    public VKPermissions apiUserSettings => _jsApi.userSettings;

    public override string viewerID => parameters?.getText("viewer_id") ?? "";
    public override string? requestKey => parameters?.getTextOrNull("request_key");
    public override string? advID => parameters?.getTextOrNull("referrer");
    public override string? advSource => advID;
    public override string? inviterID => advID == "request" || (advID == "join_request" && string.IsNullOrEmpty(requestKey)) ? parameters!.getTextOrNull("user_id") : null;
    public override string? posterID => parameters?.getTextOrNull("poster_id");
    public override string? wallType => hash?.getTextOrNull("wall_type") ?? getRequestKeyAttr("wall_type", ',');
    public override string? userWallMarker => hash?.getTextOrNull("userm") ?? hash?.getTextOrNull("amp;userm");
    public override string? groupSpecialString => hash?.getTextOrNull("group_bonus");
    public override string? userReturn => hash?.getTextOrNull("user_return");

    private static Json unpack(Json given)
    {
        string post = given.getText("post_id");
        if (post.IndexOf(UNIQUE_POST_TAG_MARKER, StringComparison.Ordinal) is var cut and >= 0)
            given.set("unique_post_tag", post[(cut + UNIQUE_POST_TAG_MARKER.Length)..]).set("post_id", post[..cut]);
        if (!given.has("hash"))
            return given;
        var variables = new URLVariables(given.getText("hash"));
        if (variables["u"] is { } tag)
            given.set("unique_post_tag", tag);
        if (variables["dp"] is { } packed)
        {
            try
            {
                variables = new URLVariables(SafeString.Base64Decode(packed));
                logger.info($"found decoded params {variables}");
            }
            catch (FormatException error)
            {
                logger.error($"error decoding params {packed}: {error.Message}");
            }
        }
        return given.set("url_variables", (Json?)variables ?? Json.empty);
    }

    // ---- logging in ----

    protected override void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError)
    {
        logger.info("Initializing VK Social API");
        parameters = platform.launchParams;
        VKJsApi.initialize(api =>
        {
            _jsApi = api;
            api.userSettings = (VKPermissions)(parameters?.getInt("api_settings") ?? 0);
            api.onSettingsChanged += settings => onSettingsChanged?.Invoke(settings);
            logger.info(name + " initialized successfully");
            onComplete(new() { method = AuthMethod.vk_key, socialPlatform = SocialPlatform.VK, token = authKey, userID = viewerID });
        }, onError);
    }

    // ---- people ----

    protected override IReadOnlyList<string> defaultSocialUserfields => ["id", "first_name", "last_name", "photo_100", "sex"];
    public override bool supportsPersonalPageUrl => true;

    public override void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded) =>
        _jsApi.getProfiles(uids, fields, users => onLoaded(users.ConvertAll(_loadProfileData)));

    private static SocialProfile _loadProfileData(Json fields)
    {
        var profile = SocialProfile.get(fields["id"].asText(), SocialPlatform.VK);
        (profile.firstName, profile.lastName, profile.sex, profile.photoUrl) = (fields.getText("first_name"), fields.getText("last_name"), fields.getInt("sex"), fields.getText("photo_100"));
        return profile;
    }

    public override void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError) => _jsApi.getFriendIds(state, onLoaded, onError);

    // ---- invitations and requests ----

    public override bool supportsFriendInvitations => true;
    public override bool supportsRequestForNotAppUser => true;
    public override bool wallPostOnFriendRequest => true;
    public override bool needSendNotificationRequestFromServer => true;

    public override void showInviteGameInterface(List<SocialProfile>? selected, string type)
    {
        if (!GameContext.gameManager.tutorManager.isCompletedBaseTutor)
            return;
        base.showInviteGameInterface(selected, type);
        if (selected != null && type == ApiManager.INVITE_FROM_GIFT)
            inviteUsersToGame([.. selected], null);
        _jsApi.showInviteBox();
    }

    public override void showInviteBox(List<string> selectedIds, Action? cb, Action? er)
    {
        GameContext.scene.fullScreen = false;
        _jsApi.showInviteBox();
        Analytics.trackInvite("show_invite_box", selectedIds is { Count: > 0 } ? selectedIds.Count : 1);
    }

    /// <summary>The portal asks one after another, the last first. Whoever was asked counts for the server when all are through.</summary>
    public void inviteUsersToGame(List<SocialProfile> friends, List<string>? invitedFriends)
    {
        if (friends.Count == 0)
        {
            GameContext.windowsManager.refreshOpened();
            if (invitedFriends is { Count: > 0 })
                GameActionProcessor.instance.actionsQueue.enqueueAction(Command.REFRESH_GAME_BALANCE, new URLVariables("friends_ids", string.Join(',', invitedFriends)));
            return;
        }
        var friend = friends[^1];
        friends.RemoveAt(friends.Count - 1);
        logger.info($"show invite box {friend.socialUID}");
        bool plays = friend.appInstalled;
        string text = plays ? "invitation_farm_post" : currentInviteType == ApiManager.INVITE_FROM_GIFT ? "invitation_gift_post" : "invitation_post";
        string how = plays ? "visit_my_farm_from_request_box" : "from_request_box";
        showRequestBox([friend.socialUID], GameContext.text[text], plays ? ApiManager.LOOK_FARM_KEY : ApiManager.INVITE_KEY, null, _ =>
        {
            logger.info("on post ok");
            Analytics.trackInvite("invite_source_" + currentInviteType, 1);
            Analytics.trackInvite("send_" + how, 1);
            friend.inInvitedWithCurrentSession = true;
            GameContext.gameManager.socialUsersManager.resetUnInvitedFriends();
            inviteUsersToGame(friends, [.. invitedFriends ?? [], friend.socialUID]);
        }, _ =>
        {
            Analytics.trackInvite("cancel_" + how, 1);
            inviteUsersToGame(friends, null);
        });
    }

    public override void showRequestBox(List<string> uids, string message, string type, string? imageUrl, Action<List<string>>? onPost, Action<string>? onError)
    {
        GameContext.scene.fullScreen = false;
        List<string> key = [];
        if (!string.IsNullOrEmpty(wallType))
            key.Add("wall_type:" + wallType);
        if (GameContext.gameManager.userManager.player.advMarker is { Length: > 0 } marker)
            key.Add("userm:" + marker);
        _jsApi.showRequestBox(NumberHelper.UIntParse(uids[0]), message, string.Join(',', key), onPost, onError);
    }

    public void showSettingsBox(VKPermissions mask)
    {
        GameContext.scene.fullScreen = false;
        _jsApi.showSettingsBox(mask);
    }

    // ---- the wall ----

    public override string wallPostUrl(URLVariables? parameters) =>
        $"{StaticConfig.LOADER_PARAMS.httpProtocol}//{SITE}/app{this.parameters?.getText("api_id")}#{parameters}";

    public override string? imageCacheIds(string url) => cachedImageID(url);

    public static string? cachedImageID(string? imagePath)
    {
        var known = GameContext.dynamicConfig.imageCacheIds;
        string? id = imagePath is null ? null : known["vk"].getTextOrNull(imagePath);
        logger.info(!known.has("vk") ? "Image caching not supported" : id is null ? "Cached image not found" : $"Using cahed image id {id}");
        return id;
    }

    public override void wallPost(string userID, string title, string text, string? imagePath, Action? cb, Action<string>? er, string type, Json? parameters)
    {
        GameContext.scene.fullScreen = false;
        Analytics.trackWallAds(wallType ?? "", "wall_events_cached", 1);
        _jsApi.wallPost(wallType, NumberHelper.IntParse(viewerID), $"{title}\n{text}", cachedImageID(imagePath), cb, er);
    }
}
