namespace engine.core.managers.credits;

/// <summary>Who made a part of the game, under a name and perhaps with a page of his own.</summary>
public sealed class DeveloperData(string alias, Json source)
{
    public string alias { get; } = alias;
    public string description { get; } = GameContext.text[source.getText("name_key")];
    public string? instagramLink { get; } = source.getTextOrNull("instagram_link");
    public bool hasInstagram => !string.IsNullOrEmpty(instagramLink);
}
