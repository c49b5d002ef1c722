/*
 * Describes a tab of the deeds window, where the constant kept as its data decides both which page
 * opens and which text tells of a lock.
 */
namespace larkmoor.businesslogic.dailydeeds.models.tabs;

/// <summary>A tab of the deeds: of the day, of the week, or what is hidden.</summary>
public sealed class WindowDailyTasksTabData(
    string? tabText = null, string? tabIcon = null, object? tabData = null, Func<string?>? getNotificationMessage = null, bool locked = false, Func<string>? getLockedMessage = null)
    : WindowTabData(tabText, tabIcon, tabData, getNotificationMessage, locked, getLockedMessage)
{
    public const string DAILY_TASKS_TAB = "dailyTasks";
    public const string HIDDEN_TASKS_TAB = "hiddenTasks";
    public const string WEEKLY_TASKS_TAB = "weeklyTasks";

    /// <summary>
    /// The daily tab falls to the empty key, as does a tab made without data, such as the panel's
    /// default one.
    /// </summary>
    public override string lockedTextKey => data switch
    {
        HIDDEN_TASKS_TAB => "hiddenTabLock",
        WEEKLY_TASKS_TAB => "weeklyTabLock",
        _ => "",
    };

    public override string? tabIconUrl => ResourcePaths.getGuiUrl($"gui_textures_pack_hud/{tabIcon}.png");
}
