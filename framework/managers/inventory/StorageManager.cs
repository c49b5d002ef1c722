using engine.core.actionProcessor.actions.bases;

namespace engine.core.managers.inventory;

/// <summary>The barn.</summary>
public abstract class StorageManager : IGameUpdatePipeline
{
    public virtual long storageCurrentSize => 0;
    public abstract void loadState(GameAction action);
}
