/*
 * Bounces a part by moving the deform factor of its materials from 1 to a strength and back to 1,
 * with two tweens that belong to the look. The second starts when the first ends and takes half as
 * long: a duration of 0.4 gives 0.4 up and 0.2 down. Its end goes through stopAnimation, which
 * tells the waiting handler.
 */
using engine.core.utils.animations;

namespace tamvikwrapper.filters;

/// <summary>Stretches a part upwards and lets it fall back: a bounce lasts one and a half times its duration.</summary>
public abstract class VerticalDeformShader : EngineRenderer
{
    private Action? _onCompleteHandler;

    protected VerticalDeformShader(Part renderer, string shaderName, bool needCopyMaterials) : base(renderer, shaderName, needCopyMaterials) =>
        (srcMode, dstMode, zTest) = (5, 10, 2);

    public float deformFactor { get => number("_DeformFactor"); set => write("_DeformFactor", value); }

    /// <summary>A bounce that is under way counts as over.</summary>
    public override void startAnimation(float strength, float duration, Action? onComplete)
    {
        // Must come before the new handler is stored: it calls the old one and clears the field.
        stopAnimation();
        _onCompleteHandler = onComplete;
        ZephTween.to(
            this, tween => deformFactor = tween.getTweenValue(1, strength, ZephTween.EaseType.easeOutQuad), duration,
            () => ZephTween.to(this, tween => deformFactor = tween.getTweenValue(strength, 1, ZephTween.EaseType.easeOutQuad), duration * .5f, stopAnimation));
    }

    /// <summary>
    /// Leaves the deform factor where the tween had brought it.
    /// </summary>
    public void stopAnimation()
    {
        ZephTween.killAllOf(this);
        var complete = _onCompleteHandler;
        // Cleared before the call, so a handler that starts another bounce keeps the handler it
        // passes, and none is called twice.
        _onCompleteHandler = null;
        complete?.Invoke();
    }

    public override void destroy()
    {
        // Unlike stopAnimation, this drops the handler without calling it.
        ZephTween.killAllOf(this);
        _onCompleteHandler = null;
        base.destroy();
    }
}

public sealed class VerticalDeformAlphaShader(Part renderer, string shaderName, bool needCopyMaterials)
    : VerticalDeformShader(renderer, shaderName, needCopyMaterials), IAlphaLook
{
    public float alpha { get => number("_Alpha"); set => write("_Alpha", value); }
}

public sealed class VerticalDeformCutoffShader(Part renderer, string shaderName, bool needCopyMaterials) : VerticalDeformShader(renderer, shaderName, needCopyMaterials);
