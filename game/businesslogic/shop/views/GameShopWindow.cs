/*
 * Shows the shop as three linked panels: department tabs, shelf tabs and the cards of the chosen
 * shelf. Choosing a department rebuilds the shelf tabs and selects the first, choosing a shelf
 * reloads the cards, and updateShopPanel is where both paths end. The panels are built once in
 * preinitWindowResources; each showing then runs initBeforeShow, which picks the place to open at,
 * and onRefreshWindow fills in money, cards and badges. The chosen shelf is kept in subDepartment,
 * and the item the player was led to in _itemToAccent, which the cards read through soughtItem.
 */
using engine.core.ui.controls.paginator;
using engine.core.ui.controls.subtab;
using larkmoor.businesslogic.shop.controllers;
using larkmoor.ui.controls.subtabs;
using larkmoor.ui.controls.tabs;

namespace larkmoor.businesslogic.shop.views;

/// <summary>
/// The shop: departments, their shelves, and the cards of one shelf. It opens where it was left, at the department of its
/// parameters, or with an arrow at the item that they name.
/// </summary>
public class GameShopWindow : UIWindow
{
    /// <summary>
    /// Put before the name of a shelf, this gives the key of its caption. A shelf whose text is
    /// empty shows its bare name.
    /// </summary>
    public const string SUB_DEPARTMENT_NAME_PREFIX = "subDep_";
    private const float ARROW_TIME = 1.7f;
    private const string ROOM_COLOR = "#6c3d26";
    private const string FULL_COLOR = "#e9300b";

    /// <summary>
    /// The order here is the order of the tabs, and the first is selected when the window is built.
    /// </summary>
    private static readonly (string department, string text, string icon)[] DEPARTMENTS =
    [
        (GameShopDepartments.NEW_ITEMS, "NewShopCategory", "icon_new"),
        (GameShopDepartments.PREMIUM, "DollarShopCategory", "icon_coins_and_diamonds"),
        (GameShopDepartments.FARM, "FarmShopCategory", "icon_farm"),
        (GameShopDepartments.BUILDINGS, "HousesShopCategory", "icon_building"),
        (GameShopDepartments.DECOR, "DecorShopCategory", "icon_decor"),
        (GameShopDepartments.OTHER, "SpecialShopCategory", "icon_box"),
    ];

    [Element] private readonly IZephObject CloseButton = null!;
    [Element] private readonly ITextFieldZephObject WindowTitle = null!;
    [Element] private readonly ITextFieldZephObject EmptyShopText = null!;
    [Element] private readonly ITextFieldZephObject TextFieldCoins = null!;
    [Element] private readonly ITextFieldZephObject TextFieldDiamonds = null!;
    [Element] private readonly IZephObject SubTabsLine = null!;
    [Element] private readonly IZephObject tab_bar_red_stamping = null!;
    [Element] private readonly IZephObject ArrowSmallLeft = null!;
    [Element] private readonly IZephObject ArrowSmallRight = null!;
    [Element] private readonly IZephObject ArrowLeft = null!;
    [Element] private readonly IZephObject ArrowRight = null!;
    [Element] private readonly IZephObject PaginatorAnchor = null!;
    [Element] private readonly IZephObject win_white_paper_indicator_bg = null!;
    [Element("win_white_paper_indicator_bg/TextField1")] private readonly ITextFieldZephObject limitText = null!;
    /// <summary>
    /// The pictures lie in pairs, one with room left and the next for full; updateLimit picks
    /// between them.
    /// </summary>
    [Element("win_white_paper_indicator_bg/icon_0{0}", count: 6)] private readonly IZephObject[] limitIcons = null!;
    [Element] private readonly IZephObject dp_add_friend_icon = null!;
    [Element] private readonly IZephObject store_history_button_blue = null!;
    [Element] private readonly IZephObject PublisherButton = null!;
    [Element] private readonly VipProgressPanel progress_panel = null!;
    [Element] private readonly IZephObject DiscountTimer = null!;
    [Element("DiscountTimer/TimerText")] private readonly ITextFieldZephObject _discountTime = null!;

    private ScrollablePanelBase _tabs = null!;
    private SubTabControl _subTabControl = null!;
    private InfiniteScrollablePanelBase _itemsPanel = null!;
    /// <summary>
    /// Also keeps leadToNews from running while the shop opens, since that would scroll away from
    /// the item.
    /// </summary>
    private ItemMeta? _itemToAccent;

    /// <summary>The second row of tabs, as it was put up.</summary>
    private List<object?> _shelves = [];

    /// <summary>What the player was led here for, until the shop closes.</summary>
    public ItemMeta? soughtItem => _itemToAccent;

    /// <summary>Each with the text and the picture of its tab.</summary>
    protected virtual (string department, string text, string icon)[] departments => DEPARTMENTS;
    /// <summary>
    /// Read once, when the card panel is built, so a derived window can't change it later.
    /// </summary>
    protected virtual Type cardType => typeof(GameShopIcon);

    /// <summary>What a department has of it is shown there.</summary>
    protected virtual bool hasShelf(string subDepartment) => true;

    /// <summary>
    /// Gets the items after their buy info was renewed, in getShopItemData. An override decides
    /// just the order or choice of what is shown, as the list goes straight to the panel.
    /// </summary>
    protected virtual List<IShopItem> arrange(string department, List<IShopItem> items) =>
        department == GameShopDepartments.DECOR ? ShopShelf.sortDecor(items) : ShopShelf.sort(items);

    public override string resourcePath => "windows/ShopWindow.json";
    public override SoundEntity? soundOpen => Sounds.windowShopOpen;

    private static GameShopManager shop => GameContext.gameManager.gameShopManager!;
    /// <summary>
    /// Taken from the selected tab at each call and null when none is selected, so there is no copy
    /// to keep in step.
    /// </summary>
    private string? department => (_tabs.selectedIcon?.IconDataEntity as WindowTabData)?.data as string;

    /// <summary>Its tab may be out of sight.</summary>
    private string? subDepartment { get; set; }

    // ---- once ----

    protected override void preinitWindowResources()
    {
        // The order matters: the handlers of the tabs reach into the shelf tabs and the card
        // panel, so all three must exist before the first tab is selected at the end.
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(dp_add_friend_icon, (_, _, _) => changeTabs(GameShopDepartments.PREMIUM, null));
        ButtonHelper.setupButton(store_history_button_blue, (_, _, _) => GameContext.gameManager.transactionManager?.openTransactionWindow(), GameContext.text["btnHistory"]);
        setupPublisherButton(PublisherButton);
        screenFrame.dress();
        WindowTitle.text = GameContext.text["shop"];
        setTooltip(DiscountTimer, static () => GameContext.text["uiShopDiscountDescription"], Align.LowerLeft);

        _tabs = new ScrollablePanelBase(this, new Table(1, departments.Length), 1);
        _tabs.defaultData = new WindowTabData();
        // Lets findDataAndSelect look for a tab by the name of its department; the shelf tabs
        // below do the same with theirs.
        _tabs.onScrollAtDataFilterCallback += (wanted, tab) => wanted is string name && name.Equals((tab as WindowTabData)?.data);
        _tabs.selectedIconHandlerCallback += _ => onDepartmentSelected();
        _tabs.place<WindowTabIcon>(loadedView, new Vec2(172, 56), new Vec2(-430, 228));

        _subTabControl = new SubTabControl();
        _subTabControl.onScrollAtDataFilterCallback += (wanted, tab) => wanted is string name && name.Equals((tab as WindowSubTabData)?.data);
        _subTabControl.selectedIconHandlerCallback += _ => onSubDepartmentSelected();
        _subTabControl.init(tab_bar_red_stamping, new Table(1, 5));
        _subTabControl.setupCorrection(new Vec2(154, 44));
        _subTabControl.centerByX = true;
        _subTabControl.attachArrows(ArrowSmallLeft, ArrowSmallRight);
        _subTabControl.createPanelPage<WindowSubTabIcon>();

        _itemsPanel = new InfiniteScrollablePanelBase(
            this, cardType, Orientation.Horizontal, new Table(1, 4), 4, new Vec2(0, -70), new Vec2(253, 382));
        _itemsPanel.attachPanel(loadedView);
        _itemsPanel.attachArrows(ArrowLeft, ArrowRight);
        _itemsPanel.attachPaginator(new Paginator(PaginatorAnchor, typeof(PaginatorIcon), _itemsPanel, 4, 6));
        // Compares ids, because a search is made with a meta while the panel holds shop items.
        _itemsPanel.onScrollAtDataFilterCallback += (wanted, item) => wanted is ItemMeta meta && (item as IShopItem)?.id == meta.id;

        // Already now: a shop that opens has no empty shelves.
        _tabs.reloadPanelData([.. departments.Select(tab => new WindowTabData(GameContext.text[tab.text], tab.icon, tab.department, () => ShopNews.badge(tab.department)))]);
        _tabs.refreshPageContent();
        // Runs onDepartmentSelected, and through it fills the shelves and the cards. The icons are
        // there to select after the refresh above.
        _tabs.objectsIcons![0].setSelected(true);
    }

    /// <summary>The publisher has a button of his own here.</summary>
    protected override void initPlatformDependecies()
    {
    }

    // ---- at each showing ----

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // The window is shown again with its old state, and the item of the last showing would
        // keep its frame.
        _itemToAccent = null;
        // Before any changeTabs, so that a shelf that has come since the last showing can be
        // found.
        refreshShelves();
        if (parameters is null)
            return;
        // A department wins over an item: if both are given, the item is not looked at and gets no
        // arrow.
        if (parameters.Get<string?>("department", null) is { } wanted)
        {
            changeTabs(wanted, parameters.Get<string?>("sub_department", null));
            return;
        }
        _itemToAccent = ObjectManager.getMetaByName(parameters.Get<string?>("itemName", null));
        // A known id takes the place of what the name gave. The default -1 or an unknown id leaves
        // the result of the name, which may be null, and then the shop stays where it was left.
        if (parameters.Get("itemID", -1) is var id and >= 0 && ObjectManager.hasItemMeta(id))
            _itemToAccent = ObjectManager.getMetaById(id);
        if (_itemToAccent is not { } item)
            return;
        changeTabs(item.shopDepartment, item.shopSubDepartment);
        // If the item already has a card, the arrow is put there without scrolling; otherwise it
        // waits for the scroll to bring the card.
        if (_itemsPanel.findIconWithData(item) is { } shown)
            shown.showHelpArrow(ARROW_TIME); // the shelf stays as it is, and the card under the pointer, too
        else
            _itemsPanel.scrollAtData(item, icon => icon?.showHelpArrow(ARROW_TIME));
    }

    protected override void onRefreshWindow()
    {
        var player = GameContext.gameManager.userManager.player;
        TextFieldCoins.text = NumberHelper.formatToShortForm(player.game_coins);
        TextFieldDiamonds.text = NumberHelper.formatToShortForm(player.premium);
        // The cards can't be scrolled until the base tutorial is done.
        _itemsPanel.scrollEnabled = GameContext.gameManager.tutorManager.isCompletedBaseTutor;
        updateShopPanel();
        refreshBadges();
        setupDiscountLabel();
        // Comes after updateShopPanel, as it reads the goods from the panel. It runs here while
        // the shop opens; later the choice of a shelf calls it.
        if (!isOpened && _itemToAccent is null)
            leadToNews();
    }

    /// <summary>
    /// Without a payments manager the comparison is with null and gives false, so
    /// setupDiscountLabel may use the manager once this is true.
    /// </summary>
    private static bool hasDiscount => GameContext.gameManager.paymentsSetManager?.getTimeToFinishSale > 0;

    /// <summary>How long there are more gems in each pack.</summary>
    private void setupDiscountLabel()
    {
        DiscountTimer.active = hasDiscount;
        if (hasDiscount)
            CountDown.start(_discountTime, GameContext.gameManager.paymentsSetManager!.discountAction!.offerDeadline, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY, onEnd: () => DiscountTimer.active = false);
    }

    // ---- departments and their shelves ----

    /// <summary>A name that isn't there leaves the selection as it is.</summary>
    public void changeTabs(string? department, string? subDepartment)
    {
        // The department goes first, because selecting it puts up the shelves among which the
        // second name is looked for. With no second name its first shelf stays selected: ("farm",
        // null) would open the first shelf of that department.
        _tabs.findDataAndSelect(department);
        if (subDepartment != null)
            _subTabControl.findDataAndSelect(subDepartment);
    }

    public GameItemIconBase? getWindowTabByName(string tabName) =>
        _tabs.objectsIcons?.Find(icon => tabName.Equals((icon.IconDataEntity as WindowTabData)?.data));

    public GameItemIconBase? getSubTabByName(string tabName) =>
        _subTabControl.objectsIcons?.Find(icon => tabName.Equals((icon.IconDataEntity as WindowSubTabData)?.data));

    /// <summary>
    /// Looks among the cards that the panel has at the moment, so goods further along the shelf can
    /// give null.
    /// </summary>
    public GameItemIconBase? getIconByMetaId(int id) => _itemsPanel.objectsIcons.Find(icon => (icon.IconDataEntity as IShopItem)?.id == id);

    public bool allIconsLoaded => _itemsPanel.allIconsLoaded;

    /// <summary>Another place, a new level or the end of an event has other shelves.</summary>
    private void refreshShelves()
    {
        // Compares names and their order with what was put up last. If nothing changed, the
        // selection and the page stay, and the shop opens where it was left.
        if (shelvesOf(department).ConvertAll(shelf => shelf.data).SequenceEqual(_shelves))
            return;
        // Kept aside because onDepartmentSelected clears it. If that shelf is gone, the search
        // finds nothing and the first shelf stays selected.
        string? former = subDepartment;
        _subTabControl.firstInView = 0;
        onDepartmentSelected();
        if (former != null)
            _subTabControl.findDataAndSelect(former);
    }

    private void onDepartmentSelected()
    {
        // Cleared first, so that onSubDepartmentSelected sees a change even when the new
        // department has a shelf of the same name, and starts it from the first page. It also
        // leaves null for a department without shelves, which gives an empty panel.
        subDepartment = null;
        var shelves = shelvesOf(department);
        _shelves = shelves.ConvertAll(shelf => shelf.data);
        _subTabControl.selectedIcon?.setSelected(false);
        _subTabControl.reloadPanelData(shelves, department);
        _subTabControl.refreshPageContent();
        // Selecting the first tab updates the cards by way of onSubDepartmentSelected. With no
        // visible tab nobody would do that, and the goods of the former department would stay,
        // hence the direct call.
        if (_subTabControl.objectsIcons is [{ visible: true } first, ..])
            first.setSelected(true);
        else
            updateShopPanel();
    }

    private List<WindowSubTabData> shelvesOf(string? department)
    {
        string? home = department == GameShopDepartments.NEW_ITEMS ? null : department; // what is new stands in its own department, too
        // The shelves come from the goods themselves: items without a shelf drop out, names are
        // taken once, and a shelf with no goods has no tab.
        var shelves = shop.getShopItemsByDepartments(department).Select(item => item.shopSubDepartment).OfType<string>().Distinct().Where(hasShelf);
        return
        [
            .. shelves.OrderBy(shop.getSubDepartmentSortOrder).Select(name => new WindowSubTabData(
                GameContext.text[SUB_DEPARTMENT_NAME_PREFIX + name] is { Length: > 0 } caption ? caption : name, name, () => ShopNews.badge(home, name))),
        ];
    }

    /// <summary>Also when an arrow brings its tab back.</summary>
    private void onSubDepartmentSelected()
    {
        // Remembered to tell a new shelf from the same tab selected again, which reloads the cards
        // but keeps the page.
        string? former = subDepartment;
        subDepartment = (_subTabControl.selectedIcon?.IconDataEntity as WindowSubTabData)?.data as string;
        updateShopPanel();
        if (subDepartment != former)
            _itemsPanel.resetPage();
        // While the window is still opening this is left to onRefreshWindow, which first checks
        // whether the player is being led to an item.
        if (isOpened)
            leadToNews();
    }

    // ---- what the last level has opened ----

    private void refreshBadges()
    {
        foreach (var tab in _tabs.objectsIcons ?? [])
            tab.refresh();
        _subTabControl.refreshSubTabIcons();
    }

    /// <summary>The first look at a shelf goes to what is new there.</summary>
    private void leadToNews()
    {
        var goods = _itemsPanel.itemsData.Cast<IShopItem>().ToList();
        // Once the goods are marked as seen, later calls end here, and the shelf doesn't jump any
        // more.
        if (ShopNews.countUnseen(goods) == 0)
            return;
        int place = goods.FindIndex(ShopNews.isNews);
        // Goes to the start of the page and not to the item: with four to a page, place 6 gives 6
        // - 2 = 4, so the item stands third on its page.
        _itemsPanel.scrollAtDataIndex(place - place % _itemsPanel.itemsPerPage);
        // The whole shelf is marked, not just the page in view, and the badges are drawn again
        // because their counts depend on it.
        ShopNews.markSeen(goods);
        refreshBadges();
    }

    // ---- the cards ----

    private List<IShopItem> getShopItemData()
    {
        // Without a department or a shelf there is nothing to ask the shop for, and the empty list
        // makes updateShopPanel show its text.
        if (department is not { } shown || subDepartment is not { } shelf)
            return [];
        var items = shop.getShopItemsByDepartments(shown, shelf);
        // Renewed before arrange, so that the sorting works with the present state of the items.
        foreach (var item in items)
            item.getBuyInfo(1, BuyInfoType.DEFAULT); // a level or a purchase may have opened or closed it
        return arrange(shown, items);
    }

    private void updateShopPanel()
    {
        var items = getShopItemData();
        EmptyShopText.active = items.Count == 0;
        SubTabsLine.active = subDepartment != null;
        PaginatorAnchor.active = _itemsPanel.active = items.Count > 0; // or it would lie over what the empty shelf shows
        // The packs are counted whatever department is open, because both the empty text and the
        // button that leads to them depend on it.
        bool isPremium = department == GameShopDepartments.PREMIUM, hasPacks = shop.getShopItemsByDepartments(GameShopDepartments.PREMIUM).Count > 0;
        // The text about missing packs needs both an open premium department and no packs at all;
        // any other empty shelf has the common text.
        EmptyShopText.text = GameContext.text[isPremium && !hasPacks ? "shop_no_packs" : "empty_shop_text"];
        _itemsPanel.reloadPanelData(items);
        _itemsPanel.refreshPageContent();
        updateLimit();
        // The button leads to the premium department, so it goes away there and when that
        // department has nothing to sell.
        dp_add_friend_icon.active = !isPremium && hasPacks;
        progress_panel.show(isPremium && items.Count > 0); // without purchases nobody gets any further there
    }

    /// <summary>How many animals or trees the farm holds, on the shelf where one buys them.</summary>
    private void updateLimit()
    {
        // Everything is switched off first, since the loop below switches on just what belongs to
        // this shelf.
        win_white_paper_indicator_bg.active = false;
        foreach (var icon in limitIcons)
            icon.active = false;
        if (subDepartment is not { } shelf)
            return;
        foreach (var entry in GameContext.dynamicConfig.ShopSettings["sub_department_limits"])
        {
            // Each entry is keyed by the names of shelves. One without this shelf, or whose item
            // name is unknown, is passed over, and a shelf with no match shows no limit.
            if (!entry.has(shelf) || ObjectManager.getMetaByName(entry[shelf].getText("itemName")) is not { } meta)
                continue;
            var (count, limit) = GameContext.gameShopUtils.countByObjectType(meta);
            // Reaching the limit counts as full: 10/10 has the full color, 9/10 still the other.
            bool isFull = count >= limit;
            win_white_paper_indicator_bg.active = true;
            limitText.text = $"{count}/{limit}";
            limitText.color = isFull ? FULL_COLOR : ROOM_COLOR;
            // movieIndex names the picture for full, and the one before it is for room left: 3
            // lights limitIcons[3] when full and limitIcons[2] otherwise. With six pictures it has
            // to lie between 1 and 5.
            limitIcons[entry[shelf].getInt("movieIndex") + (isFull ? 0 : -1)].active = true;
        }
    }
}
