/*
 * Shows one page at a time out of several, with a bar of tabs to change between them.
 * initWindowResources builds the quests page, adds those other pages for which the quest manager
 * has an entry, and lays out a tab for each. A selected tab reaches open through the bar's
 * callback, and open hides the old page and makes the new one _currentPart. The other methods rely
 * on the pages and tabs made there, so it has to run first. A new showing begins with the quests
 * and then tries the tab named in the parameters.
 */
using larkmoor.businesslogic.tasks.models.tabs;
using larkmoor.businesslogic.tasks.views.icons;
using larkmoor.businesslogic.tasks.views.parts;

namespace larkmoor.businesslogic.tasks.views;

/// <summary>What there is to do: the quests, and beside them the pages of other features.</summary>
public sealed class TasksListWindow : UIWindow
{
    private static readonly Vec2 TAB_SIZE = new(110, 98);

    /// <summary>They hang down from the beam.</summary>
    private static readonly Vec2 TABS_CORRECTION = new(-105, -32);
    /// <summary>
    /// The quests have to stay first: after the filtering they are then still at index 0, which
    /// showTabs and select fall back on. The second value is a key for GameContext.text, not the
    /// text itself.
    /// </summary>
    private static readonly (string name, string text)[] TABS =
    [
        (WindowTasksTabData.TASKS_TAB_NAME, "tsakListWindowTitle"), (WindowTasksTabData.ACHIEVEMENTS_TAB_NAME, "expeditions_map_title"),
        (WindowTasksTabData.TRAVELLER_TAB_NAME, "expeditions_map_title"),
    ];

    [Element] private readonly IZephObject TabsAnchor = null!;
    [Element] private readonly IZephObject TasksContainerView = null!;
    [Element] private readonly IZephObject TravellerContainerView = null!;
    [Element] private readonly IZephObject AchievementsContainerView = null!;

    /// <summary>
    /// By tab name. A name without a page has no entry here, and so gets no tab either.
    /// </summary>
    private readonly Dictionary<string, WindowPart> _parts = [];
    private TasksWindowPart _tasksPart = null!;
    private WindowPart _currentPart = null!;
    private ScrollablePanelBase _tabs = null!;
    private WindowTasksTabData[] _tabsData = [];

    private static LarkmoorTaskManager quests => LarkmoorTaskManager.instance;

    public override bool needCloseWindowOnShadowClick => GameContext.gameManager.tutorManager.isCompletedBaseTutor;

    protected override void initWindowResources()
    {
        _currentPart = _parts[WindowTasksTabData.TASKS_TAB_NAME] = _tasksPart = new TasksWindowPart(this, TasksContainerView);
        addPage(WindowTasksTabData.ACHIEVEMENTS_TAB_NAME, AchievementsContainerView);
        addPage(WindowTasksTabData.TRAVELLER_TAB_NAME, TravellerContainerView);
        // Filtered by _parts, so the pages have to be added before this. If only the achievements
        // have a page beside the quests, two tabs are made.
        _tabsData = [.. TABS.Where(tab => _parts.ContainsKey(tab.name)).Select(tab => new WindowTasksTabData(GameContext.text[tab.text], tab.name + "_tab_icon", tab.name))];
        _tabs = new ScrollablePanelBase(this, new Table(1, _tabsData.Length));
        _tabs.place<WindowTasksTabIcon>(TabsAnchor, TAB_SIZE, TABS_CORRECTION);
        // Subscribed before the first select, since open is reached only from here.
        _tabs.selectedIconHandlerCallback += tab => open(((WindowTasksTabData)tab.IconDataEntity!).name);
        showTabs();
        select(WindowTasksTabData.TASKS_TAB_NAME);
    }

    private void addPage(string name, IZephObject view)
    {
        // Hidden even when no page is made for it, so that an unused view does not show beside the
        // quests.
        view.active = false;
        if (quests.pages.TryGetValue(name, out var page))
            _parts[name] = page.make(this, view);
    }

    public override void alignWindowPosition()
    {
        base.alignWindowPosition();
        UiLayoutHelper.alignElementPosition(TabsAnchor, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.TopCorner, 0, 0);
        _tasksPart.alignPosition();
        if (_currentPart != _tasksPart)
            _currentPart.refresh(); // the other pages align themselves then
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // The tabs come first, because select searches the icons that they fill.
        showTabs();
        // From the quests on: whether another page may be seen is asked each time.
        select(WindowTasksTabData.TASKS_TAB_NAME);
        // With no tab given the name is null, and select falls back on the first tab, the quests.
        select(parameters?.Get<string?>("tab", null));
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        showTabs();
        _currentPart.refresh();
    }

    protected override void onWindowAddToScene()
    {
        base.onWindowAddToScene();
        // open calls onSelect only while the window is open, so a page chosen before that gets its
        // call here.
        _currentPart.onSelect();
    }

    /// <summary>The card at the left, once it is there.</summary>
    public GameItemIconBase? firstQuest => _tasksPart.firstCard;

    public override Action? wayBack
    {
        get
        {
            // Looked up now and not when the action runs, so the way back leads to the page that
            // was open when wayBack was read. initBeforeShow reads the name again under the same
            // key.
            string page = _parts.First(part => part.Value == _currentPart).Key;
            return () => GameContext.windowsManager.showWindow(windowName, new() { ["tab"] = page });
        }
    }

    public bool isOnPage(string name) => _parts.GetValueOrDefault(name) == _currentPart;

    // ---- the tabs ----

    /// <summary>Away from home, and while he learns, the player has only his quests here. One tab alone needs no bar.</summary>
    private void showTabs()
    {
        bool hasAll = GameContext.gameManager.locationManager.inHomeLocation && !GameContext.gameManager.tutorManager.tutorIsActive;
        TabsAnchor.active = hasAll && _tabsData.Length > 1;
        // The range keeps only the first tab, the quests.
        _tabs.reloadPanelData(hasAll ? _tabsData : _tabsData[..1]);
        _tabs.refreshPageContent();
    }

    /// <param name="name">Whatever is no tab leads to the quests.</param>
    private void select(string? name) =>
        (_tabs.objectsIcons!.Find(tab => tab.visible && (tab.IconDataEntity as WindowTasksTabData)?.name == name) ?? _tabs.objectsIcons[0]).setSelected(true);

    private void open(string name)
    {
        // This also ends the nested call that a refusal below makes while the quests are showing.
        if (_parts[name] == _currentPart)
            return;
        // Asked before anything is switched. If the traveller page refuses while the achievements
        // are open, the nested select leads to the quests, not back to the achievements.
        if (quests.pages.TryGetValue(name, out var page) && !page.tryOpen())
        {
            select(WindowTasksTabData.TASKS_TAB_NAME);
            return;
        }
        _currentPart.active = false;
        _currentPart = _parts[name];
        _currentPart.active = true;
        _currentPart.refresh();
        if (isOpened)
            _currentPart.onSelect();
    }
}
