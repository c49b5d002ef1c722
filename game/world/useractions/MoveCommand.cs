namespace larkmoor.world.useractions;

/// <summary>Tells the server where an object stands now.</summary>
internal static class MoveCommand
{
    public static void enqueue(ObjectBase obj)
    {
        obj.moved = true;
        var queue = GameActionProcessor.instance.actionsQueue;
        queue.removeCommandsForObject(obj, true, true);
        queue.enqueueActionWithObject("move", ObjectBase.getMoveAction(obj), obj);
    }
}
