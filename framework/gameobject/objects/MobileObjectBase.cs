using engine.core.gameobject.core;

namespace engine.core.gameobject.objects;

/// <summary>A map object that walks.</summary>
public class MobileObjectBase(int typeId) : ObjectBase(typeId)
{
    public event Action? onAboutToStop;

    /// <summary>Seconds per cell.</summary>
    public virtual float speed { get; set; } = 0.2f;
    public bool isMoving { get; protected set; }

    /// <summary>False when there is no way; the callback is then never called.</summary>
    public virtual bool moveToPosition(
        int x, int y, OnMoveCompleteDelegate? onComplete = null, bool ignoreObjectAtPosition = false, bool isCollision = false) => false;

    public virtual bool moveToTarget(ObjectBase target, OnMoveCompleteDelegate? onComplete = null, bool isCollision = false) => false;

    /// <summary>Ends the walk here and now.</summary>
    public virtual void stopMove(bool success = false)
    {
    }

    /// <summary>Ends the walk after the step in progress.</summary>
    public virtual void stop()
    {
    }

    /// <summary>Ends the walk at once.</summary>
    public virtual void forceStop()
    {
    }

    protected void dispatchAboutToStop() => onAboutToStop?.Invoke();
}
