/*
 * Shows the tasks of the promo offer with their progress, the reward and the time left.
 * initWindowResources sets up what stays the same, initBeforeShow starts the countdown, and
 * onRefreshWindow reads the state from the manager again, so no progress is stored here. A click
 * in a row sends a command through report, and the main button goes through claim to the manager.
 */
using larkmoor.businesslogic.apppromooffermanager.controllers;
using larkmoor.businesslogic.apppromooffermanager.views.icons;

namespace larkmoor.businesslogic.apppromooffermanager.views;

/// <summary>The good turns, how far each is, and the present that waits for all of them.</summary>
public sealed class AppPromoOfferWindow : UIWindow
{
    private const int WHO_ASKS = 100001;
    private const float CHARACTER_IMAGE_WIDTH = 290;
    private const float CHARACTER_IMAGE_HEIGHT = 628;

    private static readonly Vec2 REWARD_SIZE = new(130, 50);
    private static readonly Vec2 REWARD_CORRECTION = new(-50, 5);

    [Element] private readonly ITextFieldZephObject TitleLabel = null!;
    [Element("OkButton")] private readonly IZephObject ButtonComplete = null!;
    [Element] private readonly IZephObject CloseButton = null!;
    [Element("TaskDescriptionContainer/TaskCharacterAnchor")] private readonly IZephObject TaskCharacterAnchor = null!;
    [Element("TaskDescriptionContainer/TaskDescriptionText")] private readonly ITextFieldZephObject TaskDescriptionText = null!;
    [Element("TaskDescriptionContainer/RewardsListAnchor")] private readonly IZephObject RewardsListAnchor = null!;
    [Element("TaskDescriptionContainer/LeftArrow")] private readonly IZephObject LeftArrow = null!;
    [Element("TaskDescriptionContainer/RightArrow")] private readonly IZephObject RightArrow = null!;
    /// <summary>
    /// The rows are bound by element name, and init gives each the same number as its element.
    /// Whoever reorders them has to change both.
    /// </summary>
    [Element("Task_1")] private readonly TaskRow RateTask = null!;
    [Element("Task_2")] private readonly TaskRow DailyTask = null!;
    [Element("Task_3")] private readonly TaskRow LevelTask = null!;
    [Element("Task_4")] private readonly TaskRow FindFriendsTask = null!;
    [Element("Task_5")] private readonly TaskRow GroupTask = null!;
    [Element] private readonly IZephObject TimerPanel = null!;
    [Element("TimerPanel/TimerCounterLabel")] private readonly ITextFieldZephObject TimerCounterLabel = null!;

    /// <summary>
    /// Created in initWindowResources, which has to run before the first refresh fills it.
    /// </summary>
    private ScrollablePanelBase _rewardPanel = null!;
    private ImageItem? _avatarImage;

    private static LarkmoorAppPromoOfferManager offer => LarkmoorAppPromoOfferManager.instance;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        var text = GameContext.text;
        TitleLabel.setWrapAndFitText(text["app_promo_title"]);
        TaskDescriptionText.text = text["app_promo_desc_text"] + text["app_promo_desc2_text"];
        ButtonHelper.setupSilentButton(CloseButton, closeWindowHandler);
        ButtonHelper.setupButton(ButtonComplete, claim, text["btnGood"]);
        RateTask.init(1, text["app_promo_rate_text"]);
        DailyTask.init(2, text["app_promo_daily_bonus_text"]);
        // Left empty because the text contains the required level, which showTasks fills in on
        // each refresh.
        LevelTask.init(3, "");
        FindFriendsTask.init(4, text["app_promo_friends_task"]);
        GroupTask.init(5, text["app_promo_group_task"]);
        // The flag is read inside the lambda, at the click and not at setup, so a task completed
        // since then is not reported again.
        RateTask.setupButton(text["btnRate"], () => report(Command.APP_RATE_TASK, offer.rateTaskCompleted));
        GroupTask.setupButton(text["app_promo_join_group_task"], () => report(Command.APP_PROMO_GROUP_TASK_COMPLETE, offer.joinCommunityTaskCompleted));
        setTooltip(RateTask.textView, () => offer.getRateTaskTooltip, Align.UpperRight);
        _rewardPanel = new ScrollablePanelBase(this, new Table(1, 2), 1);
        _rewardPanel.place<AppPromoOfferWindowRewardIcon>(RewardsListAnchor, REWARD_SIZE, REWARD_CORRECTION);
        _rewardPanel.attachArrows(LeftArrow, RightArrow);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // An offer with no seconds left hides the panel and starts no countdown. One that runs out
        // while the window is open hides it through onEnd.
        TimerPanel.active = offer.ticker.evalSecondsToFinish > 0;
        if (TimerPanel.active)
            CountDown.start(TimerCounterLabel, offer.ticker, DateFormattedTimeType.MISS_MIN_AND_SEC_IF_MORE_DAY, onEnd: () => TimerPanel.active = false);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // New data comes first, then the page is drawn from it. The other way round the icons
        // would show the previous rewards.
        _rewardPanel.reloadPanelData(offer.rewardsData.getPositiveRewardsArray());
        _rewardPanel.refreshPageContent();
        // Only the label depends on the state of the offer. The button calls claim in both cases.
        ButtonHelper.setupButtonLabel(ButtonComplete, GameContext.text[offer.canCompletePromo ? "app_promo_button_reward" : "btnContinue"]);
        showTasks();
        ImageItem.show(ref _avatarImage, GameContext.charactersHelper.getCharacterIconURL(WHO_ASKS, IconType.Full), CHARACTER_IMAGE_WIDTH, CHARACTER_IMAGE_HEIGHT, TaskCharacterAnchor);
        // This row gets no button, so the window reports the task itself once the manager counts
        // it as completed. False is passed because report holds back whatever is marked as done.
        if (offer.friendsTaskCompleted)
            report(Command.APP_FRIENDS_INVITE_TASK, isDone: false);
    }

    private void showTasks()
    {
        var manager = GameContext.gameManager;
        GroupTask.show(offer.joinCommunityTaskCompleted);
        LevelTask.text = StringHelper.TryFormat(GameContext.text["app_promo_level_task"], offer.requiredTaskLevel); // the window may be older than the offer
        // The counter compares the player's level with the required one, for example 7 and 10, but
        // whether the row is done is the manager's word and not worked out from these numbers.
        LevelTask.show(offer.levelTaskCompleted, manager.userManager.player.level, offer.requiredTaskLevel);
        RateTask.show(offer.rateTaskCompleted);
        FindFriendsTask.show(offer.friendsTaskCompleted, manager.neighborsManager.gameNeighbours.Count(), offer.needNeighboursCount);
        // The daily bonus has no running count, so the row reads 0 of 1 until it is done, and then
        // show hides the counter.
        DailyTask.show(offer.dailyBonusCompleted, 0, 1);
    }

    /// <summary>
    /// Queues the command unless the task is already done, which keeps repeated clicks on a
    /// finished task from sending it again.
    /// </summary>
    private static void report(string command, bool isDone)
    {
        if (!isDone)
            GameActionProcessor.instance.actionsQueue.enqueueAction(command);
    }

    private void claim()
    {
        // Goes to the manager before the window closes, whichever label the button had.
        offer.completePromo();
        closeWindow();
    }
}
