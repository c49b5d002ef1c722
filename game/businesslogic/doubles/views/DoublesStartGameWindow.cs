using larkmoor.businesslogic.doubles.controllers;
using larkmoor.businesslogic.doubles.views.icons;

namespace larkmoor.businesslogic.doubles.views;

/// <summary>Before a level: what the player has for it, and what he can still get.</summary>
public sealed class DoublesStartGameWindow : UIWindow
{
    private static readonly Vec2 STAT_CELL = new(150, 92), SHOP_CELL = new(160, 275);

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
        _statsPanel = new ScrollablePanelBase(this, new Table(1, 3)) { centerByX = true };
        _statsPanel.place<DoublesStatItemIcon>(_statsPanelAnchor, STAT_CELL);
        _shopTitleLabel.text = GameContext.text["doublesStartGameShopTitle"];
        _shopPanel = new InfiniteScrollablePanelBase(this, typeof(DoublesShopItemIcon), Orientation.Horizontal, new Table(1, 4), 4, new Vec2(0, 0), SHOP_CELL);
        _shopPanel.attachPanel(_shopPanelAnchor);
        _shopPanel.attachArrows(_leftArrowButton, _rightArrowButton);
        ButtonHelper.setupButton(_closeButton, closeWindowHandler);
        ButtonHelper.setupButton(_startButton, () =>
        {
            closeWindow();
            game.startGame();
        }, GameContext.text["startText"]);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        _windowTitleLabel.text = StringHelper.TryFormat(GameContext.text["doublesStartGameWindowTitle"], game.level + 1);
        _statsPanel.reloadPanelData(game.getStatsData());
        _statsPanel.refreshPageContent();
        _shopPanel.reloadPanelData(game.getShopData());
        _shopPanel.refreshPageContent();
    }
}
