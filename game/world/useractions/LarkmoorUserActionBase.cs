using engine.core.managers.cheats;
using larkmoor.gameobjects.display;

namespace larkmoor.world.useractions;

/// <summary>What all tools of the farm have in common.</summary>
public abstract class LarkmoorUserActionBase : UserActionBase
{
    protected static GameShopUtils shop => GameContext.gameShopUtils;
    protected static ActionsQueue commands => GameActionProcessor.instance.actionsQueue;

    /// <summary>A tutorial or a scene that holds the camera keeps it.</summary>
    public override bool canDragField => !GameContext.gameManager.tutorManager.tutorIsActive && !CameraScenes.instance.isOn;

    protected static LarkmoorGameObjectUI? uiOf(ObjectBase? obj) => obj?.objectUI as LarkmoorGameObjectUI;

    /// <summary>Whether the player can do something with the object at all: it is there, it is his, and on open land.</summary>
    protected static bool isWithinReach(ObjectBase? obj) =>
        obj is { destroyed: false, delayDestroyed: false, isAllowedForSelect: true } && isOwnFarm
        && (obj.isAccessibleOutExtension || (obj.isAccessibleByPassable && (obj.isInField || CheatManager.isMakingMaps)));

    /// <summary>Holds the camera still while the hand does something else, unless somebody else holds it.</summary>
    protected void letDragField(bool value)
    {
        if (canDragField)
            _world.controller.isDragEnabled = value;
    }

    // ---- the end ----

    protected bool _wasStopped { get; private set; }

    /// <summary>Leaves the world as if the tool had never been there. It runs once, however the tool ends.</summary>
    protected virtual void restoreWorldState()
    {
    }

    /// <summary>The tool has done its work.</summary>
    public void stopTool()
    {
        if (_wasStopped || destroyed)
            return;
        _wasStopped = true;
        restoreWorldState();
        _manager.setDefaultAction();
    }

    public override void cleanUp()
    {
        if (destroyed)
            return;
        if (!_wasStopped)
            restoreWorldState();
        base.cleanUp();
    }

    // ---- what stands in the way ----

    protected override bool hasCollisions(bool moveAvatar)
    {
        if (destroyed)
            return true;
        if (target is not { } placed)
            return false;
        var collisions = _world.getObjectsCollisions(placed);
        if (isBaseTutorCompleted)
        {
            foreach (var walker in collisions.collisions.OfType<CharacterObjectBase>())
                askToStepAside(walker, placed);
        }
        if (collisions.isPresent && collisions.compare(_lastCollisions))
            return true;
        clearLastCollisions();
        if (collisions.isEmpty)
        {
            placed.clearFilters();
            placed.objectUI?.showSelection(ALLOWED_COLOR);
            return false;
        }
        _lastCollisions = collisions;
        foreach (var blocker in collisions.collisions)
            blocker.objectUI?.showSelection(REFUSED_COLOR);
        paintRefused(placed);
        return true;
    }

    private void askToStepAside(CharacterObjectBase walker, ObjectBase placed)
    {
        bool isAvatar = walker == AvatarManager.instance.currentAvatar;
        if (walker.workInProgress != null || !(walker.meta.isPet || (isAvatar && !AvatarManager.instance.hasAvatarActionInQueue())))
            return;
        int radius = Math.Max(placed.baseWidth, placed.baseHeight) + 1;
        if (_world.map.getOutwardFreePosAroundPoint(walker.x, walker.y, radius, walker) is not { } aside)
            return;
        walker.moveToPosition(aside.x, aside.y, (success, _, _) =>
        {
            if (success)
                hasCollisions(true);
        });
    }

    // ---- questions before something is gone ----

    protected static void askToSell(ObjectBase obj) =>
        ask(shop.getSellObjectMessage(obj.meta, 0, 1), () => enqueue("sell", obj, ("itemID", obj.objectDBID), ("className", obj.itemName)));

    protected static void askToStore(ObjectBase obj) =>
        ask(
            StringHelper.TryFormat(GameContext.text["msgAreYouShureAddToShed"], obj.description),
            () => enqueue("add_item_to_shed", obj, ("itemID", obj.objectDBID), ("className", obj.itemName)));

    private static void ask(string question, Action onYes) =>
        MessageBoxUtil.showWarning(question, GameContext.text["btnYes"], onYes, GameContext.text["btnNo"]);

    protected static bool enqueue(string command, ObjectBase obj, params ReadOnlySpan<(string name, object value)> parameters)
    {
        var values = new URLVariables();
        foreach (var (name, value) in parameters)
            values[name] = Convert.ToString(value, CultureInfo.InvariantCulture);
        return commands.enqueueActionWithObject(command, values, obj);
    }
}
