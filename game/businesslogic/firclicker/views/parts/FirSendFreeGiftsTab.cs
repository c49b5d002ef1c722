/*
 * Sends the day's free park gift to one neighbour, or to everybody who hasn't had it. onRefresh
 * puts the gift into a panel of one icon and then lists the neighbours not yet served; giftItem is
 * read back from that icon, so until a refresh there is nothing to send. A tap on a friend goes
 * through onSendGift, the big button through sendToAll, and both end in FreeGiftPost. find and
 * forget steer the search, and _isServed tells the next refresh whether a search for one friend is
 * done with.
 */
using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.firclicker.views.icons;
using larkmoor.businesslogic.gifts.controllers;

namespace larkmoor.businesslogic.firclicker.views.parts;

/// <summary>The park's gift of the day, and those who haven't had it.</summary>
public sealed class FirSendFreeGiftsTab : WindowPart
{
    private static readonly Vec2 FRIEND_CELL = new(220, 120);
    private static readonly Vec2 GIFT_CELL = new(180, 220);

    [Element("descText")] private readonly ITextFieldZephObject uiWndDescText = null!;
    [Element("giftToAllButton")] private readonly IZephObject allGiftsButton = null!;
    [Element("allSentText")] private readonly ITextFieldZephObject allSentText = null!;
    [Element("text_input/TextInput")] private readonly ITextFieldZephObject textInput = null!;
    [Element("text_input/TextPlaceholder")] private readonly ITextFieldZephObject textPlaceHolder = null!;
    [Element("text_input/ButtonClear")] private readonly IZephObject buttonClear = null!;
    [Element] private readonly IZephObject friendsPanelAnchor = null!;
    [Element] private readonly IZephObject giftPanelAnchor = null!;
    [Element("left_arrow")] private readonly IZephObject leftArrow = null!;
    [Element("right_arrow")] private readonly IZephObject rightArrow = null!;

    private readonly InfiniteScrollablePanelBase _friendsPanel;
    private readonly ScrollablePanelBase _freeGifts;

    /// <summary>Somebody has got something: when it was the one who was looked for, the others may be seen again.</summary>
    private bool _isServed;

    /// <summary>Who was looked for.</summary>
    public GameUser? user { get; private set; }

    private static LarkmoorGiftManager gifts => LarkmoorGiftManager.instance;
    private FirFreeGiftIcon? giftIcon => _freeGifts.objectsIcons?.FirstOrDefault() as FirFreeGiftIcon;
    private ItemMeta? giftItem => giftIcon?.freeGiftMeta;

    private static IEnumerable<GameUser> neighbours => GameContext.gameManager.neighborsManager.realNeighbours;
    /// <summary>
    /// A query run anew at each use, so it follows what the manager knows at that moment.
    /// </summary>
    private static IEnumerable<GameUser> friends => neighbours.Where(friend => !gifts.userHasFirFreeGift(friend));

    public FirSendFreeGiftsTab(UIWindow parent, IZephObject movie) : base(parent, movie)
    {
        uiWndDescText.text = GameContext.text["gift_free_send_description"];
        allSentText.text = GameContext.text["allGiftsSent"];
        textPlaceHolder.text = GameContext.text["UISearchWatermark"];
        ButtonHelper.setupButton(allGiftsButton, () => sendToAll(parent), GameContext.text["btnSendAllFreeGift"]);
        _friendsPanel = new(parent, typeof(FirGiftedFriendIcon), Orientation.Vertical, new Table(3, 2), 6, new Vec2(0, 0), FRIEND_CELL);
        _friendsPanel.attachPanel(friendsPanelAnchor);
        _friendsPanel.attachArrows(leftArrow, rightArrow);
        _friendsPanel.applySearchMovie(new TextInput(textInput, textPlaceHolder, buttonClear));
        // A search narrows the list while the big button would still serve everybody, so its
        // visibility is worked out again with each change of filter.
        _friendsPanel.onSetFilterInvoked += (_, _, _) => showSendToAll();
        _freeGifts = new ScrollablePanelBase(parent, new Table(1, 1));
        _freeGifts.place<FirFreeGiftIcon>(giftPanelAnchor, GIFT_CELL);
    }

    public override void onRefresh()
    {
        if (gifts.isSending(LarkmoorCommand.SEND_FIR_FREE_GIFT_TO_USER))
            return; // whoever is tapped next has to stay where he is
        _freeGifts.reloadPanelData([.. gifts.giftsData.Take(1).Select(id => (object)id)]);
        _freeGifts.refreshPageContent();
        // The null in front makes a first row without a friend; onSendGift turns it away.
        _friendsPanel.reloadPanelData([.. friends.Prepend(null).Select(friend => new FirGiftedFriendIconData(friend, onSendGift))]);
        _friendsPanel.refreshPageContent();
        // Needs a neighbour, or a player without any would read that everyone has been served.
        allSentText.active = neighbours.Any() && !friends.Any();
        // A search set by find ends once somebody was served. One typed by hand leaves user null,
        // and ends only when the panel counts no items.
        if (_isServed && (user != null || _friendsPanel.itemsQuantity == 0))
            forget();
        // Not reached while a gift is being sent, so the mark set by onSendGift outlasts the
        // refreshes skipped above.
        _isServed = false;
        showSendToAll();
    }

    private void showSendToAll() => allGiftsButton.active = giftItem is { } gift && !GiftRules.isSpecial(gift) && !_friendsPanel.hasFilter && friends.Any();

    /// <summary>Shows one friend only, until he has something or somebody else is looked for.</summary>
    public void find(GameUser friend)
    {
        (user, _isServed) = (friend, false);
        _friendsPanel.applySearchMovieText(friend.fullName);
    }

    public void forget()
    {
        (user, _isServed) = (null, false);
        _friendsPanel.resetSearchMovieText();
    }

    private bool onSendGift(FirGiftedFriendIcon icon)
    {
        // Refuses the row without a friend, a friend served or waiting, and a tap while no gift is
        // shown.
        if (icon.playerFriend is not { } friend || gifts.userHasFirFreeGift(friend) || gifts.isWaiting(friend) || giftItem is not { } gift)
            return false;
        if (!FreeGiftPost.send(gift, friend, giftIcon!.imageHolder!, icon.view, farms => gifts.sendFirFreeGiftToUser(gift, farms)))
            return false;
        _isServed = true;
        return true;
    }

    private void sendToAll(UIWindow window)
    {
        window.closeWindow();
        if (giftItem is { } gift)
            FreeGiftPost.send(gift, friends, farms => gifts.sendFirFreeGiftToUser(gift, farms));
    }
}
