/*
 * Shows a set's unlocked relics one to a page, with arrows and a paginator. initBeforeShow takes
 * the set from the parameters, loads the pages and scrolls to the relic that was clicked, while
 * onRefreshWindow loads them again as the relics' state changes. RelicCraftWindowIcon draws each
 * page. The last two methods accent the close button for a lesson.
 */
using engine.core.managers.tutor.tools;
using engine.core.ui.controls.paginator;
using larkmoor.businesslogic.relics.models;
using larkmoor.businesslogic.relics.views.icons;

namespace larkmoor.businesslogic.relics.views;

/// <summary>A page for each relic that the player may put together.</summary>
public sealed class RelicsCraftWindow : UIWindow
{
    private const int PAGE_DOTS = 10;

    private static readonly Vec2 PAGE = new(788.4f, 491.5f);

    [Element("ButtonHelp")] private readonly IZephObject _buttonHelp = null!;
    [Element("ButtonClose")] private readonly IZephObject _buttonClose = null!;
    [Element("TextTitle")] private readonly ITextFieldZephObject _textTitle = null!;
    [Element("window_arrow_wood_bg_right")] private readonly IZephObject _arrowRightBG = null!;
    [Element("window_arrow_wood_bg_left")] private readonly IZephObject _arrowLeftBG = null!;
    [Element("ArrowRight")] private readonly IZephObject _arrowRight = null!;
    [Element("ArrowLeft")] private readonly IZephObject _arrowLeft = null!;
    [Element("PaginatorAnchor")] private readonly IZephObject _paginatorAnchor = null!;
    [Element("AnchorPanel")] private readonly IZephObject _anchorPanel = null!;

    private ScrollablePanelBase _panelRelics = null!;
    private RelicWindowSupportItem? _supportItem;
    /// <summary>
    /// The whole set, locked relics included; the panel receives only what shown lets through.
    /// </summary>
    private List<RelicWindowIconData> _relicsData = [];
    private PointArrow? _pointArrow;
    private PickTool? _pickTool;

    /// <summary>
    /// Filtered anew at each read, so a relic unlocked while the window is open gets its page at
    /// the next refresh. Finished relics stay, as only the lock is tested.
    /// </summary>
    private List<RelicWindowIconData> shown => _relicsData.FindAll(data => !data.relicItem.isLocked);

    protected override void initWindowResources()
    {
        base.initWindowResources();
        ButtonHelper.setupButton(_buttonClose, closeWindowHandler);
        ButtonHelper.setupButton(_buttonHelp, () => GameContext.uiContext.showMessage(GameContext.text["relicCraftWindowHelp"]));
        // One row and one column make each page hold a single relic, and PAGE is the size of that
        // cell.
        _panelRelics = new(this, new Table(1, 1)) { leftUIArrow = _arrowLeft, leftUIArrowBackground = _arrowLeftBG, rightUIArrow = _arrowRight, rightUIArrowBackground = _arrowRightBG };
        _panelRelics.attachPaginator(new Paginator(_paginatorAnchor, typeof(PaginatorIcon), _panelRelics, 1, PAGE_DOTS));
        _panelRelics.place<RelicCraftWindowIcon>(_anchorPanel, PAGE);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _textTitle.text = GameContext.text["uiRelicsCraftTitle"];
        _supportItem = parameters?.GetValueOrDefault("supportItem") as RelicWindowSupportItem;
        // Without a support item the list is empty and the window has no pages.
        _relicsData = _supportItem?.getPanelData() ?? [];
        _panelRelics.reloadPanelData(shown, _supportItem);
        _panelRelics.refreshPageContent();
        // Comes after the reload, since it searches the panel's itemsData.
        scrollToRelic(parameters?.GetValueOrDefault("craftItem") as RelicItem);
    }

    protected override void onRefreshWindow()
    {
        // Loads the filtered list again without asking for a scroll to the clicked relic, which
        // happens only on showing.
        _panelRelics.reloadPanelData(shown, _supportItem);
        _panelRelics.refreshPageContent();
        base.onRefreshWindow();
    }

    public void scrollToRelic(RelicItem? relic)
    {
        // Compared by item id, so another RelicItem instance for the same record also finds its
        // page. A null relic, or one left out because it is locked, causes no scroll.
        if (relic?.itemMeta is { } item && _panelRelics.itemsData.FirstOrDefault(data => data is RelicWindowIconData { relicItem.itemMeta: var other } && other.id == item.id) is { } page)
            _panelRelics.scrollAtData(page);
    }

    // ---- for the lesson ----

    public void accentOnCloseAndLock()
    {
        // Repeated calls keep the one arrow but restart the pick tool on the close button.
        if (_pointArrow is null)
        {
            _pointArrow = new PointArrow(name: "RelicsTutorCraftWindowPointArrow");
            _pointArrow.showOnToDisplayElement(_buttonClose, AlignPointArrow.Left);
        }
        _pickTool?.deactivate();
        _pickTool ??= new();
        _pickTool.activate(resourceView!, _buttonClose);
    }

    public void resetAccentOnClose()
    {
        // Both fields return to null, so a later accent starts with a new arrow and tool.
        _pointArrow?.destroy();
        _pickTool?.deactivate();
        (_pointArrow, _pickTool) = (null, null);
    }
}
