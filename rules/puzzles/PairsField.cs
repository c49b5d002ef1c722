namespace engine.core.rules.puzzles;

/// <summary>Lays out a level of the game of pairs.</summary>
public static class PairsField
{
    public const char TILE = '#';

    /// <summary>
    /// Every kind comes in an even number, and two tiles can be joined from the start.
    /// </summary>
    /// <param name="level">Its "field" is a drawing; "kinds" says how many different tiles there are, "premium" how many pairs are special ones.</param>
    /// <param name="kinds">Items that are tiles.</param>
    /// <param name="premium">Those that are special.</param>
    /// <param name="roll">From one number to another, both included.</param>
    public static Board make(Json level, int[] kinds, int[] premium, Func<int, int, int> roll)
    {
        var (width, height) = (level["settings"].getInt("field_width"), level["settings"].getInt("field_height"));
        var cells = cellsOf(level["field"]).ToList();
        int pairs = cells.Count / 2, special = premium.Length == 0 ? 0 : Math.Min(level.getInt("premium"), pairs);
        shuffle(kinds = [.. kinds], roll);
        int different = Math.Clamp(level.getInt("kinds", kinds.Length), 1, kinds.Length);
        shuffle(cells, roll);
        var board = new Board(width, height);
        for (int pair = 0; pair < pairs; pair++)
        {
            int kind = pair < special ? premium[pair % premium.Length] : kinds[pair % different];
            foreach (int at in new[] { pair * 2, pair * 2 + 1 })
                board.add(new BoardPiece(at + 1, kind, cells[at].x, cells[at].y));
        }
        if (PairPaths.findPair(board) == null)
            PairPaths.makeFiledIsOkAndReshuffle(board, roll);
        return board;
    }

    public static IEnumerable<(int x, int y)> cellsOf(Json drawing)
    {
        for (int y = 0; y < drawing.count; y++)
        {
            string row = drawing[y].asText();
            for (int x = 0; x < row.Length; x++)
            {
                if (row[x] == TILE)
                    yield return (x, y);
            }
        }
    }

    private static void shuffle<T>(IList<T> list, Func<int, int, int> roll)
    {
        for (int last = list.Count - 1; last > 0; last--)
        {
            int other = roll(0, last);
            (list[last], list[other]) = (list[other], list[last]);
        }
    }
}
