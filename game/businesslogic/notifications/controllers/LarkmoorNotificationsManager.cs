using engine.core.managers.notifications;

namespace larkmoor.businesslogic.notifications.controllers;

/// <summary>The farm calls the player back: when the farmer has rested, and after some days away.</summary>
public sealed class LarkmoorNotificationsManager : NotificationsManager
{
    public const string MAX_ENERGY_TYPE = "max_energy_notification";

    /// <summary>The tag of the reminders that start with the game.</summary>
    public const string BACK_IN_GAME_TYPE = "back_in_game_notification";

    public static LarkmoorNotificationsManager instance => GameRoot.single<LarkmoorNotificationsManager>();

    public void addNotification(int timeDelaySec, string type) =>
        addNotification(type, new ParametersCollection { ["timeDelaySec"] = timeDelaySec });

    public override void loadState(GameAction action)
    {
        var before = added;
        base.loadState(action);
        if (!NumberHelper.BoolParse(action.urlVars.GetValueOrDefault("first_request") ?? ""))
            return;
        // What the farm has told already is newer than what the last game left.
        foreach (var waiting in before)
            addNotification((int)(waiting.time - Date.now.seconds), waiting.type);
        foreach (string type in getNotificationTypesByTag(BACK_IN_GAME_TYPE))
            addNotification(getNotificationConfigByType(type)!.timeDelaySec, type);
    }
}
