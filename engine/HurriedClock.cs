namespace tamvik;

/// <summary>The system's clock, but everything happens faster: for scripts, which mostly wait.</summary>
public sealed class HurriedClock(double pace) : TimeProvider
{
    readonly long start = System.GetTimestamp();
    readonly DateTimeOffset startTime = System.GetUtcNow();

    public override long TimestampFrequency => System.TimestampFrequency;
    public override DateTimeOffset GetUtcNow() => startTime + System.GetElapsedTime(start) * pace;
    public override long GetTimestamp() => start + (long)((System.GetTimestamp() - start) * pace);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        new HurriedTimer(System.CreateTimer(callback, state, Hurry(dueTime), Hurry(period)), this);

    /// <summary>How long somebody really waits for that much time.</summary>
    public TimeSpan Hurry(TimeSpan time) => time > TimeSpan.Zero ? time / pace : time; // nothing and "never" stay what they are

    sealed class HurriedTimer(ITimer timer, HurriedClock clock) : ITimer
    {
        public bool Change(TimeSpan dueTime, TimeSpan period) => timer.Change(clock.Hurry(dueTime), clock.Hurry(period));
        public void Dispose() => timer.Dispose();
        public ValueTask DisposeAsync() => timer.DisposeAsync();
    }
}
