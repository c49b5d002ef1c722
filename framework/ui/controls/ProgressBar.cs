/*
 * Draws a value as the width of one child view laid over another. setProgress keeps the value
 * within the range and redraws; setRange carries the present value over to new bounds and goes
 * through setProgress; setBorders only stores its number. Construction draws nothing: the bar
 * keeps the width it came with until setProgress, setRange or redrawBar is called.
 */
namespace engine.core.ui.controls;

/// <summary>A bar over a background, as long as a value lies in its range.</summary>
public class ProgressBar
{
    public const string DEFAULT_BACKGROUND_VIEW_NAME = "Background";
    public const string DEFAULT_PROGRESSBAR_VIEW_NAME = "ProgressBar";

    private readonly IZephObject _backgroundView;
    private readonly IZephObject _progressBarView;
    private long _minValue;
    private long _maxValue = 100;
    private long _currentValue;
    private long _borderSize;

    public ProgressBar(
        IZephObject? progressBarContainer, string barName = DEFAULT_PROGRESSBAR_VIEW_NAME, string backgroundName = DEFAULT_BACKGROUND_VIEW_NAME)
    {
        ArgumentNullException.ThrowIfNull(progressBarContainer);
        view = progressBarContainer;
        _progressBarView = view.getChild(barName)!;
        _backgroundView = view.getChild(backgroundName)!;
        if (Math.Abs(_backgroundView.width) < 1)
            throw new ArgumentException("Background view should have width enough to draw progress bar over it.");
        // With both pivots at zero the two x values count from the same edge, which
        // alignBarPosition relies on when it only adds the border.
        _progressBarView.setPivot(Vec2.zero);
        _backgroundView.setPivot(Vec2.zero);
    }

    public IZephObject view { get; }
    public bool active { get => view.active; set => view.active = value; }

    public void setProgress(long value)
    {
        _currentValue = Math.Clamp(value, _minValue, _maxValue);
        redrawBar();
    }

    /// <summary>The bar keeps its length.</summary>
    public void setRange(long minValue, long maxValue)
    {
        if (minValue >= maxValue)
            throw new ArgumentException("Minimal value should be less than maximal value.");
        // Has to come before the new bounds are stored, as it needs the old ones: 50 in 0 to 100
        // becomes 100 in 0 to 200.
        long value = NumberHelper.ConvertRange(_minValue, _maxValue, minValue, maxValue, _currentValue);
        (_minValue, _maxValue) = (minValue, maxValue);
        setProgress(value);
    }

    /// <summary>How far the full bar ends before the edges of the background, from the next value on.</summary>
    public void setBorders(long borderSize)
    {
        if (2 * borderSize >= _backgroundView.width)
            throw new ArgumentException("Borders should be less than progress bar available area.");
        _borderSize = borderSize;
    }

    public void redrawBar()
    {
        alignBarPosition();
        // The border is taken off at both ends: a background of 200 with borders of 10 leaves 180,
        // so the value 50 in 0 to 100 asks for a length of 90.
        long available = (long)(_backgroundView.width - 2 * _borderSize);
        _progressBarView.width = BarFill.lengthOf(_progressBarView, NumberHelper.ConvertRange(_minValue, _maxValue, 0, available, _currentValue));
    }

    public void alignBarPosition() => _progressBarView.x = _backgroundView.x + _borderSize;
}
