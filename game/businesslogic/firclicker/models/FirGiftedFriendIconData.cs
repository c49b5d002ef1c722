using larkmoor.businesslogic.firclicker.views.icons;

namespace larkmoor.businesslogic.firclicker.models;

/// <summary>Somebody who can get something, or none for the place that invites.</summary>
/// <param name="onSendGift">Answers whether it is on its way.</param>
public sealed record FirGiftedFriendIconData(GameUser? playerFriend, Func<FirGiftedFriendIcon, bool> onSendGift)
{
    public bool isEmpty => playerFriend is null;
}
