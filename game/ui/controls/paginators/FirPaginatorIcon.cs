/*
 * Draws one page button by switching between two texts that carry the same number, which the
 * paginator gives for the icon's index.
 */
using engine.core.ui.controls.paginator;

namespace larkmoor.ui.controls.paginators;

/// <summary>A page of the park's lists, with its number.</summary>
public sealed class FirPaginatorIcon : PaginatorIcon
{
    [Element("unselected_text")] private readonly ITextFieldZephObject hide_text = null!;
    [Element("selected_text")] private readonly ITextFieldZephObject select_text = null!;

    public override string resourceClass => "FirPaginatorIcon";

    public override void updateState(PaginatorIconState state)
    {
        base.updateState(state);
        // Until the layout is loaded there are no elements to set.
        if (loadedView is null)
            return;
        // Only Hide shows the unselected text; Over and every other state show the selected one.
        hide_text.active = paginator_page_hide.active = state == PaginatorIconState.Hide;
        paginator_page_over.active = state == PaginatorIconState.Over;
        select_text.active = !hide_text.active;
        hide_text.text = select_text.text = _paginator?.getPageNumText(iconIndex) ?? "";
    }
}
