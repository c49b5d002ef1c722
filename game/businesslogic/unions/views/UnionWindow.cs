/*
 * Shows the player's own clan and the world of clans in one window, with a single table, _tabs,
 * saying what tabs there are, in which bar and when. initWindowResources makes a part for each
 * tab, then updateTabs builds the two bars from the tabs that are due. A click, or openTab, ends
 * in tabsSelectedIconHandlerCallback, which hides the former part, then shows and refreshes the
 * new one. _currentTab, _currentIcon and _currentTabData hold the selection for both bars
 * together, since neither bar knows of the other. The parts must exist before a tab is selected,
 * because the handler looks them up by id.
 */
using larkmoor.businesslogic.unions.models.tabs;
using larkmoor.businesslogic.unions.views.icons;
using larkmoor.businesslogic.unions.views.parts;
using static larkmoor.businesslogic.unions.models.tabs.UnionWindowTabData;

namespace larkmoor.businesslogic.unions.views;

/// <summary>
/// Everything about clans. At the left stands what concerns the player's own one, at the right the world of clans; both bars act as one, and
/// one tab is open at a time.
/// </summary>
public sealed class UnionWindow : FramedWindow
{
    private static readonly Vec2 TAB_ICON_SIZE = new(98, 106);
    private static readonly Vec2 TAB_PANEL_CORRECTION = new(0, 0);
    private const int TABS_COLUMNS_COUNT = 1;
    private const int SCROLL_TABS_COUNT = 1;
    /// <summary>
    /// The first two are cut from the screen's height to get the paper's; PRINT_MARGIN lifts the
    /// print above the paper's lower edge, and PAPER_FULL is the height that the paper must exceed
    /// for the bunting to show.
    /// </summary>
    private const float PAPER_TOP = 138, PAPER_BOTTOM = 46, PRINT_MARGIN = 8, PAPER_FULL = 560;

    [Element] private readonly IZephObject Paper = null!;
    [Element] private readonly IZephObject PaperBunting = null!;
    [Element] private readonly IZephObject PaperPrint = null!;
    [Element] private readonly IZephObject WindowTitleContainer = null!;
    [Element("WindowTitleContainer/WindowTitleText")] private readonly ITextFieldZephObject WindowTitleText = null!;
    [Element] private readonly IZephObject RightTopButtonsContainer = null!;
    [Element("RightTopButtonsContainer/CloseButton")] private readonly IZephObject CloseButton = null!;
    [Element("RightTopButtonsContainer/HelpButton")] private readonly IZephObject HelpButton = null!;
    [Element] private readonly IZephObject LeftTabsAnchor = null!;
    [Element] private readonly IZephObject RightTabsAnchor = null!;
    [Element] private readonly IZephObject CreateUnionContainer = null!;
    [Element] private readonly IZephObject FindUnionContainer = null!;
    [Element] private readonly IZephObject UnionMailContainer = null!;
    [Element] private readonly IZephObject UnionsTopContainer = null!;
    [Element] private readonly IZephObject UnionSettingsContainer = null!;
    [Element] private readonly IZephObject UnionInfoContainer = null!;
    [Element] private readonly IZephObject UnionImprovementContainer = null!;
    [Element] private readonly IZephObject UnionAssistanceContainer = null!;
    [Element] private readonly IZephObject UnionCandidatesContainer = null!;
    [Element] private readonly IZephObject UnionChatContainer = null!;

    /// <summary>
    /// The order here is the order in the bars, as due filters and never sorts. Without a clan the
    /// left bar gets only the create tab and the right one search, mail and top; with a clan the
    /// left gets info, improvement, assistance, candidates and perhaps chat, and the right gains
    /// settings.
    /// </summary>
    private readonly Tab[] _tabs;
    private ScrollablePanelBase? _leftTabs;
    private ScrollablePanelBase? _rightTabs;
    /// <summary>
    /// What the left bar was last built from; initBeforeShow compares it with what is due now.
    /// </summary>
    private List<UnionWindowTabData> _leftTabsData = [];
    private List<UnionWindowTabData> _rightTabsData = [];
    private WindowPart? _currentTab;
    private GameItemIconBase? _currentIcon;
    /// <summary>
    /// Null means that the bars have just been made anew, so the handler writes the title even if
    /// the part stays the same.
    /// </summary>
    private UnionWindowTabData? _currentTabData;

    private sealed record Tab(UnionWindowTabData data, bool isLeft, Func<bool> isShown, string? help, int helpLines)
    {
        /// <summary>
        /// The id travels as the button's data, so that a clicked icon leads back to its tab; it
        /// has to be a string, or this cast throws.
        /// </summary>
        public string id => (string)data.data!;
        public WindowPart? part { get; set; }
    }

    /// <summary>
    /// The captions are read once, here, while the isShown conditions run at each call of due and
    /// so follow the player into or out of a clan.
    /// </summary>
    public UnionWindow() => _tabs =
    [
        tab(CREATE_UNION_TAB_NAME, "Create", "create_union_tab_icon", 4, static () => !hasUnion),
        tab(UNION_INFO_TAB_NAME, "House", "my_union_tab_icon", 5, static () => hasUnion),
        tab(UNION_IMPROVEMENT_TAB_NAME, "Upgrade", "union_skills_tab_icon", 7, static () => hasUnion),
        tab(UNION_ASSISTANCE_TAB_NAME, "Help", "union_help_tab_icon", 8, static () => hasUnion),
        tab(UNION_CANDIDATES_TAB_NAME, "Candidate", "union_candidate_enter_tab_icon", 5, static () => hasUnion, badge: () => manager.getUnprocessedRequests()),
        tab(UNION_CHAT_TAB_NAME, "Chat", "union_chat_tab_icon", 0, static () => hasUnion && GameContext.gameManager.chatManager is { isChatSupported: true }, badge: () => manager.getNewMessages()),
        tab(FIND_UNION_TAB_NAME, "Search", "search_union_tab_icon", 5, static () => true, isLeft: false),
        tab(UNION_MAIL_TAB_NAME, "Mail", "union_mail_tab_icon", 4, static () => true, isLeft: false),
        tab(UNIONS_TOP_TAB_NAME, "Top", "union_top_tab_icon", 13, static () => true, isLeft: false),
        tab(UNION_SETTINGS_TAB_NAME, "Settings", "union_settings_tab_icon", 5, static () => hasUnion, isLeft: false),
    ];

    /// <summary>
    /// One word makes the text keys: "House" gives the caption manageUnionBtnHouse and, with 5 help
    /// lines, helpUnionBtnHouseText1 to helpUnionBtnHouseText5.
    /// </summary>
    private static Tab tab(string id, string word, string icon, int helpLines, Func<bool> isShown, bool isLeft = true, Func<string>? badge = null) =>
        new(new(GameContext.text[$"manageUnionBtn{word}"], icon, id, badge), isLeft, isShown, $"helpUnionBtn{word}Text", helpLines);

    /// <summary>
    /// Null until initWindowResources has run; the cast must name the class that is made there for
    /// the same id.
    /// </summary>
    public FindUnionWindowPart findUnionWindowPart => (FindUnionWindowPart)partOf(FIND_UNION_TAB_NAME);
    public UnionsTopWindowPart unionsTopWindowPart => (UnionsTopWindowPart)partOf(UNIONS_TOP_TAB_NAME);
    public UnionInfoWindowPart unionInfoWindowPart => (UnionInfoWindowPart)partOf(UNION_INFO_TAB_NAME);

    private static UnionManager manager => GameContext.gameManager.unionManager!;
    private static bool hasUnion => GameContext.gameManager.userManager.player.hasUnion;

    /// <summary>
    /// In spite of the mark this gives null for an unknown or null id. The help button counts on
    /// that, but partOf needs an id from the table.
    /// </summary>
    private Tab of(string? id) => Array.Find(_tabs, tab => tab.id == id)!;
    private WindowPart partOf(string id) => of(id).part!;

    protected override void initWindowResources()
    {
        of(CREATE_UNION_TAB_NAME).part = new CreateUnionWindowPart(this, CreateUnionContainer);
        of(FIND_UNION_TAB_NAME).part = new FindUnionWindowPart(this, FindUnionContainer);
        of(UNION_MAIL_TAB_NAME).part = new UnionMailWindowPart(this, UnionMailContainer);
        of(UNIONS_TOP_TAB_NAME).part = new UnionsTopWindowPart(this, UnionsTopContainer);
        of(UNION_SETTINGS_TAB_NAME).part = new UnionSettingsWindowPart(this, UnionSettingsContainer);
        of(UNION_INFO_TAB_NAME).part = new UnionInfoWindowPart(this, UnionInfoContainer);
        of(UNION_IMPROVEMENT_TAB_NAME).part = new UnionImprovementWindowPart(this, UnionImprovementContainer);
        of(UNION_ASSISTANCE_TAB_NAME).part = new UnionAssistanceWindowPart(this, UnionAssistanceContainer);
        of(UNION_CANDIDATES_TAB_NAME).part = new UnionCandidatesWindowPart(this, UnionCandidatesContainer);
        of(UNION_CHAT_TAB_NAME).part = new UnionChatWindowPart(this, UnionChatContainer);
        // The handler hides only the former part, so all must start hidden for one at a time to be
        // seen.
        foreach (var tab in _tabs)
            tab.part!.active = false;
        // The search tab is due with or without a clan, so its part fits either state. From here
        // on _currentTab isn't null, which initBeforeShow relies on.
        _currentTab = partOf(FIND_UNION_TAB_NAME);
        _currentTab.active = true;
        updateTabs();
        // The chat manager may be missing, and then nothing is subscribed; the clan manager must
        // be there.
        GameContext.gameManager.chatManager?.onNewMessageNotificationUpdate += updateChatBadge;
        manager.onCandidatesNotificationUpdate += updateCandidatesBadge;
        ButtonHelper.setupButton(HelpButton, helpButtonClickHandler);
        ButtonHelper.setupButton(CloseButton, closeWindowHandler);
        frame()
            .pin(WindowTitleContainer, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, 0)
            .pin(RightTopButtonsContainer, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner)
            .pin(LeftTabsAnchor, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.NotChange, 0, 0)
            .pin(RightTabsAnchor, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.NotChange, 0, 0)
            .dress();
    }

    /// <summary>Whoever got or lost his clan while the window was closed finds the right tabs in it.</summary>
    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _currentTab!.active = true; // it left the screen with the window
        // The data objects live as long as _tabs, so equal sequences mean the same tabs in the
        // same order, and the bars keep their selection. After joining a clan the left list no
        // longer begins with the create tab, so both bars are rebuilt.
        if (!_leftTabsData.SequenceEqual(due(isLeft: true)) || !_rightTabsData.SequenceEqual(due(isLeft: false)))
            updateTabs();
        // Comes after the rebuilding, as openTab searches the present lists: settings asked for by
        // somebody new to a clan would otherwise not be found.
        if (parameters?.GetValueOrDefault("tab") is { } tab)
            openTab(tab.ToString()!);
    }

    protected override void onRefreshWindow()
    {
        _currentTab?.refresh();
        updateChatBadge();
        updateCandidatesBadge();
    }

    public override void alignWindowPosition()
    {
        base.alignWindowPosition();
        // The tabs within a tab stand on the paper, whatever the screen's shape.
        Paper.height = GameContext.resolutionProvider.screenScaleHeight - PAPER_TOP - PAPER_BOTTOM;
        // Positions count from the screen's middle, upwards. At a height of 800 the paper is 800 -
        // 138 - 46 = 616 high and its middle lies at (46 - 138) / 2 = -46; so its top, where the
        // bunting goes, is at 262, and the print stands at -46 - 308 + 8 = -346.
        Paper.y = (PAPER_BOTTOM - PAPER_TOP) / 2;
        PaperBunting.active = Paper.height > PAPER_FULL; // there is nothing to hang it over
        (PaperBunting.y, PaperPrint.y) = (Paper.y + Paper.height / 2, Paper.y - Paper.height / 2 + PRINT_MARGIN);
        // These shifts add to the x that is there, so they rely on the base call above having set
        // the anchors at the edges first.
        LeftTabsAnchor.x += UiLayoutHelper.leftSafeScreenShift;
        RightTabsAnchor.x -= UiLayoutHelper.rightSafeScreenShift;
        // Done last, when the paper has its new height. A part that isn't an IAlignedPart becomes
        // null in the cast and is passed over.
        foreach (string id in (ReadOnlySpan<string>)[UNION_ASSISTANCE_TAB_NAME, UNION_CANDIDATES_TAB_NAME, FIND_UNION_TAB_NAME, UNION_MAIL_TAB_NAME, UNION_IMPROVEMENT_TAB_NAME, UNIONS_TOP_TAB_NAME])
            (partOf(id) as IAlignedPart)?.alignPosition();
    }

    // ---- the bars ----

    private List<UnionWindowTabData> due(bool isLeft) => [.. _tabs.Where(tab => tab.isLeft == isLeft && tab.isShown()).Select(tab => tab.data)];

    /// <summary>
    /// Also records the list as the one in the bar. A call that builds no bar from it would make
    /// initBeforeShow find no difference and keep the old tabs.
    /// </summary>
    public List<UnionWindowTabData> getLeftTabsData() => _leftTabsData = due(isLeft: true);
    public List<UnionWindowTabData> getRightTabsData() => _rightTabsData = due(isLeft: false);

    /// <summary>Makes both bars anew, and opens the first tab.</summary>
    public void updateTabs()
    {
        // Forgotten before the old bars go, or the handler would later try to unselect an icon of
        // a destroyed panel.
        _currentTabData = null;
        _currentIcon = null;
        _leftTabs?.destroyPanel();
        _rightTabs?.destroyPanel();
        _leftTabs = bar<UnionWindowLeftTabIcon>(LeftTabsAnchor, getLeftTabsData());
        // There is always a first icon: the create tab without a clan, the info tab with one.
        _leftTabs.objectsIcons![0].setSelected(true);
        _rightTabs = bar<UnionWindowRightTabIcon>(RightTabsAnchor, getRightTabsData());
        // Set once both bars stand, so that the title and the help button agree with the first tab
        // on the left.
        _currentTabData = _leftTabsData[0];
        WindowTitleText.text = _currentTabData.tabText!;
    }

    private ScrollablePanelBase bar<TIcon>(IZephObject anchor, List<UnionWindowTabData> tabs) where TIcon : UnionWindowTabIcon, new()
    {
        // The table has one row for each tab, so another number of tabs needs a new bar and not
        // only new data.
        var bar = new ScrollablePanelBase(this, new Table(tabs.Count, TABS_COLUMNS_COUNT), SCROLL_TABS_COUNT) { defaultData = new UnionWindowTabData(), centerByY = true };
        bar.onScrollAtDataFilterCallback += onScrollAtDataFilterCallback;
        bar.selectedIconHandlerCallback += tabsSelectedIconHandlerCallback;
        bar.place<TIcon>(anchor, TAB_ICON_SIZE, TAB_PANEL_CORRECTION);
        bar.reloadPanelData(tabs);
        bar.refreshPageContent();
        return bar;
    }

    /// <summary>
    /// Lets a bar be searched by a tab's id instead of its data object; anything without a string
    /// id never matches.
    /// </summary>
    private static bool onScrollAtDataFilterCallback(object? searched, object? tab) => searched is string id && (tab as UnionWindowTabData)?.data is string known && id == known;

    /// <summary>Does nothing for a tab that neither bar has.</summary>
    public void openTab(string id)
    {
        foreach (var (bar, tabs) in new[] { (_leftTabs, _leftTabsData), (_rightTabs, _rightTabsData) })
        {
            if (tabs.Exists(tab => tab.data as string == id))
                bar?.findDataAndSelect(id);
        }
    }

    private void tabsSelectedIconHandlerCallback(GameItemIconBase icon)
    {
        // An icon whose data carries no string id is ignored, and the open tab stays.
        if (icon.IconDataEntity is not UnionWindowTabData { data: string id } data)
            return;
        if (id == UNION_CHAT_TAB_NAME)
        {
            // The chat has a window of its own, beside which one goes on here.
            icon.setSelected(false);
            // Gives the mark back to the tab that is still open. With info open, the left bar
            // selects info again; with search open, which stands at the right, the left bar
            // selects nothing. _currentTab isn't touched.
            _leftTabs?.selectedIcon = _leftTabs.objectsIcons!.Contains(_currentIcon!) ? _currentIcon : null;
            if (_currentIcon is { initialized: true } open)
                open.onSelect();
            GameContext.gameManager.chatManager?.openChatWindow(UNION_CHAT_TAB_NAME);
            return;
        }
        // Both are kept before being overwritten, since the former part has still to be hidden and
        // the former icon unselected.
        var (former, formerIcon) = (_currentTab, _currentIcon);
        _currentTab = partOf(id);
        _currentIcon = icon;
        // A second click on the open tab skips this and only refreshes its part.
        if (former != _currentTab || _currentTabData is null)
        {
            WindowTitleText.text = data.tabText!;
            if (former != _currentTab)
                former?.active = false;
            // Right after updateTabs there is no former icon, so nothing is unselected.
            if (formerIcon != null && formerIcon != icon)
                unselect(formerIcon);
            _currentTabData = data;
        }
        _currentTab.active = true;
        _currentTab.refresh();
    }

    /// <summary>The tab may stand in the other bar, which knows nothing of this one.</summary>
    private void unselect(GameItemIconBase icon)
    {
        // If both tabs stand in one bar, its selection may already be the new icon; the comparison
        // keeps that from being cleared.
        if (icon.panel is { } bar && bar.selectedIcon == icon)
            bar.resetSelectedIcon();
        if (icon.initialized) // a window that opens at one of its tabs has only begun to load them
            icon.onUnSelect();
    }

    // ---- badges and help ----

    public void updateChatBadge() => refreshTab(UNION_CHAT_TAB_NAME);

    public void updateCandidatesBadge() => refreshTab(UNION_CANDIDATES_TAB_NAME);

    /// <summary>
    /// Both tabs with badges belong to the left bar, so only that is searched. Without a clan they
    /// have no icon, and nothing happens.
    /// </summary>
    private void refreshTab(string id) => _leftTabs?.findIconWithData(id)?.refresh();

    private void helpButtonClickHandler()
    {
        // The create tab, with 4 lines, shows helpUnionBtnCreateText1 to helpUnionBtnCreateText4;
        // no tab, or one without lines, falls through to the general text.
        var tab = of(_currentTabData?.data as string);
        if (tab is { helpLines: > 0 })
            LarkmoorWindowProvider.instance.showDidozoDialogWindow([.. Enumerable.Range(1, tab.helpLines).Select(line => GameContext.text[$"{tab.help}{line}"])]);
        else
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["featureWillBeLater"]);
    }
}
