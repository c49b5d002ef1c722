/*
 * Draws one deed of a daily or weekly set as a card and lets the player act on it. setup keeps the
 * deed, its set and its place in that set, and onRefresh draws everything from these, so setup has
 * to come first. A reward is taken in steps: takeFromPanel opens the offer, takeReward finds the
 * deed again and may show a film, and complete hands out the reward. Whether the deed can be
 * completed is asked anew at each step, because windows and films lie between them.
 */
using engine.core.managers.ads;
using engine.core.managers.dailydeeds;

namespace larkmoor.businesslogic.dailydeeds.views.icons;

/// <summary>A deed: what is to be done, how much of it is, and what it brings.</summary>
public sealed class DailyDeedsItemIcon : DeedCardIcon
{
    public const float ITEM_ICON_WIDTH = 184;
    public const float ITEM_ICON_HEIGHT = 165;

    private const string INVITE = "invite_friend";
    private const string POST = "wall_user_post";
    private const string TARGET = "targetTaskId";

    [Element("TitleLabel")] private readonly ITextFieldZephObject _titleLabel = null!;
    [Element("InviteButton")] private readonly IZephObject _inviteButton = null!;
    [Element("PostButton")] private readonly IZephObject _postButton = null!;

    private TaskBase? _dailyDeedTask;
    private int _dailyDeedIndex;
    private DailyDeedsTask? _dailyDeedsParentTask;

    public bool canCompleteDeed => _dailyDeedTask?.canCompleteTask == true;
    public bool isDeedCompleted => _dailyDeedTask?.isTaskCompleted == true;
    /// <summary>
    /// True for a deed that waits to be taken as well as for one already taken. Its opposite, a
    /// deed still being worked on, is what brings up the help, invite and post buttons.
    /// </summary>
    public bool isDeedUnlocked => canCompleteDeed || isDeedCompleted;

    private static RewardedVideoManager? films => GameContext.gameManager.rewardedVideoManager;
    private static DailyDeedsManager deeds => GameContext.gameManager.dailyDeedsManager!;
    private static bool canAskForHelp => GameContext.dynamicConfig.helpOptionInTaskEnabled;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        ButtonHelper.setupButton(_inviteButton, invite, GameContext.text["btnInvite"]);
        ButtonHelper.setupButton(_postButton, post, GameContext.apiManager.social?.shareTextLowerCase ?? "");
        _findButton.active = canAskForHelp;
    }

    public override void setup(object? data)
    {
        // Data of another type is logged and dropped before anything is stored, so the card keeps
        // the deed it had and the base class is not set up again.
        if (data is not DailyDeedItemData deed)
        {
            Log.w("Invalid format data passed to DailyDeedsItemIcon.", LogTag.UI);
            return;
        }
        (_dailyDeedsParentTask, _dailyDeedTask, _dailyDeedIndex) = (deed.dailyDeedsParentTask, deed.deedTask, deed.deedIndex);
        base.setup(data);
    }

    // ---- what it shows ----

    public override void onRefresh()
    {
        if (_dailyDeedTask is not { } deed)
        {
            Log.w("No data passed to DailyDeedsItemIcon.", LogTag.UI);
            return;
        }
        markSeen(deed);
        // Set anew on each refresh, since the same card may go from a deed in progress to one that
        // is ready, where help has no more use.
        _findButton.active = canAskForHelp && !isDeedUnlocked;
        loadImage(ResourcePaths.getDailyItemUrl(deed.iconName), ITEM_ICON_WIDTH, ITEM_ICON_HEIGHT);
        showRewards(deed);
        showProgress(deed.goalCurrent(0), deed.goalRequired(0), canCompleteDeed, isDeedCompleted);
        _titleLabel.text = deed.taskTitle;
        _descriptionLabel.text = isDeedCompleted ? deed.finishText : deed.descriptionTaskText;
        base.onRefresh();
    }

    private void markSeen(TaskBase deed)
    {
        deed.isNewTask = false;
        // The set knows its deeds by their index, which is why setup keeps the index beside the
        // deed itself.
        _dailyDeedsParentTask?.setCompletedDeedAsTracked(_dailyDeedIndex);
        UIContext.currentTopHUD?.refreshDailyIcon();
    }

    /// <summary>What can be done from here takes the place of the rewards, until it is done.</summary>
    private void showRewards(TaskBase deed)
    {
        // Stays null once the deed is ready or done, or when its first goal has no event type. A
        // deed in progress with the action "wall_user_post" shows the post button and no rewards;
        // once it can be completed, call is null, both buttons go and the rewards return.
        string? call = !isDeedUnlocked && deed.goal(0) is { hasEventType: true } goal ? goal.action : null;
        _inviteButton.active = call == INVITE;
        _postButton.active = call == POST;
        if (call is INVITE or POST)
            hideRewards();
        else
            showRewards(deed, gains(deed).Select(gain => new DailyDeedRewardData(gain.meta, (long)gain.requiredQuantity, canCompleteDeed, _ => takeFromPanel())), !isDeedUnlocked, canCompleteDeed, isDeedCompleted, takeFromPanel);
    }

    private static List<RewardItem> gains(TaskBase deed) => deed.rewardTaskItems.getPositiveRewardsArray();

    // ---- taking the reward ----

    private void takeFromPanel()
    {
        // Reached from the whole panel and from each reward icon. The icons stay clickable while
        // the deed is in progress, so the check has to be here.
        if (canCompleteDeed && _dailyDeedTask is { } deed)
        {
            // The task id travels with the offer, so that takeReward can find this deed even after
            // the card was set up with another.
            LarkmoorWindowProvider.instance.takeOrWatch(
                gains(deed), deed.taskData.dailyRefresh ? FilmFor.DAILY_DEEDS : FilmFor.WEEKLY_DEEDS, deeds.isVideoEnable, takeReward, new ParametersCollection { [TARGET] = deed.taskId });
        }
    }

    /// <param name="target">Names the deed, since this icon may show another one by now.</param>
    private void takeReward(Dictionary<string, object?>? target)
    {
        // Only an int under TARGET counts as an id; without one the deed now on the card is used.
        // An id that finds no task gives null, which ends here and does not fall back to the
        // card's deed.
        var deed = target?.GetValueOrDefault(TARGET) is int id ? GameContext.gameManager.taskManager?.getTaskById(id) : _dailyDeedTask;
        if (deed?.canCompleteTask != true)
            return;
        // complete is passed for both callbacks of the film, so either of them leads to the
        // reward. With no film to show it runs at once.
        if (films?.isAnyInterstitialAdvAvailableAndConfigAllows(deeds.isInterstitialVideoEnable) == true)
            films.viewInterstitialAd(deed.taskData.dailyRefresh ? FilmInBetween.DAILY_DEED : FilmInBetween.WEEKLY_DEED, false, complete, complete);
        else
            complete();

        void complete()
        {
            // Asked again because a film may have run since the last check; once the deed is no
            // longer completable, a second call does nothing. The places of the reward icons go
            // along, keyed by item, as the points the rewards start from.
            if (deed.canCompleteTask)
                deed.completeQuest(_rewardsList.getIconsStartParams([.. gains(deed).Select(gain => gain.meta!)]).ToDictionary(start => start.Key, start => (object)start.Value));
        }
    }

    // ---- getting on with it ----

    protected override void find()
    {
        if (!canAskForHelp || _dailyDeedTask?.goal(0) is not { } goal)
            return;
        // The goal is already in hand here, so closing the windows, this card's own among them,
        // does not lose it.
        GameContext.windowsManager.closeAll();
        LarkmoorTaskHelpController.instance.process(goal);
    }

    private void invite()
    {
        if (!canCompleteDeed)
            GameContext.apiManager.social?.showInviteGameInterface(null, ApiManager.INVITE_FROM_OTHER);
    }

    private void post()
    {
        // The first goal's className is the request to send. Without a goal or a className, or
        // when the deed is ready, nothing is sent.
        if (!canCompleteDeed && _dailyDeedTask?.goal(0)?.className is { } request)
            GameContext.gameManager.notifyManager.sendGameRequest(request);
    }
}
