/*
 * Tells the game who plays: the credentials come from the launch parameters, the profile from the
 * portal's page. initInternal has to finish before getPlayerData, which needs the page's library.
 * Questions about friends, other profiles and requests are answered at once with empty lists, so
 * callers go on without a special case for this portal.
 */
namespace engine.core.social.wrappers;

/// <summary>A portal that knows its player, and nobody else.</summary>
public sealed class YgSocialWrapper : SocialApiWrapper
{
    /// <summary>
    /// Null until the library has started, just before onComplete is called.
    /// </summary>
    private yg.YGJsApi _jsApi = null!;

    public Json? parameters { get; private set; }
    public SocialProfile? profile { get; private set; }
    public string? authKey => parameters?.getTextOrNull("auth_key");

    public override SocialPlatform socialPlatform => SocialPlatform.YG;
    public override string viewerID => parameters?.getText("viewer_id") ?? "";
    public override string? inviterID => null;
    public override string? requestKey => null;
    public override bool needSendNotificationRequestFromServer => true;

    protected override void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError)
    {
        logger.info("Initializing YG Social API");
        // Has to come before the credentials are built, because authKey and viewerID read from it;
        // without it they would be null and an empty string.
        parameters = platform.launchParams;
        yg.YGJsApi.initialize(api =>
        {
            _jsApi = api;
            logger.info(name + " initialized successfully");
            onComplete(new() { method = AuthMethod.yg_key, socialPlatform = SocialPlatform.YG, token = authKey, userID = viewerID });
        }, onError);
    }

    protected override IReadOnlyList<string> defaultSocialUserfields => ["id", "name", "photoUrlSmall"];

    /// <summary>Whom the portal doesn't describe plays nevertheless.</summary>
    public override void getPlayerData(Action<SocialProfile> onLoaded)
    {
        _jsApi.getUserProfile(user => end(loadProfile(user)), _ => end(loadProfile(Json.empty)));

        // Stores the profile before passing it on, so whoever reads the property inside onLoaded
        // finds it filled.
        void end(SocialProfile loaded) => onLoaded(profile = loaded);
    }

    public SocialProfile loadProfile(Json data)
    {
        logger.info($"loadProfile #{data.toText()}");
        // The pattern turns away null and empty text alike. An answer with id "7" and an empty
        // name gives the profile of 7 under the unknown character's name; an empty answer, as
        // after a failed call, gives unknownPlayer.
        var loaded = data.getText("id") is { Length: > 0 } id ? SocialProfile.get(id, SocialPlatform.YG) : unknownPlayer;
        loaded.fullName = data.getText("name") is { Length: > 0 } name ? name : GameContext.text.getUnknownCharacterName();
        if (data.getText("avatarUrlSmall") is { Length: > 0 } photo)
            loaded.photoUrl = photo;
        logger.info($"User profile loaded (uid={loaded.socialUID}, name={loaded.fullName})");
        return loaded;
    }

    public override void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded) => onLoaded([]);
    public override void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError) => onLoaded([]);

    /// <summary>
    /// The empty list says that nobody was asked; onError isn't used.
    /// </summary>
    public override void showRequestBox(List<string> uids, string message, string type, string? imageUrl, Action<List<string>>? onPost, Action<string>? onError) =>
        onPost?.Invoke([]);
}
