using System.Runtime.CompilerServices;

namespace engine.core.ui.controls;

/// <summary>
/// A text that shows the time left until a deadline. It ends by itself: at 0, when its text field goes off the screen or
/// is destroyed, and when another count-down takes the field over. Any number may watch one deadline.
/// </summary>
public sealed class CountDown
{
    private readonly ITextFieldZephObject _field;
    private readonly DateFormattedTimeType _type;
    private readonly string _format;
    private readonly Action? _onEnd;
    private readonly DeadlineCountDown _seconds;
    private bool _wasOnScreen;

    private CountDown(ITextFieldZephObject field, ITickerObject deadline, DateFormattedTimeType type, string format, Action? onEnd)
    {
        _field = field;
        _type = type;
        _format = format;
        _onEnd = onEnd;
        _seconds = new DeadlineCountDown(deadline);
    }

    /// <summary>A window fills its texts before it is shown, so a field that never was on the screen only waits.</summary>
    private bool isGone
    {
        get
        {
            if (_field.destroyed)
                return true;
            IZephObject top = _field;
            while (top.parent is { } parent)
                top = parent;
            // The root of a closed window stays where it is, and is only hidden.
            bool isParked = !top.active || UIContext.tmpInactiveUIRoot?.isContainsChild(top) == true;
            _wasOnScreen |= !isParked;
            return isParked && _wasOnScreen;
        }
    }

    /// <summary>Shows the time at once and from then on.</summary>
    /// <param name="field">Where.</param>
    /// <param name="deadline">Until when.</param>
    /// <param name="type">How much of it.</param>
    /// <param name="format">The text around it; {0} is the time.</param>
    /// <param name="onEnd">
    /// For the view only, such as hiding it. The last second ends up to two before the deadline, so commands belong
    /// to the deadline itself.
    /// </param>
    public static CountDown start(
        ITextFieldZephObject field, ITickerObject deadline, DateFormattedTimeType type = DateFormattedTimeType.DEFAULT,
        string format = "{0}", Action? onEnd = null)
    {
        stop(field);
        var started = new CountDown(field, deadline, type, format, onEnd);
        GameRoot.single<Running>().byField.Add(field, started);
        started._seconds.start(started.show);
        return started;
    }

    /// <summary>Ends whatever counts down in this field.</summary>
    public static void stop(ITextFieldZephObject field)
    {
        if (GameRoot.single<Running>().byField.TryGetValue(field, out var running))
            running.stop();
    }

    public void stop()
    {
        _seconds.clear();
        GameRoot.single<Running>().byField.Remove(_field);
    }

    private void show(long secondsLeft)
    {
        if (isGone)
        {
            stop();
            return;
        }
        _field.text = string.Format(CultureInfo.InvariantCulture, _format, Date.getFormattedTimeTickString(Math.Max(secondsLeft, 0), _type));
        if (secondsLeft > 0)
            return;
        stop();
        _onEnd?.Invoke();
    }

    private sealed class Running
    {
        public readonly ConditionalWeakTable<ITextFieldZephObject, CountDown> byField = [];
    }
}
