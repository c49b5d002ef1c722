using static larkmoor.art.world.Paint;

namespace larkmoor.art.world;

/// <summary>What a land wears in one season of the year. The game shows it then, and hides it at other times.</summary>
/// <param name="Season">As parts of models name it.</param>
/// <param name="Strewn">What lies on the lawn, each kind in places of its own: its colour, and that of its heart, which leaves lack.</param>
/// <param name="Share">How many tiles have something of it, from 0 to 1.</param>
/// <param name="Size">Of each, where 1 is a poppy.</param>
/// <param name="Over">What the hedges and trees near the farm wear, by their models.</param>
sealed record SeasonDress(string Season, (Vector3 Petals, Vector3? Heart)[] Strewn, float Share, float Size, Dictionary<string, string> Over)
{
    /// <summary>What stands behind each hedge and looks over it.</summary>
    public string? Behind { get; init; }

    public IEnumerable<string> Models => Behind == null ? Over.Values : [.. Over.Values, Behind];

    /// <summary>Small and pale between the blades: the bright ones that stand up are there to be cut.</summary>
    static Vector3 InGrass(Vector3 petals) => Vector3.Lerp(petals, Grass.High, .35f);

    static readonly string[] crowns = ["tree_1", "tree_2", "tree_3", "birch_1", "birch_2", "birch_3"];

    public static readonly SeasonDress[] All =
    [
        new("SpringSeason", [(Violet.High, Gold.High), (Cream.High, Gold.High), (Gold.High, PumpkinOrange.High), (Petal.High, Comb.High)], .16f, 1.35f, new()
        {
            ["hedgerow_1"] = "hedgerow_may", ["tree_1"] = "tree_1_spring", ["tree_2"] = "tree_2_spring",
        }),
        new("SummerSeason", [(InGrass(Cherry.High), null), (InGrass(Cornflower.High), null), (InGrass(Cream.High), null), (InGrass(Gold.High), null)], .02f, .55f, new() { ["hedgerow_1"] = "hedgerow_roses" })
            { Behind = "sunflowers_1" },
        new("AutumnSeason", [(Carrot.High, null), (Gold.High, null), (Brick.High, null), (Dry.High, null)], .2f, 1.25f, new(crowns.ToDictionary(name => name, name => name + "_autumn")) { ["hedgerow_1"] = "hedgerow_hips" }),
    ];
}
