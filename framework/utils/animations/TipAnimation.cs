/*
 * Enlarges the target by 0.4 in both directions, then sets it back to its former scale at once and
 * tells the owner.
 */
namespace engine.core.utils.animations;

/// <summary>Swells for a moment to be noticed. One that is moving already is noticed enough.</summary>
public class TipAnimation() : TweenAnimation(0.5f)
{
    private const float GROWTH = 0.4f;

    private float _prevScaleX;
    private float _prevScaleY;

    public override void start(IZephObject obj, Action? onComplete = null, object? completeParams = null)
    {
        // Starting in the middle of a swell would read the swollen scale as the one to return to.
        // A start that is passed over does not keep its onComplete either.
        if (!ZephTween.isTweening(obj))
            run(obj, onComplete, null);
    }

    protected override void prepare(IZephObject target) => (_prevScaleX, _prevScaleY) = (target.scaleX, target.scaleY);

    protected override void show(IZephObject target, ZephTween tween)
    {
        // From scale 1 this goes to 1.4, by way of about 1.44, as easeOutBack overshoots by a
        // tenth.
        target.scaleX = tween.getTweenValue(_prevScaleX, _prevScaleX + GROWTH, ZephTween.EaseType.easeOutBack);
        target.scaleY = tween.getTweenValue(_prevScaleY, _prevScaleY + GROWTH, ZephTween.EaseType.easeOutBack);
    }

    protected override void onCompleted()
    {
        if (!targetLives)
            return;
        (_target!.scaleX, _target.scaleY) = (_prevScaleX, _prevScaleY);
        base.onCompleted();
        _target = null;
    }
}
