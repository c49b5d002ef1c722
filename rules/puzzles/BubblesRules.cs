using engine.core.rules.craft;

namespace engine.core.rules.puzzles;

/// <summary>
/// What happens on the field on which balls are popped: a ball takes all with it that touch and have its colour, the others fall and close
/// up, and a new row comes in when there is room for it. Both sides do it, ball by ball and roll by roll.
/// </summary>
public static class BubblesRules
{
    /// <summary>Columns, and rows.</summary>
    public const int SIZE = 10;

    /// <summary>Below the field the next row waits to come in at the top.</summary>
    public const int WAITING_ROW = SIZE + 1;

    public const int FIRST_BALL = 200101, LAST_BALL = 200105;

    /// <summary>Moves for which a row waits.</summary>
    public const int PATIENCE = 6;

    private static readonly (int x, int y)[] SIDES = [(1, 0), (-1, 0), (0, 1), (0, -1)];

    /// <summary>Balls on the field, column by column from the top; not those that wait.</summary>
    private static IEnumerable<BoardPiece> grid(Board board)
    {
        for (int x = 0; x < SIZE; x++)
        {
            for (int y = 0; y < SIZE; y++)
            {
                if (board[x, y] is { } ball)
                    yield return ball;
            }
        }
    }

    private static IEnumerable<BoardPiece> around(Board board, BoardPiece ball) =>
        SIDES.Select(side => ball.y + side.y < SIZE ? board[ball.x + side.x, ball.y + side.y] : null).OfType<BoardPiece>();

    // ---- a group ----

    /// <summary>All that go with a ball, in the order in which they are found; none when nothing of its colour touches it.</summary>
    /// <param name="canJoin">Whether a ball lies still; those that fall stay.</param>
    public static List<BoardPiece> searchObjects(Board board, BoardPiece first, Predicate<BoardPiece>? canJoin = null)
    {
        var found = new List<BoardPiece>();
        if (canJoin?.Invoke(first) == false)
            return found;
        List<BoardPiece> candidates = [.. around(board, first)];
        bool isGrowing = true;
        while (isGrowing)
        {
            isGrowing = false;
            for (int i = 0; i < candidates.Count; i++)
            {
                var ball = candidates[i];
                if (found.Contains(ball) || canJoin?.Invoke(ball) == false || !matches(ball, first.colour))
                    continue;
                found.Add(ball);
                isGrowing = true;
                candidates.AddRange(around(board, ball).Except(candidates));
            }
        }
        return found;
    }

    /// <summary>A universal ball goes with every colour, but leads no further.</summary>
    private static bool matches(BoardPiece ball, int colour) => ball.colour == colour || (ball.flicker == 0 && ball.isUniversal);

    /// <summary>What so many balls are worth at once: a group of twice the size is worth more than twice as much.</summary>
    public static int points(double balls)
    {
        double extra = (balls * 0.06) + 1.55, area = balls * 0.79 * balls;
        return (int)Math.Round((extra + area) * 1.5, MidpointRounding.ToEven);
    }

    /// <summary>Each point takes a second off a product that is being made.</summary>
    public static void hurry(ICraftSlot product, int points, long now) => product.deadline = Math.Max(product.deadline!.Value - (points * 1000L), now);

    /// <summary>How many of it a ball brings that carries something.</summary>
    public static int bonus(string item) => item switch
    {
        "coins" => 10,
        "exp" => 5,
        _ => 1,
    };

    /// <summary>The first group that can be popped; none when the game is over.</summary>
    public static List<BoardPiece> foundComb(Board board) =>
        grid(board).Select(ball => searchObjects(board, ball)).FirstOrDefault(static group => group.Count > 1) ?? [];

    // ---- after it ----

    /// <summary>Puts the field in order after balls have gone. False when no two of a colour touch any more, and the game is over.</summary>
    /// <param name="colour">Of the ball that was tapped: those that change their colour take it.</param>
    /// <param name="roll">Both sides' roll, from one number to another.</param>
    public static bool settle(Board board, Json level, int colour, BubblesRow row, Func<int, int, int> roll)
    {
        if (level["settings"].getBool("has_gravity"))
            board.applyGravity(level["gravity_regions"]);
        columnsShift(board);
        foreach (var ball in grid(board).Where(static ball => ball.flicker != 0))
            ball.flicker = colour;
        if (!haveAdjacentObjects(board))
            return false;
        if (haveTwoEmptyRows(board))
            createNewBubblesRow(board, level, row, roll);
        return true;
    }

    /// <summary>Columns close up towards the middle.</summary>
    private static void columnsShift(Board board)
    {
        for (int empty = 0; empty < SIZE; empty++)
        {
            if (board[empty, SIZE - 1] != null)
                continue;
            int way = empty < SIZE / 2 ? 1 : -1, gap = 1;
            for (int x = empty - way; x is >= 0 and < SIZE; x -= way)
            {
                for (int y = 0; y < SIZE; y++)
                {
                    if (board[x, y] is { } ball)
                        board.move(ball, x + (way * gap), y);
                    else if (y == SIZE - 1 && board[x + way, y] == null)
                        gap++;
                }
            }
        }
    }

    /// <summary>Whether two of a colour touch. Universal balls can't be tapped: when only they are left the game is over, too.</summary>
    public static bool haveAdjacentObjects(Board board) => grid(board).Any(ball => around(board, ball).Any(other => other.colour == ball.colour))
        && grid(board).Any(ball => !ball.isUniversal && around(board, ball).Any(other => matches(other, ball.colour)));

    /// <summary>A ball that is special already stays what it is.</summary>
    public static bool canBeUniversal(BoardPiece ball) => ball is { isUniversal: false, bonus: 0, flicker: 0, y: < SIZE };

    public static bool haveTwoEmptyRows(Board board) => !grid(board).Any(static ball => ball.y < 2);

    /// <summary>A row is made, waits while it is seen more and more clearly, and then falls in.</summary>
    private static void createNewBubblesRow(Board board, Json level, BubblesRow row, Func<int, int, int> roll)
    {
        if (board[0, WAITING_ROW] == null)
        {
            row.maxId = grid(board).Select(static ball => ball.id).Append(row.maxId).Max();
            for (int x = 0; x < SIZE; x++)
                board.add(new BoardPiece(++row.maxId, roll(FIRST_BALL, LAST_BALL), x, WAITING_ROW));
        }
        if (++row.moves <= PATIENCE)
            return;
        for (int x = 0; x < SIZE; x++)
        {
            if (board[x, WAITING_ROW] is { } ball)
                board.move(ball, x, 0);
        }
        row.moves = 0;
        if (level["settings"].getBool("has_gravity"))
            board.applyGravity(level["gravity_regions"]);
    }

    // ---- the reshuffle ----

    /// <summary>
    /// Column by column, from the ground up: the first ball that has a second one of its kind gets it to its side, and those that come
    /// after are mixed.
    /// </summary>
    public static void makeFiledIsOkAndReshuffle(Board board, Func<int, int, int> roll)
    {
        List<BoardPiece> walk = [.. grid(board).OrderBy(static ball => ball.x).ThenByDescending(static ball => ball.y)];
        if (walk.Find(ball => walk.Exists(other => other != ball && other.kind == ball.kind)) is not { } anchor)
            return;
        // The next one on the walk may lie far away, at the foot of the next column: the second ball would never touch the first.
        int next = walk.IndexOf(anchor) + 1;
        if (!around(board, anchor).Contains(walk[next]) && around(board, anchor).FirstOrDefault() is { } beside)
        {
            walk.Remove(beside);
            walk.Insert(walk.IndexOf(anchor) + 1, beside);
        }
        board.reshuffle(walk, roll, ball => ball == anchor);
    }
}
