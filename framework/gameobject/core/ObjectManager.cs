namespace engine.core.gameobject.core;

/// <summary>
/// Item records by id and name, and the objects made from them. A record names its class in the way of configuration files,
/// "garden_bed_base"; that class is looked for in the game first, then in the framework.
/// </summary>
public static class ObjectManager
{
    private const string COMMON = "engine.core.gameobject.objects.";
    private const string CORE = "engine.core.gameobject.core.";

    private sealed class Settings
    {
        public Type? uiClass;
        public string objectsPath = "";
        public readonly Dictionary<string, Type?> typesCache = [];
        public readonly Dictionary<int, ObjectBase?> prototypes = [];
        public readonly Dictionary<string, ItemMeta?> firstByTag = [], firstByClass = [];
    }

    private static readonly Dictionary<string, Type> CLASSES = findClasses();

    private static Settings settings => GameRoot.single<Settings>();

    /// <summary>The class of the overlay that every map object gets.</summary>
    public static Type? OBJECT_UI_CLASS_TYPE { get => settings.uiClass; set => settings.uiClass = value; }

    /// <summary>Where the game's own classes are, with a dot at the end.</summary>
    public static string PROJECT_OBJECTS_PATH { get => settings.objectsPath; set => settings.objectsPath = value; }

    public static void init(string projectObjectsPath) => PROJECT_OBJECTS_PATH = projectObjectsPath;

    private static IEnumerable<ItemMeta> allItems => GameContext.dynamicConfig?.allItemsByName.Values ?? Enumerable.Empty<ItemMeta>();

    // ---- records ----

    /// <summary>Never none: a type that is not configured has a new, empty record.</summary>
    public static ItemMeta getMetaById(int id) => GameContext.dynamicConfig?.allItemsById.GetValueOrDefault(id) ?? new ItemMeta();

    public static ItemMeta? getMetaByName(string? itemName) =>
        itemName == null ? null : GameContext.dynamicConfig?.allItemsByName.GetValueOrDefault(itemName);

    public static bool hasItemMeta(int typeId) => GameContext.dynamicConfig?.allItemsById.ContainsKey(typeId) == true;

    // ---- classes ----

    /// <summary>The class for an item's name, or for a plain class name.</summary>
    public static Type? getClassByName(string name)
    {
        var cache = settings.typesCache;
        if (cache.TryGetValue(name, out var known))
            return known;
        var item = getMetaByName(name);
        string? bound = item == null ? null : WorldConfig.classesById.GetValueOrDefault(item.id);
        string className = bound ?? StringHelper.toCamelCase(item?.superClass ?? name, true);
        return cache[name] = find(PROJECT_OBJECTS_PATH + className) ?? find(COMMON + className) ?? (item == null ? null : find(CORE + className));
    }

    private static Type? find(string fullName) => CLASSES.GetValueOrDefault(fullName);

    /// <summary>Everything that configuration can name: what is made from an id alone.</summary>
    private static Dictionary<string, Type> findClasses() => AppDomain.CurrentDomain.GetAssemblies()
        .Where(assembly => assembly.GetName().Name is { } name && (name.StartsWith("engine.core", StringComparison.Ordinal) || name.StartsWith("larkmoor", StringComparison.Ordinal)))
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => !type.IsAbstract && (type.IsAssignableTo(typeof(ObjectTypeBase)) || type.IsAssignableTo(typeof(TaskBase))) && type.GetConstructor([typeof(int)]) != null)
        .ToDictionary(type => type.FullName!);

    // ---- objects ----

    /// <summary>Whatever the item's record names. None for a class that nobody knows.</summary>
    public static object? createNewObject(int itemId) =>
        getClassByName(getMetaById(itemId).itemName) is { } type ? Activator.CreateInstance(type, itemId) : null;

    /// <summary>An object whose class nobody knows still stands on the map, as a plain one.</summary>
    public static ObjectBase createNewObjectBase(int itemId)
    {
        if (createNewObject(itemId) is ObjectBase made)
            return made;
        var meta = getMetaById(itemId);
        Log.w($"No class \"{meta.superClass}\" for item {itemId} {meta.itemName}", LogTag.WORLD);
        return new ObjectBase(itemId);
    }

    /// <summary>A piece of a puzzle. None for an item that is something else.</summary>
    public static MiniObjectBase? createNewMiniObjectBase(int itemId) => createNewObject(itemId) as MiniObjectBase;

    /// <summary>A quest, by the name of its class. None for a class that nobody knows.</summary>
    public static TaskBase? createTaskObject(string className, int id) =>
        getClassByName(className) is { } type && type.IsAssignableTo(typeof(TaskBase)) ? (TaskBase)Activator.CreateInstance(type, id)! : null;

    /// <summary>An object that answers questions about its kind and never stands on the map.</summary>
    public static ObjectBase? getObjectBaseCacheById(int typeId)
    {
        var prototypes = settings.prototypes;
        return prototypes.TryGetValue(typeId, out var known) ? known : prototypes[typeId] = hasItemMeta(typeId) ? createNewObjectBase(typeId) : null;
    }

    // ---- who makes what ----

    public static List<ItemMeta> getAllProducerTypes(int productId) => [.. allItems.Where(item => produces(item, productId))];

    private static bool produces(ItemMeta item, int productId) => item.canProduce
        ? (getObjectBaseCacheById(item.id) as ICanProduce)?.canProduce(productId) == true
        : canCreateItem(item, productId) || canGiveItemAsReward(item, productId);

    public static bool canCreateItem(ItemMeta producer, int productId) => getMetaByName(producer.shopProduct)?.id == productId && productId != 0;

    public static bool canGiveItemAsReward(ItemMeta producer, int productId)
    {
        if (producer.rewardItem is { Length: > 0 } reward)
        {
            if (getMetaByName(reward) is not { } item)
                Log.w(reward, LogTag._);
            else if (item.id == productId)
                return true;
        }
        string name = getMetaById(productId).itemName;
        return name != "" && producer.otherRewardItems?.Split(',').Contains(name) == true;
    }

    // ---- kinds ----

    public static List<ItemMeta> getAllMetasByTaskTag(string? tag) => GameContext.dynamicConfig?.hasTaskTagWithName(tag) == true
        ? [.. GameContext.dynamicConfig.getTaskByTagName(tag!).Select(getMetaByName).OfType<ItemMeta>()]
        : [];

    public static ItemMeta? getFirstMetaByTaskTag(string tag) =>
        settings.firstByTag.TryGetValue(tag, out var known) ? known : settings.firstByTag[tag] = getAllMetasByTaskTag(tag).FirstOrDefault();

    public static List<ItemMeta> getAllMetasByClassName(string className) => [.. allItems.Where(item => item.superClass == className)];

    public static ItemMeta? getFirstMetaByClassName(string className) =>
        settings.firstByClass.TryGetValue(className, out var known) ? known : settings.firstByClass[className] = getAllMetasByClassName(className).FirstOrDefault();

    // ---- stages of a building ----

    public static ItemMeta? getBuildingPreviousStage(string itemName) =>
        allItems.FirstOrDefault(item => item.produceBuild?.Split([',', '"'], StringSplitOptions.RemoveEmptyEntries).Contains(itemName) == true);

    /// <summary>From the nearest one back to the first. Stages that lead in a circle are listed once.</summary>
    public static List<ItemMeta> getAllBuildingsStages(string itemName) => follow(getBuildingPreviousStage(itemName), stage => getBuildingPreviousStage(stage.itemName));

    /// <summary>From the next one on.</summary>
    public static List<ItemMeta> getAllBuildingsFutureStages(ItemMeta building) => follow(next(building), next, building);

    private static ItemMeta? next(ItemMeta stage) =>
        stage.needCountProduce && stage.produceBuild != stage.itemName ? getMetaByName(stage.produceBuild) : null;

    private static List<ItemMeta> follow(ItemMeta? stage, Func<ItemMeta, ItemMeta?> step, ItemMeta? start = null)
    {
        var stages = new List<ItemMeta>();
        for (; stage != null && stage != start && !stages.Contains(stage); stage = step(stage))
            stages.Add(stage);
        return stages;
    }

    // ---- looking through the records of a server that no build has checked ----

    public static void checkItems()
    {
        Log.w("start check items", LogTag._);
        foreach (var item in allItems)
            checkUnexistanceItems(item);
    }

    /// <summary>Writes into the log what the item's lists give and nobody knows.</summary>
    /// <returns>True for an item without states, which gives nothing.</returns>
    public static bool checkUnexistanceItems(ItemMeta item)
    {
        if (!item.objectStates.isArray)
            return true;
        var given = item.objectStates.SelectMany(state => state.members).SelectMany(part => part.Value.members).SelectMany(list => list.Value)
            .SelectMany(entry => entry["items"]).SelectMany(items => items.members);
        foreach (var (name, _) in given)
        {
            if (getMetaByName(name) == null)
                Log.e($"missed item : {name}; from config of {item.itemName}", LogTag._);
        }
        return false;
    }
}
