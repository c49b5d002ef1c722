using engine.core.managers.everydailygiftmanager;
using larkmoor.businesslogic.everydailygift.controllers;

namespace larkmoor.businesslogic.everydailygift;

/// <summary>A calendar with a gift for each day on which the player comes by.</summary>
public sealed class EveryDailyGift : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(static game => game.everyDailyGiftManager = LarkmoorEveryDailyGiftManager.instance);
        book.reader(AnswerOrder.everyDailyGift, static () => LarkmoorEveryDailyGiftManager.instance);
        book.commands(EveryDailyGiftManager.commands);
    }
}
