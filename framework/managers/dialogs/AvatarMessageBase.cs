namespace engine.core.managers.dialogs;

/// <summary>One thing that a character says.</summary>
public abstract class AvatarMessageBase(string? text, ItemMeta? avatar)
{
    protected readonly string _text = text ?? "";

    public abstract string text { get; }
    public ItemMeta? avatar { get; } = avatar;

    /// <summary>The character's picture for a place of that kind.</summary>
    public string? imageUrl(IconType type) => GameContext.charactersHelper.getCharacterIconURL(avatar, type);
}
