/*
 * Tests the controls through simulated pointer, key and frame events, so hit testing and event
 * routing take part as well. Each test builds a control from plain elements, uses it through
 * ControlGame and compares what it shows with the callbacks collected in the heard list. Order
 * matters in that list: the assertions check which events came, how often and in what sequence.
 */
using engine.core.ui.controls;
using engine.core.ui.utils;
using tamvik;

namespace larkmoor.tests;

/// <summary>Boxes, switches and buttons, used with a real pointer.</summary>
public sealed class ControlTests : IDisposable
{
    private readonly ControlGame game = new(withFonts: true);
    private readonly List<object> heard = [];

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Gives the root named children of its own size, as the controls find their parts by name.
    /// Element first puts a child on the gui layer, so it is moved under the root and then set to
    /// the middle.
    /// </summary>
    private static IZephObject With(IZephObject root, params string[] children)
    {
        foreach (string name in children)
        {
            var child = ControlGame.Element(name, root.width, root.height);
            root.addChild(child);
            child.setPosition(0, 0, 0);
        }
        return root;
    }

    [Fact]
    public void ABoxIsCheckedByAWholeClickOnly()
    {
        // The highlight's strength tells the state: 0.3 under the pointer, as passed in here, 0.5
        // while pressed and 0.9 once checked with the pointer still on it.
        var box = new Checkbox(With(ControlGame.Element(), "Highlight", "Mark"), false, 0.3f);
        box.onValueChanged += value => heard.Add(value);
        game.PointAt(0, 0);
        Assert.Equal((true, 0.3f, false), (box.Highlight.active, box.Highlight.alpha, box.Mark.active));
        game.Press();
        Assert.Equal(0.5f, box.Highlight.alpha);
        // Leaving before the release cancels the click, so the value stays false and the highlight
        // goes.
        game.PointAt(300, 0);
        game.Release();
        Assert.Equal((false, false), (box.value, box.Highlight.active));
        game.Click(0, 0);
        Assert.Equal((true, 0.9f, true), (box.value, box.Highlight.alpha, box.Mark.active));
        // Setting the value it already has is not announced; only the click is heard.
        box.value = true;
        Assert.Equal([true], heard);
    }

    [Fact]
    public void ASwitchShowsOneSideAndTellsOfEachTurn()
    {
        var root = With(ControlGame.Element(), "SwitchOn", "SwitchOff");
        var control = new SwitchControl(root, true);
        control.onStateChanged += state => heard.Add(state);
        game.Click(0, 0);
        game.Click(0, 0);
        // The two clicks have brought the switch back to true, so this call changes nothing and is
        // silent. The next one does change it and is heard, although it comes from code.
        control.setState(true);
        control.setState(false);
        Assert.Equal([false, true, false], heard);
        Assert.Equal((false, true), (root.findChildByName("SwitchOn")!.active, root.findChildByName("SwitchOff")!.active));
        // An element without the two named sides is refused at construction.
        Assert.Throws<ArgumentException>(() => new SwitchControl(ControlGame.Element(), true));
    }

    [Theory]
    [InlineData(0.5, 1)]
    [InlineData(0.65, 2)]
    [InlineData(1.2, 3)] // 0.6, then 0.55 more
    [InlineData(20, 50)] // until it may not go on
    public void AHeldButtonGoesOnFasterAndStopsAtTheEnd(double seconds, int value)
    {
        int number = 0;
        var (plus, minus, full) = (ControlGame.Element("plus"), ControlGame.Element("minus"), ControlGame.Element("full"));
        minus.x = 300;
        var control = new PlusMinusHoldControl(plus, minus, full);
        // The first two functions say whether a step up or down is still allowed; the third
        // receives a signed step, so minus lowers the number through the same function.
        control.setupCallbacks(() => number < 50, () => number > 0, step => number += step);
        Assert.Equal((true, false), (control.plusActive, control.minusActive));
        game.PointAt(0, 0);
        game.Press();
        // Steps of 0.01 s are far shorter than the pauses between repeats, so a long frame cannot
        // blur the count.
        for (double time = 0; time < seconds; time += 0.01)
            game.Game.Frame(0.01f);
        Assert.Equal(value, number);
        // At 50 plus gives way to the full sign, while minus stays available.
        Assert.Equal((number < 50, true, number == 50), (control.plusActive, control.minusActive, full.active));
        game.Release();
        // Three more seconds after the release must add nothing, or the single step down below
        // would not end at value - 1.
        game.Game.Run(3);
        game.Click(300, 0);
        Assert.Equal(value - 1, number);
    }

    [Fact]
    public void AHintShowsWhileNothingIsTypedOrAboutToBe()
    {
        var field = GameContext.gameObjectProvider.createUITextField("field", new TextFormat());
        (field.width, field.height) = (200, 40);
        UIContext.gui.addChild(field);
        var (hint, clear) = (ControlGame.Element("hint", 10, 10), ControlGame.Element("clear", 40, 40));
        clear.x = 200;
        // The hint lies over the field and would otherwise take the pointer from it.
        hint.mouseEnabled = false;
        // The last argument limits the length, which is why "carrots" arrives as "carro".
        var input = new TextInput(field, hint, clear, 5);
        input.onValueChanged += text => heard.Add(text);
        input.onEnter += text => heard.Add("enter " + text);
        input.onClear += () => heard.Add("clear");
        (bool, bool) seen() => (hint.active, clear.active);

        Assert.Equal((true, false), seen());
        // Clicks at 80 are meant for the field, at 200 for the clear button and at 300 for
        // neither.
        game.Click(80, 0);
        // Entering the field hides the hint before anything is typed; the clear button waits for
        // text.
        Assert.Equal((false, false), seen());
        game.Type("carrots");
        Assert.Equal((false, true), seen());
        game.Key(Key.Enter);
        game.Click(200, 0);
        Assert.Equal((true, false), seen());
        // Typing is told once, and clearing is told by onClear alone, without a value change to an
        // empty text.
        Assert.Equal(["carro", "enter carro", "clear"], heard);

        heard.Clear();
        input.text = "wheat";
        game.Click(80, 0);
        game.Type("!");
        game.Key(Key.Escape); // the player has changed his mind
        Assert.Equal("wheat", input.text);
        game.Click(80, 0);
        game.Click(300, 0); // or has something else to do
        // Neither Escape nor a click elsewhere counts as an enter.
        Assert.DoesNotContain("enter wheat", heard);
        input.enabled = false;
        // A disabled input shows neither hint nor button. The text is kept, so enabling it brings
        // back the clear button and not the hint.
        Assert.Equal((false, (false, false)), (field.input, seen()));
        input.enabled = true;
        Assert.Equal((true, (false, true)), (field.input, seen()));
    }

    /// <summary>
    /// The extension may be given or left out. A path is built for unknown names too, so only
    /// hasCursor tells whether a picture exists.
    /// </summary>
    [Theory]
    [InlineData("hand", "cursor_icons_pack/cursor_hand.png", true)]
    [InlineData("hand.png", "cursor_icons_pack/cursor_hand.png", true)]
    [InlineData("foot", "cursor_icons_pack/cursor_foot.png", false)]
    public void CursorsHaveTheirPictures(string name, string path, bool isKnown)
    {
        Assert.Equal(path, PredefinedActionCursors.getPath(name));
        Assert.Equal(isKnown, PredefinedActionCursors.hasCursor(name));
        // Counts distinct names, so a new cursor changes this number while a repeated one does
        // not.
        Assert.Equal(40, PredefinedActionCursors.tamvikIconNames.Distinct().Count());
    }
}
