/*
 * Shows what an object offers as a row of buttons and up to two bars, and hands a pressed item to
 * onItemSelected. onRefresh asks the object for its offer, fills the bars and then the buttons,
 * and keeps the offer in actionsDes. onResize lays the panel out from that stored offer and from
 * which parts are active, so it builds on what the last refresh left. An offer that buys time has
 * a layout of its own, with the row beside the bars and not above them.
 */
using engine.core.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;

namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;

/// <summary>What a tapped object offers: up to five buttons above it, and below how long it still takes or how far it has come.</summary>
public sealed class ObjectBaseClickTooltip : ObjectBaseActionTooltip
{
    private const float BUTTON_WIDTH = 92;

    /// <summary>The outer buttons of a row stand a little lower.</summary>
    private const float ARCH = 10;

    /// <summary>Just above the bars.</summary>
    private const float ON_OBJECT = 22;

    /// <summary>Milliseconds for which a hand that goes from one thing to the next can't press what costs something.</summary>
    private const long HURRY = 600;

    [Element("action_root")] private readonly IZephObject actionRoot = null!;
    [Element("action_{0}", count: 5)] private readonly IZephObject[] buttons = null!;
    [Element("indicator_root")] private readonly IZephObject indicatorRoot = null!;
    [Element("plate")] private readonly IZephObject plate = null!;
    [Element("DescriptionLabel")] private readonly ITextFieldZephObject descriptionLabel = null!;
    [Element("TimerIndicator")] private readonly IZephObject timerIndicator = null!;
    [Element("CountIndicator")] private readonly IZephObject countIndicator = null!;

    private ObjectBaseActionTooltipItemView[] _actions = [];
    private Indicator? _timer, _counter;
    private float _rowY, _plateHeight;
    /// <summary>
    /// Clock time from which a button that buys time may be pressed; onShow sets it anew.
    /// </summary>
    private long _hurryEnd;
    private ObjectBaseClickTooltipDescriptor? actionsDes;

    public Action<ObjectBaseClickTooltipItemInfo>? onItemSelected { get; set; }

    protected override void initTooltipResources()
    {
        // The row's y and the plate's height are measured here, before applyActionItems, onResize
        // and applyIndicators overwrite them.
        _actions = Array.ConvertAll(buttons, button => new ObjectBaseActionTooltipItemView(button));
        (_rowY, _plateHeight) = (buttons[0].y, plate.height);
        (_timer, _counter) = (new(timerIndicator), new(countIndicator));
    }

    /// <summary>Near the lower edge the bars come up, and what is held goes with them.</summary>
    private float rowOnObject => ON_OBJECT + (indicatorRoot.active ? Math.Max(indicatorRoot.y + indicatorRoot.height, 0) : 0) - actionRoot.y;

    private static long now => GameRoot.current.clock.milliseconds;

    protected override void onShow() => _hurryEnd = now + HURRY;

    protected override bool onRefresh(ObjectBase obj)
    {
        // Both early exits leave the bars, the buttons and actionsDes as the last offer set them.
        if (obj.objectUI is { isHoldTooltipDisplayed: true } or { isMoveTooltipDisplayed: true })
            return false;
        if (obj.getClickTooltipDescriptor(userAction!) is not { } offer)
            return false;
        // The bars go first, because rowOnObject reads whether indicatorRoot is active.
        applyIndicators(offer.firstIndicatorDescriptor, offer.secondIndicatorDescriptor);
        // Before the first offer actionsDes is null, which equals neither true nor false, so the
        // panel is aligned then too; later only a change to or from buying time does it.
        bool isElsewhere = actionsDes?.buysTime != offer.buysTime;
        actionsDes = offer;
        applyActionItems(offer.items, offer.buysTime ? 0 : offer.isHeld ? rowOnObject : _rowY);
        if (isElsewhere)
            alignView();
        return true;
    }

    private void applyActionItems(List<ObjectBaseClickTooltipItemInfo> items, float rowY)
    {
        // Judged only during a refresh: the button wakes with the first one at or after _hurryEnd,
        // not by a timer of its own.
        bool buysTime = actionsDes is { buysTime: true }, isAwake = !buysTime || now >= _hurryEnd;
        for (int i = 0; i < _actions.Length; i++)
        {
            if (i >= items.Count)
            {
                _actions[i].active = false;
                continue;
            }
            var item = items[i];
            // Five items give -2 to 2, so x runs from -184 to 184, the outermost stand 40 lower
            // and their neighbours 10. Four items give -1.5 to 1.5.
            float fromMiddle = i - (items.Count - 1) * 0.5f;
            _actions[i].view.setPosition(fromMiddle * BUTTON_WIDTH, rowY - (buysTime ? 0 : ARCH * fromMiddle * fromMiddle), 0);
            _actions[i].setItemInfo(item, () => onItemSelected?.Invoke(item), isAwake);
        }
    }

    public IZephObject bars => indicatorRoot;
    public IEnumerable<IZephObject> shownButtons => buttons.Where(button => button.active);

    /// <summary>None while there is no button.</summary>
    public Vec2? firstButtonIn(IZephObject space) => Array.Find(_actions, action => action.active)?.view is { } button
        ? space.globalToLocal(button.getWorldPosition()) is var (x, y, _) ? new Vec2(x, y) : null
        : null;

    // ---- the bars ----

    private void applyIndicators(ObjectBaseClickTooltipIndicatorDescriptor? first, ObjectBaseClickTooltipIndicatorDescriptor? second)
    {
        indicatorRoot.active = first != null;
        // Both are hidden first and show() wakes the ones in use, so no bar of an earlier offer
        // lingers.
        timerIndicator.active = countIndicator.active = false;
        if (first == null)
            return;
        descriptionLabel.text = first.titleText ?? "";
        apply(first, false);
        if (second != null)
            apply(second, true);
        // With a second bar the plate gets 48 taller and its middle sinks by 24, so its upper edge
        // stays and it grows only downwards.
        float more = second == null ? 0 : Indicator.STEP;
        (plate.height, plate.y) = (_plateHeight + more, more * -0.5f);

        void apply(ObjectBaseClickTooltipIndicatorDescriptor about, bool isSecond) =>
            (about.type == ObjectBaseClickTooltipIndicatorType.Time ? _timer : _counter)!.show(about, isSecond);
    }

    /// <summary>
    /// What the hand can do stands over the object. What buys time stands beside the clock: whoever goes from one ripe thing to the next
    /// finds no price where the sickle was.
    /// </summary>
    protected override void onResize(Vec3 top)
    {
        float row = shownButtons.Count() * BUTTON_WIDTH, clock = indicatorRoot.width;
        bool buysTime = actionsDes is { buysTime: true };
        float reach = (buysTime ? 0 : _rowY) + BUTTON_WIDTH * 0.5f;
        if (buysTime)
            placeRow(actionRoot, clock * 0.5f, 0, reach);
        else
            placeRow(actionRoot, top.x, top.y, reach);
        // placeRow has to come before this, since it sets actionRoot.y and may lower the view. The
        // bars' middle hangs one height below the foot, which puts their lower edge at -1.5
        // heights.
        moveInwards(buysTime ? clock + row : indicatorRoot.active ? Math.Max(row, clock) : row, indicatorRoot.active ? indicatorRoot.height * -1.5f : 0, actionRoot.y + reach);
        // Clock and row are centred on the foot together: with a clock 200 wide and one button,
        // the clock's middle is at -46 and the row's at 100, and they meet at 54.
        indicatorRoot.x = buysTime ? -row * 0.5f : 0;
        // With lowestFree at -272, view.y at -230 and a single bar in a root 60 high, the limit is
        // -12 and wins over -60. A second bar raises the limit by 48.
        indicatorRoot.y = Math.Max(-indicatorRoot.height, lowestFree + indicatorRoot.height * 0.5f + plate.height - _plateHeight - view.y);
        // Each case needs the bars' y just set. A held offer puts its first button right over
        // them; otherwise the row is only ever lifted, until its lower edge clears their upper
        // one.
        if (buysTime)
            actionRoot.y = indicatorRoot.y;
        else if (actionsDes is { isHeld: true })
            buttons[0].y = rowOnObject;
        else if (indicatorRoot.active)
            actionRoot.y = Math.Max(actionRoot.y, indicatorRoot.y + (indicatorRoot.height + BUTTON_WIDTH) * 0.5f - _rowY);
    }

    /// <summary>A bar with a picture before it and a text on it.</summary>
    private sealed class Indicator(IZephObject view)
    {
        private const float IMAGE_SIZE = 40;
        private const float SECOND_TIMER_Y = -65;

        /// <summary>By so much two bars are taller than one.</summary>
        public const float STEP = 48;

        private readonly IZephObject _bar = view.findChildByName("BarImage")!;
        private readonly float _fullWidth = view.findChildByName("BarImage")!.width;
        private readonly float _y = view.y;
        private ImageItem? _image;

        public void show(ObjectBaseClickTooltipIndicatorDescriptor about, bool isSecond)
        {
            view.active = true;
            view.y = isSecond ? SECOND_TIMER_Y : _y;
            bool isTime = about.type == ObjectBaseClickTooltipIndicatorType.Time;
            // Without a total the ratio is 0, and nothing is divided by zero. 30 of 120 gives
            // 0.25, which fills a quarter for a count and three quarters for a time.
            float ratio = about.totalValue <= 0 ? 0 : Math.Clamp((float)about.currentValue / about.totalValue, 0, 1);
            _bar.fillTo(_fullWidth, isTime ? 1 - ratio : ratio);
            // fullText wins. Without it a time that has no total gives null, which hides the
            // field, and a count reads like 3/10.
            label("TimeLabel", about.fullText ?? (isTime ? about.totalValue <= 0 ? null : Date.getFormattedTimeTickString(about.currentValue, DateFormattedTimeType.DEFAULT) : $"{about.currentValue}/{about.totalValue}"));
            label("NumText", about.itemCountText);
            ImageItem.show(ref _image, about.iconUrl, IMAGE_SIZE, IMAGE_SIZE, view.findChildByName("ImageAnchor"));
        }

        private void label(string name, string? text)
        {
            // A layout may lack the field. Null hides it, while an empty text leaves it active.
            if (view.findChildByName(name) is not ITextFieldZephObject field)
                return;
            field.active = text != null;
            field.text = text ?? "";
        }
    }
}
