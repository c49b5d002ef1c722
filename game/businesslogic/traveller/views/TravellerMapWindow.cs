/*
 * Hosts a TravellerMap and passes the window's events on to it. The map is initialised once with a
 * callback that closes this window, then shown at each refresh and aligned whenever the window is.
 */
using larkmoor.businesslogic.traveller.views.parts;

namespace larkmoor.businesslogic.traveller.views;

/// <summary>The route in a window of its own.</summary>
public sealed class TravellerMapWindow : UIWindow
{
    [Element("")] private readonly TravellerMap _map = null!;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _map.init(screenFrame, ElementHorizontalPosition.LeftCorner, () => closeWindow());
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        _map.show();
    }

    public override void alignWindowPosition()
    {
        base.alignWindowPosition();
        _map.align();
    }
}
