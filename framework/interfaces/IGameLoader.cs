namespace engine.core.interfaces;

/// <summary>The object through which the engine started the game.</summary>
public interface IGameLoader
{
}
