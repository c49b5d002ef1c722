namespace engine.core.interfaces;

/// <summary>The steps of every tutorial.</summary>
public interface ITutorStepsProvider
{
}
