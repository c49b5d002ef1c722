namespace engine.core.ai;

/// <summary>
/// Gives a character a will of its own. At a fixed interval it looks at what is the case, keeps to its schedule or finds a
/// new one, and goes on with it.
/// </summary>
public abstract class AiBase
{
    private const float SHORTEST_DELAY = 1;

    private AiSchedule? _currentSchedule;
    private AiContext _context;
    private bool _isActive;
    private string? _intervalId, _startTimeoutId;

    protected AiBase() => _context = new AiContext(this);

    /// <summary>Seconds before the first run, unless the start says otherwise.</summary>
    protected float _startDelay { get; set; }

    public bool isActive => _isActive;
    public AiSchedule? currentSchedule => _currentSchedule;

    /// <param name="interval">Seconds from run to run.</param>
    /// <param name="startDelay">Whole seconds before the first one; 0 for its own delay.</param>
    public void run(float interval, int startDelay = 0)
    {
        _isActive = true;
        _startDelay = startDelay >= SHORTEST_DELAY ? startDelay : _startDelay > 0 ? _startDelay : SHORTEST_DELAY;
        TimerHelper.clearTimeout(_startTimeoutId);
        _startTimeoutId = TimerHelper.setTimeout(() => _intervalId = TimerHelper.setTimeout(execute, interval, 0), _startDelay, 1);
    }

    /// <summary>Ends it for good.</summary>
    public virtual void cleanUp() => reset();

    public virtual void reset()
    {
        _currentSchedule = null;
        TimerHelper.clearTimeout(_startTimeoutId);
        TimerHelper.clearTimeout(_intervalId);
        _startTimeoutId = _intervalId = null;
        _isActive = false;
    }

    // ---- one run ----

    public virtual void execute()
    {
        var context = createContext();
        gatherConditions(context);
        if (_currentSchedule?.isCompleted(context) != false)
            _currentSchedule = selectNewSchedule(context);
        preScheduleThink(context);
        _currentSchedule?.execute(context);
        postScheduleThink(context);
    }

    private AiContext createContext() => _context = _context.next();

    /// <summary>What to do next; none for nothing.</summary>
    protected virtual AiSchedule? selectNewSchedule(AiContext context) => throw new NotImplementedException($"{GetType().Name} never knows what to do.");

    /// <summary>Names what is the case.</summary>
    protected virtual void gatherConditions(AiContext context)
    {
    }

    protected virtual void preScheduleThink(AiContext context)
    {
    }

    protected virtual void postScheduleThink(AiContext context)
    {
    }
}
