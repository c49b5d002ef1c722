namespace engine.core.rewardmanager;

/// <summary>How a reward flies to its place on the HUD.</summary>
public class DropParams
{
    /// <summary>Seconds.</summary>
    public float duration { get; set; }
    public float dropDelay { get; set; }
    public int iconType { get; set; }
    public int icon3dType { get; set; }
}
