using engine.core.managers;

namespace engine.core.gameobject.objects.tasks;

/// <summary>How far a quest has come. The server owns it; until its next answer commands change copies, which the quest takes over.</summary>
public class TaskBaseModel(int taskId)
{
    private const long NONE = -1;

    public int taskId { get; } = taskId;

    /// <summary>The quest that started last has the smallest.</summary>
    public int taskOrder { get; set; }

    /// <summary>One for each goal. Copies share the list, so a change in one shows in all.</summary>
    public List<int>? taskCounters { get; set; }
    public bool isActiveTask { get; set; }

    /// <summary>Anything but -1 means completed.</summary>
    public long completedTaskTime { get; set; } = NONE;
    public bool failed { get; set; }
    public bool isNew { get; set; }
    public bool isNewAndShouldBeAnimated { get; set; }
    public bool isNewForPanelSort { get; set; }

    /// <summary>Whoever asks comes late: what he wants first was there when the quest began.</summary>
    public bool isAhead { get; set; }

    /// <summary>When a worker is through, and when the server sets the quest anew, in client time; -1 for never.</summary>
    public long workerCompletedTaskTime { get; set; } = NONE;
    public long refreshTime { get; set; } = NONE;

    public long finishWorkerTime => workerCompletedTaskTime - GameRoot.current.clock.milliseconds;

    /// <summary>Takes over what an element says. What was read before a number that is none stays read.</summary>
    public void loadFromXml(XmlElement taskXml)
    {
        if (valueOf("order") is { } order)
            taskOrder = NumberHelper.IntParse(order);
        if (valueOf("counters") is { Length: > 0 } counters)
            taskCounters = [.. counters.Split(',').Select(counter => counter == "" ? 0 : NumberHelper.IntParse(counter))];
        if (valueOf("completed_at") is { } completed)
        {
            completedTaskTime = NumberHelper.LongParse(completed);
        }
        else
        {
            completedTaskTime = NONE;
            isActiveTask = true;
        }
        if (valueOf("failed") is { } isFailed)
            failed = NumberHelper.BoolParse(isFailed);
        if (taskXml.attributes.hasAttribute("isNew"))
            isNew = isNewAndShouldBeAnimated = true;
        isAhead = taskXml.attributes.hasAttribute("ahead");
        if (valueOf("refresh_time") is { } refresh)
            refreshTime = GameRoot.current.clock.milliseconds + (NumberHelper.LongParse(refresh) - TimeManager.instance.currentServerTimeInSeconds()) * 1000;

        string? valueOf(string name) => taskXml.attributes.find(name) is { } attribute ? attribute.value ?? "" : null;
    }

    /// <summary>Takes over a copy that a command has changed. The deadlines are the server's and stay.</summary>
    public void loadFromModel(TaskBaseModel model)
    {
        taskOrder = model.taskOrder;
        taskCounters = model.taskCounters;
        completedTaskTime = model.completedTaskTime;
        isActiveTask = model.isActiveTask;
        isNew = model.isNew;
        isNewAndShouldBeAnimated = model.isNew;
        isNewForPanelSort = model.isNewForPanelSort;
    }

    public TaskBaseModel getCopy()
    {
        var copy = new TaskBaseModel(taskId);
        copy.loadFromModel(this);
        return copy;
    }

    /// <param name="position">Is not written: the order of the elements tells it.</param>
    /// <param name="withIsNew">Whether the quest is marked as new.</param>
    public XmlElement toXmlTask(int position, bool withIsNew)
    {
        var task = new XmlElement("task");
        task.addAttribute("id", taskId);
        task.addAttribute("counters", string.Join(',', taskCounters ?? []));
        if (completedTaskTime != NONE)
            task.addAttribute("completed_at", completedTaskTime);
        if (workerCompletedTaskTime != NONE)
            task.addAttribute("worker_completed_tick", finishWorkerTime);
        if (withIsNew)
            task.addAttribute("isNew", "true");
        return task;
    }
}
