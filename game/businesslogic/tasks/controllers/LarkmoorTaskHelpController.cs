using larkmoor.businesslogic.firclicker.controllers.tasks;
using larkmoor.managers.location;

namespace larkmoor.businesslogic.tasks.controllers;

/// <summary>Who leads the player to his goals on the farm.</summary>
public sealed partial class LarkmoorTaskHelpController : TaskHelpController
{
    private readonly FirTaskHelpEventHandler _parkEvents = new();
    private readonly FirTaskHelpFieldHandler _parkField = new();

    public LarkmoorTaskHelpController()
    {
        _eventHandler = new LarkmoorTaskHelpEventHandler();
        _fieldHandler = new TaskHelpFieldHandler();
        _taskHandler = new LarkmoorTaskHelpTaskHandler();
        _userHandler = new TaskHelpUserHandler();
        _barnHandler = new TaskHelpBarnHandler();
        _unlockHandler = new TaskHelpUnlockHandler();
        _locationHandler = new LarkmoorTaskHelpLocationHandler();
        _customHandler = new LarkmoorTaskHelpCustomHandler(_eventHandler);
    }

    public static LarkmoorTaskHelpController instance => GameRoot.single<LarkmoorTaskHelpController>();

    public override void handleEvent(TaskGoal goal) => (isOfPark(goal) ? _parkEvents : _eventHandler).handle(goal);
    public override void handleField(TaskGoal goal) => (isOfPark(goal) ? _parkField : _fieldHandler).handle(goal);

    private static bool isOfPark(TaskGoal goal) =>
        GameContext.gameManager.taskManager?.getTaskById(goal.parentTaskId)?.getFirstAvailableLocationId() == LarkmoorGameLocations.FIR_TREE_LOCATION_ID;

    protected override void sayTip(TaskGoal goal) => LarkmoorTaskHelper.say(string.IsNullOrEmpty(goal.tip) ? hintOf(goal) : goal.tip);
}
