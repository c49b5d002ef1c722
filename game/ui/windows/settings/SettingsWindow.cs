using engine.core;
using engine.core.gameobject.generates;
using engine.core.interfaces;
using engine.core.social;
using engine.core.ui.controls.tab;
using engine.core.ui.icons.bases;
using engine.core.ui.layout;
using engine.core.ui.panel;
using engine.core.ui.utils;
using engine.core.ui.windows.bases;
using engine.core.utils;
using larkmoor.ui.controls.tabs;
using larkmoor.ui.windows.settings.parts;

namespace larkmoor.ui.windows.settings;

/// <summary>What the player can set, and where to find the game's makers and players: a page for each tab.</summary>
public sealed class SettingsWindow : UIWindow
{
    private const int MAX_TABS_IN_VIEW = 3;

    private static readonly Vec2 TAB_SIZE = new(250, 58);
    private static readonly Vec2 TABS_CORRECTION = new(31, 0);

    [Element("TextTitle")] private readonly ITextFieldZephObject _windowTitle = null!;
    [Element("ButtonClose")] private readonly IZephObject _closeButton = null!;
    [Element("AnchorTabs")] private readonly IZephObject _tabPanelAnchor = null!;
    [Element("ArrowLeftTab")] private readonly IZephObject _tabsLeftArrow = null!;
    [Element("ArrowRightTab")] private readonly IZephObject _tabsRightArrow = null!;
    [Element("AnchorSettings")] private readonly SettingsTab _settingsTab = null!;
    [Element("AnchorCommunity")] private readonly CommunityTab _communityTab = null!;
    [Element("AnchorNotifications")] private readonly NotificationsTab _notificationsTab = null!;

    private ScrollablePanelBase _tabs = null!;
    private List<WindowTabData>? _tabData;

    public override string windowName => LarkmoorWindowProvider.SettingsWindow;

    protected override void preinitWindowResources()
    {
        base.preinitWindowResources();
        _windowTitle.text = GameContext.text["settings"];
        ButtonHelper.setupButton(_closeButton, closeWindowHandler);
        var tabs = getTabData();
        _tabs = new ScrollablePanelBase(this, new Table(1, Math.Min(tabs.Count, MAX_TABS_IN_VIEW)), 1) { defaultData = new WindowTabData() };
        _tabs.attachPanel(_tabPanelAnchor);
        _tabs.setupCorrection(TAB_SIZE, TABS_CORRECTION);
        _tabs.selectedIconHandlerCallback += showPage;
        _tabs.attachArrows(_tabsLeftArrow, _tabsRightArrow);
        _tabs.createPanelPage<LarkmoorWindowSimpleTabIcon>();
        show(null);
    }

    protected override void initWindowResources()
    {
        _tabs.reloadPanelData(getTabData());
        _tabs.refreshPageContent();
        _tabs.objectsIcons![0].setSelected(true);
    }

    /// <summary>Nobody reports a fault of the settings from here.</summary>
    protected override void initBeforeShow()
    {
    }

    public List<WindowTabData> getTabData()
    {
        if (_tabData != null)
            return _tabData;
        _tabData = [page("settings", _settingsTab)];
        if (getAdditionalSettings(StaticConfig.communityTabEnabled) && _communityTab.getCommunitiesData().Count > 0)
            _tabData.Add(page("settingsCommunity", _communityTab));
        if (GameContext.gameManager.notificationsManager.isEnabledNotifications)
            _tabData.Add(page("settingsNotifications", _notificationsTab));
        return _tabData;

        static WindowTabData page(string textKey, WindowPart part) => new(GameContext.text[textKey], tabData: part);
    }

    /// <param name="forPortals">Whether it is there on web portals, and elsewhere.</param>
    private static bool getAdditionalSettings(IReadOnlyList<bool> forPortals) =>
        forPortals[GameContext.apiManager.socialPlatform is SocialPlatform.GD or SocialPlatform.YG or SocialPlatform.MB ? 0 : 1];

    private void showPage(GameItemIconBase tab)
    {
        var page = (tab.IconDataEntity as WindowTabData)?.data as WindowPart;
        show(page);
        page?.refresh();
    }

    private void show(WindowPart? shown)
    {
        foreach (var page in (ReadOnlySpan<WindowPart>)[_settingsTab, _communityTab, _notificationsTab])
            page.active = page == shown;
    }

    /// <summary>What was chosen here is kept.</summary>
    protected override void onWindowRemoveFromScene()
    {
        GameContext.localStorageProvider.save();
        base.onWindowRemoveFromScene();
    }
}
