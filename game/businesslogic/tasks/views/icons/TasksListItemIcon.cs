using engine.core.gameobject.objects;
using larkmoor.businesslogic.tasks.models;

namespace larkmoor.businesslogic.tasks.views.icons;

/// <summary>A quest in the list: who asks for it, how far it is, and whether there is something new.</summary>
public sealed class TasksListItemIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 120;
    private const int BLUE_IMPORTANT_BADGE_FRAME_NUMBER = 2;
    private const float HOVER_SCALE = 1.05f;

    [Element("CharacterContainer/QuestBackground")] private readonly IZephObject _questBack = null!;
    [Element("CharacterContainer/EventBackground")] private readonly IZephObject _eventBack = null!;
    [Element("CharacterContainer/CharacterIconAnchor")] private readonly IZephObject _characterAnchor = null!;
    [Element] private readonly IZephObject GoalContainer = null!;
    [Element("GoalContainer/GoalIconAnchor")] private readonly PictureSlot _goalPicture = null!;
    [Element("GoalContainer/GoalDoneIcon")] private readonly IZephObject _goalDone = null!;
    [Element] private readonly IZephObject GoalCounterContainer = null!;
    [Element("GoalCounterContainer/CountersSeparatorLabel")] private readonly ITextFieldZephObject _separator = null!;
    [Element("GoalCounterContainer/CurrentCountLabel")] private readonly ITextFieldZephObject _current = null!;
    [Element("GoalCounterContainer/RequiredCountLabel")] private readonly ITextFieldZephObject _required = null!;
    [Element] private readonly ITextFieldZephObject TotalCountLabel = null!;
    [Element] private readonly IZephObject ImportantIcon = null!;
    [Element("ImportantIcon/RedImage")] private readonly IZephObject _redBadge = null!;
    [Element("ImportantIcon/BlueImage")] private readonly IZephObject _blueBadge = null!;
    [Element] private readonly IZephObject NewQuestNotifyIcon = null!;
    [Element] private readonly IZephObject CompletedQuestNotifyIcon = null!;
    [Element] private readonly IZephObject TimerContainer = null!;
    [Element] private readonly IZephObject TimeIsUpContainer = null!;
    [Element] private readonly IZephObject DialogIcon = null!;

    public override IZephObject imageHolder => _characterAnchor;
    public override IZephObject onMouseOverObject => view;

    private TaskBase? task => (IconDataEntity as LarkmoorTasksListItemData)?.task;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        _separator.text = "/";
    }

    public override void setup(object? data)
    {
        if (data is LarkmoorTasksListItemData)
            base.setup(data);
        else
            Log.w("Invalid format data passed to TasksListItemIcon.", LogTag.UI);
    }

    public override void onRefresh()
    {
        if (task is not { } quest)
        {
            Log.w("No data passed to TasksListItemIcon.", LogTag.UI);
            return;
        }
        _eventBack.active = TotalCountLabel.active = TimerContainer.active = TimeIsUpContainer.active = false;
        _questBack.active = true;
        if (quest.taskItemIcon is { } picture)
            loadImage(picture, PICTURE_SIZE, PICTURE_SIZE);
        else
            Log.w("TasksListItemIcon: no item image found.", LogTag.UI);
        showMarks(quest);
        showCounter(quest);
        GoalContainer.active = true;
        _goalPicture.show(quest.currentGoalIcon);
        setTooltip(view, quest.taskTitle, align: Align.LowerRight);
        base.onRefresh();
    }

    private void showMarks(TaskBase quest)
    {
        NewQuestNotifyIcon.active = quest.isNewTask || !GameContext.gameManager.tutorManager.isCompletedBaseTutor;
        CompletedQuestNotifyIcon.active = _goalDone.active = quest.canCompleteTask;
        DialogIcon.active = quest.taskData.startDialog > 0;
        ImportantIcon.active = quest.isImportant;
        _blueBadge.active = quest.taskData.importantBadgeFrame == BLUE_IMPORTANT_BADGE_FRAME_NUMBER;
        _redBadge.active = !_blueBadge.active;
    }

    private void showCounter(TaskBase quest)
    {
        GoalCounterContainer.active = quest.taskData.showCounter;
        int ready = quest.completnessTask;
        _current.text = $"{ready}";
        _required.text = $"{quest.goalsCount}";
        _current.color = ready < quest.goalsCount ? TaskGoalItemIcon.ACTIVE_GOAL_COUNTER_COLOR : TaskGoalItemIcon.COMPLETED_GOAL_COUNTER_COLOR;
    }

    protected override void onMouseOver(IZephObject element) => view.setScale(HOVER_SCALE, HOVER_SCALE, 1);
    protected override void onMouseOut(IZephObject element) => view.setScale(1, 1, 1);

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        if (task is not { } quest)
            return;
        if (quest.hasNotTaskGroup)
            quest.openTaskWindow();
        else
            quest.openMapWindow();
    }
}
