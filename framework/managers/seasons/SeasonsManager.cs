namespace engine.core.managers.seasons;

/// <summary>Which season dresses the game.</summary>
public abstract class SeasonsManager
{
}
