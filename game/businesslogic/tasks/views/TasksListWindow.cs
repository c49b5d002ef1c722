using larkmoor.businesslogic.tasks.views.parts;

namespace larkmoor.businesslogic.tasks.views;

/// <summary>What there is to do: the quests, and beside them whatever else has a tab here.</summary>
public sealed class TasksListWindow : UIWindow
{
    [Element] private readonly IZephObject TabsAnchor = null!;
    [Element] private readonly IZephObject TasksContainerView = null!;
    [Element] private readonly IZephObject TravellerContainerView = null!;
    [Element] private readonly IZephObject AchievementsContainerView = null!;

    private TasksWindowPart _tasksPart = null!;

    public override string windowName => LarkmoorWindowProvider.TasksListWindow;
    public override bool needCloseWindowOnShadowClick => GameContext.gameManager.tutorManager.isCompletedBaseTutor;

    /// <summary>The card at the left, once it is there.</summary>
    public GameItemIconBase? firstQuest => _tasksPart.firstQuest;

    protected override void initWindowResources()
    {
        // One tab alone needs no bar.
        TabsAnchor.active = TravellerContainerView.active = AchievementsContainerView.active = false;
        _tasksPart = new TasksWindowPart(this, TasksContainerView);
    }

    public override void alignWindowPosition()
    {
        base.alignWindowPosition();
        _tasksPart.align();
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        _tasksPart.refresh();
    }
}
