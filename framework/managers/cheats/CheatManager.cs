namespace engine.core.managers.cheats;

/// <summary>What developers may do that players may not.</summary>
public abstract class CheatManager
{
    /// <summary>Everything may be moved, sold and placed, for the making of maps.</summary>
    public bool mapGenerationMode { get; set; }

    /// <summary>The camera stays where it is.</summary>
    public bool fixCameraMode { get; set; }
}
