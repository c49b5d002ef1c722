using engine.core.managers;

namespace engine.core.timers;

/// <summary>
/// The deadline of something in the game: the end of a growth, of an order, of a cooldown. Once it has fired it reads
/// as passed until it is armed anew or reset.
/// </summary>
public class EntityTick : ITickerObject
{
    private const long UNARMED = -1;

    private DeadlineCountDown? _countDown;

    /// <param name="callback">What happens at the deadline.</param>
    /// <param name="id">The key in the schedule. Two owners that live at one time need keys of their own.</param>
    /// <param name="millisecondsTickTime">The deadline in client time; -1 to arm it later.</param>
    public EntityTick(Action? callback, string id, long millisecondsTickTime)
    {
        this.callback = callback;
        tickerID = id;
        updateTick(millisecondsTickTime, withForceUpdateTick: true);
    }

    public Action? callback { get; set; }

    public string tickerID { get; }

    public bool goesOnVisits { get; init; }

    /// <summary>The deadline in client time. Writing it tells nobody; <see cref="updateTick"/> does.</summary>
    public long milliseconds { get; set; } = UNARMED;

    public long timeToTick => milliseconds;

    public bool isUndefined => milliseconds == UNARMED;

    public bool isEllapsed => clientTime >= milliseconds;

    /// <summary>Negative once it has passed.</summary>
    public long evalMillisecondsToFinish => milliseconds - clientTime;

    public long evalSecondsToFinish => evalMillisecondsToFinish / 1000;

    /// <summary>The seconds that the count-down told last; -1 when none runs.</summary>
    public long countDownTick => _countDown?.seconds ?? -1;

    private static long clientTime => GameRoot.current.clock.milliseconds;

    /// <summary>
    /// Arms it. A deadline that has passed already fires at once when that is asked for, and else is only kept.
    /// </summary>
    public void updateTick(long millisecondsTickTime, bool withForceUpdateTick)
    {
        if (millisecondsTickTime < 1)
        {
            reset();
            return;
        }
        milliseconds = millisecondsTickTime;
        if (!isEllapsed)
        {
            announce();
            return;
        }
        // It may still wait in the schedule for an earlier deadline, and would fire a second time there.
        GameRoot.current.find<GameTicker>()?.withdraw(this);
        if (withForceUpdateTick)
            onTick();
    }

    public void createTickFromNow(long millisecondsToTick) => updateTick(checked(clientTime + millisecondsToTick), withForceUpdateTick: true);

    /// <summary>Arms it to a moment that the server gave in its own seconds.</summary>
    public void createTickFromServerTime(Json serverTimeToTickNode, long extraTime, bool withForceUpdateTick) =>
        updateTick(toDeadline(NumberHelper.LongParse(serverTimeToTickNode.asText()), extraTime), withForceUpdateTick);

    /// <summary>Does as the server's answer says: a deadline that isn't told is none.</summary>
    public void follow(Json serverTime, long extraTime, bool withForceUpdateTick = true)
    {
        if (serverTime.exists)
            createTickFromServerTime(serverTime, extraTime, withForceUpdateTick);
        else
            reset();
    }

    /// <summary>The same deadline, without arming anything; what is no number counts as 0.</summary>
    public static long getTimeFromServerTime(Json serverTimeToTickNode, long extraTime) => toDeadline(serverTimeToTickNode.asInt(), extraTime);

    public void appendToCurrentTick(long millisecondsToTick) => updateTick(milliseconds + millisecondsToTick, withForceUpdateTick: true);

    public void reset()
    {
        if (milliseconds <= 0)
            return;
        dirtReset();
        announce();
    }

    /// <summary>Disarms it without a word to the schedule, which finds that out when its time comes.</summary>
    public void dirtReset()
    {
        milliseconds = UNARMED;
        clearCountDown();
    }

    /// <summary>Tells the whole seconds that are left, now and every second. A second start replaces the callback.</summary>
    public void startCountDown(Action<long>? onCountDownTickCallback) =>
        (_countDown ??= new DeadlineCountDown(this)).start(onCountDownTickCallback);

    public void stopCountDown() => _countDown?.stop();

    public void clearCountDown() => _countDown?.clear();

    public virtual void onTick()
    {
        if (isUndefined)
            return;
        clearCountDown();
        callback?.Invoke();
    }

    private static long toDeadline(long serverSeconds, long extraTime) =>
        serverSeconds * 1000 - TimeManager.instance.currentServerTimeInMilliseconds() + extraTime + clientTime;

    private void announce() => GameEventManager.instance.dispatchNewTick(new TickerObjectEventArgs(this));

    public override string ToString() => new Date(milliseconds).ToString();
}
