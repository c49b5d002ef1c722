namespace larkmoor.world.useractions;

/// <summary>A real object takes the place of the prototype that the player held over the map.</summary>
internal static class ObjectCopies
{
    public static ObjectBase makeOf(ObjectBase ghost)
    {
        var copy = ObjectManager.createNewObjectBase(ghost.meta.id);
        copy.init(WorldObjectsManager.instance.getNextFreeId());
        copy.loadPosition(ghost.rotation, ghost.x, ghost.y, ghost.z, ghost.scale);
        copy.setState(0);
        return copy;
    }

    /// <summary>Lets a copy fall to where the prototype hangs. It takes its tiles at once, so that nothing else is put there.</summary>
    public static ObjectBase drop(ObjectBase ghost, Action<ObjectBase> onLanded)
    {
        var copy = makeOf(ghost);
        GameContext.world.addGhostObject(copy);
        copy.lift();
        copy.drop(_ =>
        {
            GameContext.sound?.playSound(copy.soundPut);
            onLanded(copy);
        });
        return copy;
    }

    public static void enqueue(string command, ObjectBase copy)
    {
        var values = new URLVariables
        {
            ["x"] = text(copy.x), ["y"] = text(copy.y), ["z"] = text(copy.z), ["rotation"] = text(copy.rotation), ["className"] = copy.itemName,
        };
        if (copy.scale != 1)
            values["scale"] = text(copy.scale);
        if (!GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(command, values, copy))
            GameContext.world.removeGhostObject(copy);
    }

    private static string text(IFormattable value) => value.ToString(null, CultureInfo.InvariantCulture);
}
