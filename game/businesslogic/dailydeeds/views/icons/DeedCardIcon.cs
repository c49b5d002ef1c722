/*
 * Lays out what deed cards have in common: picture, counters, help button and a scrolling row of
 * rewards. initResourcesIcon wires the button and builds the reward list once; after that a
 * subclass calls showProgress and either showRewards or hideRewards on each refresh. The card
 * decides nothing about the deed's state: ready, locked and done come in as flags from the
 * subclass.
 */
using engine.core.managers.dailydeeds;

namespace larkmoor.businesslogic.dailydeeds.views.icons;

/// <summary>A card with something that is to be done today: its picture, how much of it is done, and what it brings.</summary>
public abstract class DeedCardIcon : GameItemIconBase
{
    public const string COMPLETED_DEED_COUNTER_COLOR = "#84a500ff";
    public const string ACTIVE_DEED_COUNTER_COLOR = "#f31c06ff";
    public const float AVAILABLE_REWARDS_OPACITY = 1;
    public const float UNAVAILABLE_REWARDS_OPACITY = 0.75f;
    public const int REWARD_ROWS_COUNT = 1;
    public const int REWARD_COLUMNS_IN_ROW = 2;
    public const int REWARD_SCROLL_ITEMS_COUNT = 2;
    public const int REWARD_ITEM_PADDING = 0;

    public static readonly Vec2 REWARD_ITEM_SIZE = new(115, 55);
    public static readonly Vec2 REWARD_LIST_OFFSET = new(0, 0);

    [Element("IconAnchor")] private readonly IZephObject _iconAnchor = null!;
    [Element("FindButton")] protected readonly IZephObject _findButton = null!;
    [Element("CountersPanel")] private readonly IZephObject _countersPanel = null!;
    [Element("CountersPanel/CurrentCountLabel")] private readonly ITextFieldZephObject _currentCountLabel = null!;
    [Element("CountersPanel/RequiredCountLabel")] private readonly ITextFieldZephObject _requiredCountLabel = null!;
    [Element("CountersPanel/CounterSeparatorLabel")] private readonly ITextFieldZephObject _counterSeparatorLabel = null!;
    [Element("DoneIconImage")] private readonly IZephObject _doneIconImage = null!;
    [Element("DescriptionLabel")] protected readonly ITextFieldZephObject _descriptionLabel = null!;
    [Element("RewardsPanel")] private readonly IZephObject _rewardsPanel = null!;
    [Element("RewardsPanel/LockedRewardsBackground")] private readonly IZephObject _rewardsLockedBackgroundImage = null!;
    [Element("RewardsPanel/UnlockedRewardsBackground")] private readonly IZephObject _rewardsUnlockedBackgroundImage = null!;
    [Element("RewardsPanel/LeftArrow")] private readonly IZephObject _rewardsLeftArrow = null!;
    [Element("RewardsPanel/RightArrow")] private readonly IZephObject _rewardsRightArrow = null!;
    [Element("RewardsPanel/RewardsAnchor")] private readonly IZephObject _rewardsAnchor = null!;

    /// <summary>
    /// Null until initResourcesIcon has run, so a subclass that overrides that method must call the
    /// base before it touches the list.
    /// </summary>
    protected ScrollablePanelBase _rewardsList { get; private set; } = null!;

    public override IZephObject imageHolder => _iconAnchor;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        UIAlignHelper.changeTextAlignForPersianLanguage(_requiredCountLabel, Align.LowerLeft);
        _counterSeparatorLabel.text = "/";
        // find is abstract, so the button runs whatever the subclass does in its own version.
        ButtonHelper.setupButton(_findButton, find);
        _rewardsList = new(this, new Table(REWARD_ROWS_COUNT, REWARD_COLUMNS_IN_ROW), REWARD_SCROLL_ITEMS_COUNT) { centerByX = true };
        _rewardsList.attachArrows(_rewardsLeftArrow, _rewardsRightArrow);
        // Each reward gets a cell of 115 by 55, the padding being 0, so the two columns of a row
        // take 230 in width.
        _rewardsList.place<DailyDeedsItemRewardIcon>(
            _rewardsAnchor, new Vec2(REWARD_ITEM_SIZE.x + REWARD_ITEM_PADDING, REWARD_ITEM_SIZE.y + REWARD_ITEM_PADDING), REWARD_LIST_OFFSET);
    }

    /// <summary>The player asks how to go about it.</summary>
    protected abstract void find();

    /// <param name="deed">What brings them.</param>
    /// <param name="take">The whole panel is a button as long as they wait.</param>
    protected void showRewards(object deed, IEnumerable<DailyDeedRewardData> rewards, bool isLocked, bool isReady, bool isDone, Action take)
    {
        // Undoes an earlier hideRewards, since the same card can go from hidden rewards to shown
        // ones.
        _rewardsPanel.active = true;
        // The two backgrounds follow their own flags. When neither is set, as for a deed that is
        // done and no longer ready, both are off.
        _rewardsLockedBackgroundImage.active = isLocked;
        _rewardsUnlockedBackgroundImage.active = isReady;
        // Refreshes repeat on the same panel, so the former click is removed first. Without this,
        // a panel that is no longer ready would still answer to it.
        ButtonHelper.cleanUpButton(_rewardsPanel);
        if (isReady)
            ButtonHelper.setupButton(_rewardsPanel, take);
        // Full strength for rewards that are ready or taken, 0.75 for those still to be earned.
        _rewardsAnchor.alpha = isReady || isDone ? AVAILABLE_REWARDS_OPACITY : UNAVAILABLE_REWARDS_OPACITY;
        _rewardsList.reloadPanelData([.. rewards], deed);
        _rewardsList.refreshPageContent();
    }

    /// <summary>
    /// Only hides the panel. The list and the button keep their last state until the next
    /// showRewards.
    /// </summary>
    protected void hideRewards() => _rewardsPanel.active = false;

    protected void showProgress(long current, long required, bool isReady, bool isDone)
    {
        _doneIconImage.active = isDone;
        _countersPanel.active = !isDone;
        // The colour follows the flags and not the two numbers: 5 of 5 still gets the active
        // colour if the caller says it is not ready. For a done deed the counters are hidden
        // anyway.
        _currentCountLabel.color = isReady || isDone ? COMPLETED_DEED_COUNTER_COLOR : ACTIVE_DEED_COUNTER_COLOR;
        _currentCountLabel.text = NumberHelper.formatToShortForm(current);
        _requiredCountLabel.text = NumberHelper.formatToShortForm(required);
    }
}
