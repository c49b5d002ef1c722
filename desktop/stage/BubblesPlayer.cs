using engine.core.rules;
using engine.core.rules.puzzles;

namespace larkmoor.desktop;

/// <summary>Plays the game of bubbles as somebody does who knows the figures: a move now, and with an eye on the next one.</summary>
public static class BubblesPlayer
{
    /// <summary>How much a figure counts that is there only after this move, what lies together then, and a bubble that is left alone.</summary>
    const float Later = .6f, Together = .6f, Lonely = 6;

    /// <summary>The bubble to tap; none when the game is over.</summary>
    public static BoardPiece? Choose(Board board, Json level, Json figures) => Groups(board).MaxBy(group => Worth(group, figures) + Hope(board, group, level, figures))?[0];

    static IEnumerable<List<BoardPiece>> Groups(Board board)
    {
        var seen = new HashSet<BoardPiece>();
        foreach (var ball in board.pieces.Where(ball => ball is { isUniversal: false, y: < BubblesRules.SIZE }).ToArray())
        {
            if (seen.Contains(ball) || BubblesRules.searchObjects(board, ball) is not { Count: > 1 } group) continue;
            seen.UnionWith(group);
            // The first one is tapped: it can't be one that goes with every colour.
            yield return [ball, .. group.Where(other => other != ball)];
        }
    }

    static float Worth(List<BoardPiece> group, Json figures) =>
        BubblesRules.points(group.Count) * (BubblesFigures.combinationIndex(group, figures, static _ => false) is >= 0 and var figure ? figures[figure][0].getInt("bonus") : .5f);

    static float Hope(Board board, List<BoardPiece> group, Json level, Json figures)
    {
        var next = Board.read(board.write(), board.width, board.height);
        foreach (var ball in group) next.remove(next.find(ball.id)!);
        BubblesRules.settle(next, level, group[0].kind, new BubblesRow(int.MaxValue / 2, 0), static (from, _) => from);
        var groups = Groups(next).ToList();
        return (Later * groups.Select(one => Worth(one, figures)).DefaultIfEmpty().Max()) + (Together * groups.Sum(one => BubblesRules.points(one.Count))) - (Lonely * (next.pieces.Count(ball => ball.y < BubblesRules.SIZE) - groups.Sum(one => one.Count)));
    }
}
