/*
 * Draws an achievement under way: the count against the goal, the rewards of the current task, and
 * either the help button or the one that takes the reward. The constructor wires the buttons and
 * the reward panel once; draw then fills them from the data it is handed. Pressing the reward
 * button leads to takeReward, which has the manager complete the task and then refreshes the card.
 */
using engine.core.managers.achievements.uidata;
using larkmoor.businesslogic.achievements.controllers;
using larkmoor.businesslogic.achievements.views.icons;

namespace larkmoor.businesslogic.achievements.views.part;

/// <summary>How far the player is, and at the end the button that brings the reward.</summary>
public sealed class ActiveAchievementContainer : AchievementContainer
{
    /// <summary>
    /// InfoAchievementContainer builds its own reward panel from these three values, so a change
    /// here alters both.
    /// </summary>
    public const int REWARDS_ROWS_COUNT = 1;
    public const int REWARDS_COLUMNS_IN_ROW = 2;
    public static readonly Vec2 REWARDS_ITEM_SIZE = new(120, 57);

    private const string COLOR_READY = "#84a500";
    private const string COLOR_NOT_READY = "#f41a05";

    /// <summary>From here on numbers are written short.</summary>
    private const int MOST_WRITTEN_OUT = 10000;

    [Element("CenterContainerView/AchievGoalCounterContainer/AchievGoalCounterInternalContainer/TextFieldPart_1")] private readonly ITextFieldZephObject _current = null!;
    [Element("CenterContainerView/AchievGoalCounterContainer/AchievGoalCounterInternalContainer/TextFieldPart_2")] private readonly ITextFieldZephObject _required = null!;
    [Element("RewardContainerView/RewardBackView")] private readonly IZephObject RewardBackView = null!;
    [Element("RewardContainerView/RewardsListAnchor")] private readonly IZephObject RewardsListAnchor = null!;
    [Element("RewardContainerView/LeftArrow")] private readonly IZephObject LeftArrow = null!;
    [Element("RewardContainerView/RightArrow")] private readonly IZephObject RightArrow = null!;
    [Element("RewardContainerView/GetRewardButtonView")] private readonly IZephObject GetRewardButtonView = null!;
    [Element] private readonly IZephObject HelpButtonView = null!;

    private readonly AchievementRewardPanel _rewards;

    public ActiveAchievementContainer(UIWindow parent, IZephObject view, AchievementsListItemIcon card) : base(parent, view, card)
    {
        ButtonHelper.setupButton(GetRewardButtonView, takeReward, GameContext.text["btnGet"]);
        ButtonHelper.setupButton(HelpButtonView, () => card.setNeedHelpParam(true));
        _rewards = new(this, new Table(REWARDS_ROWS_COUNT, REWARDS_COLUMNS_IN_ROW)) { centerByX = true, centerByY = true };
        _rewards.place<AchievementRewardItemIcon>(RewardsListAnchor, REWARDS_ITEM_SIZE);
        _rewards.view.mouseEnabled = false;
        _rewards.attachArrows(LeftArrow, RightArrow);
    }

    /// <summary>
    /// Without data the text is empty, not null.
    /// </summary>
    protected override string? pictureText => data?.goalDescription ?? "";

    protected override void draw(AchievementIconData achievement)
    {
        int current = achievement.currentGoalCount, required = achievement.requireGoalCount;
        // Decides the look of the rest. With 3 of 5, the count has the colour for not ready and
        // help is offered; with 5 of 5 the colour changes, the reward button appears, and the help
        // button and the reward's background go.
        bool isReady = current == required;
        _current.text = written(current);
        _required.text = "/" + written(required);
        _current.color = isReady ? COLOR_READY : COLOR_NOT_READY;
        UiLayoutHelper.centreRow(0, _current, _required);
        GetRewardButtonView.active = isReady;
        RewardBackView.active = HelpButtonView.active = !isReady;
        var task = achievement.getCurrentTask();
        _rewards.reloadPanelData(task.rewardTaskItems.getPositiveRewardsArray(), current < required, task.taskId);
        _rewards.refreshPageContent();
        // Stands after the panel's refresh, so that this has the last word on arrows that are
        // attached to the panel.
        if (isReady)
            LeftArrow.active = RightArrow.active = false; // the button lies over them
    }

    /// <summary>
    /// 9999 is still written in full; 10000 is the first to go through formatToShortForm.
    /// </summary>
    private static string written(int count) => count < MOST_WRITTEN_OUT ? count.ToString(CultureInfo.InvariantCulture) : NumberHelper.formatToShortForm(count);

    private void takeReward()
    {
        var achievements = LarkmoorAchievementManager.instance;
        var task = data!.getCurrentTask();
        // The start parameters are read from the icons before the call begins, while the panel
        // still holds this task's rewards. Keys must be unique, as ToDictionary throws on a
        // repeated one.
        achievements.tryCompleteCurrentTask(task, _rewards.getIconsStartParams(achievements.getTaskRewards(task)).ToDictionary(start => start.Key, object (start) => start.Value));
        card!.refreshIcon();
    }
}
