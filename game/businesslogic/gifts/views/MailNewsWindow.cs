/*
 * Holds three parts, news, gifts and archive, of which one is visible at a time. Selecting a tab
 * calls open, which shows the part stored in the tab's data, takes over its title and refreshes
 * it. An opening parameter can pick the tab by name. Parts, tabs and opening names are matched by
 * position, so the three lists must keep the same order.
 */
using engine.core.ui.managers.queue;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.gifts.models.tabs;
using larkmoor.businesslogic.gifts.views.parts;
using larkmoor.ui.controls.tabs;

namespace larkmoor.businesslogic.gifts.views;

/// <summary>Everything that has arrived: news, presents and parcels, and the news that one has read.</summary>
public sealed class MailNewsWindow : UIWindow
{
    public const string PARAMETER = "open_for_tab";
    public const string OPEN_FOR_NEWS_PARAM = "news";
    public const string OPEN_FOR_MAIL_PARAM = "mail";
    public const string OPEN_FOR_ARCHIVE_PARAM = "archive";

    /// <summary>
    /// The index in this array is the index of the tab: "mail" is at 1 and opens the gifts.
    /// </summary>
    private static readonly string[] OPENINGS = [OPEN_FOR_NEWS_PARAM, OPEN_FOR_MAIL_PARAM, OPEN_FOR_ARCHIVE_PARAM];

    [Element("window_title_text")] private readonly ITextFieldZephObject windowTitle = null!;
    [Element("close_button")] private readonly IZephObject closeButton = null!;
    [Element("tab_anchor")] private readonly IZephObject tabPanelAnchor = null!;
    [Element("news_part_anchor")] private readonly IZephObject newsAnchor = null!;
    [Element("gifts_part_anchor")] private readonly IZephObject giftAnchor = null!;
    [Element("archive_part_anchor")] private readonly IZephObject archiveAnchor = null!;

    private ScrollablePanelBase tabs = null!;
    private WindowPart[] _parts = [];
    private GiftsTab giftTab = null!;

    public override bool needForcedDisplay => true;
    public override int windowDisplayPriority => (int)WindowsPriorities.MailNews;

    protected override void preinitWindowResources()
    {
        ButtonHelper.setupButton(closeButton, closeWindowHandler);
        _parts = [new NewsTab(this, newsAnchor, isArchive: false), giftTab = new GiftsTab(this, giftAnchor), new NewsTab(this, archiveAnchor, isArchive: true)];
        tabs = new ScrollablePanelBase(this, new Table(1, 3), 1) { defaultData = new MailWindowTabData() };
        tabs.place<WindowTabIcon>(tabPanelAnchor, new Vec2(180, 56));
        // Hooked up before any tab is selected, since select relies on this callback to show a
        // part.
        tabs.selectedIconHandlerCallback += tab => open((MailWindowTabData)tab.IconDataEntity!);
    }

    protected override void initWindowResources()
    {
        // The gifts part gets its resources before a tab can open and refresh it.
        giftTab.initResources();
        tabs.reloadPanelData(
        [
            new MailWindowTabData(GameContext.text["newMailStr"], "tab_bar_icon_red_star", _parts[0]),
            new MailWindowTabData(GameContext.text["mailTabTitle"], "tab_bar_icon_gift", _parts[1], getGiftTabNotificationMessage),
            new MailWindowTabData(GameContext.text["archiveStr"], "tab_bar_icon_archive", _parts[2]),
        ]);
        tabs.refreshPageContent();
        select(0);
    }

    /// <summary>
    /// The number of gifts goes on the tab; at 0 the result is null rather than "0".
    /// </summary>
    private static string? getGiftTabNotificationMessage() =>
        LarkmoorGiftManager.instance.giftCount is > 0 and var count ? count.ToString(CultureInfo.InvariantCulture) : null;

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // IndexOf gives -1 for an unknown name, and the tab selected so far then stays, as it does
        // without the parameter.
        if (parameters?.GetValueOrDefault(PARAMETER) is string wanted && Array.IndexOf(OPENINGS, wanted) is >= 0 and var tab)
            select(tab);
    }

    /// <summary>
    /// The icons must exist, so the tabs' page has to be refreshed once before this is called.
    /// </summary>
    private void select(int tab) => tabs.objectsIcons![tab].setSelected(true);

    private void open(MailWindowTabData tab)
    {
        // Compared by reference: the tab carries the very object from _parts, so the others are
        // hidden. Only the part now shown is refreshed afterwards.
        foreach (var part in _parts)
            part.active = part == tab.data;
        windowTitle.text = tab.tabText ?? "";
        (tab.data as WindowPart)?.refresh();
    }

    protected override void onRefreshWindow()
    {
        tabs.refreshPageContent();
        base.onRefreshWindow();
    }

    public void refreshGiftTab() => giftTab.refresh();
}
