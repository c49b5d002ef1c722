namespace engine.core.config;

/// <summary>A network that a player may log in with.</summary>
public sealed class SocialPlatformConfig(SocialPlatform platform, Json source)
{
    public SocialPlatform platform { get; } = platform;
    public string? localizationKey { get; } = source.getTextOrNull("name");
    public string? iconPath { get; } = source.getTextOrNull("icon_path");

    public string localizedName => GameContext.text[localizationKey ?? ""];
}
