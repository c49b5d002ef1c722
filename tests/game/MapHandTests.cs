/*
 * Plays pointer, wheel and fingers against a farm and checks where the camera goes and which
 * events are heard. The constructor brings the farm home and sets one starting view. Tests then
 * write to farm.Input and let frames pass, as input takes effect only when a frame runs. Most
 * results are read through Ground, which tells what point of the land lies under a pixel, so they
 * hold whatever the camera does to get there.
 */
using engine.core.events;
using engine.core.world.camera3d;

namespace larkmoor.tests;

/// <summary>How the map feels in the hand.</summary>
public sealed class MapHandTests : IDisposable
{
    private readonly FarmGame farm = new();

    public MapHandTests()
    {
        farm.GoHome();
        GameEventManager.instance.dispatchOnGetUserDataLoadUpdate();
        farm.Run(.2); // the view goes home first
        LookAt(30, 40, 3);
    }

    private ICameraManager Camera => farm.World.controller.camera;

    public void Dispose() => farm.Dispose();

    [Fact]
    public void TheGrabbedPointStaysUnderThePointer()
    {
        farm.Input.At = (700, 300);
        var grabbed = Ground();
        Press();
        for (int i = 1; i <= 10; i++)
        {
            // Moves 23 pixels left and 11 along y in each frame, and checks after each one, so a
            // map that lags behind and catches up later fails too.
            farm.Input.At = (700 - i * 23, 300 + i * 11);
            farm.Frame();
            AssertNear(grabbed, Ground());
        }
    }

    [Theory]
    [InlineData(20)]
    [InlineData(60)]
    [InlineData(144)]
    public void AThrownMapCoastsEquallyFarOnEveryMachine(int framesPerSecond)
    {
        farm.Input.At = (800, 360);
        Press();
        // A quarter of a second at 600 pixels per second, so 150 pixels at any frame rate: 5
        // frames of 30 pixels at 20, 15 frames of 10 at 60.
        for (int i = 1; i <= framesPerSecond / 4; i++)
        {
            farm.Input.At = (800 - i * 600f / framesPerSecond, 360);
            farm.Frame(1f / framesPerSecond);
        }
        var before = Ground(640, 360);
        farm.Input.Held = false;
        for (int i = 0; i < framesPerSecond * 2; i++) farm.Frame(1f / framesPerSecond);
        // Measured at the middle of the screen from the moment of letting go, so the drag itself
        // isn't counted. Two seconds are enough for the map to stop.
        float coasted = Vector3.Distance(before, Ground(640, 360));
        Assert.InRange(coasted, 1.2f, 1.9f);
        Assert.False(farm.World.controller.isDragStarted);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(5)]
    public void TheViewStaysInsideItsBorder(int zoom)
    {
        foreach (var (toX, toY) in new[] { (1200, 0), (-1200, 0), (0, 700), (0, -700), (900, 700), (-900, -700) })
        {
            LookAt(30, 40, zoom);
            // Thirty pulls of up to 600 pixels sideways go far beyond the land, so the border is
            // surely met. The pointer returns to the middle before each new press.
            for (int pull = 0; pull < 30; pull++)
            {
                farm.Input.At = (640, 360);
                Press();
                for (int i = 1; i <= 5; i++)
                {
                    farm.Input.At = (640 + toX * i / 10f, 360 + toY * i / 10f);
                    farm.Frame();
                }
                farm.Input.Held = false;
                farm.Frame();
            }
            farm.Run(1);
            // The clamp answers with the push that would bring the camera back inside; after a
            // second of rest hardly any may be left.
            var push = Camera.clampCameraPosition();
            Assert.True(push.magnitude < .01f, $"{push} outside");
            var seen = Ground(640, 360);
            Assert.InRange(seen.X, -80, 190);
            Assert.InRange(seen.Z, -80, 190);
        }
    }

    [Fact]
    public void ZoomingInKeepsThePlaceUnderThePointerAndStopsAtItsEnds()
    {
        farm.Input.At = (900, 200);
        for (int step = 0; step < 8; step++)
        {
            // Taken anew for each step, as small errors would otherwise add up over eight steps.
            // Eight are more than the zoom has, so the last ones also show that the place holds at
            // the end.
            var place = Ground();
            Wheel(1);
            for (int i = 0; i < 40; i++)
            {
                farm.Frame();
                AssertNear(place, Ground());
            }
        }
        Assert.Equal(8.2f, Camera.getPosition().y, 3);
        for (int step = 0; step < 8; step++)
        {
            Wheel(-1);
            farm.Run(.7);
        }
        Assert.Equal(29, Camera.getPosition().y, 3);
    }

    /// <param name="spread">Pixels by which the fingers part, or come together.</param>
    /// <param name="step">Of the zoom that the fingers passed last; a button goes on from there.</param>
    /// <param name="end">Height to which the camera returns when they let go.</param>
    [Theory]
    [InlineData(300, 2, 10.5f)]
    [InlineData(600, 0, 8.2f)]
    [InlineData(-250, 4, 27)]
    [InlineData(-600, 6, 29)]
    public void TwoFingersZoomAndTheStepsGoAlong(int spread, int step, float end)
    {
        farm.Input.isTouchSupported = true;
        Camera.updateCameraZooms(null, 3, null);
        LookAt(30, 40, 3);
        for (int i = 0; i <= 20; i++)
        {
            // The fingers start 700 pixels apart and move evenly around x = 640. With a spread of
            // 300 they end 1000 apart, with -600 only 100.
            float half = 350 + spread * i / 40f;
            farm.Input.Touches.Clear();
            farm.Input.Touches.AddRange([new Finger(1, new(640 - half, 360)), new Finger(2, new(640 + half, 360))]);
            farm.Frame();
        }
        // Read while the fingers are still down; the height is checked only after they let go and
        // the camera has settled.
        Assert.Equal(step, Camera.curCameraInfo.currentZoomInfo!.stepIndex);
        farm.Input.Touches.Clear();
        farm.Run(1);
        Assert.Equal(end, Camera.getPosition().y, 1);
    }

    [Fact]
    public void ARestingPointerMeansWhatIsThereNow()
    {
        farm.Answer("<field><bench id='7' x='30' y='40'/><bench id='8' x='30' y='41'/></field>");
        ObjectBase front = farm.World.objects.getById(7)!, behind = farm.World.objects.getById(8)!;
        var clicked = new List<ObjectBase?>();
        GameEventManager.instance.onGameFieldObjectMouseClick += clicked.Add;
        farm.Input.Over = front;
        farm.Frame();
        // The pointer itself doesn't move. Only what lies under it changes, and the click must
        // name the bench that is there now, not the one remembered from the frame before.
        farm.World.removeObject(front, false);
        farm.Input.Over = behind;
        farm.Frame();
        Press();
        farm.Input.Held = false;
        farm.Run(.1);
        Assert.Equal([behind], clicked);
    }

    [Fact]
    public void ATapIsNoDragAndADragIsNoTap()
    {
        var heard = new List<string>();
        GameEventManager.instance.onGameFieldObjectMouseDown += _ => heard.Add("press");
        GameEventManager.instance.onGameFieldObjectMouseClick += _ => heard.Add("click");
        GameEventManager.instance.onGameFieldDragStarted += () => heard.Add("drag");
        farm.Input.At = (640, 360);
        Press();
        // One pixel is still a tap, the 120 pixels further down are a drag. After the drag no
        // click may follow, though the button is released in the same way.
        farm.Input.At = (641, 360);
        farm.Frame();
        farm.Input.Held = false;
        farm.Run(.1);
        Press();
        farm.Input.At = (760, 360);
        farm.Frame();
        farm.Input.Held = false;
        farm.Run(.1);
        Assert.Equal(["press", "click", "press", "drag"], heard);
    }

    /// <summary>
    /// The camera is centred by a point on the screen, so the place on the land is converted first.
    /// The duration of 0 and one frame bring it there at once.
    /// </summary>
    private void LookAt(float x, float z, int zoom)
    {
        Camera.centerCameraOnPos(Camera.worldToScreenPoint(new(x, 0, z)), 0, helpZoomIndex: zoom);
        farm.Frame();
    }

    /// <summary>
    /// Leaves the button held. Whoever calls this has to set Held to false and let a frame pass
    /// before the press ends.
    /// </summary>
    private void Press()
    {
        farm.Input.Held = true;
        farm.Frame();
    }

    private void Wheel(float delta) => GameEventManager.instance.dispatchOnMouseWheel(delta);

    private Vector3 Ground() => Camera.screenToCameraView().toTamvikVector3();

    private Vector3 Ground(float x, float y) => Camera.screenToCameraView(x, y).toTamvikVector3();

    private static void AssertNear(Vector3 expected, Vector3 actual) =>
        Assert.True(Vector3.Distance(expected, actual) < .05f, $"{expected} has moved to {actual}");
}
