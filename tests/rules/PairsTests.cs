using engine.core.rules.puzzles;

namespace larkmoor.tests;

/// <summary>The rules of the game of pairs, on fields drawn with letters: two equal ones are a pair.</summary>
public sealed class PairsTests
{
    private static Board Draw(params string[] rows)
    {
        var board = new Board(rows[0].Length, rows.Length);
        for (int y = 0; y < rows.Length; y++)
        {
            for (int x = 0; x < rows[y].Length; x++)
            {
                if (rows[y][x] != '.')
                    board.add(new BoardPiece(board.count + 1, rows[y][x], x, y));
            }
        }
        return board;
    }

    private static string Show(Board board) => string.Join('/', Enumerable.Range(0, board.height).Select(
        y => string.Concat(Enumerable.Range(0, board.width).Select(x => (char)(board[x, y]?.kind ?? '.')))));

    private static string? Path(Board board, char kind)
    {
        BoardPiece[] pair = [.. board.pieces.Where(piece => piece.kind == kind)];
        return PairPaths.checkPath(board, pair[0], pair[^1]) is { } path ? string.Join(' ', path.Select(cell => $"{cell.x},{cell.y}")) : null;
    }

    [Theory]
    [InlineData("aa", "1,0")]
    [InlineData("a.a", "2,0 1,0")]
    [InlineData("axa", "2,0 2,1 1,1 0,1")]
    [InlineData("axya/mnop", "3,0 3,-1 2,-1 1,-1 0,-1")]
    [InlineData("xxxxx/xaxxx/xxxax/xxxxx", null)]
    [InlineData("xyzx/xa.z/xy.x/xzay", "2,3 2,2 2,1")]
    public void TheThreadTurnsTwiceAtMost(string rows, string? path) => Assert.Equal(path, Path(Draw(rows.Split('/')), 'a'));

    /// <summary>Two ways are as short: the one that the server takes is the one that was shown.</summary>
    [Fact]
    public void OfTwoWaysTheLastOneFoundCounts() =>
        Assert.Equal("5,5 5,4 5,3 5,2 4,2 3,2", Path(Draw("......", "......", "..a...", "......", "......", ".....a"), 'a'));

    [Fact]
    public void ATileIsNoPairWithItself()
    {
        var board = Draw("a.", "..");
        Assert.Null(PairPaths.checkPath(board, board.find(1)!, board.find(1)!));
    }

    [Theory]
    [InlineData("a.b..", 1, 0, "...ab")]
    [InlineData("a.b..", -1, 0, "ab...")]
    [InlineData("ab/../c.", 0, 1, "../a./cb")]
    [InlineData("ab/../c.", 0, -1, "ab/c./..")]
    [InlineData("a./.b/..", 1, 1, "../.a/.b")] // first along the rows
    public void TilesCloseUp(string rows, int sideways, int down, string after)
    {
        var board = Draw(rows.Split('/'));
        board.applyGravity(Json.array(Json.obj(
            ("start_point", Json.obj(("x", 1), ("y", 1))), ("end_point", Json.obj(("x", board.width), ("y", board.height))), ("gravity_settings", Json.array(sideways, down)))));
        Assert.Equal(after, Show(board));
    }

    /// <summary>The first tile keeps its place and gets its twin as a neighbour; what was passed over stays, and only what follows is rolled for.</summary>
    [Fact]
    public void AMixedFieldBeginsWithAPair()
    {
        var board = Draw("abcadd");
        var rolls = new List<(int, int)>();
        PairPaths.makeFiledIsOkAndReshuffle(board, (from, to) =>
        {
            rolls.Add((from, to));
            return from;
        });
        Assert.Equal("aac", Show(board)[..3]);
        Assert.Equal([(0, 1)], rolls);
    }

    /// <summary>No level is lost by bad luck: whatever was taken away, two of those that are left can be joined, if need be after a shake.</summary>
    [Fact]
    public void EveryFieldCanBeCleared()
    {
        var level = Json.obj(
            ("settings", Json.obj(("field_width", 7), ("field_height", 5))), ("field", Json.array(".#####.", "#######", "###.###", "#######", ".#####.")), ("kinds", 9), ("premium", 2));
        for (int seed = 0; seed < 60; seed++)
        {
            var random = new Random(seed);
            int roll(int from, int to) => random.Next(from, to + 1);
            var board = PairsField.make(level, [.. Enumerable.Range('a', 12)], ['Z'], roll);
            Assert.All(board.pieces.GroupBy(piece => piece.kind), kind => Assert.Equal(0, kind.Count() % 2));
            while (board.count > 0)
            {
                if (PairPaths.findPair(board) is not { } pair)
                {
                    PairPaths.makeFiledIsOkAndReshuffle(board, roll);
                    pair = PairPaths.findPair(board)!.Value;
                }
                board.remove(pair.left);
                board.remove(pair.right);
                board = Board.read(board.write(), board.width, board.height);
            }
        }
    }
}
