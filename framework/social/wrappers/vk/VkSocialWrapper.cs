/*
 * Fits VK's page bridge to the social interface that the game uses for every portal. Login, launch
 * parameters and the chain of invitations are inherited; what is left here is mostly handed on to
 * _jsApi. Methods that open a portal window or post to the wall first leave fullscreen.
 */
namespace engine.core.social.wrappers.vk;

/// <summary>A portal with friends, walls and requests.</summary>
public sealed class VkSocialWrapper : VkStyleSocialWrapper<VKJsApi, VKPermissions>
{
    private const string SITE = "vk.com";

    public override SocialPlatform socialPlatform => SocialPlatform.VK;
    protected override AuthMethod authMethod => AuthMethod.vk_key;

    // ---- people ----

    public override void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded) =>
        _jsApi.getProfiles(uids, fields, users => onLoaded(users.ConvertAll(_loadProfileData)));

    /// <summary>
    /// The id goes through asText because profiles are kept by text. The portal's number for sex is
    /// stored as it comes, without a translation.
    /// </summary>
    private static SocialProfile _loadProfileData(Json fields)
    {
        var profile = SocialProfile.get(fields["id"].asText(), SocialPlatform.VK);
        (profile.firstName, profile.lastName, profile.sex, profile.photoUrl) = (fields.getText("first_name"), fields.getText("last_name"), fields.getInt("sex"), fields.getText("photo_100"));
        return profile;
    }

    public override void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError) => _jsApi.getFriendIds(state, onLoaded, onError);

    // ---- invitations and requests ----

    public override bool supportsFriendInvitations => true;

    protected override void invite(List<SocialProfile>? selected, string type)
    {
        // inviteUsersToGame removes each friend it asks from its list, so it gets a copy and the
        // caller's selection stays whole.
        if (selected != null && type == ApiManager.INVITE_FROM_GIFT)
            inviteUsersToGame([.. selected], null);
        GameContext.scene.fullScreen = false;
        _jsApi.showInviteBox();
    }

    public override void showInviteBox(List<string> selectedIds, Action? cb, Action? er)
    {
        GameContext.scene.fullScreen = false;
        _jsApi.showInviteBox();
        // Three selected ids count as 3; an empty or missing selection counts as 1.
        Analytics.trackInvite("show_invite_box", selectedIds is { Count: > 0 } ? selectedIds.Count : 1);
    }

    /// <summary>
    /// Asks the first id only, so the list must not be empty and that id must be a number. Several
    /// friends are asked one by one, through inviteUsersToGame.
    /// </summary>
    public override void showRequestBox(List<string> uids, string message, string type, string? imageUrl, Action<List<string>>? onPost, Action<string>? onError)
    {
        GameContext.scene.fullScreen = false;
        _jsApi.showRequestBox(NumberHelper.UIntParse(uids[0]), message, makeRequestKey(',') ?? "", onPost, onError);
    }

    public void showSettingsBox(VKPermissions mask)
    {
        GameContext.scene.fullScreen = false;
        _jsApi.showSettingsBox(mask);
    }

    // ---- the wall ----

    public override string wallPostUrl(URLVariables? parameters) =>
        $"{StaticConfig.LOADER_PARAMS.httpProtocol}//{SITE}/app{this.parameters?.getText("api_id")}#{parameters}";

    public override void wallPost(string userID, string title, string text, string? imagePath, Action? cb, Action<string>? er, string type, Json? parameters)
    {
        GameContext.scene.fullScreen = false;
        // Counted before the post is sent, whatever comes of it. The bridge counts post_send or
        // post_reject once the answer is there.
        Analytics.trackWallAds(wallType ?? "", "wall_events_cached", 1);
        _jsApi.wallPost(wallType, NumberHelper.IntParse(viewerID), $"{title}\n{text}", cachedImageID(imagePath), cb, er);
    }
}
