namespace engine.core.managers.drop;

/// <summary>Shows what a command gives or takes as icons that fly.</summary>
public abstract class DropManager
{
    /// <summary>Rewards of an answer are flying: windows that can wait do.</summary>
    public bool dropInProgress { get; set; }
}
