namespace tamvik;

/// <summary>The system's clock, but everything happens faster: for scripts, which mostly wait. It can also be held, and then goes by hand.</summary>
public sealed class HurriedClock(double pace) : TimeProvider
{
    readonly long start = System.GetTimestamp();
    readonly DateTimeOffset startTime = System.GetUtcNow();
    long held, leapt;

    public override long TimestampFrequency => System.TimestampFrequency;
    public override DateTimeOffset GetUtcNow() => startTime + GetElapsedTime(start);
    public override long GetTimestamp() => Interlocked.Read(ref held) is > 0 and var moment ? moment : Hurried;

    long Hurried => start + (long)((System.GetTimestamp() - start) * pace) + Interlocked.Read(ref leapt);

    /// <summary>Passes over time in which nothing but time would pass. Its timers hear nothing of it.</summary>
    public void Leap(TimeSpan time) => Interlocked.Add(ref leapt, (long)(time.TotalSeconds * TimestampFrequency));

    /// <summary>From now on it moves only by these steps, however long one really takes.</summary>
    public void Step(TimeSpan time) => Interlocked.Exchange(ref held, GetTimestamp() + (long)(time.TotalSeconds * TimestampFrequency));

    /// <summary>
    /// Goes by itself again once it is where it would be by now, so that it agrees with those that were never held. False while it is more than a
    /// step behind, of which it makes one: who looks at it would take a leap for a computer that slept.
    /// </summary>
    public bool Release(TimeSpan step)
    {
        if (Interlocked.Read(ref held) is > 0 and var moment && GetElapsedTime(moment, Hurried) > step)
        {
            Step(step);
            return false;
        }
        Interlocked.Exchange(ref held, 0);
        return true;
    }

    /// <summary>Leaps to where its steps have brought it, and gives by how much that was ahead. Without it the time in between comes a second time.</summary>
    public TimeSpan KeepLead()
    {
        long moment = GetTimestamp();
        var lead = GetElapsedTime(Hurried, moment);
        if (lead <= TimeSpan.Zero) return TimeSpan.Zero;
        Leap(lead);
        return lead;
    }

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
