namespace engine.core.ai;

/// <summary>Which of several places comes next.</summary>
public enum WayPointTraversalMode
{
    Nearest = 0,
    Random = 1,
}
