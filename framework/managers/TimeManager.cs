namespace engine.core.managers;

/// <summary>The game server's clock, as its last answer told it.</summary>
public class TimeManager : IGameUpdatePipeline
{
    public const double DAYS_SECONDS = 86400;
    public const double WEEKS_SECONDS = 604800;

    /// <summary>The time in milliseconds, of servers that tell it.</summary>
    internal const string EXACT_TIME = "server_time_f";

    /// <summary>Nobody misses so many milliseconds. A clock that goes back by more was put right.</summary>
    private const long MOST_DRIFT = 60_000;

    private long _clientServerTimeDiffMilliseconds;

    public static TimeManager instance => GameRoot.single<TimeManager>();

    /// <summary>The last time that the server told, in its seconds.</summary>
    public long serverTimeSeconds { get; private set; }

    /// <summary>When the question went out whose answer is being read, in client time; 0 when that isn't known.</summary>
    internal long askedAt { get; set; }

    /// <summary>Of what the player did after this moment the answer that is being read knows nothing, in client time; 0 when that isn't known.</summary>
    internal long knownUntil { get; set; }

    /// <summary>Takes over the server's clock. The way of the answer counts as part of the difference.</summary>
    public void learn(long serverSeconds)
    {
        serverTimeSeconds = serverSeconds;
        _clientServerTimeDiffMilliseconds = GameRoot.current.clock.milliseconds - serverSeconds * 1000;
    }

    public Date currentServerTime => new(currentServerTimeInMilliseconds());

    /// <summary>The hour outside of the player's window, also where his own clock is wrong.</summary>
    public DateTimeOffset localTime => TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(currentServerTimeInMilliseconds()), GameRoot.current.clock.LocalTimeZone);

    /// <summary>The server's time, in whole seconds, at a moment on the client.</summary>
    public long currentServerTimeInSeconds(Date? date = null) =>
        (long)Math.Floor(currentServerTimeInMilliseconds(date?.milliseconds ?? 0) / 1000.0);

    /// <param name="clientMilliseconds">A moment on the client; 0 for now.</param>
    public long currentServerTimeInMilliseconds(long clientMilliseconds = 0) =>
        (clientMilliseconds == 0 ? GameRoot.current.clock.milliseconds : clientMilliseconds) - _clientServerTimeDiffMilliseconds;

    /// <summary>A moment that the server gave, on the client's clock; -1 for one that is not set.</summary>
    public long toClientTime(long serverSeconds) => serverSeconds < 1 ? -1 : serverSeconds * 1000 + _clientServerTimeDiffMilliseconds;

    /// <summary>
    /// The server looked at its clock at some moment between question and answer. What we know of it is only changed if it
    /// can't be true: a slow answer must not set the clock back, or deadlines would pass here before they do there.
    /// </summary>
    private void learnExactly(long serverMilliseconds)
    {
        long latest = GameRoot.current.clock.milliseconds - serverMilliseconds;
        long earliest = askedAt == 0 || serverTimeSeconds == 0 ? latest : Math.Min(askedAt - serverMilliseconds, latest);
        bool wasSetBack = serverTimeSeconds > 0 && _clientServerTimeDiffMilliseconds - latest > MOST_DRIFT;
        serverTimeSeconds = serverMilliseconds / 1000;
        _clientServerTimeDiffMilliseconds = Math.Clamp(_clientServerTimeDiffMilliseconds, earliest, latest);
        if (wasSetBack)
            GameContext.gameManager.whenAllHaveRead(static () => GameContext.game.reloadGame(null, true, true)); // deadlines are kept by the clock here
    }

    public void loadState(GameAction action)
    {
        if (action.gameDataXmlAttrs?.find("server_time") is not { } time)
            return;
        if (action.gameDataXmlAttrs.find(EXACT_TIME)?.value is { } exact)
            learnExactly(NumberHelper.LongParse(exact));
        else
            learn(NumberHelper.LongParse(time.value!));
        Log.i($"TimeManager->server/client diff {_clientServerTimeDiffMilliseconds} {new Date(serverTimeSeconds * 1000)} {Date.now}", LogTag._);
    }
}
