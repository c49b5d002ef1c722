/*
 * Shows the day's chests in a row, a tooltip with the contents of a shut one, and a countdown to
 * the next day once they are taken. The panels are built once in initWindowResources, and each
 * refresh reloads their data and starts the countdown afresh. The chest icons get showTooltip and
 * hideTooltip with their data and call them as the pointer comes and goes. The countdown belongs
 * to the window, which must stop it on leaving the scene.
 */
using larkmoor.businesslogic.timereward.controllers;
using larkmoor.businesslogic.timereward.models;
using larkmoor.businesslogic.timereward.views.icons;

namespace larkmoor.businesslogic.timereward.views;

/// <summary>The chests of the day, side by side, with the time between them.</summary>
public sealed class TimeRewardWindow : UIWindow
{
    public static readonly Vec2 ICON_SIZE = new(187, 200);
    public const int JAPANESE_LANGUAGE_DESC_TEXT_FONT_SIZE = 22;

    private static readonly Vec2 ICON_CORRECTION = new(-180, -128);
    private static readonly Vec2 REWARD_SIZE = new(100, 100);
    private static readonly Vec2 REWARD_CORRECTION = new(-100, 0);

    [Element("TitleText")] private readonly ITextFieldZephObject _titleTextView = null!;
    [Element("CloseButton")] private readonly IZephObject _closeButtonView = null!;
    [Element("GetAllRewardText")] private readonly ITextFieldZephObject _getAllRewardTextView = null!;
    [Element("DescriptionText")] private readonly ITextFieldZephObject _descriptionTextView = null!;
    [Element("ClockIcon")] private readonly IZephObject _clockIconView = null!;
    [Element("ClockIcon/TimerToRefreshText")] private readonly ITextFieldZephObject _timerToRefreshTextView = null!;
    [Element("RightCoins")] private readonly IZephObject _rightCoinsView = null!;
    [Element("LeftCoins")] private readonly IZephObject _leftCoinsView = null!;
    [Element("CheckpointsAnchor")] private readonly IZephObject _checkpointsAnchorView = null!;
    [Element("Tooltip")] private readonly IZephObject _tooltipView = null!;
    [Element("Tooltip/RewardsAnchor")] private readonly IZephObject _rewardsAnchorView = null!;

    private ScrollablePanelBase _checkpointsPanel = null!;
    private ResizableScrollablePanel _tooltipViewRewards = null!;
    private DeadlineCountDown? _untilTomorrow;

    private static LarkmoorTimeRewardManager chests => LarkmoorTimeRewardManager.instance;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        UIAlignHelper.changeFontSizeForJapaneseLanguage(_descriptionTextView, JAPANESE_LANGUAGE_DESC_TEXT_FONT_SIZE);
        _titleTextView.text = GameContext.text["timeRewardWindowTitle"];
        _getAllRewardTextView.text = GameContext.text["timeRewardWindowGetAllRewardText"];
        _descriptionTextView.text = GameContext.text["timeRewardWindowDescription"];
        ButtonHelper.setupSilentButton(_closeButtonView, closeWindowHandler);
        // The number of columns is fixed here from the chests known at this moment, or 1 if there
        // is no list; a refresh reloads the data but not the table.
        _checkpointsPanel = new(this, new Table(1, chests.checkpoints?.Count ?? 1), 4);
        _checkpointsPanel.place<TimeRewardWindowIcon>(_checkpointsAnchorView, ICON_SIZE, ICON_CORRECTION);
        _tooltipViewRewards = new(this, new Table(1, 3), 3) { centerByX = true };
        _tooltipViewRewards.place<TimeRewardWindowTooltipIcon>(_rewardsAnchorView, REWARD_SIZE, REWARD_CORRECTION);
    }

    protected override void initBeforeShow() => hideTooltip();

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        // Without a clock this is 0, which hides the countdown and ends the refresh early.
        long untilTomorrow = chests.endOfDayTick?.evalSecondsToFinish ?? 0;
        bool isAllTaken = chests.isAllCheckpointsReceived;
        // The clock needs both: all chests taken and time left. The description and the coins
        // depend on the chests alone, so with all taken and no time left neither group shows.
        _getAllRewardTextView.active = _clockIconView.active = isAllTaken && untilTomorrow > 0;
        _descriptionTextView.active = _leftCoinsView.active = _rightCoinsView.active = !isAllTaken;
        _checkpointsPanel.reloadPanelData([.. (chests.checkpoints ?? []).Select(chest => new TimeRewardWindowIconData(chest.Key, chest.Value, showTooltip, hideTooltip))]);
        _checkpointsPanel.refreshPageContent();
        if (untilTomorrow < 1)
            return;
        // The old countdown goes first, or two of them would write to the same label after a
        // second refresh. The clock cannot be null here, since a missing one gave 0 seconds above.
        _untilTomorrow?.clear();
        _untilTomorrow = new(chests.endOfDayTick!);
        _untilTomorrow.start(onRefreshTick);
    }

    private void onRefreshTick(long seconds)
    {
        // The label runs one second behind the clock: 61 left is written as 60, and 2 as 1. Below
        // 2 the icon is hidden and the countdown stopped, so 0 is not written.
        if (seconds < 2)
        {
            _clockIconView.active = false;
            _untilTomorrow?.clear();
            return;
        }
        _timerToRefreshTextView.text = Date.getFormattedTimeTickString(seconds - 1, DateFormattedTimeType.DEFAULT);
    }

    protected override void onWindowRemoveFromScene()
    {
        // Stopped before the base class takes the window down, so that no tick writes to a label
        // that is gone.
        _untilTomorrow?.clear();
        base.onWindowRemoveFromScene();
    }

    // ---- what is in a chest that is still shut ----

    private void showTooltip(ResourceRequirements content, IZephObject chest)
    {
        // Filled and placed before it is made visible, so that the contents of the chest before do
        // not flash up.
        _tooltipViewRewards.reloadPanelData(TimeRewardWindowTooltipIconData.listOf(content.getWholeGains()));
        _tooltipViewRewards.refreshPageContent();
        // The chest's position counts from its own parent, so it goes through global coordinates
        // into those of this window. Then half of both heights is added to y: a chest of 200 and a
        // tooltip of 120 give 160.
        var place = loadedView.globalToLocal(chest.parent!.localToGlobal(chest.getPosition()));
        (_tooltipView.x, _tooltipView.y) = (place.x, place.y + chest.height / 2 + _tooltipView.height / 2);
        _tooltipView.active = true;
    }

    private void hideTooltip() => _tooltipView.active = false;
}
