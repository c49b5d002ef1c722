using engine.core.actionProcessor.actions.bases;

namespace engine.core.managers.tutor;

/// <summary>Leads a new player through the first steps. Without tutorials it is loaded and finished.</summary>
public class TutorManager : IGameUpdatePipeline
{
    /// <summary>A tutorial is running: nothing is sent, nothing restarts.</summary>
    public virtual bool tutorIsActive => false;
    public virtual bool isLoaded => true;
    public virtual bool isCompletedBaseTutor => true;

    public virtual bool isCompleted(string name) => true;

    /// <summary>Runs a tutorial that something else brings along, when it may run now.</summary>
    public virtual void tryStartTutor(string name)
    {
    }

    public virtual void loadState(GameAction action)
    {
    }
}
