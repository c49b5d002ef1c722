using engine.core.managers;
using engine.core.managers.inventory;
using engine.core.managers.random;

namespace engine.core.actionProcessor.actions.bases;

/// <summary>
/// A change that the player makes: applied here at once, told to the server later. Most commands are a
/// <see cref="CommandRow"/>; those with hooks or parameters of their own are classes.
/// </summary>
public abstract class GameAction
{
    private sealed class Frozen
    {
        public readonly List<string> names = [];
    }

    private Action? _onExecutionFinish;
    private Action? _onExecutionFinishBeforeResponse;
    private Action<GameAction>? _onExecutionFinishAfterResponse;

    private static readonly Logger logger = Log.getLogger(LogTag.COMMANDS);

    /// <summary>Commands whose rewards are still in the air: nobody may repeat them until those have landed.</summary>
    private static List<string> frozen => GameRoot.single<Frozen>().names;

    /// <summary>The name by which the server knows the command.</summary>
    public abstract string name { get; }

    public string controller { get; set; } = Controller.PROCESS;

    /// <summary>What is sent. The map is the command's own.</summary>
    public URLVariables urlVars { get; set; } = [];

    /// <summary>What travels along and is never sent: where a flight starts, lists, callbacks.</summary>
    public Dictionary<string, object> clientParams { get; set; } = [];

    /// <summary>What the command gives and takes; still there in its end hooks.</summary>
    public List<RewardItem> rewards { get; set; } = [];

    /// <summary>What happened, for the quests.</summary>
    public List<TaskEvent> events { get; set; } = [];

    /// <summary>Changed copies of how far quests have come; the quests take them over after the local step.</summary>
    public List<TaskBaseModel> tasksModels { get; set; } = [];

    public IQueuedActionObject? target { get; set; }
    public CharacterObjectBase? avatar { get; set; }

    /// <summary>Whole seconds that the avatar works on the target.</summary>
    public int delay { get; set; }
    public string? timeoutId { get; set; }
    public CharacterAnimations? animation { get; set; }

    /// <summary>The walk that was made for this command; for a walk, the command that it serves.</summary>
    public GameAction? relatedMoveAction { get; set; }
    public GameAction? relatedAction { get; set; }

    /// <summary>The server's answer, its "game_data" element and that element's attributes.</summary>
    public XmlDocument? xml { get; set; }
    public XmlElement? gameDataXml { get; set; }
    public XmlAttributeCollection? gameDataXmlAttrs { get; set; }

    /// <summary>The roll's counter when the local step began.</summary>
    public int startRoll { get; set; }

    /// <summary>The moment of the local step, in milliseconds of the server's clock. The server counts from the same one.</summary>
    public long happenedAt { get; private set; }

    /// <summary>The command is over.</summary>
    public bool cleared { get; private set; }

    /// <summary>The command was taken out of the queue before its turn came.</summary>
    public bool dropped { get; private set; }

    /// <summary>The waiting command is dropped when the queue stops after a failure.</summary>
    public virtual bool clearOnStop => true;

    public virtual bool isAllowedOnFriendFarm => false;

    /// <summary>The player cannot go on without the server's answer. Asked after the local step.</summary>
    public virtual bool needServerSyncRequest => false;

    /// <summary>Later commands build on the answer, so that they wait for it: a new state of the whole game is on its way.</summary>
    public virtual bool holdsQueue => false;

    public virtual bool withProgress => true;

    /// <summary>Milliseconds after which a slow answer shows the spinner.</summary>
    public virtual long timeoutProgress => 10000;

    /// <summary>Ended without the server hearing of it.</summary>
    public virtual bool shouldSkipRequest => urlVars["skip"] == "true";

    /// <summary>May not be repeated while its rewards fly.</summary>
    public virtual bool canBeFrozen => true;

    /// <summary>Several may wait for the same object.</summary>
    public virtual bool queuesUp => false;

    /// <summary>The same wish isn't taken again before this one is answered.</summary>
    public virtual bool once => false;

    public virtual bool needShowStorageWindowOnApply => false;
    public bool isFrozen => canBeFrozen && frozen.Contains(name);

    /// <summary>For who can't wait until its rewards have landed.</summary>
    internal static void thaw(string name) => frozen.Remove(name);

    /// <summary>
    /// What of the server's state the command changes here, by the names of elements and attributes. None means that
    /// it could be anything, which is always safe.
    /// </summary>
    public virtual string[]? changes => null;

    /// <summary>Seconds until the last reward has landed.</summary>
    public virtual float refreshWindowTimeout
    {
        get
        {
            float longest = 0;
            foreach (var reward in rewards)
            {
                if (reward.dropParams is { } drop)
                    longest = Math.Max(longest, Math.Max(drop.duration, 0) + Math.Max(drop.dropDelay, 0));
            }
            return longest;
        }
    }

    internal void init(
        string controller, URLVariables urlVars, IQueuedActionObject? target, Dictionary<string, object>? clientParams,
        Action? onExecutionFinish, Action? onExecutionFinishBeforeResponse, Action<GameAction>? onExecutionFinishAfterResponse)
    {
        this.controller = controller;
        this.urlVars = urlVars;
        this.target = target;
        this.clientParams = clientParams ?? [];
        _onExecutionFinish = onExecutionFinish;
        _onExecutionFinishBeforeResponse = onExecutionFinishBeforeResponse;
        _onExecutionFinishAfterResponse = onExecutionFinishAfterResponse;
    }

    /// <summary>
    /// Whether the command may run now: none for yes, otherwise the text to show, empty for a quiet no. Asked before
    /// the command is queued, and again when its turn comes.
    /// </summary>
    public virtual string? check() => null;

    /// <summary>Applies the command's outcome here.</summary>
    public abstract void processLocal();

    /// <summary>Ends the command without telling the server.</summary>
    public void skip() => urlVars["skip"] = "true";

    /// <summary>The command is for a map object that its parameters name; without that object it is skipped.</summary>
    protected virtual bool needsObject => false;

    /// <summary>The map object that the parameters name, or none.</summary>
    public ObjectBase? objectOnMap => findObject(urlVars["itemID"]) ?? findObject(urlVars["item_id"]);

    /// <summary>Runs the local step. False when it broke in a way that leaves the game's state in doubt.</summary>
    public virtual bool tryProcessAction()
    {
        if (needsObject)
        {
            if (objectOnMap is not { } obj)
            {
                skip();
                return true;
            }
            // By its number alone the server might take something else that came from another program.
            urlVars["icd"] = $"{obj.typeId}";
        }
        var random = RandomManager.instance;
        startRoll = random.roll;
        happenedAt = TimeManager.instance.currentServerTimeInMilliseconds();
        urlVars["pseudo_counter"] = startRoll.ToString(CultureInfo.InvariantCulture);
        try
        {
            if (check() != null)
                skip();
            else
                processLocal();
            // The server never hears of it, nor of what was rolled for it.
            if (shouldSkipRequest)
                random.applyRollOnActionFallback(this);
            return true;
        }
        catch (ResourceError error)
        {
            stopForWantOf([error], target as ObjectBase);
            return true;
        }
        catch (ResourceMultipleError error)
        {
            stopForWantOf(error.errors, null);
            return true;
        }
        catch (Exception error)
        {
            random.applyRollOnActionFallback(this);
            string text = $"command {name} failed: {addDebugErrorTraces()} {error} {GameContext.gameManager?.userManager?.player?.farmID}";
            logger.error(text);
            Analytics.trackClientException("GameAction error. " + text);
            return false;
        }
    }

    public virtual string addDebugErrorTraces() => "";

    // Too little of something is no failure: the player hears what is missing, and what waits behind is dropped.
    private void stopForWantOf(List<ResourceError> errors, ObjectBase? target)
    {
        RandomManager.instance.applyRollOnActionFallback(this);
        skip();
        guard("showResourceMessage", () => GameContext.enoughResourceInfoHelper?.showResourceMessage(errors, target));
        GameActionProcessor.instance.stopGameActions(this, false);
    }

    /// <summary>Gives the rewards and tells quests, drops, panels and windows. One that fails keeps nobody else from it.</summary>
    public virtual void applyActionChanges()
    {
        foreach (var reward in rewards.ToArray())
        {
            guard("applyReward", () => reward.applyReward(this));
            int count = (int)Math.Abs(reward.requiredQuantity);
            if (reward.requiredQuantity < 0)
                events.Add(new TaskEvent("remove", reward.meta?.itemName, reward.state, count));
            else if (reward.requiredQuantity > 0 && reward.withCreateEventAfterApply)
                events.Add(new TaskEvent("create", reward.meta?.itemName, reward.state, count));
        }
        GameContext.gameManager?.applyChanges(this);
        guard("updateGuiPanelsOnAction", () => GameContext.uiContext?.updateGuiPanelsOnAction());
        guard("refreshOpened", refreshWindows);
        events.Clear();
    }

    private void refreshWindows()
    {
        float landing = refreshWindowTimeout;
        if (landing <= 0)
        {
            GameContext.windowsManager?.refreshOpened();
            return;
        }
        if (canBeFrozen)
            frozen.Add(name);
        TimerHelper.setTimeout(
            () =>
            {
                frozen.Remove(name);
                GameContext.windowsManager?.refreshOpened();
            },
            landing, 1);
    }

    /// <summary>Takes the server's answer. False when the server refused what was sent.</summary>
    public virtual bool applyServerSyncXML(XmlDocument document)
    {
        xml = document;
        if (document.hasElementWithTag("game_data"))
        {
            gameDataXml = document.getFirstElementWithTagName("game_data");
            gameDataXmlAttrs = gameDataXml.attributes;
            if (gameDataXmlAttrs.hasAttribute("session_key"))
                GameActionProcessor.instance.sessionKey = gameDataXmlAttrs["session_key"].value;
        }
        GameContext.gameManager?.readMessages(this);
        if (cleared)
            return true;
        if (!serverXmlIsOK())
            return false;
        if (needLoadXmlData())
            GameContext.gameManager?.loadState(this);
        return true;
    }

    public bool serverXmlIsOK()
    {
        if (xml == null || !xml.hasElementWithTag("error"))
            return true;
        string error = xml.getFirstElementWithTagName("error").innerText;
        logger.error($"the server refused {name}: {error}");
        Analytics.trackServerError(error);
        Analytics.newErrorEvent(Analytics.ErrorSeverity.Debug, error, true);
        bool forDevelopers = GameContext.gameManager?.userManager?.player?.isDeveloper == true || GameContext.apiManager?.isAdmin == true;
        if (forDevelopers && error != "")
            guard("showMessage", () => MessageBoxUtil.showMessage(error));
        return false;
    }

    /// <summary>False when the server says that the state here is its own.</summary>
    public bool needLoadXmlData()
    {
        if (xml == null || !xml.hasElementWithTag("game_status"))
            return true;
        var status = xml.getFirstElementWithTagName("game_status");
        return !(status.hasAttribute("value") && status.getAttribute("value").value == "OK");
    }

    public virtual void onProgressSyncAction()
    {
    }

    /// <summary>The end of a command that waits for no answer.</summary>
    public virtual void onFinishSyncAction() => _onExecutionFinish?.Invoke();

    /// <summary>The command is on its way; the queue goes on.</summary>
    public virtual void onFinishSyncActionBeforeResponse() => _onExecutionFinishBeforeResponse?.Invoke();

    /// <summary>The answer has been read.</summary>
    public virtual void onFinishSyncActionAfterResponse(GameAction action) => _onExecutionFinishAfterResponse?.Invoke(action);

    public virtual void onStartProcessAction() => target?.onStartProcessAction(this);

    public virtual void onEndProcessAction() => target?.onEndProcessAction(this);

    /// <summary>The command entered a queue.</summary>
    public virtual void onActionAdded()
    {
    }

    /// <summary>
    /// Ends the command's life. Parameters, target and rewards stay readable, since hooks run on after it.
    /// </summary>
    /// <param name="withStopAnimation">For a command whose turn never came: its target hears of it, and its avatar stops working.</param>
    public void clear(bool withStopAnimation)
    {
        if (cleared)
            return;
        cleared = true;
        relatedMoveAction = null;
        relatedAction = null;
        TimerHelper.clearTimeout(timeoutId);
        timeoutId = null;
        _onExecutionFinish = null;
        if (!withStopAnimation || target == null)
            return;
        dropped = true;
        guard("onEndProcessAction", onEndProcessAction);
        guard("stopWork", stopWork);
    }

    private void stopWork()
    {
        if (avatar == null || target!.getAvatarAnimation(this) is not { } work)
            return;
        avatar.stop();
        if (work.tool != null)
            avatar.setTool(null);
    }

    /// <summary>Chooses how the rewards fly. What the caller gave for an item goes before.</summary>
    public void applyDropIconType(DropParams.DropIconType dropIconType, DropParams.DropIconType dropIcon3dType)
    {
        foreach (var reward in rewards)
        {
            if (reward.meta != null && clientParams.GetValueOrDefault(reward.meta.id.ToString(CultureInfo.InvariantCulture)) is DropParams given)
                reward.dropParams = given;
            (reward.dropParams.iconType, reward.dropParams.icon3dType) = (dropIconType, dropIcon3dType);
        }
    }

    /// <summary>Says in the books of gems what the command's were for.</summary>
    /// <param name="transactionType">One of those of the transaction manager.</param>
    public void bookPremium(int transactionType)
    {
        foreach (var reward in rewards.Where(reward => reward.meta?.itemName == ResourceNames.PREMIUM_CURRENCY))
            reward.transactionType = transactionType;
    }

    private static ObjectBase? findObject(string? id) =>
        int.TryParse(id, CultureInfo.InvariantCulture, out int number) ? GameContext.world?.objects?.getById(number) : null;

    private void guard(string step, Action run) => StepGuard.run(run, $"{step} of command {name}", LogTag.COMMANDS);
}
