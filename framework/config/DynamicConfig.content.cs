namespace engine.core.config;

/// <summary>What stands in the configuration: records, lists and links. Set once, when the configuration is applied.</summary>
public abstract partial class DynamicConfig
{
    /// <summary>For models that nobody described.</summary>
    public readonly Json EMPTY_META = Json.obj(("sounds", Json.obj()), ("animations", Json.obj()), ("effects", Json.obj()), ("filters", Json.obj()));

    private Json _allModelsMeta = Json.empty;
    private List<string>? _developersIds;

    /// <summary>"game_settings" of the configuration.</summary>
    protected Json _gameSettingsData = Json.empty;

    public Json gameSettings => _gameSettingsData;

    // ---- records ----

    public Dictionary<string, ItemMeta> allItemsByName { get; protected set; } = [];
    public Dictionary<int, ItemMeta> allItemsById { get; protected set; } = [];
    public Dictionary<string, TaskMeta> allTasksByName { get; protected set; } = [];
    public Dictionary<int, TaskMeta> allTasksById { get; protected set; } = [];

    /// <summary>The items that carry a tag, by the tag.</summary>
    public IReadOnlyDictionary<string, List<string>> optimizedTaskTags { get; private set; } = new Dictionary<string, List<string>>();

    public ItemMeta? getItemMetaById(int id) => allItemsById.GetValueOrDefault(id);
    public ItemMeta? getItemMetaByName(string? name) => name == null ? null : allItemsByName.GetValueOrDefault(name);
    public bool hasTaskWithId(int id) => allTasksById.ContainsKey(id);
    public TaskMeta getTaskById(int id) => allTasksById[id];
    public TaskMeta? getTaskByName(string? name) => name == null ? null : allTasksByName.GetValueOrDefault(name);
    public bool hasTaskTagWithName(string? tag) => tag != null && optimizedTaskTags.ContainsKey(tag);
    public List<string> getTaskByTagName(string tag) => optimizedTaskTags[tag];

    /// <summary>How a model sounds, moves and looks, by the name of its file.</summary>
    public virtual Json getModelMeta(string modelPath) =>
        _allModelsMeta[UrlHelper.getFileNameWithoutExtension(modelPath)] is { isObject: true } found ? found : EMPTY_META;

    /// <summary>Puts item and quest records into the player's language.</summary>
    public virtual void translateMetaData()
    {
        foreach (var item in allItemsByName.Values)
            GameContext.text.translateItem(item);
        foreach (var task in allTasksById.Values)
            GameContext.text.translateTask(task);
    }

    // ---- lists ----

    /// <summary>What the shop sells where, and the story's characters.</summary>
    public Json shopDepartments { get; protected set; } = Json.empty;

    /// <summary>Ids of the products.</summary>
    public Json allProductItems { get; protected set; } = Json.empty;

    public Json freeGiftItems { get; private set; } = Json.empty;
    public Json unionFreeGiftItems { get; private set; } = Json.empty;
    public Json stickerItems { get; private set; } = Json.empty;
    public Json allUnlocks { get; private set; } = Json.empty;
    public List<int> allBuffTypes { get; private set; } = [];
    public Json allFactions { get; private set; } = Json.empty;

    // ---- languages, links and networks ----

    /// <summary>The languages that the settings window offers.</summary>
    public Json availableLocales { get; private set; } = Json.empty;

    /// <summary>The pages of this game and its sisters, by the game's name.</summary>
    public Dictionary<string, GameUrlsConfig> gameUrls { get; private set; } = [];

    /// <summary>What a player may log in with.</summary>
    public Dictionary<SocialPlatform, SocialPlatformConfig> socialPlatforms { get; private set; } = [];

    public IReadOnlyList<string> developersIds => _developersIds ??= textsOf(_gameSettingsData["developers_ids"]);

    // ---- applying ----

    /// <summary>Takes over the whole document. The start does it once, after it has chosen which document that is.</summary>
    public void apply(Json config)
    {
        var items = new ItemCatalog<ItemMeta>(source => new ItemMeta(source)).read(config["items_by_name"]);
        (allItemsByName, allItemsById) = (items.byName, items.byId);
        optimizedTaskTags = config["optimized_task_tags"].members.ToDictionary(tag => tag.Key, tag => textsOf(tag.Value));

        allTasksByName = [];
        allTasksById = [];
        foreach (var source in config["tasks_by_id"])
        {
            var task = new TaskMeta(source);
            allTasksByName[task.qname ?? ""] = task;
            allTasksById[task.id] = task;
        }

        _allModelsMeta = config["models_meta"];
        shopDepartments = objectOf(config, "shop_departments");
        allProductItems = arrayOf(config, "all_products_items");
        freeGiftItems = arrayOf(config, "free_gift_items");
        unionFreeGiftItems = arrayOf(config, "union_free_gift_items");
        stickerItems = arrayOf(config, "sticker_items");
        allUnlocks = arrayOf(config, "all_unlocks");
        allBuffTypes = config["all_buff_types"].Select(type => type.asInt()).ToList();
        allFactions = arrayOf(config, "all_factions");

        _gameSettingsData = config["game_settings"];
        _developersIds = null;
        availableLocales = objectOf(_gameSettingsData, "available_locales");
        loadSpecificData(config);
        gameUrls = _gameSettingsData["game_urls"].members.ToDictionary(game => game.Key, game => new GameUrlsConfig(game.Key, game.Value));
        socialPlatforms = [];
        addPlatforms("social_platforms");
        addPlatforms("new_social_platforms");
    }

    /// <summary>What only the game itself reads.</summary>
    protected virtual void loadSpecificData(Json parsedData)
    {
    }

    private void addPlatforms(string key)
    {
        foreach (var (name, source) in _gameSettingsData[key].members)
        {
            if (EnumHelper.parseOrNull<SocialPlatform>(name) is { } platform)
                socialPlatforms[platform] = new SocialPlatformConfig(platform, source);
        }
    }

    private static List<string> textsOf(Json list) => list.Select(text => text.asText()).ToList();
    protected static Json objectOf(Json from, string key) => from[key] is { isObject: true } found ? found : Json.empty;
    protected static Json arrayOf(Json from, string key) => from[key] is { isArray: true } found ? found : Json.empty;
}
