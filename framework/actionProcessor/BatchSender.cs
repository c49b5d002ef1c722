using engine.core.managers;
using engine.core.ui.managers;

namespace engine.core.actionProcessor;

/// <summary>
/// Sends batches until each is answered. They are answered in their order: one goes out when the one before it is
/// answered, save for what a pause sends beside it. Waits between the sends of one batch grow.
/// </summary>
/// <remarks>
/// Beside the commands a request carries "batch", a series and a number: "1766462160123.7". The series belongs to one
/// installation, its numbers begin at 1 and leave none out. The server applies a number once, gives the same answer when it
/// comes again, and lets one that came too early fail. So does one whose number stands for other play, which it knows by the
/// latest moment of its commands. "happened_at" is the moment of the command that triggered the batch, "data_cmd[0][happened_at]"
/// that of an earlier one, in milliseconds of the server's clock. "reload" names elements and attributes of "game_data", with
/// commas between them, that the answer has to bring. "earlier_game" says that the game is gone in which the commands were played:
/// of those the server leaves out what can't be done any more, where it would refuse the whole batch of a game that goes on.
/// </remarks>
internal sealed class BatchSender(GameActionProcessor processor)
{
    private const int MAX_RETRY_COUNT = 6;

    /// <summary>Seconds before the first, second, ... resend.</summary>
    private static readonly float[] RESTS = [1, 2, 4, 8, 16, 32];

    /// <summary>Seconds without a byte after which a request counts as lost.</summary>
    private const float SILENCE = 30;

    /// <summary>What the server says to a key that it doesn't know, to a number that it doesn't expect, and when its disk is full.</summary>
    private const string KNOWS_NO_KEY = "401", COUNTS_OTHERWISE = "409", HAS_NO_ROOM = "507";

    private static readonly Logger logger = Log.getLogger(LogTag.COMMANDS);

    private readonly SortedSet<string> _reload = new(StringComparer.Ordinal);

    /// <summary>Answered while an earlier one, beside which they went out, still waits. Its answer will know nothing of them.</summary>
    private readonly List<CommandBatch> _answeredAhead = [];
    private PlayStore? _store;
    private string? _progressTimeout;
    private bool _stopped;

    /// <summary>The player waits for something that no answer has brought yet.</summary>
    private bool _isStillAwaited;

    /// <summary>The play of the farm that is logged in. Another farm's waits on the disk until that one plays again.</summary>
    private PlayStore store
    {
        get
        {
            string farm = GameContext.apiManager?.loginInfo?.farmID ?? "";
            if (_store == null || (_store.farmID != farm && farm != ""))
                _store = new PlayStore(farm);
            return _store;
        }
    }

    public bool isSending => store.batches.Exists(batch => batch.isBeingWritten || batch.loader != null);
    public bool isAllAnswered => store.batches.Count == 0 && store.open.Count == 0;

    /// <summary>Play that the server doesn't know, or state that was passed over and has to be asked for. A batch that waits for its turn will ask for it.</summary>
    public bool hasToTell => store.open.Count > 0 || (_reload.Count > 0 && !store.batches.Exists(batch => batch.number == 0));

    public void record(GameAction action, bool kept) =>
        store.record(new GameCommandRequest(action.urlVars, action.happenedAt, action.changes), kept);

    /// <summary>Sends a command, with all that was recorded before it, as soon as its turn comes.</summary>
    public void send(GameAction action)
    {
        var batch = new CommandBatch(
            action.controller, new GameCommandRequest(action.urlVars, action.happenedAt, action.changes), store.takeOpen());
        batch.commands.Add(action);
        add(batch);
        sendNext();
    }

    /// <summary>One batch of all that was never sent, without waiting for those that are on their way.</summary>
    public void sendEverything()
    {
        var waiting = store.batches.FindAll(batch => batch.number == 0);
        if (waiting.Count == 0 && store.open.Count == 0)
            return;
        CommandBatch everything = null!;
        store.move(() =>
        {
            everything = new CommandBatch(Controller.PROCESS_ACTION, null, takeUnsent(waiting));
            everything.commands.AddRange(waiting.SelectMany(batch => batch.commands));
            add(everything);
        });
        if (canSend)
            start(everything);
    }

    /// <summary>A new game begins: what was never sent goes with its first request, the rest goes out before it.</summary>
    public void takeUp()
    {
        if (_stopped)
            store.forgetUnkept();
        _stopped = false;
        var waiting = store.batches.FindAll(batch => batch.number == 0);
        if (waiting.TrueForAll(batch => batch.isOfEarlierGame))
        {
            store.move(() =>
            {
                foreach (var request in takeUnsent(waiting))
                    store.record(request, true);
            });
        }
        if (!isAllAnswered)
            logger.info($"found not saved game requests: requests count = {store.open.Count}, requests queue count = {store.batches.Count}");
        sendNext();
    }

    private List<GameCommandRequest> takeUnsent(List<CommandBatch> waiting)
    {
        var requests = waiting.SelectMany(batch => batch.everything).Concat(store.takeOpen()).ToList();
        waiting.ForEach(store.remove);
        return requests;
    }

    private void add(CommandBatch batch)
    {
        batch.balances = balances();
        store.add(batch);
    }

    // Only of the player's own farm: on a friend's there is nothing to compare.
    private static URLVariables balances()
    {
        var fields = new URLVariables();
        var game = GameContext.gameManager;
        if (game?.userManager?.player is not { } player || game.userManager.sceneOwner is { isPlayer: false })
            return fields;
        fields["storage_size_was"] = text(game.storageManager?.storageCurrentSize ?? 0);
        fields["user_exp_was"] = text(player.exp);
        fields["user_game_balance_was"] = text(player.game_coins);
        fields["user_real_balance_was"] = text(player.premium);
        return fields;
    }

    // ---- sending ----

    private bool canSend => !_stopped && GameContext.apiManager?.loginInfo != null;

    private void sendNext()
    {
        if (canSend && store.batches is [{ isUnderWay: false } first, ..])
            start(first);
    }

    private void start(CommandBatch batch)
    {
        if (batch.number == 0)
        {
            batch.reload = string.Join(',', _reload);
            _reload.Clear();
            store.giveNumber(batch);
        }
        if (batch.commands.Find(command => command.withProgress) is { } waited)
            showProgress(waited.timeoutProgress);
        // A program that is killed now must not give the number to other commands: the server would pass them over.
        batch.isBeingWritten = true;
        PlayStore.whenWritten(() =>
        {
            if (!batch.isBeingWritten)
                return; // it was given up, or is out already
            batch.isBeingWritten = false;
            put(batch);
        }, () =>
        {
            if (batch.isBeingWritten)
                stopForWantOfRoom();
        });
    }

    private void put(CommandBatch batch)
    {
        string address = processor.prepareUrl(batch.controller);
        logger.info($"flushAllActions Url {GameActionProcessor.withoutKeys(address)}");
        UIContext.currentTopHUD?.connectButtonSaving();
        if (batch.sentAt == 0)
            batch.sentAt = GameRoot.current.clock.milliseconds;
        var loader = GameContext.downloadersProvider.getDataLoader();
        batch.loader = loader;
        listen(batch, loader);
        loader.load(
            address, fieldsOf(batch), ResourceType.TEXT, null, provider => onAnswer(batch, loader, provider.getData(address) as string),
            error => onFailed(batch, loader, error), _ => onProgress(batch, loader), 0, true);
    }

    private URLVariables fieldsOf(CommandBatch batch)
    {
        var now = new Date();
        var fields = batch.trigger?.vars.copy() ?? [];
        if (batch.trigger != null)
            fields["happened_at"] = text(batch.trigger.happenedAt);
        int index = 0;
        foreach (var request in batch.requests)
        {
            if (request.vars.Count == 0 || request.vars["skip"] == "true")
                continue;
            foreach (var (parameter, value) in request.vars)
                fields[$"data_cmd[{text(index)}][{parameter}]"] = value;
            fields[$"data_cmd[{text(index)}][ago]"] = text(Math.Max(0, now.milliseconds - request.time.milliseconds) / 1000);
            fields[$"data_cmd[{text(index)}][happened_at]"] = text(request.happenedAt);
            index++;
        }
        foreach (var (field, value) in batch.balances)
            fields[field] = value;
        if (GameContext.apiManager.isAdmin)
            fields["admin_api"] = "true";
        fields["sent_server_time"] = text(TimeManager.instance.currentServerTimeInSeconds(now));
        fields["sent_server_time_f"] = text(TimeManager.instance.currentServerTimeInMilliseconds());
        fields["without_xor"] = "true";
        fields["batch"] = $"{text(store.series)}.{text(batch.number)}";
        if (batch.reload != "")
            fields["reload"] = batch.reload;
        if (batch.isOfEarlierGame)
            fields["earlier_game"] = "true";
        processor.addKeys(fields);
        return fields;
    }

    // An answer that vanished never reports itself.
    private void listen(CommandBatch batch, IResourceProvider loader)
    {
        TimerHelper.clearTimeout(batch.silenceTimeout);
        batch.silenceTimeout = TimerHelper.setTimeout(() => onFailed(batch, loader, "no answer"), SILENCE, 1);
    }

    private void onProgress(CommandBatch batch, IResourceProvider loader)
    {
        if (batch.loader != loader)
            return;
        listen(batch, loader);
        processor.actionInSync?.onProgressSyncAction();
        UIContext.currentTopHUD?.connectButtonSaved();
    }

    private void onFailed(CommandBatch batch, IResourceProvider loader, string error)
    {
        if (batch.loader != loader)
            return; // an earlier send of the batch, or one that was given up
        forget(batch);
        // The server takes no batch before those with smaller numbers: this one goes again when they are answered.
        if (store.batches.FirstOrDefault() != batch)
            return;
        if (error.StartsWith(COUNTS_OTHERWISE))
        {
            // It went back to an older copy of itself, or this program did. Whatever it hasn't answered counts from here.
            store.beginSeries();
            sendNext();
            return;
        }
        if (error.StartsWith(KNOWS_NO_KEY))
        {
            logInAnew();
            return;
        }
        if (error.StartsWith(HAS_NO_ROOM))
        {
            stopForWantOfRoom();
            return;
        }
        if (batch.retries == MAX_RETRY_COUNT)
        {
            giveUp(error);
            return;
        }
        batch.retries++;
        logger.info($"*** Server response retry *** {text(batch.retries)} : {batch.controller}");
        batch.restTimeout = TimerHelper.setTimeout(
            () =>
            {
                batch.restTimeout = null;
                sendNext();
            },
            RESTS[batch.retries - 1], 1);
    }

    private void stopForWantOfRoom() => stopAnd(() => processor.restart("msg_play_has_no_room"));

    // The server went back to a copy from before this login. With the next one goes all that it hasn't answered.
    private void logInAnew() => stopAnd(() =>
    {
        GameContext.apiManager.loginInfo = null;
        processor.restart("msgServerFailNeedRestart");
    });

    private void giveUp(string error)
    {
        Analytics.trackClientException("GameActionProcessor error. Flush failed due to error: " + error);
        stopAnd(() => processor.restart("msgServerFailNeedRestart"));
    }

    // Nothing may start on a state that is about to go.
    private void stopAnd(Action restart)
    {
        processor.hold();
        try
        {
            stop();
            restart();
        }
        finally
        {
            processor.release();
        }
    }

    private static void forget(CommandBatch batch)
    {
        TimerHelper.clearTimeout(batch.silenceTimeout);
        TimerHelper.clearTimeout(batch.restTimeout);
        batch.silenceTimeout = batch.restTimeout = null;
        batch.isBeingWritten = false;
        var loader = batch.loader;
        batch.loader = null;
        loader?.abort();
    }

    /// <summary>Nothing is sent until a new game takes it up. The commands that waited for answers end without.</summary>
    public void stop()
    {
        _stopped = true;
        _answeredAhead.Clear();
        hideProgress();
        foreach (var batch in store.batches.ToArray())
        {
            forget(batch);
            batch.retries = 0;
            batch.isOfEarlierGame = true;
            foreach (var command in takeCommands(batch))
            {
                command.clear(true);
                if (command.holdsQueue)
                    processor.release();
            }
        }
    }

    private static List<GameAction> takeCommands(CommandBatch batch)
    {
        var taken = batch.commands.ToList();
        batch.commands.Clear();
        return taken;
    }

    // ---- answers ----

    private void onAnswer(CommandBatch batch, IResourceProvider loader, string? answer)
    {
        if (batch.loader != loader)
            return; // a second answer to the same batch
        XmlDocument document;
        try
        {
            document = XmlDocument.fromText(answer ?? "");
        }
        catch (Exception error)
        {
            // The batch stays: the new game sends it again, and the server knows by its number whether it came through.
            logger.error($"the answer to {batch.controller} cannot be read: {error}");
            stopAnd(refuse);
            return;
        }
        if (!AnswerCheck.isWhole(document))
        {
            onFailed(batch, loader, "not an answer of the game server");
            return;
        }

        batch.loader = null;
        forget(batch);
        hideProgress();
        store.remove(batch);
        bool isAwaited = batch.commands.Exists(command => command.name != Command.SAVE_GAME || command.clientParams.ContainsKey(GameActionProcessor.AWAITED));
        apply(batch, document);
        _answeredAhead.Add(batch);
        _answeredAhead.RemoveAll(answered => !store.batches.Exists(other => other.id < answered.id));
        _isStillAwaited = _reload.Count > 0 && (isAwaited || _isStillAwaited);
        if (_reload.Count > 0)
            processor.askAgain(isAwaited && store.batches.Count == 0, _isStillAwaited);
        sendNext();
    }

    private void apply(CommandBatch batch, XmlDocument document)
    {
        var commands = takeCommands(batch);
        bool isRefused = false;
        processor.hold();
        (TimeManager.instance.askedAt, TimeManager.instance.knownUntil) = (batch.sentAt, batch.closedAt);
        try
        {
            if (commands.Count == 0)
                commands.Add(carrierFor(batch, document));
            _reload.UnionWith(AnswerCheck.takeOutChanged(document, newerThan(batch)));
            foreach (var command in commands)
                isRefused |= !applyTo(command, document);
        }
        finally
        {
            foreach (var command in commands)
                end(command);
            GameContext.gameManager?.forgetAnswer();
            (TimeManager.instance.askedAt, TimeManager.instance.knownUntil) = (0, 0);
            processor.release();
        }
        if (isRefused)
            refuse();
    }

    // Every answer has a reader. One to an earlier game, whose state is gone, brings nothing but messages: the new game
    // asks for everything else itself.
    private static GameAction carrierFor(CommandBatch batch, XmlDocument document)
    {
        var carrier = GameActions.getAction(Command.SAVE_GAME)!;
        if (!batch.isOfEarlierGame)
            return carrier;
        carrier.clear(false);
        if (document.hasElementWithTag("error"))
            Analytics.trackServerError(document.getFirstElementWithTagName("error").innerText);
        return carrier;
    }

    private static bool applyTo(GameAction command, XmlDocument document)
    {
        try
        {
            return command.applyServerSyncXML(document);
        }
        catch (Exception error)
        {
            logger.error($"command {command.name} could not take its answer: {error}");
            Analytics.trackClientException($"command {command.name} could not take its answer: {error.Message}");
            return true;
        }
    }

    private void end(GameAction command)
    {
        try
        {
            command.onFinishSyncActionAfterResponse(command);
        }
        catch (Exception error)
        {
            logger.error($"the end of command {command.name} failed: {error}");
        }
        command.clear(false);
        if (command.holdsQueue)
            processor.release();
    }

    private IEnumerable<GameCommandRequest> newerThan(CommandBatch batch) =>
        store.batches.Concat(_answeredAhead).Where(other => other.id > batch.id).SelectMany(other => other.everything).Concat(store.open);

    private void refuse()
    {
        var platform = GameContext.apiManager?.platform;
        if (platform is { supportsSupportCenter: true })
            platform.showErrorMessage();
        else
            processor.restart("UiServerErrorMessage");
    }

    // ---- the spinner over a slow answer ----

    private void showProgress(long milliseconds)
    {
        if (milliseconds < 1 || _progressTimeout != null)
            return;
        _progressTimeout = TimerHelper.setTimeout(() => SceneGameProgressManager.instance.showProgress(processor, true), milliseconds / 1000f, 1);
    }

    private void hideProgress()
    {
        if (_progressTimeout == null)
            return;
        TimerHelper.clearTimeout(_progressTimeout);
        _progressTimeout = null;
        SceneGameProgressManager.instance.hideProgress(processor);
    }

    private static string text(long number) => number.ToString(CultureInfo.InvariantCulture);
}
