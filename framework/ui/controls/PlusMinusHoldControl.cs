namespace engine.core.ui.controls;

/// <summary>Two buttons that make a number larger and smaller while they are held.</summary>
public class PlusMinusHoldControl
{
    private readonly HoldButton _plus;
    private readonly HoldButton _minus;
    private Action<int>? _onChangeValueCallback;

    /// <param name="plusDisabledView">Stands in the place of its button while that can do nothing.</param>
    /// <param name="highlightOnDown">The part "ActiveView" of a button shows while it is held.</param>
    public PlusMinusHoldControl(
        IZephObject? plusView, IZephObject? minusView, IZephObject? plusDisabledView = null, IZephObject? minusDisabledView = null,
        bool highlightOnDown = false)
    {
        if (plusView is null || minusView is null)
            throw new ArgumentException("PlusMinusHoldControl -> EMPTY CONTROLS VIEWS!");
        _plus = new HoldButton(plusView, plusDisabledView, () => change(1), highlightOnDown);
        _minus = new HoldButton(minusView, minusDisabledView, () => change(-1), highlightOnDown);
    }

    public bool plusActive { get => _plus.active; set => _plus.active = value; }
    public bool minusActive { get => _minus.active; set => _minus.active = value; }

    /// <param name="checkPlusActiveCallback">Whether it may go up.</param>
    /// <param name="checkMinusActiveCallback">Whether it may go down.</param>
    /// <param name="onChangeValueCallback">Gets 1 or -1.</param>
    public void setupCallbacks(Func<bool>? checkPlusActiveCallback, Func<bool>? checkMinusActiveCallback, Action<int>? onChangeValueCallback)
    {
        (_plus.check, _minus.check, _onChangeValueCallback) = (checkPlusActiveCallback, checkMinusActiveCallback, onChangeValueCallback);
        onRefresh();
    }

    /// <summary>The number has changed otherwise, or its bounds have.</summary>
    public void onRefresh()
    {
        _plus.onRefresh();
        _minus.onRefresh();
    }

    private void change(int step)
    {
        _onChangeValueCallback?.Invoke(step);
        onRefresh();
    }
}
