using tamvik;

namespace larkmoor.tests;

[Collection("texts")] // one after the other, since they share their fonts
public class TypesetterTests
{
    static readonly TextStyle style = new() { Font = "TAHOMA.ttf", Size = 20 };

    static string[] Lines(string text, float width, TextStyle? with = null, float height = 0) =>
        [.. CanvasScreen.Typesetter.Set(text, with ?? style, new(width, height)).Lines.Select(line => line.Text)];

    [Theory]
    [InlineData("The wheat is ripe today", 130, "The wheat is|ripe today")]
    [InlineData("first\nsecond", 500, "first|second")]
    [InlineData("Поле, дом и мельница", 125, "Поле, дом и|мельница")]
    [InlineData("麦を集めて、パンを焼く。", 125, "麦を集めて、|パンを焼く。")] // a line never begins with 、
    [InlineData("焼きましょう「種」です", 146, "焼きましょう|「種」です")] // nor ends with 「
    [InlineData("焼きたてのパンをしゅうかくしよう", 240, "焼きたてのパンを|しゅうかくしよう")] // after a particle, not inside a word
    [InlineData("お茶を飲む先生の家", 75, "お茶を|飲む|先生の|家")]
    [InlineData("Trouve le coffre. Ouvre-le", 205, "Trouve le coffre.|Ouvre-le")] // a short word stays at its hyphen
    [InlineData("Donaudampfschiff", 110, "Donaudam|pfschiff")]
    public void LinesEndWhereReadersExpect(string text, float width, string lines) => Assert.Equal(lines.Split('|'), Lines(text, width, style with { Align = default }));

    [Theory]
    [InlineData("Whenever you don't know what to do, look into the book.", 380, "Whenever you don't know|what to do, look into the book.")]
    [InlineData("one two three four\nfive", 500, "one two three four|five")]
    public void WhatStandsInTheMiddleEndsWithNoLonelyWord(string text, float width, string lines) => Assert.Equal(lines.Split('|'), Lines(text, width));

    [Fact]
    public void ATextShrinksToItsRoomButNotFurtherThanAllowed()
    {
        var typesetter = CanvasScreen.Typesetter;
        var full = typesetter.Measure("Harvest festival", style);
        var fitting = typesetter.Set("Harvest festival", style with { SmallestSize = 8, Wrap = false }, new(full.X * .7f, 30));
        Assert.InRange(fitting.Size.X, full.X * .65f, full.X * .7f + .1f);
        var small = typesetter.Set("Harvest festival", style with { SmallestSize = 15, Wrap = false }, new(full.X * .2f, 30));
        Assert.Equal(full.X * .75f, small.Size.X, .5f);
        Assert.Single(Lines("コレクション", 100, style with { SmallestSize = 14 })); // rather than going on inside a word
        Assert.Equal(["お茶を", "しゅうかくしよう"], Lines("お茶をしゅうかくしよう", 160, style with { SmallestSize = 14 }, 42));
    }

    /// <summary>Bold kanji would be blots.</summary>
    [Fact]
    public void ANumberAmongKanjiMakesThemNoBolder()
    {
        var japanese = style with { Font = "KosugiMaru-Regular.ttf" };
        Assert.Equal(Height("<b>種3</b>"), Height("<b>3種</b>"));

        float Height(string text) => CanvasScreen.Typesetter.Set(text, japanese).Lines[0].Bounds.Height;
    }

    [Theory]
    [InlineData(Overflow.Show, 3)]
    [InlineData(Overflow.DropLines, 2)]
    [InlineData(Overflow.Ellipsis, 2)]
    public void WhatDoesNotFitIsShownOrCut(Overflow overflow, int count)
    {
        var lines = Lines("one two three four five six", 120, style with { Overflow = overflow }, 60);
        Assert.Equal(count, lines.Length);
        Assert.Equal(overflow == Overflow.Ellipsis, lines[^1].EndsWith('…'));
    }

    [Fact]
    public void TagsChangeSizeColourAndWeightUntilTheyEnd()
    {
        var typesetter = CanvasScreen.Typesetter;
        var runs = typesetter.Set("a<color=#ff0000>b<size=40>c</size></color><color=green>d</color> <x> 1 < 2", style).Lines[0];
        Assert.Equal("abcd <x> 1 < 2", runs.Text);
        Assert.Equal([null, new(255, 0, 0), new(255, 0, 0), new(0, 128, 0), null], runs.Runs.Select(run => run.Color));
        Assert.True(typesetter.Measure("<b>wide</b>", style).X > typesetter.Measure("wide", style).X);
        Assert.Equal(typesetter.Measure("<b>x</b>", style with { Markup = false }).X, typesetter.Measure("<b>x", style with { Markup = false }).X + typesetter.Measure("</b>", style with { Markup = false }).X, .5f);
    }

    [Theory]
    [InlineData("سلام دوستان")]
    [InlineData("گاو و گوسفند")]
    public void LettersThatWereJoinedBeforeLookTheSame(string text) => Assert.Equal(
        CanvasScreen.Typesetter.Measure(text, style).X,
        CanvasScreen.Typesetter.Measure(engine.core.localization.utilities.Utilities.Persian(text)!, style).X, .5f);

    [Fact]
    public void AWholeTextFitsTheWidthThatWasMeasured()
    {
        var typesetter = CanvasScreen.Typesetter;
        foreach (string text in new[] { "Hello there", "Пирог с тыквой", "سلام دوستان", "パンを焼く" })
            Assert.Single(typesetter.Set(text, style, typesetter.Measure(text, style)).Lines);
    }

    [Theory]
    [InlineData("abc", "0 1 2 3")]
    [InlineData("ﻡﻼﺳ", "0 1 2 3")] // joined before, so it stands as it shall be seen
    [InlineData("سلام", "4 3 2 1 0")] // the caret walks to the left
    [InlineData("نان 250", "4 5 6 7 3 2 1 0")]
    public void CaretsStandInReadingOrder(string text, string order)
    {
        var carets = CanvasScreen.Typesetter.Set(text, style with { Markup = false }).Carets;
        var places = Enumerable.Range(0, text.Length + 1).OrderBy(i => carets.At(i).Place.X).ToArray();
        Assert.Equal(order, string.Join(" ", places));
        for (int i = 0; i <= text.Length; i++) Assert.Equal(carets.At(i).Place.X, carets.At(carets.Nearest(carets.At(i).Place)).Place.X);
    }

    [Fact]
    public void ABubbleIsAsLargeAsItsTextAndWrapsAtItsLimit()
    {
        var typesetter = CanvasScreen.Typesetter;
        var bubble = new Picture { Layout = new(Flow.Row) { Padding = new(13, 13, 13, 18), SizesChildren = true, FillsWidth = true, FillsHeight = true, FitsWidth = true, FitsHeight = true } };
        var label = bubble.Add(new Label(typesetter, "Ready", style));
        var word = typesetter.Measure("Ready", style);
        Assert.Equal(word.X + 26, bubble.Width, .01f);
        Assert.Equal(word.Y + 31, bubble.Height, .01f);

        label.Text = "The bread will be ready in four minutes and twenty seconds";
        Assert.Single(label.Lines.Lines);
        bubble.PreferredWidth = 360;
        Assert.Equal((360, 334), (bubble.Width, label.Width));
        Assert.Equal(2, label.Lines.Lines.Count);
        Assert.Equal(2 * word.Y + 31, bubble.Height, .01f);
        Assert.Equal(2.5f, label.WorldPosition.Y, .01f); // the foot is wider than the head
    }

    [Fact]
    public void TextsInVisualOrderStayAsTheyAre()
    {
        const string joined = "\uFEE1\uFEFC\uFEB3"; // "سلام" in its joined forms, from left to right
        var typesetter = CanvasScreen.Typesetter;
        var logical = typesetter.Measure("سلام", style).X;
        Assert.Equal(logical, typesetter.Measure(joined, style with { VisualOrder = true }).X, logical * .05f);
    }
}
