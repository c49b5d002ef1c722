namespace engine.core.world.display.visualEffects;

/// <summary>Something to see for a while, at a place of its own or on a map object.</summary>
public abstract class AttachedEffect<TSelf>(string name) where TSelf : AttachedEffect<TSelf>
{
    public event Action<TSelf>? onAnimationComplete;

    /// <summary>What is shown.</summary>
    public IZephObject model { get; protected set; } = null!;
    public string name { get; protected set; } = name;
    public ObjectBase? targetObject { get; private set; }

    /// <summary>It goes along with its object.</summary>
    public bool sticky { get; private set; }

    /// <summary>From the object's own middle. None: the middle of its footprint.</summary>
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
    public abstract TSelf clone();

    protected virtual void refreshPosition(ObjectBase moved)
    {
    }

    public void snapToObject(ObjectBase? value, Vec3? offset = null, bool sticky = true)
    {
        if (value != null && value == targetObject)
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

    protected void unfollow()
    {
        targetObject?.onPositionChanged -= refreshPosition;
        targetObject?.onRotationChanged -= refreshPosition;
    }

    protected void dispatchAnimationComplete() => onAnimationComplete?.Invoke((TSelf)this);
}
