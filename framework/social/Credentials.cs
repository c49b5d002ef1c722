namespace engine.core.social;

/// <summary>What a player logs in with.</summary>
public sealed class Credentials
{
    public string? userID { get; set; }

    /// <summary>The secret that proves who he is.</summary>
    public string? token { get; set; }

    public AuthMethod method { get; set; }
    public SocialPlatform socialPlatform { get; set; }

    public static Credentials fromJSON(Json json) => new()
    {
        userID = json.getTextOrNull("userID"),
        token = json.getTextOrNull("token"),
        method = EnumHelper.parse<AuthMethod>(json.getText("method")),
        socialPlatform = EnumHelper.parse<SocialPlatform>(json.getText("socialPlatform")),
    };

    public Json toJSON() =>
        Json.obj(("userID", userID), ("token", token), ("method", method.ToString()), ("socialPlatform", socialPlatform.ToString()));

    /// <summary>For logs, so without the secret.</summary>
    public override string ToString() => $"userID: {userID}, method: {method}, socialPlatform: {socialPlatform}";
}
