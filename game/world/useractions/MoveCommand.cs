namespace larkmoor.world.useractions;

/// <summary>Tells the server where an object stands now. The old place goes along as the new one; nobody reads it.</summary>
internal static class MoveCommand
{
    public static void enqueue(ObjectBase obj)
    {
        string x = text(obj.x), y = text(obj.y), z = text(obj.z);
        obj.moved = true;
        var queue = GameActionProcessor.instance.actionsQueue;
        queue.removeCommandsForObject(obj, true, true);
        queue.enqueueActionWithObject(
            "move",
            new URLVariables
            {
                ["itemID"] = text(obj.objectDBID), ["rotation"] = text(obj.rotation), ["x"] = x, ["y"] = y, ["z"] = z, ["oldx"] = x, ["oldy"] = y,
                ["oldz"] = z, ["scale"] = text(obj.scale),
            },
            obj);
    }

    private static string text(IFormattable value) => value.ToString(null, CultureInfo.InvariantCulture);
}
