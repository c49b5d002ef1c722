namespace engine.core.rules.puzzles;

/// <summary>The row that comes in next on the field of balls.</summary>
/// <param name="maxId">The largest id of a ball; new ones take those that follow.</param>
/// <param name="moves">Since it could first be seen.</param>
public sealed class BubblesRow(int maxId, int moves)
{
    public int maxId { get; set; } = maxId;
    public int moves { get; set; } = moves;
}
