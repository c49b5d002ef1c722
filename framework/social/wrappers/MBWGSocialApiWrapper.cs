/*
 * Connects the game to a portal through WqApi, the page bridge to which profiles, friends,
 * invitations, text checks and wall posts are handed on. initInternal has to run first: it keeps
 * the launch parameters, fetches the bridge, and parses the user id and key that go out as
 * credentials. inviterID, userLocale and advID are read from the same launch parameters on demand.
 * A derived class can change the portal name, platform, sign-in method and parser and keep the
 * flow.
 */
using engine.core.social.wrappers.wq;

namespace engine.core.social.wrappers;

/// <summary>A Japanese portal that reads what players write before anybody else does.</summary>
public class MBWGSocialApiWrapper : SocialApiWrapper
{
    private WqApi _wqApi = null!;
    private MBWGPlatformParams? _platformParams;

    public Json? parameters { get; private set; }
    public string? authKey => _platformParams?.authKey;

    public override SocialPlatform socialPlatform => SocialPlatform.MB;
    /// <summary>
    /// Empty until parse has run, and also when it finds no user; initInternal takes the empty text
    /// as failure.
    /// </summary>
    public override string viewerID => _platformParams?.userID ?? "";
    public override string? inviterID => parameters?.getTextOrNull("inviter_id");
    public override string? requestKey => null;
    public override string userLocale => parameters?.getTextOrNull("lang") ?? base.userLocale;
    public override string? advID => parameters?.getTextOrNull("platform");
    public override bool checkTutorialUser => false;

    protected virtual string portalName => "Mobage";
    protected virtual AuthMethod authMethod => AuthMethod.mbwg_key;
    protected virtual MBWGPlatformParams parse(Json? launchParams) => new MBWGPlatformParamsJsonParser().parse(launchParams);

    protected override void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError)
    {
        logger.info($"Initializing {portalName} WebGL Social API");
        parameters = platform.launchParams;
        _wqApi = WqApi.instance;
        _platformParams = parse(parameters);
        // viewerID reads _platformParams, so this test has to follow parse. A failed start reports
        // through onError and returns before any credentials are built.
        if (viewerID == "")
        {
            onError($"{name} initialization failed: no userID");
            return;
        }
        onComplete(new() { method = authMethod, socialPlatform = socialPlatform, token = authKey, userID = viewerID });
    }

    // ---- people ----

    protected override IReadOnlyList<string> defaultSocialUserfields =>
        [UserFields.ID, UserFields.DISPLAY_NAME, UserFields.PROFILE_IMAGE_URL, UserFields.GENDER, UserFields.HAS_APP];

    public override void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded) =>
        _wqApi.getProfiles(uids, fields, onLoaded, socialPlatform);

    public override void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError) => _wqApi.loadFriends(state, onLoaded, onError);

    public override void showInviteBox(List<string> selectedIds, Action? cb, Action? er)
    {
        // The portal's box would lie beneath a game that fills the screen, so full screen ends
        // first.
        GameContext.scene.fullScreen = false;
        _wqApi.showInviteBox(invited => noteInvited("showInviteGameInterface WizQ", invited));
    }

    // ---- what players write ----

    public override bool checksTexts => true;

    public override void checkProfanity(string text, Action<string?>? onComplete, Action<string>? onError)
    {
        logger.info("WizQ SocialApiWrapper->checkProfanity");
        _wqApi.validateUserInput(text, onComplete, onError);
    }

    /// <summary>
    /// In here parameters is the caller's argument and hides the launch parameters of the same
    /// name. The text, picture and both callbacks go to the bridge, at high priority.
    /// </summary>
    public override void wallPost(string userID, string title, string text, string? imagePath, Action? cb, Action<string>? er, string type, Json? parameters)
    {
        GameContext.scene.fullScreen = false;
        _wqApi.wallPost(text, imagePath, wallType, cb, er, FeedPriority.HIGH);
    }
}
