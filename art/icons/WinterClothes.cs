using larkmoor.art.world;

namespace larkmoor.art.icons;

/// <summary>What people put on when there is snow. They stay who they are: who always wears a captain's hat wears it now, too.</summary>
static class WinterClothes
{
    const string Scarf = "winter_scarf", Hat = "bobble_hat", Boots = "fur_boots", Trousers = "brown_trousers";

    /// <summary>Too thin for the season, and what is taken instead.</summary>
    static readonly Dictionary<string, string> warmer = new()
    {
        ["straw_hat"] = Hat, ["flower_crown"] = Hat, ["neckerchief"] = "", ["ear_flower"] = "", ["watering_can"] = "shovel", ["shorts"] = Trousers, ["rolled_jeans"] = Trousers,
        ["sandals"] = Boots, ["running_shoes"] = Boots, ["work_boots"] = Boots, ["rubber_boots"] = Boots, ["frog_boots"] = Boots, ["clogs"] = Boots,
    };

    /// <param name="wears">The names of all pieces. Who comes from over the sea has a costume of his own for every weather.</param>
    public static string For(string wears)
    {
        var pieces = wears.Split(' ').Select(piece => warmer.GetValueOrDefault(piece, piece)).Where(piece => piece != "").ToList();
        if (pieces.Exists(piece => piece.StartsWith("costume_"))) return wears;
        var hats = People.Wardrobe.First(tab => tab.Pieces.ContainsKey(Hat)).Pieces;
        if (!pieces.Exists(hats.ContainsKey)) pieces.Insert(1, Hat);
        if (!pieces.Contains(Scarf)) pieces.Insert(2, Scarf);
        return string.Join(' ', pieces);
    }
}
