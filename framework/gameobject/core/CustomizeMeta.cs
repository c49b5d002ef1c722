namespace engine.core.gameobject.core;

/// <summary>One look that a building can take: its own model, size, texts and prices.</summary>
public class CustomizeMeta
{
    [Key("model_name")] public string modelName = "";
    public int height;
    public int width;
    [Key("icon_name")] public string iconName = "";
    [NotRead] public string description = "";
    [NotRead] public string descriptionText = "";

    /// <summary>Empty: the item's own rule holds. "0": it doesn't turn.</summary>
    public string rotate = "";
    [Key("is_premium_item")] public bool isPremiumItem;
    [Key("object_states")] public Json objectStates = Json.empty;
    [NotRead] public Json drop = Json.empty;

    public static CustomizeMeta? load(Json? cfg)
    {
        if (cfg == null || cfg.isNull)
            return null;
        var skin = RecordReader.make<CustomizeMeta>(cfg);
        skin.description = GameContext.text[cfg.getText("description_key")];
        skin.descriptionText = GameContext.text[cfg.getText("description_text_key")];
        skin.drop = skin.objectStates[0]["drop"];
        return skin;
    }
}
