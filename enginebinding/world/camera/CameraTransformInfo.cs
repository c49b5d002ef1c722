namespace tamvikwrapper.world.camera;

/// <summary>Where a movement of the camera began and where it ends. A target that is no number leaves that way as it is.</summary>
public sealed class CameraTransformInfo
{
    public float x;
    public float y;
    public float z;
    public float angleX;
    public float orthographicSize;
    public float newX = float.NaN;
    public float newY = float.NaN;
    public float newZ = float.NaN;
    public float newAngleX;
    public float newOrthographicSize;

    /// <summary>The place that stays where it is on the screen while the camera moves.</summary>
    public Vector3? smoothZoomVector3D;

    public void forgetTargets()
    {
        newX = newY = newZ = float.NaN;
        smoothZoomVector3D = null;
    }
}
