/*
 * Leads a game of bubbles from the opened field to the paid prize. showMainWindow opens the field,
 * and once that is there checkStartGame picks the next window from the game's status. onStart sets
 * the counters that the moves then use. finishGame, called by settle when the rules end the game,
 * counts the balls left and sets the status to TakeReward. The prize is looked up by that count,
 * so finishGame has to run before currentLevelRewards or pay.
 */
using engine.core.events.args;
using engine.core.rules.puzzles;
using engine.core.analytics;
using larkmoor.businesslogic.bubbles.models.enums;
using larkmoor.businesslogic.bubbles.views;

namespace larkmoor.businesslogic.bubbles.controllers;

// A game from its start to its stars.
public sealed partial class BubblesGameManager
{
    /// <summary>Seconds in which one sees what is left.</summary>
    private const float TIME_BEFORE_FINISH = 2;

    /// <summary>
    /// One above the value that onStart gives _maxID: with a SIZE of 10 it would be 100, and _maxID
    /// would start at 99.
    /// </summary>
    private const int FIRST_ID_OF_ROWS = BubblesRules.SIZE * BubblesRules.SIZE;

    private bool _isWaitingForWindow, _isNewGame;

    // ---- windows ----

    /// <summary>What comes next is asked over the field, once that is there.</summary>
    public override void showMainWindow()
    {
        if (isOpen(BUBBLES_WINDOW_NAME))
        {
            checkStartGame();
            return;
        }
        // A second call before the window has opened must not subscribe again: the handler takes
        // itself off once, and checkStartGame would run twice.
        if (!_isWaitingForWindow)
            GameEventManager.instance.OnWindowOpened += onBubblesWindowShow;
        _isWaitingForWindow = true;
        base.showMainWindow();
    }

    private void onBubblesWindowShow(WindowEventArgs _, UIWindow window)
    {
        // The event comes for other windows too; the subscription stays until the field itself has
        // opened.
        if (window.windowName != BUBBLES_WINDOW_NAME)
            return;
        GameEventManager.instance.OnWindowOpened -= onBubblesWindowShow;
        _isWaitingForWindow = false;
        checkStartGame();
    }

    private void checkStartGame()
    {
        if (gameStatus == BubblesGameStatus.WaitForFieldLoad)
            return; // it is paid for already
        // A running game needs no start window; at most it lacks a product to hurry.
        if (isPlayState)
        {
            if (craftItem == null && isNearWorkshops)
                showCraftWindow();
        }
        else if (isEnoughLivesToPlay)
        {
            showStartWindow();
        }
        else
        {
            // BubbleStartBoostBuyWindow reads both entries; false there keeps a film from being
            // offered in place of the price.
            showStartAndBoostBuyWindow(new() { ["itemMeta"] = ObjectManager.getMetaByName(livesShopItemName), ["videoRewardAvailable"] = false });
        }
    }

    /// <summary>From an island nobody sees what is being made at home.</summary>
    public static bool isNearWorkshops => LarkmoorGameManager.instance.places.inHomeLocation;

    public void showStartWindow() => open(BUBBLES_START_WINDOW_NAME);
    public void showStartAndBoostBuyWindow(ParametersCollection parameters) => open(BUBBLES_START_AND_BOOST_BUY_WINDOW_NAME, parameters);
    public void showCraftWindow() => open(BUBBLES_CRAFT_WINDOW_NAME);
    public void showHelpAndCombWindow() => open(BUBBLES_HELP_AND_COMBINATIONS_WINDOW_NAME);
    public void showTopWindow() => showTop(LarkmoorResourceNames.MINI_GAME_BUBBLE_POINTS);
    protected override void showRewards() => showFinishWindow();
    public void showFinishWindow() => announce(BUBBLES_FINISH_WINDOW_NAME);

    // ---- its start ----

    protected override bool canStart => !isPlayState && !isDailyRefreshState;

    protected override void onStart(GameAction action)
    {
        // Kept so that finishGame can tell what this game has gained from what the player had
        // before.
        _miniBubblesPointOnStartGame = points;
        (stepDeleteCells, _isNewGame) = (0, true);
        _maxID = FIRST_ID_OF_ROWS - 1;
        rewardManager.processActionRewards(null, gameDropConfig, "start_game", action);
        _numberStart++;
        Analytics.trackEvent($"start_{_numberStart}", gameMeta.itemName, 1);
    }

    /// <summary>Seconds that nobody gets are lost, and nobody pops a bubble to lose some.</summary>
    public void askForCraft()
    {
        // The search through the workshops comes last, so it is spared when the field is inactive
        // or a product is chosen.
        if (isGameFieldActive && craftItem == null && BubblesCraftWindow.crafts.Count > 0)
            showCraftWindow();
    }

    // ---- its end ----

    private void finishGame(GameAction action)
    {
        canUseStepBack = false;
        spriteFieldManager!.animationFinishGame();
        // Has to be set before the prize is read; balls still waiting below the field are not in
        // it.
        countBubbles = spriteFieldManager.countBubblesOnField();
        gameStatus = BubblesGameStatus.TakeReward;
        TimerHelper.setTimeout(() =>
        {
            // Asked again after the delay, since by then the reward may be taken or the window
            // already open.
            if (isWaitTakeRewards && !isOpen(BUBBLES_FINISH_WINDOW_NAME))
                showFinishWindow();
        }, TIME_BEFORE_FINISH, 1);
        // With 500 points at the start and 620 now, 120 are gained; without a stored start the
        // whole balance counts.
        long gained = points - (_miniBubblesPointOnStartGame ?? 0);
        foreach (string what in BubblesStars.events(rewards, countBubbles, gained))
            action.events.Add(new TaskEvent(what, gameMeta.itemName));
        Analytics.trackEvent("finish", gameMeta.itemName, 1, "coins_ge", $"{gained}");
        Analytics.trackEvent("finish", " " + gameMeta.itemName, 1, "bubbles_le", $"{countBubbles}");
    }

    public int bubblesLeftToStars(int left) => BubblesStars.of(rewards, left);

    /// <summary>
    /// Shared by the list that is shown and by pay, so both read the same entry of the rewards.
    /// </summary>
    private (Json root, string key) prize => BubblesStars.prize(rewards, countBubbles);

    /// <summary>
    /// Random rewards are left out of this list, while pay hands the whole entry to the reward
    /// manager.
    /// </summary>
    public List<RewardItem> currentLevelRewards => rewardManager.collectAllRequirements(prize.root, prize.key, includeRandom: false).rewards;

    protected override void pay(GameAction action) => rewardManager.processActionRewards(null, prize.root, prize.key, action);
}
