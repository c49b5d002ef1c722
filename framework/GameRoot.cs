namespace engine.core;

/// <summary>
/// The one object that everything process-wide hangs on: singletons, the slots of <c>GameContext</c>, schedules,
/// timeouts, tweens and caches. A test starts afresh by entering a new root, and two games can live in one process,
/// each with its own: whatever a game starts (tasks, threads, timers) keeps seeing the root it was started under.
/// </summary>
public sealed class GameRoot
{
    private static readonly GameRoot _process = new();
    private static readonly AsyncLocal<GameRoot?> _entered = new(static change => _here = change.CurrentValue);
    private static volatile bool _anyEntered;

    /// <summary>The same as <see cref="_entered"/>, for the thread: it is asked for thousands of times in every frame.</summary>
    [ThreadStatic] private static GameRoot? _here;
    private static int _keys;

    private readonly Lock _lock = new();
    private volatile object?[] _held = new object?[64];
    private int _aside;

    /// <summary>The root of the running game. A plain program has one and never enters another.</summary>
    public static GameRoot current => _anyEntered ? _here ?? _process : _process;

    /// <summary>The time that this game goes by; a test gives it one that it moves itself.</summary>
    public GameClock clock { get; init; } = new();

    /// <summary>For what only the eye sees; a test gives its game one that always rolls the same.</summary>
    public Random random { get; init; } = Random.Shared;

    /// <summary>
    /// Files and answers are there as soon as somebody asks for them, and the frame waits. A test plays the same game so, however
    /// slow the machine is.
    /// </summary>
    public bool waitsForFiles { get; init; }

    /// <summary>Nobody plays it any more. What still runs of it is of no interest to the game that follows in the same process.</summary>
    public bool isOver { get; set; }

    /// <summary>Files or answers are on their way.</summary>
    public bool isWorkingAside => Volatile.Read(ref _aside) > 0;

    /// <summary>Starts work on another thread, with the result for a later frame.</summary>
    public static Task runAside(Func<Task> work)
    {
        var root = current;
        Interlocked.Increment(ref root._aside);
        return root.waitsForFiles ? here(run) : Task.Run(run);

        async Task run()
        {
            try
            {
                await work().ConfigureAwait(false);
            }
            finally
            {
                Interlocked.Decrement(ref root._aside);
            }
        }
    }

    /// <summary>Who waits anyway does it himself: to wake another thread often takes longer than the work.</summary>
    private static Task here(Func<Task> work)
    {
        var context = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(null); // it may have only this thread
        try
        {
            var done = work();
            done.Wait();
            return done;
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(context);
        }
    }

    /// <summary>Makes this root the current one until the result is disposed.</summary>
    public IDisposable enter()
    {
        _anyEntered = true;
        var left = new Leave(_entered.Value);
        _entered.Value = this;
        return left;
    }

    /// <summary>The root's only object of a class, made at the first call.</summary>
    public static T single<T>() where T : class, new() => current.find<T>() ?? current.keep(static () => new T());

    /// <summary>As <see cref="single{T}()"/>, for classes whose constructor is not public or takes arguments.</summary>
    public static T single<T>(Func<T> make) where T : class => current.find<T>() ?? current.keep(make);

    /// <summary>What a class of which each game has one object says in its constructor: a second one is a mistake.</summary>
    /// <param name="complaint">Instead of the usual one.</param>
    public static void onlyOne<T>(string? complaint = null) where T : class
    {
        if (current.find<T>() is not null)
            throw complaint is null ? new SingletonReinitialiseException(typeof(T).Name, "instance") : new InvalidOperationException(complaint);
    }

    /// <summary>The object held under a class, or none.</summary>
    public T? find<T>() where T : class
    {
        var held = _held;
        int key = Key<T>.value;
        return key < held.Length ? (T?)held[key] : null;
    }

    /// <summary>Everything that hangs on it.</summary>
    public IEnumerable<object> all => _held.OfType<object>();

    /// <summary>Puts an object in the place of its class, as tests and specialised managers do. None empties the place.</summary>
    public void set<T>(T? value) where T : class
    {
        lock (_lock)
        {
            int key = Key<T>.value;
            var held = _held;
            if (key >= held.Length)
                Array.Resize(ref held, Math.Max(key + 1, held.Length * 2));
            held[key] = value;
            _held = held;
        }
    }

    private T keep<T>(Func<T> make) where T : class
    {
        lock (_lock)
        {
            if (find<T>() is { } present)
                return present;
            var made = make();
            set(made);
            return made;
        }
    }

    private static class Key<T>
    {
        public static readonly int value = Interlocked.Increment(ref _keys) - 1;
    }

    private sealed class Leave(GameRoot? previous) : IDisposable
    {
        public void Dispose() => _entered.Value = previous;
    }
}
