using engine.core.gameobject.objects;

namespace larkmoor.businesslogic.tasks.models;

/// <summary>What the HUD says of the goal that the player is being led to.</summary>
public sealed class TaskHelpHudPanelData
{
    public const int WAITING = 0;
    public const int HELPING = 1;
    public const int READY = 2;
    public const int NOTHING = 3;

    public static TaskHelpHudPanelData instance => GameRoot.single<TaskHelpHudPanelData>();

    public TaskBase? task { get; set; }
    public int taskGoalIndex { get; set; }
    public int state { get; set; } = NOTHING;

    /// <summary>1 while the drawer at the bottom is open.</summary>
    public int align { get; set; }
    public bool isHelpRunning { get; set; }
}
