using larkmoor.businesslogic.unions.models.tabs;
using larkmoor.ui.controls.tabs;

namespace larkmoor.businesslogic.unions.views.icons;

/// <summary>A tab at the side of the clan window. Its text is the window's title.</summary>
public abstract class UnionWindowTabIcon : PictureTabIcon
{
    public UnionWindowTabData? tabData => TabDataEntity as UnionWindowTabData;

    protected override Vec2 pictureSize => new(63, 62);
}
