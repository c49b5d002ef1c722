namespace engine.core.social.interfaces;

/// <summary>The network that the player is known to.</summary>
public interface ISocialApiWrapper
{
    /// <summary>Logs in there; afterwards there are credentials.</summary>
    void init(IPlatformApiWrapper platform, Action onComplete, Action<string> onError);
    void logout(Action? onComplete, Action? onError);
    SocialPlatform socialPlatform { get; }
    string name { get; }
    Credentials? credentials { get; }
    bool isAdmin { get; }

    /// <summary>The player's id there.</summary>
    string viewerID { get; }

    /// <summary>Whose invitation brought the player.</summary>
    string? inviterID { get; }
    string? requestKey { get; }

    /// <summary>Which advertisement brought the player.</summary>
    string marker { get; }
    string userApiKey { get; }
    string userLocale { get; }

    void getPlayerData(Action<SocialProfile> onLoaded);
    void getProfiles(List<string> uids, IReadOnlyList<string> fields, Action<List<SocialProfile>> onLoaded);
    void getProfilesWithDefaultFields(List<string> uids, Action<List<SocialProfile>> onLoaded);
    void loadFriends(FriendState state, Action<List<string>> onLoaded, Action<string> onError);
    bool hasAccessToSocialImage(SocialPlatform platform);
    bool supportsProfileEditing { get; }
    bool supportsFriends { get; }

    /// <summary>The player can write something there that all friends see.</summary>
    bool isSupportsWall => false;

    /// <summary>How this network calls writing there.</summary>
    string shareText => GameContext.text["btnSocialShare"];
    bool friendsHaveProfiles { get; }
    bool checkTutorialUser { get; }

    /// <summary>Shows a paper of the publisher, such as "legal".</summary>
    void openPublisherDocument(string type);
    void openCommunityPage();
    void checkProfanity(string text, Action<string?>? onComplete, Action<string>? onError);
}
