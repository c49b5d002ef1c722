/*
 * Shows the free gifts, the clan's or the ordinary ones, on pages of two rows by four columns.
 * Opening reads the friend and the clan flag from the parameters; each refresh then builds the
 * list anew with getItemData, so changes in level, days played or remaining gifts show up in both
 * content and order.
 */
using engine.core.managers.gift;
using engine.core.ui.controls.paginator;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.gifts.views.icons;

namespace larkmoor.businesslogic.gifts.views;

/// <summary>All free gifts, with what it takes to send each.</summary>
public sealed class GiftFreeWindow : UIWindow
{
    private const int ROWS = 2;
    private const int COLUMNS = 4;
    private const int PAGE_DOTS = 10;

    [Element("close_button")] private readonly IZephObject closeButton = null!;
    [Element("window_title")] private readonly ITextFieldZephObject windowTitle = null!;
    [Element("desc_text")] private readonly ITextFieldZephObject descWindowText = null!;
    [Element("gifts_panel_anchor")] private readonly IZephObject giftsPanelAnchor = null!;
    [Element("left_arrow")] private readonly IZephObject leftArrow = null!;
    [Element("right_arrow")] private readonly IZephObject rightArrow = null!;
    [Element("left_arrow_bg")] private readonly IZephObject leftArrowBackground = null!;
    [Element("right_arrow_bg")] private readonly IZephObject rightArrowBackground = null!;
    [Element("PaginatorAnchor")] private readonly IZephObject paginatorAnchor = null!;

    private InfiniteScrollablePanelBase giftsPanel = null!;
    private GameUser? user;
    private bool needShowUnionGifts;

    private static LarkmoorGiftManager gifts => LarkmoorGiftManager.instance;

    protected override void preinitWindowResources()
    {
        windowTitle.text = GameContext.text["uiGifts"];
        descWindowText.text = GameContext.text["uiFreeGiftMailTitle"];
        ButtonHelper.setupButton(closeButton, closeWindowHandler);
        giftsPanel = new(this, typeof(GiftFreeWindowIcon), Orientation.Horizontal, new Table(ROWS, COLUMNS), COLUMNS, new Vec2(0, 0), new Vec2(212, 220));
        giftsPanel.attachPanel(giftsPanelAnchor);
        giftsPanel.attachArrows(leftArrow, rightArrow);
        giftsPanel.attachArrowsBackgrounds(leftArrowBackground, rightArrowBackground);
        // The paginator counts in whole pages, here 2 * 4 = 8 gifts, and must follow the panel's
        // own table when that changes.
        giftsPanel.attachPaginator(new Paginator(paginatorAnchor, typeof(PaginatorIcon), giftsPanel, ROWS * COLUMNS, PAGE_DOTS));
    }

    protected override void initBeforeShow()
    {
        user = parameters?.GetValueOrDefault("user") as GameUser;
        // Without parameters, or without this key, the flag from the last opening stays. The user
        // above becomes null in that case.
        needShowUnionGifts = parameters?.Get("needShowUnionGifts", needShowUnionGifts) ?? needShowUnionGifts;
        base.initBeforeShow();
    }

    protected override void onRefreshWindow()
    {
        giftsPanel.reloadPanelData(getItemData());
        giftsPanel.refreshPageContent();
        base.onRefreshWindow();
    }

    /// <summary>
    /// OrderBy puts false before true, so gifts that are locked or used up come first and those
    /// that can be sent come last. Within each group the lower level leads, then fewer days played;
    /// full ties keep their incoming order. For a player of level 5, a gift for level 8 thus stands
    /// ahead of one for level 2.
    /// </summary>
    private List<GiftItemData> getItemData() =>
    [
        .. GiftItemData.of(needShowUnionGifts ? gifts.unionGiftsData : gifts.giftsData, gifts, user)
            .OrderBy(isAvailable).ThenBy(gift => gift.itemMeta!.freeGiftLevel).ThenBy(gift => gift.itemMeta!.freeGiftPlayedDays),
    ];

    /// <summary>Some are left of a gift of which there are only a few. Those stand behind the others.</summary>
    private static bool isAvailable(GiftItemData gift)
    {
        var player = GameContext.gameManager.userManager.player;
        // All three conditions must hold: a gift with maxQuantity 0 counts as unavailable even
        // when level and days suffice.
        return player.level >= gift.itemMeta!.freeGiftLevel && player.playedDays >= gift.itemMeta.freeGiftPlayedDays && gift.maxQuantity > 0;
    }
}
