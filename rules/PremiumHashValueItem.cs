namespace engine.core.rules;

/// <summary>Premium currency that came at one time, and what was paid for it.</summary>
public sealed class PremiumHashValueItem
{
    [Key("pv")] public float gold;
    [Key("psv")] public float spendGold;

    /// <summary>0 for a present.</summary>
    [Key("mv")] public float money;
    [Key("tt")] public int transactionType;

    public float left => gold - spendGold;
}
