namespace engine.core.interfaces;

/// <summary>A plane on the ground with lines on it: an outline, or a grid.</summary>
public interface ISelection
{
    /// <summary>Under which its owner keeps it while nobody needs it.</summary>
    long key { get; set; }
    IZephObject view { get; }
}
