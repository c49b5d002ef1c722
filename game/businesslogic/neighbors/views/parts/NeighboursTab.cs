/*
 * Lists the player's neighbours in pages, with a search field, a count against the limit and a
 * button for buying more slots. A refresh copies the manager's neighbours into _neighbours and
 * hands that copy to the panel. The panel reports a filter change through onSetFilterInvoked, and
 * onChangeSearchText compares the result with the copy, to tell a player without neighbours from a
 * search that found nobody.
 */
using engine.core.ui.controls.paginator;
using larkmoor.businesslogic.neighbors.controllers;
using larkmoor.businesslogic.neighbors.views.icons;

namespace larkmoor.businesslogic.neighbors.views.parts;

/// <summary>The neighbours, and room for more of them.</summary>
public sealed class NeighboursTab : WindowPart
{
    /// <summary>
    /// Has to agree with the cells of the table in the constructor, 3 by 2, because both the panel
    /// and its paginator count pages by it.
    /// </summary>
    private const int PER_PAGE = 6;
    private const int PAGE_DOTS = 5;

    [Element] private readonly ITextFieldZephObject TextTitle = null!;
    [Element] private readonly ITextFieldZephObject TextNothing = null!;
    [Element] private readonly IZephObject ButtonAddSlot = null!;
    [Element] private readonly IZephObject Placeholder = null!;
    [Element] private readonly ITextFieldZephObject TextInput = null!;
    [Element] private readonly ITextFieldZephObject TextPlaceholder = null!;
    [Element] private readonly IZephObject ButtonClear = null!;
    [Element] private readonly IZephObject ButtonArrowLeft = null!;
    [Element] private readonly IZephObject ButtonArrowRight = null!;
    [Element] private readonly IZephObject AnchorItems = null!;
    [Element] private readonly IZephObject AnchorPaginator = null!;

    private readonly InfiniteScrollablePanelBase _neighboursPanel;
    private List<GameUser> _neighbours = [];

    private static LarkmoorNeighborsManager manager => LarkmoorNeighborsManager.instance;

    public NeighboursTab(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        TextPlaceholder.text = GameContext.text["find_neighbor"];
        _neighboursPanel = new(parent, typeof(NeighboursWindowIcon), Orientation.Horizontal, new Table(3, 2), PER_PAGE, new Vec2(0, 0), new Vec2(456, NeighboursWindowIcon.HEIGHT));
        _neighboursPanel.attachPanel(AnchorItems);
        _neighboursPanel.attachArrows(ButtonArrowLeft, ButtonArrowRight);
        _neighboursPanel.attachPaginator(new Paginator(AnchorPaginator, typeof(PaginatorIcon), _neighboursPanel, PER_PAGE, PAGE_DOTS));
        _neighboursPanel.applySearchMovie(new TextInput(TextInput, Placeholder, ButtonClear));
        _neighboursPanel.onSetFilterInvoked += (_, found, text) => onChangeSearchText(found, text);
        ButtonHelper.setupButton(ButtonAddSlot, addSlot);
    }

    public override void onRefresh()
    {
        // A copy, so the count in the title, the panel and later searches work from the same list
        // until the next refresh.
        _neighbours = [.. manager.gameNeighbours];
        TextTitle.text = $"{GameContext.text["nw_tab_neighbours"]} {_neighbours.Count}/{manager.effectiveNeighbourLimit}";
        // The button goes away once the purchasable slots are used up. A limit that is only
        // reached for now is left to addSlot, which explains it.
        ButtonAddSlot.active = !manager.isLimitPurchasedSlots;
        // Comes before the reload, so that if reloading raises the filter event,
        // onChangeSearchText has the last word on the text.
        showNothing(_neighbours.Count == 0, false);
        _neighboursPanel.reloadPanelData(_neighbours);
        _neighboursPanel.refreshPageContent();
    }

    protected override void onRemoveFromScene()
    {
        _neighboursPanel.resetSearchMovieText();
        base.onRemoveFromScene();
    }

    private void onChangeSearchText(IReadOnlyList<object?>? found, string? text)
    {
        // A null result doesn't count as finding nobody. With 5 neighbours and a text that matches
        // none, the search message shows; with 5 and an empty text, nothing shows; with 0
        // neighbours, the general message shows whatever was typed.
        bool isNobodyFound = _neighbours.Count > 0 && !string.IsNullOrEmpty(text) && found is { Count: 0 };
        showNothing(_neighbours.Count == 0 || isNobodyFound, isNobodyFound);
    }

    private void showNothing(bool isShown, bool isSearch)
    {
        TextNothing.active = isShown;
        // A failed search takes precedence over loading, and loading over having no neighbours, so
        // the player isn't told that he has none while the answer is still awaited.
        TextNothing.text = GameContext.text[isSearch ? "cant_find_neigbour_with_that_name" : manager.isWaitServerData ? "uiLoadingGameData" : "have_no_neighbors"];
    }

    /// <summary>
    /// Whether a slot can be bought is asked at the click. If so, the purchase waits for the
    /// confirmation; if not, the message names the manager's nextNeighborsSlotsLimit.
    /// </summary>
    private static void addSlot()
    {
        if (manager.canBuyNeighborsSlots)
            GameContext.uiContext.askAreYouSure(StringHelper.TryFormat(GameContext.text["buyNeighborsSlotAskText"], manager.priceNeighborsSlot), manager.buyNeighborsSlot);
        else
            GameContext.uiContext.showMessage(StringHelper.TryFormat(GameContext.text["buyNeighborsSlotLimitText"], manager.nextNeighborsSlotsLimit));
    }
}
