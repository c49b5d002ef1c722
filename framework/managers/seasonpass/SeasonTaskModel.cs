namespace engine.core.managers.seasonpass;

/// <summary>A place for a task of the season. What is in it is a quest, or nothing yet.</summary>
public sealed class SeasonTaskModel(int taskNumber, SeasonTaskGroupModel group, int taskID)
{
    public const int EMPTY_TASK = -1;

    private readonly int _taskID = taskID;

    public int taskNumber { get; } = taskNumber;
    public SeasonTaskGroupModel seasonTaskGroupModel { get; } = group;
    public bool isEmpty => _taskID == EMPTY_TASK;
    public TaskBase? task => isEmpty ? null : GameContext.gameManager.taskManager?.getTaskById(_taskID);

    /// <summary>The pointer is over the task: tells what it is about, and how far it is.</summary>
    public Action<string, string, IZephObject>? mouseOverHandler { get; set; }
    public Action? mouseOutHandler { get; set; }
}
