/*
 * Shifts the target linearly from the position prepare has read, and on cancelling settle puts it
 * back there.
 */
namespace engine.core.utils.animations;

/// <summary>Moves by a distance; a cancelled move goes back.</summary>
public class MoveAnimation(float shiftX, float shiftY, float time) : TweenAnimation(time)
{
    private float _startX;
    private float _startY;

    public override void stop()
    {
        // A completed tween stays listed until the next frame, and killing it would still call
        // onCancelled and send the target back. isTweening is false for it, so a finished move
        // stays where it ended.
        if (_target is not null && ZephTween.isTweening(_target))
            base.stop();
    }

    protected override void prepare(IZephObject target) => (_startX, _startY) = (target.x, target.y);

    protected override void show(IZephObject target, ZephTween tween)
    {
        target.x = tween.getTweenValue(_startX, _startX + shiftX, ZephTween.EaseType.linear);
        target.y = tween.getTweenValue(_startY, _startY + shiftY, ZephTween.EaseType.linear);
    }

    protected override void settle(IZephObject target) => (target.x, target.y) = (_startX, _startY);
}
