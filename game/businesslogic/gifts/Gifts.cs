using larkmoor.businesslogic.gifts.controllers;

namespace larkmoor.businesslogic.gifts;

public sealed class Gifts : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.giftManager = LarkmoorGiftManager.instance);
        book.commands(LarkmoorGiftManager.firGiftCommand);
    }
}
