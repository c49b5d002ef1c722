/*
 * Draws a reward as picture and count, with the count's label supplied by the subclass. Data of
 * another type becomes null in setup, and a refresh then leaves picture and label as they are.
 */
using larkmoor.businesslogic.timereward.models;

namespace larkmoor.businesslogic.timereward.views.icons;

/// <summary>A picture, and how many.</summary>
public abstract class TimeRewardItemIcon : GameItemIconBase
{
    public const float ICON_WIDTH = 56;
    public const float ICON_HEIGHT = 56;

    [Element("IconAnchor")] private readonly IZephObject _iconAnchorView = null!;

    private ImageItem? _iconImage;
    private TimeRewardWindowTooltipIconData? _data;

    protected abstract ITextFieldZephObject _countTextView { get; }

    public override void setup(object? data)
    {
        _data = data as TimeRewardWindowTooltipIconData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_data is { } reward)
        {
            // The image is kept in the field and passed back by reference, so the next refresh can
            // work on the same one.
            ImageItem.show(ref _iconImage, ResourcePaths.getItemBundleSpecificUrl(reward._imageUrl), ICON_WIDTH, ICON_HEIGHT, _iconAnchorView);
            _countTextView.text = "x" + reward._quantity;
        }
        base.onRefresh();
    }
}
