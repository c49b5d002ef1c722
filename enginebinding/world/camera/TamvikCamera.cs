/*
 * Passes calls on to the one engine camera and turns the game's Vec3 into the engine's Vector3 and
 * back, keeping no state of its own beyond that reference.
 */
using engine.core.world.camera3d;

namespace tamvikwrapper.world.camera;

/// <summary>The engine's camera as the game sees it.</summary>
public sealed class TamvikCamera(MainCamera engineCamera) : Tamvik3DZephObject(engineCamera), ICamera
{
    public MainCamera engineCamera { get; } = engineCamera;

    public float orthographicSize { get => engineCamera.orthographicSize; set => engineCamera.orthographicSize = value; }

    public Vec3 worldToScreenPoint(Vec3 v) => engineCamera.toScreen(v.toTamvikVector3()).toVec3();

    public Vec3 screenToWorldPoint(Vec3 v) => engineCamera.toWorld(v.toTamvikVector3()).toVec3();
}
