/*
 * Takes one particle effect through its life: load makes the model and clones the particles, init
 * seeds them and listens for their end, play starts and places them, and stop or complete ends it.
 * Subclasses supply the url, the model and clone. snapToObject ties the effect to a map object and
 * has to come before play, which places it there and, if sticky, starts following. Once
 * isPlayComplete is set, init and play do nothing until load clears it.
 */
namespace engine.core.world.display.visualEffects;

/// <summary>Particles that are seen for a while, at a place of their own or on a map object.</summary>
public abstract class AttachedEffect<TSelf>(string name, bool alwaysOnTop) where TSelf : AttachedEffect<TSelf>
{
    private const int SEED_STEP = 87;

    /// <summary>Makes each playing look different.</summary>
    private sealed class Seeds
    {
        public int last = 1;
    }

    private Action? _loadCallback;

    public event Action<TSelf>? onAnimationComplete;

    /// <summary>Holds the particles, from the first loading on.</summary>
    public IZephObject model { get; private set; } = null!;
    public string name { get; } = name;
    public bool alwaysOnTop { get; } = alwaysOnTop;
    public IZephObjectParticles? particles { get; private set; }
    public bool isLoaded => particles != null;
    public bool isPlayComplete { get; private set; }
    public ObjectBase? targetObject { get; private set; }

    /// <summary>It goes along with its object.</summary>
    public bool sticky { get; private set; }

    /// <summary>From the object's own middle. None: the middle of its footprint.</summary>
    public Vec3? offset { get; private set; }
    public bool inCache { get; set; }
    public bool disableCache { get; set; }

    /// <summary>
    /// Needs a model, so it works only after the first load.
    /// </summary>
    public Vec3 position { get => model.getPosition(); set => model.setPosition(value); }
    public bool isActive { get => model.active; set => model.active = value; }

    // ---- what differs between the map and the interface ----

    public abstract TSelf clone();
    protected abstract string url { get; }
    protected abstract IZephObject makeModel(string name);

    /// <summary>A file that was lost on its way is still wanted a while later.</summary>
    protected virtual bool mayComeLate => true;

    // ---- from its file to its end ----

    public void load(Action? onComplete)
    {
        // Lets a stopped effect be played again. Its model and particles are kept, so a later load
        // finds it loaded and calls back at once.
        isPlayComplete = false;
        model ??= makeModel("visual_effect_" + name);
        // Stored before the asset is asked for, because onLoaded can run within this very call
        // when the asset is already there.
        _loadCallback = onComplete;
        if (isLoaded)
        {
            onComplete?.Invoke();
            return;
        }
        var resources = GameContext.resourceManager;
        if (resources.hasAsset(url))
            onLoaded(url, resources.getAsset(url).data);
        else
            LoadAgain.untilThere(
                failed => resources.loadEffect(url, null, onLoaded, _ => failed()), () => mayComeLate && !isLoaded && !isPlayComplete && !model.destroyed);
    }

    private void onLoaded(string url, object? data)
    {
        // Only the first usable answer counts; data of another type is dropped without a callback.
        if (isLoaded || data is not IZephObjectParticles source)
            return;
        // A clone, because the settings below would otherwise change the asset that other effects
        // are cloned from.
        particles = (IZephObjectParticles)source.clone();
        particles.alwaysOnTop = alwaysOnTop;
        particles.setLayer(World3DLayers.VISUAL_EFFECT); // once: each call adds to the last
        particles.active = true;
        model.addChild(particles);
        // The callback waits for the object's model too, since placing the effect needs the
        // object's view.
        if (targetObject is { loaded: false } target)
            target.onModelLoaded += onTargetLoaded;
        else
            _loadCallback?.Invoke();
    }

    private void onTargetLoaded(ObjectBase target)
    {
        target.onModelLoaded -= onTargetLoaded;
        _loadCallback?.Invoke();
    }

    public virtual void init()
    {
        if (isPlayComplete || particles == null)
            return;
        // The counter belongs to one TSelf, as Seeds is nested in the generic class. It starts at
        // 1, so the first seed is 2 * 87 = 174 and the next 261.
        particles.randomSeed = (uint)(++GameRoot.single<Seeds>().last * SEED_STEP);
        // Taken off before it is added, so a repeated init still leaves one subscription.
        particles.onAnimationComplete -= complete;
        particles.onAnimationComplete += complete;
    }

    public void play()
    {
        if (isPlayComplete || particles == null)
            return;
        particles.active = true;
        particles.play();
        if (targetObject is not { } target)
            return;
        if (sticky)
            follow();
        // Done once even when not sticky: such an effect stays where the object was at this
        // moment.
        refreshPosition(target);
    }

    public void stop()
    {
        if (isPlayComplete)
            return;
        isPlayComplete = true;
        forgetTarget();
        // There is no model yet if it is stopped before its first load.
        model?.parent?.removeChild(model);
    }

    /// <summary>Ends it as if it had played to its end.</summary>
    public void complete()
    {
        particles?.onAnimationComplete -= complete;
        stop();
        // Raised after stop, so listeners find the effect detached and without a target. A plain
        // stop doesn't raise it.
        onAnimationComplete?.Invoke((TSelf)this);
    }

    public void reset()
    {
        stop();
        // stop returns early on an effect that has already ended, and a target snapped since then
        // would remain.
        forgetTarget();
    }

    // ---- its object ----

    public void snapToObject(ObjectBase? value, Vec3? offset = null, bool sticky = true)
    {
        // The same object again changes nothing, not even offset or sticky; call unSnap first to
        // change those.
        if (value != null && value == targetObject)
            return;
        // Must precede the assignment, because it unsubscribes from whatever targetObject holds
        // now.
        unfollow();
        (targetObject, this.offset, this.sticky) = (value, offset, sticky);
    }

    public void unSnap() => snapToObject(null);

    private void forgetTarget()
    {
        unfollow();
        (targetObject, offset, sticky) = (null, null, false);
    }

    private void follow()
    {
        // Keeps a second play from subscribing twice.
        unfollow();
        targetObject?.onPositionChanged += refreshPosition;
        targetObject?.onRotationChanged += refreshPosition;
        targetObject?.onHeightChanged += refreshPosition;
    }

    private void unfollow()
    {
        targetObject?.onPositionChanged -= refreshPosition;
        targetObject?.onRotationChanged -= refreshPosition;
        targetObject?.onHeightChanged -= refreshPosition;
    }

    private void refreshPosition(ObjectBase moved)
    {
        if (targetObject is not { view: { } view } target)
            return;
        // Without a parent the model is no longer shown, so the effect ends here and lets go of
        // its object.
        if (model.parent == null)
        {
            complete();
            return;
        }
        // The map's y is the world's z. An object at 10, 6 with a footprint of 4 by 2 gives x 12
        // and z 7, at the view's height. An offset is in the view's own space and so turns with
        // it.
        var (x, y, z) = offset == null
            ? new Vec3(target.x + (target.fieldWidth * 0.5f), view.getWorldPosition().y, target.y + (target.fieldHeight * 0.5f))
            : view.localToGlobal(offset);
        model.setWorldPosition(x, y, z);
    }
}
