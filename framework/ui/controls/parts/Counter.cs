namespace engine.core.ui.controls.parts;

/// <summary>How much the player has of something. It runs to a new number, the latest one counting.</summary>
public class Counter(IZephObject view) : ElementControl(view)
{
    private const float SECONDS = 0.5f;

    [Element] private readonly ITextFieldZephObject Text = null!;
    [Element] private readonly IZephObject? ButtonAdd = null;

    private long _shown;
    private bool _wasShown;

    public long value { get; private set; }

    /// <summary>What the button beside it does.</summary>
    public Action onAdd { set => ButtonHelper.setupButton(ButtonAdd, value); }

    /// <param name="isRunning">Counts up or down to it; the first number just stands there.</param>
    public void show(long value, bool isRunning = true)
    {
        if (_wasShown && value == this.value)
            return;
        this.value = value;
        ZephTween.killAllOf(Text);
        if (!isRunning || !_wasShown)
        {
            write(value);
            return;
        }
        long from = _shown;
        ZephTween.to(Text, tween => write(tween.percentage >= 1 ? value : from + (long)((value - from) * (double)tween.percentage)), SECONDS);
    }

    private void write(long number)
    {
        if (_wasShown && number == _shown)
            return;
        (_shown, _wasShown) = (number, true);
        Text.text = NumberHelper.formatToShortForm(number);
    }
}
