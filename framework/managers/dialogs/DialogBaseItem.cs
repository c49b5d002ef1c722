using engine.core.gameobject.core;
using engine.core.gameobject.generates;

namespace engine.core.managers.dialogs;

/// <summary>A talk that the configuration describes.</summary>
public sealed class DialogBaseItem(int dialogID)
{
    private List<AvatarMessageBase>? _messages;

    public int id => dialogID;
    public ItemMeta meta => ObjectManager.getMetaById(dialogID)!;
    public bool isBig => meta.bigDialog;

    public List<AvatarMessageBase> messages => _messages ??= [.. meta.messages.Select(said => GameContext.gameManager.dialogManager.createMessage(
        GameContext.text[said.getText("text_key")], GameContext.charactersHelper.getCharacterByName(said.getText("character"))))];

    public static DialogBaseItem? find(int id) => id > 0 && ObjectManager.getMetaById(id) is { messages.count: > 0 } ? new DialogBaseItem(id) : null;
}
