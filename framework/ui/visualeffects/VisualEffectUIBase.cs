using engine.core.gameobject.core;

namespace engine.core.ui.visualeffects;

/// <summary>An effect within the interface, at a place of its own or on a map object.</summary>
public abstract class VisualEffectUIBase
{
    /// <summary>It has ended.</summary>
    public event Action<VisualEffectUIBase>? onAnimationComplete;

    /// <summary>What is attached to the interface.</summary>
    public IZephObject model { get; protected set; } = null!;
    public string name { get; protected set; } = "";
    public ObjectBase? targetObject { get; private set; }

    /// <summary>It goes along with the object.</summary>
    public bool sticky { get; private set; }

    /// <summary>In the object's own space; none is the middle of its place.</summary>
    public Vec3? offset { get; private set; }
    public bool inCache { get; set; }
    public bool disableCache { get; set; }
    public abstract Vec3 position { get; set; }
    public abstract bool isActive { get; set; }

    public virtual void load(Action? onComplete) => onComplete?.Invoke();

    public virtual void init()
    {
    }

    public abstract void play();
    public abstract void stop();
    public abstract VisualEffectUIBase clone();

    protected virtual void refreshPosition(ObjectBase? moved)
    {
    }

    /// <summary>For effects that have settings.</summary>
    public void setParams(Json prms)
    {
    }

    public void snapToObject(ObjectBase? value, Vec3? offset = null, bool sticky = true)
    {
        if (value == targetObject)
            return;
        unfollow();
        (targetObject, this.offset, this.sticky) = (value, offset, sticky);
    }

    public void unSnap() => snapToObject(null);

    public void reset()
    {
        stop();
        forgetTarget();
    }

    protected void forgetTarget()
    {
        unfollow();
        (targetObject, offset, sticky) = (null, null, false);
    }

    protected void follow()
    {
        unfollow();
        targetObject?.onPositionChanged += refreshPosition;
        targetObject?.onRotationChanged += refreshPosition;
    }

    private void unfollow()
    {
        targetObject?.onPositionChanged -= refreshPosition;
        targetObject?.onRotationChanged -= refreshPosition;
    }

    protected void dispatchAnimationComplete() => onAnimationComplete?.Invoke(this);
}
