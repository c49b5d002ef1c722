/*
 * Shows the mailbox as a row of MailReceivedIcon, three at a time, with sub tabs for gifts and for
 * packages. The constructor builds the sub tabs and the panel, initResources selects the first sub
 * tab, and onSubTabSelected stores the choice and refreshes. Each refresh reads both lists anew
 * from LarkmoorGiftManager, so nothing is kept here but the chosen sub tab. That choice decides
 * which list is shown and what the button for taking everything accepts.
 */
using engine.core.managers.gift;
using engine.core.ui.controls.paginator;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.gifts.views.icons;
using larkmoor.ui.controls.subtabs;

namespace larkmoor.businesslogic.gifts.views.parts;

/// <summary>The mailbox: presents from friends, and parcels out of their barns.</summary>
public sealed class GiftsTab : WindowPart
{
    private const int COLUMNS = 3;
    private const int PAGE_DOTS = 5;

    [Element("all_gifts_number_text")] private readonly ITextFieldZephObject allGiftsQuantityText = null!;
    [Element("no_gifts_text")] private readonly ITextFieldZephObject noGiftsText = null!;
    [Element("take_all_button")] private readonly IZephObject takeAllButton = null!;
    [Element("paginator_window_wood_bg_left")] private readonly IZephObject takeBtnFrameLeft = null!;
    [Element("paginator_window_wood_bg_right")] private readonly IZephObject takeBtnFrameRight = null!;
    [Element("tab_bar_red_stamping_sub_anchor")] private readonly IZephObject subTabAnchor = null!;
    [Element("gift_panel_anchor")] private readonly IZephObject giftPanelAnchor = null!;
    [Element("PaginatorAnchor")] private readonly IZephObject paginatorAnchor = null!;
    [Element("arrow_left")] private readonly IZephObject leftArrow = null!;
    [Element("arrow_right")] private readonly IZephObject rightArrow = null!;

    private readonly WindowSubTabs subTabControl;
    private readonly InfiniteScrollablePanelBase giftsPanel;
    /// <summary>
    /// Starts as GIFTS, the first value of the enum, which matches the sub tab that initResources
    /// selects.
    /// </summary>
    private SubTab subTab;

    public enum SubTab
    {
        GIFTS,
        PACKAGES,
    }

    private static LarkmoorGiftManager gifts => LarkmoorGiftManager.instance;

    public GiftsTab(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        noGiftsText.text = GameContext.text["uiGiftsEmpty"];
        ButtonHelper.setupButton(takeAllButton, buttonAcceptAllHandler, GameContext.text["btnAcceptAll"]);
        // The counts are given as functions, so subTabControl.refresh() can ask for the present
        // numbers. The order matters: select(0) has to meet GIFTS.
        subTabControl = new WindowSubTabs(
            subTabAnchor, onSubTabSelected,
            WindowSubTabData.counting(GameContext.text["uiGifts"], SubTab.GIFTS, () => gifts.freeGiftsStored.Count),
            WindowSubTabData.counting(GameContext.text["mailsStr"], SubTab.PACKAGES, () => gifts.postStored.Count));
        giftsPanel = new(parent, typeof(MailReceivedIcon), Orientation.Horizontal, new Table(1, COLUMNS), COLUMNS, new Vec2(0, 0), new Vec2(275, 410));
        giftsPanel.attachPanel(giftPanelAnchor);
        giftsPanel.attachArrows(leftArrow, rightArrow);
        giftsPanel.attachPaginator(new Paginator(paginatorAnchor, typeof(PaginatorIcon), giftsPanel, COLUMNS, PAGE_DOTS));
    }

    public override void initResources() => subTabControl.select(0);

    private void onSubTabSelected(object? data)
    {
        // The sub tabs hand back the plain object they were given; anything but a SubTab is
        // ignored and the old choice stays.
        if (data is not SubTab chosen)
            return;
        subTab = chosen;
        onRefresh();
    }

    public override void onRefresh()
    {
        var (free, posts) = (gifts.sortedFreeGifts, gifts.sortedPostGifts);
        var shown = subTab == SubTab.GIFTS ? free : posts;
        // The total covers both lists whichever is open: 4 gifts and 3 packages show 7 on either
        // sub tab.
        allGiftsQuantityText.text = $"{GameContext.text["mailTabTitle"]}: {free.Count + posts.Count} {GameContext.text["countShortWord"].Trim()}";
        takeAllButton.active = takeBtnFrameLeft.active = takeBtnFrameRight.active = shown.Count > 0;
        // Tied to the button, so exactly one of the two is visible.
        noGiftsText.active = !takeAllButton.active;
        // One gift whose sender needs nothing in return is enough. With three gifts of which two
        // call for a return the button looks ready; if all three do, it is still there but not
        // shown as ready.
        takeAllButton.showReady(shown.Exists(static gift => !gifts.needsGiftInReturn(GiftManager.senderOf(gift))));
        subTabControl.refresh();
        giftsPanel.reloadPanelData(shown, subTab);
        giftsPanel.refreshPageContent();
    }

    private void buttonAcceptAllHandler()
    {
        // One button serves both sub tabs, so the list is chosen at the click and not when the
        // button is set up.
        if (subTab == SubTab.GIFTS)
            gifts.onAcceptGiftAll();
        else
            gifts.onAcceptPostAll();
    }
}
