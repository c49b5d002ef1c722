/*
 * Keeps a number within minimum and maximum and shows it. Button steps, program changes and new
 * ranges all pass through the value setter, which clamps, writes the text, refreshes the buttons
 * and then reports a real change.
 */
namespace engine.core.ui.controls.parts;

/// <summary>A number between two bounds with a button on either side.</summary>
public class Stepper : ElementControl
{
    [Element] private readonly IZephObject ButtonPlus = null!;
    [Element] private readonly IZephObject ButtonMinus = null!;
    [Element] private readonly IZephObject? ButtonPlusOff = null;
    [Element] private readonly IZephObject? ButtonMinusOff = null;
    [Element] private readonly ITextFieldZephObject Text = null!;

    private readonly PlusMinusHoldControl _buttons;
    private int _value;

    public Stepper(IZephObject view) : base(view)
    {
        _buttons = new PlusMinusHoldControl(ButtonPlus, ButtonMinus, ButtonPlusOff, ButtonMinusOff);
        setRange(0, int.MaxValue);
        _buttons.setupCallbacks(() => _value < maximum, () => _value > minimum, step => value += step);
    }

    /// <summary>The player or the program has chosen another number.</summary>
    public event Action<int>? onChanged;

    public int minimum { get; private set; }
    public int maximum { get; private set; }

    public int value
    {
        get => _value;
        set
        {
            int chosen = Math.Clamp(value, minimum, maximum);
            bool isNew = chosen != _value;
            _value = chosen;
            Text.text = chosen.ToString(CultureInfo.InvariantCulture);
            // Runs even when the number is the same, since the bounds may have moved.
            _buttons.onRefresh();
            if (isNew)
                onChanged?.Invoke(chosen);
        }
    }

    /// <summary>
    /// A maximum below the minimum is raised to it, as Math.Clamp throws on reversed bounds.
    /// </summary>
    public void setRange(int minimum, int maximum)
    {
        (this.minimum, this.maximum) = (minimum, Math.Max(minimum, maximum));
        // Clamps again: with 8 chosen, setRange(0, 5) gives 5 and raises onChanged.
        value = _value;
    }
}
