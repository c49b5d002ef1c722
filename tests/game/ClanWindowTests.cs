/*
 * Opens the clan windows in a client and checks what they keep, refresh or let go of while they
 * are used, closed and opened again. Each test registers the commands and sets up the managers,
 * opens a window, often at a given tab, and then works through clicks or the window's own parts.
 * Where lists or pictures arrive later, Settle waits for them. Time passes only where a test moves
 * the game's clock on purpose.
 */
using engine.core.managers.unions;
using engine.core.rules.clans;
using engine.core.timers;
using larkmoor.businesslogic.unions.models.tabs;
using larkmoor.businesslogic.unions.views;
using tamvik;

namespace larkmoor.tests;

public sealed class ClanWindowTests : IDisposable
{
    private readonly FarmWindows windows = new();

    public void Dispose() => windows.Dispose();

    /// <summary>The window keeps its page, also while it is closed.</summary>
    [Fact]
    public void ThePointsOfTheDayCountDownOnlyWhileTheyAreSeen()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
        GameContext.gameManager.userManager.player.unionId = "1";
        GameContext.gameManager.unionManager!.updateDayTimeTick.createTickFromNow(3600_000);
        // Counted after the day's tick has been set up, so that whatever comes on top is due to
        // the window. The tick is an hour ahead and doesn't run out during the test.
        int others = GlobalCountDownTimer.instance.currentListenersCount;
        Open(UnionWindowTabData.UNION_IMPROVEMENT_TAB_NAME);
        Assert.Equal(others + 1, GlobalCountDownTimer.instance.currentListenersCount);
        windows.Top.closeWindow();
        windows.Rest();
        Assert.Equal(others, GlobalCountDownTimer.instance.currentListenersCount);
        // No tab is named, so the window returns to the page it was closed on, and the countdown
        // has to listen again. Changing to the mail page must then release it, though the window
        // stays open.
        Open(null);
        Assert.Equal(others + 1, GlobalCountDownTimer.instance.currentListenersCount);
        ((UnionWindow)windows.Top).openTab(UnionWindowTabData.UNION_MAIL_TAB_NAME);
        Assert.Equal(others, GlobalCountDownTimer.instance.currentListenersCount);
    }

    /// <summary>As large as the part of it that lies over the frame, it stays in front of what was chosen last.</summary>
    [Fact]
    public void AnEmblemsPictureLiesOverEachGround()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
        Open(null);
        var mask = windows.Find("DoneEmblemBackgroundMaskAnchor");
        // Waits until both pictures are there, the ground and the part of the emblem that lies
        // over the frame. Before that there is no order to compare.
        windows.Farm.Settle(() => Within().Count == 2);
        windows.Click("EmblemBackgroundRightArrow");
        // The node with the highest index is drawn last and so lies in front. After another ground
        // is chosen it must still be the emblem's part, which is known by its width.
        var top = Within().MaxBy(picture => ((Node)picture.rawData!).Index)!;
        Assert.Equal(windows.Find("DoneEmblemImageTopLayerAnchor").width, top.width);

        // Reads the children anew on each call, because choosing a ground changes them, and gives
        // an empty list while nothing has been loaded.
        IReadOnlyList<IZephObject> Within() => mask.children.FirstOrDefault()?.children.FirstOrDefault()?.children ?? [];
    }

    /// <summary>The lists have become old: new ones are on their way, and nobody says that there are no clans.</summary>
    [Fact]
    public void WhereOldListsWereTheNewOnesAreAwaited()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
        Open(UnionWindowTabData.UNIONS_TOP_TAB_NAME);
        var part = ((UnionWindow)windows.Top).unionsTopWindowPart;
        windows.Farm.Settle(() => part.getTopUnionsDataDictionary("WIN_CUP").ContainsKey("world"));
        // An hour makes the lists that have just arrived too old. The text is checked right after
        // the refresh, without Settle, because it is only to be seen until the new lists come.
        GameRoot.current.clock.moveBy(TimeSpan.FromHours(1));
        part.onRefresh();
        Assert.Equal(GameContext.text["uiLoadingGameData"], windows.Text("UnionsTopContainer/NotFoundContainer/NotFoundText"));
    }

    /// <summary>Whoever waits for the next contest before its list sees it begin.</summary>
    [Fact]
    public void TheListOfAContestComesAsSoonAsItBegins()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
        var manager = GameContext.gameManager.unionManager!;
        var (rate, contests) = manager.contestDataByContestIdAsDictionary.First();
        long now = GameRoot.current.clock.milliseconds / 1000;
        // Takes the first start that still lies ahead of the clock, since contests that are
        // running or over can't be seen to begin.
        long start = contests.Values.Select(contest => ClanRules.timeOf(contest).start).First(start => start > now);
        // The clock stops 200 seconds before the start, when no contest is running and the id is
        // -1. Moving it 250 seconds further leads 50 seconds into the contest, with the window
        // open all the while.
        GameRoot.current.clock.moveBy(TimeSpan.FromSeconds(start - now - 200));
        Open(UnionWindowTabData.UNIONS_TOP_TAB_NAME);
        var part = ((UnionWindow)windows.Top).unionsTopWindowPart;
        Assert.Equal(-1, manager.getCurrentContestIdByRateKey(rate));
        GameRoot.current.clock.moveBy(TimeSpan.FromSeconds(250));
        part.onRefresh();
        windows.Farm.Settle(() => part.getTopUnionsDataDictionary(rate).ContainsKey("world"));
    }

    /// <summary>Clans that are alike in language and size stay where they are while the window is looked at, and those of another language begin with the first.</summary>
    [Fact]
    public void WhatWasFoundKeepsItsOrder()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
        Open(UnionWindowTabData.FIND_UNION_TAB_NAME);
        var manager = GameContext.gameManager.unionManager!;
        // Sixty clans in three languages, so twenty for each. They differ only in their creator
        // and language, which leaves a sort nothing else to tell them apart by.
        manager.foundUnionsData.AddRange(Enumerable.Range(0, 60).Select(id => new UnionData(
            manager.getUnionByJsonData(Json.obj(("union_creator_id", $"{id}"), ("union_id", "1"), ("union_priority_language", id % 3))))));
        var part = ((UnionWindow)windows.Top).findUnionWindowPart;
        part.searchCompletedHandler("");
        // The order is copied into an array before the refresh, so that the later one is compared
        // with what was there and not with itself.
        string[] before = Order();
        part.onRefresh();
        Assert.Equal(20, before.Length);
        Assert.Equal(before, Order());

        windows.Click("FindUnionContainer/UnionsListRightArrow");
        // A refresh has to stay on the second page, so the arrow back remains active. Another
        // language begins on the first page, where there is nothing to go back to.
        part.onRefresh();
        Assert.True(windows.Find("FindUnionContainer/UnionsListLeftArrow").active);
        part.changeUnionsLanguage("de");
        Assert.False(windows.Find("FindUnionContainer/UnionsListLeftArrow").active);

        string[] Order() => [.. part.getUnionsListByLanguage("de").Select(data => data.union.uniqUnionID)];
    }

    [Fact]
    public void TheMembersOfAnotherClanBeginWithTheFirst()
    {
        GameFeatures.instance.registerCommands();
        windows.Farm.Manager.initManagers();
        OpenClan("1");
        windows.Click("UnionInfoContainer/UnionMembersListBottomArrow");
        Assert.True(windows.Find("UnionInfoContainer/UnionMembersListTopArrow").active);
        // The first clan's list is left scrolled down on purpose. If the window kept that position
        // for the second clan, its arrow up would be active.
        windows.Top.closeWindow();
        windows.Rest();
        OpenClan("2");
        Assert.False(windows.Find("UnionInfoContainer/UnionMembersListTopArrow").active);

        // Makes a clan of twenty members, enough for the list to scroll. Their ids begin with the
        // clan's, such as 103 for member 3 of clan 1, so the two clans share none.
        void OpenClan(string id) => windows.Open(LarkmoorWindowProvider.UnionInfoWindow, new()
        {
            ["union"] = GameContext.gameManager.unionManager!.getUnionByJsonData(Json.obj(
                ("union_creator_id", id), ("union_id", id), ("cached_users_info", Json.obj([.. Enumerable.Range(0, 20).Select(member => ($"{id}{member:00}", Json.obj(("us", 2))))])))),
        });
    }

    /// <summary>
    /// With null for the tab the window chooses its page itself, which is the last one used if it
    /// has been open before.
    /// </summary>
    private void Open(string? tab) => windows.Open(LarkmoorWindowProvider.UnionWindow, new() { ["tab"] = tab });
}
