using engine.core.managers;

namespace engine.core.social.interfaces;

/// <summary>What all networks have in common. One that can't do something answers so, and keeps nobody waiting.</summary>
public abstract class SocialApiWrapper : ISocialApiWrapper
{
    protected const string NEIGHBOURS = "NeighboursWindow";
    private const string NETWORK_NAME_PREFIX = "sn_";
    private const string INVITED = "invited_friends";

    protected static readonly Logger logger = Logger.get(LogTag.SOCIAL);

    public Credentials? credentials { get; private set; }
    public string name => GetType().Name;

    public void init(IPlatformApiWrapper platform, Action onComplete, Action<string> onError) => initInternal(platform, received =>
    {
        credentials = received;
        onComplete();
    }, onError);

    protected abstract void initInternal(IPlatformApiWrapper platform, Action<Credentials> onComplete, Action<string> onError);

    /// <summary>Whoever can't log out says so, or the game would believe for ever that a login window is open.</summary>
    public virtual void logout(Action? onComplete, Action? onError) => onError?.Invoke();

    public abstract SocialPlatform socialPlatform { get; }
    public abstract string viewerID { get; }
    public abstract string? inviterID { get; }
    public abstract string? requestKey { get; }
    public virtual bool isAdmin => false;
    public virtual string userLocale => "en_US";
    public virtual string userApiKey => "";

    // ---- how the player came here ----

    public virtual string? userWallMarker => null;
    public virtual string? advID => null;
    public virtual string? advSource => null;
    public string marker => userWallMarker ?? advID ?? advSource ?? "unknown";
    public virtual bool launchedFromFavorites => false;
    public virtual string? wallType => null;
    public virtual string? groupSpecialString => null;
    public virtual string? userReturn => null;
    public virtual string? posterID => null;

    /// <summary>One value out of the request key, which holds pairs with colons between the delimiters.</summary>
    public string? getRequestKeyAttr(string attrName, char delimiter) => string.IsNullOrEmpty(requestKey)
        ? null
        : requestKey.Split(delimiter).Select(part => part.Split(':')).FirstOrDefault(pair => pair.Length > 1 && pair[0] == attrName)?[1];

    /// <summary>What the player's own requests carry along, for those who follow them; null for nothing.</summary>
    protected string? makeRequestKey(char delimiter)
    {
        string?[] pairs = [pair("wall_type", wallType), pair("userm", GameContext.gameManager.userManager.player.advMarker)];
        return string.Join(delimiter, pairs.OfType<string>()) is { Length: > 0 } key ? key : null;

        static string? pair(string name, string? value) => string.IsNullOrEmpty(value) ? null : $"{name}:{value}";
    }

    // ---- invitations and requests ----

    public virtual string currentInviteType { get; set; } = ApiManager.INVITE_FROM_OTHER;
    public virtual bool supportsFriendInvitations => false;
    public virtual bool supportsFriendInvitationResult => false;
    public virtual bool supportMultipleRequests => false;
    public virtual bool supportsRequestForNotAppUser => false;
    public virtual bool wallPostOnFriendRequest => false;
    public virtual bool needSendNotificationRequestFromServer => false;

    public virtual void showInviteGameInterface(List<SocialProfile>? selected, string type)
    {
        if (!GameContext.gameManager.tutorManager.isCompletedBaseTutor)
            return;
        if (supportsFriendInvitations)
            currentInviteType = type;
        else
            GameContext.windowsManager.windowProvider.showWindow(NEIGHBOURS, new() { ["socialUID"] = null }); // where one finds others, but nobody in particular
        invite(selected, type);
    }

    /// <summary>In the network's own window, where it has one.</summary>
    protected virtual void invite(List<SocialProfile>? selected, string type) => showInviteBox([], null, null);

    public virtual void showInviteBox(List<string> selectedIds, Action? cb, Action? er)
    {
    }

    /// <summary>Quests count that the player has asked somebody. Who comes is another matter.</summary>
    protected static void tellQuests() => GameContext.gameManager.taskManager?.generateFakeEventAction("invite_friend", "event");

    /// <summary>The network has asked these in a window of its own.</summary>
    /// <param name="window">As the log calls it.</param>
    /// <param name="usersIds">Nobody when the player has closed it.</param>
    protected void noteInvited(string window, List<string> usersIds)
    {
        logger.info($"call {window} with params usersIds:{string.Join(',', usersIds)}");
        if (usersIds.Count == 0)
        {
            Analytics.trackInvite("cancel_from_request_box", 1);
            return;
        }
        Analytics.trackInvite("invite_source_" + currentInviteType, usersIds.Count);
        for (int left = countInvited(usersIds); left > 0; left--)
            tellQuests();
        foreach (string id in usersIds)
            SocialProfile.get(id, socialPlatform).inInvitedWithCurrentSession = true;
        Analytics.trackInvite("send_from_request_box", usersIds.Count);
        GameContext.gameManager.socialUsersManager.resetUnInvitedFriends();
    }

    /// <summary>On the device, for each player who has asked somebody on it.</summary>
    private int countInvited(List<string> usersIds)
    {
        var storage = GameContext.localStorageProvider;
        var invited = storage.getLocalStore(INVITED);
        int count = InvitationRules.count(invited.objectAt(viewerID), usersIds, TimeManager.instance.currentServerTimeInMilliseconds());
        storage.setLocalStore(INVITED, invited);
        return count;
    }

    public virtual void showRequestBox(
        List<string> uids, string message, string type, string? imageUrl, Action<List<string>>? onPost, Action<string>? onError) =>
        onError?.Invoke("not implemented");

    // ---- people ----

    protected virtual IReadOnlyList<string> defaultSocialUserfields => ["uid", "first_name", "last_name", "photo", "sex"];

    public virtual void getPlayerData(Action<SocialProfile> onLoaded) =>
        getProfiles([viewerID], defaultSocialUserfields, profiles => onLoaded(profiles.FirstOrDefault() ?? unknownPlayer));

    /// <summary>Of whom the network says nothing plays all the same. Without an id he is turned away at the login.</summary>
    protected SocialProfile unknownPlayer => SocialProfile.get(string.IsNullOrEmpty(viewerID) ? "unknown" : viewerID, socialPlatform);

    public abstract void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded);
    public void getProfilesWithDefaultFields(List<string> uids, Action<List<SocialProfile>> onLoaded) => getProfiles(uids, defaultSocialUserfields, onLoaded);
    public abstract void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError);

    public virtual bool hasAccessToSocialImage(SocialPlatform platform) => true;
    public virtual bool supportsProfileEditing => true;
    public virtual bool supportsFriends => true;
    public virtual bool friendsHaveProfiles => true;
    public virtual bool checkTutorialUser => true;
    public virtual bool supportsPersonalPageUrl => false;
    public virtual string? imageCacheIds(string url) => null;

    public string localizedName => getLocalizedName(socialPlatform);

    public static string getLocalizedName(SocialPlatform platform) =>
        GameContext.text[NETWORK_NAME_PREFIX + platform.ToString().ToLowerInvariant()] is { Length: > 0 } name ? name : $"{platform}";

    // ---- the wall, groups and the community ----

    public virtual bool isSupportsWall => false;
    public virtual string shareText => GameContext.text["btnSocialShare"];
    public virtual string shareTextLowerCase => GameContext.text["btnSocialShareLowCase"];
    public virtual string? wallPostUrl(URLVariables parameters) => null;
    public virtual bool useImageServer() => false;

    public virtual void wallPost(string userID, string title, string text, string? imagePath, Action? cb, Action<string>? er, string type, Json? parameters)
    {
    }

    public virtual bool supportsGroup => true;
    public virtual string groupID => GameContext.dynamicConfig.socialGroupID;
    public virtual string groupLink => "";
    public virtual void isGroupMember(string groupID, string userID, Action<bool> cb) => cb(false);

    /// <summary>A publisher who brings no papers of his own has a page with the conditions, where one is configured.</summary>
    public virtual void openPublisherDocument(string docType)
    {
        if (GameContext.dynamicConfig.useConditionsUrl is { Length: > 0 } address)
            GameContext.apiManager.platform.redirectToUrl(address);
    }

    /// <summary>A network without one of its own has the configured one. An address can also say that the network is to be asked, which is this.</summary>
    public virtual void openCommunityPage()
    {
        if (GameContext.dynamicConfig.communityPages.FirstOrDefault(page => Uri.TryCreate(page.url, UriKind.Absolute, out _)) is { } page)
            GameContext.apiManager.platform.redirectToUrl(page.url!);
    }

    public virtual bool checksTexts => false;

    public virtual void checkProfanity(string text, Action<string?>? onComplete, Action<string>? onError)
    {
    }
}
