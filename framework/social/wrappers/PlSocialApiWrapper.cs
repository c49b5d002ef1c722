/*
 * Signs a player in with the session values of the launch parameters and passes people,
 * invitations and wall posts on to PlJsApi. initInternal comes first: it keeps the parameters,
 * unpacks further pairs into hash, and fetches the bridge once the required values are known to be
 * there. The identity and locale properties read the kept parameters at each call, so before that
 * they give null, an empty id or the base locale.
 */
using engine.core.social.wrappers.plinga;

namespace engine.core.social.wrappers;

/// <summary>A portal that signs its players in, and asks friends in a window of its own.</summary>
public sealed class PlSocialApiWrapper : SocialApiWrapper
{
    private PlJsApi _jsApi = null!;

    public Json? parameters { get; private set; }

    /// <summary>Pairs out of the page's address.</summary>
    public Json hash { get; private set; } = Json.obj();

    public override SocialPlatform socialPlatform => SocialPlatform.PLINGA;
    public override string viewerID => parameters?.getText("viewer_id") ?? "";
    public override string? inviterID => parameters?.getTextOrNull("inviter_id");
    public override string? requestKey => null;
    public override string userLocale => parameters?.getTextOrNull("lang") ?? base.userLocale;
    public override string? advID => parameters?.getTextOrNull("platform");
    public override string? groupSpecialString => hash.getTextOrNull("group_bonus");

    protected override void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError)
    {
        logger.info("Initializing Plnga Social API");
        parameters = platform.launchParams;
        logger.info(parameters is null ? "params is null" : "params keys: " + string.Join(", ", parameters.keys));
        // Works for null parameters too and then gives an empty object. A packed text of
        // "group_bonus=7::x" yields group_bonus = 7, and the piece without an equals sign is
        // logged and left out.
        hash = PortalTexts.readPairs(parameters, logger);
        // Null parameters make all three keys count as missing, so the error names each of them.
        // Past this check the parameters can't be null, on which the token below relies.
        string[] missing = [.. new[] { "sessionid", "sessionkey", "viewer_id" }.Where(key => parameters?.getTextOrNull(key) is null)];
        if (missing.Length > 0)
        {
            onError($"{name} initialization failed: no {string.Join(", ", missing)}");
            return;
        }
        _jsApi = PlJsApi.instance;
        // The token joins both session values with a bar: id "a" and key "b" give "a|b".
        onComplete(new()
        {
            method = AuthMethod.pl_key, socialPlatform = SocialPlatform.PLINGA, token = $"{parameters!.getText("sessionid")}|{parameters.getText("sessionkey")}", userID = viewerID,
        });
    }

    // ---- people ----

    /// <summary>The player himself comes last.</summary>
    public override void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded)
    {
        // The player is taken out because his profile comes from a separate request, and repeated
        // ids are asked for once. For 5, viewer, 7, 5 the others are 5 and 7.
        List<string> others = [.. uids.Distinct().Where(uid => uid != viewerID)];
        // With the player among the ids, the two requests run one after the other: the others are
        // asked for when his profile has arrived, and onLoaded gets the joined list.
        if (!uids.Contains(viewerID))
            _jsApi.getProfiles(others, onLoaded);
        else
            _jsApi.getOwnerProfile(viewerID, owner => _jsApi.getProfiles(others, profiles => onLoaded([.. profiles, owner])));
    }

    public override void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError) => _jsApi.loadFriends(state, onLoaded, onError);

    public override void showInviteBox(List<string> selectedIds, Action? cb, Action? er)
    {
        // The invitation window would be covered by a full-screen game. The viewer's id travels
        // along as inviter_id, the key that inviterID reads at launch.
        GameContext.scene.fullScreen = false;
        _jsApi.showInviteBox(GameContext.text["invitation_post"], Json.obj(("inviter_id", viewerID)));
    }

    public override void wallPost(string userID, string title, string text, string? imagePath, Action? cb, Action<string>? er, string type, Json? parameters) =>
        _jsApi.wallPost(userID, text, imagePath, wallType, cb, er);
}
