using System.Globalization;

namespace engine.core.rules;

/// <summary>What takes the place of an object that is finished: which item, and where.</summary>
public static class Replacement
{
    /// <summary>
    /// "house", "oak,birch" (one of them is rolled) or "oak,birch:0-49,50-100" (the one whose range holds the roll). None
    /// when nothing follows.
    /// </summary>
    public static ItemRecord? roll(IFarmFacts farm, ItemRecord item)
    {
        if (string.IsNullOrEmpty(item.produceBuild))
            return null;
        string[] parts = item.produceBuild.Split(':', 2);
        string[] names = parts[0].Split(',');
        if (parts.Length == 1)
            return farm.item(names[farm.roll(0, names.Length - 1, "Default")]);
        if (names.Length == 1)
            return farm.item(names[0]);
        int rolled = farm.roll(0, 100, "Default");
        foreach (var (name, range) in names.Zip(parts[1].Split(',')))
        {
            string[] bounds = range.Split('-');
            if (rolled >= int.Parse(bounds[0], CultureInfo.InvariantCulture) && rolled <= int.Parse(bounds[1], CultureInfo.InvariantCulture))
                return farm.item(name);
        }
        return null;
    }

    /// <summary>The record may send the successor elsewhere; otherwise it stands where the object stood.</summary>
    public static (int x, int y, float z, int rotation) place(ItemRecord item, int x, int y, float z, int rotation)
    {
        if (!string.IsNullOrEmpty(item.produceCoords))
        {
            int[] cell = [.. item.produceCoords.Split(':').Select(part => int.Parse(part, CultureInfo.InvariantCulture))];
            (x, y, z) = (cell[0], cell[1], cell[2]);
        }
        return (x, y, z, string.IsNullOrEmpty(item.produceRotation) ? rotation : int.Parse(item.produceRotation, CultureInfo.InvariantCulture));
    }
}
