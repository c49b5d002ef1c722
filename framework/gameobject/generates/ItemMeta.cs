namespace engine.core.gameobject.generates;

/// <summary>The record of an item kind.</summary>
public class ItemMeta
{
    public int id { get; set; }
    public string? itemName { get; set; }

    /// <summary>The model's id.</summary>
    public string? meta { get; set; }
}
