using engine.core.actionProcessor.actions.bases;

namespace engine.core.managers;

/// <summary>The game server's clock, as its last answer told it.</summary>
public class TimeManager : IGameUpdatePipeline
{
    public const double DAYS_SECONDS = 86400;
    public const double WEEKS_SECONDS = 604800;

    private long _clientServerTimeDiffMilliseconds;

    public static TimeManager instance => GameRoot.single<TimeManager>();

    /// <summary>The last time that the server told, in its seconds.</summary>
    public long serverTimeSeconds { get; private set; }

    /// <summary>Takes over the server's clock. The way of the answer counts as part of the difference.</summary>
    public void learn(long serverSeconds)
    {
        serverTimeSeconds = serverSeconds;
        _clientServerTimeDiffMilliseconds = GameRoot.current.clock.milliseconds - serverSeconds * 1000;
    }

    public Date currentServerTime => new(currentServerTimeInMilliseconds());

    /// <summary>The server's time, in whole seconds, at a moment on the client.</summary>
    public long currentServerTimeInSeconds(Date? date = null) =>
        (long)Math.Floor(currentServerTimeInMilliseconds(date?.milliseconds ?? 0) / 1000.0);

    /// <param name="clientMilliseconds">A moment on the client; 0 for now.</param>
    public long currentServerTimeInMilliseconds(long clientMilliseconds = 0) =>
        (clientMilliseconds == 0 ? GameRoot.current.clock.milliseconds : clientMilliseconds) - _clientServerTimeDiffMilliseconds;

    /// <summary>A moment that the server gave, on the client's clock; -1 for one that is not set.</summary>
    public long toClientTime(long serverSeconds) => serverSeconds < 1 ? -1 : serverSeconds * 1000 + _clientServerTimeDiffMilliseconds;

    public void loadState(GameAction action)
    {
        if (action.gameDataXmlAttrs?.find("server_time") is not { } time)
            return;
        learn(NumberHelper.LongParse(time.value!));
        Log.i($"TimeManager->server/client diff {_clientServerTimeDiffMilliseconds} {new Date(serverTimeSeconds * 1000)} {Date.now}", LogTag._);
    }
}
