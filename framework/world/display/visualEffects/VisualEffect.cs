namespace engine.core.world.display.visualEffects;

/// <summary>An effect of particles.</summary>
public class VisualEffect : VisualEffectBase
{
    private const int SEED_STEP = 87;

    /// <summary>Makes each playing look different.</summary>
    private sealed class Seeds
    {
        public int last = 1;
    }

    private Action? _loadCallback;

    public VisualEffect(string name, bool alwaysOnTop = false) : base(name) => this.alwaysOnTop = alwaysOnTop;

    public bool alwaysOnTop { get; }
    public IZephObjectParticles? particles { get; private set; }
    public bool isLoaded => particles != null;
    public bool isPlayComplete { get; private set; }

    public override Vec3 position { get => model.getPosition(); set => model.setPosition(value); }
    public override bool isActive { get => model.active; set => model.active = value; }

    public override VisualEffectBase clone() => new VisualEffect(name, alwaysOnTop);

    public override void load(Action? onComplete)
    {
        isPlayComplete = false;
        model ??= GameContext.gameObjectProvider.create3DEmpty("visual_effect_" + name);
        _loadCallback = onComplete;
        if (isLoaded)
        {
            onComplete?.Invoke();
            return;
        }
        string url = ResourcePaths.get3dModelUrl($"effects/{name}/{name}.fbx");
        var resources = GameContext.resourceManager;
        if (resources.hasAsset(url))
            onLoaded(url, resources.getAsset(url).data);
        else
            LoadAgain.untilThere(failed => resources.loadEffect(url, null, onLoaded, _ => failed()), () => !isLoaded && !isPlayComplete && !model.destroyed);
    }

    private void onLoaded(string url, object? data)
    {
        if (isLoaded || data is not IZephObjectParticles source)
            return;
        particles = (IZephObjectParticles)source.clone();
        particles.alwaysOnTop = alwaysOnTop;
        particles.setLayer(World3DLayers.VISUAL_EFFECT); // once: each call adds to the last
        particles.active = true;
        model.addChild(particles);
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

    public override void init()
    {
        if (isPlayComplete || particles == null)
            return;
        particles.randomSeed = (uint)(++GameRoot.single<Seeds>().last * SEED_STEP);
        particles.onAnimationComplete -= complete;
        particles.onAnimationComplete += complete;
    }

    public override void play()
    {
        if (isPlayComplete || particles == null)
            return;
        particles.active = true;
        particles.play();
        if (targetObject is not { } target)
            return;
        if (sticky)
            follow();
        refreshPosition(target);
    }

    protected override void refreshPosition(ObjectBase source)
    {
        if (targetObject is not { view: { } view } target)
            return;
        if (model.parent == null)
        {
            complete();
            return;
        }
        var (x, y, z) = offset == null
            ? new Vec3(target.x + (target.fieldWidth * 0.5f), view.getWorldPosition().y, target.y + (target.fieldHeight * 0.5f))
            : view.localToGlobal(offset);
        model.setWorldPosition(x, y, z);
    }

    public override void stop()
    {
        if (isPlayComplete)
            return;
        isPlayComplete = true;
        forgetTarget();
        model?.parent?.removeChild(model);
    }

    /// <summary>Ends it as if it had played to its end.</summary>
    public void complete()
    {
        particles?.onAnimationComplete -= complete;
        stop();
        dispatchAnimationComplete();
    }
}
