/*
 * Scales the target evenly between 0 and 1, with a curve chosen by direction, and puts it at its
 * end scale when cancelled.
 */
namespace engine.core.utils.animations;

/// <summary>Grows out of nothing, or shrinks into it.</summary>
public class UnfoldAnimation(bool isAppearing, float time) : TweenAnimation(time)
{
    private const float SCALE_MIN_VALUE = 0;
    private const float SCALE_ORIGIN_VALUE = 1;

    private readonly float _startScale = isAppearing ? SCALE_MIN_VALUE : SCALE_ORIGIN_VALUE;
    private readonly float _endScale = isAppearing ? SCALE_ORIGIN_VALUE : SCALE_MIN_VALUE;

    /// <summary>
    /// The two curves mirror each other: appearing passes 1 by about a tenth near the end, and
    /// disappearing first swells to about 1.1 before it shrinks.
    /// </summary>
    private ZephTween.EaseType animationType { get; } = isAppearing ? ZephTween.EaseType.easeOutBack : ZephTween.EaseType.easeInBack;

    protected override void show(IZephObject target, ZephTween tween) =>
        target.scaleX = target.scaleY = tween.getTweenValue(_startScale, _endScale, animationType);

    protected override void settle(IZephObject target) => target.scaleX = target.scaleY = _endScale;
}
