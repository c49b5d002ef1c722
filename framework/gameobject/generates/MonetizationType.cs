namespace engine.core.gameobject.generates;

/// <summary>What the game lives on.</summary>
public enum MonetizationType
{
    /// <summary>Purchases.</summary>
    IAP = 1,

    /// <summary>Films that players choose to watch.</summary>
    RV = 2,

    MIXED = 3,
}
