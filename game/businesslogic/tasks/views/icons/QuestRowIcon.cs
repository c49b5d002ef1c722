/*
 * Draws a list row for one of three things: a quest, a campaign or a race. setup takes the row's
 * data; onRefresh hides the optional parts, lets the subclass add its marks and hands over to
 * showQuest, showCampaign or showRace, which switch on what they need. A click is sorted by the
 * same three kinds. They share one countdown label, _timer, which has to be stopped whenever the
 * row changes or leaves the scene.
 */
using engine.core.managers.taskmanager;
using larkmoor.businesslogic.tasks.models;

namespace larkmoor.businesslogic.tasks.views.icons;

/// <summary>A quest, a campaign or a race: whose it is, how far the player is, and how long he has. A click opens its window.</summary>
public abstract class QuestRowIcon : GameItemIconBase
{
    private const int BLUE_IMPORTANT_BADGE_FRAME_NUMBER = 2;
    private const float HOVER_SCALE = 1.05f;

    [Element("CharacterContainer/QuestBackground")] private readonly IZephObject _questBack = null!;
    [Element("CharacterContainer/EventBackground")] private readonly IZephObject _eventBack = null!;
    [Element("CharacterContainer/CharacterIconAnchor")] private readonly IZephObject _characterAnchor = null!;
    [Element] private readonly IZephObject GoalContainer = null!;
    [Element("GoalContainer/GoalIconAnchor")] private readonly PictureSlot _goalPicture = null!;
    [Element("GoalContainer/GoalDoneIcon")] protected readonly IZephObject _goalDone = null!;
    [Element] private readonly IZephObject GoalCounterContainer = null!;
    [Element("GoalCounterContainer/CountersSeparatorLabel")] private readonly ITextFieldZephObject _separator = null!;
    [Element("GoalCounterContainer/CurrentCountLabel")] private readonly ITextFieldZephObject _current = null!;
    [Element("GoalCounterContainer/RequiredCountLabel")] private readonly ITextFieldZephObject _required = null!;
    [Element] private readonly ITextFieldZephObject TotalCountLabel = null!;
    [Element] private readonly IZephObject ImportantIcon = null!;
    [Element("ImportantIcon/RedImage")] private readonly Plate _redBadge = null!;
    [Element("ImportantIcon/BlueImage")] private readonly Plate _blueBadge = null!;
    [Element] private readonly IZephObject TimerContainer = null!;
    [Element("TimerContainer/TimerCounterLabel")] private readonly ITextFieldZephObject _timer = null!;
    [Element] private readonly IZephObject TimeIsUpContainer = null!;
    [Element("TimeIsUpContainer/TimerCompletedLabel")] private readonly ITextFieldZephObject _timeIsUp = null!;

    public override IZephObject imageHolder => _characterAnchor;
    public override IZephObject onMouseOverObject => view;

    protected abstract Vec2 pictureSize { get; }
    /// <summary>
    /// Null while there is no data of the right type, which both onRefresh and the click allow for.
    /// </summary>
    protected LarkmoorTasksListItemData? row => IconDataEntity as LarkmoorTasksListItemData;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        _separator.text = "/";
        _timeIsUp.text = GameContext.text["completed"];
        UIAlignHelper.changeTextAlignForPersianLanguage(_required, Align.LowerLeft);
    }

    public override void setup(object? data)
    {
        // Only an initialized row can have a countdown left from earlier data. It is stopped
        // before the type check, so even refused data ends it.
        if (initialized)
            CountDown.stop(_timer); // that of the row before
        if (data is LarkmoorTasksListItemData)
            base.setup(data);
        else
            Log.w("Invalid format data passed to TasksListItemIcon.", LogTag._);
    }

    public override void onRemoveFromScene()
    {
        // Otherwise the countdown could go on writing to the label of a row that is no longer
        // seen.
        CountDown.stop(_timer);
        base.onRemoveFromScene();
    }

    public override void onRefresh()
    {
        if (row is not { } shown)
        {
            Log.w("No data passed to TasksListItemIcon.", LogTag._);
            return;
        }
        // A row can be given other data, so what one kind shows and another does not is hidden
        // first. TimerContainer is not in this list because all three kinds call showTime, which
        // sets it.
        GoalContainer.active = GoalCounterContainer.active = TotalCountLabel.active = ImportantIcon.active = TimeIsUpContainer.active = false;
        _eventBack.active = shown.isTaskEvent;
        _questBack.active = !shown.isTaskEvent;
        showMarks(shown.currentTask);
        // The first match wins: a row with a task is drawn as a quest, whatever else it holds.
        switch (shown)
        {
            case { task: { } task }:
                showQuest(task);
                break;
            case { taskEvent: { } campaign }:
                showCampaign(campaign);
                break;
            case { speedrun: { } race }:
                showRace(race);
                break;
        }
        base.onRefresh();
    }

    /// <summary>What else there is to see of the quest that the row is about now.</summary>
    protected abstract void showMarks(TaskBase? current);

    private void showQuest(TaskBase quest)
    {
        showPicture(quest.taskItemIcon);
        // A quest shows no deadline here; null hides the timer and stops what ran in it.
        showTime(null);
        ImportantIcon.active = quest.isImportant;
        // With frame 2 the blue plate gets the mark and the red one null, with any other number
        // the reverse. Either is seen only while ImportantIcon is active.
        bool isBlue = quest.taskData.importantBadgeFrame == BLUE_IMPORTANT_BADGE_FRAME_NUMBER;
        _blueBadge.show(isBlue ? "!" : null);
        _redBadge.show(isBlue ? null : "!");
        if (quest.taskData.showCounter)
            showCounter(quest.completnessTask, quest.goalsCount);
        showGoal(quest);
        showTitle(quest.taskTitle);
    }

    private void showCampaign(TaskEventBase campaign)
    {
        showPicture(campaign.eventIcon);
        showTime(campaign.timer);
        // An inactive campaign gets neither counter nor goal. showTitle sets a tooltip unless a
        // subclass overrides it, so the reset has to come after it.
        if (!campaign.isActive)
        {
            showTitle(campaign.eventTitle);
            resetTooltip(tooltipHolder);
            return;
        }
        showCounter(campaign.getCurrentActiveTaskNumber(), campaign.eventTasksCount);
        // Without an active quest the goal stays hidden, as onRefresh left it.
        if (campaign.getCurrentActiveTask() is { } current)
            showGoal(current);
        showTitle(campaign.eventTitle);
    }

    private void showRace(ISpeedrun race)
    {
        showPicture(race.getPanelIcon);
        TotalCountLabel.active = race.isActiveState;
        TotalCountLabel.text = race.currentProgressOnGui;
        // Less than one second left counts as over: null is passed and the timer stays hidden.
        // With 5 seconds left the countdown runs, and the callback brings up the notice at its
        // end.
        showTime(race.timer is { evalSecondsToFinish: >= 1 } ? race.timer : null, () => TimeIsUpContainer.active = true);
        // showTime does not call onEnd for a deadline that it does not start, so this line covers
        // a race that is already over or has no timer.
        TimeIsUpContainer.active = !TimerContainer.active;
        showTitle(race.titleText);
    }

    protected virtual void showTitle(string title) => setTooltip(tooltipHolder, title, 1, align: Align.LowerRight);

    private void showPicture(string? picture)
    {
        if (!string.IsNullOrEmpty(picture))
            loadImage(picture, pictureSize.x, pictureSize.y);
        else
            Log.w("TasksListItemIcon: no item image found.", LogTag._);
    }

    /// <summary>What is to be done next.</summary>
    protected virtual void showGoal(TaskBase quest)
    {
        GoalContainer.active = true;
        _goalPicture.show(quest.goalIconPath(nextGoal(quest)));
    }

    /// <summary>Or the last one that the player knows of, when all is done.</summary>
    protected static int nextGoal(TaskBase quest)
    {
        int next = quest.getFirstNotCompletedGoal();
        // Hidden goals are passed over backwards: if 3 is the first open goal, and 3 and 2 are
        // hidden, the result is 1. At 0 the loop ends without asking whether that goal is hidden.
        while (next > 0 && quest.isHiddenGoal(next))
            next--;
        return next;
    }

    private void showCounter(int ready, int all)
    {
        GoalCounterContainer.active = true;
        _current.text = $"{ready}";
        _required.text = $"{all}";
        // 2 of 5 gets the active colour, 5 of 5 the completed one.
        _current.color = ready < all ? TaskGoalItemIcon.ACTIVE_GOAL_COUNTER_COLOR : TaskGoalItemIcon.COMPLETED_GOAL_COUNTER_COLOR;
    }

    private void showTime(EntityTick? deadline, Action? onEnd = null)
    {
        // Stopped first, so that the label never has two countdowns, and has none when there is no
        // deadline.
        CountDown.stop(_timer);
        // False for null as well as for a deadline that has passed, so the deadline is not null
        // where the countdown starts.
        TimerContainer.active = deadline is { isEllapsed: false };
        if (TimerContainer.active)
        {
            CountDown.start(_timer, deadline!, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY, onEnd: () =>
            {
                // Hidden before onEnd, so that at the end of a race the notice takes the timer's
                // place.
                TimerContainer.active = false;
                onEnd?.Invoke();
            });
        }
    }

    protected override void onMouseOver(IZephObject element) => view.setScale(HOVER_SCALE, HOVER_SCALE, 1);
    protected override void onMouseOut(IZephObject element) => view.setScale(1, 1, 1);

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        switch (row)
        {
            // This has to stand before the wider case below, which catches the remaining quests
            // and opens their map instead.
            case { task: { hasNotTaskGroup: true } task }:
                task.openTaskWindow();
                break;
            case { task: { } task }:
                task.openMapWindow();
                break;
            // Only while the timer is seen, since the text of its label goes into the message.
            // Without a timer an inactive campaign falls to the next case and gets the event
            // window.
            case { taskEvent: { isActive: false } campaign } when TimerContainer.active:
                LarkmoorWindowProvider.instance.showDidozoDialogWindow(StringHelper.TryFormat(GameContext.text["eventWillStartSoon"], campaign.eventTitle, _timer.text));
                break;
            case { taskEvent: { } campaign }:
                TaskEventBase.taskEventManager.openEventWindow(campaign);
                break;
            case { speedrun: { } race }:
                race.openWindow();
                break;
        }
    }
}
