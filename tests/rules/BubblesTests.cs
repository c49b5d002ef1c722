/*
 * Checks the bubble game's rules, figures and stars on small boards written as strings. A string
 * goes through Draw to become a Board, a rule runs on it, and Show or Group turns the result back
 * into text for comparison. Chance comes in as a function from two bounds to a number, so a test
 * can fix the rolls, count them or forbid them. The tests share only constants and parsed
 * settings, and boards are built anew for each case.
 */
using engine.core.rules.puzzles;

namespace larkmoor.tests;

/// <summary>The rules of the game of bubbles, on fields drawn with letters. What isn't drawn above or beside them is empty.</summary>
public sealed class BubblesTests
{
    /// <summary>
    /// The expected strings below rely on a side of ten: the ground is row 9, and a full row has
    /// ten letters.
    /// </summary>
    private const int Size = BubblesRules.SIZE;

    private static readonly Json down = Json.parse("""
        { "settings": { "has_gravity": true }, "gravity_regions": [{ "start_point": { "x": 1, "y": 1 }, "end_point": { "x": 10, "y": 10 }, "gravity_settings": [0, 1] }] }
        """);

    /// <summary>
    /// Passed as the roll where the rule must decide without chance; a single call throws and so
    /// fails the test.
    /// </summary>
    private static int Never(int from, int to) => throw new InvalidOperationException("Nobody needs a roll.");

    /// <summary>Rows from the ground up to the last one, which lies on it.</summary>
    private static Board Draw(string rows)
    {
        // Pieces get the ids 1, 2, 3 and so on in reading order, dots not counted. Later checks
        // use this, such as find(1) for the first letter drawn.
        var board = new Board(Size, Size);
        string[] drawn = rows.Split('/');
        for (int y = 0; y < drawn.Length; y++)
        {
            for (int x = 0; x < drawn[y].Length; x++)
            {
                // The offset lays the last row on the ground. With "ab/aa" two rows are drawn, so
                // the first has y = 10 - 2 + 0 = 8 and the second y = 9.
                if (drawn[y][x] != '.')
                    board.add(new BoardPiece(board.count + 1, drawn[y][x], x, Size - drawn.Length + y));
            }
        }
        return board;
    }

    /// <summary>
    /// Reads the lowest rows through the board's own index, so it shows where a piece is filed and
    /// not what its x and y say.
    /// </summary>
    private static string Show(Board board, int rows = 1) => string.Join('/', Enumerable.Range(Size - rows, rows).Select(
        y => string.Concat(Enumerable.Range(0, Size).Select(x => (char)(board[x, y]?.kind ?? '.')))));

    /// <summary>
    /// Keeps the order in which the search returns the balls, so expectations fix that order too:
    /// the ball started from comes last.
    /// </summary>
    private static string Group(Board board, int x, int y) => string.Join(' ', BubblesRules.searchObjects(board, board[x, y]!).Select(ball => $"{ball.x},{ball.y}"));

    /// <summary>
    /// The price is for the whole group and grows faster than its size: 10 balls bring 122, but 20
    /// bring 478.
    /// </summary>
    [Theory]
    [InlineData(2, 7)]
    [InlineData(3, 13)]
    [InlineData(4, 22)]
    [InlineData(10, 122)]
    [InlineData(20, 478)]
    [InlineData(91, 9824)] // halves go to the even number
    [InlineData(95, 10706)]
    [InlineData(100, 11861)]
    public void LargeGroupsAreWorthMore(int balls, int points) => Assert.Equal(points, BubblesRules.points(balls));

    /// <summary>
    /// From the corner the search reaches the other two a's. The b at 1,8 has no neighbour of its
    /// kind, and a lone ball gives an empty group, not a group of one.
    /// </summary>
    [Fact]
    public void AGroupIsFoundFromItsNeighbours()
    {
        var board = Draw("ab/aa");
        Assert.Equal("1,9 0,8 0,9", Group(board, 0, 9));
        Assert.Equal("", Group(board, 1, 8));
    }

    /// <summary>And it is still one afterwards: who only looks takes nothing away that was paid for.</summary>
    [Fact]
    public void AUniversalBallGoesWithAColourAndLeadsNoFurther()
    {
        var board = Draw("axbb");
        // The ball at x = 1 lies between a and bb. Starting at a, the group takes it but stops
        // before the b's; starting at b, it is taken again and the a stays out.
        board[1, 9]!.isUniversal = true;
        Assert.Equal("1,9 0,9", Group(board, 0, 9));
        Assert.Equal("3,9 1,9 2,9", Group(board, 2, 9));
        Assert.NotEmpty(BubblesRules.foundComb(board));
        Assert.True(board[1, 9]!.isUniversal);
    }

    /// <summary>Nobody can tap them, and nobody could begin anew.</summary>
    [Fact]
    public void WhereOnlyUniversalBallsAreLeftItIsOver()
    {
        // The gap keeps b out of reach, so the answer depends on the first two balls alone. One
        // universal ball beside a coloured one still makes a move; two universal ones make none.
        var board = Draw("aa.b");
        board[0, 9]!.isUniversal = true;
        Assert.True(BubblesRules.haveAdjacentObjects(board));
        board[1, 9]!.isUniversal = true;
        Assert.False(BubblesRules.haveAdjacentObjects(board));
    }

    /// <summary>
    /// The last argument says which balls may be taken. Of three a's, x &lt; 2 leaves two; x &gt; 0
    /// shuts out the very ball started from, and then nothing is found although the other two
    /// touch.
    /// </summary>
    [Fact]
    public void WhatFallsStaysBehind()
    {
        var board = Draw("aaa");
        Assert.Equal(2, BubblesRules.searchObjects(board, board[0, 9]!, ball => ball.x < 2).Count);
        Assert.Empty(BubblesRules.searchObjects(board, board[0, 9]!, ball => ball.x > 0));
    }

    /// <summary>
    /// Columns left of the middle move right and those right of it move left. In "a..bcdeffg" the a
    /// moves two places, while a gap already at the edge, as in ".aabcdefgh", stays. The rows all
    /// hold a pair, so the game isn't over.
    /// </summary>
    [Theory]
    [InlineData("abc.defghh", ".abcdefghh")]
    [InlineData("aabcde..fg", "aabcdefg..")]
    [InlineData("a..bcdeffg", "..abcdeffg")]
    [InlineData(".aabcdefgh", ".aabcdefgh")]
    public void ColumnsCloseUpTowardsTheMiddle(string row, string after)
    {
        var board = Draw(row);
        BubblesRules.settle(board, down, 0, new BubblesRow(100, 0), static (from, _) => from);
        Assert.Equal(after, Show(board));
    }

    [Fact]
    public void ChangingBubblesTakeTheColourOfTheLastGroup()
    {
        // The flickering a takes the b handed to settle, which makes a pair, so settle answers
        // true. The ball is looked up by its id, since closing up the columns may have moved it.
        var board = Draw("ab");
        board[0, 9]!.flicker = 'c';
        Assert.True(BubblesRules.settle(board, down, 'b', new BubblesRow(100, 0), static (from, _) => from));
        Assert.Equal('b', board.find(1)!.colour);
    }

    /// <summary>It is made with the first move that leaves two rows free, and falls in with the seventh.</summary>
    [Fact]
    public void ANewRowWaitsForSixMoves()
    {
        var board = Draw("aabbccddee");
        // The row starts from the highest id in use, here 10 for the ten balls drawn, so the new
        // ones get 11 to 20. In other tests 100 simply lies above the ids drawn.
        var row = new BubblesRow(10, 0);
        int rolls = 0;
        for (int move = 1; move <= 6; move++)
        {
            // The ten rolls happen in the first pass. The count stays at ten through the sixth,
            // which shows that the waiting row is kept and not made again.
            Assert.True(BubblesRules.settle(board, down, 0, row, (from, _) => from + (rolls++ % 2)));
            Assert.Equal((move, 20, 10), (row.moves, row.maxId, rolls));
            Assert.Equal(20, board[9, BubblesRules.WAITING_ROW]!.id);
        }
        // The seventh move rolls nothing: the waiting balls land on the drawn row, at y = 8, and
        // the count of moves starts over.
        BubblesRules.settle(board, down, 0, row, Never);
        Assert.Equal((0, 11, 8), (row.moves, board[0, 8]!.id, board[9, 8]!.y));
    }

    [Fact]
    public void WithoutAPairItIsOverAndNoRowComes() => Assert.False(BubblesRules.settle(Draw("abab/baba"), down, 0, new BubblesRow(100, 0), Never));

    // ---- mixing ----

    [Theory]
    [InlineData("aa/bc")] // the second one stands beside the top of its column, which isn't where the walk goes on
    [InlineData("a.c/bda")]
    [InlineData("xyz/zab/cde")]
    public void AfterMixingTwoOfAKindTouch(string rows)
    {
        for (int seed = 0; seed < 20; seed++)
        {
            // The rules ask for a number up to and including the upper bound, while Random.Next
            // leaves its upper bound out, hence the + 1.
            var (board, random) = (Draw(rows), new Random(seed));
            BubblesRules.makeFiledIsOkAndReshuffle(board, (from, to) => random.Next(from, to + 1));
            Assert.True(BubblesRules.haveAdjacentObjects(board), Show(board, 3));
            Assert.Equal(rows.Count(char.IsLetter), board.count);
        }
    }

    /// <summary>What lies before the two stays, and where nothing occurs twice nothing moves at all.</summary>
    [Theory]
    [InlineData("c../a.b", "c../a.b", 0)]
    [InlineData("b.../a.ca", "a.../a.cb", 0)] // the second one changes places with what lies on the first
    public void TheSecondOneComesToTheFirst(string rows, string after, int rolls)
    {
        var board = Draw(rows);
        int rolled = 0;
        // Returns the lower bound whatever happens; the product with zero is there only to count
        // the calls.
        BubblesRules.makeFiledIsOkAndReshuffle(board, (from, _) => from + (0 * rolled++));
        // Show gives rows ten wide, so each is cut to the width of the expected drawing before
        // comparing.
        Assert.Equal((after, rolls), (string.Join('/', Show(board, 2).Split('/').Select(row => row[..after.IndexOf('/')])), rolled));
    }

    // ---- figures ----

    private static readonly Json figures = Json.parse("""
        {
          "line": [{ "matrix": ["1111"] }], "hidden": [{ "matrix": ["100", "111"], "unlock": "key" }],
          "hook": [{ "matrix": ["100", "111"] }], "hook again": [{ "matrix": ["001", "111"] }]
        }
        """);

    /// <summary>
    /// The index counts locked entries too: "hidden" has the same matrix as "hook" but its key is
    /// refused here, so the answer is 2 and not 1. "hook again" is the mirror image and would be 3,
    /// but the earlier entry wins.
    /// </summary>
    [Theory]
    [InlineData("aaaa", 0)]
    [InlineData("a/a/a/a", 0)]
    [InlineData("a../aaa", 2)]
    [InlineData("aaa/a..", 2)]
    [InlineData("..a/aaa", 2)] // in a mirror, and the first one counts
    [InlineData("aa/.a/.a", 2)]
    [InlineData("aa./aaa", -1)] // one too many
    [InlineData("aaa", -1)]
    public void AFigureMayBeTurnedAndMirrored(string rows, int index) =>
        Assert.Equal(index, BubblesFigures.combinationIndex([.. Draw(rows).pieces], figures, static _ => false));

    /// <summary>
    /// With the key granted, the entry at 1 matches before the equal one at 2.
    /// </summary>
    [Fact]
    public void SomeFiguresHaveToBeLearnt() => Assert.Equal(1, BubblesFigures.combinationIndex([.. Draw("a../aaa").pieces], figures, static key => key == "key"));

    /// <summary>
    /// Both ends of a range belong to it, and 51 balls, which no range covers, give -1. A single
    /// star brings no event of its own, and the one for points comes at exactly 1000.
    /// </summary>
    [Fact]
    public void FewLeftBringManyStars()
    {
        var tiers = Json.parse("""[{ "reward1": [{ "range": { "min": 9, "max": 50 } }] }, { "reward2": [{ "range": { "min": 3, "max": 8 } }] }, { "reward3": [{ "range": { "min": 0, "max": 2 } }] }]""");
        Assert.Equal([3, 3, 2, 2, 1, 1, -1], new[] { 0, 2, 3, 8, 9, 50, 51 }.Select(left => BubblesStars.of(tiers, left)));
        Assert.Equal(["complete_bubbles_game", "play_mini_game", "get_two_stars", "over_1000_points"], BubblesStars.events(tiers, 8, 1000));
        Assert.Equal(["complete_bubbles_game", "play_mini_game"], BubblesStars.events(tiers, 9, 999));
    }
}
