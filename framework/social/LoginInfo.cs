namespace engine.core.social;

/// <summary>The login server's answer.</summary>
public sealed class LoginInfo
{
    public string? authKey { get; set; }
    public string? farmID { get; set; }

    /// <summary>The farm was made by this login.</summary>
    public bool isNewRegistration { get; set; }

    /// <summary>The server's word on the player's language is kept before anything else is read.</summary>
    public static LoginInfo fromJSON(Json answer)
    {
        if (answer.getTextOrNull("user_lang") is { Length: > 0 } language)
            GameContext.localStorageProvider.userLocale = language;
        return new()
        {
            farmID = answer.getTextOrNull("farm_id"),
            authKey = answer.getTextOrNull("auth_key"),
            isNewRegistration = answer["is_new_registration"].asText() is "true" or "1",
        };
    }
}
