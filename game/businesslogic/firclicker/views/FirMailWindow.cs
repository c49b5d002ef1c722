/*
 * Switches the park's post between two tabs, one for presents received and one for those to be
 * sent. Choosing a tab, by click or through select, ends in showTab, which activates one part and
 * refreshes it. The FRIEND parameter or openSendTab leads straight to sending, with that friend
 * looked up.
 */
using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.firclicker.views.parts;
using larkmoor.businesslogic.firclicker.views.tabs;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>The park's post: what has come, and what can go off.</summary>
public sealed class FirMailWindow : ParkWindow
{
    /// <summary>Opens it where presents go off. Nobody in particular is null.</summary>
    public const string FRIEND = "user";

    private static readonly Vec2 TAB_CELL = new(178, 48);

    [Element] private readonly IZephObject closeButton = null!;
    [Element("HelpButton")] private readonly IZephObject _helpButton = null!;
    [Element("HelpButton/questionMark")] private readonly ITextFieldZephObject _questionMark = null!;
    [Element("wndNameText")] private readonly ITextFieldZephObject windowTitle = null!;
    [Element("tabAnchor")] private readonly IZephObject tabsPanelAnchor = null!;
    [Element("receivePart")] private readonly FirReceiveGiftsTab _receiveGiftTab = null!;
    [Element("sendFreeGiftTab")] private readonly FirSendFreeGiftsTab _sendFreeGiftTab = null!;

    private ScrollablePanelBase _tabsPanel = null!;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        windowTitle.text = GameContext.text["mailTabTitle"];
        setupFrame(closeButton, _helpButton, "gift_receive_tab_desciption", "gift_free_send_description");
        _questionMark.text = "?";
        _tabsPanel = new ScrollablePanelBase(this, new Table(1, 2));
        _tabsPanel.selectedIconHandlerCallback += showTab;
        _tabsPanel.place<FirTabIcon>(tabsPanelAnchor, TAB_CELL);
        // The order counts: select takes 0 for receiving and 1 for sending.
        _tabsPanel.reloadPanelData([new FirTabData(GameContext.text["gift_receive_text"], _receiveGiftTab), new FirTabData(GameContext.text["btnSend"], _sendFreeGiftTab)]);
        // Done here already, so that the icons exist when initBeforeShow selects one.
        _tabsPanel.refreshPageContent();
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Forgets the friend from an earlier showing before a new one may be looked up.
        _sendFreeGiftTab.forget();
        // The key alone decides: with null as its value the sending tab opens too, but nobody is
        // looked up.
        select(parameters?.ContainsKey(FRIEND) == true ? 1 : 0);
        if (parameters?.GetValueOrDefault(FRIEND) is GameUser friend)
            _sendFreeGiftTab.find(friend);
    }

    private void select(int tab) => _tabsPanel.objectsIcons![tab].setSelected(true);

    private void showTab(GameItemIconBase tab)
    {
        var shown = (tab as FirTabIcon)?.TabDataEntity?.data as WindowPart;
        (_receiveGiftTab.active, _sendFreeGiftTab.active) = (shown == _receiveGiftTab, shown == _sendFreeGiftTab);
        shown?.refresh();
    }

    /// <summary>Somebody waits for something.</summary>
    public void openSendTab(GameUser friend)
    {
        // The tab is chosen first, since showTab refreshes it, and the friend is looked up after
        // that.
        select(1);
        _sendFreeGiftTab.find(friend);
    }
}
