/*
 * Follows windows from the request through loading, opening and closing, and checks what becomes
 * of them when another request, a close or a reload comes in between. The tests drive a
 * WindowGame: Show asks for a window, Deliver hands over layouts that were held back, and Run lets
 * animations pass. Run(0.1) stops in the middle of an opening or closing, and Run(1) gets past it.
 * The results are read from the texts in Heard, whose order matters, and from the manager's state.
 * Shop, Barn and Mail are registered for each test, and other windows where they are needed.
 */
using engine.core.ads;
using engine.core.ads.providers.banners;
using engine.core.ads.wrappers;
using engine.core.ui.windows.bases;
using engine.core.utils.animations;

namespace larkmoor.tests;

public sealed class WindowTests : IDisposable
{
    private readonly WindowGame game = new();

    public WindowTests()
    {
        foreach (string name in (string[])["Shop", "Barn", "Mail"])
            game.Register(name);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Fails unless exactly one window was made, so each use also proves that no second one was
    /// built.
    /// </summary>
    private TestWindow Only => Assert.Single(game.Made);

    /// <summary>
    /// Empties the list after comparing, so the next call sees only what was told since this one.
    /// </summary>
    private void Heard(string expected)
    {
        Assert.Equal(expected, string.Join(", ", game.Heard));
        game.Heard.Clear();
    }

    [Fact]
    public void AWindowIsMadeOnceAndTellsItsLifeInOneOrder()
    {
        game.Show("Shop");
        // The layout is there at once, so all this happens inside Show. Only the opened message
        // has to wait for the animation.
        Heard("Shop starts, Shop preinit, Shop init, Shop before, Shop refresh");
        game.Run(1);
        Heard("Shop opened");

        Only.closeWindow();
        Only.closeWindow(); // clicked twice
        Heard("Shop closing");
        // While it is being hidden the window still counts as open, and the interface takes no
        // input until that is over.
        Assert.True(Only.isOpened);
        Assert.False(UIContext.gameUIScene.enable);
        game.Run(1);
        Heard("Shop gone, all closed, Shop closed");
        Assert.True(UIContext.gameUIScene.enable);

        game.Show("Shop");
        // Preinit and init are missing because the window was kept and is used again.
        Heard("Shop starts, Shop before, Shop refresh");
        Assert.Single(game.Made);
    }

    [Fact]
    public void AWindowIsAsDarkAsThePlaceBehindIt()
    {
        var place = new Place();
        GameContext.uiContext = place;
        foreach (string hour in (string[])["noon", "night", "noon"])
        {
            place.Hour = hour;
            game.Show("Shop");
            // The same window serves all three rounds, so the picture has to be chosen anew at
            // each showing. The way back from night to noon proves that none sticks.
            Assert.Equal((hour + ".png", true), Only.Shadow);
            game.Run(1);
            Only.closeWindow();
            game.Run(1);
        }
    }

    /// <summary>It was meant for the farm as it was, and may know things that are gone.</summary>
    [Fact]
    public void AWindowOnItsWayDoesntComeToTheNextGame()
    {
        game.SlowFiles = true;
        game.Show("Shop");
        // The reload falls between the request and its layout. The layout still arrives, but the
        // window is only told that it is never shown, and the closed message follows so that each
        // start has its end.
        game.Manager.onReload();
        game.Deliver();
        game.Run(1);
        Heard("Shop starts, Shop never shown, Shop closed");
        Assert.False(Only.isOpened);
    }

    /// <summary>The mail comes up by itself, and while it is fetched the player opens the barn. Who then asks for the mail himself has it at once.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatNobodyAskedForLiesOverNothingElse(bool isAskedFor)
    {
        // Barn is built before files become slow, so it can open while Mail is still loading. This
        // also makes it the first in Made.
        game.Manager.preinitWindow("Barn");
        game.SlowFiles = true;
        game.Show("Mail");
        // Marks the request under way as one that gives way: Mail has loaded by the time of the
        // first check, but stays back because Barn is open.
        game.Manager.letOthersPass();
        game.Show("Barn");
        game.Deliver();
        game.Run(1);
        var (barn, mail) = (game.Made[0], game.Made[1]);
        Assert.Equal((false, true), (mail.isOpened, barn.isOpened));

        // If the player asks, Mail opens over Barn and both are open. If not, it comes only once
        // Barn has closed.
        if (isAskedFor) game.Show("Mail");
        else barn.closeWindow();
        game.Run(1);
        Assert.Equal((true, isAskedFor), (mail.isOpened, barn.isOpened));
    }

    private sealed class Place : larkmoor.ui.LarkmoorUIContext
    {
        public string Hour = "";
        /// <summary>
        /// Gives the bare name. The expected picture shows that the ending is added by the code
        /// that uses it.
        /// </summary>
        public override string shadowPicture => Hour;
    }

    [Fact]
    public void AWindowThatClosesWhileItOpensHasBeenOpenFirst()
    {
        game.Show("Shop");
        // The opening animation is still running here, so the close below comes too early.
        game.Run(0.1);
        game.Heard.Clear();
        Only.closeWindow();
        game.Run(2);
        // The opened message isn't skipped, so whoever counts openings and closings stays in
        // balance.
        Heard("Shop opened, Shop closing, Shop gone, all closed, Shop closed");
    }

    [Fact]
    public void WhateverEndsTheHidingTheInterfaceTakesInputAgain()
    {
        game.Show("Shop");
        game.Run(1);
        Only.closeWindow();
        game.Run(0.1);
        // The hiding animation is ended from outside instead of running out. The close must be
        // completed all the same, or the interface would stay without input for good.
        ZephTween.killAllOf(Only.view);
        Assert.False(Only.isOpened);
        Assert.True(UIContext.gameUIScene.enable);
    }

    [Theory]
    [InlineData("loading")]
    [InlineData("open")]
    [InlineData("closing")]
    [InlineData("on closing")]
    [InlineData("gone")]
    [InlineData("closed")]
    public void TheLastRequestIsWhatIsSeen(string when)
    {
        // Two requests in a row, so that the second also has to replace one that may not have been
        // served yet.
        void Ask()
        {
            game.Show("Shop", "apples");
            game.Show("Shop", "pears");
        }
        // Only this case holds the layout back. In the others the first request is served at once.
        game.SlowFiles = when == "loading";
        game.Show("Shop", "corn");
        if (when == "loading")
        {
            Ask();
            game.Deliver();
        }
        game.Run(1);
        // There is no case for loading, because its requests were made before the layout was
        // delivered.
        switch (when)
        {
            case "open":
                Ask();
                break;
            case "closing":
                Only.closeWindow();
                game.Run(0.1);
                Ask();
                break;
            case "on closing":
                // The requests come from inside the window's own closing, when it is neither
                // properly open nor gone.
                Only.Closing = Ask;
                Only.closeWindow();
                break;
            case "gone":
                Only.Gone = Ask;
                Only.closeWindow();
                break;
            case "closed":
                // Here the new requests come from a listener to the closed message, the last thing
                // that a showing tells.
                GameContext.eventManager.OnWindowClosed += (_, _) => Ask();
                Only.closeWindow();
                break;
        }
        game.Run(2);
        Assert.Equal("pears", Only.Content);
        Assert.True(Only.isOpened);
        // One entry only, though Shop was asked for three times: with corn, apples and pears.
        Assert.Equal([Only], game.Manager.openedWindows);
        // Each showing opened and closed once, in turn.
        Assert.Matches("^(Shop starts,Shop opened,Shop closed,)?Shop starts,Shop opened$", string.Join(',', game.Heard.Where(
            heard => heard is "Shop starts" or "Shop opened" or "Shop closed")));
    }

    [Fact]
    public void MessagesThatAreNotSharedOpenSideBySide()
    {
        // A window that isn't cacheable is built anew for each showing, so several messages can be
        // open at the same time.
        game.Register("Message", cacheable: false);
        game.Show("Message", "one");
        game.Run(1);
        // Both requests are made while the first message is just going away, and neither may
        // replace the other.
        game.Made[0].Gone = () =>
        {
            game.Show("Message", "three");
            game.Show("Message", "four");
        };
        game.Made[0].closeWindow();
        game.Show("Message", "two");
        // No time has passed since the first message began to close, and the second doesn't wait
        // for it.
        Assert.True(game.Made[1].isOpened);
        game.Run(2);
        // The contents are sorted by the alphabet, so the order in which the messages opened isn't
        // checked.
        Assert.Equal(["four", "three", "two"], game.Manager.openedWindows.Select(window => ((TestWindow)window).Content!).Order());
    }

    [Fact]
    public void WaitingWindowsComeByPriorityAndOneAtATime()
    {
        foreach (int priority in (int[])[5, 1, 3])
            game.Register($"W{priority}", priority);
        foreach (string name in (string[])["W5", "W1", "W3"])
            game.Show(name);
        // An equal request that still waits isn't added again. Other content makes it a request of
        // its own, so three showings of W3 are waiting after this.
        game.Show("W3"); // the same wish once more
        game.Show("W3", "another");
        game.Show("W3", "third");
        game.Show("Shop");
        Assert.Equal("Shop", game.Manager.activeWindow!.windowName);
        // Shop has the default priority and didn't have to wait. The waiting ones are listed by
        // priority, and W3 by name just once.
        Assert.Equal(["W1", "W3", "W5", "Shop"], game.Manager.openedOrOpeningWindowNames);
        game.Manager.startDisplayingWindows();
        List<string> seen = [];
        // Closes whatever is active and gives the next one time to come, until nothing is left.
        while (game.Manager.activeWindow is TestWindow open)
        {
            seen.Add(open.windowName + open.Content);
            game.Run(1);
            open.closeWindow();
            game.Run(1);
        }
        // The lowest number comes first, and equal ones come in the order of asking. W3 without an
        // addition is the showing that has no content.
        Assert.Equal(["Shop", "W1", "W3", "W3another", "W3third", "W5"], seen);
    }

    /// <summary>Whether a prize was built before or not, each one that waits is shown.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EachPrizeHasAShowingOfItsOwn(bool isPreloaded)
    {
        game.Register("Prize", 3);
        if (isPreloaded)
            game.Manager.preinitWindow("Prize");
        // Set after the preloading, so a Prize that is already built needs no delivery, and the
        // other one waits for its layout.
        game.SlowFiles = true;
        game.Manager.startDisplayingWindows();
        game.Show("Prize", "one"); // begins to load, or is there
        // The second wish is made at the riskiest moment of each case: during loading here, or
        // while the first showing is closing, as further down.
        if (!isPreloaded)
            game.Show("Prize", "two");
        game.Deliver();
        game.Run(1);
        Assert.Equal("one", Only.Content);
        Only.closeWindow();
        game.Run(0.1);
        if (isPreloaded)
            game.Show("Prize", "two");
        game.Show("Prize", "three");
        List<string?> seen = [];
        // The run before each check gives the next showing time to open. When nothing comes any
        // more, the window stays closed and the loop ends.
        for (game.Run(1); Only.isOpened; game.Run(1))
        {
            seen.Add(Only.Content);
            Only.closeWindow();
            game.Run(1);
        }
        Assert.Equal(["two", "three"], seen);
    }

    [Fact]
    public void ALayoutThatIsMissingIsTriedAgain()
    {
        game.SlowFiles = true;
        game.Show("Shop");
        game.Deliver(well: false);
        Heard("Shop starts, Shop never shown, Shop closed");
        // The failed request must leave the list, or the next one would be taken for a repetition
        // of it.
        Assert.Empty(game.Manager.openedOrOpeningWindowNames);
        game.Show("Shop");
        game.Deliver();
        Assert.True(Only.isOpened);
    }

    [Fact]
    public void AWindowThatCannotOpenHoldsUpNobodyBehindIt()
    {
        game.Register("Prize", 3);
        game.Register("Offer", 5);
        game.SlowFiles = true;
        game.Show("Prize");
        game.Show("Offer");
        game.Manager.startDisplayingWindows();
        // Only what waits at this moment fails, and that is Prize. Offer is requested after the
        // failure, so its layout comes with the second delivery.
        game.Deliver(well: false);
        game.Deliver();
        Assert.Equal("Offer", game.Manager.activeWindow?.windowName);
    }

    [Fact]
    public void AWindowThatIsNoLongerWantedDoesNotComeWhenItHasLoaded()
    {
        game.SlowFiles = true;
        game.Show("Shop");
        // True means that there was something to call off. The second call finds nothing and says
        // so.
        Assert.True(game.Manager.callOffOpening());
        Assert.False(game.Manager.callOffOpening());
        game.Deliver();
        Heard("Shop starts, Shop never shown, Shop closed");
        // Files are still slow and nothing is delivered after this, yet the window opens: the
        // layout that came too late was kept.
        game.Show("Shop");
        game.Provider.closeWindow("Shop");
        // No time passes between the request and the close. Closing ends the opening at once, so
        // the opened message still comes first.
        Heard("Shop starts, Shop preinit, Shop init, Shop before, Shop refresh, Shop opened, Shop closing");
        game.Run(1);
        game.Heard.Clear();
        game.Show("Shop");
        Heard("Shop starts, Shop before, Shop refresh");
    }

    /// <summary>Called off while it loads, closed while it opens or under another one: what advertises in it never stays alone.</summary>
    [Fact]
    public void ABannerIsThereOnlyWithItsWindow()
    {
        bool isShown = false;
        // Replaces the whole manager of WithoutFiles, so the answer for file paths has to be given
        // again beside the banner.
        GameContext.apiManager = new ApiManager
        {
            platform = Stub.Make<IPlatformApiWrapper>(("getFileStaticUrl", (string path) => path), ("ads", Stub.Make<IAdsApiWrapper>(("banner", Stub.Make<IBannerProvider>(
                ("show", (Size _, BannerPosition _) => { isShown = true; }), ("hide", () => { isShown = false; })))))),
        };
        // Put in directly, because Register can make nothing but a TestWindow.
        game.Provider.Makers["Game"] = () => new WithBanner();
        game.SlowFiles = true;
        game.Show("Game");
        game.Manager.callOffOpening();
        game.Deliver();
        game.Run(1);
        Assert.False(isShown);

        game.SlowFiles = false;
        game.Show("Game");
        game.Run(.1);
        game.Provider.closeWindow("Game");
        game.Run(2);
        Assert.False(isShown);

        game.Show("Game");
        game.Run(1);
        // Without this check the others would also pass if the banner never appeared at all.
        Assert.True(isShown);
        game.Show("Shop");
        // Game is closed while Shop lies over it, so when Shop goes too, the banner must not come
        // back.
        game.Provider.closeWindow("Game");
        game.Run(1);
        game.Provider.closeWindow("Shop");
        game.Run(1);
        Assert.False(isShown);
    }

    /// <summary>
    /// The least that a window with a banner needs. The stub for showing it ignores size and
    /// position.
    /// </summary>
    private sealed class WithBanner : AdUIWindow
    {
        public override string windowName => "Game";
        protected override BannerPosition adBannerPosition => default;
        protected override Size adBannerSize { get; } = new(1, 1);

        protected override void initWindowResources()
        {
        }
    }

    [Fact]
    public void PreloadingEndsWhateverBecomesOfTheFilesAndCountsUp()
    {
        // Nothing is registered as Unknown, so preloading has to get past a name that it can't
        // build.
        game.Provider.Preloaded.AddRange(["Shop", "Barn", "Unknown", "Mail"]);
        List<float> bar = [];
        GameContext.eventManager.onGameLoadingState += state => bar.Add(state.percent);
        bool isDone = false;
        game.SlowFiles = true;
        game.Manager.preinitWindows(() => isDone = true);
        game.Manager.preinitWindow("Shop"); // somebody else's wish doesn't count
        game.Show("Barn"); // asked for while it is being preloaded
        game.Deliver();
        Assert.True(isDone);
        // Four names give steps of 5 up to 100, and 100 is told once more. The unknown name counts
        // like the others.
        Assert.Equal([85, 90, 95, 100, 100], bar);
        Assert.Equal(["Barn"], game.Manager.openedWindows.Select(window => window.windowName));
        // Shop and Barn were each asked for twice, but just one window was built for each, and one
        // for Mail.
        Assert.Equal(3, game.Made.Count);
        Assert.Single(game.Heard, "Barn preinit");
    }

    [Fact]
    public void ARefreshDuringARefreshComesAfterIt()
    {
        game.Show("Shop");
        game.Heard.Clear();
        // Allows one refresh from within. Without the count each refresh would ask for another
        // one.
        int left = 1;
        Only.Refreshing = () =>
        {
            if (left-- > 0)
                game.Manager.refreshOpened();
        };
        game.Manager.refreshOpened();
        Heard("Shop refresh, Shop refresh");
    }
}
