namespace larkmoor.tests;

/// <summary>A clock that stands still until a test moves it.</summary>
public sealed class ManualClock : TimeProvider
{
    DateTimeOffset now = new(2030, 5, 1, 8, 0, 0, TimeSpan.Zero);

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;
    public override DateTimeOffset GetUtcNow() => now;
    public override long GetTimestamp() => now.Ticks;

    /// <summary>Several games go by this clock, each on a thread of its own: when all have made a frame, it moves for all.</summary>
    public Barrier? Together { get; private set; }

    public void Move(double seconds)
    {
        if (Together == null) now += TimeSpan.FromSeconds(seconds);
        else Together.SignalAndWait();
    }

    /// <param name="frame">In seconds.</param>
    public void Share(int games, double frame) => Together = new(games, _ => now += TimeSpan.FromSeconds(frame));
}
