using larkmoor.businesslogic.notifications.controllers;

namespace larkmoor.businesslogic.notifications;

/// <summary>What the player wants to be reminded of while the game is closed.</summary>
public sealed class Reminders : GameFeature
{
    public override void fill(GameFeatures book)
    {
        book.slot(game => game.notificationsManager = LarkmoorNotificationsManager.instance);
        book.reader(AnswerOrder.notifications, () => LarkmoorNotificationsManager.instance);
    }
}
