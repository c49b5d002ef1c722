namespace engine.core.world.camera3d;

/// <summary>What a drag does while the camera moves by itself.</summary>
public enum CameraDragStrategy
{
    IgnoreDrag = 0,
    AllowDrag = 1,
    StopCamera = 2,
}
