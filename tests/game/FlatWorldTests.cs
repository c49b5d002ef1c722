/*
 * Sets up a bare two-dimensional world beside an ordinary farm game and checks the placing of
 * objects, the flat camera and the isometric formula. The constructor starts the farm, then puts
 * the flat world and a camera provider into the static GameContext, and gives the new map the size
 * of the farm's location. Objects are judged by what a tile of that map returns, the camera by the
 * world point in the middle of its view.
 */
using engine.core.world;
using larkmoor.gameobjects.support;
using larkmoor.world;
using tamvikwrapper.providers;
using tamvikwrapper.world;
using tamvikwrapper.world.camera;
using tamvikwrapper.world.camera2d;
using tamvikwrapper.world.camera3d;

namespace larkmoor.tests;

/// <summary>The other kind of world, which no game of this size uses: pictures on a plane.</summary>
public sealed class FlatWorldTests : IDisposable
{
    /// <summary>
    /// Just enough of a world to be used: lookup goes through the map's tiles, while destroying and
    /// fog do nothing, so no test here can rely on either.
    /// </summary>
    private sealed class FlatWorld : World2D
    {
        public override WorldObjects _ghostObjects { get; protected set; } = new LarkmoorWorldObjects();
        protected override Type createPseudoFogItemClassType => typeof(LarkmoorPseudoFogItem);

        public FlatWorld() => objects = new LarkmoorWorldObjects();

        /// <summary>
        /// A place without a tile gives null, the same answer as a tile on which nothing stands.
        /// </summary>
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
        // The farm must be home first, since the size of its current location is read below. The
        // provider and the world are set before init.
        game.GoHome();
        GameContext.classProvider = new TamvikClassProvider(() => new Tamvik2DCameraManager(), () => new Tamvik3DCameraManager());
        GameContext.world = world;
        world.init();
        var home = game.Manager.locationManager.currentLocation;
        world.map.init(home.worldSizeX, home.worldSizeY);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ViewsAndGhostsComeAndGo()
    {
        // Two tiles wide and one high: placed at (30, 20) it also covers (31, 20), the tile asked
        // for below. A lookup at its own corner alone would not show that the width counts.
        var thing = new ObjectBase(0) { meta = new ItemMeta(Json.parse("""{"modelType": "type_2d", "width": 2, "height": 1}""")) };
        thing.init(7);
        thing.setPosition(30, 20, 0);
        world.addGhostObject(thing);
        Assert.Equal(thing, world.getFirstObjectAtPosition(31, 20));
        Assert.Equal(World2DLayers.field, thing.view!.parent);
        world.removeGhostObject(thing, false);
        Assert.Null(world.getFirstObjectAtPosition(31, 20));
        // With false as second argument the object leaves the map but stays in the ghost
        // collection, so it can be registered again further down.
        Assert.True(world._ghostObjects.Contains(thing));

        var picture = GameContext.gameObjectProvider.create2DEmpty("picture");
        World2DLayers.field.addChild(picture);
        World2DLayers.field.removeChild(picture);
        Assert.Null(picture.parent);
        Assert.Same(World2DLayers.tmpInactive2DRoot!.rawData, ((tamvik.Node)picture.rawData!).Parent); // it waits, and is seen nowhere

        world.registerObject(thing);
        // Hiding alone is enough to free the tiles: the object turns inactive and its own corner
        // answers null.
        world.removeObjectViewFromField(thing, hideOnly: true);
        Assert.Equal((false, null), (thing.active, world.getFirstObjectAtPosition(30, 20)));
    }

    private Tamvik2DCameraManager Camera => (Tamvik2DCameraManager)world.controller.camera;

    /// <summary>
    /// Computed anew at each reading, so an assertion after a move sees the new middle.
    /// </summary>
    private Vec3 Middle => Camera.getCurrentWorldCenterPosition();

    [Fact]
    public void TheFlatCameraShowsAPlaceAndMoreOrLessOfIt()
    {
        Assert.Equal((5, 10), (TamvikCameraManager.ZOOM_STEPS[TamvikCameraManager.minZoomStep].orthographicSize, TamvikCameraManager.ZOOM_STEPS[TamvikCameraManager.maxZoomStep].orthographicSize));
        // The camera takes a point of the screen, so the world place is converted first. The
        // duration of 0 lets the next line read the result without running a frame.
        Camera.centerCameraOnPos(Camera.worldToScreenPoint(new Vec3(45, 40, 0)), 0);
        Assert.Equal((45, 40), (MathF.Round(Middle.x, 3), MathF.Round(Middle.y, 3)));

        float before = Camera.curCameraInfo.orthographicSize;
        Camera.cheatZoomDuration = -1; // at once
        Camera.zoomOutToScreenCenter();
        Assert.Equal(before + 1, Camera.curCameraInfo.orthographicSize);
        Assert.True(Camera.isCameraOnBuildingsViewHeight);
        Assert.InRange(Camera.zoomFactor, 1, 2);
        // Zooming to the middle must keep the middle. It is compared to two decimals here, one
        // fewer than after the plain move.
        Assert.Equal((45, 40), (MathF.Round(Middle.x, 2), MathF.Round(Middle.y, 2)));
    }

    /// <summary>Fingers that part bring one nearer to where they are.</summary>
    [Fact]
    public void AHundredPixelsAsideMoveTheViewByTen()
    {
        Camera.baseTouchZoomSpeed = 0.5f;
        var middle = Camera.getScreenCenterPosition();
        Camera.zoomTo(TamvikCameraManager.ZOOM_STEPS[4], Camera.worldToScreenPoint(new Vec3(45, 40, 0)), 0);
        float before = Camera.curCameraInfo.orthographicSize;
        var aim = Camera.screenToCameraView(middle.x + 10, middle.y);
        // Direction -1 times the speed of 0.5 takes 0.5 off the orthographic size. The fingers are
        // 100 pixels right of the middle, and the view's middle lands on what lay 10 pixels right
        // of it, which is why the aim is read before the touch.
        Camera.touchZoom(-1, new Vec3(middle.x + 100, middle.y, 0), middle);
        Assert.Equal(before - 0.5f, Camera.curCameraInfo.orthographicSize, 3);
        Assert.Equal(aim.x, Middle.x, 2);
    }

    [Fact]
    public void AnIsometricDrawingLeansPlaces()
    {
        // Both results fit x + y for the first value and (x - y) * 100 / 200 for the second: (3,
        // 1) gives 4 and 1, (1, 3) gives 4 and -1.
        Assert.Equal((4, 1), Told(IsometricHelper.twoDToIso(3, 1, 200, 100)));
        Assert.Equal((4, -1), Told(IsometricHelper.twoDToIso(new Vec2(1, 3), 200, 100)));

        static (float, float) Told(Vec2 place) => (place.x, place.y);
    }
}
