namespace larkmoor.server;

/// <summary>
/// Lets in only so many at a time as the disk can follow. Of those who wait, first comes who was here least lately: a
/// quiet farm doesn't stand in line behind a thousand.
/// </summary>
sealed class Turnstile(int most)
{
    readonly Lock door = new();
    readonly PriorityQueue<TaskCompletionSource, long> waiting = new();
    int free = most;
    long entered;

    /// <param name="last">What this gave to the same farm the last time; 0 before.</param>
    public async Task<long> Enter(long last)
    {
        TaskCompletionSource? turn = null;
        lock (door)
        {
            if (free > 0) free--;
            else waiting.Enqueue(turn = new(TaskCreationOptions.RunContinuationsAsynchronously), last);
        }
        if (turn != null) await turn.Task.ConfigureAwait(false);
        return Interlocked.Increment(ref entered);
    }

    public void Leave()
    {
        TaskCompletionSource? next;
        lock (door)
        {
            if (!waiting.TryDequeue(out next, out _)) free++;
        }
        next?.SetResult();
    }
}
