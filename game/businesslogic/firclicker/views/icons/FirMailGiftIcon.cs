/*
 * Shows a received gift with its sender and the life time it has left, and lets the player accept
 * it or turn to sending one back. A single ReceivedGift holds the state: setup has it read the
 * data, onRefresh copies its answers into the view, and the accept button calls its take. A click
 * on the icon opens the send tab while the sender is waiting. Leaving the scene stops it.
 */
using larkmoor.businesslogic.gifts.controllers;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>A gift in the park's mailbox.</summary>
public sealed class FirMailGiftIcon : GameItemIconBase
{
    private const float TOOLTIP_DELAY = 1;

    [Element] private readonly ITextFieldZephObject timerText = null!;
    [Element] private readonly ITextFieldZephObject uiSenderText = null!;
    [Element] private readonly ITextFieldZephObject uiQuantityText = null!;
    [Element("avatarback/UserAvatarImageAnchor")] private readonly PictureSlot _avatarIcon = null!;
    [Element] private readonly PictureSlot giftAnchor = null!;
    [Element] private readonly IZephObject sendGiftButton = null!;
    [Element] private readonly IZephObject receiveGiftButton = null!;
    [Element] private readonly ITextFieldZephObject giftQuantityText = null!;
    [Element] private readonly ITextFieldZephObject friendNameText = null!;
    [Element] private readonly ITextFieldZephObject giftNameText = null!;

    /// <summary>
    /// One object for the icon's whole life, filled again by each setup. The function passed in
    /// decides by the park's own rule whether a sender is owed a gift.
    /// </summary>
    private readonly ReceivedGift _gift = new(static user => LarkmoorGiftManager.instance.needsParkGiftInReturn(user));

    public override string resourceClass => "FirGiftMailIcon";
    public override IZephObject? onMouseOverObject => loadedView;
    protected override PictureSlot picture => giftAnchor;

    protected override void initResourcesIcon()
    {
        uiSenderText.text = GameContext.text["uiSenderText"];
        uiQuantityText.text = GameContext.text["uiQuantityText"];
        // take is handed the gift's picture and the send button along with the press.
        ButtonHelper.setupButton(receiveGiftButton, () => _gift.take(giftAnchor.view, sendGiftButton), GameContext.text["btnAccept"]);
        setTooltip(giftAnchor.view, () => _gift.item?.about ?? "", TOOLTIP_DELAY, align: Align.LowerLeft);
        // Both tooltips ask _gift when they are needed, so they need no renewal when the data
        // changes.
        setTooltip(timerText, _gift.tellLifeTime, TOOLTIP_DELAY, align: Align.LowerLeft);
    }

    public override void setup(object? data)
    {
        _gift.read(data);
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Both the gift and its item have to be known; otherwise the fields and buttons are left
        // as they were.
        if (_gift is { data: { } gift, item: { } item })
        {
            receiveGiftButton.active = _gift.canAccept;
            // Accepting and returning are judged apart: the accept button can be there while the
            // sender waits, but then it is not shown as ready.
            receiveGiftButton.showReady(!_gift.isSenderWaiting);
            sendGiftButton.active = _gift.isSenderWaiting;
            giftNameText.text = item.description ?? "";
            giftAnchor.show(item);
            _avatarIcon.showFace(_gift.face);
            friendNameText.text = _gift.senderName;
            timerText.text = _gift.lifeTimeText;
            giftQuantityText.text = $"x{gift.quantity}";
        }
        base.onRefresh();
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        // Reacts only while a gift is owed and the sender is known, and does nothing when the
        // parent is not a FirMailWindow.
        if (_gift is { isSenderWaiting: true, sender: { } sender })
            (parentWindow as FirMailWindow)?.openSendTab(sender);
    }

    public override void onRemoveFromScene()
    {
        // No other method here stops _gift, so it has to happen before the icon goes.
        _gift.stop();
        base.onRemoveFromScene();
    }
}
