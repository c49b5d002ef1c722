/*
 * Checks the small window controls: stepper, hold bar, counter, badge, state view, film offer and
 * screen frame. Most tests first put named elements under the shared root and then build the
 * control around it, since the control receives just the root and has to find its parts there.
 * Clicks, holds and passing time come from ControlGame, and results are read from the elements
 * themselves.
 */
using engine.core.managers.ads;
using engine.core.ui.controls.parts;
using engine.core.ui.layout;
using engine.core.ui.utils;

namespace larkmoor.tests;

/// <summary>The small pieces of windows, made around their elements as a layout does it.</summary>
public sealed class SmallControlTests : IDisposable
{
    private readonly ControlGame game = new(withFonts: true);
    private readonly IZephObject root = ControlGame.Element("root", 200, 40);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The name is what a control finds the part by, and x is where a test must click to hit it.
    /// </summary>
    private IZephObject Part(string name, float x = 0)
    {
        var part = ControlGame.Element(name, 40, 40);
        root.addChild(part);
        part.setPosition(x, 0, 0);
        return part;
    }

    private ITextFieldZephObject Text(string name = "Text")
    {
        var text = GameContext.gameObjectProvider.createUITextField(name, new TextFormat(20, "TAHOMA.ttf", 4, "#FFFFFF"));
        root.addChild(text);
        return text;
    }

    [Fact]
    public void ANumberStaysWithinItsBounds()
    {
        // Setting the range reports 1, two clicks report 2 and 3, and the third click reports
        // nothing because the plus button is gone at the maximum. Narrowing the range to 2 pulls
        // the value back and reports that too.
        var (plus, minus, text) = (Part("ButtonPlus", 80), Part("ButtonMinus", -80), Text());
        var stepper = new Stepper(root);
        List<int> chosen = [];
        stepper.onChanged += chosen.Add;
        stepper.setRange(1, 3);
        game.Click(80, 0);
        game.Click(80, 0);
        game.Click(80, 0);
        Assert.Equal(("3", false, true), (text.text, plus.active, minus.active));
        stepper.setRange(1, 2); // something was used up meanwhile
        Assert.Equal([1, 2, 3, 2], chosen);
    }

    [Fact]
    public void ABarActsOnlyWhenItWasHeldToItsEnd()
    {
        var filler = Part("Filler", 500);
        int acts = 0;
        var bar = new HoldBar(root);
        bar.setup(null, 1, () => acts++);
        game.PointAt(0, 0);
        game.Press();
        // Half of the one-second hold fills about half of the filler's width of 40, hence 15 to
        // 25.
        game.Game.Run(0.5);
        Assert.InRange(filler.width, 15, 25);
        game.Release();
        game.Game.Run(2);
        Assert.Equal((0, 0), (acts, filler.width));
        game.Press();
        // Held three times as long as needed, the bar still acts once and empties itself without a
        // release.
        game.Game.Run(3);
        Assert.Equal((1, 0), (acts, filler.width));
    }

    [Fact]
    public void ACounterRunsToTheLatestNumber()
    {
        var text = Text();
        var counter = new Counter(root);
        // The first number appears at once, having nothing to run from; later ones are approached
        // over time. The 50 arrives while the run to 200 is under way and must replace that
        // target.
        counter.show(100);
        Assert.Equal("100", text.text);
        counter.show(200);
        game.Game.Run(0.2);
        Assert.InRange(int.Parse(text.text), 101, 199);
        counter.show(50);
        game.Game.Run(1);
        Assert.Equal("50", text.text);
    }

    [Theory]
    [InlineData(0, false, "")]
    [InlineData(7, true, "7")]
    [InlineData(250, true, "99+")]
    public void ABadgeShowsWhatWaits(int count, bool isShown, string expected)
    {
        var text = Text();
        var badge = new Badge(root);
        badge.show(count);
        Assert.Equal((isShown, expected), (badge.active, text.text));
    }

    [Fact]
    public void EachStateShowsItsOwnElements()
    {
        var (buy, timer, title) = (Part("buy"), Part("timer"), Part("title"));
        // The title belongs to two states, so hiding the elements of the other states must not
        // hide it. An empty list hides everything.
        var view = new StateView<string>(("new", [buy, title]), ("waiting", [timer, title]), ("gone", []));
        bool[] shown(string state)
        {
            view.show(state);
            return [buy.active, timer.active, title.active];
        }
        Assert.Equal([true, false, true], shown("new"));
        Assert.Equal([false, true, true], shown("waiting"));
        Assert.Equal([false, false, false], shown("gone"));
    }

    /// <summary>Films need time, in which the thing may go; and a window that closes takes what nobody took.</summary>
    [Theory]
    [InlineData("film", "with film")]
    [InlineData("film again", "with film")]
    [InlineData("film close", "with film")]
    [InlineData("close film", "plain")]
    [InlineData("fail close", "plain")]
    [InlineData("gone film close", "")]
    public void AnOfferIsTakenOnce(string steps, string expected)
    {
        var films = new Films();
        GameContext.gameManager = new GameManager { rewardedVideoManager = films };
        List<string> taken = [];
        bool isThere = true;
        // canTake reads the variable when it is asked, so "gone" takes effect although the film
        // was already running: its end then gives nothing, and neither does closing.
        var offer = new OfferVideo("gift", withFilm => taken.Add(withFilm ? "with film" : "plain")) { canTake = () => isThere };
        offer.watch();
        foreach (string step in steps.Split(' '))
        {
            switch (step)
            {
                case "close":
                    offer.takePlain();
                    break;
                case "gone":
                    isThere = false;
                    break;
                case "again":
                    offer.watch();
                    // Whether or not the second watch starts a new film, a successful end is
                    // reported again, and the offer must still be taken once.
                    films.End!(true);
                    break;
                default:
                    // Serves both "film", which ends as seen, and "fail", which does not. After a
                    // failure the offer stays open, so closing still takes it plain.
                    films.End!(step == "film");
                    break;
            }
        }
        Assert.Equal(expected, string.Join(", ", taken));
        Assert.False(offer.isFilmOffered);
    }

    [Fact]
    public void AFrameMeetsInTheMiddleOfAnyScreen()
    {
        var layout = ControlGame.Element("layout", 1280, 720);
        root.addChild(layout);
        IZephObject[] pieces = [.. Enumerable.Range(0, 5).Select(number => ControlGame.Element($"{number}", 300, 100))];
        foreach (var piece in pieces)
            layout.addChild(piece);
        pieces[4].setPosition(480, 300, 0); // 10 from both edges
        // The four pieces become quarters of the screen, each half its width and keeping a height
        // of 100, which puts their centres at 360 - 50 = 310. A pin without an element must be
        // tolerated.
        var frame = new ScreenFrame(layout).around(pieces[0], pieces[1], pieces[2], pieces[3])
            .pin(pieces[4], ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner)
            .pin(null, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.TopCorner, 0, 0);
        foreach (int width in new[] { 1280, 2000 })
        {
            GameContext.resolutionProvider = new PlainScreen(width, 720);
            frame.align();
            Assert.Equal((-width / 4f, 310, width / 2f), (pieces[0].x, pieces[0].y, pieces[0].width));
            Assert.Equal((width / 4f, -310, width / 2f), (pieces[3].x, pieces[3].y, pieces[3].width));
            // The pinned piece keeps its margin on the wider screen: half its width, 150, plus 10
            // makes 160, so x is 480 at 1280 and 840 at 2000.
            Assert.Equal((width / 2f - 160, 300), (pieces[4].x, pieces[4].y));
        }
    }

    private sealed class Films : RewardedVideoManager
    {
        public Action<bool>? End { get; private set; }
        public override bool isAnyAdvAvailable => true;

        /// <summary>
        /// Keeps the callbacks instead of showing a film, so the test decides when it ends and how.
        /// onNothing is not called.
        /// </summary>
        public override void viewAd(string trigger, Action? onSuccess, Action? onFail, int targetId = -1, Action? onNothing = null) =>
            End = isSeen => (isSeen ? onSuccess : onFail)?.Invoke();

        public override void loadState(GameAction action)
        {
        }
    }
}
