/*
 * Shows the daily, hidden and weekly deeds on three tabbed pages, with countdowns, bonuses and a
 * button for new hidden tasks. initWindowResources builds the pages before the tabs, because
 * choosing a tab runs open, which switches the pages. Each refresh stops the timers, fades the
 * content, reloads tabs and pages and starts the timers again; their ticks make the content
 * available. _currentTab carries the player's choice across refreshes, and timerForMessage carries
 * the last daily time into the question about new tasks.
 */
using engine.core.managers.dailydeeds;
using larkmoor.businesslogic.dailydeeds.models.tabs;
using larkmoor.businesslogic.dailydeeds.views.icons;
using larkmoor.businesslogic.dailydeeds.views.tabs;
using larkmoor.businesslogic.hidden.controllers;
using larkmoor.businesslogic.hidden.views.icons;
using static larkmoor.businesslogic.dailydeeds.models.tabs.WindowDailyTasksTabData;

namespace larkmoor.businesslogic.dailydeeds.views;

/// <summary>What can be done today and this week, and what is hidden. Whichever set runs is asked for each time, since a night may have passed.</summary>
public sealed class DailyDeedsWindow : FramedWindow
{
    public const float PERSIAN_LANGUAGE_TIMER_CORRECTION = -15;
    public const float UNAVAILABLE_CONTENT_OPACITY = 0.5f;
    public const float AVAILABLE_CONTENT_OPACITY = 1;
    public const int PREMIUM_ICON_WIDTH = 70;
    public const int PREMIUM_ICON_HEIGHT = 70;
    public const string DAILY_TAB_NAME = "dailyTabName";
    public const string SEARCH_TAB_NAME = "searchTabName";
    public const string WEEKLY_TAB_NAME = "weeklyTabName";
    public const string SEARCH_TAB_HEADER = "searchTabHeader";

    private const string RATE = "hidden_decor_points";

    /// <summary>So many have to be found before new ones can be bought.</summary>
    private const int FOUND_FOR_REFRESH = 5;
    private const float TOOLTIP_DELAY = 0.2f;

    private static readonly Vec2 DEED_ITEM_SIZE = new(307, 366);
    private static readonly Vec2 HIDDEN_ITEM_SIZE = new(330, 400);
    private static readonly Vec2 TAB_SIZE = new(110, 98);
    private static readonly Vec2 TAB_CORRECTION = new(0, 0);

    [Element] private readonly IZephObject HeaderContainer = null!;
    [Element("HeaderContainer/HeaderTitleLabel")] private readonly ITextFieldZephObject _title = null!;
    [Element] private readonly IZephObject RightTopPanel = null!;
    [Element("RightTopPanel/CloseButton")] private readonly IZephObject _closeButton = null!;
    [Element("RightTopPanel/RateButton")] private readonly IZephObject _rateButton = null!;
    [Element] private readonly IZephObject StatusPanel = null!;
    [Element("StatusPanel/TimerPanel")] private readonly IZephObject _timerPanel = null!;
    [Element("StatusPanel/TimerPanel/TimerCounterLabel")] private readonly ITextFieldZephObject _dailyTimer = null!;
    [Element("StatusPanel/TimerPanel/WeeklyTimerCounterLabel")] private readonly ITextFieldZephObject _weeklyTimer = null!;
    [Element] private readonly IZephObject TabsAnchor = null!;
    [Element] private readonly IZephObject RefreshTasksPanel = null!;
    [Element("RefreshTasksPanel/RefreshTasksText")] private readonly ITextFieldZephObject _refreshText = null!;
    [Element("RefreshTasksPanel/RefreshButton")] private readonly IZephObject _refreshButton = null!;

    /// <summary>
    /// One timer for each set, since day and week end at different times. Both are stopped at a
    /// refresh and when the window leaves the scene.
    /// </summary>
    private readonly EntityTick _dailyDeedsTimer = new(null, "daily_deeds_timer", -1);
    private readonly EntityTick _weeklyDeedsTimer = new(null, "weekly_deeds_timer", -1);
    private readonly WindowDailyTasksTabData _dailyTabData = new(GameContext.text[DAILY_TAB_NAME], "icon_daily", DAILY_TASKS_TAB);
    private readonly WindowDailyTasksTabData _weeklyTabData = new(GameContext.text[WEEKLY_TAB_NAME], "icon_weekly", WEEKLY_TASKS_TAB);
    /// <summary>
    /// The locked message is a function, so its text is fetched when needed and not when the window
    /// is made.
    /// </summary>
    private readonly WindowDailyTasksTabData _hiddenTabData = new(
        GameContext.text[SEARCH_TAB_NAME], "icon_hidden_game", HIDDEN_TASKS_TAB, getLockedMessage: static () => hidden.getLockedMessage());

    private DeedsPage _daily = null!;
    private DeedsPage _hidden = null!;
    private DeedsPage _weekly = null!;
    private ScrollablePanelBase _tabs = null!;
    /// <summary>
    /// Null until the first tab is opened; after that it is one of the three tab objects above.
    /// </summary>
    private WindowDailyTasksTabData? _currentTab;
    /// <summary>
    /// What switchContentAvailability applied last. It starts as true to match content that has not
    /// been faded yet.
    /// </summary>
    private bool _isContentAvailable = true;
    /// <summary>
    /// The last daily time shown, trimmed; empty until the first daily tick with time left.
    /// </summary>
    private string timerForMessage = "";

    private static DailyDeedsManager deeds => GameContext.gameManager.dailyDeedsManager!;
    private static HiddenDecorGameManager hidden => HiddenDecorGameManager.instance;
    /// <summary>
    /// Null when no daily set is active, even if the manager still holds one. Each read asks again,
    /// so a method that needs one steady answer keeps it in a local.
    /// </summary>
    private static DailyDeedsTask? today => deeds.hasActiveDailyDeedsTask ? deeds.dailyTask : null;

    private WindowDailyTasksTabData[] tabs => [_dailyTabData, _hiddenTabData, _weeklyTabData];

    // ---- building ----

    public override Action? wayBack => deeds.openDailyDeedsWindow;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        // The passed task serves only for this warning; what the window shows is read from the
        // manager.
        if (parameters?.GetValueOrDefault("dailyDeedsTask") is not DailyDeedsTask && today != null)
            Log.w("Invalid format data passed to DailyDeedsWindow.", LogTag.UI);
        UIAlignHelper.swapObjectPositionForPersianLanguage(_dailyTimer, PERSIAN_LANGUAGE_TIMER_CORRECTION);
        ButtonHelper.setupSilentButton(_closeButton, closeWindowHandler);
        ButtonHelper.setupSilentButton(_rateButton, () => openRates());
        ButtonHelper.setupPremiumButton(_refreshButton, (_, _, _) => askForNewTasks(), hidden.costResetTasks, PREMIUM_ICON_WIDTH, PREMIUM_ICON_HEIGHT);
        _refreshText.text = GameContext.text["hiddenRefreshTasks"];
        setTooltip(_timerPanel, tellRenewal, Align.UpperLeft, delayBeforeShow: TOOLTIP_DELAY);
        // The names are taken by position, so the three lists have to keep the same order: list,
        // anchor, arrows, bonus panel and so on. The button's action reads today when it is
        // pressed, and so takes the bonus of the set that runs then.
        _daily = new(this, typeof(DailyDeedsItemIcon), DEED_ITEM_SIZE,
            ["DeedsList", "TasksAnchor", "DeedsList/LeftArrow", "DeedsList/RightArrow", "BonusPanel", "MessageLabel", "RewardsPanel", "TakeRewardButton", "RewardsAnchor", "RewardsPanel/LeftArrow", "RewardsPanel/RightArrow", "DeedsCounterLabel"],
            () => takeBonus(today, _daily, static main => main.isFinalDailyDeedsTask ? FilmFor.DAILY_DEEDS_FINAL : FilmFor.DAILY_DEEDS));
        _hidden = new(this, typeof(HiddenItemIcon), HIDDEN_ITEM_SIZE,
            ["HiddenList", "HiddenTaskAnchor", "HiddenLeftArrow", "HiddenRightArrow", "HiddenBonusPanel", "HiddenMessageLabel", "HiddenRewardsPanel", "TakeHiddenRewardButton", "RewardsHiddenAnchor", "BonusHiddenLeftArrow", "BonusHiddenRightArrow", "HiddenCounterLabel"],
            () => hidden.getCommonTaskReward());
        _weekly = new(this, typeof(DailyDeedsItemIcon), DEED_ITEM_SIZE,
            ["WeeklyDeedsList", "WeeklyTaskAnchor", "WeeklyLeftArrow", "WeeklyRightArrow", "WeeklyBonusPanel", "WeeklyMessageLabel", "WeeklyRewardsPanel", "TakeWeeklyRewardButton", "RewardsWeeklyAnchor", "BonusWeeklyLeftArrow", "BonusWeeklyRightArrow", "WeeklyCounterLabel"],
            () => takeBonus(deeds.weeklyTask, _weekly, static main => main.isFinalWeeklyDeedsTask ? FilmFor.WEEKLY_DEEDS_FINAL : FilmFor.WEEKLY_DEEDS));
        initTabs();
        frame()
            .pin(HeaderContainer, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, 0)
            .pin(RightTopPanel, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner)
            .pin(TabsAnchor, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.TopCorner);
        // Arrows go to the screen's edges but keep their height, on all three pages alike,
        // including those that are hidden at first.
        foreach (var page in (DeedsPage[])[_daily, _hidden, _weekly])
            screenFrame.pin(page.leftArrow, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.NotChange)
                .pin(page.rightArrow, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.NotChange);
        screenFrame.dress();
    }

    private void initTabs()
    {
        // One row with as many columns as there are tabs, so all three fit on a single page and
        // need no arrows.
        _tabs = new(this, new Table(1, tabs.Length), 1) { defaultData = new WindowDailyTasksTabData() };
        _tabs.place<WindowDailyTasksTabIcon>(TabsAnchor, TAB_SIZE, TAB_CORRECTION);
        // open is reached only through this callback, so it has to be attached before the first
        // select; otherwise no page would be chosen.
        _tabs.selectedIconHandlerCallback += tab => open((WindowDailyTasksTabData)tab.IconDataEntity!);
        // Locks are settled before the icons are filled, so that they are drawn with the right
        // state.
        updateLockingTabs();
        _tabs.reloadPanelData(tabs);
        _tabs.refreshPageContent();
        select(_dailyTabData);
    }

    /// <summary>
    /// Finds the icon by the tab object itself. This works because the three tabs are made once and
    /// handed over again at each reload.
    /// </summary>
    private void select(WindowDailyTasksTabData tab) => _tabs.objectsIcons!.Find(icon => icon.IconDataEntity == tab)?.setSelected(true);

    /// <summary>
    /// The hidden tab waits for a level, the weekly tab for a weekly set.
    /// </summary>
    private void updateLockingTabs() =>
        (_hiddenTabData.locked, _weeklyTabData.locked) = (!hidden.isEnoughLevelToPlay, deeds.weeklyTask == null);

    // ---- what it shows now ----

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // Without a rate manager the comparison with null gives false, and the button stays
        // hidden.
        _rateButton.active = GameContext.gameManager.rateManager?.rateItems.Count > 0;
        _timerPanel.active = false;
        stopCounting();
        // Faded until a tick reports time left. A set that has run out thus stays closed to the
        // player until it is renewed.
        switchContentAvailability(false);
        var (day, week) = (today, deeds.weeklyTask);
        updateLockingTabs();
        _tabs.reloadPanelData(tabs);
        _tabs.refreshPageContent();
        // The tab last opened is kept unless it has become locked in the meantime, for example
        // when the weekly set is gone. Then, and on the first refresh, the daily tab is chosen.
        select(_currentTab is { locked: false } kept ? kept : _dailyTabData);
        _daily.show(day);
        _weekly.show(week);
        showHidden();
        countDown(_dailyDeedsTimer, day, onDailyTick);
        countDown(_weeklyDeedsTimer, week, onWeeklyTick);
        // With neither set no timer runs, and so no tick would end the fading above. The hidden
        // tasks would stay out of reach.
        if (day == null && week == null)
            switchContentAvailability(true);
    }

    private void showHidden()
    {
        // Nothing is drawn until both the list and the common task are there.
        if (hidden is not { allTasks: { } all, commonTask: { } task })
            return;
        // Tasks waiting to be taken count as found. With 20 tasks, 6 complete and 2 waiting, the
        // label gets 12 and 20.
        _hidden.counter.text = StringHelper.TryFormat(GameContext.text["hiddenLeftToFind"], $"{all.Count - hidden.countCompleteTasks - hidden.countWaitingTasks}", $"{all.Count}");
        _hidden.showList(all, all);
        // A finished common task leaves only a message, without rewards or a button to press;
        // before that, progress and reward are shown.
        if (task.isCompleted)
            _hidden.showBonus(GameContext.text["hiddenCommonTaskDone"], null, false);
        else
            _hidden.showBonus(StringHelper.TryFormat(GameContext.text["hiddenDailyBonus"], $"{task.currentCountProgress}", $"{task.maxCountProgress}"), task.taskReward, task.canComplete);
    }

    private void open(WindowDailyTasksTabData tab)
    {
        // A refresh selects the same tab again, and this keeps that from being reported as a newly
        // opened one. The first opening counts, since _currentTab is still null.
        bool isAnother = tab.data != _currentTab?.data;
        _currentTab = tab;
        // The panel's default tab has no data, so only the three tabs made above may come here.
        string page = (string)tab.data!;
        (_daily.active, _hidden.active, _weekly.active) = (page == DAILY_TASKS_TAB, page == HIDDEN_TASKS_TAB, page == WEEKLY_TASKS_TAB);
        (_dailyTimer.active, _weeklyTimer.active) = (page != WEEKLY_TASKS_TAB, page == WEEKLY_TASKS_TAB);
        // The count has to be greater than 5: with 5 complete tasks the panel stays hidden, with 6
        // it appears. The common task has to be completed as well.
        RefreshTasksPanel.active = page == HIDDEN_TASKS_TAB && hidden is { commonTask.isCompleted: true, countCompleteTasks: > FOUND_FOR_REFRESH };
        // Read again here, because a tap on a tab comes without a refresh before it. A missing set
        // leaves the tab's own text as the title.
        var (day, week) = (today, deeds.weeklyTask);
        _title.text = page switch
        {
            HIDDEN_TASKS_TAB => GameContext.text[SEARCH_TAB_HEADER],
            WEEKLY_TASKS_TAB => week?.title ?? tab.tabText!,
            _ => day?.title ?? tab.tabText!,
        };
        if (isAnother)
            LarkmoorTaskManager.instance.generateFakeEventAction("open_tab", page);
    }

    // ---- the time that is left ----

    private string tellRenewal() => (_currentTab == _weeklyTabData ? deeds.weeklyTask : today) is not { } set
        ? ""
        : GameContext.text[set.isCompleted ? "dailyDeedsTimeRemainingRefresh" : "dailyDeedsTimeRemaining"];

    /// <summary>
    /// A timer left running would go on calling into views that are no longer on the scene.
    /// </summary>
    protected override void onWindowRemoveFromScene()
    {
        base.onWindowRemoveFromScene();
        stopCounting();
    }

    private void stopCounting()
    {
        _dailyDeedsTimer.stopCountDown();
        _weeklyDeedsTimer.stopCountDown();
    }

    /// <summary>
    /// Starts nothing for a missing set. The end time has to be set before the start, so that the
    /// first tick counts towards this set and not the one before.
    /// </summary>
    private static void countDown(EntityTick timer, DailyDeedsTask? set, Action<long> onTick)
    {
        if (set == null)
            return;
        timer.updateTick(set.refreshTime, true);
        timer.startCountDown(onTick);
    }

    private void onDailyTick(long seconds)
    {
        // Only the daily time is kept, and only while it runs, so the last tick does not replace
        // it.
        if (tick(seconds, _dailyDeedsTimer, _dailyTimer))
            timerForMessage = _dailyTimer.text.Trim();
    }

    private void onWeeklyTick(long seconds) => tick(seconds, _weeklyDeedsTimer, _weeklyTimer);

    private bool tick(long seconds, EntityTick timer, ITextFieldZephObject label)
    {
        // At 1 second the label is still written. At 0 or below the timer stops, the panel goes
        // off and the content fades, while the label keeps its last text.
        bool goesOn = seconds >= 1;
        if (goesOn)
            label.text = Date.getFormattedTimeTickString(seconds, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY);
        else
            timer.stopCountDown();
        _timerPanel.active = goesOn;
        switchContentAvailability(goesOn);
        return goesOn;
    }

    private void switchContentAvailability(bool isAvailable)
    {
        // Ticks come again and again with the same answer; only a change touches the views.
        if (isAvailable == _isContentAvailable)
            return;
        _isContentAvailable = isAvailable;
        foreach (var piece in (IZephObject[])[StatusPanel, _daily.anchor, _hidden.anchor, _daily.bonus, _hidden.bonus])
            (piece.alpha, piece.enable) = (isAvailable ? AVAILABLE_CONTENT_OPACITY : UNAVAILABLE_CONTENT_OPACITY, isAvailable);
    }

    // ---- buttons ----

    /// <summary>What the whole set brings; perhaps with a film before.</summary>
    private void takeBonus(DailyDeedsTask? set, DeedsPage page, Func<TaskMeta, string> triggerOf)
    {
        // Covers a missing set too, since null is not equal to true.
        if (set?.canComplete != true)
            return;
        // Fetched once, so that the rewards offered with the film and those that fly from the page
        // are the same.
        var rewards = set.getBonusRewardsData();
        // The film's trigger depends on the set's main task, which has to exist for a set that can
        // be completed.
        LarkmoorWindowProvider.instance.takeOrWatch(rewards, triggerOf(set.getMainTask()!.taskData), deeds.isVideoEnable, _ =>
        {
            // Asked again, because the set may have been completed or have run out while the film
            // or its offer was open.
            if (set.canComplete)
                set.tryComplete(page.startsOf(rewards));
        });
    }

    private static void openRates() => GameContext.gameManager.rateManager?.openRateWindow(GameContext.gameManager.rateManager.itemOf(RATE));

    /// <summary>
    /// Names the time until the daily renewal and the price in gems, so the player can choose to
    /// wait instead. The last argument lets the question check whether a reset is still possible
    /// while it is open.
    /// </summary>
    private void askForNewTasks() => MessageBoxUtil.showAsk(
        $"{StringHelper.TryFormat(GameContext.text["hiddenResetTasks"], timerForMessage)}\n{LanguageHelper.inGems(hidden.costResetTasks)}", GameContext.text["btnYes"], () => hidden.resetTasks(),
        GameContext.text["btnNo"], isStillAsked: () => hidden.canResetTasks);
}
