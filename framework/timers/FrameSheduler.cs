namespace engine.core.timers;

/// <summary>Runs actions some frames later. Other threads hand their results to the main thread through it.</summary>
public class FrameSheduler
{
    private readonly Lock _lock = new();
    private readonly OrderedDictionary<Action, int> _actionsMap = [];
    private readonly List<Action> _due = [];
    private bool _isListening;

    public FrameSheduler() => GameRoot.onlyOne<FrameSheduler>();

    public static FrameSheduler instance => GameRoot.single<FrameSheduler>();

    /// <summary>Runs an action in the given frame from now. One that is still waiting runs once, by the newer count. Safe from any thread.</summary>
    public void executeAfterFrames(Action action, int framesCount)
    {
        lock (_lock)
        {
            _actionsMap[action] = framesCount;
            if (_isListening)
                return;
            _isListening = true;
            GameContext.framesListener.onUpdate += onFrameUpdate;
        }
    }

    private void onFrameUpdate(float delta)
    {
        lock (_lock)
        {
            for (int i = 0; i < _actionsMap.Count; i++)
            {
                var (action, framesLeft) = _actionsMap.GetAt(i);
                _actionsMap.SetAt(i, framesLeft - 1);
                if (framesLeft <= 1)
                    _due.Add(action);
            }
        }
        foreach (var action in _due)
        {
            bool stillPending;
            lock (_lock)
                stillPending = _actionsMap.Remove(action);
            if (stillPending)
                CallbackGuard.call(action);
        }
        _due.Clear();
        lock (_lock)
        {
            if (_actionsMap.Count > 0)
                return;
            _isListening = false;
            GameContext.framesListener.onUpdate -= onFrameUpdate;
        }
    }
}
