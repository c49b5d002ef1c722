using engine.core.gameobject.generates;

namespace engine.core.managers.dialogs;

/// <summary>One thing that a character says.</summary>
public abstract class AvatarMessageBase(string text, ItemMeta? avatarMeta)
{
    protected readonly string _text = text;

    public virtual string text => _text;
    public ItemMeta? avatarMeta { get; } = avatarMeta;
}
