/*
 * Draws one dot of a paginator and turns pointer events into a state. Pointer handlers, selection
 * callbacks and refreshes all go through updateState, which stores the state and switches the
 * pictures. PaginatorPanel calls setupIcon and then setSelected on the dots it shows, and a click
 * selects the dot and hands its index to the paginator.
 */
namespace engine.core.ui.controls.paginator;

/// <summary>The dot of one page.</summary>
public class PaginatorIcon : GameItemIconBase
{
    [Element] protected readonly IZephObject paginator_page_hide = null!;
    [Element] protected readonly IZephObject paginator_page_over = null!;
    [Element] protected readonly IZephObject paginator_page_select = null!;

    protected Paginator? _paginator { get; private set; }

    public override string resourceClass => "PaginatorIcon";
    public override IZephObject? onMouseOverObject => loadedView;
    public PaginatorIconState state { get; private set; }

    /// <param name="isOver">The pointer rests on it.</param>
    public void setupIcon(Paginator paginator, bool isOver)
    {
        _paginator = paginator;
        // Selected isn't set here but comes through onSelect, so setSelected has to follow this
        // call, as it does in PaginatorPanel.update.
        state = isOver ? PaginatorIconState.Over : PaginatorIconState.Hide;
        setup(paginator);
    }

    public override void onRefresh() => updateState(state);

    public virtual void updateState(PaginatorIconState state)
    {
        if (!Enum.IsDefined(state))
        {
            Log.w($"Unknown state '{state}' was specified for paginator icon.", LogTag.UI);
            return;
        }
        // Stored even while no view is loaded, so that onRefresh can draw it later.
        this.state = state;
        if (loadedView is null)
            return;
        paginator_page_select.active = state == PaginatorIconState.Selected;
        // Selecting leaves the other two pictures as they were; the next Hide or Over sets them
        // both.
        if (state == PaginatorIconState.Selected)
            return;
        paginator_page_hide.active = true;
        paginator_page_over.active = state == PaginatorIconState.Over;
    }

    public void showHideState() => updateState(PaginatorIconState.Hide);
    public void showOverState() => updateState(PaginatorIconState.Over);
    public void showSelectState() => updateState(PaginatorIconState.Selected);

    public override void onSelect() => showSelectState();
    public override void onUnSelect() => showHideState();

    protected override void onMouseOver(IZephObject element)
    {
        // A selected dot ignores the pointer, or hovering would replace its Selected state.
        if (!isSelected)
            showOverState();
    }

    protected override void onMouseOut(IZephObject element)
    {
        if (!isSelected)
            showHideState();
    }

    protected override void onMouseDown(IZephObject element, float x, float y)
    {
        if (!isSelected)
            showHideState();
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        if (isSelected)
            return;
        GameContext.sound?.playSound(Sounds.windowPageScroll);
        setSelected(true);
        _paginator?.setScrollPage(iconIndex);
    }
}
