namespace engine.core.managers.shop;

/// <summary>What the mini market sells.</summary>
public enum EnoughResourceInfoHelperType
{
    TYPE_PREMIUM = 0,
    TYPE_COINS = 1,
    TYPE_POWER = 2,

    /// <summary>What a purchase or a job on the farm still needs.</summary>
    TYPE_RES = 3,
    TYPE_OTHER = 4,
    TYPE_SNOWBALL = 5,
    TYPE_WARM = 6,
    TYPE_SANTA_STAFF = 7,
    TYPE_CHRISTMAS_KEY = 8,
}

/// <summary>What the mini market is opened with: the shortages that it offers to end.</summary>
public sealed class EnoughResourceInfoHelperDescriptor(List<ResourceError> resources, EnoughResourceInfoHelperType type)
{
    public List<ResourceError> resources { get; set; } = resources;
    public EnoughResourceInfoHelperType type { get; set; } = type;
}
