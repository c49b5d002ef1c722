/*
 * Tweens position and scale together between the origin of the target's coordinates and the place
 * where the target stood at the start. prepare stores that place and must run before show, which
 * applies each step. Both onCompleted and settle put the target back there, whichever way the
 * animation ran.
 */
namespace larkmoor.utils.animations;

/// <summary>A button of an object's tooltip flies out from the middle while it grows, or back while it shrinks.</summary>
public class BubbleAnimation(bool isAppearing, float time) : TweenAnimation(time)
{
    private const float SCALE_MIN_VALUE = 0;
    private const float SCALE_ORIGIN_VALUE = 1;

    private readonly bool _isAppearing = isAppearing;
    private readonly float _startScale = isAppearing ? SCALE_MIN_VALUE : SCALE_ORIGIN_VALUE;
    private readonly float _endScale = isAppearing ? SCALE_ORIGIN_VALUE : SCALE_MIN_VALUE;
    private Vec2 _startPos = null!;
    private Vec2 _endPos = null!;

    /// <summary>
    /// The back easings leave their range: appearing shoots past the end, vanishing first swings
    /// the other way.
    /// </summary>
    private ZephTween.EaseType animationType => _isAppearing ? ZephTween.EaseType.easeOutBack : ZephTween.EaseType.easeInBack;

    protected override void prepare(IZephObject target)
    {
        var place = new Vec2(target.x, target.y);
        (_startPos, _endPos) = _isAppearing ? (Vec2.zero, place) : (place, Vec2.zero);
    }

    protected override void show(IZephObject target, ZephTween tween)
    {
        target.x = tween.getTweenValue(_startPos.x, _endPos.x, animationType);
        target.y = tween.getTweenValue(_startPos.y, _endPos.y, animationType);
        float scale = tween.getTweenValue(_startScale, _endScale, animationType);
        // The overshoot is wanted for the position only. A scale of 1.1 is cut to 1, and one below
        // 0 cannot turn the button inside out.
        target.scaleX = target.scaleY = MathHelper.Clamp(scale, SCALE_MIN_VALUE, SCALE_ORIGIN_VALUE);
    }

    protected override void onCompleted()
    {
        // The target may be gone by the time the tween ends, but the base completion has to run
        // all the same.
        if (targetLives)
            returnToPlace(_target!);
        base.onCompleted();
    }

    protected override void settle(IZephObject target)
    {
        returnToPlace(target);
        target.scaleX = target.scaleY = _endScale;
    }

    /// <summary>One that has vanished stands where it did, for the next time.</summary>
    private void returnToPlace(IZephObject target)
    {
        // A button at (40, 10) that vanishes ends its tween at (0, 0) with scale 0, and is then
        // put back to (40, 10) unseen.
        var place = _isAppearing ? _endPos : _startPos;
        (target.x, target.y) = (place.x, place.y);
    }
}
