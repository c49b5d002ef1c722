using engine.core.actionProcessor.interfaces;
using larkmoor.businesslogic.avatar.controllers;

namespace larkmoor.actionprocessor;

/// <summary>The game's queue: knows which commands may be repeated for one map object.</summary>
public class LarkmoorActionsQueue : AvatarActionsQueue
{
    /// <summary>Every command that a map object can be the target of, and whether several may wait.</summary>
    private static readonly Dictionary<string, bool> REPEATABLE = new()
    {
        [LarkmoorCommand.AVATAR_MOVE] = true,
        [LarkmoorCommand.REMOVE_BUILD] = true,
        [LarkmoorCommand.HIDE_AVATAR] = true,
        [LarkmoorCommand.SET_CURRENT_AVATAR_ITEM] = false,
        [Command.MOVE] = false,
        [Command.RECEIVE_ITEM_FROM_SHED] = false,
        [Command.CREATE] = false,
        [Command.CHANGE_CUSTOMIZE_SKIN] = false,
        [Command.SELL] = false,
        [LarkmoorCommand.PWG_GET_REWARD] = false,
        [Command.SPEED_UP_BY_SPEED_MIXTURE] = false,
        [Command.ADD_ITEM_TO_SHED] = false,
        [Command.SPEED_UP_BY_PREMIUM_CURRENCY] = false,
        [LarkmoorCommand.PWG_SEND_ITEM] = false,
        [LarkmoorCommand.SPEED_UP_BY_SPEED_ITEM2] = false,
        [LarkmoorCommand.SPEED_UP_BY_SPEED_ITEM1] = false,
        [LarkmoorCommand.SPREAD_ITEM_CREATE] = false,
        [LarkmoorCommand.COMPLETE_BUILD] = false,
        [Command.CREATE_BY_VIDEO] = false,
        [Command.PICK] = false,
    };

    public override bool getObjectActionStatus(IQueuedActionObject obj, string actionName)
    {
        if (!REPEATABLE.TryGetValue(actionName, out bool repeatable))
            throw new ArgumentException($"Unknown command: {actionName}");
        return repeatable || getQuantityCmdCountWithObject(obj, actionName) == 0;
    }
}
