/*
 * Supplies GiftFriendIconBase with the park's version of its steps: who the friend is, how to
 * send, and which window an invitation belongs to.
 */
using larkmoor.businesslogic.firclicker.models;
using larkmoor.businesslogic.gifts.views.icons;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>A friend who can get something in the park.</summary>
public sealed class FirGiftedFriendIcon : GiftFriendIconBase
{
    private FirGiftedFriendIconData? _data;

    public override string resourceClass => "FirGiftFreeSendFriendIcon";

    public override void setup(object? data)
    {
        _data = data as FirGiftedFriendIconData;
        base.setup(data);
    }

    /// <summary>
    /// Reads its argument, not _data, so it does not depend on what setup has stored.
    /// </summary>
    protected override GameUser? friendOf(object? data) => (data as FirGiftedFriendIconData)?.playerFriend;
    /// <summary>
    /// Without data nothing is sent and the answer is false.
    /// </summary>
    protected override bool send() => _data?.onSendGift(this) == true;
    protected override void invite() => invite(LarkmoorWindowProvider.FirSettingsWindow);
}
