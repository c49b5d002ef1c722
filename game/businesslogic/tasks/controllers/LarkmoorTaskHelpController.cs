namespace larkmoor.businesslogic.tasks.controllers;

/// <summary>Who leads the player to his goals on the farm.</summary>
public sealed partial class LarkmoorTaskHelpController : TaskHelpController
{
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

    public override void handleEvent(TaskGoal goal) => _eventHandler.handle(goal);
    public override void handleField(TaskGoal goal) => _fieldHandler.handle(goal);
    protected override void sayTip(TaskGoal goal) => LarkmoorTaskHelper.say(string.IsNullOrEmpty(goal.tip) ? hintOf(goal) : goal.tip);
}
