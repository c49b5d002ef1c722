using System.Text.RegularExpressions;

namespace engine.core.actionProcessor;

/// <summary>
/// The one road for commands to the game server. It runs the command that the queue hands it, keeps it with those that
/// the server has not heard of, and has them sent when a command needs the server or after a pause in the play.
/// </summary>
public class GameActionProcessor
{
    private static readonly Logger logger = Log.getLogger(LogTag.COMMANDS);

    /// <summary>Marks a "save_game" for whose answer the player waits, and says what is done then.</summary>
    internal const string AWAITED = "awaited";

    /// <summary>Nobody misses what comes within so many seconds.</summary>
    private const int SHORT_PAUSE = 10;

    /// <summary>Seconds until the server is asked once more for what newer deeds took out of its answers.</summary>
    private const int PAUSE_TO_ASK_AGAIN = 4;

    private static readonly Regex KEYS = new("((?:auth_key|session_key)(?:_cash)?=)[^&]*");

    private readonly GameFrameTimer _timerToFlush = new(maxSyncDelay, 1);
    private readonly GameFrameTimer _timerToFetch = new(0, 1);
    private readonly BatchSender _sender;
    private ActionsQueue? _queue;
    private GameAction? _actionInSync;
    private int _holds;
    private int _syncVersion = 1;

    public GameActionProcessor()
    {
        _sender = new BatchSender(this);
        _timerToFlush.onTick += _ => flush();
        _timerToFetch.onTick += _ =>
        {
            if (_sender.hasToTell)
                fetch(static () => { });
        };
    }

    public static GameActionProcessor instance => GameRoot.single<GameActionProcessor>();

    public ActionsQueue actionsQueue => _queue!;

    /// <summary>The game has come so far that something can be done in it.</summary>
    public bool isPlaying => _queue != null;
    public GameAction? actionInSync => _actionInSync;

    /// <summary>Proves to the server that the answers to earlier requests arrived here.</summary>
    public string? sessionKey { get; set; }

    /// <summary>Something is on its way to the server.</summary>
    public bool isSending => _sender.isSending;

    /// <summary>The server has answered all there was to tell.</summary>
    public bool isAllAnswered => _sender.isAllAnswered;

    /// <summary>Seconds without a command after which the server hears of what was done: minutes on phones.</summary>
    private static int maxSyncDelay => GameContext.apiManager?.platform?.defaultMaxSyncDelay ?? 4;

    private static bool tutorIsActive => GameContext.gameManager?.tutorManager is { tutorIsActive: true };

    /// <summary>Installs the queue. What waited in another one is dropped.</summary>
    public void initCommandsQueue(ActionsQueue queue)
    {
        _queue?.clear(false);
        _queue = queue;
    }

    // ---- holding the queue ----

    /// <summary>No command starts while anybody holds: an answer is being read, or one is on its way that changes everything.</summary>
    public bool isHeld => _holds > 0;

    internal void hold() => _holds++;

    internal void release()
    {
        if (--_holds == 0)
            _queue?.processQueue();
    }

    // ---- running commands ----

    /// <summary>Runs a command that the queue took: applies it here, and sends or records it.</summary>
    public void startSync(GameAction action)
    {
        if (_actionInSync != null)
            throw new InvalidOperationException("Already in sync");
        _actionInSync = action;
        if (!action.urlVars.hasItem("command_location_number"))
            action.urlVars["command_location_number"] = GameContext.gameManager?.locationManager?.currentLocation?.idAsString;
        try
        {
            GameRoot.current.find<GameTicker>()?.catchUp();
            run(action);
        }
        catch (Exception error)
        {
            logger.error($"command {action.name} broke off: {error}");
            Analytics.trackClientException($"command {action.name} broke off: {error.Message}");
            if (_actionInSync == action)
                finish(action);
        }
    }

    private void run(GameAction action)
    {
        UIContext.currentTopHUD?.connectButtonActive();
        _timerToFlush.reset();

        if (!action.tryProcessAction())
        {
            // The state here is in doubt: nothing more may build on it.
            hold();
            StepGuard.run(() => restart("UiServerErrorMessage"));
            finish(action);
            release();
            return;
        }
        if (action.shouldSkipRequest)
        {
            logger.info($"*** skip action {action.name} sending to server");
            startFlushTimer();
            finish(action);
            return;
        }
        action.applyActionChanges();
        if (action.needServerSyncRequest)
        {
            action.urlVars["client_action_sync"] = "true";
            logger.info($"*** sync game command {action.name}");
            if (action.holdsQueue)
                hold();
            _sender.send(action);
            _actionInSync = null;
            action.onFinishSyncActionBeforeResponse();
            return;
        }
        _sender.record(action, !tutorIsActive);
        startFlushTimer();
        finish(action);
    }

    private void finish(GameAction action)
    {
        _actionInSync = null;
        action.onFinishSyncAction();
    }

    private void startFlushTimer()
    {
        if (!tutorIsActive)
            _timerToFlush.start();
    }

    /// <summary>Sends what is pending with the next turn of the queue.</summary>
    public void flush()
    {
        if (_sender.hasToTell)
            save();
    }

    /// <summary>
    /// The player waits for the answer. A short pause brings it soon enough, counted from now on, since he may go on without a rest;
    /// otherwise the next frame asks, once for all that falls due in this one.
    /// </summary>
    public void fetch()
    {
        if (!tutorIsActive)
            _timerToFetch.restart(maxSyncDelay > SHORT_PAUSE ? 0 : maxSyncDelay, 1);
    }

    /// <summary>Does something as soon as the server knows all that was done until now.</summary>
    public void fetch(Action then)
    {
        if (isAllAnswered || tutorIsActive)
            then();
        else
            save(new() { [AWAITED] = then });
    }

    private void save(Dictionary<string, object>? clientParams = null) =>
        _queue?.enqueueAction(Command.SAVE_GAME, null, Controller.PROCESS_ACTION, clientParams);

    internal void flushSoon()
    {
        if (!_timerToFlush.isRunning)
            startFlushTimer();
    }

    /// <summary>A part of an answer was of no use any more.</summary>
    /// <param name="atOnce">The player waits for it. Who goes on and on would otherwise ask with every answer.</param>
    /// <param name="isAwaited">He still waits for what an earlier answer should have brought, and doesn't have to rest for it.</param>
    internal void askAgain(bool atOnce, bool isAwaited)
    {
        if (atOnce && !tutorIsActive)
        {
            flush();
            return;
        }
        flushSoon();
        if (isAwaited && !tutorIsActive && !_timerToFetch.isRunning)
            _timerToFetch.restart(PAUSE_TO_ASK_AGAIN, 1);
    }

    /// <summary>Stops queued work after a failure.</summary>
    public void stopGameActions(GameAction? failedAction = null, bool withSaveUser = false)
    {
        _queue?.clear(false, failedAction);
        StepGuard.run(() => GameEventManager.instance.dispatchOnStopGameAction(failedAction));
        if (failedAction == null)
            _timerToFlush.reset();
        // What has been done already is told all the same.
        if (_sender.hasToTell)
            flushSoon();
        if (withSaveUser)
            flush();
    }

    // ---- pause, reload and exit ----

    /// <summary>Drops what the queue holds. What was applied here stays for the server.</summary>
    public void forceStopGameAction() => _queue?.clear(true);

    /// <summary>Gives up waiting for answers. The batches stay, and go out first when the game runs again.</summary>
    public void abortLastLoader()
    {
        _timerToFlush.reset();
        _sender.stop();
        if (_actionInSync is { } interrupted)
            finish(interrupted);
    }

    /// <summary>
    /// The game goes to sleep or ends: everything pending goes out at once, beside what is on its way. While none runs, it waits for
    /// the next one, which tells that it was played in an earlier game.
    /// </summary>
    public void onAplicationQuit()
    {
        StepGuard.run(() => GameContext.gameManager?.giftManager?.sendAllWaiting());
        if (!tutorIsActive && _queue is { enable: true })
            _sender.sendEverything();
    }

    /// <summary>In a tutorial nothing is sent before its next safe moment, and there is no answer to wait for.</summary>
    private bool isAnswerComing => !isAllAnswered && (!tutorIsActive || _sender.isSending);

    /// <summary>The game ends for good: everything goes out as for a pause. Then it tells when all is answered, or after so many seconds.</summary>
    public void sendPending(Action whenDone, float atMostSeconds = 10)
    {
        _queue?.processWhatStays(); // not for a pause, where the answer to come would overwrite it
        onAplicationQuit();
        if (!isAnswerComing)
        {
            whenDone();
            return;
        }
        float waited = 0;
        GameContext.framesListener.onUpdate += look;

        void look(float seconds)
        {
            waited += seconds;
            if (isAnswerComing && waited < atMostSeconds)
                return;
            GameContext.framesListener.onUpdate -= look;
            whenDone();
        }
    }

    /// <summary>Takes up what an earlier game could not send. The new game's first request carries it.</summary>
    public void loadOldRequest() => _sender.takeUp();

    internal void restart(string textKey)
    {
        string text = GameContext.text?[textKey] ?? "";
        GameContext.game?.reloadGame(text, true, true);
    }

    // ---- requests beside the queue ----

    /// <summary>Asks one of the server's other doors. Nothing here changes with the answer.</summary>
    public void invokeController(string controller, Action<string>? onComplete, Action<string>? onError, URLVariables? urlVars = null)
    {
        var parameters = urlVars?.copy() ?? [];
        parameters["without_xor"] = "True";
        parameters["assync_invoke"] = controller;
        parameters["server_user_id"] = GameContext.gameManager?.userManager?.player?.farmID;
        parameters["location_id"] = GameContext.gameManager?.locationManager?.currentLocation?.idAsString;
        string address = prepareUrl($"{Controller.PROCESS}?{parameters}");
        logger.info($"invokeController Url {withoutKeys(address)}");
        addKeys(parameters);
        GameContext.downloadersProvider.getDataLoader().load(
            address, parameters, ResourceType.TEXT, null, provider => onComplete?.Invoke(provider.getData(address) as string ?? ""), onError, null);
    }

    /// <summary>The address of a controller. Every call counts the version up.</summary>
    internal string prepareUrl(string controller)
    {
        var config = GameContext.dynamicConfig;
        var login = GameContext.apiManager?.loginInfo;
        string version = (++_syncVersion).ToString(CultureInfo.InvariantCulture);
        return $"{StaticConfig.LOADER_PARAMS.gameServerUrl}{controller}{(controller.Contains('?') ? '&' : '?')}" +
            $"config_revision={config?.configRevision}&asset_revision={config?.assetRevision}&auth_key_cash={login?.authKey}" +
            $"&version={version}&session_key_cash={sessionKey}&server_user_id_cash={login?.farmID}&game_family_name_cash={StaticConfig.GAME_FAMILY_NAME}";
    }

    internal void addKeys(URLVariables fields)
    {
        var login = GameContext.apiManager?.loginInfo;
        fields["auth_key"] = login?.authKey;
        fields["session_key"] = sessionKey;
        fields["server_user_id"] = login?.farmID;
        fields["game_family_name"] = StaticConfig.GAME_FAMILY_NAME;
    }

    /// <summary>An address as it may stand in a log.</summary>
    internal static string withoutKeys(string address) => KEYS.Replace(address, "$1");
}
