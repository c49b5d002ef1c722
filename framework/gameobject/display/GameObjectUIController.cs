namespace engine.core.gameobject.display;

/// <summary>Moves what hangs over map objects along with them.</summary>
public abstract class GameObjectUIController
{
    public virtual void updateUIItemsPositions()
    {
    }
}
