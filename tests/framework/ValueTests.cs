/*
 * Pins down the edge cases of the small value types: exact and tolerant equality, the edges of
 * rectangles, query strings, typed parameters, sparse tables, late values and list helpers. Each
 * test builds its own values and compares them directly, so none relies on the outcome of another.
 * xunit makes a new instance of the class for each test case, so a fresh TestGame is there before
 * it and is disposed after it. Written turns a sparse table into text, which lets one comparison
 * cover both its cells and their order.
 */
using engine.core.Utils;
using engine.utils;

namespace larkmoor.tests;

/// <summary>Vectors, rectangles, parameter maps and containers.</summary>
public sealed class ValueTests : IDisposable
{
    private readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1f, true, true)]
    [InlineData(1.000001f, true, false)]
    [InlineData(-1f, false, false)]
    public void Vectors_are_equal_exactly_or_within_the_tolerance(float x, bool round, bool exact)
    {
        // The second case differs from 1 by about a millionth, which is within the tolerance and
        // still another float.
        var vector = new Vec3(1, 2, 3);
        var other = new Vec3(x, 2, 3);
        Assert.Equal(round, vector.isRoundEqual(other));
        Assert.Equal(exact, vector == other);
        // The operator of Size is the tolerant one, while that of Vec3 above is exact.
        Assert.Equal(round, new Size(1, 2) == new Size(x, 2));
        // Vec2 doesn't compare by its numbers, so don't expect two equal ones to match in an
        // assertion or a lookup.
        Assert.NotEqual(new Vec2(1, 2), new Vec2(1, 2));
    }

    [Fact]
    public void A_vector_keeps_what_was_written_to_it_through_any_arithmetic()
    {
        var vector = new Vec3(1, 2, 3) { y = 5 };
        // y is 5 by now: (1, 5, 3) plus 0.5 is (1.5, 5.5, 3.5), then negated.
        Assert.Equal(new Vec3(-1.5f, -5.5f, -3.5f), -(vector + 0.5f));
        // The difference is (-2, -5, -2), without signs (2, 5, 2), and half of that is the result.
        Assert.Equal(new Vec3(1, 2.5f, 1), Vec3.Abs(vector - new Vec3(3, 10, 5)) / 2);
        Assert.Equal(5, new Vec2(3, 4).magnitude);
        Assert.Equal("1.50:-2.00", new Vec2(1.5f, -2).ToString());
        Assert.Equal("1.00:5.00:3.00", vector.ToString());
    }

    [Fact]
    public void Rectangles_own_their_left_and_top_edges()
    {
        var field = new Rectangle(0, 0, 10, 10);
        Assert.True(field.contains(0, 0));
        Assert.False(field.contains(10, 5));
        // The tolerance of 2 lets in -2 on the left, but the right edge stays where it was, so 10
        // is refused below.
        Assert.True(field.containsWithTolerance(-2, 5, 2));
        Assert.False(field.containsWithTolerance(10, 5, 2));
        Assert.False(field.intersectsWith(new Rectangle(10, 0, 5, 5)));
        // Rectangles that just touch share a strip of no width, which isn't the same as EMPTY. A
        // gap of 1, as in the next case, gives EMPTY.
        Assert.Equal(new Rectangle(10, 0, 0, 5), Rectangle.intersect(field, new Rectangle(10, 0, 5, 5)));
        Assert.Equal(Rectangle.EMPTY, Rectangle.intersect(field, new Rectangle(11, 0, 5, 5)));
        // EMPTY counts as the point 0,0 here, so the union reaches from there to 6,6.
        Assert.Equal(new Rectangle(0, 0, 6, 6), Rectangle.union(new Rectangle(5, 5, 1, 1), Rectangle.EMPTY));
        // The arguments are edges: width is 4 - 1 = 3 and height 6 - 2 = 4.
        Assert.Equal("{X=1,Y=2,Width=3,Height=4}", Rectangle.fromLTRB(1, 2, 4, 6).ToString());
        Assert.False(new Rectangle(5, 5, 0, 0).isEmpty);
    }

    /// <summary>
    /// The last value of a repeated key wins. A part without an equals sign or with two of them is
    /// dropped, but an empty name or an empty value is kept.
    /// </summary>
    [Theory]
    [InlineData("a=1&b=x%20y", "a=1&b=x%20y")]
    [InlineData("a=1&a=2", "a=2")]
    [InlineData("flag&c=3&x=1=2", "c=3")]
    [InlineData("d=&=e", "d=&=e")]
    [InlineData("", "")]
    public void A_query_is_read_and_written(string text, string expected) => Assert.Equal(expected, new URLVariables(text).ToString());

    [Fact]
    public void A_missing_value_takes_none_away()
    {
        var map = new URLVariables("a", "1 2") { ["b"] = "&" };
        // Assigning null to a key that has a value leaves the value alone, so a is still written
        // below.
        map["a"] = null;
        // The key c does get in, with null as its value: the lookup finds it and doesn't fall back
        // to the default, yet the written query leaves it out.
        map.Add("c", null);
        Assert.Null(map["unknown"]);
        Assert.Null(map.getItemOrDefault("c", "default"));
        Assert.Equal("a=1%202&b=%26", map.copy().ToString());
        Json? json = map.copy();
        Assert.Equal(map.copy(), new URLVariables(json!));
        Assert.Throws<ArgumentNullException>(() => new URLVariables(Json.empty));
        map.Remove("a");
        // The new key goes to the end, not into the place that the removed one left.
        map["d"] = "last";
        Assert.Equal(["b", "c", "d"], map.Keys);
    }

    [Fact]
    public void A_parameter_is_of_its_type_or_the_default()
    {
        var prms = new ParametersCollection { ["count"] = 5, ["tag"] = LogTag.UI, ["none"] = null, ["list"] = new List<int>() };
        Assert.Equal(5, prms.Get("count", 0));
        // An int isn't widened to long: the type asked for must fit the stored value itself, or
        // the default comes back. The same goes for the enum that is asked for as an int.
        Assert.Equal(-1, prms.Get("count", -1L));
        Assert.Equal(-1, prms.Get("tag", -1));
        Assert.Equal(LogTag.UI, prms.Get("tag", LogTag._));
        Assert.Equal("default", prms.Get("none", "default"));
        Assert.NotNull(prms.Get<IEnumerable<int>?>("list", null));
        // The order of the entries counts in the comparison.
        Assert.False(new ParametersCollection { ["a"] = 1, ["b"] = 2 }.Equals(new ParametersCollection { ["b"] = 2, ["a"] = 1 }));
        Assert.True(new ParametersCollection { ["a"] = 1, ["b"] = null }.Equals(new ParametersCollection { ["a"] = 1, ["b"] = null }));
    }

    [Fact]
    public void A_sparse_table_reads_as_empty_and_sorts_its_rows()
    {
        var cells = new AS3Array<int>();
        // Reading a cell that isn't there gives 0 and creates no row, so the length read after it
        // is still 0.
        Assert.Equal((0, 0), (cells[3, 4], cells.length));
        cells[3, 4] = 7;
        cells[3, 5] = 8;
        cells[1, 0] = 9;
        // The length counts rows, not cells: three cells lie in rows 3 and 1.
        Assert.Equal(2, cells.length);
        var copy = cells.clone();
        copy[3, 4] = 1;
        Assert.Equal(7, cells[3, 4]);
        // Without a comparison the rows keep the order in which they were first written, and row 3
        // came before row 1.
        copy.sort(null);
        Assert.Equal("3,4=1 3,5=8 1,0=9", Written(copy));
        // Row 1 has one cell and row 3 has two, so row 1 moves to the front.
        copy.sort((a, b) => a.Count - b.Count);
        Assert.Equal("1,0=9 3,4=1 3,5=8", Written(copy));
    }

    [Fact]
    public void Who_waits_for_a_late_value_is_called_once()
    {
        var calls = new List<string>();
        var late = new Late<string>();
        late.addOnChangeHandler(value => calls.Add("always " + value), false);
        late.executeAboveValue(value => calls.Add("once " + value));
        late.value = "a";
        late.value = "b";
        // A value is there already, so this one is called at once and doesn't wait for a change.
        late.executeAboveValue(value => calls.Add("now " + value));
        Assert.Equal(["always a", "once a", "always b", "now b"], calls);
        // An int that nobody has set is 0, and that counts as a value. Only null means that there
        // is none yet, so the handler of the nullable one isn't called.
        new Late<int>().executeAboveValue(value => calls.Add($"{value}"));
        new Late<int?>().executeAboveValue(_ => calls.Add("never"));
        Assert.Equal("0", calls[^1]);
    }

    /// <summary>
    /// Parts that are no number are skipped and the later ones move up, so 2 becomes x in the
    /// second case. Missing parts are 0, and a fourth is ignored.
    /// </summary>
    [Theory]
    [InlineData("1.5,2", 1.5f, 2, 0)]
    [InlineData("a,,2", 2, 0, 0)]
    [InlineData("", 0, 0, 0)]
    [InlineData("1,2,3,4", 1, 2, 3)]
    public void A_vector_is_read_from(string text, float x, float y, float z) => Assert.Equal(new Vec3(x, y, z), ArrayHelper.vec3FromString(text, ","));

    [Fact]
    public void Members_are_read_by_their_kind()
    {
        var node = Json.parse("""{"null":null,"broken":-2.9,"text":"5","yes":true}""");
        Assert.True(node.hasChild("null"));
        Assert.False(node.hasChild(""));
        // The fraction is cut off towards zero, so -2.9 gives -2. A number written as text isn't
        // taken for one here, but toIntDictionary below reads it as 5 and gives 0 for null and
        // true.
        Assert.Equal((7, -2, 7), (node.getIntOrDefault("null", 7), node.getIntOrDefault("broken", 7), node.getIntOrDefault("text", 7)));
        Assert.Equal("default", node.getStringOrDefault("broken", "default"));
        Assert.Equal([0, -2, 5, 0], node.toIntDictionary().Values);
    }

    [Fact]
    public void Lists_are_turned_and_shuffled()
    {
        List<int> list = [1, 2, 3];
        ArrayHelper.rotateLeft(list);
        Assert.Equal([2, 3, 1], list);
        var places = new int[3, 3];
        var random = new Random(5);
        // Each of the 9 pairs of number and place should come up about 6000 / 3 = 2000 times. The
        // random numbers have a fixed seed, so a run can be repeated exactly, and the range of 150
        // either way leaves room for chance but not for a lopsided shuffle.
        for (int i = 0; i < 6000; i++)
        {
            var shuffled = Enumerable.Range(0, 3).Shuffled(random);
            for (int at = 0; at < 3; at++)
                places[shuffled[at], at]++;
        }
        Assert.All(places.Cast<int>(), count => Assert.InRange(count, 1850, 2150));
    }

    private static string Written(AS3Array<int> cells)
    {
        var text = new List<string>();
        cells.forEach((x, y, value) => text.Add($"{x},{y}={value}"));
        return string.Join(' ', text);
    }
}
