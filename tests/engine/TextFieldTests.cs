using tamvik;

namespace larkmoor.tests;

[Collection("texts")] // one after the other, since they share their fonts
public class TextFieldTests
{
    readonly CanvasScreen screen = new(CanvasScreen.Typesetter);
    readonly TextField field;

    public TextFieldTests()
    {
        field = screen.Canvas.Add(new TextField(CanvasScreen.Typesetter, "", new() { Font = "TAHOMA.ttf", Align = new(0, 1) }) { Size = new(200, 100) });
        field.Changed += text => screen.Log.Add($"changed {text}");
        field.Submitted += text => screen.Log.Add($"submitted {text}");
        screen.Click(0, 0);
    }

    [Fact]
    public void TypingGoesWhereTheCaretIs()
    {
        screen.Type("wheat");
        screen.Key(Key.Left);
        screen.Key(Key.Left);
        screen.Key(Key.Backspace);
        screen.Type("EE");
        Assert.Equal("whEEat", field.Text);
        screen.Key(Key.Home, shift: true);
        screen.Type("gr");
        Assert.Equal(("grat", 2), (field.Text, field.Caret));
        Assert.Equal("changed wheat, changed what, changed whEEat, changed grat", screen.Heard());
        screen.Key(Key.Enter);
        Assert.Equal("submitted grat", screen.Heard());
        Assert.False(screen.Router.Take(new(InputKind.Text) { Text = "x" }));
    }

    [Fact]
    public void LinesOfAnotherSystemCanBeWrittenOn()
    {
        field.MultiLine = true;
        field.Text = "wheat\r\nrye";
        screen.Key(Key.End, control: true);
        screen.Type("!");
        Assert.Equal("wheat\r\nrye!", field.Text);
    }

    [Fact]
    public void WhoeverHearsOfALineCanLetThePlayerWriteTheNext()
    {
        field.Submitted += _ =>
        {
            field.Text = "";
            screen.Router.Focus = field;
        };
        screen.Type("one");
        screen.Key(Key.Enter);
        screen.Type("two");
        Assert.Equal(("two", true), (field.Text, field.Focused));
    }

    /// <summary>Escape closes the window around a field in which nothing was written.</summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("x", true)]
    public void EscapeIsTakenByWhoHasSomethingToTakeBack(string written, bool isTaken)
    {
        screen.Type(written);
        Assert.Equal(isTaken, screen.Router.Take(new(InputKind.KeyDown) { Key = Key.Escape }));
        Assert.False(field.Focused);
    }

    [Fact]
    public void EscapeBringsBackWhatNobodyCouldTypeHere()
    {
        screen.Router.Focus = null;
        (field.Text, field.CharacterLimit) = ("wheat\r\nrye", 5);
        screen.Router.Focus = field;
        screen.Key(Key.Backspace);
        screen.Key(Key.Escape);
        Assert.Equal("wheat\r\nrye", field.Text);
    }

    /// <summary>Something came up while the player wrote, and Escape is meant for that.</summary>
    [Fact]
    public void EscapeTakesNothingOfWhatIsKept()
    {
        screen.Type("one two");
        screen.Key(Key.Home);
        field.Keep();
        Assert.Equal((0, true), (field.Caret, field.Focused));
        screen.Type("zero ");
        screen.Key(Key.Escape);
        Assert.Equal(("zero one two", false), (field.Text, field.Focused));
    }

    [Fact]
    public void AWholeDocumentIsPastedAtOnce()
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        screen.Type(new('x', 100_000));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 200_000_000);
        Assert.Equal(100_000, field.Text.Length);
    }

    [Fact]
    public void TheClipboardTakesAndGives()
    {
        screen.Type("one two");
        screen.Key(Key.Left, shift: true, control: true);
        screen.Key(Key.X, control: true);
        Assert.Equal(("one ", "two"), (field.Text, screen.Host.Clipboard));
        screen.Host.Clipboard = "three\r\nfour\tfive";
        screen.Key(Key.V, control: true);
        Assert.Equal("one three four five", field.Text);
        screen.Key(Key.A, control: true);
        field.Password = true;
        screen.Key(Key.C, control: true);
        Assert.Equal("three\r\nfour\tfive", screen.Host.Clipboard); // nobody copies a password
    }

    [Fact]
    public void OnlyWhatIsAllowedIsWritten()
    {
        field.CharacterLimit = 5;
        field.Validate = (_, _, sign) => char.IsDigit(sign) ? '\0' : char.ToUpperInvariant(sign);
        screen.Type("a1b2c🌾de");
        Assert.Equal("ABC🌾", field.Text); // the ear of wheat takes two characters and stays whole
        screen.Key(Key.Backspace);
        Assert.Equal("ABC", field.Text);
        field.Accepts = text => !text.EndsWith("C🌾");
        screen.Type("🌾d");
        Assert.Equal("ABCD", field.Text);
        field.ReadOnly = true;
        screen.Type("x");
        screen.Key(Key.Backspace);
        Assert.Equal("ABCD", field.Text);
    }

    [Fact]
    public void ComposedLettersAreNoTextUntilTheyAreDecided()
    {
        screen.Type("ab");
        screen.Key(Key.Left);
        screen.Router.Take(new(InputKind.Composing) { Text = "にほ", Caret = 2 });
        screen.Key(Key.Backspace); // belongs to the one who composes
        Assert.Equal("ab", field.Text);
        screen.Router.Take(new(InputKind.Composing));
        screen.Type("日本");
        Assert.Equal("a日本b", field.Text);
        screen.Router.Take(new(InputKind.Composing) { Text = "ご", Caret = 1 });
        screen.Click(500, 0); // who goes elsewhere has decided
        Assert.Equal(("a日本ごb", false), (field.Text, screen.Host.Writing));
    }

    [Fact]
    public void LinesAreWalkedUpAndDown()
    {
        field.MultiLine = true;
        screen.Type("first line");
        screen.Key(Key.Enter);
        screen.Type("second");
        screen.Key(Key.Up);
        screen.Key(Key.End);
        Assert.Equal(10, field.Caret);
        screen.Key(Key.Down);
        Assert.Equal(17, field.Caret);
        screen.Key(Key.Home);
        Assert.Equal(11, field.Caret);
        screen.Key(Key.Delete, control: true);
        Assert.Equal("first line\n", field.Text);
        screen.Key(Key.Escape); // brings back what was there before
        Assert.Equal(("", false), (field.Text, field.Focused));
    }

    [Fact]
    public void ThePointerSelects()
    {
        screen.Type("Sunflowers");
        screen.Do(InputKind.PointerDown, -99, 40);
        Assert.Equal(0, field.Caret);
        screen.Do(InputKind.PointerMove, 90, 40);
        Assert.Equal((10, 0), (field.Caret, field.Anchor));
        screen.Do(InputKind.PointerUp, 90, 40);
        screen.Heard();
        screen.Click(500, 0);
        Assert.Equal("submitted Sunflowers", screen.Heard());
        Assert.False(screen.Host.Writing);
    }

    [Fact]
    public void AFieldThatIsGoneGetsNoLetters()
    {
        screen.Type("a");
        field.Parent!.Active = false;
        screen.Run(.1f);
        Assert.False(field.Focused);
    }
}
