namespace engine.core.social.wrappers.dr;

/// <summary>What the network's page was opened with.</summary>
public sealed class DrPlatformParams
{
    public string? appId { get; init; }
    public string? userId { get; init; }
    public string? userApiKey { get; init; }
    public string? authKey { get; init; }
    public string? requestKey { get; init; }
    public string? goHomeUrl { get; init; }
    public string? inviterId { get; init; }
    public string? wallType { get; init; }
    public string? groupBonus { get; init; }
    public string? userReturn { get; init; }

    /// <summary>The page for phones has no windows of the network's.</summary>
    public bool isMobileVersion { get; init; }
}
