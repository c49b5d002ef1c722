namespace engine.core.social.interfaces;

/// <summary>The network that the player is known to.</summary>
public interface ISocialApiWrapper
{
    SocialPlatform socialPlatform { get; }
    Credentials? credentials { get; }
    bool isAdmin { get; }

    /// <summary>Whose invitation brought the player.</summary>
    string? inviterID { get; }

    /// <summary>Shows a paper of the publisher, such as "legal".</summary>
    void openPublisherDocument(string type);
    void checkProfanity(string text, Action<string?>? onComplete, Action<string>? onError);
}
