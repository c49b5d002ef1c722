/*
 * Shows the player's stats and a sideways scrolling shop before a level, and starts that level
 * from its button. initWindowResources builds both panels and wires the buttons; onRefreshWindow
 * then fills the panels from DoublesGameManager, so they must exist before the first refresh. The
 * window keeps no game data of its own: level, stats and shop are read from the manager at each
 * refresh.
 */
using larkmoor.businesslogic.doubles.controllers;
using larkmoor.businesslogic.doubles.views.icons;

namespace larkmoor.businesslogic.doubles.views;

/// <summary>Before a level: what the player has for it, and what he can still get.</summary>
public sealed class DoublesStartGameWindow : UIWindow
{
    private const int STATS_ROWS_COUNT = 1, STAT_ITEMS_PER_ROW = 3, SHOP_ROWS_COUNT = 1, SHOP_ITEMS_PER_ROW = 4, SHOP_ITEM_PADDING = 15;

    private static readonly Vec2 statsItemSize = new(88, 92), statsContainerOffset = new(-95, 0);
    /// <summary>
    /// The padding is part of the cell: a shop cell is 145 + 15 = 160 wide and 260 + 15 = 275 high,
    /// which is what keeps neighbouring cards apart.
    /// </summary>
    private static readonly Vec2 shopItemSize = new(145 + SHOP_ITEM_PADDING, 260 + SHOP_ITEM_PADDING), shopContainerOffset = new(0, -25);

    [Element("panel/WindowTitle")] private readonly ITextFieldZephObject _windowTitleLabel = null!;
    [Element("panel/CloseButton")] private readonly IZephObject _closeButton = null!;
    [Element("panel/StatsAnchor")] private readonly IZephObject _statsPanelAnchor = null!;
    [Element("panel/ShopTitle")] private readonly ITextFieldZephObject _shopTitleLabel = null!;
    [Element("panel/ShopItemsAnchor")] private readonly IZephObject _shopPanelAnchor = null!;
    [Element("panel/LeftArrowButton")] private readonly IZephObject _leftArrowButton = null!;
    [Element("panel/RightArrowButton")] private readonly IZephObject _rightArrowButton = null!;
    [Element("panel/StartButton")] private readonly IZephObject _startButton = null!;

    private ScrollablePanelBase _statsPanel = null!;
    private InfiniteScrollablePanelBase _shopPanel = null!;

    private static DoublesGameManager game => DoublesGameManager.instance;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _statsPanel = new ScrollablePanelBase(this, new Table(STATS_ROWS_COUNT, STAT_ITEMS_PER_ROW));
        _statsPanel.place<DoublesStatItemIcon>(_statsPanelAnchor, statsItemSize, statsContainerOffset);
        _shopTitleLabel.text = GameContext.text["doublesStartGameShopTitle"];
        _shopPanel = new InfiniteScrollablePanelBase(
            this, typeof(DoublesShopItemIcon), Orientation.Horizontal, new Table(SHOP_ROWS_COUNT, SHOP_ITEMS_PER_ROW), SHOP_ITEMS_PER_ROW, shopContainerOffset, shopItemSize);
        _shopPanel.attachPanel(_shopPanelAnchor);
        _shopPanel.attachArrows(_leftArrowButton, _rightArrowButton);
        ButtonHelper.setupButton(_closeButton, closeWindowHandler);
        ButtonHelper.setupButton(_startButton, () =>
        {
            // The window is told to close first, so whatever startGame shows or refreshes is set
            // going after that.
            closeWindow();
            game.startGame();
        }, GameContext.text["startText"]);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // The manager counts levels from zero and the player from one, so level 0 reads as 1 in
        // the title.
        _windowTitleLabel.text = StringHelper.TryFormat(GameContext.text["doublesStartGameWindowTitle"], game.level + 1);
        // For both panels the data goes in before the page is refreshed; the other way round the
        // page would be drawn from the data of the last refresh.
        _statsPanel.reloadPanelData(game.getStatsData());
        _statsPanel.refreshPageContent();
        _shopPanel.reloadPanelData(game.getShopData());
        _shopPanel.refreshPageContent();
    }
}
