/*
 * Keeps the objects, the map and the render layers of the current location in step. init creates
 * the object store, the action manager and the bed layer and gives FarmFacts its queries before
 * the base initialisation runs. Adding an object enters it on the map, in the scene and in the
 * layers that suit it, and removing it clears those layers again. destroyObjects empties the world
 * and leaves fresh stores behind. The bed layer is declared here, so each override that handles
 * layers has to serve it too.
 */
using engine.core.world.display.render;
using larkmoor.gameobjects.support;
using larkmoor.managers.location;
using larkmoor.world.layers;
using larkmoor.world.useractions;

namespace larkmoor.world;

/// <summary>The farm, and every island that the player travels to.</summary>
public class LarkmoorWorld : World3D
{
    public override WorldObjects _ghostObjects { get; protected set; } = new LarkmoorWorldObjects();

    /// <summary>The soil of the garden beds.</summary>
    public BedLayer bedLayer { get; private set; } = null!;

    protected override Type createPseudoFogItemClassType => typeof(LarkmoorPseudoFogItem);

    public override void init()
    {
        // Set before base.init, so that whatever it calls already finds the farm's own store,
        // action manager and bed layer.
        objects = new LarkmoorWorldObjects();
        actionManager = new LarkmoorWorldUserActionManager(GameContext.scene, this);
        bedLayer = new();
        tellTheRules();
        base.init();
    }

    private void tellTheRules()
    {
        // FarmFacts receives functions and not numbers, so each question is answered from the
        // state at the moment of asking.
        var facts = FarmFacts.instance;
        facts.placedUnder = WorldObjectsManager.instance.getWorldObjectsCountByTypeId;
        facts.placedAway = WorldObjectsManager.instance.getCountElsewhere;
        // Reads objects anew on each call and so follows the store that destroyObjects puts in
        // place. A missing object, or one that is no IDependecyObject, counts as an unmet
        // dependency.
        facts.dependencyOf = item => (objects.getFirstByTypeID(item.dependencyObjectType) as IDependecyObject)?.getStatus(item) == true;
        facts.placedNamed = name => objects.countByItemName(name);
        // Counts creations still waiting in the queue; with no queue the answer is 0.
        facts.creationsOf = name => GameContext.gameManager.gameActionProcessor.actionsQueue?.countWithParameter("className", name) ?? 0;
    }

    /// <summary>
    /// An avatar on the tile comes before whatever else stands there, and a position without a tile
    /// gives null.
    /// </summary>
    public override ObjectBase? getFirstObjectAtPosition(int x, int y) =>
        (ObjectBase?)AvatarManager.instance.getAllAvatars().Find(avatar => avatar.x == x && avatar.y == y) ?? map.getTileSafe(x, y)?.firstObject;

    // ---- views ----

    public override void addObjectViewToField(ObjectBase o, bool shadowAndDirt = false)
    {
        map.placeObject(o);
        // The ground layers are filled only on request, whereas removal clears them in every case.
        if (shadowAndDirt)
        {
            shadowsLayer.addObject(o);
            terrainLayer.addObject(o);
            grassLayer.addObject(o);
            bedLayer.addObject(o);
        }
        if (o.view is { } view)
            addViewToField(view);
        // Without a location there is no merge group to ask for, so the object stays out of the
        // merged layers.
        if (o.merge <= MergeType.NONE || location is not { } here)
            return;
        string group = here.getMergeGroup(o);
        switch (o.merge)
        {
            case MergeType.FOG: fogLayer.addObject(o, group); break;
            case MergeType.ALWAYS: staticDecorLayer.addObject(o, group); break;
            default: staticLayer.addObject(o, group); break;
        }
    }

    public override void removeObjectViewFromField(ObjectBase o, bool hideOnly = false)
    {
        base.removeObjectViewFromField(o, hideOnly);
        shadowsLayer.removeObject(o);
        terrainLayer.removeObject(o);
        grassLayer.removeObject(o);
        bedLayer.removeObject(o);
        if (o.merge <= MergeType.NONE || location is not { } here)
            return;
        string group = here.getMergeGroup(o);
        // The merge type isn't consulted here: these three are all the layers that
        // addObjectViewToField can choose from.
        staticLayer.removeObject(o, group);
        staticDecorLayer.removeObject(o, group);
        fogLayer.removeObject(o, group);
    }

    public override void updateLayers(bool force = false, ObjectBase? forObject = null)
    {
        base.updateLayers(force, forObject);
        // The base class cannot know this layer, and without this call the soil would not follow
        // an update.
        bedLayer.updateLayer(force, forObject);
    }

    public override void destroyObjects()
    {
        logger.info("Destroying all field objects");
        GameContext.gameManager.dropManager?.removeAllDrop();
        terrainLayer.removeAll();
        shadowsLayer.removeAll();
        grassLayer.removeAll();
        staticLayer.removeAll();
        bedLayer.removeAll();
        staticDecorLayer.removeAll();
        fogLayer.removeAll();
        // The loop runs over a copy, because destroying an object may change the dictionary.
        foreach (var obj in objects.objects.Values.ToArray())
        {
            // Destroying one object may already have destroyed another that is still in the copy.
            if (!obj.destroyed)
                CallbackGuard.call(() => obj.destroy());
        }
        // Replaced only after the loop, so that objects still find their old store while they are
        // being destroyed.
        objects = new LarkmoorWorldObjects();
        objectsFogItems = [];
        AvatarManager.instance.removeAllAvatars();
        map.clear();
        WorldObjectsManager.instance.reset();
        _loaded = false;
    }

    // ---- fog ----

    /// <summary>The farm and the Christmas park have none.</summary>
    public override void updateFog(bool withLayer = true)
    {
        if (location is not { } here || GameContext.gameManager.locationManager.inHomeLocation || here == LarkmoorGameLocations.FIR_TREE_LOCATION)
            return;
        map.updateWorldFog();
        // The copy settles which items open before the first one does, so openFog may change
        // objectsFogItems meanwhile.
        foreach (var item in objectsFogItems.Values.Where(item => item.canOpenFog).ToArray())
            item.openFog();
        makeWorldFogObjects();
        if (withLayer)
            updateLayers();
    }
}
