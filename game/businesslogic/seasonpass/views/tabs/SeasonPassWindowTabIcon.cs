/*
 * Draws a season pass tab with a 75 by 75 picture and writes one text to both its selected and
 * unselected label, empty without tab data.
 */
using larkmoor.businesslogic.seasonpass.models.tabs;
using larkmoor.ui.controls.tabs;

namespace larkmoor.businesslogic.seasonpass.views.tabs;

[ElementNames(NAMES)]
public sealed class SeasonPassWindowTabIcon : PictureTabIcon
{
    public SeasonPassWindowTabData? tabData => TabDataEntity as SeasonPassWindowTabData;

    protected override Vec2 pictureSize => new(75, 75);

    public override void onRefresh()
    {
        base.onRefresh();
        winTabsSelectText.text = winTabsOffText.text = tabData?.tabText ?? "";
    }
}
