namespace engine.core.gameobject.core;

/// <summary>A tap on it opens a window.</summary>
public interface IWIndowOpener
{
    string openingWindowName { get; }
}
