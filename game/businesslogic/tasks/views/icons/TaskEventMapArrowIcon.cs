/*
 * Shows the image that belongs to the state of a stretch of the way. EventMapPiece hides the
 * images of all states and then shows those that looksOf names, so an unlisted state leaves the
 * piece blank.
 */
namespace larkmoor.businesslogic.tasks.views.icons;

/// <summary>A piece of the way from one step to the next.</summary>
public sealed class TaskEventMapArrowIcon(IZephObject view) : EventMapPiece(view)
{
    [Element] private readonly IZephObject LockedImage = null!;
    [Element] private readonly IZephObject ActiveImage = null!;
    [Element] private readonly IZephObject PassedImage = null!;

    protected override IEnumerable<IZephObject> looksOf(TaskState state) => state switch
    {
        TaskState.locked => [LockedImage],
        TaskState.active => [ActiveImage],
        TaskState.completed => [PassedImage],
        _ => [],
    };
}
