namespace larkmoor.businesslogic.unions.models.tabs;

/// <summary>A tab within a tab; without a text an empty place.</summary>
/// <param name="tabText">What stands on it.</param>
/// <param name="data">What its host keeps with it.</param>
/// <param name="getNotificationsCountCallback">The number on its badge.</param>
public sealed class UnionWindowSubTabData(string? tabText = null, object? data = null, Func<int>? getNotificationsCountCallback = null) : GameItemIconBaseDataEntity
{
    public string? tabText { get; set; } = tabText;
    public object? data { get; set; } = data;
    public int notificationsCount => getNotificationsCountCallback?.Invoke() ?? 0;
    public bool isEmpty => tabText is null;
}
