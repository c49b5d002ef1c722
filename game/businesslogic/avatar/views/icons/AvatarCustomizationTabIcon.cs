/*
 * Draws a wardrobe tab with its picture and lets a click select it, on top of what
 * WindowSimpleTabIcon does with the active and inactive looks named in the attribute.
 */
namespace larkmoor.businesslogic.avatar.views.icons;

/// <summary>A part of the body.</summary>
[ElementNames("win_tabs_select=BackgroundActive win_tabs_off=BackgroundInactive win_tabs_selected_TextField=TextActive win_tabs_off_TextField=TextInactive")]
public sealed class AvatarCustomizationTabIcon : WindowSimpleTabIcon
{
    private const float PICTURE_SIZE = 55;

    [Element("IconAnchor")] private readonly IZephObject _iconAnchorView = null!;

    public override string resourceClass => "AvatarCustomizationTabIcon";
    public override IZephObject? imageHolder => _iconAnchorView;

    public override void onRefresh()
    {
        _iconAnchorView.active = true;
        loadImage(TabDataEntity?.tabIconUrl, PICTURE_SIZE, PICTURE_SIZE);
        base.onRefresh();
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        // A tab without data, or with an empty entry, neither sounds nor gets selected, so the
        // window keeps its present list.
        if (TabDataEntity is null or { isEmpty: true })
            return;
        GameContext.sound?.playSound(Sounds.windowTabClick);
        setSelected(true);
    }
}
