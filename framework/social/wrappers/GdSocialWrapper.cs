/*
 * Answers a portal's social calls from what the game itself holds. The one profile it keeps, a
 * placeholder under the game's unknown-character name, is made at the first getPlayerData and
 * handed out again afterwards. Profile and friend queries give empty lists at once, so a caller's
 * callback runs before the call returns. The invite, request and wall boxes write a log line and
 * call none of their callbacks.
 */
using engine.core.social.wrappers.gd;
using engine.core.social.wrappers.vk;

namespace engine.core.social.wrappers;

/// <summary>A portal that says who plays, and nothing of his name or his friends. Its windows for requests and walls never came.</summary>
public sealed class GdSocialWrapper : VkStyleSocialWrapper<GDJsApi, GDPermissions>
{
    private SocialProfile? profile;

    public override SocialPlatform socialPlatform => SocialPlatform.GD;
    protected override AuthMethod authMethod => AuthMethod.gd_key;

    public override void getPlayerData(Action<SocialProfile> onLoaded)
    {
        if (profile == null)
        {
            profile = unknownPlayer;
            profile.fullName = GameContext.text.getUnknownCharacterName();
        }
        onLoaded(profile);
    }

    public override void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded) => onLoaded([]);
    public override void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError) => onLoaded([]);

    protected override void invite(List<SocialProfile>? selected, string type)
    {
        // Gift invitations alone go on to inviteUsersToGame, with a copy of the selection; a null
        // selection or another type ends here without a word.
        if (selected != null && type == ApiManager.INVITE_FROM_GIFT)
            inviteUsersToGame([.. selected], null);
    }

    public override void showInviteBox(List<string> selectedIds, Action? cb, Action? er) => logger.info("Trying to showInviteBox");

    public override void showRequestBox(List<string> uids, string message, string type, string? imageUrl, Action<List<string>>? onPost, Action<string>? onError) =>
        logger.info("Trying to showRequestBox");

    public override string wallPostUrl(URLVariables parameters)
    {
        logger.info("Trying to create wallPostUrl");
        return "some_URL";
    }

    public override void wallPost(string userID, string title, string text, string? imagePath, Action? cb, Action<string>? er, string type, Json? parameters) =>
        logger.info("Trying to create wallPost");
}
