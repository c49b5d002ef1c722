namespace larkmoor.server;

/// <summary>Where a farm or place is at work: in memory, with a door that lets in one turn at a time.</summary>
sealed class Seat(string id)
{
    readonly SemaphoreSlim door = new(1);
    TaskCompletionSource<string>? answer;
    long lastVisit;
    int calls;

    public string Id => id;

    /// <summary>Null when it has to be read anew.</summary>
    public Place? Place { get; set; }

    public async Task<Visit> Enter()
    {
        await door.WaitAsync().ConfigureAwait(false);
        lastVisit = Environment.TickCount64;
        return new(door);
    }

    /// <summary>A place that nobody has visited for a while leaves the memory.</summary>
    /// <returns>It has just left.</returns>
    public bool Rest(TimeSpan idle)
    {
        if (Place == null || Environment.TickCount64 - lastVisit < idle.TotalMilliseconds || !door.Wait(0)) return false;
        Place = null;
        door.Release();
        return true;
    }

    /// <summary>Letters that its player may cause: a present for all his friends at once, and questions to them, and then some each minute.</summary>
    public Allowance Post { get; } = new(600, 30);

    /// <summary>When it last came through the turnstile.</summary>
    public long LastTurn { get; set; }

    /// <summary>The answer that still waits for replies. To be asked for within the door.</summary>
    public Task<string> NextAnswer() => (answer ??= new(TaskCreationOptions.RunContinuationsAsynchronously)).Task;

    public void Answer(string text)
    {
        answer?.SetResult(text);
        answer = null;
    }

    /// <summary>There are letters. False when somebody is on his way to open them.</summary>
    public bool Call() => Interlocked.Exchange(ref calls, 1) == 0;

    public void Called() => Volatile.Write(ref calls, 0);

    public readonly struct Visit(SemaphoreSlim door) : IDisposable
    {
        public void Dispose() => door.Release();
    }
}
