using engine.core.actionProcessor.actions.bases;
using engine.core.social;

namespace engine.core.managers.neighbors;

/// <summary>The player's neighbours.</summary>
public abstract class NeighborsManager : IGameUpdatePipeline
{
    public virtual bool isNeighbor(GameUser user) => false;
    public abstract void loadState(GameAction action);
}
