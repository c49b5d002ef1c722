namespace engine.core.ui.managers.queue;

/// <summary>Windows that wait: by priority, and within one priority in the order of their arrival.</summary>
public sealed class WindowsShowQueue
{
    private const int DEFAULT = (int)WindowsPriorities.Default;

    private readonly SortedList<int, List<WindowQueueEntity>> queue = [];

    public bool isEmpty => queue.Count == 0;

    /// <summary>Only windows without a real priority wait, or none at all.</summary>
    public bool isNotDefaultsEmpty => queue.Count == 0 || (queue.Count == 1 && queue.ContainsKey(DEFAULT));

    /// <summary>In the order in which they will come.</summary>
    public IEnumerable<UIWindow> windows => queue.Values.SelectMany(waiting => waiting).Select(entity => entity.window);

    public void push(WindowQueueEntity entity)
    {
        int priority = entity.window.windowDisplayPriority;
        if (!queue.TryGetValue(priority, out var waiting))
            queue.Add(priority, waiting = []);
        waiting.Add(entity);
    }

    public WindowQueueEntity? peek() => queue.Count == 0 ? null : queue.Values[0][0];

    public WindowQueueEntity? pop()
    {
        if (peek() is not { } next)
            return null;
        queue.Values[0].RemoveAt(0);
        clearRemoveKeyIfNeed(queue.Keys[0]);
        return next;
    }

    public bool alreadyExist(WindowQueueEntity entity) =>
        queue.TryGetValue(entity.window.windowDisplayPriority, out var waiting) && waiting.Contains(entity);

    /// <summary>Takes out what the condition holds for.</summary>
    public void removeAll(Predicate<WindowQueueEntity> condition)
    {
        foreach (int priority in queue.Keys.ToArray())
        {
            queue[priority].RemoveAll(condition);
            clearRemoveKeyIfNeed(priority);
        }
    }

    public void clearRemoveKeyIfNeed(int priority)
    {
        if (queue.TryGetValue(priority, out var waiting) && waiting.Count == 0)
            queue.Remove(priority);
    }
}
