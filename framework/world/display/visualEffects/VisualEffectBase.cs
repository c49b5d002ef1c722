using engine.core.gameobject.core;

namespace engine.core.world.display.visualEffects;

/// <summary>Something that happens on the map for a while: dust, a ripple, leaves, smoke.</summary>
public abstract class VisualEffectBase(string name)
{
    public event Action<VisualEffectBase>? onAnimationComplete;

    /// <summary>What is shown in the world.</summary>
    public IZephObject model { get; protected set; } = null!;

    /// <summary>Also the name of its file.</summary>
    public string name { get; } = name;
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
    public abstract VisualEffectBase clone();

    protected virtual void refreshPosition(ObjectBase source)
    {
    }

    public void snapToObject(ObjectBase? obj, Vec3? offset = null, bool sticky = true)
    {
        if (obj != null && obj == targetObject)
            return;
        unfollow();
        (targetObject, this.offset, this.sticky) = (obj, offset, sticky);
    }

    public void unSnap() => snapToObject(null);

    public void reset()
    {
        stop();
        forgetTarget();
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

    protected void forgetTarget()
    {
        unfollow();
        (targetObject, offset, sticky) = (null, null, false);
    }

    protected void dispatchAnimationComplete() => onAnimationComplete?.Invoke(this);
}
