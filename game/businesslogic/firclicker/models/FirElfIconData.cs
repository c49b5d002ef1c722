namespace larkmoor.businesslogic.firclicker.models;

/// <summary>An elf as the settings describe him.</summary>
public sealed class FirElfIconData(Json elf)
{
    public string name { get; } = elf.getText("name");
    public string iconName { get; } = elf.getText("icon_name");

    /// <summary>The key of a text.</summary>
    public string description { get; } = elf.getText("description");

    public string timeToSearch { get; } = elf.getText("time_to_search");

    /// <summary>Seconds that a search takes.</summary>
    public long searchSeconds => NumberHelper.stageLengthToTime(timeToSearch) / 1000;
}
