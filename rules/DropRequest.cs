namespace engine.core.rules;

/// <summary>Which drops are asked for: the list of an occasion in a drop root (any object can be one), and for what.</summary>
public sealed record DropRequest(Json root, string key)
{
    /// <summary>The item whose command it is: the more of it there are, the more its drops may ask and give.</summary>
    public ItemRecord? producer { get; init; }
    public int state { get; init; }
    public long multiplier { get; init; } = 1;

    /// <summary>Prices are shown without what only chance decides, and so without a roll.</summary>
    public bool includeRandom { get; init; } = true;

    /// <summary>A quest sells what it misses dearer or cheaper: factor on the price in gold, of which only whole pieces count.</summary>
    public float goldFactor { get; init; } = 1;

    /// <summary>Turns gains into costs and back.</summary>
    public bool revert { get; init; }

    /// <summary>Off: the key stands for itself, without variants for season, platform and number.</summary>
    public bool resolveKey { get; init; } = true;

    /// <summary>Costs of one item become one.</summary>
    public bool mergeCosts { get; init; } = true;
}
