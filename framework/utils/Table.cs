namespace engine.core.utils;

/// <summary>The rows and columns of a paged grid of icons.</summary>
public readonly struct Table(int rowsCount, int columnsInRow)
{
    public int row { get; } = rowsCount;
    public int column { get; } = columnsInRow;
    public int itemsPerTable => row * column;
}
