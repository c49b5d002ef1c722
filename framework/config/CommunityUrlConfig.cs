namespace engine.core.config;

/// <summary>A button that leads to one of the game's communities.</summary>
public sealed class CommunityUrlConfig(Json source)
{
    public string? l10nKey { get; } = source.getTextOrNull("text");
    public string? buttonImagePath { get; } = source.getTextOrNull("icon_path");
    public string? url { get; } = source.getTextOrNull("url");

    public string localizedText => GameContext.text[l10nKey ?? ""];
}
