using engine.core.managers.taskmanager;

namespace larkmoor.businesslogic.tasks.controllers;

/// <summary>The farm's quests. There are none yet, but who looks for something is helped.</summary>
public sealed class LarkmoorTaskManager : TaskManager
{
    public LarkmoorTaskManager() => taskHelper = LarkmoorTaskHelper.instance;

    public static LarkmoorTaskManager instance => GameRoot.single<LarkmoorTaskManager>();
}
