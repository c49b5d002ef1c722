namespace larkmoor.businesslogic.gifts.views.icons;

/// <summary>A friend to whom something can be posted.</summary>
public sealed class GiftSendFriendIcon : GiftFriendIconBase
{
    protected override bool send() => parentWindow is GiftSendWindow window && window.onSendGift(this);

    protected override void invite() => GameContext.gameManager.neighborsManager.showInviteWindow(null, "send_mail_window");
}
