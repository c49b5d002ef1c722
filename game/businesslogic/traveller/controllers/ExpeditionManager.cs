/*
 * Keeps the running season's expeditions by id and passes the player's commands on to them. read
 * takes the current id and the expeditions' states from an answer and makes an expedition only
 * when its id is new; onSeasonFinish drops them all. The season's state, settings and building
 * names come from TravellerManager, which in turn asks needDelaySeasonFinish before it ends a
 * season. The processLocal methods look up an expedition or an order and hand it to apply, which
 * skips the action when nothing was found.
 */
using engine.core.actionProcessor.interfaces;
using engine.core.rules.traveller;
using larkmoor.businesslogic.analytics.controllers;
using larkmoor.businesslogic.traveller.models;
using larkmoor.businesslogic.traveller.models.enums;

namespace larkmoor.businesslogic.traveller.controllers;

/// <summary>The expeditions of the running season. Each is made when the server names it first, and lives until the season is over.</summary>
public sealed class ExpeditionManager : StateManager, IReloadable, IQueuedActionObject
{
    public const string INFO_EXPEDITION_CURRENT_ID_ATTR = "ieci";
    public const string INFO_EXPEDITIONS_ATTR = "iea";

    private const string ELEMENT = "expedition_manager_data";
    private const string PREPARATORY = "preparatory", GRANDIOSE = "grandiose", FILM = "speed_up_expedition";
    private const float CAMERA_TIME = 0.8f, ARROW_TIME = 1.8f;

    /// <summary>
    /// Filled and cleared together with expeditionsData: each expedition here has one window entry
    /// there, in the same order.
    /// </summary>
    private readonly OrderedDictionary<string, TravellerExpeditionBase> _expedtitions = [];
    private bool _dataLoaded;
    private string _currenExpeditionId = "";

    public ExpeditionManager() => GameRoot.onlyOne<ExpeditionManager>();

    public static ExpeditionManager instance => GameRoot.single<ExpeditionManager>();

    private static TravellerManager traveller => TravellerManager.instance;

    protected override string elementName => ELEMENT;

    // ---- reading ----

    public override void loadState(GameAction action)
    {
        // Until the first read _dataLoaded is false, which keeps canFinishSeason false. A season
        // whose time is already over therefore still gets its expeditions read once; after that, a
        // season ready to end takes no more of them.
        if (traveller is { isSeasonActive: true, canFinishSeason: false })
            base.loadState(action);
    }

    /// <summary>Answers to what was done before often leave it out.</summary>
    internal static bool isTold(GameAction action) => findElement(action, ELEMENT) != null;

    protected override void read(Json json)
    {
        _currenExpeditionId = json.getText(INFO_EXPEDITION_CURRENT_ID_ATTR);
        // An expedition that this answer leaves out falls back to its reset state, but its object
        // and its window entry stay.
        resetExpeditions();
        foreach (var (id, data) in json[INFO_EXPEDITIONS_ATTR].members)
        {
            if (!_expedtitions.TryGetValue(id, out var expedition))
            {
                // Made once and then only reloaded, so whoever holds the object sees the new
                // state. An empty object stands in when there is no record in the settings.
                _expedtitions[id] = expedition = new TravellerExpeditionBase(id, expeditionConfig(id) ?? Json.obj());
                expeditionsData.Add(new TravellerExpeditionWindowData(expedition));
            }
            expedition.loadState(data);
        }
        // The season ended before anybody here knew of its expeditions: the next answer may speak of it.
        if (!_dataLoaded && traveller.isSeasonTimeElapsed)
            GameActionProcessor.instance.actionsQueue.enqueueAction(LarkmoorCommand.TRAVELLER_UPDATE);
        // Set after the check above, which has to see whether this is the first read; set earlier,
        // it would keep the extra update from ever being asked for.
        _dataLoaded = true;
    }

    public void resetExpeditions()
    {
        foreach (var expedition in _expedtitions.Values)
            expedition.resetState();
    }

    /// <summary>
    /// The expeditions stay in the dictionary and handle the reload themselves, unlike at the end
    /// of a season.
    /// </summary>
    public void onReload()
    {
        foreach (var expedition in _expedtitions.Values)
            expedition.onReload();
    }

    /// <summary>
    /// The expeditions are reset before they are dropped, for those who still hold one. The current
    /// id stays as it was, but with the dictionary empty currentExpedition is null.
    /// </summary>
    public void onSeasonFinish()
    {
        resetExpeditions();
        _expedtitions.Clear();
        expeditionsData.Clear();
    }

    // ---- the settings ----

    public Json positionsListConfig => traveller.travellerCommonConfig["positions_list"];

    /// <summary>The current expedition's orders were chosen by hand, and can't be declined.</summary>
    public bool needManualTaskData => traveller.travellerCommonConfig["manual_expeditions"].Any(id => id.asText() == _currenExpeditionId);

    /// <summary>None before a season is known.</summary>
    public Json? expeditionConfig(string expId) =>
        string.IsNullOrEmpty(traveller.seasonCurrentID) ? null : TravellerRules.record(traveller.travellerConfig, traveller.seasonCurrentID, expId);

    // ---- who is where ----

    public List<TravellerExpeditionWindowData> expeditionsData { get; } = [];
    /// <summary>
    /// Filtered anew at each access into a new list, so changing the result doesn't touch
    /// expeditionsData.
    /// </summary>
    public List<TravellerExpeditionWindowData> expeditionsMapData => expeditionsData.FindAll(data => data.expeditionItem.shouldBePlacedOnMap);
    public List<TravellerExpeditionWindowData> completedBonusExpeditions => expeditionsData.FindAll(data => data is { isDone: true, expeditionItem.isBonus: true });

    /// <summary>
    /// Null when the id is not among the expeditions, so callers have to allow for it.
    /// </summary>
    public TravellerExpeditionBase? currentExpedition => getExpeditionById(_currenExpeditionId);

    /// <summary>The one that is being prepared or flown; only one can be.</summary>
    public string? hasSelectedExpedition => _expedtitions.Values.FirstOrDefault(static expedition =>
        expedition.state is TravellerExpeditionState.PREPARE or TravellerExpeditionState.WAIT_TO_START or TravellerExpeditionState.ACTIVE)?.expeditionId;

    public TravellerExpeditionBase? getExpeditionById(string expeditionId) => _expedtitions.GetValueOrDefault(expeditionId);
    /// <summary>
    /// Asks the expeditions in turn for the order; the first that knows the id wins, and null means
    /// none does.
    /// </summary>
    public TravellerExpeditionBase? getExpeditionByTaskId(int taskId) => _expedtitions.Values.FirstOrDefault(expedition => expedition.getOrderById(taskId) != null);
    /// <summary>
    /// Goes by way of the expedition that owns the order, so it gives null when no expedition knows
    /// the task.
    /// </summary>
    public TravellerExpeditionOrder? getOrderByTaskId(int taskId) => getExpeditionByTaskId(taskId)?.getOrderByTaskId(taskId);

    /// <summary>
    /// Counts casual expeditions only. With five casual ones, two of them finished, and a finished
    /// bonus one that isn't casual, the result is 2 of 5.
    /// </summary>
    public TravellerExpeditionProgressData commonExpeditionProgress
    {
        get
        {
            var route = _expedtitions.Values.Where(static expedition => expedition.isCasual).ToList();
            return new(route.Count(static expedition => expedition.isFinished), route.Count);
        }
    }

    /// <summary>
    /// False also when the season has no expedition with this id.
    /// </summary>
    public bool isPreparatoryExpeditionFinished => getExpeditionById(PREPARATORY) is { isFinished: true };
    public bool isGrandioseExpeditionFinished => getExpeditionById(GRANDIOSE) is { isFinished: true };

    /// <summary>A season never ends before its expeditions are known, nor while the traveller is away.</summary>
    public bool needDelaySeasonFinish => !_dataLoaded || currentExpedition is { isActive: true };

    // ---- her camp ----

    public ObjectBase? expeditionBuildingCompleted => find(traveller.completedBuildingName);
    /// <summary>
    /// Tries the names in the order of the settings and takes the first that stands in the world;
    /// null when none does.
    /// </summary>
    public ObjectBase? expeditionBuildingNotCompleted => traveller.notCompletedBuildingNames.Select(find).FirstOrDefault(static stage => stage != null);

    /// <summary>
    /// Null also while there is no world or no object list, so the camp then counts as not built.
    /// </summary>
    private static ObjectBase? find(string itemName) => GameContext.world?.objects?.getFirstByItemName(itemName);

    /// <summary>Leads to the camp, or to what is still to be built of it.</summary>
    public void onExpeditionsIconClick()
    {
        // Three ways out: without a finished camp a dialog gets showSite as its handler; with a
        // camp and an active season the camp does its own action; otherwise the player is told
        // that there is no season.
        var windows = LarkmoorWindowProvider.instance;
        if (expeditionBuildingCompleted is not { } camp)
            windows.showDidozoDialogWindow(GameContext.text["no_expeditions_lodge"], showSite);
        else if (traveller.isSeasonActive)
            camp.executeSmartAction();
        else
            windows.showDidozoDialogWindow(GameContext.text["no_fest"]);
    }

    private void showSite()
    {
        // Windows close even when there is no site to show.
        GameContext.windowsManager.closeAll();
        if (expeditionBuildingNotCompleted is not { } site)
            return;
        GameContext.world.controller.camera.centerCameraOnObject(site, CAMERA_TIME);
        site.objectUI?.showPointArrow();
        // The object's UI is looked up again when the time is over, since it may be gone by then.
        TaskHelper.after(site, ARROW_TIME, () => site.objectUI?.hidePointArrow());
    }

    // ---- films ----

    public static void speedUpExpeditionByVideo(TravellerExpeditionBase? expedition)
    {
        if (expedition != null)
        {
            // The command is queued only from the advert's callback, and carries the expedition as
            // its target. Without a video manager nothing is shown or sent.
            GameContext.gameManager.rewardedVideoManager?.viewInterstitialAd(
                FILM, false, () => GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(LarkmoorCommand.SPEED_UP_EXPEDITION_BY_VIDEO, null, expedition));
        }
    }

    // ---- what commands do here: each finds its expedition, or is skipped ----

    public void processLocalExpeditionSelected(GameAction action) => apply(action, getExpeditionById(action.urlVars["expedition_id"] ?? ""), static (expedition, _) => expedition.prepareForOpenWindow());
    /// <summary>
    /// Works on the current expedition, whatever id the action carries. Speeding up and finishing
    /// do the same, so _currenExpeditionId has to be right when the command is processed.
    /// </summary>
    public void processLocalExpeditionStart(GameAction action) => apply(action, currentExpedition, static (expedition, command) => expedition.processLocalExpeditionStart(command));
    public void processLocalExpeditionFinish(GameAction action) => finish(action, static (expedition, command) => expedition.processLocalExpeditionFinish(command));
    public void processLocalSpeedUpExpedition(GameAction action) => apply(action, currentExpedition, static (expedition, command) => expedition.processLocalSpeedUpExpedition(command));
    /// <summary>
    /// Takes the expedition from the action's target and not the current one, because another may
    /// have become current while the film ran. A target of another type is skipped.
    /// </summary>
    public static void processLocalSpeedUpExpeditionByVideo(GameAction action) => apply(action, action.target as TravellerExpeditionBase, static (expedition, command) => expedition.processLocalSpeedUpExpeditionByVideo(command));
    public void processLocalSpeedUpFullExpedition(GameAction action) => finish(action, static (expedition, command) => expedition.processLocalSpeedUpFullExpedition(command));
    /// <summary>
    /// Commands about an order carry only a task_id, so the expedition is found through the order.
    /// </summary>
    public void processLocalCompleteExpeditionOrder(GameAction action) => apply(action, getExpeditionByTaskId(taskOf(action)), static (expedition, command) => expedition.processLocalCompleteExpeditionOrder(command));
    public void processLocalDeclineTask(GameAction action) => apply(action, getExpeditionByTaskId(taskOf(action)), static (expedition, command) => expedition.processLocalDeclineTask(command));

    /// <summary>For a step of the place itself.</summary>
    internal void processLocalOrder(GameAction action, Action<TravellerExpeditionOrder, GameAction> step) => apply(action, getOrderByTaskId(taskOf(action)), step);

    /// <summary>
    /// A missing task_id is read as 0, and the action is then skipped unless some expedition has an
    /// order 0.
    /// </summary>
    private static int taskOf(GameAction action) => NumberHelper.IntParse(action.urlVars["task_id"] ?? "0");

    /// <summary>
    /// The null check for all of these commands is here, so the steps can count on having a
    /// subject.
    /// </summary>
    private static void apply<T>(GameAction action, T? subject, Action<T, GameAction> step) where T : class
    {
        if (subject != null)
            step(subject, action);
        else
            action.skip();
    }

    /// <summary>
    /// Shared by the ordinary finish and the full speed-up, so both are reported as completed. A
    /// skipped action reports nothing, because the report sits inside the step.
    /// </summary>
    private void finish(GameAction action, Action<TravellerExpeditionBase, GameAction> step) => apply(action, currentExpedition, (expedition, command) =>
    {
        step(expedition, command);
        LarkmoorAnalytics.trackExpeditionComplete(expedition.expeditionType);
    });
}
