using larkmoor.ui.controls.tabs;

namespace larkmoor.businesslogic.shipment.views.icons;

/// <summary>A department of an exchange post.</summary>
public sealed class WinTabExchangeIcon : WindowTabIcon
{
    public override string resourceClass => "WinExchangeTabIcon";
    public override string resourcePath => "windows/WinExchangeTabIcon.json";
}
