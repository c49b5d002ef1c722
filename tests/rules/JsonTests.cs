/*
 * Pins down how the Json type reads, converts, changes, copies, compares and writes documents.
 * Small texts show the rules for single values and for what is missing or malformed. Lists of
 * 20,000 entries show that documents read from one text, and copies of a document, don't share
 * their changes, and that several threads get the same nodes.
 */
namespace larkmoor.tests;

public class JsonTests
{
    [Fact]
    public void MissingPathsReadAsEmpty()
    {
        var root = Json.parse("""{"a":{"b":[1,{"c":"x"}]},"n":null}""");
        Assert.Equal("x", root["a"]["b"][1].getText("c"));
        // Once a step leads nowhere, all further steps do too, by name or by number, without an
        // exception.
        var gone = root["q"]["b"][7]["c"];
        Assert.False(gone.exists);
        Assert.Equal(("", 0, false, 0), (gone.asText(), gone.asInt(), gone.asBool(), gone.count));
        // A null counts like a missing value, so the fallback of 5 is given.
        Assert.Equal(5, root.getInt("n", 5));
        // Reading past the end is allowed, writing isn't: the value would belong to no document
        // and be lost.
        Assert.Throws<InvalidOperationException>(() => root["q"].set("x", 1));
    }

    /// <summary>
    /// The fallback of 7 shows where a text is no number. Fractions are cut towards zero (-3.5
    /// gives -3), and a number too large for an int stops at its maximum. As truth, 0 counts as
    /// true; "false" in either spelling and the empty text don't.
    /// </summary>
    [Theory]
    [InlineData("\"12\"", 12, 12.0, true, "12")]
    [InlineData("\"12.9\"", 12, 12.9, true, "12.9")]
    [InlineData("-3.5", -3, -3.5, true, "-3.5")]
    [InlineData("true", 1, 1.0, true, "true")]
    [InlineData("\"false\"", 7, 7.0, false, "false")]
    [InlineData("\"0\"", 0, 0.0, true, "0")]
    [InlineData("0", 0, 0.0, true, "0")]
    [InlineData("\"False\"", 7, 7.0, false, "False")]
    [InlineData("\"\"", 7, 7.0, false, "")]
    [InlineData("99999999999", int.MaxValue, 99999999999.0, true, "99999999999")]
    public void ValuesConvert(string text, int whole, double number, bool truth, string written)
    {
        var node = Json.parse(text);
        Assert.Equal((whole, number, truth, written), (node.asInt(7), node.asDouble(7), node.asBool(), node.asText()));
    }

    [Fact]
    public void WritesWhatItReadInTheSameOrder()
    {
        // 9007199254740993 is 2^53 + 1, which a double can't hold: it comes out unchanged only if
        // it never passes through one.
        const string text = """{"z":1,"a":[true,null,"ö \"q\""],"m":{"k":0.1},"l":9007199254740993,"e":{},"f":[]}""";
        var root = Json.parse(text);
        Assert.Equal(text, root.toText());
        Assert.True(Json.parse(root.toText(true)).sameAs(root));

        var copy = root.clone();
        // set hands back the node it was called on, so calls can be chained. A known key keeps its
        // place and a new one goes to the end; 0.1f is written as 0.1, without the digits that
        // widening to a double would add.
        copy["m"].set("k", 2).set("j", 0.1f);
        copy.remove("z");
        // The changes went two levels deep into the copy, and the first document still writes its
        // old text.
        Assert.Equal(text, root.toText());
        Assert.Equal("""{"k":2,"j":0.1}""", copy["m"].toText());
    }

    [Fact]
    public void LargeObjectsFindTheirMembersAfterChanges()
    {
        var root = Json.obj();
        for (int i = 0; i < 100; i++)
        {
            root.set("k" + i, i);
        }
        // Members behind a removed one move up, so any lookup by position has to follow.
        root.remove("k3");
        root["k4"] = "new";
        root["late"] = 1;
        // Of 100 members one went and one came, which makes 100 again.
        Assert.Equal((99 + 1, 99, "new", false), (root.count, root.getInt("k99"), root.getText("k4"), root.has("k3")));
        // k4 got a new value but kept its place: without k3 the order is k0, k1, k2, k4.
        Assert.Equal("k4", root.keys.ElementAt(3));
    }

    /// <summary>
    /// Nothing at all, an empty text, one that breaks off, two documents in a row, a number that
    /// Json doesn't know, and half of a surrogate pair.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("{\"a\":")]
    [InlineData("{} {}")]
    [InlineData("NaN")]
    [InlineData("""{"a":"\ud83c"}""")] // half an emoji
    public void WhatIsNoJsonIsSaidSo(string? text)
    {
        Assert.False(Json.tryParse(text, out var result));
        // After a failure the result is a node that doesn't exist, so it can be asked without a
        // check for null.
        Assert.False(result.exists);
    }

    /// <summary>The server writes down only what is no longer written like that.</summary>
    [Theory]
    [InlineData("""{"a":[1,{"b":"x"}],"c":2.5}""", true)]
    [InlineData("""{"c":2.5,"a":[1,{"b":"x"}]}""", false)]
    [InlineData("""{"a":[1,{"b":"y"}],"c":2.5}""", false)]
    [InlineData("""{"a":[1,{"b":"x"},3],"c":2.5}""", false)]
    [InlineData("""{"a":[1,{}],"c":2.5}""", false)]
    [InlineData("""{"a":[1,{"b":"x"}],"c":2}""", false)]
    [InlineData("""{"a":[1,{"b":"x"}],"d":2.5}""", false)]
    public void EveryChangeShowsInTheText(string text, bool isSame)
    {
        var root = Json.parse("""{"a":[1,{"b":"x"}],"c":2.5}""");
        Assert.True(root.isWrittenLike(root.clone()));
        // Stricter than equal content: the second row has the same members in another order and
        // counts as different.
        Assert.Equal(isSame, root.isWrittenLike(Json.parse(text)));
    }

    [Fact]
    public void WhoReadsALargeTextAgainHasADocumentOfHisOwn()
    {
        string text = Json.obj(("list", Json.array(Enumerable.Range(0, 20_000), i => Json.obj(("n", i))))).toText();
        var first = Json.parse(text);
        first["list"][7]["n"] = "changed";
        // Reading the same text again must not show the change made in the first document.
        Assert.Equal(text, Json.parse(text).toText());
        var copy = first.clone();
        copy["list"][8]["n"] = "changed";
        // Entry 8 was changed in the copy alone, so the first document differs from the text at
        // entry 7 only, while the copy has both.
        Assert.Equal(text.Replace("{\"n\":7}", "{\"n\":\"changed\"}"), first.toText());
        Assert.Equal(("changed", "changed"), (copy["list"][7].getText("n"), copy["list"][8].getText("n")));
    }

    [Fact]
    public void WhoeverLooksFirstAllSeeTheSame()
    {
        string text = Json.obj(("list", Json.array(Enumerable.Range(0, 20_000), i => Json.obj(("n", i))))).toText();
        // Threads meet at the same moment only by chance, so it is tried twenty times, each with a
        // fresh document in which nobody has looked yet.
        for (int round = 0; round < 20; round++)
        {
            var document = Json.parse(text);
            var seen = new Json[4];
            Parallel.For(0, seen.Length, i => seen[i] = document["list"][round]);
            // The very same object is asked for, not an equal one: a change made through one of
            // two twins wouldn't show in the other.
            Assert.All(seen, node => Assert.Same(seen[0], node));
        }
    }

    /// <summary>Whole numbers take a shorter way.</summary>
    [Theory]
    [InlineData(0f, "0")]
    [InlineData(-0f, "-0")]
    [InlineData(-12f, "-12")]
    [InlineData(0.1f, "0.1")]
    [InlineData(1e7f, "10000000")]
    public void FloatsHaveNoMoreDigitsThanTheyNeed(float value, string text) => Assert.Equal(text, ((Json)value).toText());
}
