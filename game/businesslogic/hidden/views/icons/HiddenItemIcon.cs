using engine.core.managers.dailydeeds;
using engine.core.ui.panel;
using larkmoor.businesslogic.dailydeeds.views.icons;
using larkmoor.businesslogic.hidden.controllers;
using larkmoor.businesslogic.hidden.models;

namespace larkmoor.businesslogic.hidden.views.icons;

/// <summary>A decoration to be found. Until it is, there is only its shadow.</summary>
public sealed class HiddenItemIcon : GameItemIconBase
{
    public const string COMPLETED_DEED_COUNTER_COLOR = "#84a500ff";
    public const string ACTIVE_DEED_COUNTER_COLOR = "#f31c06ff";
    public const float ITEM_ICON_WIDTH = 130;
    public const float ITEM_ICON_HEIGHT = 130;
    public const int REWARD_ROWS_COUNT = 1;
    public const int REWARD_COLUMNS_IN_ROW = 2;
    public const int REWARD_SCROLL_ITEMS_COUNT = 2;
    public const float AVAILABLE_REWARDS_OPACITY = 1;
    public const float UNAVAILABLE_REWARDS_OPACITY = 0.75f;

    public static readonly Vec2 REWARD_ITEM_SIZE = new(115, 55);

    [Element("IconAnchor")] private readonly IZephObject _iconAnchor = null!;
    [Element("FindButton")] private readonly IZephObject _findButton = null!;
    [Element("CountersPanel")] private readonly IZephObject _countersPanel = null!;
    [Element("CountersPanel/CurrentCountLabel")] private readonly ITextFieldZephObject _currentCountLabel = null!;
    [Element("CountersPanel/RequiredCountLabel")] private readonly ITextFieldZephObject _requiredCountLabel = null!;
    [Element("CountersPanel/CounterSeparatorLabel")] private readonly ITextFieldZephObject _counterSeparatorLabel = null!;
    [Element("DoneIconImage")] private readonly IZephObject _doneIconImage = null!;
    [Element("DescriptionLabel")] private readonly ITextFieldZephObject _descriptionLabel = null!;
    [Element("RewardsPanel")] private readonly IZephObject _rewardsPanel = null!;
    [Element("RewardsPanel/LockedRewardsBackground")] private readonly IZephObject _rewardsLockedBackgroundImage = null!;
    [Element("RewardsPanel/UnlockedRewardsBackground")] private readonly IZephObject _rewardsUnlockedBackgroundImage = null!;
    [Element("RewardsPanel/LeftArrow")] private readonly IZephObject _rewardsLeftArrow = null!;
    [Element("RewardsPanel/RightArrow")] private readonly IZephObject _rewardsRightArrow = null!;
    [Element("RewardsPanel/RewardsAnchor")] private readonly IZephObject _rewardsAnchor = null!;

    private HiddenDecorTask? _hiddenDecorTask;
    private ScrollablePanelBase _rewardsList = null!;

    public override IZephObject imageHolder => _iconAnchor;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        _counterSeparatorLabel.text = "/";
        ButtonHelper.setupButton(_findButton, help);
        _rewardsList = new(this, new Table(REWARD_ROWS_COUNT, REWARD_COLUMNS_IN_ROW), REWARD_SCROLL_ITEMS_COUNT) { centerByX = true };
        _rewardsList.attachArrows(_rewardsLeftArrow, _rewardsRightArrow);
        _rewardsList.place<DailyDeedsItemRewardIcon>(_rewardsAnchor, REWARD_ITEM_SIZE);
    }

    public override void setup(object? data)
    {
        if (data is not HiddenDecorTask task)
        {
            Log.w("Invalid format data passed to HiddenItemIcon.", LogTag.UI);
            return;
        }
        _hiddenDecorTask = task;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_hiddenDecorTask is not { } task)
        {
            Log.w("No data passed to HiddenItemIcon.", LogTag.UI);
            return;
        }
        showPicture(task);
        showRewards(task);
        _doneIconImage.active = task.isCompleted;
        _countersPanel.active = !task.isCompleted;
        _currentCountLabel.text = $"{task.currentCountProgress}";
        _currentCountLabel.color = task.canComplete || task.isCompleted ? COMPLETED_DEED_COUNTER_COLOR : ACTIVE_DEED_COUNTER_COLOR;
        _requiredCountLabel.text = $"{task.maxCountProgress}";
        _descriptionLabel.text = task.isCompleted ? task.finishText : task.description;
        base.onRefresh();
    }

    private void showPicture(HiddenDecorTask task)
    {
        loadImage(ResourcePaths.getItemBundleSpecificUrl(task.decor?.iconName), ITEM_ICON_WIDTH, ITEM_ICON_HEIGHT);
        _findButton.active = !task.canComplete && !task.isCompleted;
        if (task.isCompleted)
            imageItem?.deleteBlackFilter();
        else
            imageItem?.applyBlackFilter();
    }

    private void showRewards(HiddenDecorTask task)
    {
        _rewardsPanel.active = true;
        _rewardsLockedBackgroundImage.active = task.isActive;
        _rewardsUnlockedBackgroundImage.active = task.canComplete;
        ButtonHelper.cleanUpButton(_rewardsPanel);
        if (task.canComplete)
            ButtonHelper.setupButton(_rewardsPanel, take);
        _rewardsAnchor.alpha = task.canComplete || task.isCompleted ? AVAILABLE_REWARDS_OPACITY : UNAVAILABLE_REWARDS_OPACITY;
        _rewardsList.reloadPanelData([.. task.taskReward.Select(gain => new DailyDeedRewardData(gain.meta, (long)gain.requiredQuantity, false, _ => take()))]);
        _rewardsList.refreshPageContent();
    }

    private void take()
    {
        if (_hiddenDecorTask is { canComplete: true } task)
            HiddenDecorGameManager.instance.completeHiddenTask(task);
    }

    private static void help()
    {
        if (GameContext.dynamicConfig.helpOptionInTaskEnabled)
            LarkmoorWindowProvider.instance.showDidozoDialogWindow(GameContext.text["hiddenTaskHelp"]);
    }
}
