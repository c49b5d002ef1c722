using engine.core.managers.ads;
using engine.core.managers.dailydeeds;

namespace larkmoor.businesslogic.dailydeeds.views.icons;

/// <summary>A deed: what is to be done, how much of it is, and what it brings.</summary>
public sealed class DailyDeedsItemIcon : GameItemIconBase
{
    public const string COMPLETED_DEED_COUNTER_COLOR = "#84a500ff";
    public const string ACTIVE_DEED_COUNTER_COLOR = "#f31c06ff";
    public const float AVAILABLE_REWARDS_OPACITY = 1;
    public const float UNAVAILABLE_REWARDS_OPACITY = 0.75f;
    public const float ITEM_ICON_WIDTH = 184;
    public const float ITEM_ICON_HEIGHT = 165;
    public const int REWARD_ROWS_COUNT = 1;
    public const int REWARD_COLUMNS_IN_ROW = 2;
    public const int REWARD_SCROLL_ITEMS_COUNT = 2;
    public const int REWARD_ITEM_PADDING = 0;

    private const string INVITE = "invite_friend";
    private const string POST = "wall_user_post";
    private const string TARGET = "targetTaskId";

    public static readonly Vec2 REWARD_ITEM_SIZE = new(115, 55);
    public static readonly Vec2 REWARD_LIST_OFFSET = new(0, 0);

    [Element("IconAnchor")] private readonly IZephObject _iconAnchor = null!;
    [Element("FindButton")] private readonly IZephObject _findButton = null!;
    [Element("CountersPanel")] private readonly IZephObject _countersPanel = null!;
    [Element("CountersPanel/CurrentCountLabel")] private readonly ITextFieldZephObject _currentCountLabel = null!;
    [Element("CountersPanel/RequiredCountLabel")] private readonly ITextFieldZephObject _requiredCountLabel = null!;
    [Element("CountersPanel/CounterSeparatorLabel")] private readonly ITextFieldZephObject _counterSeparatorLabel = null!;
    [Element("DoneIconImage")] private readonly IZephObject _doneIconImage = null!;
    [Element("TitleLabel")] private readonly ITextFieldZephObject _titleLabel = null!;
    [Element("DescriptionLabel")] private readonly ITextFieldZephObject _descriptionLabel = null!;
    [Element("InviteButton")] private readonly IZephObject _inviteButton = null!;
    [Element("PostButton")] private readonly IZephObject _postButton = null!;
    [Element("RewardsPanel")] private readonly IZephObject _rewardsPanel = null!;
    [Element("RewardsPanel/LockedRewardsBackground")] private readonly IZephObject _rewardsLockedBackgroundImage = null!;
    [Element("RewardsPanel/UnlockedRewardsBackground")] private readonly IZephObject _rewardsUnlockedBackgroundImage = null!;
    [Element("RewardsPanel/LeftArrow")] private readonly IZephObject _rewardsLeftArrow = null!;
    [Element("RewardsPanel/RightArrow")] private readonly IZephObject _rewardsRightArrow = null!;
    [Element("RewardsPanel/RewardsAnchor")] private readonly IZephObject _rewardsAnchor = null!;

    private TaskBase? _dailyDeedTask;
    private int _dailyDeedIndex;
    private DailyDeedsTask? _dailyDeedsParentTask;
    private ScrollablePanelBase _rewardsList = null!;

    public override IZephObject imageHolder => _iconAnchor;
    public bool canCompleteDeed => _dailyDeedTask?.canCompleteTask == true;
    public bool isDeedCompleted => _dailyDeedTask?.isTaskCompleted == true;
    public bool isDeedUnlocked => canCompleteDeed || isDeedCompleted;

    private static RewardedVideoManager? films => GameContext.gameManager.rewardedVideoManager;
    private static DailyDeedsManager deeds => GameContext.gameManager.dailyDeedsManager!;
    private static bool canAskForHelp => GameContext.dynamicConfig.helpOptionInTaskEnabled;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        UIAlignHelper.changeTextAlignForPersianLanguage(_requiredCountLabel, Align.LowerLeft);
        _counterSeparatorLabel.text = "/";
        ButtonHelper.setupButton(_findButton, find);
        ButtonHelper.setupButton(_inviteButton, invite, GameContext.text["btnInvite"]);
        ButtonHelper.setupButton(_postButton, post, GameContext.apiManager.social?.shareTextLowerCase ?? "");
        _findButton.active = canAskForHelp;
        _rewardsList = new(this, new Table(REWARD_ROWS_COUNT, REWARD_COLUMNS_IN_ROW), REWARD_SCROLL_ITEMS_COUNT) { centerByX = true };
        _rewardsList.attachArrows(_rewardsLeftArrow, _rewardsRightArrow);
        _rewardsList.place<DailyDeedsItemRewardIcon>(
            _rewardsAnchor, new Vec2(REWARD_ITEM_SIZE.x + REWARD_ITEM_PADDING, REWARD_ITEM_SIZE.y + REWARD_ITEM_PADDING), REWARD_LIST_OFFSET);
    }

    public override void setup(object? data)
    {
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
        foreach (var piece in (IZephObject[])[_doneIconImage, _countersPanel, _postButton, _inviteButton, _rewardsPanel, _rewardsLockedBackgroundImage, _rewardsUnlockedBackgroundImage])
            piece.active = false;
        ButtonHelper.cleanUpButton(_rewardsPanel);
        markSeen(deed);
        _findButton.active = canAskForHelp && !isDeedUnlocked;
        loadImage(ResourcePaths.getDailyItemUrl(deed.iconName), ITEM_ICON_WIDTH, ITEM_ICON_HEIGHT);
        showRewards(deed);
        showProgress(deed);
        _titleLabel.text = deed.taskTitle;
        _descriptionLabel.text = isDeedCompleted ? deed.finishText : deed.descriptionTaskText;
        base.onRefresh();
    }

    private void markSeen(TaskBase deed)
    {
        deed.isNewTask = false;
        _dailyDeedsParentTask?.setCompletedDeedAsTracked(_dailyDeedIndex);
        UIContext.currentTopHUD?.refreshDailyIcon();
    }

    /// <summary>What can be done from here takes the place of the rewards, until it is done.</summary>
    private void showRewards(TaskBase deed)
    {
        string? call = !isDeedUnlocked && deed.goal(0) is { hasEventType: true } goal ? goal.action : null;
        _inviteButton.active = call == INVITE;
        _postButton.active = call == POST;
        if (call is INVITE or POST)
            return;
        _rewardsPanel.active = true;
        _rewardsUnlockedBackgroundImage.active = canCompleteDeed;
        _rewardsLockedBackgroundImage.active = !isDeedUnlocked;
        if (canCompleteDeed)
            ButtonHelper.setupButton(_rewardsPanel, takeFromPanel);
        _rewardsAnchor.alpha = isDeedUnlocked ? AVAILABLE_REWARDS_OPACITY : UNAVAILABLE_REWARDS_OPACITY;
        _rewardsList.reloadPanelData([.. gains(deed).Select(gain => new DailyDeedRewardData(gain.meta, (long)gain.requiredQuantity, canCompleteDeed, takeReward))]);
        _rewardsList.refreshPageContent();
    }

    private static List<RewardItem> gains(TaskBase deed) => deed.rewardTaskItems.getPositiveRewardsArray();

    private void showProgress(TaskBase deed)
    {
        _doneIconImage.active = isDeedCompleted;
        _countersPanel.active = !isDeedCompleted;
        if (isDeedCompleted)
            return;
        _currentCountLabel.color = canCompleteDeed ? COMPLETED_DEED_COUNTER_COLOR : ACTIVE_DEED_COUNTER_COLOR;
        _currentCountLabel.text = NumberHelper.formatToShortForm(deed.goalCurrent(0));
        _requiredCountLabel.text = NumberHelper.formatToShortForm(deed.goalRequired(0));
    }

    // ---- taking the reward ----

    private void takeFromPanel()
    {
        if (canCompleteDeed && _dailyDeedTask is { } deed)
        {
            LarkmoorWindowProvider.instance.takeOrWatch(
                gains(deed), deed.taskData.dailyRefresh ? "daily_deeds" : "weekly_deeds", deeds.isVideoEnable, takeReward, new ParametersCollection { [TARGET] = deed.taskId });
        }
    }

    /// <param name="target">Names the deed, since this icon may show another one by now.</param>
    private void takeReward(Dictionary<string, object?>? target)
    {
        var deed = target?.GetValueOrDefault(TARGET) is int id ? GameContext.gameManager.taskManager?.getTaskById(id) : _dailyDeedTask;
        if (deed?.canCompleteTask != true)
            return;
        if (films?.isAnyInterstitialAdvAvailableAndConfigAllows(deeds.isInterstitialVideoEnable) == true)
            films.viewInterstitialAd(deed.taskData.dailyRefresh ? "daily_deeds_complete" : "weekly_deeds_complete", false, complete, complete);
        else
            complete();

        void complete()
        {
            if (deed.canCompleteTask)
                deed.completeQuest(_rewardsList.getIconsStartParams([.. gains(deed).Select(gain => gain.meta!)]).ToDictionary(start => start.Key, start => (object)start.Value));
        }
    }

    // ---- getting on with it ----

    private void find()
    {
        if (!canAskForHelp || _dailyDeedTask?.goal(0) is not { } goal)
            return;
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
        if (!canCompleteDeed && _dailyDeedTask?.goal(0)?.className is { } request)
            GameContext.gameManager.notifyManager.sendGameRequest(request);
    }
}
