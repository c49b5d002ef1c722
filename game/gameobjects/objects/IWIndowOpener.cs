namespace larkmoor.gameobjects.objects;

/// <summary>A tap on it opens a window.</summary>
public interface IWIndowOpener
{
    string openingWindowName { get; }
}
