/*
 * Builds a window whose pages share one place and are reached through a strip of tabs.
 * preinitWindowResources wires the strip and pairs each page with a test for its tab;
 * initBeforeShow runs those tests and reloads the strip only when the resulting list differs.
 * Choosing a tab goes through showPage, which makes its page the one active part and then
 * refreshes it. Both getTabData and show walk _pages, so it has to be filled before they have any
 * effect.
 */
using larkmoor.ui.windows.settings.parts;

namespace larkmoor.ui.windows.settings;

/// <summary>What the player can set, and where to find the game's makers and players: a page for each tab.</summary>
public abstract class SettingsPages<TSettings, TCommunity, TMoreGames> : UIWindow where TSettings : SettingsTab where TCommunity : ColumnTab where TMoreGames : ColumnTab
{
    private const int TABS_IN_VIEW = 3;

    private static readonly Vec2 TAB_SIZE = new(250, 58);
    private static readonly Vec2 TABS_CORRECTION = new(31, 0);

    [Element("TextTitle")] private readonly ITextFieldZephObject _windowTitle = null!;
    [Element("ButtonClose")] private readonly IZephObject _closeButton = null!;
    [Element("AnchorTabs")] private readonly IZephObject _tabPanelAnchor = null!;
    [Element("ArrowLeftTab")] private readonly IZephObject _tabsLeftArrow = null!;
    [Element("ArrowRightTab")] private readonly IZephObject _tabsRightArrow = null!;
    [Element("AnchorSettings")] private readonly TSettings _settingsTab = null!;
    [Element("AnchorCommunity")] private readonly TCommunity _communityTab = null!;
    [Element("AnchorMoreGames")] private readonly TMoreGames _moreGamesTab = null!;

    private ScrollablePanelBase _tabs = null!;
    /// <summary>
    /// The order here is the order of the tabs. The tests are kept as functions because their
    /// answers may change between two showings.
    /// </summary>
    private (WindowTabData tab, Func<bool> isThere)[] _pages = [];

    protected override void preinitWindowResources()
    {
        base.preinitWindowResources();
        _windowTitle.text = GameContext.text["settings"];
        ButtonHelper.setupButton(_closeButton, closeWindowHandler);
        _tabs = new ScrollablePanelBase(this, new Table(1, TABS_IN_VIEW), 1);
        _tabs.selectedIconHandlerCallback += showPage;
        _tabs.attachArrows(_tabsLeftArrow, _tabsRightArrow);
        placeTabs(_tabs, _tabPanelAnchor, TAB_SIZE, TABS_CORRECTION);
        // The tab data is made once and kept, so initBeforeShow compares the same instances each
        // time. For the community and other games, hasTab reads flag 0 on GD, YG or MB and flag 1
        // elsewhere: with [false, true] the tab is left out on those three, and elsewhere it still
        // needs rows.
        _pages =
        [
            (tab("settings", _settingsTab), () => true),
            (tab("settingsCommunity", _communityTab), () => hasTab(_communityTab, StaticConfig.communityTabEnabled)),
            (tab("settingsMoreGames", _moreGamesTab), () => hasTab(_moreGamesTab, StaticConfig.moreGamesTabEnabled)),
            .. morePages,
        ];
        // The data of every page is a part and so never equals null, which switches all of them
        // off until a tab is chosen.
        show(null);
    }

    protected static WindowTabData tab(string textKey, WindowPart page) => new(GameContext.text[textKey], tabData: page);

    /// <summary>A page that is there without a tab that leads to it.</summary>
    protected static (WindowTabData tab, Func<bool> isThere) withoutTab(WindowPart page) => (new WindowTabData(tabData: page), static () => false);

    protected abstract void placeTabs(ScrollablePanelBase tabs, IZephObject anchor, Vec2 cell, Vec2 correction);

    /// <summary>Those that not every settings window has.</summary>
    protected virtual (WindowTabData tab, Func<bool> isThere)[] morePages => [];

    public List<WindowTabData> getTabData() => [.. _pages.Where(page => page.isThere()).Select(page => page.tab)];

    protected override void initBeforeShow()
    {
        var tabs = getTabData();
        // With the same tabs as before, the strip is not reloaded and keeps its selection.
        if (tabs.SequenceEqual(_tabs.itemsData))
            return;
        _tabs.reloadPanelData(tabs);
        _tabs.refreshPageContent();
        // The test of the first page is always true, so there is an entry 0 to select.
        if (_tabs.selectedIcon is null)
            _tabs.objectsIcons![0].setSelected(true);
    }

    /// <summary>A page with nothing on it has no tab. Some learn only from the server what they have.</summary>
    /// <param name="forPortals">Whether it is there on web portals, and elsewhere.</param>
    protected virtual bool hasTab(ColumnTab page, IReadOnlyList<bool> forPortals) =>
        forPortals[GameContext.apiManager.socialPlatform is SocialPlatform.GD or SocialPlatform.YG or SocialPlatform.MB ? 0 : 1] && page.hasRows;

    private void showPage(GameItemIconBase tab)
    {
        var page = (tab.IconDataEntity as WindowTabData)?.data as WindowPart;
        show(page);
        page?.refresh();
    }

    private void show(WindowPart? shown)
    {
        // Pages without a tab are in this list too, so choosing a tab also switches them off.
        foreach (var (tab, _) in _pages)
            ((WindowPart)tab.data!).active = tab.data == shown;
    }

    /// <summary>What was chosen here is kept.</summary>
    protected override void onWindowRemoveFromScene()
    {
        GameContext.localStorageProvider.save();
        base.onWindowRemoveFromScene();
    }
}
