/*
 * Shows the offers of one exchange post, filtered by department tabs, with a countdown to the next
 * renewal. initWindowResources builds the tabs and the offer panel once, and initBeforeShow picks
 * the post from the parameters and restores the tab. Choosing a tab stores its department in
 * _department, from which the offers property filters the post's items for both onTabSelected and
 * onRefreshWindow. Each refresh also restarts or stops the countdown, which hangs on a global
 * timer and is taken off it when the window leaves the scene.
 */
using engine.core.ui.controls.paginator;
using larkmoor.businesslogic.exchangepost.models;
using larkmoor.businesslogic.shipment.models;
using larkmoor.businesslogic.shipment.views.icons;

namespace larkmoor.businesslogic.shipment.views;

/// <summary>What an exchange post gives, department by department, and how long until it can be had again.</summary>
public sealed class ShipmentExchangeWindow : UIWindow
{
    /// <summary>
    /// OFFERS is the number of columns and also the step of the offer panel and its paginator, so a
    /// page turn brings a full set of new offers. TABS is how many tabs are in sight at once, fewer
    /// than the list holds.
    /// </summary>
    private const int OFFERS = 4, TABS = 5, PAGE_DOTS = 6;
    private const string NO_TIME = "--:--";

    private static readonly Vec2 TAB_CELL = new(101, 94);
    private static readonly Vec2 TAB_CORRECTION = new(-199, -8);
    private static readonly Vec2 OFFER_SPACING = new(-1, 0);
    private static readonly Vec2 OFFER_CELL = new(249, 374);

    [Element("ButtonClose")] private readonly IZephObject _buttonClose = null!;
    [Element("ButtonUpgrade")] private readonly IZephObject _buttonUpgrade = null!;
    [Element("PlaqueShopLevelDesc")] private readonly IZephObject _plaqueShopLevelDesc = null!;
    [Element("PlaqueShopLevelDesc/ShopLevelDesc")] private readonly ITextFieldZephObject _shopLevelDesc = null!;
    [Element("PlaqueShopLevelDesc/TextLevel")] private readonly ITextFieldZephObject _textLevel = null!;
    [Element("ItemsAnchor")] private readonly IZephObject _itemsAnchor = null!;
    [Element("PanelTabsAnchor")] private readonly IZephObject _panelTabsAnchor = null!;
    [Element("ArrowRightTabs")] private readonly IZephObject _arrowRightTabs = null!;
    [Element("ArrowLeftTabs")] private readonly IZephObject _arrowLeftTabs = null!;
    [Element("TextTitle")] private readonly ITextFieldZephObject _textTitle = null!;
    [Element("ArrowLeft")] private readonly IZephObject _arrowLeft = null!;
    [Element("window_arrow_wood_bg (1)")] private readonly IZephObject _arrowLeftBg = null!;
    [Element("ArrowRight")] private readonly IZephObject _arrowRight = null!;
    [Element("window_arrow_wood_bg (2)")] private readonly IZephObject _arrowRightBg = null!;
    [Element("PaginatorAnchor")] private readonly IZephObject _paginatorAnchor = null!;
    [Element("RefreshMessage")] private readonly IZephObject _plaqueRefresh = null!;
    [Element("RefreshMessage/TextTimer")] private readonly ITextFieldZephObject _textTimer = null!;
    [Element("RefreshMessage/TimerDesc")] private readonly ITextFieldZephObject _timerDesc = null!;
    [Element("BrushContainer")] private readonly IZephObject _brushContainerView = null!;
    [Element("BrushContainer/BrushButton")] private readonly IZephObject _brushButtonView = null!;

    private ScrollablePanelBase _tabs = null!;
    /// <summary>
    /// Filled at the first use of the tabs property and kept from then on, so the tab names are
    /// looked up once per window.
    /// </summary>
    private List<WindowTabData>? _tabData;
    private InfiniteScrollablePanelBase _wndPanel = null!;
    private ExchangePostBase? _targetPost;
    /// <summary>
    /// Ticks left before the countdown stops. It decides only when to end; the text shown is worked
    /// out from the post's own time.
    /// </summary>
    private long _tickTime;

    /// <summary>Of the tab that was chosen last; it may be out of sight since.</summary>
    private string _department = "";

    public override string windowName => LarkmoorWindowProvider.ExchangeWindow;

    // ---- once ----

    protected override void initWindowResources()
    {
        var text = GameContext.text;
        ButtonHelper.setupButton(_buttonClose, closeWindowHandler);
        _shopLevelDesc.text = text["exchangePostLevelDesc"];
        setTooltip(_plaqueShopLevelDesc, text["exchangeFactorylevelTooltip"], Align.UpperLeft);
        ButtonHelper.setupButton(_buttonUpgrade, upgrade, text["btnImprove"]);
        _timerDesc.text = text["exchangeFactoryUpdateText"];
        // The post is read at the click, so this one handler serves whichever post the window is
        // showing.
        ButtonHelper.setupButton(_brushButtonView, () => _targetPost?.openCustomizeWindow(), text["btnBrush"]);
        // The tabs are made before the offer panel, which is why onTabSelected has to bear a panel
        // that is still null.
        initTabs();
        _wndPanel = new(this, typeof(ShipmentExchangeIcon), Orientation.Horizontal, new Table(1, OFFERS), OFFERS, OFFER_SPACING, OFFER_CELL, maskViewPortShift: new Vec2(0, 0));
        _wndPanel.attachArrows(_arrowLeft, _arrowRight);
        _wndPanel.attachArrowsBackgrounds(_arrowLeftBg, _arrowRightBg);
        _wndPanel.attachPaginator(new Paginator(_paginatorAnchor, typeof(PaginatorIcon), _wndPanel, OFFERS, PAGE_DOTS));
        // Lets the panel scroll to an offer when given an item: the two match by the item's id,
        // not by being the same object.
        _wndPanel.onScrollAtDataFilterCallback += (wanted, offer) => wanted is ItemMeta item && (offer as ExchangeItem)?.itemMeta?.id == item.id;
        _wndPanel.attachPanel(_itemsAnchor);
    }

    private void initTabs()
    {
        _tabs = new ScrollablePanelBase(this, new Table(1, TABS), 1) { defaultData = new WindowTabData() };
        _tabs.place<WinTabExchangeIcon>(_panelTabsAnchor, TAB_CELL, TAB_CORRECTION);
        _tabs.attachArrows(_arrowLeftTabs, _arrowRightTabs);
        // A tab is found by its department, the same string that _department holds.
        _tabs.onScrollAtStringFilterCallback += (wanted, tab) => (tab as WindowTabData)?.data as string == wanted;
        // A missing icon, or a tab without data, counts as the empty department, which stands for
        // all offers.
        _tabs.selectedIconHandlerCallback += icon =>
        {
            _department = (icon?.IconDataEntity as WindowTabData)?.data as string ?? "";
            onTabSelected();
        };
    }

    private static WindowTabData tab(string text, string department, string icon) => new(GameContext.text[text], icon, department);

    /// <summary>
    /// The order here is the order on the screen, and showDepartment counts on it. The empty
    /// department of the first tab matches the starting value of _department, so a new window opens
    /// with all offers.
    /// </summary>
    private List<WindowTabData> tabs => _tabData ??=
    [
        tab("ExchangeAllTab", "", "icon_box"),
        tab("subDep_energy", ExchangeDepartments.ENERGY, "icon_energy"),
        tab("subDep_packs", ExchangeDepartments.PACKS, "icon_new"),
        tab("ExchangeResTab", ExchangeDepartments.RESOURCES, "icon_coins_and_diamonds"),
        tab("ExchangeBoostTab", ExchangeDepartments.BOOST, "icon_farm"),
        tab("ExchangeCoolectionTab", ExchangeDepartments.COLLECTION, "icon_collections"),
    ];

    // ---- at each showing ----

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Without a target in the parameters the post of the last showing stays.
        _targetPost = parameters?.GetValueOrDefault("target") as ExchangePostBase ?? _targetPost;
        _textTitle.text = _targetPost?.description ?? "";
        _tabs.reloadPanelData(tabs);
        _tabs.refreshPageContent();
        // With no tab selected after the reload, the remembered department is brought back into
        // sight and selected.
        if (_tabs.selectedIcon == null)
            showDepartment();
        // With no post the comparison gives false, so the brush is hidden as well.
        _brushContainerView.active = _targetPost?.isCustomizeEnabled == true;
    }

    private void showDepartment()
    {
        // The first tab in sight can be at most the count less TABS, or the row would run past its
        // end. With six tabs and five in sight that is 1: the last tab, at 5, gives first 1 and
        // icon 4, while the tab at 2 gives first 1 and icon 1. _department is only ever set from a
        // tab or to the empty string, so the search finds a place.
        int place = tabs.FindIndex(tab => tab.data as string == _department), first = Math.Min(place, tabs.Count - TABS);
        _tabs.scrollAtDataIndex(first);
        _tabs.objectsIcons![place - first].setSelected(true);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        if (_targetPost is not { } post)
            return;
        // Whole seconds, rounded down. The test below asks for more than 999 ms, so a countdown
        // starts with at least 1 here.
        _tickTime = post.millisecondsToFinish / 1000;
        if (post.millisecondsToFinish > 999)
        {
            GlobalCountDownTimer.instance.addMeOnTick(_plaqueRefresh, onCountDown);
            // Called at once so that the time is seen without waiting for the first tick. It also
            // takes one off: 5,400 ms give 5, and 4 after this call.
            countDown();
        }
        else
        {
            stopCountDown();
        }
        _wndPanel.reloadPanelData(offers);
        _wndPanel.refreshPageContent();
        _textLevel.text = $"{post.meta.currentBuildStep}";
    }

    /// <summary>
    /// No post gives an empty list. The empty department lets everything through before the item's
    /// meta is looked at; with any other, each offer needs its itemMeta.
    /// </summary>
    private List<ExchangeItem> offers => _targetPost is not { } post
        ? [] : post.factoryCraftItemsData.FindAll(offer => _department == "" || offer.itemMeta!.exchangeDepartment == _department);

    private void onTabSelected()
    {
        // A selection can be reported while initTabs runs, before the panel exists.
        if (_wndPanel == null)
            return;
        // The place reached in the old department means nothing in the new list, so the panel
        // starts from its beginning.
        _wndPanel.scrollAtDataIndex(0);
        _wndPanel.reloadPanelData(offers);
        _wndPanel.refreshPageContent();
    }

    // ---- the day's end ----

    private void onCountDown(GameFrameTimer timer) => countDown();

    private void countDown()
    {
        // Zero still shows a time and only the tick after it stops. Starting from 1,500 ms,
        // _tickTime goes from 1 to 0 and the time is written; the next tick makes it -1 and the
        // dashes appear.
        if (--_tickTime < 0)
            stopCountDown();
        else
            _textTimer.text = Date.getFormattedTimeTickString((_targetPost?.millisecondsToFinish ?? 0) / 1000, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN);
    }

    private void stopCountDown()
    {
        // Needs the same pair of element and handler that was registered in onRefreshWindow. It is
        // also reached when no countdown was started, as from a refresh with less than a second
        // left.
        GlobalCountDownTimer.instance.removeMeFromTick(_plaqueRefresh, onCountDown);
        _textTimer.text = NO_TIME;
    }

    protected override void onWindowRemoveFromScene()
    {
        // The timer is global and outlives the window, so the handler has to be taken off before
        // the window goes.
        stopCountDown();
        base.onWindowRemoveFromScene();
    }

    // ---- a larger one ----

    private void upgrade()
    {
        if (_targetPost is not { } post)
            return;
        // A finished post has no further step to build, so the player gets a message in place of
        // the build window.
        if (post.isBuildFinished)
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["msgMaxLevel"]);
        else
            post.tryOpenBuildWindow();
    }
}
