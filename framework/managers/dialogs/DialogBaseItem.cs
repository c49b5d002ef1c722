/*
 * Looks up a talk's settings by its id and turns its configured lines into messages for the dialog
 * window.
 */
namespace engine.core.managers.dialogs;

/// <summary>A talk that the configuration describes.</summary>
public sealed class DialogBaseItem(int dialogID)
{
    public const string INFO_TEXT_KEY_ATTR = "text_key";
    public const string INFO_CHARACTER_ATTR = "character";

    private List<AvatarMessageBase>? _messages;

    public int id => dialogID;
    public ItemMeta meta => ObjectManager.getMetaById(dialogID)!;
    public bool isBig => meta.bigDialog;

    /// <summary>
    /// Built on first reading and then kept, so later readings return the same list with the texts
    /// looked up then.
    /// </summary>
    public List<AvatarMessageBase> messages => _messages ??= [.. meta.messages.Select(said => GameContext.gameManager.dialogManager.createMessage(
        GameContext.text[said.getText(INFO_TEXT_KEY_ATTR)], GameContext.charactersHelper.getCharacterByName(said.getText(INFO_CHARACTER_ATTR))))];

    /// <summary>
    /// Null unless the id is above 0 and its meta has at least one message.
    /// </summary>
    public static DialogBaseItem? find(int id) => id > 0 && ObjectManager.getMetaById(id) is { messages.count: > 0 } ? new DialogBaseItem(id) : null;
}
