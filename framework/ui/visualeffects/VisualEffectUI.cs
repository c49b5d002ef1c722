namespace engine.core.ui.visualeffects;

/// <summary>Particles within the interface.</summary>
public class VisualEffectUI : VisualEffectUIBase
{
    private readonly bool alwaysOnTop;
    private IZephObjectParticles? particles;
    private bool isPlayComplete;
    private Action? loadCallback;

    public VisualEffectUI(string name, bool alwaysOnTop)
    {
        this.name = name;
        this.alwaysOnTop = alwaysOnTop;
        model = GameContext.gameObjectProvider.createUIEmpty("visual_effect_" + name);
    }

    public override Vec3 position { get => model.getPosition(); set => model.setPosition(value); }
    public override bool isActive { get => model.active; set => model.active = value; }

    public override VisualEffectUIBase clone() => new VisualEffectUI(name, alwaysOnTop);

    public override void load(Action? onComplete)
    {
        isPlayComplete = false;
        loadCallback = onComplete;
        string url = ResourcePaths.getUiModelUrl($"effects/{name}/{name}.fbx");
        if (GameContext.resourceManager.hasAsset(url))
            onLoaded(url);
        else
            GameContext.resourceManager.loadEffect(url, null, (_, _) => onLoaded(url));
    }

    private void onLoaded(string url)
    {
        if (particles is null)
        {
            particles = (IZephObjectParticles)((IZephObject)GameContext.resourceManager.getAsset(url).data!).clone();
            particles.alwaysOnTop = alwaysOnTop;
            particles.setLayer(World3DLayers.VISUAL_EFFECT); // once: each call adds to the last
            model.addChild(particles);
            if (targetObject is { loaded: false } target)
            {
                target.onModelLoaded += onTargetLoaded;
                return;
            }
        }
        loadCallback?.Invoke();
    }

    private void onTargetLoaded(ObjectBase target)
    {
        target.onModelLoaded -= onTargetLoaded;
        loadCallback?.Invoke();
    }

    public override void init()
    {
        if (isPlayComplete || particles is null)
            return;
        particles.randomSeed = 87 * ++GameRoot.single<Seed>().value;
        particles.onAnimationComplete -= complete;
        particles.onAnimationComplete += complete;
    }

    public override void play()
    {
        if (isPlayComplete || particles is null)
            return;
        particles.active = true;
        particles.play();
        if (targetObject is null)
            return;
        if (sticky)
            follow();
        refreshPosition(targetObject);
    }

    /// <summary>Ends it before its time.</summary>
    public void complete()
    {
        particles?.onAnimationComplete -= complete;
        stop();
        dispatchAnimationComplete();
    }

    public override void stop()
    {
        if (isPlayComplete)
            return;
        isPlayComplete = true;
        forgetTarget();
        model.parent?.removeChild(model);
    }

    protected override void refreshPosition(ObjectBase? moved)
    {
        if (targetObject is not { view: { } view } target)
            return;
        if (model.parent is null)
        {
            complete();
            return;
        }
        position = offset is null
            ? new Vec3(target.x + target.fieldWidth * 0.5f, view.y, target.y + target.fieldHeight * 0.5f)
            : view.localToGlobal(offset);
    }

    private sealed class Seed
    {
        public uint value = 1;
    }
}
