namespace larkmoor.tests;

/// <summary>What stands in a drop list, without luck: gains above 0, costs below.</summary>
public static class Price
{
    public static double of(Json root, string key, string item) => root[key].SelectMany(entry => entry["items"]).Sum(items => items[item].getFloat("min_quantity"));

    public static IEnumerable<(string name, int count)> all(Json root, string key) =>
        root[key].SelectMany(entry => entry["items"]).SelectMany(items => items.members).Where(part => part.Key != "level").Select(part => (part.Key, (int)part.Value.getFloat("min_quantity")));
}
