/*
 * Makes one full turn around z in speed seconds, and onCompleted starts the next from the angle
 * then read, until the tween is killed.
 */
namespace engine.core.utils.animations;

/// <summary>Turns the rays behind a prize until it is stopped.</summary>
public class SunRotateAnimation(RotateDirection direction, float speed) : TweenAnimation(speed)
{
    private float _startAngle;

    public override void start(IZephObject obj, Action? onComplete = null, object? completeParams = null)
    {
        ZephTween.killAllOf(obj);
        run(obj, null, null);
    }

    protected override void prepare(IZephObject target) => (_, _, _startAngle) = target.getEulerRotation();

    /// <summary>
    /// From 30 degrees, POSITIVE runs to -330, which looks the same, so the turns join without a
    /// jerk; the linear curve keeps their speed even.
    /// </summary>
    protected override void show(IZephObject target, ZephTween tween) =>
        target.setEulerWorldRotation(0, 0, tween.getTweenValue(_startAngle, _startAngle - (int)direction * 360, ZephTween.EaseType.linear));

    protected override void onCompleted()
    {
        if (targetLives)
            start(_target!);
    }
}
