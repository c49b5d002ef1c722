using engine.core.actionProcessor.actions.bases;

namespace engine.core.managers.notifications;

/// <summary>Reminders that the device shows while the game is away.</summary>
public abstract class NotificationsManager : IGameUpdatePipeline
{
    public abstract void createAllNotifications();
    public abstract void cancelAllNotification();
    public abstract void loadState(GameAction action);
}
