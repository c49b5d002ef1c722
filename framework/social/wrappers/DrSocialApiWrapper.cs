/*
 * Connects the game to the network through two clients: the REST API answers for profiles and
 * friends, the page bridge opens windows for invitations, messages and wall posts. initInternal
 * parses the launch parameters once, and most properties read from that result, giving null or an
 * empty text until then. The window methods check isMobileVersion first and turn to a game window
 * or the error callback instead. On other devices they leave full screen, call the bridge and
 * report its answer to analytics.
 */
using engine.core.social.wrappers.dr;
using engine.core.utils.log;

namespace engine.core.social.wrappers;

/// <summary>A network with friends, messages and a wall. Its page for phones has none of their windows.</summary>
public sealed class DrSocialApiWrapper : SocialApiWrapper
{
    private const string PREFIX = "[DrSocialApiWrapper]: ";
    private const string MOBILE = "feature is not supported in mobile version of game.";

    private readonly DrPlatformParamsJsonParser _platformParamsParser = new();
    private DrPlatformParams? _platformParams;
    private DrJsApi _jsApi = null!;
    private DrRestApi _restApi = null!;

    public override SocialPlatform socialPlatform => SocialPlatform.DR;
    /// <summary>
    /// Empty rather than null before the parameters are parsed, so callers can compare it without a
    /// check.
    /// </summary>
    public override string viewerID => _platformParams?.userId ?? "";
    public override string? inviterID => _platformParams?.inviterId;
    public override string? requestKey => _platformParams?.requestKey;
    public override string? wallType => _platformParams?.wallType;
    public override string? groupSpecialString => _platformParams?.groupBonus;
    public override string? userReturn => _platformParams?.userReturn;
    public override string userApiKey => _platformParams?.userApiKey ?? "";
    public override string groupLink => StaticConfig.LOADER_PARAMS.publicAddress;

    /// <summary>
    /// False as well while nothing has been parsed yet.
    /// </summary>
    private bool isMobileVersion => _platformParams?.isMobileVersion == true;

    protected override void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError)
    {
        logger.info($"{PREFIX}Initializing Social API with params: {LogSecrets.mask(platform.launchParams ?? Json.empty, "launchParams").toText()}");
        // Comes first, since the REST client, the token and viewerID below all depend on the
        // parsed parameters.
        _platformParams = _platformParamsParser.parse(platform.launchParams);
        (_jsApi, _restApi) = (DrJsApi.instance, new(_platformParams));
        onComplete(new() { method = AuthMethod.dr_key, socialPlatform = SocialPlatform.DR, token = _platformParams.authKey, userID = viewerID });
    }

    // ---- people ----

    public override void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded) => _restApi.queryProfiles(uids, onLoaded);
    public override void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError) => _restApi.queryFriends(state, onLoaded, onError);

    // ---- invitations and requests ----

    public override bool supportsFriendInvitations => true;

    /// <summary>Quests count the attempt: the network doesn't say who came.</summary>
    public override void showInviteGameInterface(List<SocialProfile>? selected, string type)
    {
        // Set before the box opens, because showInviteBox chooses its text by it.
        currentInviteType = type;
        if (isMobileVersion)
        {
            // The player looks for friends inside the game here, and no quest is told of an
            // attempt.
            GameContext.windowsManager.windowProvider.showWindow(NEIGHBOURS);
            return;
        }
        // Told before the box opens, so an attempt counts even when the player closes it or
        // sending fails.
        tellQuests();
        // No selection becomes an empty list. Both callbacks finish with end(), so the uninvited
        // friends are reset and open windows refreshed whatever the outcome; only the log line
        // differs.
        showInviteBox([.. (selected ?? []).Select(friend => friend.socialUID)], () =>
        {
            logger.info(PREFIX + "Invite friends attempt was successful.");
            end();
        }, () =>
        {
            logger.warn(PREFIX + "Unable to send invitation to friends.");
            end();
        });

        static void end()
        {
            GameContext.gameManager.socialUsersManager.resetUnInvitedFriends();
            GameContext.windowsManager.refreshOpened();
        }
    }

    /// <summary>
    /// The error text stays in the log, as er takes none.
    /// </summary>
    public override void showInviteBox(List<string> selectedIds, Action? cb, Action? er)
    {
        if (isMobileVersion)
        {
            logger.warn($"{PREFIX}Unable to show invite window: {MOBILE}");
            er?.Invoke();
            return;
        }
        GameContext.scene.fullScreen = false;
        // Gift invitations have a text of their own; the other invite types share one.
        string text = GameContext.text[currentInviteType == ApiManager.INVITE_FROM_GIFT ? "invitation_gift_post" : "invitation_post"];
        _jsApi.showInviteBox(text, selectedIds, invited =>
        {
            Analytics.trackInvite("send_from_invite_box", invited);
            cb?.Invoke();
        }, error =>
        {
            logger.warn($"{PREFIX}Unable to invite users: {error}");
            er?.Invoke();
        });
    }

    /// <summary>One message goes to one friend.</summary>
    public override void showRequestBox(List<string> uids, string message, string type, string? imageUrl, Action<List<string>>? onPost, Action<string>? onError)
    {
        const string failure = "Unable to show request box: ";
        // The empty list has to be refused here, because uids[0] is read further down. If both
        // reasons apply, the mobile one is reported.
        if (isMobileVersion || uids.Count == 0)
        {
            onError?.Invoke(failure + (isMobileVersion ? MOBILE : "nobody is asked."));
            return;
        }
        GameContext.scene.fullScreen = false;
        // The link is built from the request type. With ids a, b and c only a gets the message.
        _jsApi.sendMessage(message, wallPostUrl(new("wall_type", type)), uids[0], () =>
        {
            Analytics.trackWallAds(type, "message_send", 1);
            // Hands back only the friend who was written to, so a caller that passed several can
            // see who is left.
            onPost?.Invoke([uids[0]]);
        }, error =>
        {
            Analytics.trackWallAds(type, "message_reject", 1);
            onError?.Invoke(failure + error);
        });
    }

    // ---- the wall ----

    public override string wallPostUrl(URLVariables parameters) => $"{_platformParams?.goHomeUrl}?{parameters}";

    /// <summary>
    /// Only text, image and type are used; the user id, title and parameters have no effect here.
    /// </summary>
    public override void wallPost(string userID, string title, string text, string? imagePath, Action? cb, Action<string>? er, string type, Json? parameters)
    {
        if (isMobileVersion)
        {
            er?.Invoke("Unable to show post window: " + MOBILE);
            return;
        }
        GameContext.scene.fullScreen = false;
        _jsApi.postUserEventOnWall(text, wallPostUrl(new("wall_type", type)), imagePath, () =>
        {
            Analytics.trackWallAds(type, "post_send", 1);
            cb?.Invoke();
        }, error =>
        {
            // A cancelled post and a failed one arrive in the same callback, so both count as
            // rejected.
            Analytics.trackWallAds(type, "post_reject", 1);
            er?.Invoke("User has canceled posting to wall or some error occurs while posting: " + error);
        });
    }
}
