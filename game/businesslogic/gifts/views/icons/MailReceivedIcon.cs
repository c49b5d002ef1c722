using engine.core.managers.gift;
using larkmoor.businesslogic.gifts.controllers;

namespace larkmoor.businesslogic.gifts.views.icons;

/// <summary>One gift of the mailbox: who sent it, what he wrote, and the button that takes it.</summary>
public sealed class MailReceivedIcon : GameItemIconBase
{
    private const long NOTIFICATION_TIME_COOLDOWN_MS = 1500;
    private const float ARROW_TIME = 1.5f;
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

    private GiftManager.giftStoredData? _gift;
    private GameUser? user;
    private PointArrow? pointArrow;
    private string? pointArrowTimerID;
    private long oldNotificationTime;

    protected override PictureSlot picture => giftImageAnchor;

    private static LarkmoorGiftManager gifts => LarkmoorGiftManager.instance;

    /// <summary>Something has to go back to the sender first.</summary>
    private bool doesUserNeedGift => gifts.needsGiftInReturn(user);

    private bool isFromOneUnion => user is { hasUnion: true } && user.uniqUnionID == GameContext.gameManager.userManager.player.uniqUnionID;

    protected override void initResourcesIcon()
    {
        senderText.text = GameContext.text["uiMailSender"];
        ButtonHelper.setupButton(takeButton, (_, _, _) => onAcceptGiftHandler(), GameContext.text["btnAccept"]);
        ButtonHelper.setupButton(additionalGiftIconBig, (_, _, _) => onOpenGiftFreeWndHandler());
        setTooltip(giftImageAnchor.view, () => _gift?.item?.about ?? "", TOOLTIP_DELAY, align: Align.LowerLeft);
        setTooltip(
            timerText, () => lifeTime > 0 ? StringHelper.TryFormat(GameContext.text["uiPresentTimer"], lifeTimeText) : GameContext.text["uiPresentDeadTimer"], TOOLTIP_DELAY,
            align: Align.LowerLeft);
    }

    public override void setup(object? data)
    {
        _gift = data as GiftManager.giftStoredData;
        user = _gift is null ? null : GiftManager.senderOf(_gift);
        base.setup(data);
    }

    private float lifeTime => Math.Max(_gift?.life_time ?? 0, 0);
    private string lifeTimeText => Date.getFormattedTimeTickString((long)lifeTime, DateFormattedTimeType.WITHOUT_MIN_AND_SEC);

    public override void onRefresh()
    {
        if (_gift is { item: { } item } gift)
        {
            var sender = gift.from_user_id == GameUser.TUTOR_USER_ID ? GameContext.gameManager.socialUsersManager.getTutorUser() : user;
            takeButton.active = gifts.canAccept(gift.id);
            additionalGiftIcon.active = additionalGiftIconBig.active = doesUserNeedGift;
            giftName.text = item.description ?? "";
            giftImageAnchor.show(item);
            giftQuantity.text = $"x{gift.quantity}";
            avatarIcon.show(sender?.profile.photoUrl);
            levelStar.active = sender is { level: > 0, isTutor: false };
            levelText.text = sender?.levelString ?? "";
            userName.text = sender?.fullName.Replace(' ', '\n') ?? GameContext.text["your_friend"];
            timerText.text = lifeTimeText;
            // A note that the game itself has texts for, or one in the sender's own words.
            _comment.text = gift.comment is { Length: > 0 } note ? GameContext.text[note] is { Length: > 0 } known ? known : note : item.descriptionText ?? "";
        }
        base.onRefresh();
    }

    private void onAcceptGiftHandler()
    {
        if (doesUserNeedGift)
        {
            askForGift();
            return;
        }
        gifts.setFlight(giftImageAnchor.view, null, 75, 100);
        gifts.onAcceptGift(_gift!.id);
    }

    private void askForGift()
    {
        long now = GameRoot.current.clock.milliseconds;
        if (now - oldNotificationTime > NOTIFICATION_TIME_COOLDOWN_MS)
        {
            var (x, y, _) = DistanceHelper.getUiElementGlobalPosition(giftImageAnchor.view);
            GameContext.uiContext.showNotification(GameContext.text["uiWeShouldSendGiftBeforeReceiveMail"], x, y);
            oldNotificationTime = now;
        }
        TimerHelper.clearTimeout(pointArrowTimerID);
        pointArrow ??= new PointArrow(name: "MailReceivedIcon");
        pointArrow.hide();
        pointArrow.showOnToDisplayElement(giftImageAnchor.view, AlignPointArrow.Bottom, shiftY: -60);
        pointArrowTimerID = TimerHelper.setTimeout(pointArrow.hide, ARROW_TIME, 1);
    }

    protected override void onMouseClick(IZephObject element, float x, float y) => onOpenGiftFreeWndHandler();

    private void onOpenGiftFreeWndHandler()
    {
        if (!doesUserNeedGift)
            return;
        gifts.shouldShowUnionPlayers = isFromOneUnion;
        gifts.openSendGiftFreeWindow(null, user, isFromOneUnion);
    }

    public override void onRemoveFromScene()
    {
        TimerHelper.clearTimeout(pointArrowTimerID);
        pointArrow?.hide();
        base.onRemoveFromScene();
    }
}
