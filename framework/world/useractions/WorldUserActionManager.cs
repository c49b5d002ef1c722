using engine.core.scenes;

namespace engine.core.world.useractions;

/// <summary>The tool in the player's hand. There is always just one.</summary>
public abstract class WorldUserActionManager(Scene scene, World world)
{
    public Scene scene { get; } = scene;
    public UserActionBase? currentAction { get; private set; }

    /// <summary>Moves what the player has lifted.</summary>
    public DragManager dragDropManager { get; } = new(world);

    /// <summary>Whether only the usual tool would be lost.</summary>
    public virtual bool isHandFree => true;

    public abstract void setDefaultAction();

    /// <summary>Takes another tool; with none the usual one.</summary>
    public virtual void setAction(UserActionBase? tool, ObjectBase? target = null)
    {
        if (tool != null && (tool == currentAction || !tool.enabled))
            return;
        cleanUp();
        if (tool == null)
        {
            setDefaultAction();
            return;
        }
        currentAction = tool;
        tool.init(tool.target ?? target);
        GameEventManager.instance.dispatchOnUserActionChanged(tool);
    }

    /// <summary>Out of a window. All that lies over the map closes, so that the player sees where the thing may stand.</summary>
    public void takeInHand(UserActionBase tool, ObjectBase thing)
    {
        setAction(tool, thing);
        GameContext.windowsManager.closeAll();
    }

    public void cleanUp() => currentAction?.cleanUp();
}
