using engine.core.actionProcessor.actions.bases;
using engine.core.actionProcessor.interfaces;

namespace engine.core.actionProcessor;

/// <summary>All commands of the game, one after another in the order in which they were queued.</summary>
public abstract class ActionsQueue
{
    public bool enable { get; set; }
    public GameAction? actionInSync { get; protected set; }

    /// <summary>True when the command was taken. An idle queue has run its local step by then.</summary>
    public bool enqueueActionWithObject(
        string command, URLVariables? urlVars, IQueuedActionObject? target, int delay = 0, Dictionary<string, object>? clientParams = null,
        string controller = Controller.PROCESS) => false;

    public bool enqueueAction(
        string command, URLVariables? urlVars = null, string controller = Controller.PROCESS, Dictionary<string, object>? clientParams = null) =>
        enqueueActionWithObject(command, urlVars, null, 0, clientParams, controller);

    /// <summary>Whether another command of that name may be queued for the object.</summary>
    public abstract bool getObjectActionStatus(IQueuedActionObject obj, string actionName);

    public bool objectInQueue(IQueuedActionObject obj) => false;

    public int getQuantityCmdCountWithObject(IQueuedActionObject obj, string commandName) => 0;

    public int getObjectTotalCommands(IQueuedActionObject obj) => 0;
}
