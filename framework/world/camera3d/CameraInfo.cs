/*
 * Carries the camera's state in one mutable object; position and rotation must be given at
 * creation, the rest may stay unset.
 */
namespace engine.core.world.camera3d;

/// <summary>Where the camera is now.</summary>
public sealed class CameraInfo
{
    public string? name { get; set; }
    public required Vec3 position { get; set; }
    public required Vec3 rotation { get; set; }
    public int fieldOfView { get; set; }
    public ZoomInfo? currentZoomInfo { get; set; }
    public ObjectBase? snapToObject { get; set; }
    public Vec2? snapShift { get; set; }
    /// <summary>
    /// Left unset it is IgnoreDrag, the enum's zero.
    /// </summary>
    public CameraDragStrategy dragStrategy { get; set; }
    public float orthographicSize { get; set; }
}
