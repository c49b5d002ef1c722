/*
 * Shows the offers at the right edge in an endless vertical list and moves the last one forward
 * once a minute. refreshOffersPanel sorts the offers and hands them to show, which fills the list.
 * A turn starts in onTickHandler and goes by callbacks from shake to slide to takeTurns, which
 * gives the new order to show again. Meanwhile _moving holds where each icon stood, and settle
 * must put the icons back before the list or that record changes.
 */
using engine.core.managers.payments;
using larkmoor.businesslogic.offers.views.icons;

namespace larkmoor.ui.panel;

/// <summary>The offers at the right edge, two at a time. They take turns, so that each is at the top now and then.</summary>
public sealed class GuiRightPanel : HUDPanel, IParentPanel
{
    private const float OFFER_PANEL_X = 0;
    private const float OFFER_PANEL_Y = 240;
    private const int OFFERS_IN_VIEW = 2;
    private const int SECONDS_TO_RESHUFFLE_OFFERS = 60;
    private const float SHAKE_TIME = 1;
    private const float SLIDE_TIME = 0.2f;

    /// <summary>
    /// The height is also the step from one icon to the next, with which show and settle reckon.
    /// </summary>
    private static readonly Vec2 OFFER = new(140, 120);

    [Element("offer_panel")] private readonly IZephObject offerPanel = null!;
    [Element("offer_anchor")] private readonly IZephObject panelAnchor = null!;
    [Element("offer_arrow_left")] private readonly IZephObject arrowUP = null!;
    [Element("offer_arrow_right")] private readonly IZephObject arrowDown = null!;

    private readonly List<(GameItemIconBase icon, int index, Vec3 place)> _moving = [];
    private InfiniteScrollablePanelBase? _offerPanel;
    private List<SpecialOfferItem> _itemsData = [];
    /// <summary>
    /// Kept apart from the panel, as the location may change before initPanel, which then applies
    /// it.
    /// </summary>
    private bool _offerPanelVisible = true;
    private long _lastTurn;

    public GuiRightPanel() : base("GuiRightPanel") { }

    public event Action? executeWhenRemoveFromScene { add { } remove { } }
    public event Action? executeWhenAddToScene { add { } remove { } }

    public override string guiPath => "windows/GuiRightPanel.json";
    public bool isActive => isInitialized;
    public IZephObject? resourceView => resView;

    protected override void initPanel()
    {
        isInitialized = true;
        _offerPanel = new InfiniteScrollablePanelBase(
            null, typeof(OfferIcon), Orientation.Vertical, new Table(OFFERS_IN_VIEW, 1), OFFERS_IN_VIEW, Vec2.zero, OFFER);
        _offerPanel.attachPanel(panelAnchor);
        _offerPanel.attachArrows(arrowUP, arrowDown);
        rearrangeGuiPanel();
        refreshOffersPanel();
        resetPanelVisibilities();
        resView!.active = true;
        _lastTurn = Date.now.seconds;
        GlobalCountDownTimer.instance.addMeOnTick(this, onTickHandler);
    }

    public override void rearrangeGuiPanel()
    {
        if (isInitialized)
            UiLayoutHelper.alignElementPosition(
                offerPanel, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner,
                OFFER_PANEL_X + UiLayoutHelper.rightSafeScreenShift, OFFER_PANEL_Y, true);
    }

    /// <summary>Only the player's own farm has offers.</summary>
    public override void updateGuiOnChangeLocation()
    {
        _offerPanelVisible = GameContext.gameManager.userManager is { } users && users.sceneOwner == users.player;
        resetPanelVisibilities();
    }

    private void resetPanelVisibilities()
    {
        if (isInitialized)
            offerPanel.active = _offerPanelVisible;
    }

    // ---- the offers ----

    public override void refreshOffersPanel()
    {
        if (_offerPanel != null)
            show(itemsData(OfferPanelType.RightPanel).Order(Comparer<SpecialOfferItem>.Create(sortOrder)));
    }

    /// <summary>An offer appears as soon as the player can pay for it.</summary>
    public override void updateGuiPanelsOnAction()
    {
        // Compares the names without their order. Otherwise a turned list would count as changed
        // and be sorted back on the next action.
        if (_offerPanel != null && !itemsData(OfferPanelType.RightPanel).Select(offer => offer.name).ToHashSet().SetEquals(_itemsData.Select(offer => offer.name)))
            refreshOffersPanel();
    }

    /// <summary>
    /// Fits the view to the offers: one gives a height of 120 at y 60, two or more give 240 at y 0.
    /// The upper edge is at 120 both times, so a lone offer stays at the top.
    /// </summary>
    private void show(IEnumerable<SpecialOfferItem> offers)
    {
        settle();
        _itemsData = [.. offers];
        // Where there is no offer the farm can be tapped.
        int missing = Math.Max(0, OFFERS_IN_VIEW - _itemsData.Count);
        (_offerPanel!.view.height, _offerPanel.view.y) = ((OFFERS_IN_VIEW - missing) * OFFER.y, missing * OFFER.y / 2);
        _offerPanel.reloadPanelData(_itemsData);
        _offerPanel.refreshPageContent();
    }

    /// <summary>What sells no single thing comes first, then what the content puts first, then what costs no money, then the dearest.</summary>
    private static int sortOrder(SpecialOfferItem a, SpecialOfferItem b)
    {
        var (itemA, itemB) = (a.offerItemParams, b.offerItemParams);
        // False sorts before true, so a null item comes first. Where the larger value has to lead,
        // a and b are swapped.
        int order = (itemA != null).CompareTo(itemB != null);
        if (order == 0)
            order = isFirst(b).CompareTo(isFirst(a));
        if (order == 0)
            order = isPaid(itemA).CompareTo(isPaid(itemB));
        if (order == 0)
            order = price(itemB).CompareTo(price(itemA));
        // When all else is equal, both items are paid or neither is, so one test is enough. Unpaid
        // ones go by name; paid ones of one price stay equal and keep their given order, as Order
        // is stable.
        return order != 0 || isPaid(itemA) ? order : StringComparer.InvariantCulture.Compare(a.name, b.name);

        static bool isPaid(IShopItem? item) => !string.IsNullOrEmpty(item?.paymentCost);
        static int price(IShopItem? item) => PaymentsSetManager.getCostValueByName(item?.paymentCost ?? "", 1);
    }

    private static bool isFirst(SpecialOfferItem offer) => offer.offerItemParams?.meta.firstPlace == true;

    // ---- taking turns ----

    private void onTickHandler(GameFrameTimer timer)
    {
        long now = Date.now.seconds;
        // After 59 seconds it waits, after 60 it takes a turn. A negative difference, when the
        // clock was set back, takes one too, or the turns would stop until the old time came
        // round.
        if (now - _lastTurn is >= 0 and < SECONDS_TO_RESHUFFLE_OFFERS)
            return;
        _lastTurn = now;
        shake();
    }

    private void shake()
    {
        settle();
        // Recorded after settle, so these are the places at rest. The order by index puts the top
        // icon first and lets slide find each icon's next place in the following entry.
        foreach (var icon in _offerPanel!.objectsIcons.Where(icon => icon.visible).OrderBy(icon => icon.iconIndex))
            _moving.Add((icon, icon.iconIndex, icon.view.getPosition()));
        // Only the last icon carries the callback, so slide runs once.
        for (int i = 0; i < _moving.Count; i++)
            TweenAnimationHelper.shake(_moving[i].icon.view, SHAKE_TIME, i == _moving.Count - 1 ? slide : null);
    }

    /// <summary>Every icon moves one place on. The last one appears at the top, with the offer that was out of sight.</summary>
    private void slide()
    {
        if (_itemsData.Count < 2 || _moving.Count < 2)
            return;
        // The offer just above the view, or the last one if the view is at the top. With A, B, C
        // and icons at 1 and 2 it is A; after the turn to C, A, B those two places hold A and B,
        // just as the slide left them.
        int before = _moving[0].icon.iconIndex - 1;
        _moving[^1].icon.setup(before < 0 ? _itemsData[^1] : _itemsData[before]);
        for (int i = 0; i < _moving.Count; i++)
        {
            var view = _moving[i].icon.view;
            if (i == _moving.Count - 1)
            {
                view.y = _moving[0].place.y;
                grow(view, 0);
                ZephTween.to(view, tween => grow(view, tween.percentage), SLIDE_TIME, takeTurns);
                continue;
            }
            float from = _moving[i].place.y, to = _moving[i + 1].place.y;
            ZephTween.to(view, tween => view.y = tween.getTweenValue(from, to, ZephTween.EaseType.linear), SLIDE_TIME);
        }
    }

    /// <summary>It waits until the one before has made room, or the two would lie over each other.</summary>
    private static void grow(IZephObject view, float part)
    {
        // Nothing shows in the first half: 0.5 gives 0, 0.75 gives 0.5 and 1 gives 1.
        float scale = Math.Clamp(part * 2 - 1, 0, 1);
        view.setScale(scale, scale, 1);
    }

    /// <summary>
    /// A, B, C becomes C, A, B. The stable sort then brings offers with first place to the front
    /// without mixing the rest: if A has it, the result is A, C, B. An empty list would throw, but
    /// slide starts this only with two offers or more.
    /// </summary>
    private void takeTurns() => show(_itemsData.Take(_itemsData.Count - 1).Prepend(_itemsData[^1]).OrderByDescending(isFirst));

    /// <summary>The icons are where the list has them, whatever they were doing.</summary>
    private void settle()
    {
        foreach (var (icon, index, place) in _moving)
        {
            if (icon.view is not { destroyed: false } view)
                continue;
            // Stopped first, or a running tween would move the icon away again.
            ZephTween.killAllOf(view);
            // An icon that went from index 1 to 2 gets (1 - 2) * 120, one place below where it
            // stood.
            view.setPosition(place.x, place.y + (index - icon.iconIndex) * OFFER.y, place.z); // the list may have been turned meanwhile
            view.setScale(1, 1, 1);
        }
        _moving.Clear();
    }

    public override void destroy()
    {
        GlobalCountDownTimer.instance.removeMeFromTick(this, onTickHandler);
        base.destroy();
    }
}
