using larkmoor.ui.controls.tabs;

namespace larkmoor.businesslogic.chat.views;

/// <summary>A room's tab that lights up under the pointer.</summary>
[ElementNames(PictureTabIcon.NAMES)]
public sealed class ChatWindowTabIcon : LarkmoorWindowSimpleTabIcon
{
    public ChatWindowTabData? tabData => TabDataEntity as ChatWindowTabData;

    public override string resourcePath => "windows/ChatWindowTabIcon.json";
    public override string resourceClass => "ChatWindowTabIcon";
    public override IZephObject? onMouseOverObject => resourceView;

    public override void onRefresh()
    {
        if (tabData is null)
        {
            Log.w("No data passed to ChatWindowTabIcon.", LogTag.UI);
            return;
        }
        showText();
        light(isSelected);
    }

    protected override void mouseOverGFX() => light(true);
    protected override void mouseOutGFX() => light(false);

    private void light(bool isOn)
    {
        (winTabsSelect.active, winTabsOff.active) = (isOn, !isOn);
        (winTabsSelectText.active, winTabsOffText.active) = (isOn, !isOn);
    }
}
