/*
 * Shows the picture and tooltip of the item that a LevelUpAccessIconData carries. Each refresh
 * either sets both or clears both, so an icon used again keeps nothing of the item before.
 */
using larkmoor.businesslogic.levelup.models;

namespace larkmoor.businesslogic.levelup.views.icons;

public sealed class LevelUpAccessIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 60;

    [Element] private readonly IZephObject ImageAnchor = null!;

    public override IZephObject imageHolder => ImageAnchor;
    public LevelUpAccessIconData? LevelUpAccessItem => IconDataEntity as LevelUpAccessIconData;

    public override void onRefresh()
    {
        if (LevelUpAccessItem is { isEmpty: false } item)
        {
            loadImage(item.iconBundleUrl(), PICTURE_SIZE, PICTURE_SIZE);
            setTooltip(ImageAnchor, item.about, align: Align.LowerLeft);
        }
        else
        {
            // Also reached without data or with data of another type, as the cast then gives null.
            resetTooltip(ImageAnchor);
            removeImage();
        }
        base.onRefresh();
    }
}
