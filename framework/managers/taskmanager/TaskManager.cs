using engine.core.tasks;

namespace engine.core.managers.taskmanager;

/// <summary>The quests, and what advances them.</summary>
public abstract class TaskManager
{
    public TaskHelper taskHelper { get; set; } = null!;

    /// <summary>Tells the quests of something that happens outside the map: a window was opened, a link was visited.</summary>
    public virtual void generateFakeEventAction(string eventName, string itemName)
    {
    }

    /// <summary>Quests that are new or can be finished.</summary>
    public virtual int getTasksCountRequiredAttention() => 0;

    public virtual string getTitle(int taskId) => "";
    public virtual string getEventTitle(string eventName) => "";
}
