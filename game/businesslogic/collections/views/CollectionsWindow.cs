/*
 * Shows the player's collections side by side, with arrows and page dots to move through them.
 * initWindowResources builds the panel and ties the arrows and the paginator to it, and
 * onRefreshWindow fills it with current data. The refresh uses the panel without a null check, so
 * the resources must be set up first. The data comes from CollectionManager in its order, without
 * the collections marked as fir clicker ones.
 */
using engine.core.ui.controls.paginator;
using larkmoor.businesslogic.collections.controllers;
using larkmoor.businesslogic.collections.views.icons;
using larkmoor.businesslogic.inventory.models;

namespace larkmoor.businesslogic.collections.views;

/// <summary>The collections, two at a time.</summary>
public sealed class CollectionsWindow : UIWindow
{
    /// <summary>
    /// Used for the table's width, the panel's fifth argument and the paginator, which keeps the
    /// three in step. With two to a page, five collections need three pages.
    /// </summary>
    private const int COLUMNS = 2;
    private const int PAGE_DOTS = 10;

    private static readonly Vec2 CELL = new(453, 502);

    [Element] private readonly ITextFieldZephObject WindowTitle = null!;
    [Element] private readonly IZephObject PaginatorAnchor = null!;
    [Element] private readonly IZephObject CollectionsItemAnchor = null!;
    [Element] private readonly IZephObject CloseButton = null!;
    [Element] private readonly IZephObject HelpButton = null!;
    [Element] private readonly IZephObject ArrowLeft = null!;
    [Element] private readonly IZephObject ArrowRight = null!;
    private InfiniteScrollablePanelBase _collectionsItemPanel = null!;

    /// <summary>The park shows its own.</summary>
    public List<StorageItemData> getItemsData =>
    [
        .. from id in CollectionManager.instance.collections
           where !ObjectManager.getMetaById(id).isFirClickerCollection
           select new LarkmoorStorageItemData(id, GameContext.gameManager.shedManager!.countObjectInShed(id)),
    ];

    protected override void initWindowResources()
    {
        base.initWindowResources();
        WindowTitle.text = GameContext.text["collectionsTitle"];
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(HelpButton, helpButtonClick);
        // The default entry has id -1 and count 0, so it stands for no real collection.
        _collectionsItemPanel = new(this, typeof(CollectionsItemIcon), Orientation.Horizontal, new Table(1, COLUMNS), COLUMNS, new Vec2(0, 3), CELL)
        {
            defaultData = new LarkmoorStorageItemData(-1, 0),
        };
        _collectionsItemPanel.attachPanel(CollectionsItemAnchor);
        _collectionsItemPanel.attachArrows(ArrowLeft, ArrowRight);
        // The paginator is given the panel itself, so it can be made only after the panel.
        _collectionsItemPanel.attachPaginator(new Paginator(PaginatorAnchor, typeof(PaginatorIcon), _collectionsItemPanel, COLUMNS, PAGE_DOTS));
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // getItemsData runs its query at each read, so new collections and shed counts show up
        // here. The reload must come before refreshPageContent, or the page would be drawn from
        // the old data.
        _collectionsItemPanel.reloadPanelData(getItemsData);
        _collectionsItemPanel.refreshPageContent();
    }

    public void helpButtonClick() => MessageBoxUtil.showMessage(GameContext.text["msgCollectionsWindowHelp"], titleText: GameContext.text["UIHelpTitle"]);
}
