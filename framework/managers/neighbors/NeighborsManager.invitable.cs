using engine.core.managers.transaction;
using engine.core.Utils;

namespace engine.core.managers.neighbors;

// A few players who could become neighbours, drawn from a list that the server publishes, and drawn anew after a while.
public abstract partial class NeighborsManager
{
    public const int INVITABLE_PLAYERS_LIMIT = 3;
    public const long INVITABLE_PLAYERS_ERROR_RELOAD_TIMEOUT = 600_000;

    /// <summary>Seconds until a list that didn't come is asked for again, while somebody waits for it.</summary>
    private const float PAUSE = 10;

    private const string CANDIDATES = "assets/kelvarn/top_data/invitable_neighbours.xml.gz";

    private List<GameUser> _invitablePlayers = [];

    /// <summary>All on the last list; none before it was read.</summary>
    private List<GameUser>? _candidates;
    private bool _reloadInProgress;
    private string? _nextTry;
    private long _msNextInvitableReloadTime;
    private Vec3? _speedupInvitableRefreshDropStartPoint;

    /// <summary>The end of the present suggestions.</summary>
    public EntityTick? timer { get; private set; }

    public string timerID => "NeighborsManager_invitableReload";

    /// <summary>The last list had nobody for this player.</summary>
    public bool noInvitablePlayersAvailable { get; set; }

    public long inviteTimeout => StageLength.toMilliseconds(config.getText("invitable_update_timeout"));
    public int speedUpCost => config.getInt("speed_up_cost");

    /// <summary>Those who are suggested now, without asking for others.</summary>
    public IReadOnlyList<GameUser> presentInvitablePlayers => _invitablePlayers;

    /// <summary>Asks for others when there are none, or when their time is over.</summary>
    public IReadOnlyList<GameUser> invitablePlayers
    {
        get
        {
            if (_invitablePlayers.Count > 0 && timer is null or { timeToTick: >= 0 })
                return _invitablePlayers;
            reloadInvitablePlayers();
            return [];
        }
    }

    /// <summary>Others would come, and one of them could be asked. It may take a moment to find that out.</summary>
    public bool canSuggestOthers => canAddNeighbour && strangers.Any(user => !_invitablePlayers.Contains(user));

    private IEnumerable<GameUser> strangers => (_candidates ?? []).Where(user => user is { isNotNeighbour: true, isPlayer: false, isTutor: false });

    private static long now => GameRoot.current.clock.milliseconds;

    private void armTimer(long deadline)
    {
        timer ??= new EntityTick(onTick, timerID, -1);
        timer.updateTick(deadline, withForceUpdateTick: true);
    }

    private static bool isSeen => GameContext.windowsManager?.getOpenedWindowInstance(WINDOW_NAME) != null;

    private void onTick()
    {
        if (isSeen)
            reloadInvitablePlayers();
        else
            timer?.reset();
    }

    private void reloadIfSeen()
    {
        if (isSeen)
            reloadInvitablePlayers();
    }

    // ---- the list ----

    public void reloadInvitablePlayers()
    {
        if (_reloadInProgress || now < _msNextInvitableReloadTime)
            return;
        _reloadInProgress = true;
        loadCandidates(onCandidates, onNoCandidates);
    }

    /// <summary>Those who were suggested before the program began came without the list that they were drawn from.</summary>
    public void lookForOthers()
    {
        if (_candidates != null || _reloadInProgress || _invitablePlayers.Count == 0)
            return;
        _candidates = [];
        loadCandidates(GameContext.eventManager.dispatchOnInvitablePlayersUpdated, () => _candidates = null);
    }

    private void loadCandidates(Action onLoaded, Action onFailed) =>
        GameContext.resourceManager.loadZipText(StaticConfig.LOADER_PARAMS.topUrl + CANDIDATES, null, (_, text) =>
        {
            _reloadInProgress = false;
            _candidates = [.. XmlDocument.fromText(text as string ?? "").getFirstElementWithTagName("game_users").childrens.Select(entry => GameUser.get(entry.getAttribute("farm_id").value!))];
            onLoaded();
        }, _ => onFailed());

    private void onNoCandidates()
    {
        _reloadInProgress = false;
        _invitablePlayers = [];
        TimerHelper.clearTimeout(_nextTry);
        _nextTry = TimerHelper.setTimeout(reloadIfSeen, PAUSE, 1);
        GameContext.eventManager.dispatchOnInvitablePlayersUpdated();
    }

    private void onCandidates()
    {
        logger.debug("invitable_neighbours.xml file loaded, processing");
        TimerHelper.clearTimeout(_nextTry);
        var former = _invitablePlayers.ConvertAll(user => user.farmID);
        // Whoever was on show until now comes again only where there are too few others.
        _invitablePlayers = [.. strangers.Shuffled().OrderBy(_invitablePlayers.Contains).Take(INVITABLE_PLAYERS_LIMIT)];
        noInvitablePlayersAvailable = _invitablePlayers.Count == 0;
        _msNextInvitableReloadTime = noInvitablePlayersAvailable ? now + INVITABLE_PLAYERS_ERROR_RELOAD_TIMEOUT : 0;
        var picked = _invitablePlayers.ConvertAll(user => user.farmID);
        armTimer(noInvitablePlayersAvailable ? _msNextInvitableReloadTime : now + inviteTimeout + 1000);
        if (picked.Count > 0)
            GameActionProcessor.instance.actionsQueue.enqueueAction(Command.UPDATE_INVITABLE_LIST, new URLVariables("selected_ids", string.Join(',', picked)));
        if (!picked.SequenceEqual(former))
            GameContext.eventManager.dispatchOnInvitablePlayersUpdated();
    }

    /// <summary>The server has more to say of those who were picked than the list had.</summary>
    private void readInvitable(XmlElement element)
    {
        _invitablePlayers = [];
        StateManager.readEach("invitable_neighbours", element.childrens, entry =>
        {
            var user = GameUser.get(entry.getAttribute("farm_id").value!);
            if (user.isSocialFriend)
                logger.info($"Invitable player {user.farmID} is not really invitable: isSocialFriend == true");
            if (user.isSocialFriend || user.isGameNeighbour)
                return;
            user.loadXml(entry, realServerProfile: true);
            if (user.isSocialFriend)
                user.neighbourStatus = NeighbourStatus.UNDEFINED;
            _invitablePlayers.Add(user);
            logger.info($"Invitable player {user.farmID} data was loaded from server");
        });
        GameContext.eventManager.dispatchOnInvitablePlayersUpdated();
    }

    // ---- others at once, for gold ----

    public bool checkSpeedupInvitableRefresh() =>
        timer is null or { timeToTick: >= 0 }
        && now >= _msNextInvitableReloadTime && canSuggestOthers // nobody would come of it
        && GameContext.gameShopUtils.isEnoughPremiumCurrency(speedUpCost, true) && !isWaitServerData;

    /// <param name="dropStartPoint">Where the payment starts to fly; the pointer when there is none.</param>
    public void speedupInvitableRefresh(Vec3? dropStartPoint)
    {
        if (!checkSpeedupInvitableRefresh())
            return;
        _speedupInvitableRefreshDropStartPoint = dropStartPoint;
        GameActionProcessor.instance.actionsQueue.enqueueAction(Command.SPEED_UP_INVITABLE_REFRESH);
    }

    private void processLocalSpeedupInvitableRefresh(GameAction action)
    {
        if (!checkSpeedupInvitableRefresh())
        {
            action.skip();
            return;
        }
        isWaitServerData = true;
        var start = _speedupInvitableRefreshDropStartPoint ?? GameContext.userInputProvider.mousePosition;
        var size = new Vec3(50, 50, 0);
        var (x, y, _) = start;
        action.rewards.Add(new RewardItem(ObjectManager.getMetaByName("gold"), -speedUpCost, TransactionManager.NEIGHBOURS, dropParams: new DropParams(
            start, new Vec3(x, y + 100 * GameContext.resolutionProvider.scaleFactor, 0), size, size)
        {
            target2dObject = this, screenDrop = true, visualizeNegative = true, dropDelay = 0.15f, needSplitDrop = false, iconType = DropParams.DropIconType.icon2dType4,
            startCorrectionY = 5, startCorrectionX = -45, duration = 0.4f,
        }));
        reloadInvitablePlayers();
    }

    // ---- being suggested to others ----

    public void setInvitableStatus(bool value) =>
        GameActionProcessor.instance.actionsQueue.enqueueAction(Command.SET_INVITABLE_FLAG, new URLVariables("new_value", value ? "true" : "false"));

    private static void processLocalSetInvitableFlag(GameAction action)
    {
        bool value = string.Equals(action.urlVars["new_value"], "true", StringComparison.OrdinalIgnoreCase);
        if (player.canBeInvited == value)
            action.skip();
        else
            player.canBeInvited = value;
    }
}
