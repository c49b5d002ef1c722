using engine.core.gameobject.support;
using engine.core.managers.location;
using engine.core.world.useractions;
using engine.core.world.utils;

namespace engine.core.world;

/// <summary>The map of the current location and everything on it. There is one, for as long as the game runs.</summary>
public abstract partial class World : WorldConfig, IGameUpdatePipeline
{
    protected static readonly Logger logger = Log.getLogger(LogTag.WORLD);

    protected bool _loaded;

    /// <summary>The map takes input since the player's state was here last.</summary>
    private bool _isOpen;

    /// <summary>The map of the last answer stands.</summary>
    public bool isLoaded => _loaded;

    public WorldObjects objects { get; protected set; } = null!;

    /// <summary>What still lies under fog, by object id.</summary>
    public Dictionary<int, PseudoFogItem> objectsFogItems { get; protected set; } = [];
    public WorldController controller { get; protected set; } = null!;
    public WorldMap map { get; protected set; } = null!;
    public WorldUserActionManager actionManager { get; protected set; } = null!;

    /// <summary>The next answer with a map begins from an empty world.</summary>
    public bool forceFieldUpdate { get; set; } = true;

    /// <summary>Objects that the player is still placing: on the map, but not of it.</summary>
    public abstract WorldObjects _ghostObjects { get; protected set; }

    protected abstract Type createPseudoFogItemClassType { get; }

    protected static Location? location => GameContext.gameManager?.locationManager?.currentLocation;

    public virtual void init()
    {
        new Breeze(this).start();
        GameEventManager.instance.onStopGameAction += failedAction =>
        {
            restoreUnfinishedMovedObjects();
            if (failedAction == null)
                actionManager.setDefaultAction();
        };
        GameEventManager.instance.onGetUserDataLoadUpdate += () =>
        {
            _isOpen = true;
            controller.setEnabledWorld(true, "Instance_onGetUserDataLoadUpdate");
            actionManager.setDefaultAction();
        };
    }

    /// <summary>No input until the player's state is here again. A reload may follow another that never came so far.</summary>
    public void shut()
    {
        if (_isOpen)
            controller.setEnabledWorld(false, "reloadGame");
        _isOpen = false;
    }

    // ---- what the kinds of worlds do in their own way ----

    /// <summary>What a pointer on that tile means first.</summary>
    public abstract ObjectBase? getFirstObjectAtPosition(int x, int y);
    public abstract void destroyObjects();
    public abstract void updateFog(bool withLayer = true);
    public abstract void updateLayers(bool force = false, ObjectBase? forObject = null);
    public abstract void addObjectViewToField(ObjectBase o, bool shadowAndDirt = false);
    public abstract void createTestObject();

    // ---- objects come and go ----

    /// <summary>True when the object was new here.</summary>
    public virtual bool registerObject(ObjectBase obj, bool withView = true)
    {
        if (obj.isInWorld)
            return false;
        obj.isInWorld = true;
        if (!objects.Contains(obj))
            WorldObjectsManager.instance.registerObject(obj);
        objects.Add(obj);
        if (withView)
        {
            addObjectViewToField(obj, true);
            GameContext.sound?.registerObject(obj);
        }
        return true;
    }

    public virtual bool unRegisterObject(int id, bool withUpdateLayer = false)
    {
        if (objects.getById(id) is not { } obj)
            return false;
        objects.Remove(obj);
        leaveFog(obj);
        obj.destroy(withUpdateLayer);
        WorldObjectsManager.instance.unRegisterObject(obj);
        GameContext.sound?.unRegisterObject(obj);
        if (!obj.meta.isFog)
            updateFog();
        return true;
    }

    /// <summary>Lets an object fade away, or takes it off at once. It can be found until it is gone, but its place is free from now on.</summary>
    public virtual void removeObject(ObjectBase o, bool withAnimation = true, bool withUpdateLayer = true)
    {
        actionManager.currentAction?.letGo(o);
        map.removeObject(o);
        bool wasInFog = o.fogItem != null;
        leaveFog(o);
        o.inProcessRemoving = true;
        if (wasInFog)
            updateFog();
        if (!withAnimation || o.model is not { } model || o.view is not { } view || o.removeFadeoutTime <= 0)
        {
            takeOff(o, withUpdateLayer);
            return;
        }
        if (o.merge > 0)
        {
            // Drawn together with others it couldn't fade by itself.
            removeObjectViewFromField(o);
            updateLayers(false, o);
            model.active = true;
            addViewToField(view);
        }
        ZephTween.to(
            o, tween => o.alpha = tween.getTweenValue(1, 0, ZephTween.EaseType.linear), o.removeFadeoutTime, () => takeOff(o, true));
    }

    /// <summary>What came out of the fog holds it back no longer.</summary>
    public void leaveFog(ObjectBase obj)
    {
        if (obj.fogItem is not { } item)
            return;
        obj.fogItem = null;
        objectsFogItems.Remove(item.objectID);
        map.giveBackToFog(item);
    }

    /// <summary>While it was fading the server may have given its number to another one.</summary>
    private void takeOff(ObjectBase o, bool withUpdateLayer)
    {
        if (objects.getById(o.objectDBID) == o)
            unRegisterObject(o.objectDBID, withUpdateLayer);
    }

    /// <summary>Puts back what an interrupted placement or move left behind. What the player still holds stays in the hand.</summary>
    public void restoreUnfinishedMovedObjects()
    {
        foreach (var ghost in _ghostObjects.objects.Values.Where(ghost => ghost != actionManager.dragDropManager.dragObject).ToArray())
        {
            removeGhostObject(ghost);
            updateLayers(false, ghost);
        }
        foreach (var obj in objects.objects.Values.Where(obj => obj.moved).ToArray())
        {
            obj.restorePositionState();
            obj.clearHighlight();
            obj.clearFilters();
            obj.objectUI?.hideSelection();
            obj.moved = false;
            updateLayers(false, obj);
        }
    }

    // ---- questions ----

    /// <summary>Open ground of the current location.</summary>
    public virtual bool isInField(int x, int y) => location?.isInGameRegion(x, y) == true && map.isActiveTileFog(x, y);

    public ObjectBase? getObjectMainAtPosition(int x, int y) => map.getTileSafe(x, y)?.lastNonPassable;

    /// <summary>What keeps the object from standing where it is.</summary>
    public virtual ObjectCollisionInfo getObjectsCollisions(ObjectBase? obj)
    {
        var found = new ObjectCollisionInfo();
        if (obj == null)
            return found;
        foreach (var tile in map.tilesUnder(obj))
        {
            if (tile.isFreeToBuild(obj))
                continue;
            var blocker = tile.lastNonPassable;
            if (blocker == null || blocker == obj)
                blocker = tile.objects.Count > 0 ? tile.objects[0] : null;
            if (blocker != null && blocker != obj && !found.contains(blocker))
                found.add(blocker);
        }
        return found;
    }

    public List<WorldMapTile> getSharedTilesForObjects(ObjectBase firstObj, ObjectBase secondObj) =>
        [.. map.tilesUnder(firstObj).Where(tile => tile.objects.Contains(secondObj))];

    /// <summary>Tall things step back while something behind them is pointed out.</summary>
    public void hideAllHighObjects() => letHighObjectsStepBack(true);

    public void showAllHighObjects() => letHighObjectsStepBack(false);

    private void letHighObjectsStepBack(bool value)
    {
        foreach (var obj in objects.getHighObjects())
            obj.stepsBack = value;
    }

    public Vec3 globalToLocal(Vec3 point) => Vec3.zero;
}
