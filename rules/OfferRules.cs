namespace engine.core.rules;

/// <summary>Offers that end.</summary>
public static class OfferRules
{
    /// <summary>Milliseconds. Whoever is being shown an offer when it ends can still buy it for so long.</summary>
    public const long LAST_CHANCE = 600_000;
}
