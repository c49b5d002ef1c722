/*
 * Sets up a world of models and keeps the layers that merge its flat parts. init builds the scene
 * branches, the map, the layers and the controller, and calls the base init last. Until then the
 * layer properties are null, whatever their types say. Afterwards updateLayers passes changes on,
 * either for the whole world or with one object named.
 */
using engine.core.world.layers;

namespace engine.core.world;

/// <summary>A world of models. What lies flat is drawn as a few merged meshes, which its layers keep.</summary>
public abstract class World3D : World
{
    private readonly Random _rand = new();

    public TerrainMarksLayer terrainLayer { get; private set; } = null!;
    public ShadowLayer shadowsLayer { get; private set; } = null!;
    public GrassLayer grassLayer { get; private set; } = null!;
    public InactiveLayer staticLayer { get; private set; } = null!;
    public StaticDecorLayer staticDecorLayer { get; private set; } = null!;
    public FogLayer fogLayer { get; private set; } = null!;

    protected override WorldBranches branches => World3DLayers.branches;
    public IZephObject gameField => World3DLayers.field;
    public IZephObject background => World3DLayers.background;

    public override void init()
    {
        // This has to come first: controller.init adds its tracking plane to World3DLayers.world,
        // which fails while there are no branches.
        World3DLayers.initLayers();
        map = new WorldMap(this);
        objectsFogItems = [];
        terrainLayer = new();
        shadowsLayer = new();
        grassLayer = new();
        staticLayer = new();
        staticDecorLayer = new();
        fogLayer = new();
        controller = new World3DController();
        controller.init(this);
        base.init();
    }

    public override void updateLayers(bool force = false, ObjectBase? forObject = null)
    {
        // Only these four are refreshed here; grassLayer and staticLayer are not, so a change that
        // concerns them needs its own call.
        terrainLayer.updateLayer(force, forObject);
        shadowsLayer.updateLayer(force, forObject);
        staticDecorLayer.updateLayer(force, forObject);
        fogLayer.updateLayer(force, forObject);
    }

    protected override void loadModel(ObjectBase obj) => obj.load3dModel();

    /// <summary>A farmer somewhere on the lawn, for developers.</summary>
    public override void createTestObject()
    {
        if (ObjectManager.getMetaByName("farmer_avatar") is not { } meta)
            return;
        var obj = ObjectManager.createNewObjectBase(meta.id);
        obj.init(WorldObjectsManager.instance.getNextFreeId());
        // The upper bound of Next is exclusive, so x and y each fall between 20 and 29.
        obj.setPosition(_rand.Next(20, 30), _rand.Next(20, 30), 0);
        registerObject(obj);
        updateLayers(false, obj);
        obj.setState(1);
    }
}
