/*
 * Sets up a world of flat pictures: init builds the branches, the map, an empty store of fog items
 * and the controller, then calls the base init. The branches come first, because the controller
 * hangs its tracking plane below them.
 */
namespace engine.core.world;

/// <summary>A world of flat pictures, none of which are merged.</summary>
public abstract class World2D : World
{
    protected override WorldBranches branches => World2DLayers.branches;

    public override void init()
    {
        World2DLayers.initLayers();
        map = new WorldMap(this);
        objectsFogItems = [];
        controller = new World2DController();
        controller.init(this);
        base.init();
    }

    protected override void loadModel(ObjectBase obj) => obj.load2dModel();

    public override void updateLayers(bool force = false, ObjectBase? forObject = null)
    {
    }

    public override void addObjectViewToField(ObjectBase o, bool shadowAndDirt = false)
    {
        // The object is placed on the map even when it has no view to show.
        map.placeObject(o);
        if (o.view is { } view)
            addViewToField(view);
    }

    public override void createTestObject()
    {
    }
}
