/*
 * Checks stage scripts from two ends: how Script turns text into lines, and how a Stage plays
 * them. The reading tests hand their text straight to Script, and files on disk come in where
 * parts are included. The last test starts a stage, sends requests to its server and then plays a
 * single expectation against it. Tests that need a folder make a temporary one and delete it in a
 * finally, so a failed assertion does not leave it behind.
 */
using System.Diagnostics;
using larkmoor.stage;

namespace larkmoor.tests;

public class ScriptTests
{
    /// <summary>
    /// A case gives the line, the pattern it must match and the values taken from it. A value may
    /// span several words: "press tile 1 2 0.5" yields "tile 1 2" and "0.5". Quotes stay part of
    /// the value.
    /// </summary>
    [Theory]
    [InlineData("wait farm", "wait farm")]
    [InlineData("wait 1.5", "wait SECONDS", "1.5")]
    [InlineData("click GuiShop/btnClose", "click NAME", "GuiShop/btnClose")]
    [InlineData("click \"Buy now\"", "click NAME", "\"Buy now\"")]
    [InlineData("tap tile 12 -4", "tap OBJECT", "tile 12 -4")]
    [InlineData("tap cow#17", "tap OBJECT", "cow#17")]
    [InlineData("press tile 1 2 0.5", "press NAME-or-OBJECT SECONDS", "tile 1 2", "0.5")]
    [InlineData("wheel -3", "wheel N", "-3")]
    [InlineData("resize 1600x900", "resize WxH", "1600", "900")]
    [InlineData("type a  b = c", "type TEXT", "a  b = c")]
    [InlineData("expect text pnl/coins = 1 200 $", "expect text NAME = TEXT", "pnl/coins", "1 200 $")]
    [InlineData("expect text \"a b\" =", "expect text NAME = TEXT", "\"a b\"", "")]
    [InlineData("server answer error no money", "server answer error TEXT", "no money")]
    [InlineData("time +7200", "time +SECONDS", "7200")]
    public void LinesAreRecognised(string text, string pattern, params string[] values)
    {
        var line = new Script("a.stage", ["# first", "", "  " + text]).Lines.Single();
        Assert.Equal(("a.stage:3", pattern), (line.Place, line.Kind.Pattern));
        Assert.Equal(values, line.Values);
    }

    [Theory]
    [InlineData("clik btnOk")]
    [InlineData("wheel much")]
    [InlineData("tap a b")]
    public void SlipsNameTheirPlace(string text) =>
        Assert.StartsWith("a.stage:2: expected ", Assert.Throws<FormatException>(() => new Script("a.stage", ["restart", text])).Message);

    /// <summary>What several scripts have in common is written once, and says where it was included.</summary>
    [Fact]
    public void PartsTakeTheWordsOfTheirLine()
    {
        string folder = Directory.CreateTempSubdirectory("script").FullName, script = Path.Combine(folder, "a.stage");
        try
        {
            string parts = Directory.CreateDirectory(Path.Combine(folder, "parts")).FullName;
            File.WriteAllText(Path.Combine(parts, "shop.lines"), "# $1 is a price\ninclude card $1\nwait $2");
            // Neither $text nor {0} stands for a word of the including line, so both must come
            // through unchanged.
            File.WriteAllText(Path.Combine(parts, "card.lines"), "click $1\nanswer till {\"$text\":\"{0}\"}");
            File.WriteAllText(Path.Combine(parts, "round.lines"), "include round");
            var lines = new Script(script, ["restart", "include shop \"10 votes\" 2"]).Lines;
            Assert.Equal(["restart", "click \"10 votes\"", "answer till {\"$text\":\"{0}\"}", "wait 2"], lines.Select(line => line.Text));
            // The including line comes first, then the line within the part. The comment in
            // shop.lines counts too, which makes "wait" its third.
            Assert.Equal($"{script}:2, {Path.Combine(parts, "shop.lines")}:3", lines[^1].Place);
            // The second slip includes itself through round.lines and must end in an exception
            // instead of going round forever.
            foreach (string slip in (string[])["include nothing", "include round"]) Assert.Throws<FormatException>(() => new Script(script, [slip]));
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    /// <summary>A game that goes on meanwhile asks again, as it should: one request too many would be told as hundreds.</summary>
    [Theory]
    [InlineData("expect files loader")]
    [InlineData("expect no files loader")]
    public async Task WhatCameTooOftenIsNotWaitedFor(string text)
    {
        string folder = Directory.CreateTempSubdirectory("stage").FullName;
        try
        {
            using var stage = new Stage(folder, null, TextWriter.Null);
            using var player = new HttpClient { BaseAddress = stage.Server.Address };
            for (int i = 0; i < 2; i++) using (await player.GetAsync("assets/loader", TestContext.Current.CancellationToken)) { }
            var script = new Script("a.stage", [text]);
            var clock = Stopwatch.StartNew();
            Assert.Equal("\"loader loader\"", stage.Play(script)?.Miss.Saw);
            // A count that is already too high cannot sink again, so the miss has to be told
            // before the time limit of the line runs out.
            Assert.True(clock.Elapsed < script.Lines[0].Kind.Limit);
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }
}
