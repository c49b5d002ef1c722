namespace larkmoor.businesslogic.gifts.views.icons;

/// <summary>A friend who can get a free gift today.</summary>
public sealed class GiftFreeSendFriendIcon : GiftFriendIconBase
{
    protected override bool send() => parentWindow is GiftFreeSendWindow window && window.onSendGift(this);

    protected override void invite() => invite(LarkmoorWindowProvider.SettingsWindow);
}
