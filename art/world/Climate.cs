namespace larkmoor.art.world;

/// <summary>The colours of a land, and what grows on it. What isn't said is as at home.</summary>
sealed record Climate
{
    public Vector3 Grass { get; init; } = Paint.Grass.High;
    public Vector3 Sunny { get; init; } = Paint.GrassSunny.High;
    public Vector3 Lush { get; init; } = Paint.GrassLush.High;

    /// <summary>The ground under woods.</summary>
    public Vector3 Wood { get; init; } = new(.42f, .72f, .3f);

    /// <summary>Paths and worn places.</summary>
    public Vector3 Dirt { get; init; } = Paint.Dirt.High;

    public Vector3 Sand { get; init; } = Paint.Sand.High;
    public Vector3 WetSand { get; init; } = Paint.Sand.Low;

    /// <summary>The colours of the tiny flowers in the lawn; without any, none grow.</summary>
    public Vector3[] Blossoms { get; init; } = [Paint.Cream.High, Paint.Gold.High, Paint.Petal.High];

    /// <summary>What shows where the player's ground ends.</summary>
    public string Hedge { get; init; } = "hedgerow_1";

    /// <summary>What grows in place of a plant of home; nothing where there are no models.</summary>
    public Dictionary<string, string[]> Plants { get; init; } = [];

    static readonly Dictionary<string, string[]> home = new()
    {
        ["tree"] = ["tree_1", "tree_2", "tree_3"], ["pine"] = ["pine_1", "pine_2", "pine_3"], ["birch"] = ["birch_1", "birch_2", "birch_3"],
        ["bush"] = ["bush_1"], ["stone"] = ["stone_2"], ["stump"] = ["stump_1"], ["palm"] = ["palm_1"], ["grass"] = ["grass_1"], ["fern"] = ["fern_1"], ["reed"] = ["reed_2"],
        ["mushroom"] = ["mushrooms_2"], ["log"] = ["log_2"], ["daisy"] = ["flowers_1"], ["tulip"] = ["flowers_2"], ["violet"] = ["flowers_3"],
    };

    public string[] Models(string plant) => Plants.GetValueOrDefault(plant) ?? home[plant];

    public IEnumerable<string> AllModels => home.Keys.SelectMany(Models).Distinct();
}
