/*
 * Plays a jump as four tweens in a row, one for each row of STEPS. beginJump starts the first row,
 * onCompleted moves on to the next, and after the last row it counts the jump and decides between
 * another jump and the end. show and settle work from _startPosY, the height at which the target
 * stood when start was called.
 */
using static engine.core.utils.animations.ZephTween;

namespace engine.core.utils.animations;

/// <summary>A button that hops for attention: some jumps, a pause, and again, without end or a number of times.</summary>
public class JumpScaleJumpAnimation(float stepTime, float delay, int maxCountJumpAnimation, int maxCountFullAnimation) : TweenAnimation(stepTime)
{
    /// <summary>Crouch, leap, fall, land. The offset is added to where the button stands.</summary>
    private static readonly Step[] STEPS =
    [
        new(1, 0.85f, 1, 1.15f, EaseType.easeInQuad, 0, 5, EaseType.easeInExpo),
        new(0.85f, 0.8f, 1.15f, 1.2f, EaseType.easeOutQuart, 5, 15, EaseType.linear),
        new(0.8f, 0.85f, 1.2f, 1.15f, EaseType.easeInQuart, 15, 5, EaseType.linear),
        new(0.85f, 1, 1.15f, 1, EaseType.easeOutQuad, 5, 0, EaseType.easeInExpo),
    ];

    private float _startPosY;
    private float _currentDelayAnimation;
    private int _countJumpAnimation;
    private int _countFullAnimation;
    private int _step;

    /// <summary>
    /// A negative maxCountFullAnimation means without end. Otherwise the limit is counted in single
    /// jumps: 2 rounds of 3 jumps allow 6.
    /// </summary>
    private bool mayJump => maxCountFullAnimation < 0 || _countFullAnimation < maxCountFullAnimation * maxCountJumpAnimation;

    public override void start(IZephObject obj, Action? onComplete = null, object? completeParams = null)
    {
        // Killing comes before the fields are set: it settles the target on its old height, which
        // is then read as _startPosY, and tells the former owner through the old _onComplete.
        if (obj == _target || isTweening(obj)) // between two steps it isn't, and still in the air
            killAllOf(obj);
        _target = obj;
        _onComplete = onComplete;
        _startPosY = obj.y;
        _currentDelayAnimation = delay;
        if (mayJump)
            beginJump();
    }

    public override void stop()
    {
        onCancelled();
        base.stop();
    }

    protected override void show(IZephObject target, ZephTween tween)
    {
        var step = STEPS[_step];
        target.scaleX = tween.getTweenValue(step.scaleXStart, step.scaleXEnd, step.scaleEase);
        target.scaleY = tween.getTweenValue(step.scaleYStart, step.scaleYEnd, step.scaleEase);
        // Standing at y = 100, the second row moves it from 105 to 115.
        target.y = _startPosY + tween.getTweenValue(step.offsetYStart, step.offsetYEnd, step.offsetEase);
    }

    protected override void settle(IZephObject target)
    {
        target.scaleX = target.scaleY = 1;
        target.y = _startPosY;
    }

    protected override void onCompleted()
    {
        if (_step < STEPS.Length - 1)
        {
            beginStep(_step + 1, 0);
            return;
        }
        // Jumps within a round follow without a pause. With a delay of 2 and 3 jumps a round, it
        // waits 2 seconds, jumps three times and waits again.
        _currentDelayAnimation = 0;
        _countFullAnimation++;
        if (++_countJumpAnimation == maxCountJumpAnimation)
        {
            _countJumpAnimation = 0;
            _currentDelayAnimation = delay;
        }
        if (mayJump)
            beginJump();
        else
            base.onCompleted();
    }

    private void beginJump()
    {
        if (!targetLives)
            return;
        if (isTweening(_target))
            killAllOf(_target);
        beginStep(0, _currentDelayAnimation);
    }

    private void beginStep(int step, float delay)
    {
        // Set before the tween runs, because show looks up its row through this field.
        _step = step;
        runStep(_animationTime, show, onCompleted, delay, onCancelled);
    }

    /// <summary>
    /// Each row begins with the values the row before it ends on, and the last returns to scale 1
    /// and offset 0; otherwise the target would jerk between steps.
    /// </summary>
    private readonly record struct Step(
        float scaleXStart, float scaleXEnd, float scaleYStart, float scaleYEnd, EaseType scaleEase,
        float offsetYStart, float offsetYEnd, EaseType offsetEase);
}
