/*
 * Drives the target's alpha between 0 and 1 by easeOutQuad, which is fast at first: a fade in has
 * reached 0.75 at half time.
 */
namespace engine.core.utils.animations;

public class FadeAnimation(bool isAppearing, float time) : TweenAnimation(time)
{
    private const float MIN_ALPHA_VALUE = 0;
    private const float MAX_ALPHA_VALUE = 1;

    private readonly float _startAlpha = isAppearing ? MIN_ALPHA_VALUE : MAX_ALPHA_VALUE;
    private readonly float _endAlpha = isAppearing ? MAX_ALPHA_VALUE : MIN_ALPHA_VALUE;

    protected override void show(IZephObject target, ZephTween tween) =>
        target.alpha = tween.getTweenValue(_startAlpha, _endAlpha, ZephTween.EaseType.easeOutQuad);

    /// <summary>
    /// A killed fade jumps to its end alpha instead of staying half transparent.
    /// </summary>
    protected override void settle(IZephObject target) => target.alpha = _endAlpha;
}
