using engine.core.managers.random;

namespace engine.core.social;

/// <summary>The login server's answer.</summary>
public sealed class LoginInfo
{
    public string? authKey { get; set; }
    public string? farmID { get; set; }

    /// <summary>The farm was made by this login.</summary>
    public bool isNewRegistration { get; set; }

    /// <summary>What the server says for every session is kept before anything else is read: the player's language, and the secret of their shared rolls.</summary>
    public static LoginInfo fromJSON(Json answer)
    {
        var storage = GameContext.localStorageProvider;
        bool hasJustChosen = storage.lastLocalizationRev == ""; // another language, of which the server may not have heard yet
        if (!hasJustChosen && answer.getTextOrNull("user_lang") is { Length: > 0 } language)
            storage.userLocale = language;
        if (answer.getTextOrNull("roll_salt") is { } salt)
            RandomManager.instance.salt = salt;
        return new()
        {
            farmID = answer.getTextOrNull("farm_id"),
            authKey = answer.getTextOrNull("auth_key"),
            isNewRegistration = answer["is_new_registration"].asText() is "true" or "1",
        };
    }
}
