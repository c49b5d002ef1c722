/*
 * Checks when Greetings opens the windows announced to it, in a simulated game whose clock is
 * moved by game.Run(seconds). A test announces names, lets time pass, closes what has opened and
 * compares `seen`, where the callbacks leave their names in the order they ran. Open also puts a
 * window on WindowsManager's list, and that window holds the next greeting back until CloseAll
 * empties the list. What happens in between, such as a homecoming, a reload or a change of server,
 * decides who comes next.
 */
using engine.core.managers.location;
using engine.core.managers.random;
using engine.core.managers.shop;
using engine.core.ui.managers;
using larkmoor.businesslogic.cheats.controllers;

namespace larkmoor.tests;

public sealed class GreetingTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new object for every row of a theory, so `seen` starts empty each time. Field
    /// initialisers run before the constructor, which already needs the game.
    /// </summary>
    private readonly CommandGame game = new(new FakeNetwork());
    private readonly List<string> seen = [];

    /// <summary>In which the player looks round, and something greets him.</summary>
    private const int Moment = 4;

    /// <summary>
    /// The player starts on his own farm, because greetings wait while sceneOwner is somebody else.
    /// </summary>
    public GreetingTests()
    {
        GameContext.windowsManager = WindowsManager.instance;
        GoTo(game.Manager.userManager.player);
    }

    private void GoTo(GameUser owner) => game.Manager.userManager.sceneOwner = owner;

    public void Dispose() => game.Dispose();

    /// <summary>Also on his first day, and whatever else he opens meanwhile.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(12)]
    public void OneGreetsAndTheOthersWaitUntilThePlayerComesHome(int level)
    {
        game.Manager.userManager.player.level = level;
        Announce("news", "calendar", "contests");
        // The same name again replaces the callback that was waiting. This one leaves no trace in
        // `seen`, so the turn passes to "contests" below.
        Greetings.instance.show("calendar", () => { }); // taken meanwhile, so that it has nothing to show
        game.Run(Moment);
        Assert.Equal(["news"], seen);

        CloseAll();
        game.Run(30);
        // Only 30 seconds after the window was closed this homecoming brings nothing, not even
        // during the 300 seconds that follow. The next one, 330 seconds after closing, does.
        Greetings.instance.comeHome(); // from next door
        game.Run(300);
        Assert.Equal(["news"], seen);

        Greetings.instance.comeHome();
        game.Run(Moment);
        Assert.Equal(["news", "contests"], seen);
    }

    /// <summary>
    /// The first batch gives "news" at either level. From FIRST_LEVEL on, "contest" follows as soon
    /// as it is announced and "season" within 300 seconds of closing it; at level 3 both stay away.
    /// "calendar" was left over from the first batch, and being announced again doesn't bring it
    /// forward.
    /// </summary>
    [Theory]
    [InlineData(3, "news")]
    [InlineData(Greetings.FIRST_LEVEL, "news, contest, season")]
    public void WhatHappensWhileThePlayerPlaysIsToldSoonButNotToBeginners(int level, string told)
    {
        game.Manager.userManager.player.level = level;
        Announce("news", "calendar");
        game.Run(Moment);
        CloseAll();
        game.Run(300);
        Announce("contest", "season", "calendar");
        game.Run(Moment);
        CloseAll();
        game.Run(300);
        Assert.Equal(told, string.Join(", ", seen));
    }

    [Fact]
    public void WhatHasNewsEveryDayLeavesRoomForTheOthers()
    {
        // Day 0 shows "calendar", which was announced first. On day 1 it gives way to "campaign",
        // which hasn't greeted yet, and on day 2 it is first again.
        for (int day = 0; day < 3; day++)
        {
            Announce("calendar", "campaign");
            game.Run(Moment);
            CloseAll();
            Greetings.instance.onReload();
            game.Run(86_400);
        }
        Assert.Equal(["calendar", "campaign", "calendar"], seen);
    }

    /// <summary>Whoever went to bed on an island gets up there.</summary>
    [Fact]
    public void WhatHasNewsEveryDayGreetsOnAnIslandAndTheOthersAtHome()
    {
        var home = game.Manager.locationManager;
        game.Manager.locationManager = new Abroad();
        Announce("news");
        // Announced after "news", yet it opens first: away from home the daily greeting may come,
        // while "news" still waits after 300 seconds.
        Greetings.instance.show("calendar", () => Open("calendar"), isDaily: true);
        game.Run(Moment);
        CloseAll();
        game.Run(300);
        Assert.Equal(["calendar"], seen);

        game.Manager.locationManager = home;
        Greetings.instance.comeHome();
        game.Run(Moment);
        Assert.Equal(["calendar", "news"], seen);
    }

    /// <summary>
    /// Both answers are false, so the place counts as known and as not home.
    /// </summary>
    private sealed class Abroad : LocationManager
    {
        public override bool inHomeLocation => false;
        public override bool inUndefinedLocation => false;
    }

    [Fact]
    public void WhatWasPutAsideGreetsAgainTheNextDay()
    {
        // The rounds begin about 0, 1, 2 and 24 hours after the first. "news" greets in the first
        // and the last; the homecoming within a round doesn't bring it back either.
        foreach (int hours in (int[])[1, 1, 22, 1])
        {
            Announce("news");
            game.Run(Moment);
            CloseAll();
            Greetings.instance.comeHome();
            game.Run(Moment);
            Greetings.instance.onReload();
            game.Run(hours * 3600);
        }
        Assert.Equal(["news", "news"], seen);
    }

    /// <summary>He has another farm there, and hasn't been on it today.</summary>
    [Fact]
    public void WhatWasPutAsideAtHomeGreetsOnAFriendsServer()
    {
        foreach (string server in (string[])["home", "home", "a friend's"])
        {
            // The salt tells the servers apart. Only seconds pass between the rounds, so the third
            // greeting is due to the new salt and not to the time.
            RandomManager.instance.salt = server;
            Announce("news");
            game.Run(Moment);
            CloseAll();
            Greetings.instance.onReload();
        }
        Assert.Equal(["news", "news"], seen);
    }

    /// <summary>Nineteen hours later it is another day.</summary>
    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void WhatHasNewsEveryDayRestsNoLongerThanItsDay(bool isDaily, int times)
    {
        for (int i = 0; i < 2; i++)
        {
            Greetings.instance.show("calendar", () => Open("calendar"), isDaily: isDaily);
            game.Run(Moment);
            CloseAll();
            Greetings.instance.onReload();
            // After these 19 hours the daily greeting may come again, while a plain one is still
            // resting.
            game.Run(19 * 3600);
        }
        Assert.Equal(times, seen.Count);
    }

    /// <summary>It was put aside yesterday evening, and may be announced after the others or when one of them has greeted already.</summary>
    [Theory]
    [InlineData(false, "news, news, calendar")]
    [InlineData(true, "news, calendar, news")]
    public void WhatIsOverTomorrowIsToldToday(bool isLate, string told)
    {
        Announce("news");
        game.Run(Moment);
        CloseAll();
        Greetings.instance.onReload();
        game.Run(19 * 3600);
        Announce("calendar");
        // If late, "calendar" has opened before the last call is made, and "news" has to follow
        // it. Otherwise both are waiting, and the last call goes first although it was announced
        // second.
        if (isLate)
            game.Run(Moment);
        Greetings.instance.show("news", () => Open("news"), isLastCall: true);
        game.Run(Moment);
        CloseAll();
        game.Run(300);
        // Closes whatever came up during the 300 seconds, so that the homecoming finds no window
        // in its way.
        CloseAll();
        Greetings.instance.comeHome();
        game.Run(Moment);
        Assert.Equal(told, string.Join(", ", seen));
    }

    [Fact]
    public void OnAFriendsFarmNothingOpens()
    {
        GoTo(new GameUser("9", new SocialProfile("friend", SocialPlatform.NONE)));
        Announce("news");
        game.Run(Moment);
        Assert.Empty(seen);

        // The greeting wasn't lost on the friend's farm: it opens once the owner is the player
        // again, without comeHome.
        GoTo(game.Manager.userManager.player);
        game.Run(Moment);
        Assert.Equal(["news"], seen);
    }

    /// <summary>Each answer brings all offers anew.</summary>
    [Fact]
    public void WhatIsOfferedNoMoreStaysAway()
    {
        game.Manager.cheatManager = LarkmoorCheatManager.instance;
        // An open window keeps both offers waiting until they have been replaced.
        Open("shop");
        var offers = OfferShowManager.instance;
        foreach (string name in (string[])["withdrawn", "kept"])
        {
            offers.addOffer(Offer(name, "old"), isFirstIniting: false);
            offers.showOffer(Offer(name, "old"));
        }
        // "kept" has the same uniqItemID as before, so its turn remains but the new object's
        // window opens. "withdrawn" is missing from the list and loses its turn.
        offers.replace([Offer("kept", "new")]);
        CloseAll();
        game.Run(300);
        Assert.Equal(["shop", "new kept"], seen);
    }

    [Fact]
    public void AnOfferThatWasWithdrawnAndComesAgainIsNew()
    {
        // The callback opens no window, so nothing has to be closed between the rounds.
        var offer = Stub.Make<IShopItem>(("uniqItemID", "pack"), ("canShowOfferWindowNow", true), ("openSpecificShopWindow", () => seen.Add("pack")));
        game.Manager.cheatManager = LarkmoorCheatManager.instance;
        var offers = OfferShowManager.instance;
        for (int i = 0; i < 2; i++)
        {
            // Showing the offer twice in a round gives one window. Replacing all offers by none
            // forgets that it was shown, so the second round gives another.
            offers.addOffer(offer, isFirstIniting: true);
            offers.showOffer(offer);
            offers.showOffer(offer);
            game.Run(Moment);
            offers.replace<IShopItem>([]);
        }
        Assert.Equal(["pack", "pack"], seen);
    }

    /// <summary>What was kept for the player needs no quiet evening; but it takes nothing out of his hand, and lies over no window.</summary>
    [Fact]
    public void WhatIsThePlayersOwnWaitsOnlyForAFreeHand()
    {
        Announce("news");
        game.Run(Moment);
        CloseAll();
        // Unlike show, showOwn keeps both entries of one name. They come one at a time, and
        // neither needs a homecoming or the pause after "news".
        Greetings.instance.showOwn("owed", () => Open("first"));
        Greetings.instance.showOwn("owed", () => Open("second"));
        game.Run(Moment);
        Assert.Equal(["news", "first"], seen);

        CloseAll();
        game.Run(1);
        Assert.Equal(["news", "first", "second"], seen);
    }

    /// <summary>Whoever is looking at it already sees what comes of it; over anything else it waits.</summary>
    [Theory]
    [InlineData("journey", "home")]
    [InlineData("journey, question", "")]
    [InlineData("book", "")]
    public void WhatAWindowTellsOfGoesOnInIt(string open, string told)
    {
        WindowsManager.instance.openedWindows.AddRange(open.Split(", ").Select(name => new TestWindow(null!, name, 999, isShared: true)));
        // The condition allows opening over a window, here when "journey" is the active one. With
        // no window open it isn't needed: after CloseAll "home" comes although the condition is
        // false.
        Greetings.instance.showOwn("home", () => Open("home"), () => WindowsManager.instance.activeWindow?.windowName == "journey");
        game.Run(Moment);
        Assert.Equal(told, string.Join(", ", seen));

        CloseAll();
        game.Run(Moment);
        Assert.Equal(["home"], seen);
    }

    /// <summary>
    /// The age is no part of the ID, so "old kept" and "new kept" are one offer to the manager and
    /// differ in what they leave in `seen`.
    /// </summary>
    private IShopItem Offer(string name, string age) => Stub.Make<IShopItem>(
        ("name", name), ("uniqItemID", name), ("canShowOfferWindowNow", true), ("openSpecificShopWindow", () => Open($"{age} {name}")));

    private void Announce(params string[] names)
    {
        foreach (string name in names)
            Greetings.instance.show(name, () => Open(name));
    }

    private void Open(string name)
    {
        seen.Add(name);
        WindowsManager.instance.openedWindows.Add(new TestWindow(null!, name, 999, isShared: true));
    }

    private static void CloseAll() => WindowsManager.instance.openedWindows.Clear();
}
