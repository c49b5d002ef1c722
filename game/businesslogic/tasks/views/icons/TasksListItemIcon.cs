namespace larkmoor.businesslogic.tasks.views.icons;

/// <summary>A card in the book of quests, with what is to be done in words, and whether there is something new.</summary>
public sealed class TasksListItemIcon : QuestRowIcon
{
    private const float PICTURE_SIZE = 120;

    [Element] private readonly ITextFieldZephObject TitleLabel = null!;
    [Element] private readonly ITextFieldZephObject GoalLabel = null!;
    [Element] private readonly IZephObject NewQuestNotifyIcon = null!;
    [Element] private readonly IZephObject CompletedQuestNotifyIcon = null!;
    [Element] private readonly IZephObject DialogIcon = null!;

    protected override Vec2 pictureSize { get; } = new(PICTURE_SIZE, PICTURE_SIZE);

    protected override void showMarks(TaskBase? current)
    {
        TitleLabel.text = "";
        // A campaign that waits to be begun has no goal yet, and would be an empty card.
        GoalLabel.text = row?.taskEvent is { isActive: false } ? GameContext.text["taskEventDescHeaderCommon"] : "";
        NewQuestNotifyIcon.active = current?.isNewTask == true || !GameContext.gameManager.tutorManager.isCompletedBaseTutor;
        CompletedQuestNotifyIcon.active = _goalDone.active = current?.canCompleteTask == true;
        DialogIcon.active = current?.taskData.startDialog > 0;
    }

    protected override void showTitle(string title)
    {
        TitleLabel.text = title;
        base.showTitle(title);
    }

    protected override void showGoal(TaskBase quest)
    {
        int next = nextGoal(quest);
        GoalLabel.text = StringHelper.TryFormat(quest.goalDescription(next), $"{quest.goalRequired(next)}");
        base.showGoal(quest);
    }
}
