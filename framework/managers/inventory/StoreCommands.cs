namespace engine.core.managers.inventory;

/// <summary>Commands of a store for one kind of item, which their one parameter names.</summary>
internal static class StoreCommands
{
    private const int NOTHING = -1;

    /// <returns>Whether the command was taken.</returns>
    public static bool send(string command, string parameter, ItemMeta meta, IQueuedActionObject store) =>
        GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(command, new URLVariables(parameter, $"{meta.id}"), store);

    /// <summary>The id of an item that exists.</summary>
    public static int itemOf(GameAction action, string parameter) =>
        NumberHelper.TryIntParse(action.urlVars[parameter] ?? "", out int id) && ObjectManager.hasItemMeta(id) ? id : NOTHING;
}
