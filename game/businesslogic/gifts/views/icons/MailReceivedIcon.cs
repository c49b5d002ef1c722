/*
 * Shows one received gift with its sender, note, quantity and remaining time. setup hands the data
 * to a ReceivedGift, which works out the item, the sender and whether the gift can be accepted,
 * and onRefresh copies the results into the view. While the sender waits for a gift in return, a
 * second button appears, and it or a click on the icon opens the sending window for that sender.
 * The ReceivedGift is stopped before that window opens and when the icon leaves the scene.
 */
using larkmoor.businesslogic.gifts.controllers;

namespace larkmoor.businesslogic.gifts.views.icons;

/// <summary>One gift of the mailbox: who sent it, what he wrote, and the button that takes it.</summary>
public sealed class MailReceivedIcon : GameItemIconBase
{
    private const float TOOLTIP_DELAY = 1;

    [Element("timer_text")] private readonly ITextFieldZephObject timerText = null!;
    [Element("gift_name")] private readonly ITextFieldZephObject giftName = null!;
    [Element("product_container_icon_bg")] private readonly PictureSlot giftImageAnchor = null!;
    [Element("gift_quantity")] private readonly ITextFieldZephObject giftQuantity = null!;
    [Element("additional_button_gift_icon")] private readonly IZephObject additionalGiftIcon = null!;
    [Element("big_additional_button_gift")] private readonly IZephObject additionalGiftIconBig = null!;
    [Element("dp_avatar_mask/UserAvatarImageAnchor")] private readonly PictureSlot avatarIcon = null!;
    [Element("level_star_icon_small")] private readonly IZephObject levelStar = null!;
    [Element("level_star_icon_small/level_text")] private readonly ITextFieldZephObject levelText = null!;
    [Element("sender_text")] private readonly ITextFieldZephObject senderText = null!;
    [Element("user_name")] private readonly ITextFieldZephObject userName = null!;
    [Element("comment")] private readonly ITextFieldZephObject _comment = null!;
    [Element("green_button")] private readonly IZephObject takeButton = null!;

    /// <summary>Where the button that takes the gift stands while there is another one beside it.</summary>
    private float _takeButtonX;

    /// <summary>
    /// The rule is passed as a function, so each call asks the manager for its present state
    /// instead of one fixed at construction.
    /// </summary>
    private readonly ReceivedGift _gift = new(static user => gifts.needsGiftInReturn(user));

    protected override PictureSlot picture => giftImageAnchor;

    private static LarkmoorGiftManager gifts => LarkmoorGiftManager.instance;

    /// <summary>
    /// A gift without a sender counts as coming from outside the union.
    /// </summary>
    private bool isFromOneUnion => _gift.sender is { } user && engine.core.managers.gift.GiftManager.unionMembers.Contains(user);

    protected override void initResourcesIcon()
    {
        senderText.text = GameContext.text["uiMailSender"];
        UIAlignHelper.changeTextAlignForPersianLanguage(senderText, Align.MiddleRight);
        // Must be read before onRefresh first moves the button, or the place from the layout would
        // be lost and 0 kept instead.
        _takeButtonX = takeButton.x;
        ButtonHelper.setupButton(takeButton, (_, _, _) => _gift.take(giftImageAnchor.view, giftImageAnchor.view), GameContext.text["btnAccept"]);
        ButtonHelper.setupButton(additionalGiftIconBig, (_, _, _) => onOpenGiftFreeWndHandler());
        // Both tooltips get functions, not finished texts, so an icon that is set up again tells
        // about the gift it holds now.
        setTooltip(giftImageAnchor.view, () => _gift.item?.about ?? "", TOOLTIP_DELAY, align: Align.LowerLeft);
        setTooltip(timerText, _gift.tellLifeTime, TOOLTIP_DELAY, align: Align.LowerLeft);
    }

    public override void setup(object? data)
    {
        _gift.read(data);
        base.setup(data);
    }

    /// <summary>
    /// Without data or a known item the fields are left as they are. The note is looked up in the
    /// game's texts first, then shown as written; with no note the item's own description takes its
    /// place, or an empty text.
    /// </summary>
    public override void onRefresh()
    {
        if (_gift is { data: { } gift, item: { } item })
        {
            var sender = _gift.face;
            takeButton.active = _gift.canAccept;
            // The button can be active and yet not shown as ready: canAccept decides the first, a
            // sender waiting for a gift the second.
            takeButton.showReady(!_gift.isSenderWaiting);
            additionalGiftIcon.active = additionalGiftIconBig.active = _gift.isSenderWaiting;
            // With a stored place of 60, the button stands at 60 beside the second one and at 0
            // when alone.
            takeButton.x = _gift.isSenderWaiting ? _takeButtonX : 0;
            giftName.text = item.description ?? "";
            giftImageAnchor.show(item);
            giftQuantity.text = $"x{gift.quantity}";
            avatarIcon.showFace(sender);
            // A missing sender, a tutor or a level of 0 hides the star.
            levelStar.active = sender is { level: > 0, isTutor: false };
            levelText.text = sender?.levelString ?? "";
            userName.text = _gift.senderName;
            timerText.text = _gift.lifeTimeText;
            // A note that the game itself has texts for, or one in the sender's own words.
            _comment.text = gift.comment is { Length: > 0 } note ? GameContext.text[note] is { Length: > 0 } known ? known : note : item.descriptionText ?? "";
        }
        base.onRefresh();
    }

    protected override void onMouseClick(IZephObject element, float x, float y) => onOpenGiftFreeWndHandler();

    private void onOpenGiftFreeWndHandler()
    {
        // Clicks anywhere on the icon come here too, so they do nothing unless the sender is
        // waiting.
        if (!_gift.isSenderWaiting)
            return;
        _gift.stop(); // its arrow would lie over the next window
        // Set before the window opens, because GiftFreeWindowIcon reads this flag from the manager
        // when its own button is pressed. The null below means that no gift has been chosen yet.
        gifts.shouldShowUnionPlayers = isFromOneUnion;
        gifts.openSendGiftFreeWindow(null, _gift.sender, isFromOneUnion);
    }

    public override void onRemoveFromScene()
    {
        _gift.stop();
        base.onRemoveFromScene();
    }
}
