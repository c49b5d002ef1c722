/*
 * Draws one tab of the deeds window with its picture, lock and count of waiting rewards. setup
 * stores the tab's data, and onRefresh fills in the texts and picture and asks the manager that
 * belongs to the tab for the count. Selection and the mouse only switch between the on and off
 * pictures. The mouse handlers look at isSelected first, so that they do not turn a selected tab
 * off.
 */
using engine.core.managers.dailydeeds;
using larkmoor.businesslogic.dailydeeds.models.tabs;
using larkmoor.ui.controls.tabs;
using static larkmoor.businesslogic.dailydeeds.models.tabs.WindowDailyTasksTabData;

namespace larkmoor.businesslogic.dailydeeds.views.tabs;

/// <summary>A tab of the deeds, with how many rewards wait behind it.</summary>
public sealed class WindowDailyTasksTabIcon : LarkmoorWindowSimpleTabIcon
{
    private const float PICTURE_SIZE = 60;
    private const float LOCKED_ALPHA = 0.5f;

    [Element("TabOn")] private readonly IZephObject _tabOn = null!;
    [Element("TabOff")] private readonly IZephObject _tabOff = null!;
    [Element("TabOn/TabOnText")] private readonly ITextFieldZephObject _tabOnText = null!;
    [Element("TabOff/TabOffText")] private readonly ITextFieldZephObject _tabOffText = null!;
    [Element("AnchorImage")] private readonly IZephObject _imageAnchor = null!;
    [Element("Lock")] private readonly IZephObject _lock = null!;
    [Element("Counter")] private readonly IZephObject _counter = null!;
    [Element("Counter/CountLabel")] private readonly ITextFieldZephObject _countLabel = null!;

    public WindowDailyTasksTabData? TabDataTask { get; private set; }
    /// <summary>
    /// Kept between refreshes, since a tab of an unknown kind falls back on the last value.
    /// </summary>
    public long countCanCompleteTasks { get; private set; }

    public override string resourceClass => "WindowDailyTasksTabIcon";
    public override IZephObject? imageHolder => _imageAnchor;

    private static DailyDeedsManager deeds => GameContext.gameManager.dailyDeedsManager!;
    /// <summary>
    /// Only a tab with content that is not selected reacts to the pointer moving over it or away.
    /// </summary>
    private bool isFree => TabDataTask is { isEmpty: false } && !isSelected;

    protected override void initResourcesIcon() => show(isOn: false);

    public override void setup(object? data)
    {
        // Data of another type becomes null here, and onRefresh then logs it and draws nothing
        // new.
        TabDataTask = data as WindowDailyTasksTabData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (TabDataTask is not { } tab)
        {
            Log.w("No data passed to WindowTabIcon.", LogTag.UI);
            return;
        }
        // An empty tab skips texts and picture, but its lock and counter below are still brought
        // up to date.
        if (!tab.isEmpty)
        {
            _tabOffText.active = true;
            // Both texts are filled together, so that selecting the tab later needs no refresh.
            _tabOffText.text = _tabOnText.text = tab.tabText!;
            _imageAnchor.active = true;
            loadImage(tab.tabIconUrl, PICTURE_SIZE, PICTURE_SIZE);
        }
        _lock.active = tab.locked;
        _imageAnchor.alpha = tab.locked ? LOCKED_ALPHA : 1;
        // Each kind of tab has its own source for the count. Any other kind keeps the number it
        // had, which is 0 on a fresh icon.
        countCanCompleteTasks = tab.data switch
        {
            DAILY_TASKS_TAB => deeds.getNotificationsCount(),
            HIDDEN_TASKS_TAB => LarkmoorGameManager.instance.hiddenDecorManager.countWaitingTasks,
            WEEKLY_TASKS_TAB => deeds.getNotificationsWeeklyTaskCount(),
            _ => countCanCompleteTasks,
        };
        // Hidden at 0. The lock plays no part, so a locked tab with 2 waiting rewards still shows
        // 2.
        _counter.active = countCanCompleteTasks > 0;
        _countLabel.text = countCanCompleteTasks.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Sets both pictures in one go, so that exactly one of them is on.
    /// </summary>
    private void show(bool isOn) => (_tabOn.active, _tabOff.active) = (isOn, !isOn);

    public override void onSelect()
    {
        show(isOn: true);
        (_tabOnText.active, _tabOffText.active) = (true, false);
    }

    public override void onUnSelect()
    {
        // Brings back the off picture; the line after it swaps the texts to match.
        mouseOutGFX();
        (_tabOnText.active, _tabOffText.active) = (false, true);
    }

    protected override void onMouseDown(IZephObject element, float x, float y)
    {
        if (!isSelected)
            mouseOutGFX();
    }

    protected override void onMouseOver(IZephObject element)
    {
        if (isFree)
            mouseOverGFX();
    }

    protected override void onMouseOut(IZephObject element)
    {
        if (isFree)
            mouseOutGFX();
    }

    /// <summary>
    /// Gives the same off picture as mouseOutGFX, so these two must be reached only for a tab that
    /// is not selected, or after it has lost its selection.
    /// </summary>
    protected override void mouseOverGFX() => show(isOn: false);
    protected override void mouseOutGFX() => show(isOn: false);
}
