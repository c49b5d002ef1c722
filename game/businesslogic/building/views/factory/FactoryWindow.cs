/*
 * Shows a workshop's recipes in one scrolling panel and its line of products in another.
 * initBeforeShow takes the factory and the reason for opening from the parameters, and
 * onRefreshWindow loads both panels from the factory, follows a lengthened line and points at a
 * wanted product. The icons report back through onStartCreate, onCollect and onCancelCraft, which
 * work out where the pictures fly from and to and then leave the change itself to the factory.
 * Flights are built from icons on screen, so the line is scrolled before its receiving icon is
 * picked, and a recipe out of view needs its own path.
 */
using engine.core.managers.drop;
using engine.core.ui.controls.paginator;
using larkmoor.businesslogic.building.views.factory.icons;
using larkmoor.businesslogic.customize.views;
using larkmoor.businesslogic.factory.models;

namespace larkmoor.businesslogic.building.views.factory;

/// <summary>What a workshop can make, and its line. The window only shows; the factory decides.</summary>
public sealed class FactoryWindow : UIWindow
{
    private const int RECIPES = 2;
    private const int SLOTS = 4;
    private const int PAGE_DOTS = 10;
    private const float BOUNCE_DELAY = 1.1f;
    private const float BOUNCE_SCALE = 1.08f;
    private const float BOUNCE_TIME = 0.4f;
    private const float FLIGHT_TIME = 0.3f;
    private const float ARROW_TIME = 1.5f;

    private static readonly Vec2 RECIPE_CELL = new(915, 249);
    private static readonly Vec2 RECIPES_SHIFT = new(0, 5);
    private static readonly Vec2 SLOT_CELL = new(112, 130);
    private static readonly Vec2 SLOTS_CORRECTION = new(-167, 0);
    private static readonly Vec3 FLIGHT_SIZE = new(100, 100, 0);
    private static readonly Vec3 COLLECT_SIZE = new(75, 75, 0);

    [Element] private readonly ITextFieldZephObject TextWindowTitle = null!;
    [Element] private readonly IZephObject ButtonClose = null!;
    [Element] private readonly IZephObject AnchorItems = null!;
    [Element] private readonly IZephObject ArrowLeft = null!;
    [Element] private readonly IZephObject ArrowRight = null!;
    [Element] private readonly IZephObject? BGArrowLeft = null;
    [Element] private readonly IZephObject? BGArrowRight = null;
    [Element] private readonly IZephObject PaginatorAnchor = null!;
    [Element] private readonly IZephObject AnchorQueue = null!;
    [Element] private readonly IZephObject ArrowLeftQueue = null!;
    [Element] private readonly IZephObject ArrowRightQueue = null!;
    [Element] private readonly IZephObject UpgradeContainer = null!;
    [Element] private readonly IZephObject UpgradeButton = null!;
    [Element("BrushContainer")] private readonly Brush brush = null!;

    private FactoryBase? _factory;
    /// <summary>
    /// When set, the recipes are only those the factory gives for this relic, in place of its full
    /// list.
    /// </summary>
    private ItemMeta? _openedForRelic;
    /// <summary>
    /// A wish to be met once: accentOnItem sets it to null as soon as it is able to look for the
    /// product.
    /// </summary>
    private ItemMeta? _executedForClass;
    /// <summary>
    /// The places counted last, kept to notice when the line has grown.
    /// </summary>
    private int _slotCount;
    private InfiniteScrollablePanelBase _panelRecipes = null!;
    private ScrollablePanelBase _panelQueue = null!;

    public override bool needCloseWindowOnShadowClick => true;

    /// <summary>The one that is open, for the icons in it.</summary>
    public static FactoryWindow? opened => GameContext.windowsManager.getOpenedWindowInstance(LarkmoorWindowProvider.FactoryWindow) as FactoryWindow;

    protected override void initWindowResources()
    {
        ButtonHelper.setupSilentButton(ButtonClose, closeWindowHandler);
        ButtonHelper.setupButton(UpgradeButton, null, GameContext.text["btnImprove"]);
        _panelRecipes = new(this, typeof(FactoryCraftIcon), Orientation.Vertical, new Table(RECIPES, 1), RECIPES, RECIPES_SHIFT, RECIPE_CELL)
        {
            defaultData = new FactoryBaseRecipeData(true, null, null, null, -1, 1),
        };
        _panelRecipes.attachArrows(ArrowLeft, ArrowRight);
        _panelRecipes.attachArrowsBackgrounds(BGArrowLeft, BGArrowRight);
        _panelRecipes.attachPanel(AnchorItems);
        _panelRecipes.attachPaginator(new Paginator(PaginatorAnchor, typeof(PaginatorIcon), _panelRecipes, RECIPES, PAGE_DOTS));
        _panelQueue = new(this, new Table(1, SLOTS), SLOTS);
        _panelQueue.attachArrows(ArrowLeftQueue, ArrowRightQueue);
        _panelQueue.place<FactoryQueueItemIcon>(AnchorQueue, SLOT_CELL, SLOTS_CORRECTION);
        screenFrame.dress();
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _panelRecipes.scrollAtDataIndex(0);
        // No refresh here, because the panel still holds the data of the last showing;
        // onRefreshWindow loads the new line.
        _panelQueue.resetPage(withRefresh: false);
        _factory = parameters?.GetValueOrDefault("target") as FactoryBase;
        _openedForRelic = parameters?.GetValueOrDefault("opened_for_relic") as ItemMeta;
        _executedForClass = ObjectManager.getMetaByName(parameters?.GetValueOrDefault("executedForClass")?.ToString());
        TextWindowTitle.text = _factory?.description ?? "";
        // Counted before the first refresh, so that merely opening the window doesn't look like
        // growth and scroll the line. Without a factory the count is 0.
        _slotCount = countSlots(_factory?.factoryQueueItems ?? []);
        brush.show(_factory);
        UpgradeContainer.active = false;
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        if (_factory is not { destroyed: false } factory)
            return;
        _panelRecipes.reloadPanelData(_openedForRelic is { } relic ? factory.getRelicsCraftData(relic) : factory.factoryCraftItemsData);
        // Read once, so the panel and the count below rest on the same line.
        var row = factory.factoryQueueItems;
        _panelQueue.reloadPanelData(row);
        _panelQueue.refreshPageContent();
        _panelRecipes.refreshPageContent();
        int slots = countSlots(row);
        // A new place is brought into view by going to the start of its page. With four to a page,
        // growth from 4 to 5 gives (5 - 1) / 4 * 4 = 4, the second page.
        if (_slotCount < slots)
        {
            _slotCount = slots;
            _panelQueue.scrollAtDataIndex((slots - 1) / _panelQueue.itemsPerPage * _panelQueue.itemsPerPage);
        }
        accentOnItem();
    }

    /// <summary>The offers of further places stand behind them.</summary>
    private static int countSlots(List<FactorySlotItem> row) => row.FindLastIndex(static slot => slot is { isImproveButton: false, isEmptyVideo: false }) + 1;

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        // A refresh that came before the window counted as open left the wish standing, so it is
        // tried again here.
        accentOnItem();
    }

    /// <summary>Points once at what the player came for: it may lie ready in the line, or else at its recipe.</summary>
    private void accentOnItem()
    {
        // Both the open window and loaded recipes are needed; until then the wish is kept for a
        // later call.
        if (_executedForClass is not { } wanted || !isOpened || _panelRecipes.itemsQuantity == 0)
            return;
        // Cleared before the search, so later refreshes don't scroll the player back, even if
        // nothing matches.
        _executedForClass = null;
        // Only a finished product counts here. One still being made is passed over and its recipe
        // is looked for.
        if (_panelQueue.itemsData.OfType<FactorySlotItem>().FirstOrDefault(slot => slot.isFinished && slot.itemMeta?.id == wanted.id) is { } ready)
        {
            _panelQueue.scrollAtData(ready)?.showHelpArrow(ARROW_TIME);
            return;
        }
        var recipes = _panelRecipes.itemsData;
        for (int i = 0; i < recipes.Count; i++)
        {
            if (recipes[i] is not FactoryBaseRecipeData { itemMeta: { } item } recipe || item.id != wanted.id)
                continue;
            // The card reads this flag while it draws, so it is set before the refresh below,
            // which also covers a page that was already in view.
            recipe.needShowHelpArrow = true;
            // Goes to the start of the recipe's page: with two to a page, index 5 gives 5 / 2 * 2
            // = 4.
            _panelRecipes.scrollAtDataIndex(i / RECIPES * RECIPES);
            _panelRecipes.refreshPageContent();
            return;
        }
    }

    // ---- what the icons ask for ----

    /// <summary>The card of a product that is in view.</summary>
    public FactoryCraftIcon? getCraftIcon(ItemMeta? resultProduct) => _panelRecipes.objectsIcons.OfType<FactoryCraftIcon>()
        .FirstOrDefault(card => card.visible && resultProduct != null && card.craftProductReward?.id == resultProduct.id);

    /// <summary>The ingredients fly up, and the product into the first free place of the line.</summary>
    public void onStartCreate(FactoryCraftIcon card, ItemMeta product)
    {
        if (_factory is not { } factory)
            return;
        var row = factory.factoryQueueItems;
        // With no free place, the last one in the line stands in as the goal.
        int free = row.FindIndex(slot => slot.isEmpty), place = free < 0 ? row.Count - 1 : free;
        _panelQueue.scrollAtDataIndex(place / _panelQueue.itemsPerPage * _panelQueue.itemsPerPage);
        // Valid only after the scroll above, as the icons are those of the page in view. Free
        // place 5 with four to a page is icon 1; with none free it is the last icon.
        var receiver = _panelQueue.objectsIcons![free < 0 ? ^1 : free % _panelQueue.itemsPerPage];

        var flight = getWindowVisualParams(card.imageHolder, receiver.imageHolder, FLIGHT_SIZE, FLIGHT_SIZE);
        (flight.duration, flight.needSplitDrop) = (FLIGHT_TIME, false);
        // The product's flight comes last, after those of the ingredients.
        factory.startCreateProduct(product, [.. DropHelper.riseFrom(card.ingredientIcons, FLIGHT_SIZE), flight]);
    }

    public void onCollect(FactoryQueueItemIcon icon)
    {
        // The factory is taken from the slot itself. An unfinished product or an empty icon is
        // ignored.
        if (icon.queueItem is not { isFinished: true, factory: { } factory } slot)
            return;
        // The hop can be ordered before collecting, since bounceTween waits out the flight first.
        // With the recipe out of view there is no badge to move.
        if (getCraftIcon(slot.itemMeta) is { } card)
            bounceTween(card.storageBadge, BOUNCE_TIME);
        factory.collectProduct(slot, getWindowVisualParams(icon.imageHolder, null, COLLECT_SIZE, null));
        LarkmoorGameManager.instance.buffManager?.tryFactoryCollectTrigger(factory.objectDBID);
    }

    /// <summary>The ingredients fly back to their recipe, if that is in view.</summary>
    public void onCancelCraft(FactoryQueueItemIcon icon)
    {
        if (icon.queueItem is not { factory: { } factory } slot)
            return;
        GameContext.uiSettings?.becomeAnother(icon.view); // the next piece moves up, and may be of the same kind
        // Without a card there are no ingredient pictures to aim at, so a single flight without a
        // goal is passed instead of one for each ingredient.
        if (getCraftIcon(slot.itemMeta) is not { } card)
        {
            factory.removeFromQueue(slot, flightTo(null), null);
            return;
        }
        // Keyed by item id, so the factory can match a flight to what it gives back. Two cells
        // with the same item would leave one entry, the later.
        var flights = new Dictionary<int, DropParams>();
        foreach (var ingredient in card.ingredientIcons)
        {
            // Cells without an item, or that ask for none of it, get no flight.
            if (ingredient.rewardMeta is { } item && ingredient.requiredQuantity != 0)
                flights[item.id] = flightTo(ingredient.imageHolder);
        }
        factory.removeFromQueue(slot, null, flights);

        DropParams flightTo(IZephObject? goal)
        {
            var flight = getWindowVisualParams(icon.imageHolder, goal, FLIGHT_SIZE, FLIGHT_SIZE); // a product that is called off counts as none, and is seen
            flight.dropDelay = FLIGHT_TIME;
            return flight;
        }
    }

    /// <summary>When what was collected has arrived.</summary>
    public static void bounceTween(IZephObject obj, float time) => TimerHelper.setTimeout(() =>
    {
        // Runs after the delay, just before the new hop, so two products collected in quick
        // succession don't pull at the same scale.
        ZephTween.killAllOf(obj);
        // Up and then back, each taking half the time: with 0.4 the badge grows to 1.08 in 0.2 and
        // returns to 1 in 0.2. Starting from 1 keeps a hop that was cut short from adding to the
        // next.
        scale(1, BOUNCE_SCALE, () => scale(BOUNCE_SCALE, 1, null));

        void scale(float from, float to, Action? onComplete) =>
            ZephTween.to(obj, tween => obj.scaleX = obj.scaleY = tween.getTweenValue(from, to, ZephTween.EaseType.linear), time * 0.5f, onComplete);
    }, BOUNCE_DELAY, 1);
}
