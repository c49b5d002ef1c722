namespace engine.core.rules.puzzles;

/// <summary>Lays out a game in which balls are popped.</summary>
public static class BubblesField
{
    /// <param name="level">"bonuses" says which items some balls carry, and how many of them; "flickering" how many take the colour of the last group, and "alike" how many of a hundred look like one beside them.</param>
    /// <param name="idOf">An item's id by its name.</param>
    /// <param name="roll">From one number to another, both included.</param>
    public static Board make(Json level, Func<string, int> idOf, Func<int, int, int> roll)
    {
        const int all = BubblesRules.SIZE * BubblesRules.SIZE;
        int[] special = [.. Enumerable.Range(0, all)];
        int used = 0;
        var bonuses = level["bonuses"].members.SelectMany(bonus => Enumerable.Repeat(bonus.Key, bonus.Value.asInt())).ToDictionary(_ => draw(), idOf);
        HashSet<int> flickering = [.. Enumerable.Range(0, level.getInt("flickering")).Select(_ => draw())];
        var board = new Board(BubblesRules.SIZE, BubblesRules.SIZE);
        for (int id = 0; id < all; id++)
        {
            int x = id / BubblesRules.SIZE, y = id % BubblesRules.SIZE;
            var beside = roll(1, 100) > level.getInt("alike") ? null : roll(0, 1) == 0 ? board[x - 1, y] : board[x, y - 1];
            int colour = beside?.kind ?? roll(BubblesRules.FIRST_BALL, BubblesRules.LAST_BALL);
            board.add(new BoardPiece(id, colour, x, y)
            {
                bonus = bonuses.GetValueOrDefault(id), flicker = flickering.Contains(id) ? colour : 0,
            });
        }
        return board;

        int draw()
        {
            int other = roll(used, all - 1);
            (special[used], special[other]) = (special[other], special[used]);
            return special[used++];
        }
    }
}
