namespace engine.core.ui.controls.tab;

/// <summary>One tab of a window.</summary>
/// <param name="tabText">What stands on it; none makes an empty tab, as behind the last one.</param>
/// <param name="tabIcon">The name of its picture.</param>
/// <param name="tabData">What the window keeps with it.</param>
/// <param name="getNotificationMessage">The text of its badge; an empty one hides the badge.</param>
/// <param name="locked">A click only says why it is closed.</param>
/// <param name="getLockedMessage">Why.</param>
public class WindowTabData(
    string? tabText = null, string? tabIcon = null, object? tabData = null, Func<string?>? getNotificationMessage = null, bool locked = false,
    Func<string>? getLockedMessage = null) : GameItemIconBaseDataEntity
{
    public string? tabText { get; } = tabText;
    public string? tabIcon { get; } = tabIcon;
    public object? data { get; } = tabData;
    public Func<string?>? getNotificationMessage { get; } = getNotificationMessage;
    public bool locked { get; set; } = locked;
    public Func<string>? getLockedMessage { get; } = getLockedMessage;
    public bool isEmpty => tabText is null;
    public bool needNotificationBadge => !string.IsNullOrEmpty(getNotificationMessage?.Invoke());

    /// <summary>The text of a locked tab that has no message of its own.</summary>
    public virtual string lockedTextKey => "featureWillBeLater";
    public virtual string? tabIconUrl { get; set; } = tabIcon is null ? null : ResourcePaths.getItemUrl($"tabs/{tabIcon}.png", "tabIconUrl");
}
