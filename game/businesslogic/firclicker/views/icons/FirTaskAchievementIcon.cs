/*
 * Shows one achievement stage with its progress, its rewards and a button to collect them. setup
 * expects the achievement's name as a string and looks up the stage; onRefresh passes it to draw,
 * which fills the texts, the bar and the reward row. The three states done, ready and in progress
 * exclude one another and decide which parts are visible. Collecting completes the task, tells the
 * park manager to update its achievement events and then has the parent window check its state.
 */
using larkmoor.businesslogic.firclicker.controllers;
using larkmoor.businesslogic.firclicker.models;

namespace larkmoor.businesslogic.firclicker.views.icons;

/// <summary>An achievement of the park: the step at which the player is, and what it brings.</summary>
public sealed class FirTaskAchievementIcon : GameItemIconBase
{
    private const int LONG_NUMBER = 10_000;

    private static readonly Vec2 REWARD_CELL = new(107, 0);
    /// <summary>
    /// Rewards with these item names are left out of the row; draw filters them before it builds
    /// the icons.
    /// </summary>
    private static readonly string[] NOT_SHOWN = ["objects_attractiveness", "achievement_completed"];

    [Element] private readonly ITextFieldZephObject uiStageText = null!;
    [Element("achivementCountText")] private readonly ITextFieldZephObject stageCountText = null!;
    [Element("achivementsNameText")] private readonly ITextFieldZephObject achievementNameText = null!;
    [Element("achivementsDescText")] private readonly ITextFieldZephObject achievementDescText = null!;
    [Element("progressText")] private readonly ITextFieldZephObject progressCountText = null!;
    [Element("progress")] private readonly IZephObject progressBarFill = null!;
    [Element] private readonly ITextFieldZephObject uiRewardsText = null!;
    [Element] private readonly IZephObject rewardsPanelAnchor = null!;
    [Element("getAchivementButton")] private readonly IZephObject getAchievementButton = null!;
    [Element("done")] private readonly IZephObject doneContainer = null!;
    [Element("done/uiRewardObtained")] private readonly ITextFieldZephObject uiAchievementDoneText = null!;

    private ScrollablePanelBase _rewardsPanel = null!;
    private FirAchievementStage? _stage;
    private float _indicatorWidth;

    private static FirClickerManager park => FirClickerManager.instance;

    /// <summary>What the goal had before it began to count.</summary>
    private int start => Math.Max(_stage!.task.goal(0)?.startCount ?? 0, 0);

    protected override void initResourcesIcon()
    {
        // Read before draw first calls fillTo, because this width stands for a full bar and every
        // later share is taken from it.
        _indicatorWidth = progressBarFill.width;
        uiStageText.text = GameContext.text["achievementState"] + ":";
        uiRewardsText.text = GameContext.text["UIRewadWord"];
        uiAchievementDoneText.text = GameContext.text["achievementObtained"];
        ButtonHelper.setupButton(getAchievementButton, onGetAchievementBtnClick, GameContext.text["btnTake"]);
        _rewardsPanel = new ScrollablePanelBase(this, new Table(1, 2)) { centerByX = true };
        _rewardsPanel.place<FirTaskAchievementRewardIcon>(rewardsPanelAnchor, REWARD_CELL);
        // Gives both numbers in full, also where the text itself shows them in short form.
        setTooltip(progressCountText, () => $"{_stage?.current} {GameContext.text["from"]} {_stage?.required}", align: Align.LowerLeft);
        UIAlignHelper.swapObjectPositionForJapaneseLanguage(achievementNameText, 0, 5, 0);
    }

    public override void setup(object? data)
    {
        // Anything but a string clears the stage, and onRefresh then leaves the controls as they
        // are.
        _stage = data is string name ? FirAchievementStage.of(name) : null;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (_stage is { } stage)
            draw(stage, stage.task);
        base.onRefresh();
    }

    private void draw(FirAchievementStage stage, TaskBase task)
    {
        // A completed task never counts as ready, so the collect button and the done mark can't
        // appear together.
        bool isDone = task.isTaskCompleted, isReady = !isDone && task.isReadyTask;
        stageCountText.text = $"{stage.number}/{stage.length}";
        achievementNameText.text = task.taskTitle;
        // The description names only what has to be added: with a start of 20 and a requirement of
        // 50 it says 30, while the progress text still counts towards 50.
        achievementDescText.text = StringHelper.TryFormat(task.descriptionTaskText, $"{stage.required - start}");
        // The current value picks the form for both numbers, so they always match: 9,999 of 20,000
        // is written in full, and from 10,000 on both are short.
        Func<long, string> write = stage.current >= LONG_NUMBER ? NumberHelper.formatToShortForm : static number => $"{number}";
        progressCountText.text = $"{write(stage.current)}/{write(stage.required)}";
        float share = stage.share(start);
        progressBarFill.fillTo(_indicatorWidth, share);
        doneContainer.active = isDone;
        getAchievementButton.active = isReady;
        uiRewardsText.active = !isDone && !isReady;
        rewardsPanelAnchor.active = !isDone;
        // The heading is hidden once the reward is ready, so the row moves to within 3 units of
        // the heading's place; otherwise it keeps 36.6 units away to leave room for it.
        rewardsPanelAnchor.y = uiRewardsText.y - (isReady ? 3 : 36.6f);
        _rewardsPanel.reloadPanelData(
        [
            .. task.rewardTaskItems.rewards.Where(reward => reward.requiredQuantity > 0 && !NOT_SHOWN.Contains(reward.meta?.itemName))
                .Select(reward => new FirAchievementRewardIconData(reward)),
        ]);
        _rewardsPanel.refreshPageContent();
    }

    private void onGetAchievementBtnClick()
    {
        // Asked again at the click, because the task may have changed since the button was drawn.
        if (_stage?.task is not { canCompleteTask: true } task)
            return;
        // The visual parameters come from the reward row, so they are taken while it still shows
        // this stage's rewards, before the window checks its state below.
        task.completeQuest(_rewardsPanel.completeVisualParams());
        park.addTaskEventsAchievement();
        park.checkEventsAchievement();
        (parentWindow as FirTaskAchivementWindow)?.checkAchivementsState();
    }
}
