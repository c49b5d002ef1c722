namespace larkmoor.businesslogic.firclicker.models;

/// <summary>What an elf brings home.</summary>
/// <param name="count">As the settings have it, without any bonus.</param>
public sealed class FirElfWindowRewardsIconData(ItemMeta? item, string elfName, int count) : GameItemIconBaseDataEntity(item)
{
    public string elfName { get; } = elfName;
    public int count { get; } = count;
}
