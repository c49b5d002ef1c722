/*
 * Sends one free gift, picked by paging a panel that shows a single gift, to friends chosen from
 * the list below it. Each finished refresh of the gift panel calls reloadFriends, as do the two
 * filter boxes, because who is listed and whether the send-all button shows depend on the gift in
 * view. A click on a friend's icon reaches onSendGift, while the send-all button takes the whole
 * list; both go through FreeGiftPost. A successful single send sets _isServed, and onRefreshWindow
 * later uses that flag to clear the search and the preset user.
 */
using engine.core.managers.gift;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.gifts.views.icons;
using larkmoor.businesslogic.users.models;

namespace larkmoor.businesslogic.gifts.views;

/// <summary>A gift above, and below it those who have had none today. A click on somebody sends it.</summary>
public sealed class GiftFreeSendWindow : SendingWindow
{
    private const float HIGHLIGHT = 0.05f;
    private const int JAPANESE_SIZE = 22;

    [Element("all_gifts_button")] private readonly IZephObject allGitsButton = null!;
    [Element("send_gift_button")] private readonly IZephObject sendGiftsButton = null!;
    [Element("LookingForGiftCheckBox")] private readonly IZephObject lookingForGiftCheckBox = null!;
    [Element("OnlyNeighboursCheckBox")] private readonly IZephObject onlyNeighboursCheckBox = null!;
    [Element("all_sent_text")] private readonly ITextFieldZephObject allSentText = null!;
    [Element("product_container_icon_bg")] private readonly IZephObject productPanelAnchor = null!;
    [Element("choose_gift_arrow_left")] private readonly IZephObject giftArrowLeft = null!;
    [Element("choose_gift_arrow_right")] private readonly IZephObject giftArrowRight = null!;

    private Checkbox wishFilter = null!;
    private Checkbox friendsFilter = null!;
    private ScrollablePanelBase freeGifts = null!;

    /// <summary>Somebody has got something: when it was the one who was looked for, the others may be seen again.</summary>
    private bool _isServed;

    private static LarkmoorGiftManager gifts => LarkmoorGiftManager.instance;

    /// <summary>
    /// The gift panel has one cell, so its first icon is the gift in view. Before the icons exist
    /// this is null, and giftItem with it.
    /// </summary>
    private GiftFreeWindowIcon? giftIcon => freeGifts.objectsIcons?.FirstOrDefault() as GiftFreeWindowIcon;
    private ItemMeta? giftItem => giftIcon?.giftItem?.itemMeta;

    protected override void preinitWindowResources()
    {
        makeFriendsPanel("uiSendGiftWindowTitle", typeof(GiftFreeSendFriendIcon), 9);
        friendsPanel.onSetFilterInvoked += (_, _, _) => showButtons();
        windowDescriptionText.text = GameContext.text["uiFreeGiftMailTitle"];
        UIAlignHelper.changeFontSizeForJapaneseLanguage(windowDescriptionText, JAPANESE_SIZE);
        allSentText.text = GameContext.text["allGiftsSent"];
        ButtonHelper.setupButton(allGitsButton, allGiftsButtonHandler, GameContext.text["btnAllGiftOpen"]);
        ButtonHelper.setupButton(sendGiftsButton, sendToAllUsers, GameContext.text["btnSendAllFreeGift"]);
        wishFilter = makeFilter(lookingForGiftCheckBox, "uiWishListFinderFilter");
        friendsFilter = makeFilter(onlyNeighboursCheckBox, "onlyNeighbors");
        freeGifts = new(this, new Table(1, 1));
        freeGifts.place<GiftSendFreeWindowIcon>(productPanelAnchor, new Vec2(0, 0));
        freeGifts.attachArrows(giftArrowLeft, giftArrowRight);
        // Paging to another gift changes whose wishes match and whether sending to all is allowed,
        // so the friends are listed anew.
        freeGifts.onFinishRefreshCallback += reloadFriends;
    }

    private Checkbox makeFilter(IZephObject box, string text)
    {
        (box.findChildByName("check_box_text") as ITextFieldZephObject)?.text = GameContext.text[text];
        var filter = new Checkbox(box, false, HIGHLIGHT);
        filter.onUpdateState += _ => reloadFriends();
        return filter;
    }

    protected override void initBeforeShow()
    {
        // The base reads the clan flag and the preset user from the parameters; reloadGifts, the
        // filter boxes and searchUser below depend on them.
        base.initBeforeShow();
        _isServed = false;
        freeGifts.resetPage(false);
        reloadGifts();
        // Nobody wishes for what can't come out of a barn, and a clan is listed whole.
        lookingForGiftCheckBox.active = freeGifts.itemsData.OfType<GiftItemData>().Any(gift => gift.itemMeta?.giftFromBarn == true);
        onlyNeighboursCheckBox.active = !isOpenFromUnion;
        // FindIndex gives -1 when the wanted gift is not among those offered; Math.Max turns that
        // into 0, so the first gift is shown.
        if (parameters?.GetValueOrDefault("giftedItem") is ItemMeta wanted)
            freeGifts.scrollAtDataIndex(Math.Max(0, freeGifts.itemsData.ToList().FindIndex(gift => (gift as GiftItemData)?.itemMeta?.id == wanted.id)));
        searchUser();
        wishFilter.value = friendsFilter.value = false;
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // _isServed stays set on this early return, so the first refresh after the sending is over
        // still does the clearing below.
        if (gifts.isSending(Command.SEND_FREE_GIFT_TO_USER))
            return; // whoever is tapped next has to stay where he is
        reloadGifts();
        if (!_isServed)
            return;
        // The search text is dropped if it was filled in for a preset user or leaves nobody to
        // show. A search the player typed that still finds somebody is kept.
        if (user != null || friendsPanel.itemsQuantity == 0)
            friendsPanel.resetSearchMovieText();
        (user, _isServed) = (null, false);
    }

    private void reloadGifts()
    {
        freeGifts.reloadPanelData(GiftItemData.of(isOpenFromUnion ? gifts.unionGiftsData : gifts.giftsData, gifts));
        freeGifts.refreshPageContent();
    }

    // ---- to whom ----

    private static bool isServed(GameUser friend) => gifts.userHasFreeGift(friend) || gifts.isWaiting(friend);

    private List<GameUser?> friendsData => getFriends(isListed);

    /// <summary>
    /// Outside a clan the neighbour box drops those who are not game neighbours; in a clan it has
    /// no effect. With the wish box ticked, a friend needs the id of the gift in view among his
    /// wishes, so with no gift in view nobody is listed.
    /// </summary>
    private bool isListed(GameUser friend) =>
        !isServed(friend) && (isOpenFromUnion || !friendsFilter.value || friend.isGameNeighbour) && (!wishFilter.value || (friend is LarkmoorGameUser player && giftItem is { } gift && player.wishItems.Contains(gift.id)));

    private void reloadFriends()
    {
        // makeFilter hooks this up to the first box before the second one exists, and isListed
        // reads both.
        if (friendsPanel is null || friendsFilter is null)
            return;
        showFriends(friendsData);
        showAllSent(allSentText, isServed);
        showButtons();
    }

    private void showButtons() => sendGiftsButton.active = allGitsButton.active = canShowSendAllButton;

    /// <summary>There is somebody in the list, and it is the whole list.</summary>
    private bool canShowSendAllButton =>
        giftItem is { } gift && !GiftRules.isSpecial(gift) && !friendsPanel.hasFilter && !wishFilter.value && !friendsFilter.value && friendsData.Exists(friend => friend != null);

    // ---- sending ----

    /// <returns>It is on its way, or a question about it is open.</returns>
    public bool onSendGift(GiftFreeSendFriendIcon icon)
    {
        // The list is not rebuilt while a gift is being sent, so somebody already served can still
        // be clicked; isServed turns him down. The place for an invitation has no friend and ends
        // here too.
        if (icon.playerFriend is not { } friend || isServed(friend) || giftItem is not { } gift)
            return false;
        if (!FreeGiftPost.send(gift, friend, giftIcon!.imageHolder!, icon.view, farms => gifts.sendFreeGiftToUser(gift, farms, isOpenFromUnion)))
            return false;
        // Set only once the post has accepted the gift, so a refused send leaves the search and
        // the preset user alone.
        _isServed = true;
        return true;
    }

    private void sendToAllUsers()
    {
        // The gift and the friends are read after closing, so closing must leave the gift panel's
        // icons in place. friendsData knows nothing of the search text, which is why the button is
        // hidden during a search: friends out of sight would get the gift too. OfType drops the
        // null that stands for the invitation.
        closeWindow();
        if (giftItem is { } gift)
            FreeGiftPost.send(gift, friendsData.OfType<GameUser>(), farms => gifts.sendFreeGiftToUser(gift, farms, isOpenFromUnion));
    }

    /// <summary>Begins again at the first one, with all of them side by side before it: the one that is chosen comes back here.</summary>
    private void allGiftsButtonHandler()
    {
        gifts.shouldShowUnionPlayers = isOpenFromUnion;
        // Once somebody has been served, the preset user is not carried over, even if no refresh
        // has cleared him yet.
        var friend = _isServed ? null : user;
        gifts.openSendGiftFreeWindow(null, friend, isOpenFromUnion);
        LarkmoorWindowProvider.instance.showWindow(
            LarkmoorWindowProvider.GiftFreeWindow, new ParametersCollection { ["user"] = friend, ["needShowUnionGifts"] = isOpenFromUnion });
    }
}
