namespace engine.core.social;

/// <summary>The login server's answer.</summary>
public sealed class LoginInfo
{
    public string? authKey { get; set; }
    public string? farmID { get; set; }
}
