namespace engine.core.managers.levelup;

/// <summary>Takes the player from level to level.</summary>
public abstract class LevelUpManager
{
    /// <summary>A new level is being shown.</summary>
    public virtual bool isInProcess => false;
}
