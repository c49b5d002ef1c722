namespace engine.core.rules.puzzles;

/// <summary>A piece on a puzzle's field. Columns count from the left, rows from the top, both from 0.</summary>
public sealed class BoardPiece(int id, int kind, int x, int y)
{
    public int id { get; } = id;

    /// <summary>The item that it is.</summary>
    public int kind { get; } = kind;
    public int x { get; internal set; } = x;
    public int y { get; internal set; } = y;

    /// <summary>An item that it carries; 0 for none.</summary>
    public int bonus { get; init; }

    /// <summary>It goes with every colour.</summary>
    public bool isUniversal { get; set; }

    /// <summary>The item whose colour it has just now, if that changes; 0 for its own.</summary>
    public int flicker { get; set; }

    public int colour => flicker != 0 ? flicker : kind;
}
