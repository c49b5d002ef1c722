/*
 * Shows a group of season tasks in one of two ways. Daily tasks sit in fixed slots with icons
 * built once in initResourcesIcon, under a countdown; weekly and future ones go into a scrollable
 * panel. onRefresh picks the way from tasksModel, which setup must have stored, and passes the
 * group's tooltip handlers on to its tasks.
 */
using engine.core.managers.seasonpass;

namespace larkmoor.businesslogic.seasonpass.views.icons;

/// <summary>What is to be done today, what in a week, or what nobody knows yet.</summary>
public sealed class SeasonPassTaskGroupIcon : GameItemIconBase
{
    private const int ROWS_COUNT = 2;
    private const int COLUMNS_COUNT = 3;
    private const string SLOT = "TaskIconAnchor";

    private static readonly Vec2 CELL_SIZE = new(190.5222f, 190.0796f);
    private static readonly Vec2 PANEL_CORRECTION = new(0, 0);

    [Element("TitleBackground/TitleText")] private readonly ITextFieldZephObject _title = null!;
    [Element] private readonly IZephObject Active = null!;
    [Element("Active/TasksAnchor")] private readonly IZephObject _tasksAnchor = null!;
    [Element("Timer/UpdateText")] private readonly ITextFieldZephObject _updateText = null!;
    [Element("Timer/TimerText")] private readonly ITextFieldZephObject _timerText = null!;
    [Element] private readonly IZephObject Daily = null!;
    [Element] private readonly IZephObject ClockIcon = null!;

    private readonly List<SeasonPassTaskIcon> _dailyTasks = [];
    private ScrollablePanelBase _tasks = null!;

    public SeasonTaskGroupModel? tasksModel { get; private set; }
    public bool isDaily => tasksModel?.isDaily == true;
    public bool isWeekly => tasksModel?.isWeekly == true;
    public bool isWeeklyFuture => tasksModel?.isWeeklyFuture == true;
    /// <summary>
    /// Whatever is neither daily nor weekly gets the future title, and so does a card without a
    /// model.
    /// </summary>
    public string titleText => GameContext.text[isDaily ? "seasonPassDailyTasksText" : isWeekly ? "seasonPassWeeklyTasksText" : "seasonPassFutureTasksText"];
    public string updateText => isDaily ? GameContext.text["seasonPassTasksUpdateText"] : "";

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        _tasks = new(this, new Table(ROWS_COUNT, COLUMNS_COUNT), ROWS_COUNT);
        _tasks.place<SeasonPassTaskIcon>(_tasksAnchor, CELL_SIZE, PANEL_CORRECTION);
        // The order in which slots are found is the order of _dailyTasks, and so decides which
        // task goes where.
        foreach (var slot in slotsIn(Daily))
        {
            var task = new SeasonPassTaskIcon { parentWindow = parentWindow };
            task.loadIcon();
            task.attachIcon(slot, CELL_SIZE);
            task.visible = true;
            _dailyTasks.Add(task);
        }
    }

    /// <summary>
    /// Walks the tree depth first and doesn't look inside a slot it has found. The walk is lazy, so
    /// this also keeps it out of the icons that initResourcesIcon attaches to the slots while it is
    /// still going on.
    /// </summary>
    private static IEnumerable<IZephObject> slotsIn(IZephObject element) => element.children.SelectMany(child => child.name == SLOT ? [child] : slotsIn(child));

    public override void setup(object? data)
    {
        tasksModel = data as SeasonTaskGroupModel;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (tasksModel is not { } group)
            return;
        (Daily.active, Active.active, ClockIcon.active) = (isDaily, !isDaily, isDaily);
        _title.text = titleText;
        _updateText.text = updateText;
        // Stopped for every kind of group, or the timer of a daily group shown before would go on
        // writing into the text of a weekly one.
        CountDown.stop(_timerText);
        _timerText.text = "";
        // Done before the icons get their tasks, since SeasonPassTaskIcon calls the handlers
        // through its task model.
        foreach (var task in group.tasks)
            (task.mouseOverHandler, task.mouseOutHandler) = (group.mouseOverHandler, group.mouseOutHandler);
        if (isDaily)
        {
            CountDown.start(_timerText, group.seasonModel.tickDailyTaskEntity, onEnd: () => _timerText.text = "00:00");
            // Slots without a task get null, which makes their icon empty: with three slots and
            // two tasks, index 2 is given null. Tasks beyond the number of slots aren't shown.
            foreach (var (i, icon) in _dailyTasks.Index())
                icon.setup(group.tasks.ElementAtOrDefault(i));
        }
        else
        {
            _tasks.reloadPanelData(group.tasks);
            _tasks.refreshPageContent();
        }
        base.onRefresh();
    }

    public override void onRemoveFromScene()
    {
        base.onRemoveFromScene();
        CountDown.stop(_timerText);
        // These icons were attached by hand, so the removal is passed on to them here; each then
        // puts out its own light.
        _dailyTasks.ForEach(task => task.invokeOnRemoveFromScene());
    }
}
