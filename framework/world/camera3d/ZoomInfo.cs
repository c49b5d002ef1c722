namespace engine.core.world.camera3d;

/// <summary>One step of the zoom.</summary>
public sealed class ZoomInfo
{
    public ZoomInfo(int stepIndex, float angleX, float y)
    {
        this.stepIndex = stepIndex;
        this.angleX = angleX;
        this.y = y;
    }

    public ZoomInfo(int stepIndex, float orthographicSize)
    {
        this.stepIndex = stepIndex;
        this.orthographicSize = orthographicSize;
    }

    public int stepIndex { get; }

    /// <summary>The pitch of a perspective camera at this step, in degrees.</summary>
    public float angleX { get; }
    public float y { get; }
    public float orthographicSize { get; }
}
