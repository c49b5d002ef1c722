using larkmoor.ui.controls.tabs;

namespace larkmoor.businesslogic.shipment.views.icons;

/// <summary>A department of an exchange post.</summary>
public sealed class WinTabExchangeIcon : WindowTabIcon
{
    public override string resourceClass => "WinExchangeTabIcon";

    /// <summary>These are narrow: the picture stands over the text.</summary>
    public override void onRefresh()
    {
        base.onRefresh();
        imageHolder!.x = winTabsSelectText.x = winTabsOffText.x = 0;
    }
}
