namespace larkmoor.ui.windows;

/// <summary>A page of a window with a row of cards, as many as the screen is wide, between beams along its edges.</summary>
public abstract class CardsWindowPart(UIWindow parent, IZephObject movie) : WindowPart(parent, movie)
{
    private const float ARROW_MARGIN = 8;
    private const float CORNER_MARGIN = 12;

    private static readonly Vec2 LIST_OFFSET = new(0, 20);

    private readonly ScreenFrame _frame = new(movie);
    private InfiniteScrollablePanelBase _list = null!;

    /// <summary>The window does it for the part that is on show.</summary>
    protected override bool needSubscribeForParentRefresh => false;

    /// <summary>The one at the left, once it is there.</summary>
    public GameItemIconBase? firstCard => _list.objectsIcons.Find(static icon => icon is { iconIndex: 0, initialized: true });

    public void alignPosition() => _frame.align();

    protected void buildFrame(IZephObject leftUp, IZephObject rightUp, IZephObject leftDown, IZephObject rightDown, IZephObject header, IZephObject closeCorner, IZephObject closeButton)
    {
        ButtonHelper.setupSilentButton(closeButton, parent.closeWindowHandler);
        _frame.around(leftUp, rightUp, leftDown, rightDown)
            .pin(header, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, 0)
            .pin(closeCorner, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, CORNER_MARGIN, CORNER_MARGIN).dress();
    }

    /// <param name="card">The class of the cards.</param>
    /// <param name="inView">How many there are in a view.</param>
    /// <param name="step">How many an arrow turns.</param>
    protected void buildList(Type card, Table inView, int step, Vec2 cell, IZephObject anchor, IZephObject leftArrow, IZephObject rightArrow)
    {
        _list = new(parent, card, Orientation.Horizontal, inView, step, LIST_OFFSET, cell, centerByOrientation: true, fullScrollScreenByX: true, masked: false);
        _list.attachArrows(leftArrow, rightArrow);
        _list.attachPanel(anchor);
        _frame.pin(leftArrow, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.NotChange, ARROW_MARGIN, 0)
            .pin(rightArrow, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.NotChange, ARROW_MARGIN, 0);
    }

    /// <summary>Shows the page with a card.</summary>
    protected void turnTo(int card) => _list.scrollAtDataIndex(card / _list.itemsPerPage * _list.itemsPerPage);

    protected void show(IReadOnlyList<object?> cards)
    {
        alignPosition();
        _list.reloadPanelData(cards);
        _list.refreshPageContent();
    }
}
