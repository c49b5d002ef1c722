/*
 * Finds the quests that stand for the daily and weekly sets among the hero's active tasks, and
 * wraps them in DailyDeedsTask to count, mark and show their deeds. The sets are looked up anew at
 * each call, so nothing about them can grow stale here. Settings come from the configuration, and
 * the only state kept is the icon and its holder.
 */
using engine.core.managers.ads;
using engine.core.ui.controls;

namespace engine.core.managers.dailydeeds;

/// <summary>Small deeds for the day and for the week. All of them are quests; here one finds those of today.</summary>
public class DailyDeedsManager
{
    /// <summary>
    /// This name both opens the window and marks the daily quest, whose taskData.window must equal
    /// it.
    /// </summary>
    public const string DAILY_DEEDS_WINDOW_NAME = "DailyDeedsWindow";
    public const string WEEKLY_DEEDS_NAME = "WeeklyDeeds";

    private const string NO_DEEDS = "Unable to find any active daily deeds tasks.";
    private const string VIDEO = "video_enable";

    private ImageItem? _guiIcon;
    private IZephObject? _guiIconParent;

    /// <summary>
    /// Without a task manager this is empty, so every question about the sets is answered as if
    /// there were none.
    /// </summary>
    private static IEnumerable<TaskBase> active => GameContext.gameManager.taskManager?.heroActiveTasks ?? [];
    private static RewardedVideoManager? films => GameContext.gameManager.rewardedVideoManager;

    // ---- the sets ----

    public bool isDailyDeedsTask(TaskBase task) => task.taskData.window == DAILY_DEEDS_WINDOW_NAME;
    public bool isWeeklyDeedsTask(TaskBase task) => task.taskData.window == WEEKLY_DEEDS_NAME;
    public bool hasActiveDailyDeedsTask => active.Any(isDailyDeedsTask);
    public bool hasActiveWeeklyDeedsTask => active.Any(isWeeklyDeedsTask);

    /// <summary>Throws when there is none: ask before.</summary>
    public DailyDeedsTask getActiveDailyDeedsTask() => new(active.FirstOrDefault(isDailyDeedsTask) ?? throw new KeyNotFoundException(NO_DEEDS));

    public DailyDeedsTask dailyTask => getActiveDailyDeedsTask();
    /// <summary>
    /// Unlike the daily counterpart, this gives null instead of throwing when no set is active.
    /// </summary>
    public DailyDeedsTask? getActiveWeeklyDeedsTask() => active.FirstOrDefault(isWeeklyDeedsTask) is { } week ? new(week) : null;
    public DailyDeedsTask? weeklyTask => getActiveWeeklyDeedsTask();

    /// <summary>
    /// Asking first avoids the exception, so the members below can treat a missing set as null:
    /// counts become 0 and marking does nothing.
    /// </summary>
    private DailyDeedsTask? today => hasActiveDailyDeedsTask ? dailyTask : null;

    public long getNotificationsCount() => today?.getNotificationsCount() ?? 0;
    public long getNotificationsWeeklyTaskCount() => weeklyTask?.getNotificationsCount() ?? 0;
    public void setCompletedDeedsAsTracked() => today?.setCompletedDeedsAsTracked();
    public void setCompletedWeeklyDeedsAsTracked() => weeklyTask?.setCompletedDeedsAsTracked();
    public void setAllDeedsAsNew() => today?.setAllDeedsAsNew();

    /// <summary>There is something to look for on the farms of neighbours.</summary>
    protected virtual bool hasSearch => false;

    /// <summary>For the game of hidden things alone the window opens, too.</summary>
    public void openDailyDeedsWindow()
    {
        var deeds = today;
        // When hasSearch is true the window opens even without a set, and its dailyDeedsTask
        // parameter is then null.
        if (deeds == null && !hasSearch)
        {
            Log.e(NO_DEEDS, LogTag.UI);
            return;
        }
        GameContext.windowsManager.windowProvider.showWindow(DAILY_DEEDS_WINDOW_NAME, new ParametersCollection { ["dailyDeedsTask"] = deeds });
    }

    // ---- the configuration ----

    public Json config => GameContext.dynamicConfig.DailyWeeklyGameSettings;
    public string hudIcon => config.getText("hud_icon");
    public int hudIconWidth => config.getInt("hud_icon_width");
    public int hudIconHeight => config.getInt("hud_icon_height");
    /// <summary>
    /// A configuration that doesn't mention the key counts as enabled.
    /// </summary>
    public bool isEnabled => config.getBool("enabled", true);
    public bool canShowIcon => isEnabled;
    /// <summary>
    /// Without a video manager the comparison with true gives false, not null.
    /// </summary>
    public bool isVideoEnable => films?.adIsAvailableAndConfigAllows(config, VIDEO) == true;
    public bool isInterstitialVideoEnable => films?.adInterstitialIsAvailableAndConfigAllows(config, VIDEO) == true;

    // ---- a button of its own ----

    public void onHUDUpdated(IZephObject holder) => loadDailyIcon(holder);

    public void loadDailyIcon(IZephObject? holder)
    {
        if (holder is null)
            return;
        _guiIconParent = holder;
        // This comes before the early return below, so a holder is shown or hidden at each call
        // even when the icon already exists.
        _guiIconParent.active = isEnabled;
        // The icon is made once. If the holder has no "ImageAnchor" the field stays null, and a
        // later call can still make it.
        if (_guiIcon != null || !isEnabled || holder.findChildByName("ImageAnchor") is not { } anchor)
            return;
        _guiIcon = ImageItem.CreateIfNeedAndOldDestroy(_guiIcon, ResourcePaths.getItemBundleSpecificUrl(hudIcon), hudIconWidth, hudIconHeight, anchor);
    }
}
