/*
 * Shows one collection as a card with its things, its rewards, its trophy and a button to exchange
 * it. initResourcesIcon makes both panels and the green button's handler once; onRefresh then
 * hides the buttons and, for a filled entry, lets draw reload the card from CollectionManager and
 * the storage. A tap on the green button goes through onCollectClickHandler, which exchanges the
 * collection and refreshes the card. The reward list and _collectReward belong together, since
 * reading the first sets the second.
 */
using larkmoor.businesslogic.collections.controllers;
using larkmoor.businesslogic.inventory.models;

namespace larkmoor.businesslogic.collections.views.icons;

/// <summary>A collection: what belongs to it, what the player has, and what it brings.</summary>
public sealed class CollectionsItemIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 100;
    private const float MISSING_ALPHA = 0.5f;

    /// <summary>The trophy itself has its place above, and no cell among the rewards.</summary>
    private const string COLLECTION_PICTURES = "collections";

    private static readonly Vec2 ITEM_CELL = new(138, 128);
    private static readonly Vec2 ITEM_CORRECTION = new(-136.5f, 62);
    private static readonly Vec2 REWARD_CELL = new(110, 70);

    [Element("collection_window_bg")] private readonly IZephObject CollectionWindowBg = null!;
    [Element] private readonly IZephObject ImageAnchor = null!;
    [Element] private readonly IZephObject RewardAnchor = null!;
    [Element] private readonly IZephObject CollectionsItemsAnchor = null!;
    [Element("grey_button_big")] private readonly IZephObject GreyButtonBig = null!;
    [Element("grey_button_big/TextButton")] private readonly ITextFieldZephObject GreyButtonBigText = null!;
    [Element("green_button_big")] private readonly IZephObject GreenButtonBig = null!;
    [Element("storage_red_icon")] private readonly IZephObject StorageRedIcon = null!;
    [Element("storage_red_icon_text")] private readonly ITextFieldZephObject StorageRedIconText = null!;
    [Element("storage_white_icon")] private readonly IZephObject StorageWhiteIcon = null!;
    [Element("storage_white_icon_text")] private readonly ITextFieldZephObject StorageWhiteIconText = null!;
    [Element] private readonly ITextFieldZephObject TextItemName = null!;
    [Element] private readonly ITextFieldZephObject TextDescription = null!;
    [Element] private readonly IZephObject ArrowSmallLeft = null!;
    [Element] private readonly IZephObject ArrowSmallRight = null!;

    private ScrollablePanelBase _collectionsItemsPanel = null!;
    private InfiniteScrollablePanelBase _rewardPanel = null!;
    /// <summary>
    /// Set as a side effect of reading rewardsItemsData; null before the first read, or when no
    /// reward has a trophy's picture.
    /// </summary>
    private RewardItem? _collectReward;

    public override IZephObject imageHolder => ImageAnchor;
    public StorageItemData? storageItemData => IconDataEntity as StorageItemData;

    private static CollectionManager manager => CollectionManager.instance;
    private static StorageManager storage => GameContext.gameManager.storageManager;

    /// <summary>
    /// Throws without storage data, so it may be read only where storageItemData is known to be
    /// there, as onRefresh checks before it calls draw.
    /// </summary>
    private int collection => storageItemData!.itemID;

    private ItemMeta? mainReward => storageItemData?.itemMeta?.rewardItem is { } name ? ObjectManager.getMetaByName(name) : null;

    /// <summary>What it brings beside the trophy.</summary>
    private List<RewardItem> rewardsItemsData
    {
        get
        {
            // A reward counts as the trophy when its icon name contains "collections" in just that
            // case; one without meta or icon name goes with the others. Given the icons
            // "collections_a" and "coin", the first lands in _collectReward and the second in the
            // list. If several match, the last is kept and none of them gets a cell.
            var trophies = manager.rewardsOf(collection).ToLookup(reward => reward.meta?.iconName?.Contains(COLLECTION_PICTURES, StringComparison.Ordinal) == true);
            _collectReward = trophies[true].LastOrDefault();
            return [.. trophies[false]];
        }
    }

    /// <summary>
    /// Builds new entries with the storage's amounts at each read, so the cells follow a changed
    /// amount only after another reload.
    /// </summary>
    private List<StorageItemData> getCollectionsItemsData =>
        manager.collectionItems(collection).ConvertAll(StorageItemData (id) => new LarkmoorStorageItemData(id, storage.getItemQuantity(id)));

    protected override void initResourcesIcon()
    {
        GreyButtonBigText.text = GameContext.text["btnCollect"];
        ButtonHelper.setupButton(GreenButtonBig, onCollectClickHandler, GameContext.text["btnCollect"]);
        StorageRedIconText.text = "0";
        UIAlignHelper.changeTextAlignForPersianLanguage(TextItemName, Align.MiddleRight); // as the lines beneath
        _collectionsItemsPanel = new ScrollablePanelBase(this, new Table(2, 3), 1);
        _collectionsItemsPanel.place<CollectionsItemsIcon>(CollectionsItemsAnchor, ITEM_CELL, ITEM_CORRECTION);
        _rewardPanel = new(parentWindow, typeof(ui.icons.RewardItemIcon), Orientation.Horizontal, new Table(1, 2), 1, new Vec2(0, 0), REWARD_CELL);
        _rewardPanel.attachPanel(RewardAnchor);
        _rewardPanel.attachArrows(ArrowSmallLeft, ArrowSmallRight);
    }

    public override void onRefresh()
    {
        // False for missing data as well as for an empty entry; the background and both buttons
        // then stay off and draw is skipped.
        bool isThere = storageItemData is { isEmpty: false };
        CollectionWindowBg.active = isThere;
        GreenButtonBig.active = GreyButtonBig.active = false;
        ImageAnchor.alpha = 1;
        if (isThere)
            draw(storageItemData!.itemMeta!);
        base.onRefresh();
    }

    private void draw(ItemMeta item)
    {
        TextItemName.text = item.description ?? "";
        TextDescription.text = item.descriptionText ?? "";
        _collectionsItemsPanel.reloadPanelData(getCollectionsItemsData);
        _collectionsItemsPanel.refreshPageContent();
        loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), PICTURE_SIZE, PICTURE_SIZE);
        _rewardPanel.reloadPanelData(rewardsItemsData, item);
        _rewardPanel.refreshPageContent();
        bool isWhole = manager.canComplete(collection);
        (GreenButtonBig.active, GreyButtonBig.active) = (isWhole, !isWhole);

        var trophy = mainReward;
        // This trophy is found by the item's rewardItem name, not through _collectReward. Without
        // one the amount is 0: that gives half alpha and the red icon, while 1 or more gives full
        // alpha and the white icon with the number.
        long had = trophy is null ? 0 : storage.getItemQuantity(trophy.id);
        ImageAnchor.alpha = had < 1 ? MISSING_ALPHA : 1;
        (StorageRedIcon.active, StorageWhiteIcon.active) = (had < 1, had >= 1);
        StorageWhiteIconText.text = $"{had}";
        setTooltip(ImageAnchor, trophy is null ? null : () => trophy.about, 1, align: Align.LowerLeft);
    }

    public void onCollectClickHandler()
    {
        // Asked again at the tap, because the storage may have changed since the button was drawn.
        // The refresh follows in either case, so that buttons and amounts catch up.
        if (manager.canComplete(collection))
            manager.exchangeCollection(collection, new() { ["completeVisualParams"] = completeVisualParams }, 1);
        onRefresh();
    }

    private Dictionary<string, object> completeVisualParams
    {
        get
        {
            // ToDictionary throws on a repeated key, so two rewards of the same item share one
            // flight. This read also sets _collectReward and therefore has to come before the
            // check below.
            var flights = rewardsItemsData.DistinctBy(reward => reward.meta!.id)
                .ToDictionary(reward => $"{reward.meta!.id}", object (_) => new DropParams(RewardAnchor.getWorldPosition()) { simulataneousDrop = true });
            // The trophy starts from its own picture instead of the reward row. The indexer
            // replaces a flight already kept under that id, where Add would throw.
            if (_collectReward is { } trophy)
                flights[$"{trophy.meta!.id}"] = new DropParams(ImageAnchor.getWorldPosition(), startSize: new Vec3(PICTURE_SIZE, PICTURE_SIZE, 0)) { simulataneousDrop = true };
            return flights;
        }
    }
}
