/*
 * Holds the season's state and times, and acts when a time comes. read takes them from an answer
 * and sets the ticker; onTick then announces the start or the end, if the player is at home and
 * the camp is finished. tryOpenTravellerTab chooses by state what to show or do. Starting and
 * finishing go through the action queue, and processing them sets the state to WAITING until an
 * answer brings the next one. ExpeditionManager has a say in when a season may end.
 */
using engine.core.actionProcessor.interfaces;
using engine.core.ui.managers;
using larkmoor.businesslogic.tasks.models.tabs;
using larkmoor.businesslogic.tasks.views;
using larkmoor.businesslogic.traveller.models.enums;

namespace larkmoor.businesslogic.traveller.controllers;

/// <summary>
/// The traveller's season: announced, running, over. The server moves it on; here its times are waited for, and whatever its state
/// calls for is shown at home, where her camp stands.
/// </summary>
public sealed partial class TravellerManager : StateManager, IReloadable, IQueuedActionObject, ITraveller
{
    public const string INFO_SEASON_CURRENT_STATE_ATTR = "ifcs";
    public const string INFO_SEASON_CURRENT_ID_ATTR = "ifci";
    public const string INFO_SEASON_MAIN_REWARD_ATTR = "ismr";
    public const string INFO_SEASON_TIME_START_ATTR = "ets";
    public const string INFO_SEASON_TIME_FINISH_ATTR = "etf";
    public const string INFO_EXPEDITION_CURRENT_STATE_ATTR = "iecs";

    private const string LESSON_SEASON = "tutor";
    private const long UNSET = -1;

    /// <summary>Seconds.</summary>
    private const float POINTING_TIME = 2;

    /// <summary>
    /// One ticker serves both times, since a season waits either for its start or for its end.
    /// </summary>
    private readonly EntityTick _ticker;
    private string _mainReward = "";
    private long _seasonCurrentTimeFinish = UNSET;
    private long _seasonCurrentTimeStart = UNSET;

    /// <summary>The season was begun, and the answer has left it out.</summary>
    private bool _awaitsRoute;

    public TravellerManager()
    {
        GameRoot.onlyOne<TravellerManager>();
        _ticker = new EntityTick(onTick, "TravellerManager", UNSET);
    }

    public static TravellerManager instance => GameRoot.single<TravellerManager>();

    private static ExpeditionManager expeditions => ExpeditionManager.instance;
    private static LarkmoorWindowProvider windows => LarkmoorWindowProvider.instance;
    private static long now => GameRoot.current.clock.milliseconds;

    private static bool isAtHome => GameContext.gameManager.locationManager.isAtHome;

    protected override string elementName => "traveller_manager_data";

    // ---- questions ----

    public string seasonCurrentID { get; private set; } = "";
    public TravellerState state { get; private set; }
    /// <summary>
    /// The time between the player's start or finish and the answer to it; nothing is announced
    /// meanwhile.
    /// </summary>
    public bool isSeasonWaitsInfo => state == TravellerState.WAITING;
    public bool isSeasonNotActive => state == TravellerState.NOT_ACTIVE;
    public bool isSeasonWaitsToStart => state == TravellerState.WAIT_TO_START;
    public bool isSeasonActive => state == TravellerState.ACTIVE;
    public bool isExpeditionActive => expeditions.currentExpedition is { isActive: true };
    /// <summary>
    /// UNSET (-1) counts as elapsed, and canFinishSeason relies on that once onTick has cleared the
    /// time.
    /// </summary>
    public bool isSeasonTimeElapsed => _seasonCurrentTimeFinish <= now;
    /// <summary>
    /// With the end at 1000 and the clock at 1200 this is still false while an expedition is away,
    /// and turns true when it is back.
    /// </summary>
    public bool canFinishSeason => isSeasonTimeElapsed && isSeasonActive && !expeditions.needDelaySeasonFinish;

    /// <summary>For whoever counts the season down.</summary>
    public ITickerObject seasonEnd => _ticker;
    /// <summary>
    /// Whole seconds, with the rest cut off: 90500 ms left gives 90. Negative once the end is more
    /// than a second past.
    /// </summary>
    public long timeToFinishSeasonSec => (_seasonCurrentTimeFinish - now) / 1000;
    public ItemMeta? mainRewardItemMeta => ObjectManager.getMetaByName(_mainReward);
    /// <summary>
    /// Taken from the first building stage in the settings, where the A/B test's level goes before
    /// the item's own. It is 0 when no item is found.
    /// </summary>
    public int requiredLevel => ObjectManager.getMetaByName(notCompletedBuildingNames.FirstOrDefault()) is { } site
        ? GameContext.gameManager.abtestManager?.requiredLevel(site) ?? site.requiredLevel : 0;

    /// <summary>The player has heard of her: whether she is here or not, somebody can say where she is.</summary>
    public bool isKnown => GameContext.gameManager.userManager.player.level >= requiredLevel;

    public static int countCompletedTasks() => expeditions.currentExpedition?.completedOrdersCount() ?? 0;

    // ---- reading ----

    protected override void read(Json json)
    {
        state = (TravellerState)json.getInt(INFO_SEASON_CURRENT_STATE_ATTR);
        // In other states the last season's id and reward are kept.
        if (isSeasonActive || isSeasonWaitsToStart)
            (seasonCurrentID, _mainReward) = (json.getText(INFO_SEASON_CURRENT_ID_ATTR), json.getText(INFO_SEASON_MAIN_REWARD_ATTR));
        if (isSeasonWaitsToStart)
        {
            // Turned into client time, because it is compared with the client's clock.
            _seasonCurrentTimeStart = TimeManager.instance.toClientTime(json.getLong(INFO_SEASON_TIME_START_ATTR));
            pocessSeasonStart();
            // Stops here, so the airship, the badge and a pending route stay as they are.
            return;
        }
        if (isSeasonActive)
        {
            _seasonCurrentTimeFinish = TimeManager.instance.toClientTime(json.getLong(INFO_SEASON_TIME_FINISH_ATTR));
            waitFor(_seasonCurrentTimeFinish);
        }
        // Away from home the airship and the badge are taken down even though the season runs.
        if (isSeasonActive && isAtHome)
            showAirship();
        else
            hideAirship();
        // Waits for the other readers, because the map shows expeditions that ExpeditionManager
        // reads from the same answer.
        if (_awaitsRoute)
            GameContext.gameManager.whenAllHaveRead(showRoute);
    }

    private void pocessSeasonStart() => waitFor(_seasonCurrentTimeStart);

    /// <summary>A moment that has passed, or that nobody has set, is now.</summary>
    private void waitFor(long moment)
    {
        if (moment > 0)
        {
            _ticker.updateTick(moment, withForceUpdateTick: true);
            return;
        }
        // The ticker is reset first, so that a moment set earlier can't fire later as well.
        _ticker.reset();
        onTick();
    }

    private static bool isSeen => isAtHome && expeditions.expeditionBuildingCompleted != null;

    /// <summary>Elsewhere nobody could start or end a season: the next answer at home comes back to it.</summary>
    private void onTick()
    {
        if (isSeasonWaitsToStart)
        {
            // The time is used up even if nobody sees the announcement; the next answer sets it
            // again.
            _seasonCurrentTimeStart = UNSET;
            if (isSeen)
                announceSeason();
        }
        else if (isSeen && canFinishSeason)
        {
            // canFinishSeason stays true after this, because an unset time counts as elapsed.
            _seasonCurrentTimeFinish = UNSET;
            windows.closeWindow(LarkmoorWindowProvider.TravellerStartExpeditionWindow); // nothing can be packed any more
            windows.closeWindow(LarkmoorWindowProvider.TravellerPrepareWindow);
            announceSeason();
        }
    }

    private void announceSeason() => Greetings.instance.showOwn("traveller", () =>
    {
        // Asked again inside the callback, as the season or the player's place may have changed
        // before it runs.
        if ((isSeasonWaitsToStart || canFinishSeason) && isSeen)
            tryOpenTravellerWindow();
    }, static () => GameContext.windowsManager.activeWindow is TasksListWindow book && book.isOnPage(WindowTasksTabData.TRAVELLER_TAB_NAME));

    // ---- what she has to say just now ----

    public void tryOpenTravellerWindow()
    {
        // When the answer is false, the reason has been shown or the next step taken, so there is
        // nothing more to open.
        if (tryOpenTravellerTab())
            openMap();
    }

    /// <summary>Says why, when there is no map to be seen.</summary>
    /// <returns>Whether there is one.</returns>
    public bool tryOpenTravellerTab()
    {
        // The order of the cases matters. Without a camp nothing starts or ends. canFinishSeason
        // implies an active season, so its cases must come before isSeasonActive, or the end would
        // never be offered. A packed expedition is started first; once it is active it holds the
        // end back until it is over.
        if (expeditions.expeditionBuildingCompleted == null)
            askForBuilding();
        else if (isSeasonWaitsToStart && seasonCurrentID == LESSON_SEASON)
            startSeason();
        else if (isSeasonWaitsToStart)
            announce("fest_starting_promo", "btnGoWork", startSeason);
        else if (canFinishSeason && expeditions.currentExpedition is { } packed && packed.canStart())
            packed.startExpedition(); // and the season ends when she is back
        else if (canFinishSeason)
            announce(expeditions.isGrandioseExpeditionFinished ? "fest_finished_promo" : "fest_ended_promo", "btnGreat", finishSeason);
        else if (isSeasonActive)
            return true;
        else if (!isSeasonWaitsInfo)
            windows.showDidozoDialogWindow(GameContext.text["no_fest"]);
        // While the state is WAITING the player is told nothing, since the answer is still to
        // come.
        return false;
    }

    private static void openMap() => windows.showWindow(LarkmoorWindowProvider.TasksListWindow, new ParametersCollection { ["tab"] = "traveller" });

    private void askForBuilding()
    {
        var site = expeditions.expeditionBuildingNotCompleted;
        windows.showDidozoDialogWindow(
            GameContext.text["traveller_asks_building_text"] + "\n" + StringHelper.TryFormat(GameContext.text["UIlevelAccessTitle"], $"{requiredLevel}"),
            () =>
            {
                // What the player came from would cover it. The book comes back when he has seen the place.
                bool isFromBook = GameContext.windowsManager.hasOpenedWindow(LarkmoorWindowProvider.TasksListWindow);
                // Whether the book was open is noted before this, since afterwards it can't be
                // found.
                GameContext.windowsManager.closeAll();
                UIContext.currentBottomHUD?.fold();
                TaskHelper.pointAt(site, POINTING_TIME, back: isFromBook ? backToBook : null);
            });
    }

    private static void backToBook()
    {
        // The book stays away if another window has been asked for or the player's hand is busy,
        // so it doesn't interrupt what he began meanwhile.
        if (!GameContext.windowsManager.isAnyAskedFor && GameContext.world.actionManager.isHandFree)
            windows.showWindow(LarkmoorWindowProvider.TasksListWindow);
    }

    /// <summary>
    /// startSeason and finishSeason run as the window's closeHandler, so the player sees the promo
    /// before the command is sent.
    /// </summary>
    private static void announce(string text, string button, Action whenClosed) => windows.showWindow(LarkmoorWindowProvider.TravellerPromoWindow, new ParametersCollection
    {
        ["descriptionText"] = GameContext.text[text], ["buttonLabel"] = GameContext.text[button], ["closeHandler"] = whenClosed,
    });

    // ---- beginning and end ----

    public void startSeason()
    {
        // The state may have moved on while the promo was open; then nothing is sent.
        if (isSeasonWaitsToStart)
            GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(LarkmoorCommand.TRAVELLER_START, new URLVariables("season_id", seasonCurrentID), null);
    }

    public void finishSeason()
    {
        if (canFinishSeason)
            GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(LarkmoorCommand.TRAVELLER_FINISH, null, this);
    }

    public void processLocalTravellerStart(GameAction action)
    {
        // Checked again when the command is processed. If two starts were queued, the first sets
        // WAITING and the second is skipped here.
        if (!isSeasonWaitsToStart)
        {
            action.skip();
            return;
        }
        // Set before the airship comes, because her handler for closed windows keeps the view back
        // while the state is WAITING.
        state = TravellerState.WAITING;
        welcomeAirship();
        UIContext.currentBottomHUD?.showExpeditionBadge();
    }

    /// <summary>Before the answer there is nothing on the map.</summary>
    internal void showRoute()
    {
        // Still WAITING here means that the answer left the season out. The flag makes read call
        // this again after a later answer; once the season is active it drops and the map opens.
        _awaitsRoute = isSeasonWaitsInfo;
        if (isSeasonActive && isAtHome)
            openMap();
    }

    public void processLocalTravellerFinish(GameAction action)
    {
        if (!canFinishSeason)
        {
            action.skip();
            return;
        }
        // No longer ACTIVE, so canFinishSeason is false at once and a second finish in the queue
        // is skipped.
        state = TravellerState.WAITING;
        expeditions.onSeasonFinish();
        hideAirship();
        if (GameContext.windowsManager.getOpenedWindowInstance(LarkmoorWindowProvider.TasksListWindow) is TasksListWindow book && book.isOnPage(WindowTasksTabData.TRAVELLER_TAB_NAME))
            book.closeWindow(); // there is no route to be seen any more
    }
}
