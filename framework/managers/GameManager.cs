using engine.core.managers.abtestmanager;
using engine.core.managers.achievements;
using engine.core.managers.ads;
using engine.core.managers.analytics;
using engine.core.managers.apppromooffermanager;
using engine.core.managers.buffs;
using engine.core.managers.cheats;
using engine.core.managers.clustermanager;
using engine.core.managers.collections;
using engine.core.managers.compensations;
using engine.core.managers.credits;
using engine.core.managers.dailydeeds;
using engine.core.managers.dialogs;
using engine.core.managers.everydailygiftmanager;
using engine.core.managers.drop;
using engine.core.managers.gamepromomanager;
using engine.core.managers.gift;
using engine.core.managers.groupgiftmanager;
using engine.core.managers.inventory;
using engine.core.managers.levelup;
using engine.core.managers.location;
using engine.core.managers.locationbonus;
using engine.core.managers.messages;
using engine.core.managers.neighbors;
using engine.core.managers.notifications;
using engine.core.managers.notify;
using engine.core.managers.payments;
using engine.core.managers.random;
using engine.core.managers.rates;
using engine.core.managers.rvmonetization.controllers;
using engine.core.managers.seasonpass;
using engine.core.managers.seasons;
using engine.core.managers.serverproxy;
using engine.core.managers.specialtooltipmanager;
using engine.core.managers.taskeventmanager;
using engine.core.managers.taskmanager;
using engine.core.managers.timerewardmanager;
using engine.core.managers.transaction;
using engine.core.managers.tutor;
using engine.core.managers.unions;
using engine.core.managers.unlockManager;
using engine.core.ui.managers;

namespace engine.core.managers;

/// <summary>
/// Holds every feature's manager, hands each answer of the server to them in one order, and tells them of every command
/// that was applied here. Features add themselves; one that isn't there is passed over.
/// </summary>
public class GameManager : IGameUpdatePipeline
{
    private static readonly char[] VERSION = [.. "0123456789"];

    private readonly SortedList<AnswerOrder, IGameUpdatePipeline> _readers = [];
    private readonly List<IGameUpdatePipeline> _lateReaders = [];
    private readonly SortedList<ChangeOrder, Action<GameAction>> _changes = [];
    private readonly HashSet<string> _serverOnly = ["server_time", TimeManager.EXACT_TIME, "session_key", "messages"];
    private readonly Queue<Action> _afterReading = [];
    private XmlDocument? _lastRead;
    private XmlDocument? _lastSearchedForMessages;
    private bool _isReading;

    /// <summary>All have read an answer; the queue still waits.</summary>
    public event Action? onAllHaveRead;

    public GameActionProcessor gameActionProcessor => GameActionProcessor.instance;
    public GameSettings settings => GameSettings.instance;
    public TimeManager timeManager => TimeManager.instance;
    public RandomManager randomManager => RandomManager.instance;
    public AnalyticsManager analyticsManager => AnalyticsManager.instance;
    public GameUpdateController gameUpdateController => GameUpdateController.instance;
    public WorldObjectsManager worldObjectsIdsManager => WorldObjectsManager.instance;
    public BuildingProgressManager buildingProgressManager => BuildingProgressManager.instance;
    public ClusterManager clusterManager => ClusterManager.instance;
    public SpecialTooltipManager specialTooltipManager => SpecialTooltipManager.instance;
    public CompensationsManager compensationManager => CompensationsManager.instance;
    public CompensationsManager compensationsManager => compensationManager;
    public PayerManager payerManager => PayerManager.instance;
    public PaymentsVerificationManager paymentsVerificationManager => PaymentsVerificationManager.instance;
    public ProxyMessagesManager proxyMessagesManager => ProxyMessagesManager.instance;

    public UserManager userManager { get; set; } = null!;
    public LocationManager locationManager { get; set; } = null!;
    public TutorManager tutorManager { get; set; } = new NoTutors();
    public LevelUpManager levelUpManager { get; set; } = null!;
    public StorageManager storageManager { get; set; } = null!;
    public ShedManager? shedManager { get; set; }
    public GameShopManager? gameShopManager { get; set; }
    public UnlockManager unlockManager => UnlockManager.instance;
    public UnlockManager unlocksManager => unlockManager;
    public NeighborsManager neighborsManager { get; set; } = null!;
    public NotificationsManager notificationsManager { get; set; } = null!;
    public NotifyManager notifyManager { get; set; } = null!;
    public RewardedVideoManager rewardedVideoManager { get; set; } = null!;
    public RVMonetizationManager rvMonetizationManager => RVMonetizationManager.instance;
    public AchievementManager? achievementManager { get; set; }
    public EveryDailyGiftManager? everyDailyGiftManager { get; set; }
    public TimeRewardManager? timeRewardManager { get; set; }
    public DailyDeedsManager? dailyDeedsManager { get; set; }
    public LocationBonusManager? locationBonusManager { get; set; }
    public GroupLinkManager? groupLinkManager { get; set; }
    public SeasonPassManager? seasonPassManager { get; set; }

    /// <summary>None where nobody asks players for a good turn.</summary>
    public AppPromoOfferManager? appPromoOfferManager { get; set; }
    public OfferShowManager offerShowManager => OfferShowManager.instance;
    public GamePromoManager gamePromoManager => GamePromoManager.instance;
    public MessagesManager? messagesManager { get; set; }
    public DialogManager dialogManager { get; set; } = null!;
    public DropManager? dropManager { get; set; }
    public TaskManager? taskManager { get; set; }
    public TaskEventManager? taskEventManager { get; set; }

    /// <summary>Leads the player to his goals.</summary>
    public tasks.TaskHelpController? taskHelpController { get; set; }
    public TransactionManager? transactionManager { get; set; }
    public CheatManager cheatManager { get; set; } = null!;
    public CreditsManager creditsManager => CreditsManager.instance;
    public RewardManager rewardManager { get; set; } = null!;
    public SeasonsManager seasonsManager { get; set; } = null!;
    public ABTestManager abtestManager { get; set; } = null!;
    public GiftManager giftManager { get; set; } = null!;
    public BuffManager? buffManager { get; set; }
    public RateManager? rateManager { get; set; }

    /// <summary>None as long as nothing is sold for money.</summary>
    public PaymentsSetManager? paymentsSetManager { get; set; }
    public PaymentsRewardsStorageManager? paymentsRewardsStorageManager { get; set; }

    /// <summary>None as long as there are no clans.</summary>
    public UnionManager? unionManager { get; set; }

    /// <summary>None where nobody talks.</summary>
    public ChatManager? chatManager { get; set; }
    public SocialUsersManager socialUsersManager { get; set; } = null!;
    public GameReadyManager readyManager { get; set; } = new();

    // ---- the lists that features fill ----

    /// <summary>Gives a manager its place in the reading order. Each place has room for one.</summary>
    /// <param name="place">Before and after whom it reads.</param>
    /// <param name="reader">The manager.</param>
    /// <param name="serverOnly">
    /// Elements that no command of the player changes. They are read at once; the rest waits while the player goes on.
    /// </param>
    public void addReader(AnswerOrder place, IGameUpdatePipeline reader, params ReadOnlySpan<string> serverOnly)
    {
        if (!_readers.TryAdd(place, reader))
            throw new InvalidOperationException($"{reader.GetType().Name} can't read at \"{place}\", where {_readers[place].GetType().Name} does.");
        _serverOnly.UnionWith(serverOnly.ToArray());
    }

    /// <summary>A manager on which no other one builds. It reads after all that have a place.</summary>
    public void addReader(IGameUpdatePipeline reader, params ReadOnlySpan<string> serverOnly)
    {
        _lateReaders.Add(reader);
        _serverOnly.UnionWith(serverOnly.ToArray());
    }

    /// <summary>Who comes second to a place hears of it, too.</summary>
    public void addChangeListener(ChangeOrder place, Action<GameAction> listener) => _changes[place] = _changes.GetValueOrDefault(place) + listener;

    /// <summary>Sets the managers up, once for the program.</summary>
    public virtual void initManagers()
    {
        addReader(AnswerOrder.time, timeManager);
        addReader(AnswerOrder.random, randomManager);
        addReader(AnswerOrder.proxyMessages, proxyMessagesManager);
        addReader(AnswerOrder.analytics, analyticsManager);
        addReader(AnswerOrder.user, userManager);
        addReader(AnswerOrder.unlock, unlocksManager);
        addReader(AnswerOrder.tutor, tutorManager);
    }

    // ---- reading answers ----

    internal void readMessages(GameAction action)
    {
        if (ReferenceEquals(action.xml, _lastSearchedForMessages))
            return;
        _lastSearchedForMessages = action.xml;
        if (_readers.TryGetValue(AnswerOrder.messages, out var messages))
            guard(AnswerOrder.messages, () => messages.loadState(action));
    }

    /// <summary>All commands that the answer was for have taken it.</summary>
    internal void forgetAnswer() => _lastRead = _lastSearchedForMessages = null;

    /// <summary>
    /// Hands an answer round. Commands wait meanwhile. A manager that fails keeps the others from nothing. Several
    /// commands may bring the same answer; it is read once.
    /// </summary>
    public virtual void loadState(GameAction action)
    {
        if (action.xml != null && ReferenceEquals(action.xml, _lastRead))
            return;
        _lastRead = action.xml;
        gameActionProcessor.hold();
        _isReading = true;
        try
        {
            foreach (var place in Enum.GetValues<AnswerOrder>())
                guard(place, () => read(place, action));
            foreach (var reader in _lateReaders)
                guard(reader.GetType().Name, () => reader.loadState(action));
        }
        finally
        {
            _isReading = false;
            CallbackGuard.call(onAllHaveRead);
            while (_afterReading.TryDequeue(out var step))
                CallbackGuard.call(step);
            guard(AnswerOrder.windows, () => GameContext.windowsManager?.startDisplayingWindows());
            gameActionProcessor.release();
        }
    }

    private void read(AnswerOrder place, GameAction action)
    {
        if (place == AnswerOrder.messages)
            return;
        if (place == AnswerOrder.world)
            GameContext.world?.loadState(action);
        else if (place == AnswerOrder.hud)
            GameContext.uiContext?.updateGuiPanelsOnAction();
        else if (place == AnswerOrder.windows)
            GameContext.windowsManager?.refreshOpened();
        else if (place != AnswerOrder.avatar || GameContext.world != null)
            _readers.GetValueOrDefault(place)?.loadState(action);
    }

    /// <summary>
    /// Runs a step when all have read the answer at hand: quests start, passed deadlines fire, windows open. At once
    /// when none is being read.
    /// </summary>
    public void whenAllHaveRead(Action step)
    {
        if (_isReading)
            _afterReading.Enqueue(step);
        else
            step();
    }

    /// <summary>Whether a command of the player can have changed it, an element or an attribute of the game's data.</summary>
    public bool isPlayersOwn(string name) => !_serverOnly.Contains(name.TrimEnd(VERSION)); // some end with the version of their configuration

    // ---- telling the managers ----

    internal void applyChanges(GameAction action)
    {
        foreach (var (place, listener) in _changes)
            guard(place, () => listener(action));
    }

    /// <summary>The game is being loaded anew. Whoever can forget is found by itself, whether it reads answers or not.</summary>
    public void onReload()
    {
        _afterReading.Clear();
        var slots = GetType().GetProperties().Select(slot => slot.GetValue(this));
        // Windows first: what others end must not open those that waited for it.
        object?[] all = [GameContext.windowsManager, .. _readers.Values, .. _lateReaders, .. slots, .. GameRoot.current.all];
        foreach (var one in all.OfType<IReloadable>().Where(one => one is not GameManager).Distinct())
            guard(one.GetType().Name, one.onReload);
    }

    private static void guard(object step, Action run) => StepGuard.run(run, $"{step}", LogTag.COMMANDS);
}
