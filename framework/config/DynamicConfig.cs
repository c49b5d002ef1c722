using engine.core.gameobject.generates;

namespace engine.core.config;

/// <summary>The configuration that the game fetches at every start.</summary>
public abstract class DynamicConfig
{
    /// <summary>"game_settings" of the configuration.</summary>
    protected Json _gameSettingsData = Json.empty;
    public Json gameSettings => _gameSettingsData;

    /// <summary>Every item record, under its name and under its id.</summary>
    public Dictionary<string, ItemMeta> allItemsByName { get; protected set; } = [];
    public Dictionary<int, ItemMeta> allItemsById { get; protected set; } = [];

    /// <summary>Ids of the products.</summary>
    public Json allProductItems { get; protected set; } = Json.empty;

    /// <summary>What the shop sells where, and the story's characters.</summary>
    public Json shopDepartments { get; protected set; } = Json.empty;

    public string configRevision { get; protected set; } = "";
    public string assetRevision { get; protected set; } = "none1";
    public Json revisions { get; protected set; } = Json.empty;

    /// <summary>The first callback tells whether a new configuration was fetched.</summary>
    public virtual void loadAndInit(Action<bool> onComplete, Action<string> onError) => onComplete(false);

    /// <summary>Puts item and quest records into the player's language.</summary>
    public virtual void translateMetaData()
    {
    }

    public virtual Json getModelMeta(string modelId) => Json.empty;
}
