/*
 * Takes a level through its windows, its end, its clock, its pauses and its gains of time. Player
 * actions are mostly queued as commands, and the processLocal methods carry them out later, so
 * these check the state again and skip what no longer fits. A pause freezes the field and notes
 * the time; its end moves playTick on by the length of the pause. Callbacks travel with a pause
 * command and run once the state has changed, which is how a film is placed between a free pause
 * and the time it earns.
 */
using engine.core.analytics;

namespace larkmoor.businesslogic.doubles.controllers;

// A level from its start to its end, and its time.
public sealed partial class DoublesGameManager
{
    public const string BUY_TIME_ACTION_COMMAND = "buy_time";
    public const int BUY_TIME_SECONDS_COUNT = 30;

    /// <summary>Comes with every gain of time.</summary>
    public const int BUY_TIME_BONUS_SECONDS_COUNT = 3;

    /// <summary>
    /// Its presence among the command's variables marks a pause that takes nothing from the stock.
    /// </summary>
    public const string FREE_PAUSE = "is_free_pause";
    private const string CALLBACK = "endLocalProcessHandler";

    private bool _isLossUntold;

    public long buyTimeCost => GameContext.gameShopUtils.getPremiumCurrencyCost(gameMeta, BUY_TIME_ACTION_COMMAND);

    // ---- windows ----

    protected override void showRewards() => showCompleteLevelWindow();
    public void showCompleteLevelWindow() => announce(DOUBLES_COMPLETE_LEVEL_WINDOW_NAME);
    public void showTutorialWindow() => open(DOUBLES_TUTORIAL_WINDOW_NAME);
    public void showTopWindow() => showTop(LarkmoorResourceNames.MINI_GAME_DOUBLE_POINTS);

    /// <summary>The player chose a level. Only the next one can be played.</summary>
    public void showStartGameWindow(int index)
    {
        if (isPlayState || isAllLevelsCompleted || isDailyRefreshState)
            return;
        // With level 3 at hand, index 3 opens the window, 5 gives the second reason and 1 the
        // first.
        if (index == level)
            open(DOUBLES_START_GAME_WINDOW_NAME);
        else
            note(StringHelper.TryFormat(GameContext.text["DoublesCantStartLevel"], GameContext.text[index > level ? "CantStartLevelReason2" : "CantStartLevelReason1"]));
    }

    // ---- its start and its end ----

    protected override bool canStart => isMenuState && !isAllLevelsCompleted;

    private void finishLevel(GameAction action)
    {
        // Uses level before pay raises it, so the number is that of the level just done.
        Analytics.trackDoublesLevel(level, "complete");
        gameStatus = models.enums.DoublesGameStatus.LevelComplete;
        playTick.reset();
        showCompleteLevelWindow();
        foreach (string what in new[] { "complete_mini_game_level", "play_mini_game" })
            action.events.Add(new TaskEvent(what, gameMeta.itemName));
    }

    protected override void pay(GameAction action)
    {
        // The rewards are looked up with the old level; raising it first would pay out those of
        // the next one.
        rewardManager.processActionRewards(null, levelsConfig[level], "rewards", action);
        level++;
    }

    private void onPlayTick()
    {
        // The tick may fire during a pause or after the level. Then nothing is queued.
        if (isPlayState && !playTick.isUndefined)
            enqueue(LarkmoorCommand.DOUBLES_PLAY_TICK);
    }

    public void processLocalPlayTick(GameAction action)
    {
        // Asked again, because a pause or the end of the level may have come between the queueing
        // and this call.
        if (!isPlayState || playTick.isUndefined)
        {
            action.skip();
            return;
        }
        destroyField();
        playTick.reset();
        gameStatus = models.enums.DoublesGameStatus.LevelsMenu;
        rewardManager.processActionRewards(null, gameDropConfig, "fail_game", action);
        tryMakeDailyRefresh();
        // Set whether or not a window of the game is open. If none is, the flag waits until
        // tellLoss is called again.
        _isLossUntold = true;
        if (isAnyGameWindowOpened)
            tellLoss();
    }

    /// <summary>Who was elsewhere when the time ran out hears of it when he comes back, and who was being told something hears of it after that.</summary>
    public void tellLoss()
    {
        // While the message window is open the flag stays set, so the loss isn't lost, only put
        // off.
        if (!_isLossUntold || isOpen(LarkmoorWindowProvider.AvatarMessageWindow))
            return;
        // Cleared before speaking, so that a call coming back from say doesn't tell it twice.
        _isLossUntold = false;
        say(GameContext.text["playTimeIsUpText"]);
    }

    // ---- pauses ----

    public void switchPause()
    {
        if (isPauseState)
            endPause();
        else if (isPlayState)
            usePause();
    }

    public void usePause()
    {
        if (!isPlayState)
            return;
        // With none left a message is shown instead, and tellLoss goes along with it, since the
        // level's time runs on and may end meanwhile.
        if (isEnoughPausesToUse)
            enqueue(LarkmoorCommand.DOUBLES_START_PAUSE);
        else
            say(GameContext.text["notEnoughPause"], tellLoss);
    }

    /// <summary>While something comes in between that the player hasn't asked for.</summary>
    public void useFreePause(Action? callback = null)
    {
        // Outside a running level nothing is queued and the callback is not called.
        if (isPlayState)
            enqueue(LarkmoorCommand.DOUBLES_START_PAUSE, new() { [FREE_PAUSE] = "1" }, with(callback));
    }

    public void endPause(Action? callback = null)
    {
        if (isPauseState)
            enqueue(LarkmoorCommand.DOUBLES_END_PAUSE, null, with(callback));
    }

    private static Dictionary<string, object>? with(Action? callback) => callback == null ? null : new() { [CALLBACK] = callback };

    public void processLocalStartPause(GameAction action)
    {
        // Two quick requests could both be queued while one pause is left; the second is skipped
        // here.
        if (!isPlayState || !isEnoughPausesToUse)
        {
            action.skip();
            return;
        }
        rewardManager.processActionRewards(null, gameDropConfig, "get_pause", action);
        freeze();
    }

    public void processLocalStartFreePause(GameAction action)
    {
        if (!isPlayState)
        {
            action.skip();
            return;
        }
        // Frozen first, so the callback finds the game already paused. Unlike the bought pause,
        // neither the stock nor the get_pause entry is touched.
        freeze();
        call(action);
    }

    /// <summary>
    /// The common part of both pauses. There may be no field yet; onFieldLoaded then freezes it
    /// when it comes.
    /// </summary>
    private void freeze()
    {
        gameStatus = models.enums.DoublesGameStatus.InPause;
        pauseStartTickTime = GameRoot.current.clock.milliseconds;
        spriteFieldManager?.freezeField = true;
    }

    public void processLocalEndPause(GameAction action)
    {
        if (!isPauseState)
        {
            action.skip();
            return;
        }
        // A pause from 100000 to 160000 lasts 60000, so an end set for 190000 moves to 250000 and
        // the player keeps the 90 seconds he had.
        pauseTickTime = GameRoot.current.clock.milliseconds - pauseStartTickTime;
        // Moved before the status returns to Playing: onPlayTick ignores ticks during a pause, so
        // an old end that has passed meanwhile can't cost the level.
        playTick.updateTick(playTick.milliseconds + pauseTickTime, withForceUpdateTick: true);
        gameStatus = models.enums.DoublesGameStatus.Playing;
        spriteFieldManager?.freezeField = false;
        // Last, because the callback may queue something that needs a running level, as the time
        // for a film does.
        call(action);
    }

    private static void call(GameAction action) => (action.clientParams.GetValueOrDefault(CALLBACK) as Action)?.Invoke();

    // ---- more time ----

    /// <summary>Seconds that are added to the level, and a few more.</summary>
    public void addGameTime(long seconds)
    {
        // Seconds become milliseconds: 30 bought seconds give (30 + 3) * 1000 = 33000. Outside a
        // running level, a paused one included, nothing is added.
        if (isPlayState)
            playTick.appendToCurrentTick((seconds + BUY_TIME_BONUS_SECONDS_COUNT) * 1000);
    }

    public void buyTime() => GameContext.uiContext.askAreYouSure(
        StringHelper.TryFormat(GameContext.text["msgAreYouSureBuyTime"], LanguageHelper.inGems(buyTimeCost)), onAcceptBuyTime, onSkipBuyTime, isStillAsked: () => isPlayState);

    private void onAcceptBuyTime()
    {
        if (isPlayState && GameContext.gameShopUtils.isEnoughPremiumCurrency(buyTimeCost, true))
            enqueue(LarkmoorCommand.DOUBLES_BUY_TIME);
    }

    /// <summary>
    /// Ends the free pause taken for a film. After the question in buyTime the level is usually
    /// still running, and then endPause does nothing.
    /// </summary>
    private void onSkipBuyTime() => endPause();

    /// <summary>When the level is over by now the server passes it over.</summary>
    public void processLocalBuyTime(GameAction action)
    {
        if (!isPlayState)
            return;
        // The price is checked again, as the player may have spent something since he agreed.
        if (!GameContext.gameShopUtils.isEnoughPremiumCurrency(buyTimeCost, false))
        {
            action.skip();
            return;
        }
        rewardManager.processActionRewards(gameMeta, gameDropConfig, BUY_TIME_ACTION_COMMAND, action);
        addGameTime(BUY_TIME_SECONDS_COUNT);
    }

    /// <summary>The film takes nothing of the level's time.</summary>
    public void buyTimeByVideo()
    {
        // The film is started from the pause's callback, so the clock already stands when it
        // begins. Refusal and no film at all both end the pause without a gain.
        if (films?.isAnyAdvAvailable == true)
            useFreePause(() => films.viewAd(FilmFor.TIME_ESSENCE, onAcceptBuyTimeByVideo, onSkipBuyTime, onNothing: onSkipBuyTime));
        else
            note(GameContext.text["uiVideoLoading"]);
    }

    /// <summary>
    /// The pause has to end first, because processLocalBuyTimeByVideo adds time only to a running
    /// level.
    /// </summary>
    private void onAcceptBuyTimeByVideo() => endPause(() => enqueue(LarkmoorCommand.DOUBLES_BUY_TIME_BY_VIDEO));

    public void processLocalBuyTimeByVideo(GameAction action)
    {
        if (isPlayState)
            addGameTime(BUY_TIME_SECONDS_COUNT);
        else
            action.skip();
    }

    public void setMidrollCallBack()
    {
        // Removed before it is added, so that repeated calls leave one subscription and not
        // several.
        deleteMidrollCallBack();
        GameEventManager.instance.onMidrollStarted += onMidrollStarted;
    }

    public void deleteMidrollCallBack() => GameEventManager.instance.onMidrollStarted -= onMidrollStarted;

    /// <summary>A film comes in between: it takes nothing of the level's time.</summary>
    public void onMidrollStarted()
    {
        if (isGameFieldActive)
            useFreePause();
    }
}
