namespace engine.core.rules;

/// <summary>All item records of a configuration, by name and by id. Of two with one name (or id) the later one counts.</summary>
public sealed class ItemCatalog<T>(Func<Json, T> make) where T : ItemRecord
{
    public Dictionary<string, T> byName { get; } = [];
    public Dictionary<int, T> byId { get; } = [];

    public ItemCatalog<T> read(Json itemsByName)
    {
        foreach (var source in itemsByName)
        {
            var record = make(source);
            byName[record.itemName] = record;
            byId[record.id] = record;
        }
        return this;
    }
}
