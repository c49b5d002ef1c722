namespace larkmoor.server;

/// <summary>
/// One writer for all: what waits while the disk is busy goes into the next commit together.
/// </summary>
/// <param name="write">Writes all of it or throws.</param>
sealed class CommitQueue(Action<IReadOnlyList<Changes>> write)
{
    /// <summary>
    /// So few that a commit takes a few milliseconds, and so many that the disk's own pause after each hardly counts.
    /// Measured with a thousand farms: with 100 a quiet one waits five times as long, and nobody saves more.
    /// </summary>
    public const int MostAtOnce = 16;

    readonly Lock door = new();
    readonly List<Entry> waiting = [];
    bool isWriting;

    /// <summary>Ends when the changes are on the disk.</summary>
    public Task Add(Changes changes)
    {
        var entry = new Entry(changes);
        lock (door)
        {
            waiting.Add(entry);
            if (isWriting) return entry.Done.Task;
            isWriting = true;
        }
        WriteNext();
        return entry.Done.Task;
    }

    void WriteNext()
    {
        var next = Take();
        try
        {
            write([.. next.Select(entry => entry.Changes)]);
            foreach (var entry in next) entry.Done.SetResult();
        }
        catch (Exception error) when (next.Count == 1)
        {
            next[0].Done.SetException(error);
        }
        catch
        {
            // One of them is at fault, or all: each finds out by itself.
            foreach (var entry in next) WriteAlone(entry);
        }

        lock (door)
        {
            isWriting = waiting.Count > 0;
            if (!isWriting) return;
        }
        ThreadPool.UnsafeQueueUserWorkItem(_ => WriteNext(), null); // whoever began this waits only for his own
    }

    void WriteAlone(Entry entry)
    {
        try
        {
            write([entry.Changes]);
            entry.Done.SetResult();
        }
        catch (Exception error)
        {
            entry.Done.SetException(error);
        }
    }

    List<Entry> Take()
    {
        lock (door)
        {
            var next = waiting.GetRange(0, Math.Min(waiting.Count, MostAtOnce));
            waiting.RemoveRange(0, next.Count);
            return next;
        }
    }

    sealed record Entry(Changes Changes)
    {
        public TaskCompletionSource Done { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
    }
}
