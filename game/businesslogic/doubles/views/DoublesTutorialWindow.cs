/*
 * Shows the tutorial as a sideways scrolling panel with arrows and a row of page dots.
 * initWindowResources builds the panel and attaches its controls, and onRefreshWindow loads the
 * pages from DoublesGameManager, so the first must have run before the second.
 */
using engine.core.ui.controls.paginator;
using larkmoor.businesslogic.doubles.controllers;
using larkmoor.businesslogic.doubles.views.icons;

namespace larkmoor.businesslogic.doubles.views;

/// <summary>How the game of pairs is played, one page after another.</summary>
public sealed class DoublesTutorialWindow : UIWindow
{
    private const int MOST_DOTS = 10;

    private const int ICON_WIDTH = 500, ICON_HEIGHT = 495;

    [Element("panel/WindowTitle")] private readonly ITextFieldZephObject _windowTitleLabel = null!;
    [Element("panel/CloseButton")] private readonly IZephObject _closeButton = null!;
    [Element("panel/ItemsAnchor")] private readonly IZephObject _itemsAnchor = null!;
    [Element("panel/LeftArrowButton")] private readonly IZephObject _leftArrowButton = null!;
    [Element("panel/RightArrowButton")] private readonly IZephObject _rightArrowButton = null!;
    [Element("panel/PaginatorAnchor")] private readonly IZephObject _paginationAnchor = null!;

    private InfiniteScrollablePanelBase _itemsPanel = null!;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        // A table of one by one that moves by one: a tutorial item fills a page by itself, in a
        // cell of 500 by 495.
        _itemsPanel = new InfiniteScrollablePanelBase(
            this, typeof(DoublesTutorialItemIcon), Orientation.Horizontal, new Table(1, 1), 1, new Vec2(0, 0), new Vec2(ICON_WIDTH, ICON_HEIGHT));
        _itemsPanel.attachPanel(_itemsAnchor);
        _itemsPanel.attachArrows(_leftArrowButton, _rightArrowButton);
        // The paginator is given the panel it belongs to, so the panel has to be built before this
        // line.
        _itemsPanel.attachPaginator(new Paginator(_paginationAnchor, typeof(PaginatorIcon), _itemsPanel, 1, MOST_DOTS));
        ButtonHelper.setupButton(_closeButton, closeWindowHandler);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // The same text key serves as the tooltip of the help button in DoublesWindow, so a change
        // of that text shows in both places.
        _windowTitleLabel.text = GameContext.text["support"];
        _itemsPanel.reloadPanelData(DoublesGameManager.instance.getTutorialData());
        _itemsPanel.refreshPageContent();
    }
}
