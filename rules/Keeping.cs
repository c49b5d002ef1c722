namespace engine.core.rules;

/// <summary>Where the player has a thing.</summary>
public enum Keeping
{
    /// <summary>It happens, or stands on the map.</summary>
    Nowhere,

    /// <summary>He has so many of it wherever he is: coins, energy, points.</summary>
    Purse,

    /// <summary>Goods lie where he got them: each place has a barn of its own.</summary>
    Barn,

    /// <summary>Things for the map that aren't on it, at each place likewise.</summary>
    Shed,

    /// <summary>He has it once, and it opens other things.</summary>
    Keys,
}
