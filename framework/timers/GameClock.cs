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

    /// <summary>A clock that stands still until it is moved.</summary>
    public GameClock(DateTimeOffset standing) : this(new Standing(standing))
    {
    }

    public event Action? onMoved;

    public override TimeZoneInfo LocalTimeZone => source.LocalTimeZone;

    public override DateTimeOffset GetUtcNow() => source.GetUtcNow().AddTicks(Interlocked.Read(ref _movedTicks));

    /// <summary>Milliseconds since 1970-01-01: the time base of every deadline on the client.</summary>
    public long milliseconds => GetUtcNow().ToUnixTimeMilliseconds();

    public void moveBy(TimeSpan time)
    {
        Interlocked.Add(ref _movedTicks, time.Ticks);
        onMoved?.Invoke();
    }

    private sealed class Standing(DateTimeOffset time) : TimeProvider
    {
        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;
        public override DateTimeOffset GetUtcNow() => time;
    }
}
