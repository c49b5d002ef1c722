namespace engine.core.ai;

/// <summary>Things to do one after the other, until all are done or something comes up.</summary>
/// <param name="context">Of the run that made it.</param>
public class AiSchedule(AiContext context)
{
    private readonly List<AiTask> _tasks = [];
    private readonly List<string> _interrupts = [], _negInterrupts = [];
    private bool _allFinished;

    public AiContext context { get; } = context;

    public virtual void addTasks(IEnumerable<AiTask> tasks)
    {
        foreach (var task in tasks)
        {
            task._schedule = this;
            _tasks.Add(task);
        }
    }

    /// <param name="conditions">What ends the schedule.</param>
    /// <param name="interruptIfNotTrue">It ends as soon as one of them is no longer the case.</param>
    public void addInterrupts(IEnumerable<string> conditions, bool interruptIfNotTrue = false) =>
        (interruptIfNotTrue ? _negInterrupts : _interrupts).AddRange(conditions);

    public bool isCompleted(AiContext context) =>
        _allFinished || _interrupts.Exists(context.conditions.Contains) || _negInterrupts.Exists(condition => !context.conditions.Contains(condition));

    /// <summary>Goes on with the first task that isn't finished. Those before it are asked again and say so again.</summary>
    public void execute(AiContext context) => _allFinished = _tasks.TrueForAll(task => task.execute(context));
}
