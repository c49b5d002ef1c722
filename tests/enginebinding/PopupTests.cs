/*
 * Checks text popups, the developer's figures and floating notifications on a simulated screen.
 * Tests place controls, move the pointer, click and run frames for some seconds, then read the
 * result from the children of the popups or statics layer. Layout supplies the backgrounds that
 * views ask for by name. Coordinates start in the middle of a 1280 by 720 area with y growing
 * upwards, so the right edge is at x 640 and the top at y 360.
 */
using engine.core.ui.controls.popupnotifications;
using engine.core.ui.utils;
using larkmoor.ui.controls.popups;

namespace larkmoor.tests;

public sealed class PopupTests : IDisposable
{
    private readonly DisplayScreen screen = new(Layout);

    public PopupTests() => GameContext.popupsController = LarkmoorPopupsController.instance;

    public void Dispose() => screen.Dispose();

    /// <summary>A background with whatever texts the views look for.</summary>
    private static IZephObject Layout(string name)
    {
        var made = GameContext.gameObjectProvider;
        var layout = made.createUIEmpty(name);
        string[] texts = name == "UIPopupTextView" ? ["TitleText", "DescriptionText", "CenteredDescriptionText"] : ["TextField"];
        var back = made.createUIEmpty(name == "UIPopupTextView" ? "Background" : "back");
        layout.addChild(back);
        foreach (string text in texts)
            back.addChild(made.createUITextField(text, new TextFormat(20, null, (int)Align.MiddleCenter, "#000000")));
        return layout;
    }

    /// <summary>
    /// The last child is the one added last; null means that no popup is there.
    /// </summary>
    private static IZephObject? Bubble => UIContext.popups.children.Count == 0 ? null : UIContext.popups.children[^1];

    [Fact]
    public void ATextComesAfterItsDelayFitsAtOnceAndStaysOnTheScreen()
    {
        // The popup gets a lambda over this variable, so assigning to it later changes what the
        // popup shows.
        string text = "iiiii";
        var control = screen.Control("control", 600, 0);
        GameContext.popupsController.creatPopupText(control, () => text, Align.Top, true, .5f).attachPopup(null);
        screen.Point(635, 0);
        screen.Run(.4);
        // After 0.4 of the 0.5 seconds the popup already exists, but waits far off the screen at y
        // 5000.
        Assert.Equal(5000, Bubble!.y);
        screen.Point(0, 0); // leaves before it was there
        Assert.Null(Bubble);
        screen.Point(635, 0);
        screen.Run(.4);
        Assert.Equal(5000, Bubble!.y);
        screen.Run(.3);
        var back = Bubble.findChildByName("back")!;
        Assert.Equal(640 - 1.5f * 2 - back.width / 2, Bubble.x, 2f); // pushed back from the right edge
        Assert.Equal(40 + back.height / 2, Bubble.y, 1f);

        var (width, height) = (back.width, back.height);
        text = "WWWWW"; // as many letters, but wider ones
        // The text is asked for again while the popup is up, and this run leaves time for that. As
        // both texts have five letters, the growth shows that the width follows the glyphs and not
        // the length.
        screen.Run(1.2);
        Assert.True(back.width > width + 20);
        text = "A text that is far too long for one line, and that has to wrap in the very frame in which it comes";
        screen.Run(1.2);
        // From here on the width stops growing and further text adds lines, hence the greater
        // height.
        Assert.Equal(360 + 16, back.width);
        Assert.True(back.height > height + 30);
    }

    [Fact]
    public void WhoeverTapsToReadATextNeitherWaitsNorMovesThePointer()
    {
        var control = screen.Control("control", 0, 0);
        // The delay is a whole second, yet the popup is up after 0.4 seconds in all, because the
        // click calls showAtOnce.
        var text = GameContext.popupsController.creatPopupText(control, () => "What is missing", Align.LowerLeft, false, 1);
        text.attachPopup(null);
        control.onMouseClick += (_, _, _) => text.showAtOnce();
        screen.Point(0, 0);
        screen.Run(.2);
        screen.Click(0, 0);
        screen.Run(.2);
        Assert.True(text.isDisplayed);
        screen.Point(300, 0);
        Assert.Null(Bubble);
    }

    [Fact]
    public void AClickOpensItsPopupAndClosesAllOthers()
    {
        var (first, second, other) = (screen.Control("first", 0, 0), screen.Control("second", 200, 0), screen.Control("other", -200, 0));
        other.onMouseClick += (_, _, _) => { };
        foreach (var control in new[] { first, second })
            GameContext.popupsController.creatUIPopupText(control, control.name, "", false, Align.Bottom, 0).initPopup();
        screen.Click(0, 0);
        screen.Run(.3);
        Assert.Equal("first", Title);
        screen.Click(200, 0);
        screen.Run(.3);
        Assert.Equal("second", Title);
        Assert.Single(UIContext.popups.children);
        // This control has a click handler but no popup, so the click closes the open one and
        // opens none.
        screen.Click(-200, 0);
        Assert.Empty(UIContext.popups.children);
        screen.Click(200, 0);
        screen.Run(.3);
        // A second click on the same control closes its own popup.
        screen.Click(200, 0);
        Assert.Empty(UIContext.popups.children);
    }

    [Fact]
    public void ADeveloperSeesWhatTheGameDoes()
    {
        var figures = new FPSDisplay(GameContext.framesListener);
        screen.Point(-100, 50);
        screen.Run(6);
        // The scale factor is 2 and the middle of the screen lies at 1280, 720. The pointer at
        // -100, 50 is therefore at 1280 - 200 = 1080 and 720 + 100 = 820 in screen pixels, and at
        // -200, 100 from the middle.
        Assert.StartsWith("99.8 ms (10 fps)\nRender Screen: 2560--1440\nScale Screen: 1280--720\nScale factor: 2\nMouse Pos: (1080.00, 820.00, 0.00)\nUI Pos: -200 100\n", figures.text);
        Assert.Contains("UI drag threshold: ", figures.text.Split('\n')[^1]); // there is no map
    }

    private static string Title => ((ITextFieldZephObject)Bubble!.findChildByName("TitleText")!).text;

    [Fact]
    public void NotificationsRiseFadeAndAreUsedAgain()
    {
        var layer = UIContext.staticsGui;
        PopupNotifications.CreateAndShow("+5", 0, 100, null, 0, 2);
        PopupNotifications.CreateAndShow("+5", 50, 100, null, 0, 2);
        PopupNotifications.CreateAndShowSingle("full", 0, 0, null, 0, 2);
        PopupNotifications.CreateAndShowSingle("full", 0, 0, null, 0, 2);
        // Two notes from CreateAndShow plus one from CreateAndShowSingle, which does not show the
        // same text a second time while the first is up.
        Assert.Equal(3, layer.children.Count);
        screen.Run(1);
        Assert.Equal(135, layer.children[0].y, 4f);
        Assert.True(layer.children[0].alpha >= 1);
        screen.Run(1.2);
        // Notes that have ended stay in the layer as inactive children. The next one is taken from
        // the cache, so the cache shrinks to 1 and the layer still has three children.
        Assert.Equal("Count in cache: 2", PopupNotifications.toStringStats());
        Assert.All(layer.children, left => Assert.False(left.active));
        PopupNotifications.CreateAndShow("+6", 0, 100, null, 0, 2);
        Assert.Equal("Count in cache: 1", PopupNotifications.toStringStats());
        Assert.Equal(3, layer.children.Count);
    }

    [Fact]
    public void NotificationsThatComeAtOnceStandOneBeneathTheOther()
    {
        var layer = UIContext.staticsGui;
        foreach (string text in new[] { "Taken: 2", "Taken: 0", "Posted" })
        {
            PopupNotifications.CreateAndShow(text, 0, 100, null, 0, 2);
            screen.Run(.1);
        }
        // Pairs each note with the one made after it: the earlier stands 30 to 50 higher.
        Assert.All(layer.children.Zip(layer.children.Skip(1)), pair => Assert.InRange(pair.First.y - pair.Second.y, 30, 50));
        PopupNotifications.CreateAndShow("Elsewhere", -400, 100, null, 0, 2);
        // Far to the side there is nothing to avoid, so the note keeps the height it was given.
        Assert.Equal(100, layer.children[^1].y);
        screen.Run(3);
        PopupNotifications.CreateAndShow("Taken: 1", 0, 100, null, 0, 2);
        // The earlier notes have ended after three seconds and no longer push a new one down.
        // Single also proves that no other is active.
        Assert.Equal(100, layer.children.Single(shown => shown.active).y);
    }

    [Theory]
    [InlineData(5000, 0)]
    [InlineData(-5000, 300)]
    [InlineData(0, 5000)]
    [InlineData(0, -5000)]
    public void NotificationsAtTheEdgeCanBeReadInFull(float x, float y)
    {
        PopupNotifications.CreateAndShow("Nobody can walk there, or anywhere near.", x, y, null, 0, 2);
        PopupNotifications.CreateAndShow("Nor can you.", x, y, null, 0, 2);
        var shown = UIContext.staticsGui.children;
        // Both were asked for at the same point, so besides being pulled onto the screen they must
        // be kept apart.
        Assert.True(Math.Abs(shown[^1].y - shown[^2].y) >= 30);
        isInside();
        // Looks again near the end of their two seconds, since notes rise meanwhile and might
        // leave the screen at the top.
        screen.Run(1.9);
        isInside();

        void isInside() => Assert.All(shown.TakeLast(2), one =>
        {
            Assert.InRange(Math.Abs(one.x), 0, 640 - 50);
            Assert.InRange(one.y, -360 + 15, 360 - 10);
        });
    }
}
