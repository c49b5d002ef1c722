namespace engine.core.social;

/// <summary>One of several farms that the player can choose from.</summary>
public sealed class FarmInfo
{
    public string? farmID { get; set; }
    public int level { get; set; }
    public long gold { get; set; }
    public long coins { get; set; }
    public int exp { get; set; }
    public long lastUpdatedAtMs { get; set; }

    /// <summary>The caption under which it is offered.</summary>
    public string? name { get; set; }
    public Action? onSelect { get; set; }

    public static FarmInfo fromJSON(Json farm) => new()
    {
        farmID = farm.getTextOrNull("farm_id"),
        level = farm.getInt("level"),
        gold = farm.getLong("gold"),
        coins = farm.getLong("coins"),
        exp = farm.getInt("exp"),
        lastUpdatedAtMs = farm.getLong("last_updated_at") * 1000,
    };

    public override string ToString() => $"Farm(coins={coins}, gold={gold}, level={level})";
}
