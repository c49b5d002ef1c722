namespace engine.core.rules.craft;

/// <summary>
/// How a product is made at one kind of place. It stands in the product's own drop tables, under the name of the place: what it
/// takes, how long it lasts, and what is collected in the end.
/// </summary>
/// <param name="marker">The workshop's item name, or another name that several places share.</param>
public readonly record struct Recipe(ItemRecord product, string marker)
{
    public string craftKey => "craft_" + marker;
    public string collectKey => "collect_" + marker;
    public Json root => product.dropRoot();
    public bool exists => root.has(craftKey);

    private Json first => root[craftKey][0];

    /// <summary>The item that the player receives; some recipes only stand for another product.</summary>
    public string received => string.IsNullOrEmpty(product.collectProduct) ? product.itemName : product.collectProduct;

    public bool allowsSpeedUp => first["allow_speed_up_in_craft_state"] is not { exists: true } allowed || allowed.asBool();

    /// <summary>What is being made may be called off; what waits always may.</summary>
    public bool allowsRemoval => first.getBool("allow_remove_from_queue_in_craft_state");

    /// <summary>At a post where goods are exchanged: how often a day.</summary>
    public int exchangesPerDay => first.getInt("exchanges_per_day");
    public bool isUnlimited => first.getBool("unlimited_exchange");

    /// <summary>Milliseconds; 0 without a length.</summary>
    public long time(float factor = 1) =>
        first.getText("stage_length") is { Length: > 0 } length ? (long)(StageLength.toMilliseconds(length) * factor) : 0;
}
