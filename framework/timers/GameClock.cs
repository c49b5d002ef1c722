namespace engine.core.timers;

/// <summary>
/// The time of one game: that of another clock, moved by as much as a test or a stage script asks for. Whoever waits
/// for a deadline hears when it was moved.
/// </summary>
public sealed class GameClock(TimeProvider source) : TimeProvider
{
    private long _movedTicks;

    public GameClock() : this(System)
    {
    }

    public event Action? onMoved;

    /// <summary>Milliseconds since 1970-01-01: the time base of every deadline on the client.</summary>
    public long milliseconds => GetUtcNow().ToUnixTimeMilliseconds();

    public override TimeZoneInfo LocalTimeZone => source.LocalTimeZone;
    public override long TimestampFrequency => source.TimestampFrequency;

    public override DateTimeOffset GetUtcNow() => source.GetUtcNow().AddTicks(Interlocked.Read(ref _movedTicks));

    /// <summary>Time that is measured, not told, does not jump.</summary>
    public override long GetTimestamp() => source.GetTimestamp();

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        source.CreateTimer(callback, state, dueTime, period);

    public void moveBy(TimeSpan time)
    {
        Interlocked.Add(ref _movedTicks, time.Ticks);
        onMoved?.Invoke();
    }
}
