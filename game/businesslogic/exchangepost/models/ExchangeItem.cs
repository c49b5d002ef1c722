namespace larkmoor.businesslogic.exchangepost.models;

/// <summary>What a post gives, as its window shows it.</summary>
public sealed class ExchangeItem(ItemMeta product, ExchangePostBase factory) : GameItemIconBaseDataEntity(product)
{
    public int craftLevel { get; init; }

    /// <summary>The player's level that it needs.</summary>
    public int userLevel { get; init; }

    /// <summary>The post's level from which it is there, and the one that the post has.</summary>
    public int factoryLevel { get; init; }
    public int currentLevel { get; init; }

    /// <summary>How often a day, and how often today.</summary>
    public int exchangesMax { get; init; }
    public int exchangesCompleted { get; init; }
    public bool isUnlimited { get; init; }

    public ExchangePostBase factory { get; } = factory;
    public ResourceRequirements? rewards { get; init; }

    /// <summary>What it costs, and what of that is missing.</summary>
    public ResourceRequirements? ingredients { get; init; }
}
