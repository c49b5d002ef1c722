using engine.core.gameobject.core;

namespace engine.core.world.useractions;

/// <summary>A tool for the map: what a press, a click and a hover mean.</summary>
public abstract class UserActionBase
{
    public bool destroyed { get; protected set; }
    public ObjectBase? target { get; set; }
    public virtual bool enabled => true;
    public virtual bool needShowCancelMovie => false;
    public virtual bool isInteractWithTooltip => false;
    public abstract bool canDragField { get; }
    public virtual bool allowMultiTouch => true;

    public virtual void init(ObjectBase? target) => this.target = target;

    public virtual void cleanUp() => destroyed = true;

    public virtual bool isAllowedForAction(ObjectBase? obj) => obj != null && enabled;

    protected abstract bool hasCollisions(bool moveAvatar);

    public virtual void onObjectOver(ObjectBase? obj)
    {
    }

    public virtual void onObjectOut(ObjectBase? obj)
    {
    }

    public virtual void onMouseDown(Vec3 clickPosition, ObjectBase? obj)
    {
    }

    public virtual void onSceneClick(Vec3 clickPosition, ObjectBase? obj)
    {
    }

    public virtual void onMouseUp()
    {
    }
}
