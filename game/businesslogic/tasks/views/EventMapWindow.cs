/*
 * Turns the quests of a campaign or group into numbered steps, while a subclass supplies the
 * steps, arrows and reward panel. Showing reads the parameters into taskEvent or _taskGroupName
 * and sorts the quest ids; a refresh then draws timer, picture, speedrun and map from the
 * managers' present state. Clicks on steps and on the play button meet in onTaskStepClick unless a
 * quest is active, which the play button opens directly. Buying time goes through addTime with the
 * index of a cost. Subclasses must call the base initBeforeShow before they use eventName or
 * taskIds.
 */
using engine.core.managers.taskmanager;
using engine.core.managers.taskmanager.entities;
using larkmoor.businesslogic.taskevents.controller;
using larkmoor.businesslogic.tasks.views.icons;

namespace larkmoor.businesslogic.tasks.views;

/// <summary>The quests of a campaign, or of a group, as steps on a map: which one is next, how long there is time, and what it all brings.</summary>
public abstract class EventMapWindow : FramedWindow
{
    /// <summary>What more time costs: gold, or what is earned with a film.</summary>
    private const int TIME_FOR_GOLD = 0;
    /// <summary>
    /// Both are indexes that additionTimeCost and addTimeToEvent take, so a price shown and the
    /// price charged must use the same one.
    /// </summary>
    private const int TIME_FOR_FILM = 2;
    private const float TIME_TO_HIDE_REWARD_POINT_ARROW = 3;
    private const float VIDEO_ICON_IMAGE_WIDTH = 74;
    private const float VIDEO_ICON_IMAGE_HEIGHT = 65;
    private const float PRICE_ICON = 50;

    [Element] private readonly IZephObject HeaderContainer = null!;
    [Element("HeaderContainer/HeaderTitleLabel")] private readonly ITextFieldZephObject _title = null!;
    [Element] private readonly IZephObject CloseButton = null!;
    [Element("MapContainer/IllustrationAnchor")] private readonly PictureSlot _illustration = null!;
    [Element("MapContainer/PlayButton")] private readonly IZephObject _playButton = null!;
    [Element("MapContainer/TimerPanel")] private readonly IZephObject _timerPanel = null!;
    [Element("MapContainer/TimerPanel/BuyButton")] private readonly IZephObject _buyButton = null!;
    [Element("MapContainer/TimerPanel/TimerCounterLabel")] private readonly ITextFieldZephObject _timerText = null!;
    [Element] private readonly IZephObject VideoButton = null!;
    [Element] private readonly IZephObject SpeedUpForVideoButton = null!;

    [Element] private readonly IZephObject SpeedrunContainer = null!;
    [Element("SpeedrunContainer/SpeedrunTimerText")] private readonly ITextFieldZephObject _speedrunTime = null!;
    [Element("SpeedrunContainer/SpeedrunTitle")] private readonly ITextFieldZephObject _speedrunTitle = null!;
    [Element("SpeedrunContainer/SpeedrunDesc")] private readonly ITextFieldZephObject _speedrunDesc = null!;
    [Element("SpeedrunContainer/SpeedrunRewardAnchor")] private readonly PictureSlot _speedrunReward = null!;

    private string? _taskGroupName;
    /// <summary>
    /// The eventName whose picture is on show; it tells a pause between two quests from a change of
    /// campaign.
    /// </summary>
    private string? _pictured;
    /// <summary>
    /// Set anew by each refresh and read when the panel is clicked, so the click opens the race
    /// that is shown.
    /// </summary>
    private ISpeedrun? _speedrun;

    public override bool needHideOtherWindowsOnShow => true;

    protected TaskEventBase? taskEvent { get; private set; }

    /// <summary>The quests, each one a step further.</summary>
    protected List<int> taskIds { get; private set; } = [];

    /// <summary>What the map belongs to.</summary>
    protected string eventName => taskEvent?.eventName ?? _taskGroupName ?? "";

    private static LarkmoorTaskManager taskManager => LarkmoorTaskManager.instance;
    private static LarkmoorTaskEventManager taskEventManager => LarkmoorTaskEventManager.instance;

    /// <summary>
    /// The first active one in the order of ids, or null between two quests. An id without a quest
    /// is passed over.
    /// </summary>
    private TaskBase? currentActiveTask => taskIds.Select(taskManager.getTaskById).FirstOrDefault(task => task is { isActiveTask: true });

    // ---- what each map has of its own ----

    protected abstract IReadOnlyList<EventMapStep> steps { get; }

    /// <summary>Pieces of the way behind a step.</summary>
    protected abstract IEnumerable<TaskEventMapArrowIcon> arrowsBehind(int step);
    protected abstract IZephObject? rewardPanel { get; }
    protected abstract void showRewards(IReadOnlyList<TaskEventRewardInfo> rewards);

    /// <summary>The text of a step that is still to come, or none when it says only that.</summary>
    protected abstract string? hintOf(TaskBase task);

    // ---- building ----

    protected override void initWindowResources()
    {
        ButtonHelper.setupSilentButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(_playButton, goOn, GameContext.text["btnGoWork"]);
        ButtonHelper.setupButton(_buyButton, askForTime, GameContext.text["btnAddTime"]);
        // The film doesn't add time by itself here; the button below spends what additionTimeCost
        // counts as enough.
        ButtonHelper.setupButton(VideoButton, static () => GameContext.gameManager.rewardedVideoManager?.viewAd(FilmFor.TIME_ESSENCE, null, null));
        ButtonHelper.setupButton(SpeedUpForVideoButton, () => addTime(TIME_FOR_FILM));
        ButtonHelper.setupButton(SpeedrunContainer, () => _speedrun?.openWindow());
        GameContext.gameManager.seasonsManager.loadVideoIcon(null, VIDEO_ICON_IMAGE_WIDTH, VIDEO_ICON_IMAGE_HEIGHT, VideoButton);
        _speedrunTitle.text = GameContext.text["speedrunTaskEventWndTitle"];
        _speedrunDesc.text = GameContext.text["speedrunTaskEventWndDesc"];
        frame()
            .pin(HeaderContainer, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, 0)
            .pin(CloseButton, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, 12, 12).dress();
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        taskEvent = parameters?.Get<TaskEventBase?>("taskEvent", null);
        _taskGroupName = parameters?.Get<string?>("taskGroup", null);
        _title.text = taskEvent?.eventTitle ?? GameContext.text[_taskGroupName ?? ""];
        // The order of ids is the order of steps: 12, 10, 11 become steps 1, 2 and 3 as 10, 11,
        // 12.
        taskIds = [.. (taskEvent != null ? taskManager.getEventTaskIdsByName(taskEvent.eventName) : taskManager.getTaskIdsByGroupName(_taskGroupName)).Order()];
    }

    /// <summary>Points at what it is all for, if whoever opened the map asked for that.</summary>
    protected void showRewardArrow()
    {
        // The key alone decides; its value isn't read.
        if (parameters?.ContainsKey("showRewardArrow") == true)
            new PointArrow().showOnToDisplayElement(rewardPanel, AlignPointArrow.Left, destroyTimeout: TIME_TO_HIDE_REWARD_POINT_ARROW, parent: loadedView);
    }

    // ---- what it says now ----

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        showTime();
        // Looked up once, so that picture and speedrun speak of the same quest.
        var current = currentActiveTask;
        showIllustration(current);
        showSpeedrun(current);
        refreshMap();
    }

    /// <summary>Between two quests the picture stays. One of another campaign doesn't.</summary>
    private void showIllustration(TaskBase? current)
    {
        // A campaign seen for the first time with no active quest falls through and gets the
        // picture of its first quest.
        if (current == null && _pictured == eventName)
            return;
        _pictured = eventName;
        _illustration.show((current ?? taskManager.getTaskById(taskIds.FirstOrDefault()))?.illustrationPath);
    }

    public void refreshMap()
    {
        // Everything is locked first, because a map can have more steps than there are quests and
        // may have shown another campaign before. With 7 steps and 4 quests, steps 5 to 7 keep
        // this state and no number.
        for (int i = 0; i < steps.Count; i++)
        {
            steps[i].setLockedState();
            steps[i].setStepNumber(0);
            steps[i].setTooltip(GameContext.text["task_step_not_opened_yet"]);
            showWay(i, TaskState.locked);
        }
        for (int i = 0; i < steps.Count && i < taskIds.Count; i++)
        {
            // An id without a quest leaves its step locked, as the first pass set it.
            if (taskManager.getTaskById(taskIds[i]) is not { } task)
                continue;
            // An active quest that can't be shown yet isn't drawn as active; unless completed, it
            // looks locked.
            var state = task is { isActiveTask: true, canBeShown: true } ? TaskState.active : task.isTaskCompleted ? TaskState.completed : TaskState.locked;
            showStep(steps[i], task, state, i + 1);
            // With 4 quests the ways behind indexes 0 to 2 take the state of their step, and the
            // one behind index 3 stays locked.
            if (i < taskIds.Count - 1)
                showWay(i, state); // behind the last one there is nowhere to go
        }
        showRewards(getRewardsData);
    }

    /// <summary>What the whole way brings.</summary>
    public List<TaskEventRewardInfo> getRewardsData => taskEvent?.rewardsData ?? taskManager.getTaskGroupRewardsData(taskIds);

    private void showWay(int step, TaskState state)
    {
        foreach (var piece in arrowsBehind(step))
            piece.setState(state);
    }

    protected virtual void showStep(EventMapStep step, TaskBase task, TaskState state, int number)
    {
        step.setState(state);
        // Other states keep the 0 from refreshMap; a subclass may number them too.
        if (state == TaskState.active)
            step.setStepNumber(number);
        step.setTooltip(tooltipOf(task, state));
        // What a completed step brought is no longer pictured.
        if (state != TaskState.completed)
            step.loadStepRewardIcon(task.taskData.itemOnMap);
    }

    protected virtual string tooltipOf(TaskBase task, TaskState state) => state switch
    {
        TaskState.active => $"{task.taskTitle}\n{GameContext.text["clickForOpen"]}",
        TaskState.completed => $"{task.taskTitle}\n{GameContext.text["completed"]}",
        _ => hintOf(task) ?? GameContext.text["task_step_not_opened_yet"],
    };

    /// <summary>Between two quests it says when the next one begins.</summary>
    private void goOn()
    {
        // Without an active quest the first uncompleted one counts as a locked step: if 10 is done
        // and 11 waits, index 1 gives number 2 and the hint of 11. If none is left, -1 + 1 gives 0
        // and the general message.
        if (currentActiveTask is { } task)
            task.openTaskWindow();
        else
            onTaskStepClick(TaskState.locked, taskIds.FindIndex(static id => taskManager.getTaskById(id) is { isTaskCompleted: false }) + 1);
    }

    protected void onTaskStepClick(TaskState state, int number)
    {
        // Numbers start at 1, so number 2 reads taskIds[1]. Anything out of range gives no quest,
        // which the branches below bear.
        var task = number > 0 && number <= taskIds.Count ? taskManager.getTaskById(taskIds[number - 1]) : null;
        // A click on a completed step does nothing.
        if (state == TaskState.active)
            task?.openTaskWindow();
        else if (state == TaskState.locked)
            GameContext.uiContext.showMessage(GameContext.text[task?.taskData.helpTooltipOnMap is { Length: > 0 } hint ? hint : "task_step_not_opened_yet"]);
    }

    // ---- time ----

    private void showTime()
    {
        // Stopped first, or a countdown from an earlier refresh could go on writing when the event
        // now shown has no time running.
        CountDown.stop(_timerText);
        showTimer(taskEvent is { isTimerElapsed: false });
        // The panel is active just when showTimer got true, and that needs a taskEvent, so it
        // isn't null here.
        if (_timerPanel.active)
            CountDown.start(_timerText, taskEvent!.timer!, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY, onEnd: () => showTimer(false));
    }

    private void showTimer(bool isShown)
    {
        _timerPanel.active = isShown;
        // No cost is asked for when the timer is hidden, which hides both film buttons as well.
        var cost = isShown ? taskEventManager.additionTimeCost(TIME_FOR_FILM) : null;
        bool isEarned = cost is { isEnoughForApply: true };
        SpeedUpForVideoButton.active = isEarned;
        // Costs are held as negative quantities, so -3 is written as 3.
        if (isEarned)
            ButtonHelper.setupButtonLabelWithImage(SpeedUpForVideoButton, $"{-cost!.requiredQuantity}", ResourcePaths.getItemBundleSpecificUrl(cost.meta!.iconName), PRICE_ICON, PRICE_ICON);
        // At most one of the two buttons shows: spend what has been earned, or else watch a film
        // to earn it.
        VideoButton.active = isShown && !isEarned && taskEventManager.isVideoEnable;
    }

    private void askForTime()
    {
        // Without a price or a campaign there is nothing to ask.
        if (taskEventManager.additionTimeCost(TIME_FOR_GOLD) is not { } cost || taskEvent is not { } running)
            return;
        string price = LanguageHelper.getObjectsPluralFormWithQuantity(cost.meta!, (long)-cost.requiredQuantity);
        // The question holds on to this campaign and stands only while its timer runs.
        GameContext.uiContext.askAreYouSure(StringHelper.TryFormat(GameContext.text["msgAreYouSureAddTime"], price), () => addTime(TIME_FOR_GOLD), isStillAsked: () => !running.isTimerElapsed);
    }

    public void addTime(int costIndex)
    {
        // Checked again, since the campaign may have ended between the question and the answer.
        if (taskEvent is { isActive: true } running)
            running.addTimeToEvent(costIndex);
    }

    // ---- a race against the clock that belongs to the present step ----

    private void showSpeedrun(TaskBase? task)
    {
        // Both the countdown and the race may belong to the step before, so the old countdown ends
        // before anything is chosen.
        CountDown.stop(_speedrunTime);
        // A linked race counts when it is running or completed; in other states the panel stays
        // hidden.
        _speedrun = task is { hasSpeedrunLink: true } && taskManager.getSpeedrun(task.speedrunNameLink!) is { } linked && (linked.isActiveState || linked.isCompletedState) ? linked : null;
        SpeedrunContainer.active = _speedrun != null;
        if (_speedrun == null)
            return;
        _speedrunReward.show(_speedrun.getMainRewardIcon);
        // Holds for a completed race, and for one without a timer. A running countdown writes over
        // it and puts it back at its end.
        _speedrunTime.text = GameContext.text["completed"];
        if (_speedrun is { isActiveState: true, timer: { } timer })
            CountDown.start(_speedrunTime, timer, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY, onEnd: () => _speedrunTime.text = GameContext.text["completed"]);
    }
}
