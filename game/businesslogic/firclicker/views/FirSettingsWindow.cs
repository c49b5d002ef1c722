/*
 * Fills the generic settings pages with the park's tabs. Three come in as type arguments; news and
 * profile are bound to anchors in the view and handed over through morePages, wrapped by
 * withoutTab.
 */
using larkmoor.businesslogic.firclicker.views.parts;
using larkmoor.businesslogic.firclicker.views.tabs;
using larkmoor.ui.windows.settings;
using larkmoor.ui.windows.settings.parts;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>The settings, as the park dresses them.</summary>
public sealed class FirSettingsWindow : SettingsPages<FirSettingsTab, FirCommunityTab, FirMoreGamesTab>
{
    [Element("AnchorNews")] private readonly FirCompanyNewsTab _newsTab = null!;
    [Element("AnchorProfile")] private readonly FirProfileTab _profileTab = null!;

    protected override (WindowTabData tab, Func<bool> isThere)[] morePages => [withoutTab(_newsTab), withoutTab(_profileTab)];

    /// <summary>The same three wherever the game runs.</summary>
    protected override bool hasTab(ColumnTab page, IReadOnlyList<bool> forPortals) => true;

    /// <summary>
    /// The icon type is the one thing chosen here; anchor, cell and correction pass through
    /// unchanged, so the layout stays with the base class.
    /// </summary>
    protected override void placeTabs(ScrollablePanelBase tabs, IZephObject anchor, Vec2 cell, Vec2 correction) =>
        tabs.place<FirWindowSimpleTabIcon>(anchor, cell, correction);
}
