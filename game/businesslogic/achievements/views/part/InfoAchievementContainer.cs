/*
 * Shows the goal's description and the rewards of the current task, with a button that leads the
 * player to the goal. The constructor wires the buttons and the panel, and draw fills them from
 * the data. The close button and a click on the picture both lead back by switching the card's
 * help parameter off.
 */
using engine.core.managers.achievements.uidata;
using larkmoor.businesslogic.achievements.views.icons;

namespace larkmoor.businesslogic.achievements.views.part;

/// <summary>What is to be done for an achievement, and the way there.</summary>
public sealed class InfoAchievementContainer : AchievementContainer
{
    [Element("CenterContainerView/TextAchievInfoView")] private readonly ITextFieldZephObject TextAchievInfoView = null!;
    [Element("RewardContainerView/RewardsListAnchor")] private readonly IZephObject RewardsListAnchor = null!;
    [Element("RewardContainerView/LeftArrow")] private readonly IZephObject LeftArrow = null!;
    [Element("RewardContainerView/RightArrow")] private readonly IZephObject RightArrow = null!;
    [Element] private readonly IZephObject CloseButtonView = null!;
    [Element] private readonly IZephObject SearchButtonView = null!;

    private readonly ResizableScrollablePanel _rewards;

    public InfoAchievementContainer(UIWindow parent, IZephObject view, AchievementsListItemIcon card) : base(parent, view, card)
    {
        ButtonHelper.setupButton(CloseButtonView, () => card.setNeedHelpParam(false));
        ButtonHelper.setupButton(SearchButtonView, search, GameContext.text["achievementsSearch"]);
        _rewards = new(this, new Table(ActiveAchievementContainer.REWARDS_ROWS_COUNT, ActiveAchievementContainer.REWARDS_COLUMNS_IN_ROW)) { centerByX = true, centerByY = true };
        _rewards.place<AchievementRewardItemIcon>(RewardsListAnchor, ActiveAchievementContainer.REWARDS_ITEM_SIZE);
        _rewards.attachArrows(LeftArrow, RightArrow);
    }

    protected override void onPictureClick() => card!.setNeedHelpParam(false);

    protected override void draw(AchievementIconData achievement)
    {
        TextAchievInfoView.text = achievement.goalDescription;
        var task = achievement.getCurrentTask();
        // The task's id goes along with the rewards, as it does in ActiveAchievementContainer.
        _rewards.reloadPanelData(task.rewardTaskItems.getPositiveRewardsArray(), task.taskId);
        _rewards.refreshPageContent();
    }

    private void search()
    {
        // Only the first goal of the task is followed. Without data, or with no goals, the button
        // does nothing.
        if (data?.getCurrentTask().goalsTaskData.FirstOrDefault() is not { } goal)
            return;
        // Windows stay open for a goal that has only a text to show or a help handler of its own;
        // the others clear the screen first.
        if (goal is { onlyTextHelp: false, hasCustomTaskHelpHandler: false })
            GameContext.windowsManager.closeAll();
        // Comes after closeAll, so that a window opened by the help isn't closed along with the
        // rest. The goal is already in a local by then.
        LarkmoorTaskHelpController.instance.process(goal);
    }

    protected override void onRemoveFromScene()
    {
        forgetHelp();
        base.onRemoveFromScene();
    }
}
