/*
 * Explains the game on two pages, the help and the combinations, with a row of tabs to choose
 * between them. Each tab carries its page as data, and a selection leads to showPart, which
 * activates that page, hides the other and refreshes the one shown.
 */
using larkmoor.businesslogic.bubbles.views.parts;
using larkmoor.businesslogic.bubbles.views.tabs;

namespace larkmoor.businesslogic.bubbles.views;

/// <summary>How bubbles are popped, and which figures are worth more.</summary>
public sealed class BubblesHelpAndCombWindow : UIWindow
{
    private const int TABS = 2;

    private static readonly Vec2 TAB = new(255, 66);

    [Element("CloseButton")] private readonly IZephObject _closeButton = null!;
    [Element("TabsAnchor")] private readonly IZephObject _tabsAnchor = null!;
    [Element("HelpWindow")] private readonly BubblesHelpWindPart _helpWindPart = null!;
    [Element("CombinationWindow")] private readonly BubblesCombWindPart _combWindPart = null!;

    private ScrollablePanelBase _tabs = null!;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        ButtonHelper.setupButton(_closeButton, closeWindowHandler);
        _tabs = new ScrollablePanelBase(this, new Table(1, TABS), TABS) { defaultData = new WindowTabData() };
        // Subscribed before the first tab is selected below, so that this selection too can reach
        // showPart.
        _tabs.selectedIconHandlerCallback += showPart;
        _tabs.place<WindowBubblesTabIcon>(_tabsAnchor, TAB);
        _tabs.reloadPanelData([new WindowTabData(GameContext.text["UIHelpTitle"], tabData: _helpWindPart), new WindowTabData(GameContext.text["BubblesCombBtnText"], tabData: _combWindPart)]);
        _tabs.refreshPageContent();
        // The icons are touched only after the panel has its data and has been refreshed.
        _tabs.objectsIcons![0].setSelected(true);
        screenFrame.dress();
    }

    private void showPart(GameItemIconBase? icon)
    {
        // No icon, or one without a page, gives null: both pages are then hidden and nothing is
        // refreshed.
        var current = (icon as WindowBubblesTabIcon)?.TabDataEntity?.data as WindowPart;
        _helpWindPart.active = _helpWindPart == current;
        _combWindPart.active = _combWindPart == current;
        current?.refresh();
    }
}
