namespace engine.core.resources.processors;

/// <summary>Turns what a source delivered into what the caller asked for.</summary>
public abstract class ProcessorBase
{
}
