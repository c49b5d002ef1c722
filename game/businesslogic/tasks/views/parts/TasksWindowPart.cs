/*
 * Fills a window part with quest cards, six to a page in a single row. The constructor sets the
 * title and builds the frame and the list once; each refresh then asks the task manager for the
 * rows and hands them to the list. If there are none, a plate says so in words that depend on the
 * place.
 */
using engine.core.managers.taskmanager;
using larkmoor.businesslogic.tasks.views.icons;

namespace larkmoor.businesslogic.tasks.views.parts;

/// <summary>A card for each quest.</summary>
public sealed class TasksWindowPart : CardsWindowPart
{
    private const int TASK_ROWS_COUNT = 1;
    private const int TASK_COLUMNS_IN_ROW = 6;

    private static readonly Vec2 CELL = new(209, 333);

    [Element("TasksList/LeftArrow")] private readonly IZephObject _leftArrow = null!;
    [Element("TasksList/TasksAnchor")] private readonly IZephObject _anchor = null!;
    [Element("TasksList/RightArrow")] private readonly IZephObject _rightArrow = null!;
    [Element("TasksList/NothingToDo")] private readonly Plate _nothingToDo = null!;
    [Element] private readonly IZephObject TopLeftBackground = null!;
    [Element] private readonly IZephObject TopRightBackground = null!;
    [Element] private readonly IZephObject BottomLeftBackground = null!;
    [Element] private readonly IZephObject BottomRightBackground = null!;
    [Element] private readonly IZephObject HeaderContainer = null!;
    [Element("HeaderContainer/HeaderTitleLabel")] private readonly ITextFieldZephObject _title = null!;
    [Element] private readonly IZephObject CloseButton = null!;

    public TasksWindowPart(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        _title.text = GameContext.text["tsakListWindowTitle"];
        buildFrame(TopLeftBackground, TopRightBackground, BottomLeftBackground, BottomRightBackground, HeaderContainer, CloseButton, CloseButton);
        buildList(typeof(TasksListItemIcon), new Table(TASK_ROWS_COUNT, TASK_COLUMNS_IN_ROW), TASK_COLUMNS_IN_ROW, CELL, _anchor, _leftArrow, _rightArrow);
    }

    /// <summary>
    /// Read anew at each use and not kept, so a manager that is replaced is followed. It must exist
    /// before the first refresh.
    /// </summary>
    public static TaskManager windowManager => GameContext.gameManager.taskManager!;

    public override void onRefresh()
    {
        var rows = windowManager.getTasksListWindowData();
        show(rows);
        // Elsewhere only the quests of that place are listed, and at home somebody may be waiting.
        bool isHome = GameContext.gameManager.locationManager.inHomeLocation;
        // One row or more passes null instead of a text. With no rows, home and the other places
        // have different wording.
        _nothingToDo.show(rows.Count == 0 ? GameContext.text[isHome ? "tasksListEmpty" : "no_orders"] : null);
    }
}
