/*
 * Lists what friends have sent, presents first and then parcels, four to a page with arrows.
 * onRefresh rebuilds the list from LarkmoorGiftManager and swaps between the gift controls and the
 * text for an empty box. takeAll merely asks the manager to accept; it doesn't touch the panel
 * itself.
 */
using engine.core.managers.gift;
using larkmoor.businesslogic.firclicker.views.icons;
using larkmoor.businesslogic.gifts.controllers;

namespace larkmoor.businesslogic.firclicker.views.parts;

/// <summary>What friends have sent.</summary>
public sealed class FirReceiveGiftsTab : WindowPart
{
    private static readonly Vec2 CELL = new(296, 227);

    [Element] private readonly IZephObject descBack = null!;
    [Element] private readonly ITextFieldZephObject descText = null!;
    [Element] private readonly ITextFieldZephObject uiNoGiftsText = null!;
    [Element] private readonly IZephObject takeAllButton = null!;
    [Element("panelAnchor")] private readonly IZephObject giftsPanelAnchor = null!;
    [Element] private readonly IZephObject leftArrow = null!;
    [Element] private readonly IZephObject rightArrow = null!;

    private readonly InfiniteScrollablePanelBase _giftsPanel;

    private static LarkmoorGiftManager gifts => LarkmoorGiftManager.instance;

    public FirReceiveGiftsTab(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        descText.text = GameContext.text["gift_receive_tab_desciption"];
        uiNoGiftsText.text = GameContext.text["uiMailsIsEmpty"];
        ButtonHelper.setupButton(takeAllButton, takeAll, GameContext.text["btnTakeAll"]);
        _giftsPanel = new(parent, typeof(FirMailGiftIcon), Orientation.Horizontal, new Table(2, 2), 4, new Vec2(0, 0), CELL);
        _giftsPanel.attachPanel(giftsPanelAnchor);
        _giftsPanel.attachArrows(leftArrow, rightArrow);
    }

    public override void onRefresh()
    {
        var shown = (List<GiftManager.giftStoredData>)[.. gifts.sortedFreeGifts, .. gifts.sortedPostGifts];
        _giftsPanel.reloadPanelData(shown);
        _giftsPanel.refreshPageContent();
        uiNoGiftsText.active = shown.Count == 0;
        descBack.active = descText.active = takeAllButton.active = shown.Count > 0;
        // Ready as soon as one gift can be taken without a return gift. With three gifts, two of
        // them from neighbours who still wait for something in the park, the third is enough.
        takeAllButton.showReady(shown.Exists(static gift => !gifts.needsParkGiftInReturn(GiftManager.senderOf(gift))));
    }

    private static void takeAll()
    {
        // Presents are asked for before parcels: the manager holds its message back after the
        // presents while parcels are stored, and adds both up with the parcels.
        if (gifts.freeGiftsStored.Count > 0)
            gifts.onAcceptFirGiftAll();
        if (gifts.postStored.Count > 0)
            gifts.onAcceptFirPostAll();
    }
}
