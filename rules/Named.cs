namespace engine.core.rules;

/// <summary>What a name in a content file can stand for.</summary>
public enum Named
{
    Item,
    Text,
    Picture,
    Icon,
    Cursor,
    Model,
    Sound,

    /// <summary>The class of things on the map: "garden_bed_base" is GardenBedBase.</summary>
    Class,

    /// <summary>One of several words that the code knows, such as a department of the shop.</summary>
    Word,

    /// <summary>A shelf of a department, which has a caption.</summary>
    Shelf,

    /// <summary>Any file of the package.</summary>
    File,
}
