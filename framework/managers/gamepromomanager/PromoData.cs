namespace engine.core.managers.gamepromomanager;

/// <summary>Another game that this one tells of: a line of the list, between commas.</summary>
public sealed class PromoData(string[] fields) : GameItemIconBaseDataEntity
{
    public int id { get; } = number(fields[1]);
    public string name { get; } = fields[2];
    public bool isEnabled { get; } = bool.Parse(fields[3]);

    /// <summary>Each has its reward once.</summary>
    public int version { get; } = number(fields[4]);
    public string imageLink { get; } = fields[5];
    public string horizontalImageLink { get; } = fields[6];
    public string appLink { get; } = fields[7];
    public bool isPlayerPayer { get; } = bool.Parse(fields[8]);
    public int level { get; } = number(fields[9]);
    public string dateStart { get; } = fields[10];
    public string dateFinish { get; } = fields[11].Replace("\r", "");

    private static int number(string field) => int.Parse(field, CultureInfo.InvariantCulture);
}
