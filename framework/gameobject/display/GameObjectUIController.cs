namespace engine.core.gameobject.display;

/// <summary>Moves what hangs over map objects along with them.</summary>
public abstract class GameObjectUIController
{
    /// <summary>Nothing hangs over the map while the camera flies.</summary>
    public abstract void hideAllForUpdate();

    public virtual void updateUIItemsPositions() => GameObjectUI.updateUIItemsPositions();
}
