namespace larkmoor.businesslogic.tasks.views.icons;

/// <summary>A piece of the way from one step to the next.</summary>
public sealed class TaskEventMapArrowIcon(IZephObject view) : ElementControl(view)
{
    [Element] private readonly IZephObject LockedImage = null!;
    [Element] private readonly IZephObject ActiveImage = null!;
    [Element] private readonly IZephObject PassedImage = null!;

    public void setState(TaskState state)
    {
        LockedImage.active = state == TaskState.locked;
        ActiveImage.active = state == TaskState.active;
        PassedImage.active = state == TaskState.completed;
    }
}
