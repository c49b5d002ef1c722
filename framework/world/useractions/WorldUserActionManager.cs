using engine.core.gameobject.core;

namespace engine.core.world.useractions;

/// <summary>The tool in the player's hand.</summary>
public abstract class WorldUserActionManager
{
    public UserActionBase? currentAction { get; protected set; }

    public abstract void setDefaultAction();

    public virtual void setAction(UserActionBase tool, ObjectBase? target = null)
    {
    }
}
