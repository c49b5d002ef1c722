using engine.core.input.touches;

namespace engine.core.interfaces;

/// <summary>Pointer, touches and keys of this frame, and what the pointer is over.</summary>
public interface IUserInputProvider
{
    int mousePositionX { get; }
    int mousePositionY { get; }
    Vec3 mousePosition { get; }

    /// <summary>Where the pointer has been since the last frame, up to where it is now: on slow machines it turns corners in between.</summary>
    IReadOnlyList<Vec3> mousePath => [mousePosition];
    float mouseWheelDelta { get; }
    bool isLeftMouseButtonDown { get; }
    bool isLeftMouseButtonHold { get; }
    bool isLeftMouseButtonUp { get; }
    bool isBackButtonDown { get; }

    /// <summary>Something of the interface lies under the pointer, and takes what it does.</summary>
    bool isOverInterface { get; }
    ObjectBase? getObjectUnderMousePointer(World world, bool withTileCheck, List<ObjectBase>? acceptableObjects = null);

    /// <summary>What hides an object from the player, people left out.</summary>
    IReadOnlyList<ObjectBase> getObjectsBefore(ObjectBase obj) => [];
    bool isObjectUnderMousePointer(IZephObject isiObject);
    Vec3 lowestMouseCollision { get; }
    int touchesCount { get; }
    bool isTouchSupported { get; }
    List<IZephTouch> getTouches();
    Vec3 touchesCenterPosition { get; }
}
