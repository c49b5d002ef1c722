namespace larkmoor.businesslogic.gifts.views.icons;

/// <summary>The gift that is being sent. It has been chosen already, so there is nothing to press.</summary>
public sealed class GiftSendFreeWindowIcon : GiftFreeWindowIcon
{
    public override void onRefresh()
    {
        base.onRefresh();
        sendGiftButton.active = false;
        _gift.mark = ItemCell.Mark.None;
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
    }
}
