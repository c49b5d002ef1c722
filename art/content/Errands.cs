namespace larkmoor.art.content;

/// <summary>
/// A small request is written once, with the levels at which somebody comes with it. What was a fair price at the first of them buys nothing at
/// the last: there it is a quest of its own, which shares the texts and brings more.
/// </summary>
static class Errands
{
    static readonly (int Level, int Coins, int Stars)[] sizes = [(31, 3, 4), (45, 6, 8)];

    /// <summary>The numbers of the dearer ones begin so far behind those of the written ones.</summary>
    const int BetweenSizes = 1000;

    /// <param name="quests">All quests, as the game reads them.</param>
    /// <param name="errands">Each with its first and its last level.</param>
    /// <param name="isLike">Hears of what a quest is another size.</param>
    public static void Grow(Json quests, Json errands, Action<string, string> isLike)
    {
        foreach (var errand in errands)
        {
            string name = errand[0].asText();
            foreach (var (i, size) in sizes.Index().Where(size => size.Item.Level <= errand[2].asInt()))
            {
                string dearer = $"{name}_{size.Level}";
                quests.set(dearer, Grown(quests[name], size with { Level = Math.Max(size.Level, errand[1].asInt()) }, (i + 1) * BetweenSizes));
                isLike(dearer, name);
            }
        }
    }

    static Json Grown(Json quest, (int Level, int Coins, int Stars) size, int further)
    {
        var grown = quest.clone().set("id", quest.getInt("id") + further);
        grown.arrayAt("require").add(Json.obj(("type", "user"), ("className", "level"), ("count", size.Level)));
        foreach (var (item, entry) in grown["reward"]["complete"].SelectMany(drop => drop["items"]).SelectMany(items => items.members))
            entry.set("min_quantity", entry.getInt("min_quantity", 1) * item switch { "coins" => size.Coins, "exp" => size.Stars, "gold" or "speed_mixture" => 1, _ => 2 });
        return grown;
    }
}
