/*
 * Draws one expedition marker from a TravellerExpeditionWindowData. setup stores the data,
 * onRefresh picks one back and one picture and remembers both, and the mouse handlers scale that
 * remembered pair. Data of another type leaves _data null; a refresh then returns before it
 * touches a view, and a click opens nothing.
 */
using larkmoor.businesslogic.traveller.models;

namespace larkmoor.businesslogic.traveller.views.icons;

/// <summary>An expedition on the map. Its colour tells of what kind it is, its picture how far.</summary>
public sealed class TravellerMapIcon : GameItemIconBase
{
    private const float HOVER_SCALE = 1.05f;

    [Element] private readonly IZephObject BonusBackView = null!;
    [Element] private readonly IZephObject CustomBackView = null!;
    [Element] private readonly IZephObject GrandioseBackView = null!;
    [Element] private readonly IZephObject TravellerImageView = null!;
    [Element] private readonly IZephObject AirshipImageView = null!;
    [Element] private readonly IZephObject DoneImageView = null!;
    [Element] private readonly ITextFieldZephObject TitleTextView = null!;
    [Element] private readonly ITextFieldZephObject TimerTextView = null!;
    [Element] private readonly ITextFieldZephObject CurrentCountTextView = null!;
    [Element] private readonly ITextFieldZephObject RequiredCountTextView = null!;

    private TravellerExpeditionWindowData? _data;
    private IZephObject? _currentBackView;
    private IZephObject? _currentImageView;

    public override IZephObject? onMouseOverObject => loadedView;

    public override void setup(object? data)
    {
        // Stored ahead of the base call, so that code run from there already meets the new data.
        _data = data as TravellerExpeditionWindowData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_data is not { } data)
            return;
        CurrentCountTextView.active = RequiredCountTextView.active = false;
        // The order of the array must match the numbers of the switch: PURPLE gives 0 and so
        // BonusBackView, YELLOW gives 1 and GrandioseBackView, and other colours give 2,
        // CustomBackView.
        _currentBackView = choose(
            [BonusBackView, GrandioseBackView, CustomBackView], data.expeditionColor switch { TravellerExpeditionColor.PURPLE => 0, TravellerExpeditionColor.YELLOW => 1, _ => 2 });
        _currentImageView = choose(
            [TravellerImageView, AirshipImageView, DoneImageView], data.iconType switch { TravellerExpeditionIconType.FACE => 0, TravellerExpeditionIconType.TRANSPORT => 1, _ => 2 });
        TitleTextView.text = data.description;
        TimerTextView.active = data.isActive;
        // Stopped when inactive, or a countdown begun for earlier data could go on behind the
        // hidden text.
        if (data.isActive)
            CountDown.start(TimerTextView, data.expeditionItem.deadline, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN);
        else
            CountDown.stop(TimerTextView);
        base.onRefresh();
    }

    /// <summary>
    /// Shows the element at this number and hides the others. The number must lie inside the array;
    /// both switches give 0 to 2 for three elements.
    /// </summary>
    private static IZephObject choose(IZephObject[] all, int number)
    {
        foreach (var (i, element) in all.Index())
            element.active = i == number;
        return all[number];
    }

    private void scale(float factor)
    {
        // Both are null until a refresh has had data, hence the null check.
        foreach (var element in (IZephObject?[])[_currentBackView, _currentImageView])
            element?.setScale(factor, factor, 1);
    }

    protected override void onMouseOver(IZephObject element)
    {
        base.onMouseOver(element);
        scale(HOVER_SCALE);
    }

    protected override void onMouseOut(IZephObject element)
    {
        base.onMouseOut(element);
        scale(1);
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        base.onMouseClick(element, x, y);
        // The click ends the hover size by itself, without waiting for onMouseOut.
        scale(1);
        if (parent != null)
            _data?.openWindow();
    }
}
