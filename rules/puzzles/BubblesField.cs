namespace engine.core.rules.puzzles;

/// <summary>Lays out a game in which balls are popped.</summary>
public static class BubblesField
{
    /// <param name="level">"bonuses" says which items some balls carry, and how many of them; "flickering" how many take the colour of the last group.</param>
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
            int colour = roll(BubblesRules.FIRST_BALL, BubblesRules.LAST_BALL);
            board.add(new BoardPiece(id, colour, id / BubblesRules.SIZE, id % BubblesRules.SIZE)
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
