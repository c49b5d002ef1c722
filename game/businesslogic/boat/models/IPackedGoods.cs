namespace larkmoor.businesslogic.boat.models;

/// <summary>Goods of one kind, some of which come along on a trip.</summary>
public interface IPackedGoods
{
    /// <summary>How many lie in the barn.</summary>
    int storageQuantity { get; }

    /// <summary>How many come along.</summary>
    int boatQuantity { get; }

    bool canIncreaseValue { get; }
    bool canDecreaseValue { get; }

    /// <param name="step">How many more come along, or fewer.</param>
    void change(int step);
}
