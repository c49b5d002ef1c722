/*
 * Draws an achievement's card with one of five faces, a row of medals and a button for developers.
 * onRefresh brings the achievement's state up to date, shows the face that belongs to it and fills
 * the medals. A tap on the picture of a face comes back through setNeedHelpParam, which changes
 * the data and refreshes the card, so the faces don't switch each other directly.
 */
using engine.core.managers.achievements.uidata;
using larkmoor.businesslogic.achievements.controllers;
using larkmoor.businesslogic.achievements.views.part;

namespace larkmoor.businesslogic.achievements.views.icons;

/// <summary>An achievement with its medals, as far as the player has come with it.</summary>
public sealed class AchievementsListItemIcon : GameItemIconBase
{
    /// <summary>
    /// One row of five: a page of the list holds five medals, and further ones need scrolling.
    /// </summary>
    private const int ACHIEVEMENT_ROWS_COUNT = 1;
    private const int ACHIEVEMENT_COLUMNS_IN_ROW = 5;

    private static readonly Vec2 ACHIEVEMENT_ITEM_SIZE = new(61, 66);
    private static readonly Vec2 ACHIEVEMENTS_PANEL_CORRECTION = new(24, -13);

    [Element("IconState/StateActiveView")] private readonly IZephObject _activeView = null!;
    [Element("IconState/StateInfoView")] private readonly IZephObject _infoView = null!;
    [Element("IconState/StateLockedView")] private readonly IZephObject _lockedView = null!;
    [Element("IconState/StateCompleteView")] private readonly IZephObject _completeView = null!;
    [Element("IconState/StateLockedInfoView")] private readonly IZephObject _lockedInfoView = null!;
    [Element] private readonly IZephObject AchievList = null!;
    [Element] private readonly IZephObject CheatButton = null!;

    /// <summary>
    /// Empty until initResourcesIcon has run, which is why onRefresh asks for initialized first.
    /// </summary>
    private Dictionary<AchievementTaskState, AchievementContainer> _containers = [];
    private ScrollablePanelBase _medals = null!;

    public AchievementIconData? data => IconDataEntity as AchievementIconData;
    public AchievementContainer? currentContainer { get; private set; }

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        // Each state needs an entry here, as onRefresh looks its face up by state and a missing
        // one would throw. The complete face gets no card: its picture is no button, and it can't
        // ask for the help text.
        _containers = new()
        {
            [AchievementTaskState.ACTIVE] = new ActiveAchievementContainer(parentWindow!, _activeView, this),
            [AchievementTaskState.NEED_HELP] = new InfoAchievementContainer(parentWindow!, _infoView, this),
            [AchievementTaskState.LOCKED] = new LockedAchievementContainer(parentWindow!, _lockedView, this),
            [AchievementTaskState.COMPLETE] = new CompleteAchievementContainer(parentWindow!, _completeView),
            [AchievementTaskState.LOCKED_NEED_HELP] = new LockedInfoAchievementContainer(parentWindow!, _lockedInfoView, this),
        };
        _medals = new(this, new Table(ACHIEVEMENT_ROWS_COUNT, ACHIEVEMENT_COLUMNS_IN_ROW));
        _medals.place<AchievementTaskItemIcon>(AchievList, ACHIEVEMENT_ITEM_SIZE, ACHIEVEMENTS_PANEL_CORRECTION);
        // Decided once, when the icon is set up, and not at later refreshes.
        CheatButton.active = GameContext.gameManager.userManager.player.isDeveloper;
        ButtonHelper.setupButton(CheatButton, advance);
    }

    /// <summary>
    /// The state is brought up to date before the base class takes the data over, so whatever the
    /// base does with it sees the present state.
    /// </summary>
    public override void setup(object? data)
    {
        (data as AchievementIconData)?.updateCurrentTaskState();
        base.setup(data);
    }

    /// <summary>
    /// Faces call this with true to open the help and with false to forget it. The flag lives in
    /// the achievement's data, not in the card, and the refresh then picks the face from the state
    /// worked out anew. Without data no flag is set.
    /// </summary>
    public void setNeedHelpParam(bool needHelp)
    {
        data?.isNeedHelp = needHelp;
        refreshIcon();
    }

    public void refreshIcon() => onRefresh();

    public override void onRefresh()
    {
        // Without an achievement, or before the faces and the medal list are made, only the base
        // refresh runs.
        if (data is { } achievement && initialized)
        {
            achievement.updateCurrentTaskState();
            // A locked achievement shows no medals, with or without its help open.
            AchievList.active = achievement.state is not (AchievementTaskState.LOCKED or AchievementTaskState.LOCKED_NEED_HELP);
            // Goes through all faces, since any of them may be left over from the former state.
            foreach (var (state, container) in _containers)
                container.movie!.active = state == achievement.state;
            currentContainer = _containers[achievement.state];
            // The face is activated before it gets its data.
            currentContainer.active = true;
            currentContainer.setup(achievement);
            _medals.reloadPanelData(LarkmoorAchievementManager.instance.getAchievementTasksImageIconData(achievement));
            _medals.refreshPageContent();
        }
        base.onRefresh();
    }

    /// <summary>Developers needn't harvest a thousand carrots to see the medal for it.</summary>
    private void advance()
    {
        // Asked again at the click, though the button is hidden from players who aren't
        // developers.
        var player = GameContext.gameManager.userManager.player;
        if (!player.isDeveloper || data is not { } achievement)
            return;
        // A level that is too low ends in a message and changes nothing: with level 10 and a
        // required level of 12, the message names 12.
        if (player.level < achievement.requiredLevel)
        {
            GameContext.uiContext.showMessage(StringHelper.Format(GameContext.text["not_enough_level"], $"{achievement.requiredLevel}"));
            return;
        }
        var quest = achievement.getCurrentTask();
        // Only the first goal, number 0, is moved on. If it counts goods in the barn and the good
        // can be bought, the whole remainder is bought at once: with 1000 required and 400 there,
        // that is 600. Any other goal advances by one for each click.
        if (quest.isBarnGoal(0) && quest.goal(0)?.itemMeta is { } good && GameContext.gameShopUtils.isShoppableItem(good))
            GameContext.gameShopUtils.buyPseudoItem(good, quest.goalRequired(0) - quest.goalCurrent(0));
        else
            quest.sendGoalIncCounter(0, 1);
    }
}
