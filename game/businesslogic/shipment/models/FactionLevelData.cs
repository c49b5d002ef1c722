namespace larkmoor.businesslogic.shipment.models;

/// <summary>A level of friendship, as the window shows it.</summary>
/// <param name="itemMeta">None: a level has no picture.</param>
/// <param name="count">Its number.</param>
/// <param name="config">What it needs and brings.</param>
/// <param name="status">One of <see cref="FactionLevelStatus"/>.</param>
public sealed class FactionLevelData(ItemMeta? itemMeta, int count, Json config, int status) : GameItemIconBaseDataEntity(itemMeta)
{
    public int count { get; } = count;
    public Json config { get; } = config;
    public int status { get; } = status;
}
