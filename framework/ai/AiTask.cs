namespace engine.core.ai;

/// <summary>One thing to do.</summary>
public class AiTask
{
    protected internal AiSchedule? _schedule { get; internal set; }

    /// <summary>Goes on with it.</summary>
    /// <returns>Whether it is finished. It is asked again in every run until the schedule ends.</returns>
    public virtual bool execute(AiContext context) => true;
}
