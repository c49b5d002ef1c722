/*
 * Lets the player choose how many pieces of one stored item to give, and which friend gets them.
 * The item comes with the window's parameters, the plus and minus buttons change _giftedCount, and
 * showItem redraws all that depends on it. Two switches narrow the list of friends through
 * isListed. Each friend's icon is given onSendGift to call, which checks the gift, sends it and
 * sets the count back to zero.
 */
using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.firclicker.views.icons;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.gifts.views;
using larkmoor.businesslogic.users.models;

namespace larkmoor.businesslogic.firclicker.views;

/// <summary>Something out of the park's storage goes to a friend, as much of it as the park's post still carries today.</summary>
[ElementNames(
    "title_text=TitleTextView wnd_description_text=DescriptionTextView close_button=ButtonCloseView text_input/TextInput=SearchInputTextView text_input/TextPlaceholder=PlaceholderTextView "
    + "text_input/ButtonClear=ButtonClearView panel_anchor=FriendsAnchorView left_arrow=FriendsLeftArrowView right_arrow=FriendsRightArrowView")]
public sealed class FirGiftSendWindow : SendingWindow
{
    [Element("HelpButton")] private readonly IZephObject _helpButton = null!;
    [Element("HelpButton/questionMark")] private readonly ITextFieldZephObject _questionMark = null!;
    [Element("GiftedProductAnchorView")] private readonly PictureSlot _giftedItemImage = null!;
    [Element("GiftedProductTextView")] private readonly ITextFieldZephObject _giftedProductText = null!;
    [Element("PlayerHasTextView")] private readonly ITextFieldZephObject _playerHasText = null!;
    [Element("PlayerHasCountTextView")] private readonly ITextFieldZephObject _playerHasCountText = null!;
    [Element("ButtonPlusActiveView")] private readonly IZephObject _plus = null!;
    [Element("ButtonPlusDisabledView")] private readonly IZephObject _plusDisabled = null!;
    [Element("ButtonMinusActiveView")] private readonly IZephObject _minus = null!;
    [Element("ButtonMinusDisabledView")] private readonly IZephObject _minusDisabled = null!;
    [Element("GiftedCountTextView")] private readonly ITextFieldZephObject _giftedCountText = null!;
    [Element("ShowLookingForSwitchView")] private readonly IZephObject _showLookingForSwitch = null!;
    [Element("ShowSearchersTextView")] private readonly ITextFieldZephObject _showSearchersText = null!;
    [Element("OnlyNeighboursSwitchView")] private readonly IZephObject _onlyNeighboursSwitch = null!;
    [Element("ShowOnlyNeighboursTextView")] private readonly ITextFieldZephObject _showOnlyNeighboursText = null!;

    private PlusMinusHoldControl _plusMinusHoldControl = null!;
    private SwitchControl _switchSearchersControl = null!;
    private SwitchControl _switchNeighboursControl = null!;
    private ItemMeta? _giftedItem;
    /// <summary>
    /// Pieces chosen but not yet sent. They are still in the storage, which is why left takes them
    /// off. Call showItem after each change, or the numbers and buttons fall behind.
    /// </summary>
    private int _giftedCount;

    private static LarkmoorGiftManager gifts => LarkmoorGiftManager.instance;

    /// <summary>
    /// What would remain after sending: with 10 in the storage and 3 chosen it is 7. Without an
    /// item it is 0, which also bars the plus button.
    /// </summary>
    private long left => _giftedItem is { } item ? GameContext.gameManager.storageManager.getItemQuantity(item.id) - _giftedCount : 0;

    protected override void initWindowResources()
    {
        makeFriendsPanel("mailsStr", typeof(FirGiftedFriendIcon), 6, columns: 2, searchKey: "uiFindFriend");
        _questionMark.text = "?";
        ButtonHelper.setupButton(_helpButton, () => ParkWindow.explain("fir_gift_storage_send_window"));
        windowDescriptionText.text = GameContext.text["fir_gift_storage_send_window"];
        _playerHasText.text = GameContext.text["userHasTextCommon"];
        _showSearchersText.text = GameContext.text["uiWishListFinderFilter"];
        _showOnlyNeighboursText.text = GameContext.text["onlyNeighbors"];
        _plusMinusHoldControl = new(_plus, _minus, _plusDisabled, _minusDisabled, highlightOnDown: true);
        // Plus needs a piece left in the storage and room in the post for one more than is chosen
        // now; minus needs at least one chosen. Both share the last callback, so a step down has
        // to arrive as a negative number.
        _plusMinusHoldControl.setupCallbacks(
            () => _giftedItem is { } item && left > 0 && gifts.isEnoughFirMailValue(item, _giftedCount + 1), () => _giftedItem != null && _giftedCount > 0, step =>
            {
                _giftedCount += step;
                showItem();
            });
        _switchSearchersControl = new(_showLookingForSwitch, false);
        _switchNeighboursControl = new(_onlyNeighboursSwitch, false);
        // Only the list of friends depends on the switches, so the item and its count are left
        // alone.
        _switchSearchersControl.onStateChanged += _ => showFriends();
        _switchNeighboursControl.onStateChanged += _ => showFriends();
        // Reads the item when the tooltip is asked for, since none has been given to the window
        // yet.
        setTooltip(_giftedItemImage.view, () => _giftedItem?.about ?? "", Align.UpperLeft);
    }

    /// <summary>
    /// Clears what an earlier showing may have left behind. Item and count are set before the
    /// switches, because a switch that changes its state lists the friends anew, and that list
    /// depends on _giftedItem.
    /// </summary>
    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        (_giftedCount, _giftedItem) = (0, parameters?.GetValueOrDefault("giftedItem") as ItemMeta);
        _switchSearchersControl.setState(false);
        _switchNeighboursControl.setState(false);
        searchUser();
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        showItem();
        showFriends();
    }

    private void showItem()
    {
        // The buttons are brought up to date along with the numbers, as each change of the count
        // can open or bar one of them.
        _plusMinusHoldControl.onRefresh();
        _giftedCountText.text = $"{_giftedCount}";
        _playerHasCountText.text = $"{left}";
        _giftedItemImage.show(_giftedItem);
        _giftedProductText.text = _giftedItem?.description ?? "";
    }

    private void showFriends() => showFriends(getFriends(isListed).ConvertAll(friend => new FirGiftedFriendIconData(friend, onSendGift)), _giftedItem);

    /// <summary>
    /// A switch that is off lets everybody through, and with both on a friend has to pass both
    /// tests. The wish list counts only when there is an item; a friend who is not a
    /// LarkmoorGameUser has none to look in and is left out while that switch is on.
    /// </summary>
    private bool isListed(GameUser friend) =>
        (!_switchNeighboursControl.getState || friend.isGameNeighbour)
        && (_giftedItem is not { } item || !_switchSearchersControl.getState || (friend as LarkmoorGameUser)?.wishItems.Contains(item.id) == true);

    /// <summary>
    /// Answers true only when the gift has been handed to the manager. The icon gets false when
    /// item or friend is missing, or when an obstacle was found and explained to the player.
    /// </summary>
    private bool onSendGift(FirGiftedFriendIcon icon)
    {
        if (_giftedItem is not { } item || icon.playerFriend is not { } friend)
            return false;
        // The answer is the key of the text that tells the player why the gift cannot go, or null
        // when nothing stands in the way.
        if (LarkmoorGiftManager.obstacleOf(item, _giftedCount, gifts.isEnoughFirMailValue) is { } reason)
        {
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text[reason]);
            return false;
        }
        // Set before sending, from the picture of the item to the icon of this friend.
        gifts.setFlight(_giftedItemImage.view, icon.view, 100, 52);
        gifts.sendFirGiftFromBarn(item, friend, _giftedCount);
        // The next friend starts from nothing chosen, and left is again all that the storage
        // holds.
        _giftedCount = 0;
        showItem();
        return true;
    }
}
