/*
 * Shows the pets on offer for a house in a horizontally scrolling panel, four to a page.
 * initWindowResources builds the panel, and each refresh fills it from preprocessData, which turns
 * the item names in the target's meta into shop items for PetShopIcon to draw. A refresh that
 * finds no pets closes the window.
 */
using larkmoor.businesslogic.pets.views.icons;

namespace larkmoor.businesslogic.pets.views;

/// <summary>Who would like to move into a pet house.</summary>
public sealed class PetsShopWindow : UIWindow
{
    private const int COLUMNS = 4;

    private static readonly Vec2 CELL = new(257, 382);

    [Element("win_close_button")] private readonly IZephObject ButtonClose = null!;
    [Element] private readonly ITextFieldZephObject WindowTitle = null!;
    [Element] private readonly ITextFieldZephObject TextTitle = null!;
    [Element("ArrowLeft")] private readonly IZephObject _arrowLeft = null!;
    [Element("ArrowRight")] private readonly IZephObject _arrowRight = null!;
    [Element("window_arrow_wood_bg_left")] private readonly IZephObject _arrowLeftBackground = null!;
    [Element("window_arrow_wood_bg_right")] private readonly IZephObject _arrowRightBackground = null!;

    private InfiniteScrollablePanelBase _miniMarketPanel = null!;

    public override bool needPlaySoundClose => false;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        // In this class only WindowTitle is filled later, from the target's description; TextTitle
        // stays blank.
        WindowTitle.text = TextTitle.text = "";
        ButtonHelper.setupButton(ButtonClose, closeWindowHandler);
        _miniMarketPanel = new(
            this, typeof(PetShopIcon), Orientation.Horizontal, new Table(1, COLUMNS), 1, new Vec2(0, -57.2f), CELL, centerByOrientation: true);
        _miniMarketPanel.attachArrows(_arrowLeft, _arrowRight);
        _miniMarketPanel.attachArrowsBackgrounds(_arrowLeftBackground, _arrowRightBackground);
        _miniMarketPanel.attachPanel(loadedView);
    }

    protected override void initBeforeShow()
    {
        WindowTitle.text = target?.description ?? "";
        base.initBeforeShow();
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        _miniMarketPanel.reloadPanelData(preprocessData());
        _miniMarketPanel.refreshPageContent();
    }

    /// <summary>An empty house has nothing to show.</summary>
    private List<IShopItem> preprocessData()
    {
        // A null target or a missing list becomes Json.empty and so gives no pets. OfType drops
        // each name that has no meta or whose meta is not an ItemMeta, so one bad name does not
        // spoil the list.
        List<IShopItem> pets = [.. (target?.meta.petsShopItems ?? Json.empty).Select(name => ObjectManager.getMetaByName(name.asText())).OfType<ItemMeta>()
            .Select(GameContext.gameManager.gameShopManager!.createShopItem)];
        // Closing does not end the refresh: the empty list is still returned and loaded into the
        // panel.
        if (pets.Count == 0)
            closeWindow();
        return pets;
    }
}
