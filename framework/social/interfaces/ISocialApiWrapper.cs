namespace engine.core.social.interfaces;

/// <summary>The network that the player is known to.</summary>
public interface ISocialApiWrapper
{
    /// <summary>Logs in there; afterwards there are credentials.</summary>
    void init(IPlatformApiWrapper platform, Action onComplete, Action<string> onError);
    void logout(Action? onComplete, Action? onError);
    SocialPlatform socialPlatform { get; }
    string name { get; }

    // ---- how the player came here ----

    /// <summary>Whose invitation brought the player.</summary>
    string? inviterID { get; }

    /// <summary>The request or the post that started the game.</summary>
    string? requestKey { get; }

    /// <summary>The player's id there.</summary>
    string viewerID { get; }
    string userLocale { get; }
    bool supportsPersonalPageUrl { get; }
    string? wallPostUrl(URLVariables parameters);
    string? advID { get; }
    bool launchedFromFavorites { get; }
    string? advSource { get; }
    string? wallType { get; }
    string? userWallMarker { get; }
    string? groupSpecialString { get; }
    string? userReturn { get; }
    string? posterID { get; }

    /// <summary>Which advertisement brought the player.</summary>
    string marker { get; }

    // ---- invitations and requests ----

    string currentInviteType { get; set; }

    /// <summary>Where the player invites others: the network's own way, or the game's window.</summary>
    void showInviteGameInterface(List<SocialProfile>? selected, string type);
    void showInviteBox(List<string> selectedIds, Action? cb, Action? er);
    bool supportMultipleRequests { get; }
    void showRequestBox(List<string> uids, string message, string type, string? imageUrl, Action<List<string>>? onPost, Action<string>? onError);

    // ---- people ----

    void getPlayerData(Action<SocialProfile> onLoaded);
    void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded);
    void getProfilesWithDefaultFields(List<string> uids, Action<List<SocialProfile>> onLoaded);
    void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError);
    bool hasAccessToSocialImage(SocialPlatform platform);

    // ---- what the network can do ----

    /// <summary>The player can write something there that all friends see.</summary>
    bool isSupportsWall { get; }
    string? imageCacheIds(string url);

    /// <summary>How this network calls writing there.</summary>
    string shareText { get; }
    string shareTextLowerCase { get; }
    bool supportsRequestForNotAppUser { get; }
    bool wallPostOnFriendRequest { get; }
    bool friendsHaveProfiles { get; }
    bool supportsFriends { get; }
    bool needSendNotificationRequestFromServer { get; }
    void openCommunityPage();

    /// <summary>Shows a paper of the publisher, such as "legal".</summary>
    void openPublisherDocument(string docType);

    /// <summary>Somebody there reads what players write, and answers <see cref="checkProfanity"/>. Others never do.</summary>
    bool checksTexts { get; }
    void checkProfanity(string text, Action<string?>? onComplete, Action<string>? onError);
    void wallPost(string userID, string title, string text, string? imagePath, Action? cb, Action<string>? er, string type, Json? parameters);
    bool useImageServer();

    // ---- groups ----

    bool supportsGroup { get; }
    string groupID { get; }
    string groupLink { get; }

    /// <summary>The network tells how an invitation ended, and whether it has invitations of its own at all.</summary>
    bool supportsFriendInvitationResult { get; }
    bool supportsFriendInvitations { get; }
    Credentials? credentials { get; }
    bool isAdmin { get; }
    void isGroupMember(string groupID, string userID, Action<bool> cb);
    bool supportsProfileEditing { get; }
    string userApiKey { get; }
    bool checkTutorialUser { get; }
}
