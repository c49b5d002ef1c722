namespace engine.core.timers;

/// <summary>Ticks after a number of seconds of frame time, a given number of times or until it is stopped. It ticks once a frame at most.</summary>
public class GameFrameTimer
{
    private readonly Action<float> _onFrame;
    private float _delay;
    private float _elapsed;
    private int _repeatCount;
    private int _repeatCurrent;

    /// <param name="delay">The period in seconds.</param>
    /// <param name="repeatCount">After how many ticks it stops; 0 for never.</param>
    /// <param name="name">What it is known by; a unique one is made when it is left out.</param>
    public GameFrameTimer(float delay, int repeatCount, string? name = null)
    {
        _onFrame = onUpdate;
        _delay = delay;
        _repeatCount = repeatCount;
        this.name = name ?? string.Create(CultureInfo.InvariantCulture, $"{GameRoot.current.clock.GetLocalNow().Ticks}-{Guid.NewGuid()}");
    }

    public event Action<GameFrameTimer>? onTick;

    public string name { get; set; }

    public bool isRunning { get; set; }

    public float secondsToFinish => _delay - _elapsed;

    /// <summary>Stops it and gives it a new period; it waits to be started.</summary>
    public void init(float delay, int repeatCount)
    {
        reset();
        _delay = delay;
        _repeatCount = repeatCount;
    }

    public void start() => activateUpdateFrame();

    public void stop() => deactivateUpdateFrame();

    public void activateUpdateFrame()
    {
        if (isRunning)
            return;
        isRunning = true;
        GameContext.framesListener.onUpdate += _onFrame;
    }

    public void deactivateUpdateFrame()
    {
        if (!isRunning)
            return;
        isRunning = false;
        GameContext.framesListener.onUpdate -= _onFrame;
    }

    /// <summary>Stops it and forgets the time that has run.</summary>
    public void reset()
    {
        clearTime();
        stop();
    }

    public void destroy()
    {
        clearListners();
        reset();
    }

    public void clearListners() => onTick = null;

    /// <summary>Begins a new run, without leaving the frames in between if it was running.</summary>
    internal void restart(float delay, int repeatCount)
    {
        clearTime();
        _delay = delay;
        _repeatCount = repeatCount;
        start();
    }

    private void onUpdate(float deltaTime)
    {
        if (!isRunning)
            return; // stopped by somebody earlier in this frame
        _elapsed += deltaTime;
        if (!(_delay - _elapsed <= 0))
            return;
        _elapsed -= _delay;
        executeRepeatnes();
        CallbackGuard.call(onTick, this);
    }

    /// <summary>Counts the tick. The last one stops the timer before the callbacks run, so that they may start it again.</summary>
    private void executeRepeatnes()
    {
        if (_repeatCount != 0 && ++_repeatCurrent >= _repeatCount)
            reset();
    }

    private void clearTime()
    {
        _elapsed = 0;
        _repeatCurrent = 0;
    }

    public override string ToString() => $"name: {name} _delay:{_delay} repeat: {_repeatCount} _elapsed: {_elapsed}";
}
