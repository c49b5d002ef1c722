using engine.core.ui.panel;
using larkmoor.businesslogic.tasks.views.icons;

namespace larkmoor.businesslogic.tasks.views.parts;

/// <summary>A card for each quest, as many as the screen is wide.</summary>
public sealed class TasksWindowPart : WindowPart
{
    private const int TASK_ROWS_COUNT = 1;
    private const int TASK_COLUMNS_IN_ROW = 6;
    private const float ARROW_MARGIN = 8;

    private static readonly Vec2 CELL = new(209, 333);
    private static readonly Vec2 LIST_OFFSET = new(0, 20);

    [Element("TasksList/LeftArrow")] private readonly IZephObject _leftArrow = null!;
    [Element("TasksList/TasksAnchor")] private readonly IZephObject _anchor = null!;
    [Element("TasksList/RightArrow")] private readonly IZephObject _rightArrow = null!;
    [Element] private readonly IZephObject TopLeftBackground = null!;
    [Element] private readonly IZephObject TopRightBackground = null!;
    [Element] private readonly IZephObject BottomLeftBackground = null!;
    [Element] private readonly IZephObject BottomRightBackground = null!;
    [Element] private readonly IZephObject HeaderContainer = null!;
    [Element("HeaderContainer/HeaderTitleLabel")] private readonly ITextFieldZephObject _title = null!;
    [Element] private readonly IZephObject CloseButton = null!;

    private readonly ScreenFrame _frame;
    private readonly InfiniteScrollablePanelBase _list;

    public TasksWindowPart(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        _title.text = GameContext.text["tsakListWindowTitle"];
        ButtonHelper.setupSilentButton(CloseButton, parent.closeWindowHandler);
        _list = new(
            parent, typeof(TasksListItemIcon), Orientation.Horizontal, new Table(TASK_ROWS_COUNT, TASK_COLUMNS_IN_ROW), 1, LIST_OFFSET, CELL, centerByOrientation: true,
            fullScrollScreenByX: true, masked: false);
        _list.attachArrows(_leftArrow, _rightArrow);
        _list.attachPanel(_anchor);
        _frame = new ScreenFrame(movie).around(TopLeftBackground, TopRightBackground, BottomLeftBackground, BottomRightBackground)
            .pin(HeaderContainer, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, 0)
            .pin(CloseButton, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, 12, 12)
            .pin(_leftArrow, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.NotChange, ARROW_MARGIN, 0)
            .pin(_rightArrow, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.NotChange, ARROW_MARGIN, 0).dress();
    }

    public GameItemIconBase? firstQuest => _list.objectsIcons.Find(static icon => icon is { iconIndex: 0, initialized: true });

    /// <summary>The window does it for the part that is on show.</summary>
    protected override bool needSubscribeForParentRefresh => false;

    public void align() => _frame.align();

    public override void onRefresh()
    {
        _list.reloadPanelData(GameContext.gameManager.taskManager!.getTasksListWindowData());
        _list.refreshPageContent();
    }
}
