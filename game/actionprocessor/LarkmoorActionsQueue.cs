using engine.core.actionProcessor.interfaces;

namespace larkmoor.actionprocessor;

/// <summary>The game's queue: an object waits for one command of a kind, unless the command says otherwise.</summary>
public class LarkmoorActionsQueue : AvatarActionsQueue
{
    public override bool getObjectActionStatus(IQueuedActionObject obj, string actionName) =>
        getQuantityCmdCountWithObject(obj, actionName) == 0 || GameActions.getAction(actionName)?.queuesUp == true;
}
