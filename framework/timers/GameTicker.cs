using System.Diagnostics.CodeAnalysis;

namespace engine.core.timers;

/// <summary>
/// The schedule of every armed deadline. One frame timer waits for the nearest of them; each pass compares with the
/// clock again, so time without frames only delays what is due.
/// </summary>
public class GameTicker
{
    public const float TIME_TICK = 1;

    private readonly SortedSet<Entry> _tickersTime = new(Comparer<Entry>.Create(Entry.compare));
    private readonly Dictionary<string, Entry> _tickers = [];
    private long _lastNumber;

    public GameTicker()
    {
        GameRoot.onlyOne<GameTicker>("Singleton Reinitialise Error");
        timer.onTick += doTick;
        GameEventManager.instance.OnNewEntityTick += EventManager_OnNewEntityTick;
        GameRoot.current.clock.onMoved += () => doTick(timer);
    }

    public static GameTicker instance => GameRoot.single<GameTicker>();

    public GameFrameTimer timer { get; } = new(TIME_TICK, 0, "GameTicker");

    /// <summary>While it is off, as on a friend's farm, nothing new is scheduled but what belongs to the player himself.</summary>
    public bool isActive { get; set; } = true;

    /// <summary>Seconds until the nearest deadline; 0 when there is none.</summary>
    public float secondsToFinish() => _tickersTime.Min is { } next ? secondsUntil(next) : 0;

    private static float secondsUntil(Entry entry) => (entry.deadline - GameRoot.current.clock.milliseconds) / 1000f;

    /// <summary>Forgets everything that is scheduled. The tickers keep their deadlines and are not told.</summary>
    public void clearAndStopTicks()
    {
        timer.reset();
        _tickersTime.Clear();
        _tickers.Clear();
    }

    public void EventManager_OnNewEntityTick(TickerObjectEventArgs args)
    {
        var ticker = args.ticker;
        if (!isActive && !ticker.goesOnVisits)
            return;
        if (ticker.milliseconds > 0)
        {
            // An owner that was made anew from an answer takes the place of the one before it.
            if (_tickers.TryGetValue(ticker.tickerID, out var former))
                remove(former);
            add(ticker);
        }
        else if (findEntry(ticker, out var entry))
            remove(entry);
        else
            return;
        doTick(timer);
    }

    /// <summary>Takes a ticker out without a pass: its owner is about to call it.</summary>
    internal void withdraw(ITickerObject ticker)
    {
        if (!findEntry(ticker, out var entry))
            return;
        remove(entry);
        waitForNext();
    }

    /// <summary>Whatever was due before something happens, happens before it.</summary>
    internal void catchUp() => doTick(timer);

    /// <summary>Fires what is due, in the order of the deadlines, and waits for the next one.</summary>
    public void doTick(GameFrameTimer timer)
    {
        long now = GameRoot.current.clock.milliseconds;
        List<ITickerObject>? due = null;
        while (_tickersTime.Min is { } first && first.deadline <= now)
        {
            remove(first);
            if (first.ticker.milliseconds > now)
                add(first.ticker); // moved by hand since it was announced
            else
                (due ??= []).Add(first.ticker);
        }
        waitForNext();
        if (due is null)
            return;
        // All of them have left the schedule by now, so what a callback arms anew stays armed.
        foreach (var ticker in due)
            CallbackGuard.call(ticker.onTick);
    }

    // Frames stand still while the computer sleeps, and the clock doesn't: it is looked at now and then.
    private void waitForNext()
    {
        if (_tickersTime.Min is { } next)
            timer.restart(Math.Min(secondsUntil(next), TIME_TICK), 1);
        else
            timer.reset();
    }

    private bool findEntry(ITickerObject ticker, [NotNullWhen(true)] out Entry? entry) =>
        _tickers.TryGetValue(ticker.tickerID, out entry) && entry.ticker == ticker;

    private void add(ITickerObject ticker)
    {
        var entry = new Entry(ticker, ticker.milliseconds, ++_lastNumber);
        _tickers[ticker.tickerID] = entry;
        _tickersTime.Add(entry);
    }

    private void remove(Entry entry)
    {
        _tickers.Remove(entry.ticker.tickerID);
        _tickersTime.Remove(entry);
    }

    /// <summary>A ticker under the deadline it was announced with; of two equal ones the earlier announced goes first.</summary>
    private sealed record Entry(ITickerObject ticker, long deadline, long number)
    {
        public static int compare(Entry a, Entry b) =>
            a.deadline != b.deadline ? a.deadline.CompareTo(b.deadline) : a.number.CompareTo(b.number);
    }
}
