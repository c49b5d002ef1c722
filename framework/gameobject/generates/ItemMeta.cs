namespace engine.core.gameobject.generates;

/// <summary>The record of an item type, with its texts in the player's language.</summary>
public class ItemMeta(Json? source = null) : ItemRecord(source)
{
    /// <summary>The item's name. A text key goes before what stands in the record.</summary>
    public string? description
    {
        get => string.IsNullOrEmpty(descriptionKey) ? storedDescription : GameContext.text[descriptionKey];
        set => storedDescription = value;
    }

    /// <summary>The long text.</summary>
    public string? descriptionText
    {
        get => string.IsNullOrEmpty(descriptionTextKey) ? storedDescriptionText : GameContext.text[descriptionTextKey];
        set => storedDescriptionText = value;
    }

    /// <summary>Its name, and below it the long text.</summary>
    public string about => $"{description}\n{descriptionText}";
}
