/*
 * Fills in what SettingsPages leaves open: the types of its pages, three further pages and the
 * icon for the tabs. The base class calls placeTabs and then reads morePages, both while it
 * prepares the window.
 */
using larkmoor.ui.controls.tabs;
using larkmoor.ui.windows.settings.parts;

namespace larkmoor.ui.windows.settings;

/// <summary>The settings, with a switch for each kind of reminder.</summary>
public sealed class SettingsWindow : SettingsPages<SettingsTab, CommunityTab, MoreGamesTab>
{
    [Element("AnchorNews")] private readonly CompanyNewsTab _newsTab = null!;
    [Element("AnchorProfile")] private readonly ProfileTab _profileTab = null!;
    [Element("AnchorNotifications")] private readonly NotificationsTab _notificationsTab = null!;

    /// <summary>
    /// Each read makes new tab data, but the test runs at every getTabData call.
    /// </summary>
    protected override (WindowTabData tab, Func<bool> isThere)[] morePages =>
    [
        withoutTab(_newsTab), withoutTab(_profileTab),
        (tab("settingsNotifications", _notificationsTab), static () => GameContext.gameManager.notificationsManager.isEnabledNotifications),
    ];

    protected override void placeTabs(ScrollablePanelBase tabs, IZephObject anchor, Vec2 cell, Vec2 correction) =>
        tabs.place<LarkmoorWindowSimpleTabIcon>(anchor, cell, correction);
}
