using larkmoor.businesslogic.firclicker.views.tabs;
using larkmoor.ui.windows.settings;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>The settings, as the park dresses them.</summary>
public sealed class FirSettingsWindow : SettingsPages
{
    protected override void placeTabs(ScrollablePanelBase tabs, IZephObject anchor, Vec2 cell, Vec2 correction) =>
        tabs.place<FirWindowSimpleTabIcon>(anchor, cell, correction);
}
