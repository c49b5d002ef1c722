namespace engine.core.managers;

/// <summary>
/// Holds back what must not come in between while the player watches something: a new level, a tutorial. It runs, in
/// its order, when that is over.
/// </summary>
public class GameReadyManager : IReloadable
{
    private readonly Dictionary<string, ReadyManagerTask> _tasks = [];

    public virtual bool isGameReady => !isLevelUp && !tutor.tutorIsActive && tutor.isLoaded;

    private static bool isLevelUp => GameContext.gameManager.levelUpManager?.isInProcess == true;
    private static tutor.TutorManager tutor => GameContext.gameManager.tutorManager;

    /// <summary>Runs the callback now or when the game is ready. A later one of the same name takes the earlier one's place.</summary>
    public void tryProcessTask(string name, int sortOrder, Action<ParametersCollection?>? callback, ParametersCollection? parameters = null)
    {
        if (isGameReady)
        {
            callback?.Invoke(parameters);
            return;
        }
        addNewTask(name, sortOrder, callback, parameters);
        waitGame();
    }

    public void addNewTask(string name, int sortOrder, Action<ParametersCollection?>? callback, ParametersCollection? parameters = null)
    {
        if (!_tasks.TryGetValue(name, out var task))
            _tasks[name] = task = new ReadyManagerTask(name);
        (task.sortOrder, task.onGameReadyAction, task.parameters) = (sortOrder, callback, parameters);
    }

    /// <summary>Listens for the end of what holds the game up now.</summary>
    public virtual void waitGame()
    {
        var events = GameEventManager.instance;
        stopWaiting();
        if (isLevelUp)
        {
            events.onLevelUpCompleted += onWaitOver;
            return;
        }
        if (tutor is { tutorIsActive: true, isLoaded: true })
            events.onTutorFinished += onTutorOver;
        events.onTutorLoaded += onWaitOver; // one that the player leaves behind doesn't finish
    }

    protected virtual void stopWaiting()
    {
        var events = GameEventManager.instance;
        events.onLevelUpCompleted -= onWaitOver;
        events.onTutorFinished -= onTutorOver;
        events.onTutorLoaded -= onWaitOver;
    }

    /// <summary>What waits speaks of a state that is thrown away.</summary>
    public void onReload()
    {
        stopWaiting();
        _tasks.Clear();
    }

    private void onTutorOver(string name) => onWaitOver();

    protected void onWaitOver()
    {
        stopWaiting();
        if (isGameReady)
            processTasks();
        else
            waitGame();
    }

    /// <summary>Runs what waits, each once. What comes up meanwhile waits for itself.</summary>
    public void processTasks()
    {
        var waiting = _tasks.Values.Order().ToArray();
        _tasks.Clear();
        foreach (var task in waiting)
        {
            try
            {
                task.onGameReadyAction?.Invoke(task.parameters);
            }
            catch (Exception error)
            {
                Log.e($"{task.name} failed: {error}", LogTag.SYSTEM);
            }
        }
    }
}
