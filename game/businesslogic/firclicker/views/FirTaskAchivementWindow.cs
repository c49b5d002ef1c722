/*
 * Lists the park's achievements in a vertical panel with a paginator. Each showing first has the
 * park check its event achievements, then counts on the steps that are under way, and sorts the
 * names last. A refresh counts on again but redraws the cards in the order they already have. The
 * set of counted task ids links the two paths and keeps a step from being counted on twice in one
 * showing.
 */
using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.firclicker.views.icons;
using larkmoor.ui.controls.paginators;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>The park's achievements, those first that can be taken.</summary>
public sealed class FirTaskAchivementWindow : ParkWindow
{
    private const int ROWS = 4;

    private static readonly Vec2 CELL = new(669, 112);

    [Element("wndNameText")] private readonly ITextFieldZephObject titleText = null!;
    [Element] private readonly IZephObject closeButton = null!;
    [Element("helpBtn")] private readonly IZephObject _helpButtonView = null!;
    [Element("helpBtn/questionMark")] private readonly ITextFieldZephObject questionMark = null!;
    [Element("panelAnchor")] private readonly IZephObject achievementsPanelAnchor = null!;
    [Element("PaginatorAnchor")] private readonly IZephObject paginatorAnchor = null!;

    /// <summary>The steps that have been counted on since the window opened.</summary>
    private readonly HashSet<int> _countedOn = [];
    private InfiniteScrollablePanelBase _achievementsPanel = null!;

    public override string windowName => LarkmoorWindowProvider.FirTaskAchievementWindow;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        setupFrame(closeButton, _helpButtonView, "helpFCTaskAchievementWindow");
        titleText.text = GameContext.text["achievement"];
        questionMark.text = "?";
        _achievementsPanel = new(this, typeof(FirTaskAchievementIcon), Orientation.Vertical, new Table(ROWS, 1), ROWS, new Vec2(0, 0), CELL);
        _achievementsPanel.attachPanel(achievementsPanelAnchor);
        _ = new FirPaginator(paginatorAnchor, _achievementsPanel, ROWS);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        park.checkEventsAchievement();
        // Emptied before the check below, so that each showing may count on every running step
        // once more.
        _countedOn.Clear();
        checkAchivementsState();
        _achievementsPanel.reloadPanelData(sortedNames());
        _achievementsPanel.scrollAtDataIndex(0);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        checkAchivementsState(); // the step after one that was taken begins only now
        _achievementsPanel.refreshPageContent();
    }

    private static List<string> sortedNames()
    {
        // Ranks are worked out once per name and then sorted. The names must be unique, as
        // ToDictionary throws on a repeated key.
        var states = park.obtainFirAchievements().ToDictionary(name => name, name =>
        {
            var steps = FirAchievementStage.stepsOf(name);
            // A step that is ready but not yet taken gives 0, all steps taken gives 1, the rest 2.
            // So one taken step and one ready step rank 0, while one taken and one unready rank 2.
            // An achievement without steps ranks 1, since TrueForAll holds for an empty list.
            // Equal ranks keep the park's order.
            return steps.Exists(step => step is { isReadyTask: true, isTaskCompleted: false }) ? 0 : steps.TrueForAll(step => step.isTaskCompleted) ? 1 : 2;
        });
        return [.. states.OrderBy(state => state.Value).Select(state => state.Key)];
    }

    /// <summary>A step that has just begun starts with all that had been done before.</summary>
    public void checkAchivementsState()
    {
        foreach (var stage in park.obtainFirAchievements().Select(FirAchievementStage.of))
        {
            // Add stands last on purpose: an id is remembered only once its task is active and
            // counting on, and a second call with the same id returns false and leaves the counter
            // alone.
            if (stage is { isCountingOn: true, task.isActiveTask: true } && _countedOn.Add(stage.task.taskId))
                park.increaseCounter(stage.task);
        }
    }
}
