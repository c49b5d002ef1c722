/*
 * Tests ProgressBar, ProgressBarBase and MultipartTextField on small trees of elements. Under and
 * Text build the children, and the controls get only the root, so the children's names must be the
 * ones that a control looks for. ProgressBarBase is animated and needs game time to pass before
 * its final width can be checked.
 */
using engine.core.localization;
using engine.core.ui.controls;
using engine.core.ui.utils;

namespace larkmoor.tests;

/// <summary>Bars that fill and lines of several texts.</summary>
public sealed class ProgressTests : IDisposable
{
    private readonly ControlGame game = new(withFonts: true);

    public void Dispose() => game.Dispose();

    private static IZephObject Under(IZephObject root, string name, float width = 100)
    {
        var child = ControlGame.Element(name, width, 20);
        root.addChild(child);
        child.setPosition(0, 0, 0);
        return child;
    }

    private static ITextFieldZephObject Text(IZephObject root, string name)
    {
        var field = GameContext.gameObjectProvider.createUITextField(name, new TextFormat(20, "TAHOMA.ttf", 4, "#FFFFFF"));
        root.addChild(field);
        return field;
    }

    [Theory]
    [InlineData(50, 100)]
    [InlineData(150, 200)]
    [InlineData(-5, 0)]
    public void ABarIsAsLongAsItsValueLiesInItsRange(long value, float length)
    {
        var root = ControlGame.Element();
        var (bar, back) = (Under(root, "ProgressBar"), Under(root, "Background", 220));
        var progress = new ProgressBar(root);
        // A border of 10 on either side of a background 220 wide leaves 200 for the full bar.
        progress.setBorders(10);
        progress.setProgress(value);
        // A new range keeps the length already shown: 50 filled half of 200 before, and the bar is
        // still 100 long. Values outside the range were cut, so 150 gives 200 and -5 gives 0.
        progress.setRange(0, 10);
        Assert.Equal((length, back.x + 10), (bar.width, bar.x));
        // Two borders of 110 would use up the whole 220, and a range from 3 to 3 has no length, so
        // both are refused. The 5 of 10 below still gives 100, which shows that the refused calls
        // changed nothing.
        Assert.Throws<ArgumentException>(() => progress.setBorders(110));
        Assert.Throws<ArgumentException>(() => progress.setRange(3, 3));
        progress.setProgress(5);
        Assert.Equal(100, bar.width);
    }

    [Fact]
    public void AFillerGrowsFromTheLeftToTheLatestNumbers()
    {
        GameContext.text = new Texts();
        var root = ControlGame.Element();
        var (filler, text) = (Under(root, "Filler", 200), Text(root, "TextProgress"));
        Under(root, "ImageAnchor");
        List<string> heard = [];
        var bar = new ProgressBarBase(root, numbersToShortForm: true);
        // The filler's x is its middle, so half the width is taken off to get the left end, which
        // has to stay at -100 as the filler grows.
        float left() => filler.x - filler.width / 2;

        Assert.Equal(0, filler.width);
        bar.init(5000, 20000);
        // init jumps to its value without animation: 5000 of 20000 is a quarter of 200, so 50.
        Assert.Equal(("5K/20K", 50, -100), (text.text, filler.width, left()));
        bar.updateProgress(10000, 20000, () => heard.Add("first"));
        game.Game.Run(0.2);
        Assert.InRange(filler.width, 51, 99);
        bar.updateProgress(15000, 20000, () => heard.Add("second"));
        bar.updateProgress(15000, 20000, () => heard.Add("third"));
        game.Game.Run(1);
        Assert.Equal(("15K/20K", 150, -100), (text.text, filler.width, left()));
        // "first" was replaced before it got to its end, and "third" asked for numbers already
        // under way, so neither is called.
        Assert.Equal(["second"], heard);
        // Without a total the bar is full and shows just the number.
        bar.init(7);
        Assert.Equal(("7", 200, 0), (text.text, filler.width, filler.x));
        bar.init(1, 1000); // the first bit is a round drop at the left end
        // A thousandth of 200 would be 0.2 wide, so the width is raised to the filler's height.
        // Zero is the exception and stays 0.
        Assert.Equal((filler.height, -100), (filler.width, left()));
        bar.init(0, 1000);
        Assert.Equal(0, filler.width);
    }

    [Theory]
    [InlineData(Align.MiddleCenter)]
    [InlineData(Align.MiddleLeft)]
    [InlineData(Align.MiddleRight)]
    public void PiecesOfALineStandSideBySide(Align align)
    {
        var parent = ControlGame.Element("parent", 800);
        var root = Under(parent, "line");
        var (first, second, plain) = (Text(root, "TextFieldPart_1"), Text(root, "TextFieldPart_2"), Text(root, "TextSimpleView"));
        var line = new MultipartTextField(root, 2);
        line.setAlign(align);
        line.setText(["Price ", "1200"]);
        line.activateMulti();
        Assert.True(first.width > 20 && second.width > 20);
        Assert.Equal(first.width + second.width, line.width, 0.01);
        // The pieces' x is their left end, so the second begins where the first stops and the pair
        // is centred on the root.
        Assert.Equal((-line.width / 2, first.x + first.width), (first.x, second.x));
        float room = (800 - line.width) / 2;
        Assert.Equal(align == Align.MiddleLeft ? -room : align == Align.MiddleRight ? room : 0, root.x, 0.01);
        // The number of texts must match the number of pieces, while a format asked for beyond
        // them is just null.
        Assert.Throws<ArgumentException>(() => line.setText(["one"]));
        Assert.Null(line.getTextFormat(3));
        line.activateSimple();
        // The simple text replaces the pieces, and the shift made for the alignment is taken back.
        Assert.Equal((false, false, true, 0), (first.active, second.active, plain.active, root.x));
    }

    [Fact]
    public void ANumberThatHasGrownIsWrittenAsLarge()
    {
        var root = ControlGame.Element();
        var (number, _) = (Text(root, "TextFieldPart_1"), Text(root, "TextSimpleView"));
        (number.width, number.height) = (100, 30);
        number.textFormat = new TextFormat(20, "TAHOMA.ttf", 4, "#FFFFFF") { resizeTextForBestFit = true, resizeTextMinSize = 5 };
        var line = new MultipartTextField(root, 1);
        line.setText(["9"]);
        float height = number.boundsMaxSize.y;
        line.setText(["11"]);
        // If the space measured for "9" stayed the limit, best fit would write the wider "11"
        // smaller.
        Assert.Equal(height, number.boundsMaxSize.y, 0.01);
    }

    private sealed class Texts : LocalizationManager
    {
        public override string this[string key] => key == "quantity_n_slash_m" ? "{0}/{1}" : key;
    }
}
