/*
 * Shows an offer as an icon that opens its window on a click. setup takes the SpecialOfferItem,
 * onRefresh loads the picture and starts the countdown, and a click passes the offer's parameters
 * to its own window opener. Other data leaves _offerItemData null: then no time is shown and a
 * click does nothing. Offers marked firstPlace also shake at intervals, by a timer that setup
 * restarts and destroy resets.
 */
using engine.core.managers.random;

namespace larkmoor.businesslogic.offers.views.icons;

/// <summary>One offer at the edge of the farm: its picture, how long it lasts, and the way to its window.</summary>
public sealed class OfferIcon : GameItemIconBase
{
    private const int SECONDS_TO_SHAKE_OFFER = 10;
    private const float SHAKE_TIME = 2;
    private const float PICTURE_SIZE = 75;
    private const float OVER_SCALE = 1.05f;

    [Element("promo_icon_alfa_bg")] private readonly IZephObject offerAlphaBack = null!;
    [Element("icon_anchor")] private readonly IZephObject iconAnchor = null!;
    [Element("promo_icon_alfa_timer")] private readonly IZephObject timerContainer = null!;
    [Element("timer_text")] private readonly ITextFieldZephObject timerText = null!;
    [Element("timer_text_builtin")] private readonly ITextFieldZephObject timerEmbededInIconText = null!;

    private readonly GameFrameTimer _shakeTimer = new(SECONDS_TO_SHAKE_OFFER, 0, "OfferIconShake");
    private SpecialOfferItem? _offerItemData;

    public OfferIcon() => _shakeTimer.onTick += _ => shake();

    public override IZephObject? imageHolder => iconAnchor;
    public override IZephObject? onMouseOverObject => loadedView;

    private bool isFirst => _offerItemData?.offerItemParams?.meta.firstPlace == true;

    /// <summary>In winter and spring the layout has backs of the season, of which any will do.</summary>
    protected override void initResourcesIcon()
    {
        var backs = loadedView!.children.Where(child => child.name.EndsWith("SeasonBack", StringComparison.Ordinal)).ToList();
        foreach (var back in backs)
            back.active = false;
        // The plain back is for layouts that bring no seasonal one; the check that follows keeps
        // the empty list from being indexed.
        offerAlphaBack.active = backs.Count == 0;
        if (backs.Count > 0)
            backs[RandomManager.instance.getUnsafeRandom(0, backs.Count)].active = true;
    }

    public override void setup(object? data)
    {
        // Stored before the base runs, so that whatever it calls back already sees the new offer.
        _offerItemData = data as SpecialOfferItem;
        base.setup(data);
        // Reset for whatever comes in, so an icon that passes from a first offer to another
        // doesn't go on shaking.
        _shakeTimer.reset();
        if (isFirst)
            _shakeTimer.start();
    }

    public override void onRefresh()
    {
        loadImage(_offerItemData?.imagePath, PICTURE_SIZE, PICTURE_SIZE, notRemoveFromParentOnCache: true);
        showTimeLeft();
        base.onRefresh();
    }

    /// <summary>An offer without an end has nothing to tell.</summary>
    private void showTimeLeft()
    {
        // Both are stopped, since the last offer may have used the other label, and its onEnd
        // would still hide that one later.
        CountDown.stop(timerText);
        CountDown.stop(timerEmbededInIconText);
        timerContainer.active = timerEmbededInIconText.active = false;
        if (_offerItemData is not { descriptionTitle.Length: > 0, offerItemParams.offerDeadline: { milliseconds: > 0 } deadline } offer)
            return;
        // The built-in label is hidden and written as one object, while timerText is only written
        // and its container is what shows or hides.
        IZephObject shown = offer.horizontalTitle ? timerEmbededInIconText : timerContainer;
        shown.active = true;
        CountDown.start(
            offer.horizontalTitle ? timerEmbededInIconText : timerText, deadline, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN,
            onEnd: () => shown.active = false);
    }

    /// <summary>Only what is in it: the panel moves the icon itself, and each would take the other's place for the right one.</summary>
    private void shake()
    {
        // A tick can find the view gone or already destroyed.
        if (isFirst && loadedView is { destroyed: false })
            TweenAnimationHelper.shake(loadedView, SHAKE_TIME);
    }

    protected override void onMouseOver(IZephObject element) => loadedView!.setScale(OVER_SCALE, OVER_SCALE, OVER_SCALE);

    protected override void onMouseOut(IZephObject element) => loadedView!.setScale(1, 1, 1);

    protected override void onMouseClick(IZephObject element, float x, float y) =>
        _offerItemData?.windowOpener.openWindow(_offerItemData.offerItemParams);

    public override void destroy()
    {
        _shakeTimer.reset();
        base.destroy();
    }
}
