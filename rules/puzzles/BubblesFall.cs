using System.Globalization;

namespace engine.core.rules.puzzles;

/// <summary>Which balls have been moved of late. Until they lie still nobody can pop them, and a group goes without them.</summary>
public static class BubblesFall
{
    /// <summary>
    /// Milliseconds. They take half a second, and longer on a machine that is slow to show it. Then they have landed for the game, whatever
    /// is still seen of it, and a little later for the server.
    /// </summary>
    public const long SEEN = 2000;
    private const long LONGEST = 3000;

    public static Dictionary<int, (int x, int y)> places(Board board) => board.pieces.ToDictionary(static ball => ball.id, static ball => (ball.x, ball.y));

    /// <param name="moved">When each of them was, by their ids.</param>
    /// <param name="before">Where they lay: <see cref="places"/>.</param>
    public static void note(Json moved, Dictionary<int, (int x, int y)> before, Board board, long now)
    {
        foreach (string id in moved.members.Where(ball => ball.Value.asLong() + LONGEST < now).Select(static ball => ball.Key).ToArray())
            moved.remove(id);
        foreach (var ball in board.pieces.Where(ball => before.TryGetValue(ball.id, out var place) && place != (ball.x, ball.y)))
            moved[name(ball)] = now;
    }

    public static bool mayFall(Json moved, BoardPiece ball, long now) => moved.has(name(ball)) && moved.getLong(name(ball)) + LONGEST >= now;

    private static string name(BoardPiece ball) => ball.id.ToString(CultureInfo.InvariantCulture);
}
