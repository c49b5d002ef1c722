/*
 * Puts the single LarkmoorNotifyManager into the game's notifyManager slot and registers it as a
 * reader, with the name rgIDS.
 */
using larkmoor.businesslogic.notify.controllers;

namespace larkmoor.businesslogic.notify;

/// <summary>Telling friends, and asking them.</summary>
public sealed class Requests : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.notifyManager = LarkmoorNotifyManager.instance);
        book.reader(AnswerOrder.notify, () => LarkmoorNotifyManager.instance, "rgIDS");
    }
}
