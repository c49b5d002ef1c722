namespace engine.core.managers.payments;

/// <summary>What the server knows of the player's payments.</summary>
public sealed class PayerData
{
    /// <summary>Server seconds; -1 for who has never paid.</summary>
    [Key("lpt")] public long lastPayTime = -1;
    [Key("lpl")] public int lastPayLevel;
    [Key("lpc")] public double lastPayCost;
    [Key("mpc")] public double maxPayCost = -1;
    [Key("tpers")] public double periodPaysSum = -1;

    /// <summary>Between which two prices the player's payments lie, with an underscore between them.</summary>
    [Key("pg")] public string? payGroup;
    [Key("tpc")] public int totalPaysCount = -1;
    [Key("tps")] public double? totalPaysSum;

    /// <summary>The oldest first.</summary>
    [Key("phv")] public List<PremiumHashValueItem>? premiumHashValue;
}
