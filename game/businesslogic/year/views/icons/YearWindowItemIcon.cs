/*
 * Shows one entry of the year strip in two text fields that hold the same text; the data given to
 * setup decides which of them is on.
 */
using larkmoor.businesslogic.year.models;

namespace larkmoor.businesslogic.year.views.icons;

/// <summary>The chosen year stands out.</summary>
public sealed class YearWindowItemIcon : GameItemIconBase
{
    [Element("YearTextSelected")] private readonly ITextFieldZephObject _yearTextSelectedView = null!;
    [Element("YearTextLocked")] private readonly ITextFieldZephObject _yearTextLockedView = null!;

    public YearWindowItemIconData? iconData { get; private set; }

    public override string resourceClass => "YearWindowIcon";

    public override void setup(object? data)
    {
        // Null or data of another type leaves the former year in place, though base.setup still
        // gets what was passed.
        iconData = data as YearWindowItemIconData ?? iconData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        base.onRefresh();
        bool isSelected = iconData is { selected: true };
        (_yearTextSelectedView.active, _yearTextLockedView.active) = (isSelected, !isSelected);
        _yearTextSelectedView.text = _yearTextLockedView.text = iconData?.year ?? "";
    }
}
