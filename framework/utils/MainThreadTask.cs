namespace engine.core.utils;

/// <summary>Carries what finished on another thread back to the one that the game runs on, a frame later.</summary>
public class MainThreadTask(Action task)
{
    private readonly Action _task = task;

    /// <summary>Safe from any thread.</summary>
    public static void run(Action action) => new MainThreadTask(action).execute();

    /// <summary>Two results that go to one callback are two calls, so it is the task that is scheduled, not the callback.</summary>
    public void execute() => GameContext.frameSheduler.executeAfterFrames(runTask, 1);

    private void runTask() => _task();
}
