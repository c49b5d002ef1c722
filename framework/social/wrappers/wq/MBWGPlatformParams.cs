namespace engine.core.social.wrappers.wq;

/// <summary>What Mobage's page was opened with.</summary>
public class MBWGPlatformParams
{
    public string? authKey { get; init; }
    public bool hasApp { get; init; }
    public string? displayName { get; init; }
    public string? userID { get; init; }
    public string? profileImageURL { get; init; }
    public string? profileURL { get; init; }
    public int age { get; init; }
    public string? dateOfBirth { get; init; }
    public int gender { get; init; }
}

/// <summary>Mixi's page is opened with the same.</summary>
public sealed class MXWGPlatformParams : MBWGPlatformParams;
