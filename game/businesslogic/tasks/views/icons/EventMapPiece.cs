namespace larkmoor.businesslogic.tasks.views.icons;

/// <summary>A piece of a campaign's map, a place or the way between two. It has a look for each state.</summary>
public abstract class EventMapPiece(IZephObject view) : ElementControl(view)
{
    public TaskState currentState { get; private set; }

    /// <summary>What is seen of it in a state.</summary>
    protected abstract IEnumerable<IZephObject> looksOf(TaskState state);

    public void setLockedState() => setState(TaskState.locked);
    public void setActiveState() => setState(TaskState.active);
    public void setCompleteState() => setState(TaskState.completed);

    public void setState(TaskState state)
    {
        hideAllViews();
        foreach (var look in looksOf(state))
            look.active = true;
        currentState = state;
    }

    public virtual void hideAllViews()
    {
        foreach (var look in Enum.GetValues<TaskState>().SelectMany(looksOf))
            look.active = false;
    }
}
