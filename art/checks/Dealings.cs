using larkmoor.art.content;

namespace larkmoor.art.checks;

/// <summary>Everything that any list of the content takes and gives.</summary>
public sealed class Dealings
{
    /// <param name="Of">The item, quest or setting whose list it is.</param>
    /// <param name="Unlocker">Whoever has this need not pay.</param>
    public sealed record Deal(string Item, bool IsGain, string Of, string Unlocker);

    readonly Json items;

    public List<Deal> All { get; } = [];

    public ILookup<string, Deal> Gains { get; }

    public Dealings(Configuration configuration)
    {
        items = configuration.Items;
        foreach (var part in configuration.Document.members)
            foreach (var (name, content) in part.Value.members) Read(content, part.Key == "tasks_by_id" ? content.getText("qname") : name);
        Gains = All.Where(deal => deal.IsGain).ToLookup(deal => deal.Item);
    }

    void Read(Json content, string of)
    {
        // Some lists say no more than how many of what.
        if (content.isObject && content.count > 0 && content.members.All(entry => entry.Value.isNumber && items.has(entry.Key)))
            foreach (var (item, quantity) in content.members) All.Add(new(item, quantity.asDouble() > 0, of, ""));
        foreach (var (key, value) in content.members)
        {
            if (key == "items" && value.isArray) AddDrop(value, of);
            else if (key == "keepsakes") All.AddRange(value.Select(item => new Deal(item.asText(), true, of, "")));
            else Read(value, of);
        }
        if (content.isArray)
            foreach (var entry in content) Read(entry, of);
    }

    void AddDrop(Json entries, string of)
    {
        foreach (var (item, quantity) in entries.SelectMany(entry => entry.members).Where(entry => items.has(entry.Key)))
            All.Add(new(item, quantity.getDouble("max_quantity", quantity.getDouble("min_quantity", 1)) > 0, of, quantity.getText("unlocker")));
    }
}
