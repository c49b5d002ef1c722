using engine.core.managers.gift;

namespace larkmoor.businesslogic.gifts.controllers;

/// <summary>A gift in a mailbox. It stays there while its sender waits for something in return.</summary>
/// <param name="isWaiting">Whether somebody waits for something.</param>
public sealed class ReceivedGift(Func<GameUser?, bool> isWaiting)
{
    private const long NOTIFICATION_TIME_COOLDOWN_MS = 1500;
    private const float ARROW_TIME = 1.5f;
    private const int HOUR = 3600;

    private PointArrow? _arrow;
    private string? _arrowTimeout;
    private long _lastNotice;

    private static LarkmoorGiftManager gifts => LarkmoorGiftManager.instance;

    public GiftManager.giftStoredData? data { get; private set; }

    /// <summary>None for those who expect nothing.</summary>
    public GameUser? sender { get; private set; }

    public ItemMeta? item => data?.item;
    public bool isSenderWaiting => isWaiting(sender);
    public bool canAccept => data is { } gift && gifts.canAccept(gift.id);

    /// <summary>Whose picture it carries.</summary>
    public GameUser? face => data?.from_user_id == GameUser.TUTOR_USER_ID ? GameContext.gameManager.socialUsersManager.getTutorUser() : sender;

    /// <summary>In two lines.</summary>
    public string senderName => face?.fullName.Replace(' ', '\n') ?? GameContext.text["your_friend"];

    private float lifeTime => Math.Max(data?.life_time ?? 0, 0);
    public string lifeTimeText =>
        Date.getFormattedTimeTickString((long)lifeTime, lifeTime < HOUR ? DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN : DateFormattedTimeType.WITHOUT_MIN_AND_SEC).Trim();

    public void read(object? gift)
    {
        data = gift as GiftManager.giftStoredData;
        sender = data is null ? null : GiftManager.senderOf(data);
    }

    public string tellLifeTime() => lifeTime > 0 ? StringHelper.TryFormat(GameContext.text["uiPresentTimer"], lifeTimeText) : GameContext.text["uiPresentDeadTimer"];

    /// <summary>Takes it, or shows what has to be done first.</summary>
    /// <param name="picture">From here it flies.</param>
    /// <param name="mark">At this the arrow points.</param>
    public void take(IZephObject picture, IZephObject mark)
    {
        if (isSenderWaiting)
        {
            askForGift(picture, mark);
            return;
        }
        gifts.setFlight(picture, null, 75, 100);
        gifts.onAcceptGift(data!.id);
    }

    private void askForGift(IZephObject picture, IZephObject mark)
    {
        long now = GameRoot.current.clock.milliseconds;
        if (now - _lastNotice > NOTIFICATION_TIME_COOLDOWN_MS)
        {
            var (x, y, _) = DistanceHelper.getUiElementGlobalPosition(picture);
            GameContext.uiContext.showSingleNotification(GameContext.text["uiWeShouldSendGiftBeforeReceiveMail"], x, y);
            _lastNotice = now;
        }
        stop();
        _arrow ??= new PointArrow(name: "MailReceivedIcon");
        _arrow.showOnToDisplayElement(mark, AlignPointArrow.Bottom, shiftY: -60);
        _arrowTimeout = TimerHelper.setTimeout(_arrow.hide, ARROW_TIME, 1);
    }

    /// <summary>Its place has gone.</summary>
    public void stop()
    {
        TimerHelper.clearTimeout(_arrowTimeout);
        _arrow?.hide();
    }
}
