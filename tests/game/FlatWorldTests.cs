using engine.core;
using engine.core.gameobject.core;
using engine.core.gameobject.generates;
using engine.core.rules;
using engine.core.world;
using larkmoor.gameobjects.support;
using larkmoor.world;
using tamvikwrapper.providers;
using tamvikwrapper.world.camera3d;

namespace larkmoor.tests;

/// <summary>The other kind of world, which no game of this size uses: pictures on a plane.</summary>
public sealed class FlatWorldTests : IDisposable
{
    private sealed class FlatWorld : World2D
    {
        public override WorldObjects _ghostObjects { get; protected set; } = new LarkmoorWorldObjects();
        protected override Type createPseudoFogItemClassType => typeof(LarkmoorPseudoFogItem);

        public FlatWorld() => objects = new LarkmoorWorldObjects();

        public override ObjectBase? getFirstObjectAtPosition(int x, int y) => map.getTileSafe(x, y)?.firstObject;

        public override void destroyObjects()
        {
        }

        public override void updateFog(bool withLayer = true)
        {
        }
    }

    private readonly FarmGame game = new();
    private readonly FlatWorld world = new();

    public FlatWorldTests()
    {
        game.GoHome();
        GameContext.classProvider = new TamvikClassProvider(() => new Tamvik3DCameraManager(), () => new Tamvik3DCameraManager());
        GameContext.world = world;
        world.init();
        var home = game.Manager.locationManager.currentLocation;
        world.map.init(home.worldSizeX, home.worldSizeY);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ViewsAndGhostsComeAndGo()
    {
        var thing = new ObjectBase(0) { meta = new ItemMeta(Json.parse("""{"modelType": "type_2d", "width": 2, "height": 1}""")) };
        thing.init(7);
        thing.setPosition(30, 20, 0);
        world.addGhostObject(thing);
        Assert.Equal(thing, world.getFirstObjectAtPosition(31, 20));
        Assert.Equal(World2DLayers.field, thing.view!.parent);
        world.removeGhostObject(thing, false);
        Assert.Null(world.getFirstObjectAtPosition(31, 20));
        Assert.True(world._ghostObjects.Contains(thing));

        world.registerObject(thing);
        world.removeObjectViewFromField(thing, hideOnly: true);
        Assert.Equal((false, null), (thing.active, world.getFirstObjectAtPosition(30, 20)));
    }
}
