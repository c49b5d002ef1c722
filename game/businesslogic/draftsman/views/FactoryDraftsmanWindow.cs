/*
 * Runs the research window of one FactoryDraftsman in two modes: tabs with cards to choose from,
 * or the progress part while the slot is crafting. initBeforeShow takes the house and the wanted
 * item from the parameters and builds the tabs; onRefreshWindow then picks the mode from the state
 * of the house and reloads the cards of the selected tab. A tab change goes through onTabSelected,
 * which refreshes the window again. An item the player was sent for is pointed at once by
 * accentOnItem, as soon as the window is open and has cards.
 */
using engine.core.ui.controls.paginator;
using larkmoor.businesslogic.customize.views;
using larkmoor.businesslogic.draftsman.models;
using larkmoor.businesslogic.draftsman.views.icons;
using larkmoor.businesslogic.draftsman.views.parts;
using larkmoor.businesslogic.draftsman.views.tabs;
using larkmoor.utils;

namespace larkmoor.businesslogic.draftsman.views;

/// <summary>What can be found out, shelf by shelf. While somebody thinks about one thing, the window shows only that.</summary>
public sealed class FactoryDraftsmanWindow : UIWindow
{
    /// <summary>
    /// Serves as the rows of a page, the step of the scrolling and the page size in accentOnItem,
    /// so these stay in agreement.
    /// </summary>
    private const int CARDS = 2;
    private const int TABS = 4;
    private const int PAGE_DOTS = 5;
    private const float ARROW_TIME = 1.5f;
    private const float ARROW_WIDTH = 99;
    private const float ARROW_HEIGHT = 161;

    private static readonly Vec2 CARD_SPACING = new(0, 5);
    private static readonly Vec2 CARD_CELL = new(915, 249);
    private static readonly Vec2 TAB_CELL = new(112, 94);
    private static readonly Vec2 TAB_CORRECTION = new(-167, 0);

    [Element] private readonly ITextFieldZephObject WindowTitle = null!;
    [Element] private readonly IZephObject CloseButton = null!;
    [Element] private readonly IZephObject ArrowLeft = null!;
    [Element] private readonly IZephObject ArrowRight = null!;
    [Element] private readonly IZephObject? ArrowLeftBackground = null;
    [Element] private readonly IZephObject? ArrowRightBackground = null;
    [Element] private readonly IZephObject PaginatorAnchor = null!;
    [Element] private readonly IZephObject TabAnchor = null!;
    [Element] private readonly IZephObject ItemsAnchor = null!;
    [Element] private readonly IZephObject Improve = null!;
    [Element] private readonly IZephObject ButtonImprove = null!;
    [Element("BrushContainer")] private readonly Brush brush = null!;
    [Element] private readonly ITextFieldZephObject TextProgress = null!;
    [Element("ProgressWind")] private readonly DraftsmanProgressWindPart progress = null!;

    private FactoryDraftsman? factory;
    /// <summary>
    /// What the player came for; it is cleared when accentOnItem looks for it, so the arrow comes
    /// once per opening.
    /// </summary>
    private ItemMeta? _executedForClass;
    /// <summary>
    /// Built on first use and kept while the house stays the same. Null asks for a new list.
    /// </summary>
    private List<WindowTabData>? _tabsData;
    private InfiniteScrollablePanelBase _cards = null!;
    private ScrollablePanelBase _tabs = null!;
    /// <summary>
    /// Compared by reference with the entity of the selected tab, which works because the tab list
    /// is kept and not built anew at each refresh.
    /// </summary>
    private object? _shownTab;
    private PointArrow _pointArrow = null!;
    private string _arrowTimeout = "";

    public override string windowName => "DraftsmanWindow";

    protected override void initWindowResources()
    {
        _cards = new(this, typeof(DraftsmanCraftIcon), Orientation.Vertical, new Table(CARDS, 1), CARDS, CARD_SPACING, CARD_CELL)
        {
            defaultData = new DraftsmanFactoryBaseRecipeData(null, null, null, null, -1, 1),
        };
        _cards.attachArrows(ArrowLeft, ArrowRight);
        _cards.attachArrowsBackgrounds(ArrowLeftBackground, ArrowRightBackground);
        _cards.attachPanel(ItemsAnchor);
        _cards.attachPaginator(new Paginator(PaginatorAnchor, typeof(PaginatorIcon), _cards, 1, PAGE_DOTS));
        _tabs = new(this, new Table(1, TABS), TABS);
        _tabs.place<WinDraftsmanTabIcon>(TabAnchor, TAB_CELL, TAB_CORRECTION);
        _tabs.selectedIconHandlerCallback += _ => onTabSelected();
        _pointArrow = new PointArrow(name: LarkmoorWindowProvider.FactoryDraftsmanWindow, sizeWidth: ARROW_WIDTH, sizeHeight: ARROW_HEIGHT);
        ButtonHelper.setupSilentButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(ButtonImprove, onUpgradeButtonClick);
        GameContext.popupsController?.creatPopupText(TextProgress, GameContext.text["timeToResearchComplete"], Align.UpperLeft, 0).attachPopup(UIContext.popups);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        var former = factory;
        factory = parameters?.GetValueOrDefault("target") as FactoryDraftsman;
        _executedForClass = ObjectManager.getMetaByName(parameters?.GetValueOrDefault("executedForClass")?.ToString());
        _cards.scrollAtDataIndex(0);
        // Must be off before the first refresh. Left on from an earlier showing, it would make
        // onRefreshWindow close the window at once if the house has a finished slot.
        progress.active = false;
        progress.setup(factory);
        WindowTitle.text = factory?.description ?? "";
        // Names the step that would come next: at build step 2 the button offers 3.
        ButtonHelper.setupButtonLabel(ButtonImprove, StringHelper.TryFormat(GameContext.text["upgradeToLevel"], $"{factory?.currentBuildStep + 1}"));
        brush.show(factory);
        // Each tab carries its house, so another house needs new tabs.
        if (former != factory)
            _tabsData = null;
        _tabs.reloadPanelData(tabsData);
        _tabs.refreshPageContent();
        // The first tab has an empty department, so the window opens with everything on show.
        _tabs.objectsIcons![0].setSelected(true);
    }

    /// <summary>One or the other, whatever has happened since the window opened.</summary>
    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // A house that is gone, or a missing one, leaves the window as it is.
        if (factory is not { destroyed: false } house)
            return;
        // Here progress.active still tells what the last refresh showed, so this must come before
        // it is set below. It is true only if the player was watching the research, and the window
        // closes when that has ended.
        if (progress.active && house.isSlotFinished)
        {
            closeWindow(); // what he has found out waits at the house
            return;
        }
        bool isBusy = house.isSlotCrafting;
        Improve.active = !string.IsNullOrEmpty(house.produceClass) && !house.isFinalBuildStep;
        progress.active = isBusy;
        ItemsAnchor.active = PaginatorAnchor.active = !isBusy;
        // Done in both modes, since the tabs turn grey or regain their colour with the state of
        // the slot.
        _tabs.refreshPageContent();
        if (isBusy)
        {
            progress.refresh();
            // The cards are hidden, so their arrows must go too. The two backgrounds are optional
            // and may be null.
            foreach (var arrow in (ReadOnlySpan<IZephObject?>)[ArrowLeft, ArrowRight, ArrowLeftBackground, ArrowRightBackground])
                arrow?.active = false;
            return;
        }
        _cards.reloadPanelData(getItemsData());
        _cards.refreshPageContent();
        accentOnItem();
    }

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        // A refresh may come before the window counts as opened, and accentOnItem then keeps its
        // wish. This call gives it another chance.
        accentOnItem();
    }

    protected override void onWindowRemoveFromScene()
    {
        // Also stops the timer, so that it doesn't fire for a window that has left the scene.
        hideArrow();
        base.onWindowRemoveFromScene();
    }

    /// <summary>It is found out, or somebody pays for it to be.</summary>
    public void onCraftFinish() => progress.onCraftFinish();

    // ---- the shelves ----

    private List<WindowTabData> tabsData => _tabsData ??= factory == null
        ? []
        :
        [
            tab("", describe("draftsman_all_tab"), "icon_new"),
            tab(DraftsmanDepartments.DRAFTSMAN_ANIMALS_TAB, GameContext.text["subDep_animals"], "icon_farm"),
            tab(DraftsmanDepartments.DRAFTSMAN_RECIPE_TAB, describe("draftsman_recipe_tab"), "recipe"),
            tab(DraftsmanDepartments.DRAFTSMAN_RESOURCES_TAB, GameContext.text["ExchangeResTab"], "all"),
        ];

    private WindowDraftsmanTabData tab(string department, string text, string icon) => new(factory!, department, text, icon);

    private static string describe(string item) => ObjectManager.getMetaByName(item)?.description ?? "";

    /// <summary>Each refresh selects the tab anew; only another one begins at its start.</summary>
    private void onTabSelected()
    {
        // The new tab is stored before any return, so the next call compares with the latest one.
        // Stopping at the same tab also ends the circle in which refreshWindow refreshes the tabs,
        // these select again, and the selection would refresh the window.
        object? former = _shownTab;
        _shownTab = _tabs.selectedIcon?.IconDataEntity;
        if (_shownTab == former || factory?.isSlotCrafting == true || !isOpened)
            return;
        _cards.scrollAtDataIndex(0);
        refreshWindow();
    }

    private List<DraftsmanFactoryBaseRecipeData> getItemsData()
    {
        string department = (_tabs.selectedIcon?.IconDataEntity as WindowDraftsmanTabData)?.department ?? "";
        // An empty department lets everything through; otherwise the item's own draftsmanTab must
        // match exactly. The house must not be null here, which onRefreshWindow has checked before
        // it calls.
        return [.. factory!.factoryCraftItemsData.Where(entry => department == "" || entry.itemMeta!.draftsmanTab == department)];
    }

    // ---- pointing at what the player came for ----

    private void accentOnItem()
    {
        if (_executedForClass is not { } wanted || !isOpened || _cards.itemsQuantity == 0)
            return;
        // Forgotten before the search, so an item that isn't on this shelf is not sought again at
        // later refreshes.
        _executedForClass = null;
        int place = _cards.itemsData.ToList().FindIndex(entry => (entry as DraftsmanFactoryBaseRecipeData)?.itemMeta?.id == wanted.id);
        if (place < 0)
            return;
        // Integer division finds the start of the page: with two cards a page, place 5 gives 5 / 2
        // * 2 = 4, and the item is the second card there.
        _cards.scrollAtDataIndex(place / CARDS * CARDS);
        // The scroll has to come first, because the arrow needs a card on show that already holds
        // the item and is initialised.
        if (_cards.objectsIcons.Find(card => (card.IconDataEntity as DraftsmanFactoryBaseRecipeData)?.itemMeta?.id == wanted.id) is not { initialized: true } found)
            return;
        _pointArrow.showOnToDisplayElement(found.imageHolder, AlignPointArrow.Left);
        _arrowTimeout = TimerHelper.setTimeout(hideArrow, ARROW_TIME, 1);
    }

    private void hideArrow()
    {
        TimerHelper.clearTimeout(_arrowTimeout);
        _arrowTimeout = "";
        _pointArrow.hide();
    }

    // ---- a better house ----

    private void onUpgradeButtonClick()
    {
        if (factory is not { } house)
            return;
        // The order decides which answer the player gets: the last step is reported first, then an
        // occupied slot. The window closes only if the build window could be opened.
        if (house.isFinalBuildStep)
        {
            MessageBoxUtil.showMessage(GameContext.text["msgMaxLevel"]);
        }
        else if (house.singleItem != null)
        {
            LarkmoorWindowProvider.instance.showCharacterDialogWindow(LarkmoorCharactersHelper.TED_CHARACTER_ID, GameContext.text["cantUpgradeWhileResearch"]);
        }
        else if (house.tryOpenBuildWindow())
        {
            closeWindow();
        }
    }
}
