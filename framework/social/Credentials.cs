namespace engine.core.social;

/// <summary>What a player logs in with.</summary>
public sealed class Credentials
{
    public string? userID { get; set; }
    public string? token { get; set; }
    public AuthMethod method { get; set; }
    public SocialPlatform socialPlatform { get; set; }
}
