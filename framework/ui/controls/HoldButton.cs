namespace engine.core.ui.controls;

/// <summary>A button that acts when it is pressed and goes on while it is held, faster each time.</summary>
public class HoldButton
{
    private const float TIME_DELAY_TO_CHANGE_VALUE = 0.6f;
    private const float TIME_REDUCE_VALUE = 0.05f;
    private const string HIGHLIGHTER_NAME = "ActiveView";

    private readonly IZephObject _view;
    private readonly IZephObject? _disabledView;
    private readonly IZephObject? _highlighter;
    private readonly Action _act;
    private float _spendTime;
    private int _clickedTimes;
    private bool _active;
    private bool _isHeld;

    /// <param name="view">The button.</param>
    /// <param name="disabledView">Stands in its place while it can do nothing.</param>
    /// <param name="act">One step.</param>
    /// <param name="highlightOnDown">Its part "ActiveView" shows while it is held.</param>
    public HoldButton(IZephObject view, IZephObject? disabledView, Action act, bool highlightOnDown = false)
    {
        (_view, _disabledView, _act) = (view, disabledView, act);
        ButtonHelper.setupButtonExt(view, null, onDown: press, onUp: release);
        ButtonHelper.setupButtonExt(disabledView, null, onDown: press, onUp: release);
        if (!highlightOnDown)
            return;
        _highlighter = view.getChild(HIGHLIGHTER_NAME);
        _highlighter?.active = false;
    }

    /// <summary>Whether there is anything left to do; without it <see cref="active"/> counts as it was set.</summary>
    public Func<bool>? check { get; set; }

    public bool active
    {
        get => _active;
        set
        {
            _active = value;
            _view.active = value;
            _disabledView?.active = !value;
        }
    }

    private float reduceDelayTime => _clickedTimes * TIME_REDUCE_VALUE;

    public void onRefresh()
    {
        if (check != null)
            active = check();
        if (!active)
            release();
    }

    public void press()
    {
        release();
        onRefresh();
        if (!active)
            return;
        _highlighter?.active = true;
        _act();
        onRefresh();
        if (!active)
            return;
        _isHeld = true;
        GameContext.framesListener.onUpdate += repeat;
    }

    public void release()
    {
        if (_isHeld)
            GameContext.framesListener.onUpdate -= repeat;
        _isHeld = false;
        _spendTime = 0;
        _clickedTimes = 0;
        _highlighter?.active = false;
    }

    private void repeat(float deltaTime)
    {
        if (_view.destroyed)
        {
            release();
            return;
        }
        _spendTime += deltaTime;
        if (_spendTime < TIME_DELAY_TO_CHANGE_VALUE - reduceDelayTime)
            return;
        _spendTime = 0;
        _clickedTimes++;
        _act();
        onRefresh();
    }
}
