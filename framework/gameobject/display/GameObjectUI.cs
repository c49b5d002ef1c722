using engine.core.gameobject.core;

namespace engine.core.gameobject.display;

/// <summary>What hangs over a map object: outline, icons, tooltips.</summary>
public class GameObjectUI(ObjectBase owner)
{
    protected ObjectBase owner { get; } = owner;

    public virtual bool isSelectionDisplayed => false;

    public virtual void showSelection(uint color)
    {
    }

    public virtual void hideSelection()
    {
    }

    public virtual void updateSelection()
    {
    }

    /// <summary>The object leaves the map.</summary>
    public virtual void cleanUp()
    {
    }

    /// <summary>False when nothing points at the object.</summary>
    public virtual bool updatePointArrowPosition() => false;

    /// <summary>The grid under an object that is being placed goes along.</summary>
    public virtual void updatePlacementGrid()
    {
    }
}
