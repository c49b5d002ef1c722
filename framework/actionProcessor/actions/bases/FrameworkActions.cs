/*
 * Gathers the framework's command tables and hands them to a GameActions. The rows that stand here
 * belong to no feature table; the others come from static members of the feature classes, so a new
 * row in one of those tables needs no change here, while a new table needs its own line in
 * registerIn.
 */
using engine.core.actionProcessor.actions.objects;
using engine.core.managers.ads;
using engine.core.managers.analytics;
using engine.core.managers.cheats;
using engine.core.managers.dialogs;
using engine.core.managers.gamepromomanager;
using engine.core.managers.inventory;
using engine.core.managers.location;
using engine.core.managers.notifications;
using engine.core.managers.notify;
using engine.core.managers.taskeventmanager;
using engine.core.managers.taskmanager;

namespace engine.core.actionProcessor.actions.bases;

/// <summary>The framework's commands, a line for each feature that has some.</summary>
internal static class FrameworkActions
{
    /// <summary>
    /// An empty changes list says that nothing of the server's state is changed here; a row without
    /// one, such as REFRESH_DAY_DATA, counts as "could be anything".
    /// </summary>
    private static readonly CommandRow[] core =
    [
        // Does nothing here: it only carries what is pending to the server.
        new(Command.SAVE_GAME)
        {
            // Because the row waits, whenOver runs only after the answer. The callback travels in
            // clientParams, which is never sent; if it is missing or no Action, the cast gives
            // null and nothing is called.
            waits = true, onFriendFarm = true, changes = [], whenOver = static action => (action.clientParams.GetValueOrDefault(GameActionProcessor.AWAITED) as Action)?.Invoke(),
        },
        new(Command.REFRESH_DAY_DATA) { waits = true },
        new(Command.SET_BIRTH_YEAR, action => GameContext.gameManager.userManager.processLocalSetBirthYear(action)) { changes = ["user_birthdate"] },
        new(Command.SYNC_USER_FRIENDS) { waits = true, onFriendFarm = true, changes = [] },
    ];

    public static void registerIn(GameActions actions)
    {
        actions.register(core);
        actions.register(CheatManager.commands);
        actions.register(ObjectCommands.rows);
        actions.register(StorageManager.commands);
        actions.register(ShedManager.commands);
        actions.register(BuildingProgressManager.commands);
        actions.register(AnalyticsManager.commands);
        actions.register(DialogManager.commands);
        actions.register(NotificationsManager.commands);
        actions.register(NotifyManager.commands);
        actions.register(RewardedVideoManager.commands);
        actions.register(GamePromoManager.commands);
        actions.register(LocalizationManager.commands);
        actions.register(TaskCommands.rows);
        actions.register(TaskEventCommands.rows);
    }
}
