/*
 * Shows one goal of a quest with its count, picture and tooltip, and the buttons to buy it, go to
 * it or get help with it. The setup method turns the passed goal into the task, goal and index
 * that the rest works on, and onRefresh draws from those. The count method must run first in a
 * refresh, because the labels, the done mark and the tooltip read the two numbers it leaves in the
 * fields. The button handlers read the same fields when clicked, so they act on whatever was set
 * up last.
 */
namespace larkmoor.businesslogic.tasks.views.icons;

/// <summary>A goal of a quest: how far it is, and what can be done about it.</summary>
public sealed class TaskGoalItemIcon : GameItemIconBase
{
    public const string COMPLETED_GOAL_COUNTER_COLOR = "#84a500ff";
    public const string ACTIVE_GOAL_COUNTER_COLOR = "#f31c06ff";

    private const float PICTURE_SIZE = 100;
    private const float PERSIAN_TEXT_X = 60;
    private const float PERSIAN_TEXT_WIDTH = 350;

    [Element] private readonly IZephObject GoalItemIconAnchor = null!;
    [Element] private readonly IZephObject GoalCompleteIcon = null!;
    [Element("GoalCounterContainer/CurrentCountLabel")] private readonly ITextFieldZephObject _currentLabel = null!;
    [Element("GoalCounterContainer/CounterSeparatorLabel")] private readonly ITextFieldZephObject _separator = null!;
    [Element("GoalCounterContainer/RequiredCountLabel")] private readonly ITextFieldZephObject _requiredLabel = null!;
    [Element] private readonly ITextFieldZephObject GoalDescriptionLabel = null!;
    [Element] private readonly IZephObject BuyButton = null!;
    [Element("BuyButton/GoalItemBuyText")] private readonly ITextFieldZephObject _price = null!;
    [Element] private readonly IZephObject FindButton = null!;
    [Element] private readonly IZephObject GoToButton = null!;

    private TaskBase? _task;
    private TaskGoal? _goal;
    private int _index;
    private int _current;
    private int _required;

    /// <summary>
    /// True once setup has found a task, even if that task has no goal at the index; onRefresh
    /// checks both.
    /// </summary>
    public bool hasData => _task != null;
    public override IZephObject imageHolder => GoalItemIconAnchor;

    private static bool canAskForHelp => GameContext.dynamicConfig.helpOptionInTaskEnabled;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        _separator.text = "/";
        ButtonHelper.setupButton(FindButton, help, GameContext.text["nw_tab_search"]);
        ButtonHelper.setupButton(GoToButton, () => GameContext.gameManager.taskManager!.goToButtonClick(_goal), GameContext.text["btnGoTo"]);
        ButtonHelper.setupButton(BuyButton, askToBuy);
        // The helper gets a distance and not a place: a label at x 200 gives 60 - 200 = -140.
        UIAlignHelper.swapObjectPositionForPersianLanguage(GoalDescriptionLabel, PERSIAN_TEXT_X - GoalDescriptionLabel.x);
        UIAlignHelper.changeObjectSizeForPersianLanguage(GoalDescriptionLabel, GoalDescriptionLabel.height, PERSIAN_TEXT_WIDTH);
    }

    public override void setup(object? data)
    {
        // Other data is refused before any field changes, so the task and goal of the last good
        // setup stay.
        if (data is not TaskGoal goal)
        {
            Log.w("Invalid format data passed to TaskGoalItemIcon.", LogTag.UI);
            return;
        }
        // A goal may name another task and index to stand in for it on screen. Counts, price and
        // buttons then come from that one, while the base class still gets the goal that was
        // passed.
        var tasks = GameContext.gameManager.taskManager!;
        (_task, _index) = goal.hasReplacementForUi ? (tasks.getTaskById(goal.uiTaskId), goal.uiTaskGoalIndex) : (tasks.getTaskById(goal.parentTaskId), goal.index);
        _goal = _task?.goal(_index);
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_task is not { } task || _goal is not { } goal)
        {
            Log.w("No data were passed to TaskGoalItemIcon", LogTag.UI);
            return;
        }
        count(task, goal);
        GoalDescriptionLabel.text = StringHelper.TryFormat(goal.description, $"{_required}");
        // The number is shortened for the label alone; the description above and the tooltip below
        // use the full one.
        string required = NumberHelper.formatToShortForm(_required > 0 ? _required : _current);
        // A completed task makes its goals done whatever their counts. Otherwise 5 of 5 is done, 4
        // of 5 is not, and a goal with nothing required and nothing counted is done too.
        bool isDone = task.isTaskCompleted || (_required >= 1 ? _current >= _required : _required == 0 && _current == 0);
        _requiredLabel.text = required;
        // A done goal shows the required number on both sides, so a task completed at 2 of 5 reads
        // 5/5.
        _currentLabel.text = isDone ? required : NumberHelper.formatToShortForm(_current);
        _currentLabel.color = isDone ? COMPLETED_GOAL_COUNTER_COLOR : ACTIVE_GOAL_COUNTER_COLOR;
        GoalCompleteIcon.active = isDone;
        showButtons(task, goal, isDone);
        if (task.goalIconPath(_index) is { } picture)
            loadImage(picture, PICTURE_SIZE, PICTURE_SIZE);
        else
            Log.w($"Unable to find icon image for task #{task.taskId} goal #{_index + 1}.", LogTag.UI);
        setTooltip(GoalItemIconAnchor, explain(goal), align: Align.LowerLeft);
        base.onRefresh();
    }

    private void count(TaskBase task, TaskGoal goal)
    {
        _current = task.goalCurrent(_index);
        // Goals of these two types are a matter of yes or no, so they need 1 whatever the task
        // says.
        _required = goal.hasTaskType || goal.hasLocationType ? 1 : task.goalRequired(_index);
        // What was there at the start is taken off both numbers: 12 of 15 with a start of 10
        // becomes 2 of 5. The count stops at 0 if it has fallen below the start.
        if (goal is { hasStartCount: true, startCount: >= 1 and var start })
            (_required, _current) = (_required - start, Math.Max(0, _current - start));
        // With nothing required the two change places, so a count of 3 of 0 becomes 0 of 3 and the
        // goal is open, not done.
        if (_required == 0)
            (_current, _required) = (_required, _current);
        // A surplus is cut off: 7 of 5 becomes 5 of 5.
        _current = Math.Min(_current, _required);
    }

    private void showButtons(TaskBase task, TaskGoal goal, bool isDone)
    {
        // A done goal costs 0, which hides the buy button by the price test below.
        long price = isDone ? 0 : task.goalUnlockCost(_index);
        BuyButton.active = price >= 1 && !goal.unlockIsBlocked;
        _price.text = $"{price}";
        GoToButton.active = !isDone && goal.isClickOnLinkType;
        // Shown just for goals that are not reached by a link, so it and the go-to button exclude
        // each other.
        FindButton.active = !isDone && canAskForHelp && !goal.helpBlocked && !goal.isClickOnLinkType
            && GameContext.gameManager.tutorManager.isCompletedBaseTutor && LarkmoorTaskHelpController.instance.canProcess(goal);
        ButtonHelper.setupButtonLabel(FindButton, GameContext.text[task.isAskableGoal(_index) ? "btnAsk" : "btnHelp"]);
    }

    private string explain(TaskGoal goal)
    {
        string progress = $"{GameContext.text["taskArrowUpdate"]}: {_current}/{_required}";
        if (goal.itemMeta is not { } item)
            return progress;
        string about = item.descriptionText ?? "";
        // Avoids saying the name twice: "Milk" with "Milk from the barn" gives the longer text
        // alone, "Milk" with "Fresh today" gives "Milk. Fresh today". Case counts, so "milk" would
        // not match "Milk".
        bool repeats = about.Contains(item.description ?? "", StringComparison.Ordinal);
        return repeats ? $"{about}\n{progress}" : $"{item.description}. {about}\n{progress}";
    }

    // ---- what can be done ----

    private void help()
    {
        // The setting is read again here, as it may have changed since the button was drawn.
        if (!canAskForHelp || _goal is not { } goal)
            return;
        if (goal.onlyTextHelp)
        {
            MessageBoxUtil.showMessage(_task!.getGoalObjectHint(_index) ?? "");
            return;
        }
        GameContext.windowsManager.closeAll();
        LarkmoorTaskHelpController.instance.process(goal);
    }

    private void askToBuy()
    {
        if (_task is not { } task || _goal is not { } goal)
            return;
        string price = LanguageHelper.inGems(task.goalUnlockCost(_index));
        // Task and index are held in locals, so that a yes buys the goal that was asked about even
        // if the icon has been given another one meanwhile. The question counts as open while that
        // goal is not ready and the window behind it is still there.
        int index = _index;
        MessageBoxUtil.showAsk(
            StringHelper.TryFormat(GameContext.text[goal.hasBarnType ? "msgBarnUnlockFor" : "msgUnlockFor"], price),
            GameContext.text["btnYes"], () => task.unlockGoal(index), GameContext.text["btnNo"],
            isStillAsked: () => !task.isReadyGoal(index) && parentWindow is { isOpened: true });
    }
}
