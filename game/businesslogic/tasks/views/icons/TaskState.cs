namespace larkmoor.businesslogic.tasks.views.icons;

/// <summary>How far a step of a campaign's map is.</summary>
public enum TaskState
{
    undefined = 0,
    locked = 1,
    active = 2,
    completed = 3,
}
