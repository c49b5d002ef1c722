/*
 * Writes a number running from countStart to countEnd into a text field, through the format string
 * msg, and touches the text only when the whole number changes.
 */
namespace engine.core.utils.animations;

/// <summary>Runs a number within a text.</summary>
public class CounterTextAnimation(string msg, long countStart, long countEnd) : TweenAnimation(0.5f)
{
    private int _prevValue;

    protected override bool targetLives => _target is ITextFieldZephObject { destroyed: false };

    /// <summary>
    /// No cancel callback is passed, so a killed counter neither tells its owner nor jumps to its
    /// end.
    /// </summary>
    public override void start(IZephObject obj, Action? onComplete = null, object? completeParams = null) => run(obj, onComplete, null);

    public override void stop()
    {
        _onComplete = null;
        base.stop();
    }

    protected override void show(IZephObject target, ZephTween tween)
    {
        int value = (int)tween.getTweenValue(countStart, countEnd, ZephTween.EaseType.easeInOutSine);
        if (value == _prevValue)
            return;
        _prevValue = value;
        write(value);
    }

    protected override void onCompleted()
    {
        if (!targetLives)
            return;
        base.onCompleted();
        _onComplete = null;
        // The tween counts in float, which is exact only up to 16,777,216; the final number is
        // therefore written from the long itself.
        write(countEnd);
    }

    private void write(long value) => ((ITextFieldZephObject)_target!).text = string.Format(CultureInfo.InvariantCulture, msg, value);
}
