namespace engine.core.social.wrappers;

/// <summary>What a portal's page offers to the game. It is started once, and whoever needs it waits for the same start.</summary>
public abstract class PageBridge<T> where T : PageBridge<T>, new()
{
    private static Start start => GameRoot.single<Start>();

    protected static IExternalInterface page => GameContext.external;

    protected abstract Logger logger { get; }

    /// <summary>The portal has taken money, and some prove it.</summary>
    public event Action<Json?>? onBalanceChanged;

    protected void dispatchBalanceChanged(Json? proof = null) => onBalanceChanged?.Invoke(proof);

    /// <summary>The page's function that starts it; null where nothing has to be started.</summary>
    protected abstract string? startFunction { get; }
    protected virtual string startFailure => $"calling {startFunction} failed. cant load the game";

    /// <summary>Listens to what the page tells by itself.</summary>
    protected virtual void addListeners()
    {
    }

    /// <summary>The one bridge. Where the page has nothing to start it is made when it is first needed, elsewhere it is there after <see cref="initialize"/>.</summary>
    public static T instance
    {
        get
        {
            initialize(static _ => { }, null);
            return start.bridge ?? throw new InvalidOperationException($"{typeof(T).Name} hasn't been started");
        }
    }

    /// <summary>Everybody hears how it ended, in the order in which he came. After a failure the next one tries again.</summary>
    public static void initialize(Action<T> onInit, Action<string>? onError)
    {
        var state = start;
        if (state.bridge is { } ready)
        {
            onInit(ready);
            return;
        }
        state.waiting.Add((onInit, onError));
        if (state.waiting.Count > 1)
            return;
        var made = new T();
        if (made.startFunction is { } function)
            page.call(function, null, _ => begin(), _ => fail());
        else
            begin();

        void begin()
        {
            if (state.bridge != null)
                return;
            made.logger.info($"{typeof(T).Name} is ready");
            state.bridge = made;
            made.addListeners();
            foreach (var (ready, _) in state.takeAll())
                ready(made);
        }

        void fail()
        {
            foreach (var (_, failed) in state.takeAll())
                failed?.Invoke(made.startFailure);
        }
    }

    private sealed class Start
    {
        public T? bridge;
        public readonly List<(Action<T> onInit, Action<string>? onError)> waiting = [];

        public (Action<T> onInit, Action<string>? onError)[] takeAll()
        {
            var all = waiting.ToArray();
            waiting.Clear();
            return all;
        }
    }
}
