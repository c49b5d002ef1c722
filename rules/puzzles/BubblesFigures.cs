namespace engine.core.rules.puzzles;

/// <summary>Groups that have a shape of their own are worth more. A shape may lie on its side, and be seen in a mirror.</summary>
public static class BubblesFigures
{
    /// <summary>A "1" where a figure has a ball, rows from the top.</summary>
    public static List<List<int>> cells(Json figure) => [.. figure["matrix"].Select(static row => row.asText().Select(static cell => (int)char.GetNumericValue(cell)).ToList())];

    /// <summary>A group as a figure is written.</summary>
    public static List<List<int>> currentMatrix(IReadOnlyCollection<BoardPiece> group)
    {
        int left = group.Min(static ball => ball.x), top = group.Min(static ball => ball.y);
        int width = group.Max(static ball => ball.x) - left + 1, height = group.Max(static ball => ball.y) - top + 1;
        List<List<int>> matrix = [.. Enumerable.Range(0, height).Select(_ => Enumerable.Repeat(0, width).ToList())];
        foreach (var ball in group)
            matrix[ball.y - top][ball.x - left] = 1;
        return matrix;
    }

    /// <summary>The number of the first figure that a group makes, -1 for none.</summary>
    /// <param name="figures">By any names, in their order; each is a list of one record.</param>
    /// <param name="isOpen">Whether the player has unlocked an item.</param>
    public static int combinationIndex(IReadOnlyCollection<BoardPiece> group, Json figures, Predicate<string> isOpen)
    {
        var shape = currentMatrix(group);
        int index = 0;
        foreach (var (_, figure) in figures.members)
        {
            if ((!figure[0].has("unlock") || isOpen(figure[0].getText("unlock"))) && isSame(shape, cells(figure[0])))
                return index;
            index++;
        }
        return -1;
    }

    private static bool isSame(List<List<int>> shape, List<List<int>> figure)
    {
        for (int turn = 0; turn < 8; turn++)
        {
            if (isFiguresIdentical(shape, figure))
                return true;
            figure = rotateMatrix(figure);
            if (turn == 3)
                reverseMatrix(figure);
        }
        return false;
    }

    /// <summary>Turns it by a quarter: its last column becomes the first row.</summary>
    public static List<List<int>> rotateMatrix(List<List<int>> matrix) =>
        [.. Enumerable.Range(1, matrix[0].Count).Select(column => matrix.ConvertAll(row => row[^column]))];

    /// <summary>Turns the same one upside down.</summary>
    public static List<List<int>> reverseMatrix(List<List<int>> matrix)
    {
        matrix.Reverse();
        return matrix;
    }

    /// <summary>No ball too many, and none too few.</summary>
    public static bool isFiguresIdentical(List<List<int>> one, List<List<int>> other) =>
        one.Count == other.Count && one[0].Count == other[0].Count && one.Zip(other).All(static rows => rows.First.SequenceEqual(rows.Second));
}
