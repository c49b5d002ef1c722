using System.Globalization;

namespace engine.core.rules.puzzles;

/// <summary>
/// The field of a puzzle, without looks: which piece stands in which cell. The game and its server work out on it what a
/// move does, and come to the same field.
/// </summary>
public sealed class Board(int width, int height)
{
    /// <summary>Below the field there is room for what waits to come in.</summary>
    public const int ROWS_BELOW = 2;

    private readonly OrderedDictionary<int, BoardPiece> _pieces = [];
    private readonly BoardPiece?[,] _cells = new BoardPiece?[width, height + ROWS_BELOW];

    public int width { get; } = width;
    public int height { get; } = height;

    /// <summary>In the order in which they came.</summary>
    public IEnumerable<BoardPiece> pieces => _pieces.Values;
    public int count => _pieces.Count;

    /// <summary>What stands in a cell. Nothing stands outside.</summary>
    public BoardPiece? this[int x, int y] => isInside(x, y) ? _cells[x, y] : null;

    public BoardPiece? find(int id) => _pieces.GetValueOrDefault(id);

    public void add(BoardPiece piece)
    {
        _pieces.Add(piece.id, piece);
        put(piece);
    }

    public void remove(BoardPiece piece)
    {
        _pieces.Remove(piece.id);
        leave(piece);
    }

    public void move(BoardPiece piece, int x, int y)
    {
        leave(piece);
        (piece.x, piece.y) = (x, y);
        put(piece);
    }

    public void exchangeObjectsPositions(BoardPiece one, BoardPiece other)
    {
        var (x, y) = (one.x, one.y);
        move(one, other.x, other.y);
        move(other, x, y);
    }

    private bool isInside(int x, int y) => x >= 0 && y >= 0 && x < _cells.GetLength(0) && y < _cells.GetLength(1);

    private void put(BoardPiece piece)
    {
        if (isInside(piece.x, piece.y))
            _cells[piece.x, piece.y] = piece;
    }

    private void leave(BoardPiece piece)
    {
        if (this[piece.x, piece.y] == piece)
            _cells[piece.x, piece.y] = null;
    }

    // ---- gravity ----

    /// <summary>Closes the gaps in parts of the field, each towards its own sides: first along the rows, then along the columns.</summary>
    /// <param name="regions">Their first and last cells, counted from 1, and for both ways -1, 0 or 1: 1 is right, and down.</param>
    public void applyGravity(Json regions)
    {
        foreach (var region in regions)
        {
            var (left, top) = corner(region["start_point"]);
            var (right, bottom) = corner(region["end_point"]);
            int sideways = region["gravity_settings"][0].asInt(), down = region["gravity_settings"][1].asInt();
            for (int y = top; sideways != 0 && y <= bottom; y++)
                close(left, right, sideways, at => (at, y));
            for (int x = left; down != 0 && x <= right; x++)
                close(top, bottom, down, at => (x, at));
        }
    }

    private static (int x, int y) corner(Json point) => (point.getInt("x") - 1, point.getInt("y") - 1);

    /// <summary>Pieces of a line close up towards one end, and keep their order.</summary>
    private void close(int first, int last, int way, Func<int, (int x, int y)> cell)
    {
        int gap = 0;
        for (int at = way > 0 ? last : first; at >= first && at <= last; at -= way)
        {
            var (x, y) = cell(at);
            if (this[x, y] is not { } piece)
            {
                gap += way;
                continue;
            }
            if (gap == 0)
                continue;
            (x, y) = cell(at + gap);
            move(piece, x, y);
        }
    }

    // ---- reshuffle ----

    /// <summary>
    /// Brings two of one kind next to each other, and mixes what comes after them. The first piece stays, the next of its kind takes
    /// the place behind it.
    /// </summary>
    /// <param name="order">All pieces, in the order in which the puzzle looks at its cells.</param>
    /// <param name="roll">Both sides' roll, from one number to another.</param>
    /// <param name="canBegin">Which piece may be the first.</param>
    public void reshuffle(IEnumerable<BoardPiece> order, Func<int, int, int> roll, Func<BoardPiece, bool>? canBegin = null)
    {
        var seen = new List<BoardPiece>();
        bool isMixing = false;
        foreach (var piece in order.ToArray())
        {
            if (isMixing)
            {
                seen.Add(piece);
                if (seen.Count > 2)
                    exchangeObjectsPositions(piece, seen[roll(0, seen.Count - 2)]);
            }
            else if (seen.Count == 0)
            {
                if (canBegin?.Invoke(piece) != false)
                    seen.Add(piece);
            }
            else if (seen[0].kind == piece.kind)
            {
                isMixing = true;
                if (seen.Count == 2)
                    exchangeObjectsPositions(seen[1], piece);
                seen.RemoveAt(0);
            }
            else if (seen.Count == 1)
            {
                seen.Add(piece);
            }
        }
    }

    // ---- as it is kept and told ----

    /// <param name="field">Pieces by their ids: "t" is the item, "x" and "y" the cell, "b" a bonus, "u" universal, "fb" a colour that changes.</param>
    public static Board read(Json field, int width, int height)
    {
        var board = new Board(width, height);
        foreach (var (id, piece) in field.members)
        {
            board.add(new BoardPiece(int.Parse(id, CultureInfo.InvariantCulture), piece.getInt("t"), piece.getInt("x"), piece.getInt("y"))
            {
                bonus = piece.getInt("b"), isUniversal = piece.getBool("u"), flicker = piece.getInt("fb"),
            });
        }
        return board;
    }

    public Json write()
    {
        var field = Json.obj();
        foreach (var piece in pieces)
        {
            var one = Json.obj(("t", piece.kind), ("x", piece.x), ("y", piece.y));
            if (piece.bonus != 0)
                one["b"] = piece.bonus;
            if (piece.isUniversal)
                one["u"] = true;
            if (piece.flicker != 0)
                one["fb"] = piece.flicker;
            field[piece.id.ToString(CultureInfo.InvariantCulture)] = one;
        }
        return field;
    }
}
