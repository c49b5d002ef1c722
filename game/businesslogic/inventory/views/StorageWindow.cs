/*
 * Shows the entries of barn and shed in one scrollable panel, narrowed by the chosen tab and the
 * search text. initWindowResources builds the controls; initBeforeShow decides whether to start
 * anew and notes what to search for or point at. onRefreshWindow and onWindowAddToScene then use
 * those notes, so they have to come after it. The tab, filter and page live in the controls and
 * outlast a single showing, which is why beginAnew has to clear them.
 */
using engine.core.ui.controls.paginator;
using larkmoor.businesslogic.inventory.views.icons;
using larkmoor.ui.controls;

namespace larkmoor.businesslogic.inventory.views;

/// <summary>What the player has: goods of the barn, and things for the map that wait in the shed.</summary>
public class StorageWindow : UIWindow
{
    public const string SEARCH_ELEMENT = "search_element";

    /// <summary>Points out how the first thing that may be given away is given.</summary>
    public const string SHOW_GIFT = "show_gift";

    private const float ARROW_TIME = 1.7f;
    private const float GIFT_ARROW_TIME = 1.5f;
    private const float OFFSET_WIDTH_TEXT_INPUT_FOR_PERSIAN = -60;
    private const int ROWS = 2;
    private const int COLUMNS = 4;
    private const int PAGE_DOTS = 10;

    private static readonly Vec2 CELL = new(212, 218);

    /// <summary>Each tab with the department whose items it shows; the first one shows all.</summary>
    private static readonly (string text, string department)[] TABS =
        [("StorageAllTab", ""), ("StorageHarvestTab", StorageDepartments.HARVEST), ("StorageMaterialTab", StorageDepartments.CRAFT), ("StorageDecorTab", StorageDepartments.DECOR), ("StorageMiscTab", StorageDepartments.MISC)];

    [Element] private readonly ITextFieldZephObject WindowTitle = null!;
    [Element] private readonly IZephObject CloseButton = null!;
    [Element("Tab{0}", count: 5)] private readonly IZephObject[] _tabs = null!;
    [Element("TextInput")] private readonly ITextFieldZephObject _searchText = null!;
    [Element("Placeholder")] private readonly ITextFieldZephObject _placeholder = null!;
    [Element("ButtonClear")] private readonly IZephObject _clearButton = null!;
    [Element] private readonly ITextFieldZephObject EmptySearchText = null!;
    [Element] private readonly IZephObject ItemsAnchor = null!;
    [Element] private readonly IZephObject PaginatorAnchor = null!;
    [Element] private readonly IZephObject ArrowLeft = null!;
    [Element] private readonly IZephObject ArrowRight = null!;

    private TabRow _departments = null!;
    private InfiniteScrollablePanelBase _items = null!;
    private TextInput _search = null!;
    /// <summary>
    /// A search asked for by the opener; the next refresh applies it and clears it, so later
    /// refreshes leave the player's own text alone.
    /// </summary>
    private string? _searchElement;
    private ItemMeta? _itemToAccent;
    /// <summary>
    /// The arrow goes to a card's gift button instead of the card.
    /// </summary>
    private bool _accentsGift;

    /// <summary>Who takes one thing out goes on there the next time.</summary>
    internal bool goesOn { get; set; }

    protected virtual Type cardType => typeof(StorageWindowItemIcon);

    protected override void initWindowResources()
    {
        WindowTitle.text = GameContext.text["uiInventory"];
        _placeholder.text = GameContext.text["UISearchWatermark"];
        EmptySearchText.text = GameContext.text["uiNothingFoundSearch"];
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        // Two rows of four make pages of 8 cards; the paginator below has to use the same number.
        _items = new(this, cardType, Orientation.Horizontal, new Table(ROWS, COLUMNS), ROWS * COLUMNS, new Vec2(0, 0), CELL);
        _items.attachPanel(ItemsAnchor);
        _items.attachArrows(ArrowLeft, ArrowRight);
        _items.attachPaginator(new Paginator(PaginatorAnchor, typeof(PaginatorIcon), _items, ROWS * COLUMNS, PAGE_DOTS));
        // The notice needs both a search text and an empty result, so a tab that is merely empty
        // doesn't show it.
        _items.onSetFilterInvoked += (_, found, text) => EmptySearchText.active = !string.IsNullOrEmpty(text) && found is { Count: 0 };
        UIAlignHelper.changeObjectSizeForPersianLanguage(_searchText, _searchText.height, _searchText.width + OFFSET_WIDTH_TEXT_INPUT_FOR_PERSIAN);
        _search = new TextInput(_searchText, _placeholder, _clearButton);
        _items.applySearchMovie(_search);
        screenFrame.dress();
        // The selected tab's number is used as an index into TABS, so its entries must keep the
        // order and number of the tab elements.
        _departments = new TabRow(_tabs, Array.ConvertAll(TABS, tab => tab.text));
        _departments.onSelected += showDepartment;
    }

    private void showDepartment()
    {
        // Back to the first entry, as the old position belongs to another department's list.
        _items.scrollAtDataIndex(0);
        refreshWindow();
    }

    /// <summary>Whoever opens it may ask for a search, or for an item to be pointed at.</summary>
    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        EmptySearchText.active = false;
        _itemToAccent = null;
        // The old tab and page are kept only if goesOn was set, no parameters came, no filter is
        // active and the tab still has something to show.
        if (!goesOn || parameters != null || _items.hasFilter || getItemsData().Count == 0)
            beginAnew();
        // Holds for one opening only and has to be set again for the next.
        goesOn = false;
        _searchElement = parameters?.GetValueOrDefault(SEARCH_ELEMENT) as string;
        _accentsGift = parameters?.ContainsKey(SHOW_GIFT) == true;
        // A search takes precedence: with one, no item is pointed at.
        if (_searchElement != null || parameters is null)
            return;
        // A gift is looked for first, then an itemID of 0 or more, then an itemName. The gift
        // search sees only the selected tab, which beginAnew has set to the first one, since
        // parameters are present here.
        _itemToAccent = _accentsGift ? getItemsData().Find(entry => entry.itemMeta!.giftFromBarn)?.itemMeta : parameters.GetValueOrDefault("itemID") is int and >= 0 and var id
            ? ObjectManager.getMetaById(id)
            : parameters.GetValueOrDefault("itemName") is string name ? ObjectManager.getMetaByName(name) : null;
    }

    private void beginAnew()
    {
        // Has to be read before the next two calls, which clear the search and the tab.
        bool showedOthers = _departments.selected != 0 || _items.hasFilter;
        _items.resetSearchMovieText();
        _departments.show(0);
        // If the first tab was already open without a filter, the page is kept, unless there is a
        // parcel: parcels come first, and the player should see them.
        if (showedOthers || getItemsData().Exists(isParcel))
            _items.resetPage();
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // The entries are loaded before the search text is applied, so that it filters the new
        // ones.
        _items.reloadPanelData(getItemsData());
        if (_searchElement != null)
            _items.applySearchMovieText(_searchElement);
        _searchElement = null;
        _items.refreshPageContent();
    }

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        // An item that isn't among the panel's entries gives no match, and the window opens
        // without scrolling or an arrow.
        if (_itemToAccent is { } wanted && _items.itemsData.FirstOrDefault(entry => (entry as StorageItemData)?.itemID == wanted.id) is { } entry)
            _items.scrollAtData(entry, accent);
    }

    /// <summary>
    /// Called with the card that was scrolled to. For a gift that card is ignored, and the first
    /// card on show that can be given away is pointed at.
    /// </summary>
    private void accent(GameItemIconBase? icon)
    {
        if (!_accentsGift)
            icon?.showHelpArrow(ARROW_TIME);
        else if (getAnyGiftedIcon() is { } gifted)
            gifted.showHelpArrow(GIFT_ARROW_TIME, gifted.AdditionalButtonGiftIcon);
    }

    /// <summary>The first card on show whose goods may be given away.</summary>
    public StorageWindowItemIcon? getAnyGiftedIcon() =>
        _items.objectsIcons.OfType<StorageWindowItemIcon>().OrderBy(icon => icon.iconIndex).FirstOrDefault(icon => icon.item?.giftFromBarn == true);

    protected override void onWindowRemoveFromScene()
    {
        // The wish belongs to this showing and must not carry over to the next.
        _itemToAccent = null;
        _items.resetScrollToData();
        base.onWindowRemoveFromScene();
    }

    /// <summary>What can be opened first, then goods, then what lies in the shed.</summary>
    private List<StorageItemData> getItemsData()
    {
        string department = TABS[_departments.selected].department;
        var managers = GameContext.gameManager;
        // Sorting is stable: parcels move to the front, and within both groups the barn stays
        // before the shed. The filter has to come first, since isParcel relies on an itemMeta that
        // isn't null.
        return [.. managers.storageManager.itemsStored.Values.Concat(managers.shedManager!.itemsStored.Values).Where(isShown).OrderByDescending(isParcel)];

        // Entries without an item and those of type "unlock" are left out even where isKeptHere is
        // overridden to accept everything.
        bool isShown(StorageItemData entry) =>
            entry.itemMeta is { itemType: not "unlock" } item && isKeptHere(entry, item) && (department == "" || department == item.storageDepartment);
    }

    private static bool isParcel(StorageItemData entry) => GameContext.gameManager.storageManager.canOpenOnLocations(entry.itemMeta!);

    /// <summary>
    /// Used-up entries and hidden items are left out here; FirStorageWindow overrides this to keep
    /// both.
    /// </summary>
    protected virtual bool isKeptHere(StorageItemData entry, ItemMeta item) => entry.quantity >= 1 && !item.notShowInStorage;
}
