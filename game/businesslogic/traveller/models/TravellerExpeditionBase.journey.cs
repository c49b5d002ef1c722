using engine.core.rules.traveller;
using engine.core.ui.managers;
using engine.core.ui.windows;
using larkmoor.businesslogic.notifications.controllers;
using larkmoor.businesslogic.tasks.models.tabs;
using larkmoor.businesslogic.tasks.views;
using larkmoor.businesslogic.traveller.controllers;
using larkmoor.businesslogic.traveller.models.enums;
using larkmoor.businesslogic.traveller.views;
using larkmoor.utils;

namespace larkmoor.businesslogic.traveller.models;

// The journey itself: chosen, begun, shortened, over. The server's word goes over all of it.
public sealed partial class TravellerExpeditionBase
{
    private const string HOME_AGAIN = "traveller_home_notification";

    /// <summary>What it brings is on show, and paid when that closes.</summary>
    private bool _isRewardShown;

    private static TravellerManager traveller => TravellerManager.instance;

    private bool send(string command, URLVariables? parameters = null, Dictionary<string, object>? clientParams = null) =>
        GameActionProcessor.instance.actionsQueue.enqueueActionWithObject(command, parameters, this, clientParams: clientParams);

    // ---- setting out ----

    public void expeditionSelected() => send(LarkmoorCommand.EXPEDITION_SELECTED, new URLVariables("expedition_id", expeditionId));

    public void prepareForOpenWindow() => _isPreparingForOpenWindow = true;

    /// <summary>Its choice has been answered, or never will be: the player may choose again. An answer that leaves out all journeys says nothing of it.</summary>
    void engine.core.actionProcessor.interfaces.IQueuedActionObject.onEndProcessAction(GameAction action)
    {
        if (action.name == LarkmoorCommand.EXPEDITION_SELECTED && (action.xml == null || ExpeditionManager.isTold(action)))
            _isPreparingForOpenWindow = false;
    }

    public void completePreparing()
    {
        if (!isPreparing)
            return;
        state = TravellerExpeditionState.WAIT_TO_START;
        LarkmoorWindowProvider.instance.showWindow(
            TravellerWindowNames.PREPARE_EXPEDITION, new ParametersCollection { [TravellerExpeditionWindowData.EXPEDITION_PARAM_NAME] = windowData, ["forceReopen"] = true });
    }

    public void startExpedition()
    {
        if (canStart())
            send(LarkmoorCommand.EXPEDITION_START);
    }

    public void processLocalExpeditionStart(GameAction action)
    {
        if (!canStart())
        {
            action.skip();
            return;
        }
        if (_expeditionTimeFinish == UNSET)
            _expeditionTimeFinish = now + expeditionTotalTimeSec * 1000;
        state = TravellerExpeditionState.ACTIVE;
        awaitReturn();
        windowData.showActiveWindow();
        traveller.sendAirshipOff();
    }

    /// <summary>Whoever leaves the game meanwhile is called when she is home.</summary>
    private void awaitReturn()
    {
        LarkmoorNotificationsManager.instance.addNotification((int)timeToFinishSec, HOME_AGAIN);
        _ticker.updateTick(_expeditionTimeFinish, withForceUpdateTick: true);
    }

    // ---- less to wait ----

    public void processLocalSpeedUpExpedition(GameAction action)
    {
        if (canSpeedUp())
            comeEarlier(TravellerRules.hurry(expeditionTotalTimeSec) * 1000);
        else
            action.skip();
    }

    public void processLocalSpeedUpExpeditionByVideo(GameAction action) => comeEarlier(TravellerRules.FILM);

    private void comeEarlier(long milliseconds)
    {
        _expeditionTimeFinish -= milliseconds;
        if (now < _expeditionTimeFinish)
            awaitReturn();
        else
            onTick();
    }

    public void speedUpFullExpedition(URLVariables urlVars, Dictionary<string, object>? clientParams) => send(LarkmoorCommand.SPEED_UP_FULL_EXPEDITION, urlVars, clientParams);

    /// <summary>She may have come home while the player looked at what she brings: then nothing is left to pay for.</summary>
    public void processLocalSpeedUpFullExpedition(GameAction action)
    {
        long left = timeToFinishSec;
        if (!isActive || !traveller.payForWait(action, left))
        {
            action.skip();
            return;
        }
        _ticker.reset();
        action.urlVars["time_to_finish"] = left.ToString(CultureInfo.InvariantCulture);
        processFinish(action);
    }

    // ---- home again ----

    public void onTick()
    {
        if (!isActive)
            return;
        Greetings.instance.showOwn(HOME_AGAIN, () =>
        {
            if (isActive && timeToFinishSec <= 0)
                openFinishWindow(finishExpedition);
        }, isWatched);
    }

    /// <summary>The player looks at the way that she flies.</summary>
    private static bool isWatched() => GameContext.windowsManager.activeWindow switch
    {
        TravellerExpeditionWindow or TravellerMapWindow => true,
        TasksListWindow book => book.isOnPage(WindowTasksTabData.TRAVELLER_TAB_NAME),
        _ => false,
    };

    /// <summary>One at a time, and not while the player looks at somebody else's farm: there nothing can be paid.</summary>
    public void openFinishWindow(Action<Dictionary<string, object>> onClose)
    {
        if (_isRewardShown || !GameContext.gameManager.userManager.player.isSceneOwner)
            return;
        _isRewardShown = true;
        var windows = LarkmoorWindowProvider.instance;
        windows.closeWindow(TravellerWindowNames.ACTIVE_EXPEDITION);
        windows.showWindow(TravellerWindowNames.REWARD_WINDOW, new ParametersCollection
        {
            ["closeHandler"] = (Dictionary<string, object> starts) =>
            {
                _isRewardShown = false;
                onClose(starts);
            },
            ["unseenHandler"] = () => _isRewardShown = false,
            ["rewards"] = getRewardsForRewardWindow(),
            ["type"] = VisitFriendBonusWindowType.TRAVELLER_TYPE,
            ["characterId"] = LarkmoorCharactersHelper.TRAVELER_CHARACTER_ID,
            ["description"] = _expeditionConfigData.getText("story"),
        });
    }

    public void finishExpedition(Dictionary<string, object>? clientParams) => send(LarkmoorCommand.EXPEDITION_FINISH, clientParams: clientParams);

    /// <summary>The window that told of an earlier journey may close during this one, and then she isn't home yet.</summary>
    public void processLocalExpeditionFinish(GameAction action)
    {
        if (isActive && timeToFinishSec <= 0)
            processFinish(action);
        else
            action.skip();
    }

    public void processFinish(GameAction action)
    {
        state = isBonus ? TravellerExpeditionState.NOT_ACTIVE : TravellerExpeditionState.FINISHED;
        LarkmoorNotificationsManager.instance.addNotification(0, HOME_AGAIN);
        GameContext.gameManager.rewardManager.processActionRewards(null, _expeditionConfigData, TravellerRules.REWARDS, action);
        action.applyDropIconType(DropParams.DropIconType.icon2dType2, DropParams.DropIconType.icon3dTypeUndefined);
        if (!GameContext.gameManager.locationManager.isAtHome)
            return;
        traveller.welcomeAirship();
        traveller.tryOpenTravellerWindow();
    }
}
