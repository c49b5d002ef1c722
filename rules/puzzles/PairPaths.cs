namespace engine.core.rules.puzzles;

/// <summary>
/// The line between two tiles of the game of pairs. It goes through free cells, also around the field, in at most three straight
/// pieces.
/// </summary>
public static class PairPaths
{
    private const int NO_VALUE = -2, START_VALUE = -1, LAST_VALUE = 1;

    private enum Mark : byte
    {
        Empty,
        Block,
        Start,
        End,
        Right,
        Left,
        Up,
        Down,
    }

    /// <summary>Cells from one step outside of the field to one step beyond it, and with which piece of the line each was reached.</summary>
    private sealed class PathMap(int width, int height)
    {
        private readonly (Mark mark, int value)[,] _cells = new (Mark, int)[width + 2, height + 2];

        public int width { get; } = width;
        public int height { get; } = height;
        public (Mark mark, int value) this[int x, int y] { get => _cells[x + 1, y + 1]; set => _cells[x + 1, y + 1] = value; }
        public bool isInside(int x, int y) => x >= -1 && y >= -1 && x <= width && y <= height;
    }

    /// <returns>The cells from the second tile back to the one beside the first; none when no such line joins them.</returns>
    public static List<(int x, int y)>? checkPath(Board board, BoardPiece start, BoardPiece end)
    {
        if (start.kind != end.kind)
            return null;
        var map = generateEmptyPathMap(board);
        map[start.x, start.y] = (Mark.Start, START_VALUE);
        map[end.x, end.y] = (Mark.End, NO_VALUE);
        findPath(map);
        return map[end.x, end.y].mark == Mark.End ? null : getPathAsArr(map, end.x, end.y);
    }

    /// <summary>The first two tiles that can be joined, in the order in which the tiles came, and the line between them.</summary>
    public static (BoardPiece left, BoardPiece right, List<(int x, int y)> path)? findPair(Board board)
    {
        BoardPiece[] tiles = [.. board.pieces];
        for (int i = 0; i < tiles.Length; i++)
        {
            for (int j = i + 1; j < tiles.Length; j++)
            {
                if (checkPath(board, tiles[i], tiles[j]) is { } path)
                    return (tiles[i], tiles[j], path);
            }
        }
        return null;
    }

    /// <summary>When nothing can be joined: two of a kind come first, where nothing stands between them, and the others are mixed.</summary>
    public static void makeFiledIsOkAndReshuffle(Board board, Func<int, int, int> roll) =>
        board.reshuffle(board.pieces.OrderBy(tile => tile.x).ThenBy(tile => tile.y), roll);

    private static PathMap generateEmptyPathMap(Board board)
    {
        var map = new PathMap(board.width, board.height);
        for (int x = -1; x <= board.width; x++)
        {
            for (int y = -1; y <= board.height; y++)
                map[x, y] = (y < board.height && board[x, y] != null ? Mark.Block : Mark.Empty, NO_VALUE);
        }
        return map;
    }

    /// <summary>Piece by piece of the line, from every cell that the one before it reached.</summary>
    private static void findPath(PathMap map)
    {
        for (int value = START_VALUE; value <= LAST_VALUE; value++)
        {
            for (int x = -1; x <= map.width; x++)
            {
                for (int y = -1; y <= map.height; y++)
                {
                    if (map[x, y].value != value)
                        continue;
                    for (var way = Mark.Right; way <= Mark.Down; way++)
                        move(map, x, y, way, value + 1);
                }
            }
        }
    }

    /// <summary>Straight on until something stands in the way. Lines of the same number may cross.</summary>
    private static void move(PathMap map, int x, int y, Mark way, int value)
    {
        var (dx, dy) = step(way);
        for (x += dx, y += dy; map.isInside(x, y); x += dx, y += dy)
        {
            var (mark, reached) = map[x, y];
            if (mark != Mark.End && mark != Mark.Empty && reached != value)
                return;
            map[x, y] = (way, value);
            if (mark == Mark.End)
                return;
        }
    }

    private static List<(int x, int y)> getPathAsArr(PathMap map, int x, int y)
    {
        var path = new List<(int x, int y)>();
        var (dx, dy) = (0, 0);
        for (int last = START_VALUE; map[x, y].mark != Mark.Start; x -= dx, y -= dy)
        {
            path.Add((x, y));
            var (mark, value) = map[x, y];
            if (value == last)
                continue;
            (dx, dy) = step(mark);
            last = value;
        }
        return path;
    }

    private static (int dx, int dy) step(Mark way) => way switch
    {
        Mark.Right => (1, 0),
        Mark.Left => (-1, 0),
        Mark.Up => (0, 1),
        _ => (0, -1),
    };
}
