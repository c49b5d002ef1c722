namespace engine.core.world;

/// <summary>
/// How many objects of a kind stand on the map, and the ids that objects get: negative ones for what only this client
/// knows, and the server's next one for what the player creates.
/// </summary>
public class WorldObjectsManager : IGameUpdatePipeline
{
    private readonly HashSet<int> _freeIDS = [];
    private readonly HashSet<int> _placedItems = [];
    private Dictionary<string, int>? _hashCount;
    private Json _elsewhere = Json.empty;
    private int _lastItemId;

    public WorldObjectsManager() => GameRoot.onlyOne<WorldObjectsManager>("Attempt to reinitialise singleton.");

    public static WorldObjectsManager instance => GameRoot.single<WorldObjectsManager>();

    public virtual void loadState(GameAction action)
    {
        if (action.gameDataXmlAttrs is not { } attributes)
            return;
        if (attributes.find("last_game_item_id")?.value?.Trim() is { Length: > 0 } id)
            _lastItemId = NumberHelper.IntParse(id);
        if (attributes.find("placed_items")?.value is { } placed)
            _placedItems.UnionWith(Json.parse(placed).Select(item => item.asInt()));
        if (attributes.find("placed_elsewhere")?.value is { } elsewhere)
            _elsewhere = Json.parse(elsewhere);
    }

    // ---- counts ----

    public void reset() => _hashCount = null;

    public void registerObject(ObjectBase obj)
    {
        foreach (string key in keysOf(obj.meta))
            register(key);
    }

    public void unRegisterObject(ObjectBase obj)
    {
        foreach (string key in keysOf(obj.meta))
            unRegister(key);
    }

    public void register(string attrRegister)
    {
        _hashCount ??= [];
        _hashCount[attrRegister] = _hashCount.GetValueOrDefault(attrRegister) + 1;
    }

    public void unRegister(string attrRegister)
    {
        if (_hashCount?.TryGetValue(attrRegister, out int count) != true)
            return;
        _hashCount[attrRegister] = count - 1;
        if (count < 0 && GameContext.gameManager.userManager.player.isDeveloper)
            throw new InvalidOperationException("remove duplicate object id hash");
    }

    /// <summary>A kind whose limit has the name of its class is counted once.</summary>
    private static HashSet<string> keysOf(ItemMeta meta)
    {
        HashSet<string> keys = [meta.id.ToString(CultureInfo.InvariantCulture), meta.superClass ?? ""];
        if (meta.objectTypeLimit.has("name"))
            keys.Add(meta.objectTypeLimit.getText("name"));
        return keys;
    }

    /// <summary>Under a type id, a class, the name of a type limit, or a task tag.</summary>
    public int getWorldObjectsCountByTypeId(string typeId)
    {
        if (_hashCount == null)
            return 0;
        return _hashCount.TryGetValue(typeId, out int count) ? count : GameContext.world.objects.countByTaskTag(typeId);
    }

    /// <summary>On all of the player's other locations. Nothing changes there while he is here.</summary>
    public int getCountElsewhere(string key) => _elsewhere.getInt(key);

    /// <summary>Of several keys together, those under fog included.</summary>
    public int getWorldObjectsCountByTypeIds(string typeIds)
    {
        if (_hashCount == null)
            return 0;
        int sum = 0;
        foreach (string key in typeIds.Split(','))
        {
            sum += getWorldObjectsCountByTypeId(key);
            if (_hashCount.ContainsKey(key) && int.TryParse(key, CultureInfo.InvariantCulture, out int id))
                sum += GameContext.world.objects.getFogObjectsByTypeId(id).Count;
        }
        return sum;
    }

    public int getWorldObjectsCountByResource(string resName) => getWorldObjectsCountByTypeId(resName);

    public int getWorldObjectsCountWithFutureStages(ItemMeta item) => Limits.countWithFutureStages(FarmFacts.instance, item);

    /// <summary>Whether and how often a type exists anywhere: on the map, as an equivalent, as a later stage, or ordered.</summary>
    public int getTotalObjectsCountByTypeId(int typeId, bool ignoreQueue = false, bool withCountProduce = true) =>
        Limits.totalCount(FarmFacts.instance, ObjectManager.getMetaById(typeId), !ignoreQueue, withCountProduce);

    // ---- ids ----

    /// <summary>An id for something that the server doesn't know yet, or never will.</summary>
    public int getNextFreeId()
    {
        int id = -1;
        while (!_freeIDS.Add(id))
            id--;
        return id;
    }

    public void releaseFreeId(int id) => _freeIDS.Remove(id);

    /// <summary>The id that the server will give to the object that is being created.</summary>
    public int getNextItemId() => ++_lastItemId;

    // ---- what is announced only once ----

    public void onPlaceItemOnField(int itemID)
    {
        var item = ObjectManager.getMetaById(itemID);
        if (!item.postOnCreate || isPlacedJustForOnce(itemID))
            return;
        _placedItems.Add(itemID);
        var manager = GameContext.gameManager;
        manager.notifyManager?.sendGameRequest("building_post", manager.userManager.player, parameters: new URLVariables("itemName", item.itemName));
    }

    public bool isPlacedJustForOnce(int itemID) => _placedItems.Contains(itemID);
}
