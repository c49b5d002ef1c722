using engine.core.input.touches;
using engine.core.world;

namespace larkmoor.tests;

/// <summary>A mouse that a test moves and presses. What it is over, the test says.</summary>
public sealed class FarmInput : IUserInputProvider
{
    private bool wasDown;

    public (float X, float Y) At { get; set; }
    public bool Held { get; set; }
    public ObjectBase? Over { get; set; }
    public List<IZephTouch> Touches { get; } = [];

    /// <summary>What hides whatever one asks for.</summary>
    public IReadOnlyList<ObjectBase> Before { get; set; } = [];

    public int mousePositionX => (int)At.X;
    public int mousePositionY => (int)At.Y;
    public Vec3 mousePosition => new(At.X, At.Y, 0);
    public float mouseWheelDelta { get; set; }
    public bool isLeftMouseButtonDown => Held && !wasDown;
    public bool isLeftMouseButtonHold => Held;
    public bool isLeftMouseButtonUp => !Held && wasDown;
    public bool isBackButtonDown => false;
    public bool isOverInterface => false;
    public int touchesCount => Touches.Count;
    public bool isTouchSupported { get; set; }
    public Vec3 touchesCenterPosition => mousePosition;
    public Vec3 lowestMouseCollision => GameContext.world.controller.camera.screenToCameraView();

    public ObjectBase? getObjectUnderMousePointer(World world, bool withTileCheck, List<ObjectBase>? acceptableObjects = null) => Over;
    public IReadOnlyList<ObjectBase> getObjectsBefore(ObjectBase obj) => Before;
    public bool isObjectUnderMousePointer(IZephObject isiObject) => false;
    public List<IZephTouch> getTouches() => Touches;

    /// <summary>The frame is over; what was pressed in it is no longer new.</summary>
    public void EndFrame() => wasDown = Held;
}
