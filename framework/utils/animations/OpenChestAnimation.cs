/*
 * Chains two tweens on one target: a leap of 0.5 in y, then a sideways shake. The owner's callback
 * waits for the second.
 */
namespace engine.core.utils.animations;

/// <summary>A chest that leaps up, stays there and shakes before it opens.</summary>
public class OpenChestAnimation(float jumpAnimationTime, float yoyoAnimationTime, float yoyoAnimationForce) : TweenAnimation(jumpAnimationTime)
{
    private const float JUMP_HEIGHT = 0.5f;

    private float _startX;
    private float _startY;

    protected override void prepare(IZephObject target) => (_startX, _startY) = (target.x, target.y);

    protected override void show(IZephObject target, ZephTween tween) =>
        target.y = tween.getTweenValue(_startY, _startY + JUMP_HEIGHT, ZephTween.EaseType.easeOutQuart);

    protected override void onCompleted()
    {
        // The base method is not called here, since it would tell the owner before the shake.
        if (targetLives)
            runStep(yoyoAnimationTime, shake, onShaken, 0, onCancelled);
    }

    /// <summary>
    /// Start and end are the same, so x swings around _startX by up to 2.5 times the force and ends
    /// exactly on it.
    /// </summary>
    private void shake(IZephObject target, ZephTween tween) =>
        target.x = tween.getTweenValue(_startX, _startX, ZephTween.EaseType.yoyo, yoyoAnimationForce);

    private void onShaken()
    {
        if (targetLives)
            _onComplete?.Invoke();
    }
}
