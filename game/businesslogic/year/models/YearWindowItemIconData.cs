namespace larkmoor.businesslogic.year.models;

/// <summary>A year of the list, or what stands at its ends.</summary>
public sealed class YearWindowItemIconData(string year, bool selected) : GameItemIconBaseDataEntity
{
    public string year { get; } = year;
    public bool selected { get; } = selected;
}
