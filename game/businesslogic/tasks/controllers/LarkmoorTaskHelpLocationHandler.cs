namespace larkmoor.businesslogic.tasks.controllers;

/// <summary>For other places: the boat goes there.</summary>
public class LarkmoorTaskHelpLocationHandler : ITaskHelpHandler
{
    public virtual bool handle(TaskGoal goal)
    {
        LarkmoorTaskHelpEventHandler.afterTip(goal, () => LarkmoorTaskHelper.showBoatBuilding(0));
        return true;
    }
}
