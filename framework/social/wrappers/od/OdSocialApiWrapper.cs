/*
 * Fits the portal to the game's common social interface. initInternal checks the launch
 * parameters, starts OdJsApi and hands out the credentials; profiles, friends and invitations then
 * go through the bridge it kept. The ids of viewer and inviter are read from the same launch
 * parameters whenever they are asked for.
 */
namespace engine.core.social.wrappers.od;

/// <summary>A portal with friends and invitations, and without a wall.</summary>
public sealed class OdSocialApiWrapper : SocialApiWrapper
{
    /// <summary>
    /// Null until OdJsApi.initialize has answered, so profiles, friends and invitations must wait
    /// for onComplete.
    /// </summary>
    private OdJsApi _jsApi = null!;

    public Json? parameters { get; private set; }

    public override SocialPlatform socialPlatform => SocialPlatform.OD;
    public override string viewerID => parameters?.getText("logged_user_id") ?? "";
    public override string? requestKey => null;
    /// <summary>
    /// The referer counts as an inviter only if the player came by one of the two invitation
    /// places; otherwise there is none.
    /// </summary>
    public override string? inviterID => parameters?.getText("refplace") is "friend_invitation" or "passive_friend_invitation" ? parameters.getTextOrNull("referer") : null;
    public override string groupLink => StaticConfig.LOADER_PARAMS.publicAddress;
    public override bool supportsFriendInvitations => true;
    public override bool supportsFriendInvitationResult => true;

    protected override void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError)
    {
        parameters = platform.launchParams;
        // Without launch parameters all three keys count as missing, and the error names each one.
        string[] missing = [.. new[] { "auth_sig", "session_key", "logged_user_id" }.Where(key => parameters?.getTextOrNull(key) is null)];
        if (missing.Length > 0)
        {
            onError($"{name} initialization failed: no {string.Join(", ", missing)}");
            return;
        }
        OdJsApi.initialize(api =>
        {
            // Kept before onComplete, so that the caller can use this wrapper from within that
            // callback.
            _jsApi = api;
            logger.info(name + " initialized successfully");
            onComplete(new()
            {
                userID = viewerID, token = $"{parameters!.getText("session_key")}|{parameters.getText("auth_sig")}", method = AuthMethod.od_key, socialPlatform = SocialPlatform.OD,
            });
        }, onError);
    }

    protected override IReadOnlyList<string> defaultSocialUserfields => ["uid", "first_name", "last_name", "pic128x128", "gender", "birthday", "location", "url_profile", "email"];

    /// <summary>
    /// The portal is asked for the default fields, whichever the caller names.
    /// </summary>
    public override void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded) =>
        _jsApi.getProfiles(uids, defaultSocialUserfields, onLoaded);

    public override void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError) => _jsApi.loadFriends(state, onLoaded, onError);

    /// <summary>This one's window opens during the first lessons, too.</summary>
    public override void showInviteGameInterface(List<SocialProfile>? selected, string type)
    {
        if (GameContext.gameManager.tutorManager.isCompletedBaseTutor)
            base.showInviteGameInterface(selected, type);
        else
            showInviteBox([], null, null);
    }

    public override void showInviteBox(List<string> selectedIds, Action? cb, Action? er)
    {
        logger.info($"call showInviteGameInterface with params selectedIds:{string.Join(',', selectedIds)}, type:{currentInviteType}");
        // Full screen is left before the portal's window is asked for.
        GameContext.scene.fullScreen = false;
        // A marker of x1 adds ,userm=x1 to the key; a null or empty one adds nothing.
        string marker = GameContext.gameManager.userManager.player.advMarker is { Length: > 0 } known ? ",userm=" + known : "";
        _jsApi.showInviteWindow(GameContext.text["invitation_post"], "wall_type=" + ApiManager.INVITE_KEY + marker, () =>
        {
            // Quests are told only after a successful invitation, and before the caller's
            // callback.
            tellQuests();
            cb?.Invoke();
        }, er);
    }
}
