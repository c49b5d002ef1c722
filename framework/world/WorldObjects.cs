/*
 * Holds the registered map objects by id and, beside that, in four indexes by type id, item name,
 * class and task tag. Add and Remove change all five together, and the lookups read an index where
 * one fits or walk all objects. Name, tag and class lookups with opened set keep only what
 * isReachable accepts. The fog methods use none of this and scan the world's own fog items at each
 * call. Which object makes an item is left to subclasses through isProducer.
 */
using engine.core.gameobject.support;

namespace engine.core.world;

/// <summary>
/// The registered objects, found by id, type, name, tag and class without a search: quests, shops and help ask for them
/// after every command. With <c>opened</c> only those count that the player can reach.
/// </summary>
public abstract class WorldObjects
{
    /// <summary>
    /// The record under which each id was filed. Remove takes its keys from here, so an object that
    /// has been given another meta since Add still leaves the lists it was put in.
    /// </summary>
    private readonly Dictionary<int, ItemMeta> _filedAs = [];
    private readonly Drawers<int> _byType = new();
    private readonly Drawers<string> _byName = new();
    private readonly Drawers<Type> _byClass = new();
    private readonly Drawers<string> _byTag = new();

    public Dictionary<int, ObjectBase> objects { get; } = [];
    public IReadOnlyDictionary<string, List<ObjectBase>> objectsByTaskTag => _byTag.all;

    /// <summary>Whether the object makes the item, or could.</summary>
    public abstract bool isProducer(ObjectBase obj, int producedItemID, bool opened);

    // ---- keeping ----

    public virtual bool Contains(ObjectBase obj) => objects.ContainsKey(obj.objectDBID);

    public virtual void Add(ObjectBase obj)
    {
        // An id that is already held changes nothing, even if another instance brings it, so the
        // indexes are filled once per id.
        if (!objects.TryAdd(obj.objectDBID, obj))
            return;
        var meta = obj.meta;
        _filedAs[obj.objectDBID] = meta;
        _byType.put(meta.id, obj);
        _byName.put(meta.itemName, obj);
        _byClass.put(obj.GetType(), obj);
        foreach (string tag in meta.taskTagsAsList)
            _byTag.put(tag, obj);
    }

    public virtual void Remove(ObjectBase obj)
    {
        // Goes by id, not by instance: held is the object that was added, and it is the one taken
        // from the lists. An unknown id ends here.
        if (!objects.Remove(obj.objectDBID, out var held) || !_filedAs.Remove(obj.objectDBID, out var meta))
            return;
        _byType.take(meta.id, held);
        _byName.take(meta.itemName, held);
        _byClass.take(held.GetType(), held);
        foreach (string tag in meta.taskTagsAsList)
            _byTag.take(tag, held);
    }

    // ---- objects on the map ----

    public virtual ObjectBase? getById(int id) => objects.GetValueOrDefault(id);

    /// <summary>
    /// The one added earliest among those still present, or null.
    /// </summary>
    public virtual ObjectBase? getFirstByTypeID(int typeID) => _byType.get(typeID).FirstOrDefault();

    /// <summary>
    /// A copy, so the caller may add or remove objects while looping over it.
    /// </summary>
    public virtual List<ObjectBase> getAllByTypeID(int typeID) => [.. _byType.get(typeID)];

    /// <summary>
    /// Compares the object's own x and y only: another tile of a large footprint finds nothing.
    /// </summary>
    public virtual ObjectBase? getFirstByCoords(int x, int y) => objects.Values.FirstOrDefault(obj => obj.x == x && obj.y == y);

    public virtual ObjectBase? getFirstByItemName(string name, bool opened = false) => _byName.get(name).Find(obj => counts(obj, opened));

    public virtual List<ObjectBase> getObjectsByItemName(string itemName, bool opened = false) => pick(_byName.get(itemName), opened);

    public virtual ObjectBase? getFirstByQuestTag(string tag, bool opened = false) => _byTag.get(tag).Find(obj => counts(obj, opened));

    public virtual List<ObjectBase> getObjectsByTaskTag(string tag, bool opened = false) => pick(_byTag.get(tag), opened);

    /// <summary>Exactly of that class.</summary>
    public virtual List<ObjectBase> getAllByClass(Type objectClass, bool opened = false) => pick(_byClass.get(objectClass), opened);

    public virtual List<ObjectBase> getProducers(int typeId, bool opened) => [.. objects.Values.Where(obj => isProducer(obj, typeId, opened))];

    /// <summary>
    /// Runs over the live dictionary as the caller enumerates, so an Add inside that loop makes it
    /// throw.
    /// </summary>
    public virtual IEnumerable<ObjectBase> getHighObjects() => objects.Values.Where(obj => obj.meta.isHighObject);

    /// <summary>How many there are, without a list.</summary>
    public int countByItemName(string itemName) => _byName.get(itemName).Count;

    /// <summary>
    /// Includes unreachable objects. WorldObjectsManager falls back on it for keys that it has no
    /// counter for.
    /// </summary>
    public int countByTaskTag(string tag) => _byTag.get(tag).Count;

    /// <summary>
    /// Both branches build a new list, which keeps callers from changing an index or the shared
    /// empty list.
    /// </summary>
    private static List<ObjectBase> pick(List<ObjectBase> list, bool opened) => opened ? list.FindAll(isReachable) : [.. list];

    private static bool counts(ObjectBase obj, bool opened) => !opened || isReachable(obj);

    protected static bool isReachable(ObjectBase obj) => obj.isAccessibleOutExtension || GameContext.world.isInField(obj.x, obj.y);

    // ---- objects still under fog ----

    private static IEnumerable<PseudoFogItem> fogItems => GameContext.world.objectsFogItems.Values;

    public PseudoFogItem? getFirstFogObjectByItemName(string itemName) => fogItems.FirstOrDefault(item => item.meta.itemName == itemName);

    public List<PseudoFogItem> getFogObjectsByItemName(string itemName) => [.. fogItems.Where(item => item.meta.itemName == itemName)];

    public PseudoFogItem? getFirstFogObjectsByTaskTag(string tag) => fogItems.FirstOrDefault(item => hasTag(item, tag));

    public List<PseudoFogItem> getFogObjectsByTaskTag(string tag) => [.. fogItems.Where(item => hasTag(item, tag))];

    /// <summary>
    /// WorldObjectsManager adds this count to that of the registered objects, since fog items are
    /// in none of the indexes.
    /// </summary>
    public List<PseudoFogItem> getFogObjectsByTypeId(int metaID) => [.. fogItems.Where(item => item.meta.id == metaID)];

    public List<PseudoFogItem> getFogProducers(int typeId) => [.. fogItems.Where(item => isFogProducer(item, typeId))];

    public virtual bool isFogProducer(PseudoFogItem pseudoFogItem, int producedItemID) => gives(pseudoFogItem.meta, producedItemID);

    private static bool hasTag(PseudoFogItem item, string tag) => item.meta.taskTags.count > 0 && item.meta.taskTagsAsHash.Contains(tag);

    /// <summary>The item's record says that the product comes from it.</summary>
    protected static bool gives(ItemMeta meta, int producedItemID) =>
        ObjectManager.getMetaByName(meta.shopProduct)?.id == producedItemID || ObjectManager.getMetaByName(meta.rewardItem)?.id == producedItemID;

    /// <summary>Objects by one of their traits, in the order in which they came.</summary>
    private sealed class Drawers<TKey> where TKey : notnull
    {
        /// <summary>
        /// Shared by the lookups that miss. Nothing may be added to it, or that object would turn
        /// up under every missing key.
        /// </summary>
        private static readonly List<ObjectBase> NOTHING = [];

        public Dictionary<TKey, List<ObjectBase>> all { get; } = [];

        /// <summary>
        /// Hands out the live list, so the outer class copies it or only reads it.
        /// </summary>
        public List<ObjectBase> get(TKey key) => all.GetValueOrDefault(key) ?? NOTHING;

        public void put(TKey key, ObjectBase obj)
        {
            if (!all.TryGetValue(key, out var list))
                all[key] = list = [];
            list.Add(obj);
        }

        /// <summary>
        /// An emptied list stays under its key: after the only object tagged "a" is taken, all
        /// still has "a", with a count of 0.
        /// </summary>
        public void take(TKey key, ObjectBase obj) => all.GetValueOrDefault(key)?.Remove(obj);
    }
}
