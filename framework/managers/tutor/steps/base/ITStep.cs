namespace engine.core.managers.tutor.steps.@base;

/// <summary>One step of a tutorial. It is made once and may run several times.</summary>
public interface ITStep
{
    /// <summary>The server remembers the last finished step by it.</summary>
    string id { get; }
    string tutorType { get; set; }
    void start();

    /// <summary>Takes back what the running step set up, and begins it again.</summary>
    void restart();

    /// <summary>Takes back what the running step set up. Nothing of it goes on.</summary>
    void release();
}
