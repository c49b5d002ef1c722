using engine.core.actionProcessor.actions.bases;

namespace engine.core.managers.location;

/// <summary>Where the player is.</summary>
public abstract class LocationManager : IGameUpdatePipeline
{
    public virtual Location? currentLocation => null;
    public virtual bool inUndefinedLocation => currentLocation == null;
    public abstract void loadState(GameAction action);
}
