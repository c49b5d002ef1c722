namespace engine.core.ai;

/// <summary>Gives a character a will of its own.</summary>
public abstract class AiBase
{
    /// <summary>Ends it for good.</summary>
    public virtual void cleanUp() => reset();

    public virtual void reset()
    {
    }
}
