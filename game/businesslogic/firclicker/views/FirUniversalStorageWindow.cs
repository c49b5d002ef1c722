using larkmoor.businesslogic.firclicker.views.icons;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>All that the player has in the park.</summary>
public sealed class FirUniversalStorageWindow : ParkWindow
{
    private static readonly Vec2 CELL = new(180, 240);

    [Element("СloseButton")] private readonly IZephObject _closeButton = null!; // it begins with a Cyrillic letter
    [Element("HelpButton")] private readonly IZephObject _helpButtonView = null!;
    [Element("HelpButton/QuestionMark")] private readonly ITextFieldZephObject _questionMark = null!;
    [Element("WindowTitle")] private readonly ITextFieldZephObject _windowTitleText = null!;
    [Element("DescText")] private readonly ITextFieldZephObject _descText = null!;
    [Element("PanelAnchor")] private readonly IZephObject _panelAnchor = null!;
    [Element("LeftArrow")] private readonly IZephObject _leftArrow = null!;
    [Element("RightArrow")] private readonly IZephObject _rightArrow = null!;

    private InfiniteScrollablePanelBase _itemsPanel = null!;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        setupFrame(_closeButton, _helpButtonView, "firStorageWindowDesc");
        _questionMark.text = "?";
        _windowTitleText.text = GameContext.text["uiInventory"];
        _descText.text = GameContext.text["firStorageWindowDesc"];
        _itemsPanel = new(this, typeof(FirUniversalStorageWindowIcon), Orientation.Horizontal, new Table(2, 3), 6, new Vec2(0, 0), CELL);
        _itemsPanel.attachPanel(_panelAnchor);
        _itemsPanel.attachArrows(_leftArrow, _rightArrow);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        _itemsPanel.reloadPanelData(getItemsData());
        _itemsPanel.refreshPageContent();
    }

    private static List<StorageItemData> getItemsData()
    {
        var managers = GameContext.gameManager;
        return
        [
            .. managers.storageManager.itemsStored.Values.Concat(managers.shedManager!.itemsStored.Values.Where(entry => entry.quantity > 0))
                .Where(entry => entry.itemMeta is { notShowInStorage: false, itemType: not "unlock" }),
        ];
    }
}
