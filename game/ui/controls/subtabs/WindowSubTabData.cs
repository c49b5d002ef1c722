namespace larkmoor.ui.controls.subtabs;

/// <summary>One tab of the second row; without a text an empty one.</summary>
/// <param name="tabText">What stands on it.</param>
/// <param name="tabData">What the window keeps with it.</param>
/// <param name="getNotificationMessage">The text of its badge; without one the badge is hidden.</param>
public class WindowSubTabData(string? tabText = null, object? tabData = null, Func<string?>? getNotificationMessage = null) : GameItemIconBaseDataEntity
{
    public Func<string?>? getNotificationMessage { get; } = getNotificationMessage;
    public string? tabText { get; } = tabText;
    public object? data { get; } = tabData;
    public bool isEmpty => tabText is null;

    /// <param name="countWaiting">How many wait there; a badge tells it.</param>
    public static WindowSubTabData counting(string tabText, object tabData, Func<int> countWaiting) =>
        new(tabText, tabData, () => countWaiting() is > 0 and var waiting ? waiting.ToString(CultureInfo.InvariantCulture) : null);
}
