/*
 * Checks contests and the lists of the best by loading hand-written server state into
 * LarkmoorRateManager.instance and reading back what the client makes of it. In the first class
 * Tell loads a state with a single contest, and game.Run moves the time on to see the contest
 * change. The second opens the rate window over a fake network that answers with a generated list.
 * Both work on shared static managers, so the managers are initialised and the player is brought
 * home before any state is loaded.
 */
using engine.core.managers.rates;
using larkmoor.businesslogic.rates.controllers;

namespace larkmoor.tests;

public sealed class RateTests : IDisposable
{
    private readonly FarmGame game = new();

    public RateTests()
    {
        game.Manager.initManagers();
        game.GoHome();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Whole seconds, the unit of tda; the dropped fraction makes Now + 5 lie between four and five
    /// seconds ahead.
    /// </summary>
    private static long Now => TimeManager.instance.currentServerTimeInMilliseconds() / 1000;

    /// <summary>
    /// The given text is spliced in as further JSON members after tcpid, so it must not end with a
    /// comma. Single also proves that a second load leaves one contest, not two.
    /// </summary>
    private static ContestKeyItem Tell(string contest)
    {
        LarkmoorRateManager.instance.loadState(new Told("<rate_data value='{\"r\":{\"earned_game_coins\":{\"ccd\":{\"week\":{\"cka\":\"contest_earned_game_coins\",\"tid\":43,\"tcpid\":42," + contest + "}}}}}'/>"));
        return LarkmoorRateManager.instance.itemOf("earned_game_coins")!.contests.Single();
    }

    /// <summary>The client goes on by itself when the time has come, with two seconds for a server that is late.</summary>
    [Fact]
    public void AContestEndsByItself()
    {
        var contest = Tell($"\"its\":1,\"tda\":{Now + 5}");
        Assert.Equal(("contest_earned_game_coins_43", "contest_earned_game_coins_42", "contest_earned_game_coins"), (contest.currentContest!.rateName, contest.previousContest!.rateName, contest.currentContest.rateKey));
        // The end is 4 to 5 seconds away and two more are allowed, so the change falls 6 to 7
        // seconds from the start: still active after 6, at the rewards after 8.
        game.Run(6);
        Assert.True(contest.isActive);
        game.Run(2);
        Assert.True(contest.isRewardStatus);
        Assert.True(Tell($"\"its\":2,\"tda\":{Now + 7000}").isPreActive);
    }

    /// <summary>It isn't taken for a coast without clans, and asked for again after a while.</summary>
    [Fact]
    public void AListOfClansThatFailedIsAskedForAgain()
    {
        LostFiles.Begin();
        var clans = GameContext.gameManager.unionManager!;
        // Put in by hand as if the list were already asked for. It still stands after five
        // seconds, and its removal later is what lets the list be asked for again.
        clans.loadedTopList.Add("world");
        clans.startLoadUnionsRate("world");
        game.Run(5);
        Assert.Equal(["world"], clans.loadedTopList);
        game.Settle(() => clans.loadedTopList.Count == 0);
    }

    [Fact]
    public void WhatThereIsToWin()
    {
        Assert.Equal(GameContext.text["uiContestActiveTooltip"], Tell("\"its\":1").getCustomContentRewardsTooltip());
        GameContext.dynamicConfig.translateMetaData();
        string bands = "[{\"items\":[\"coins 500\"],\"place\":{\"min_quantity\":1,\"max_quantity\":1}},{\"items\":[\"coins 100\",\"gold 1\"],\"place\":{\"min_quantity\":2,\"max_quantity\":10}}]";
        // Equal bounds give one number, "Place 1", and different ones a range, "Place 2-10".
        Assert.EndsWith("\nPlace 1: 500 coins\nPlace 2-10: 100 coins, 1 gem", Tell("\"its\":1,\"cra\":" + bands).getCustomContentRewardsTooltip());
    }
}

/// <summary>The lists of the best as the player sees them.</summary>
public sealed class RateWindowTests : IDisposable
{
    private const int PLAYERS = 10_000, OWN_PLACE = 9000;

    private readonly FarmWindows windows = new();

    public void Dispose() => windows.Dispose();

    /// <summary>However long it is, only the lines in view are made, and the own one is there within a second.</summary>
    [Fact]
    public void ALongListIsThereAtOnce()
    {
        GameContext.downloadersProvider = new FakeNetwork(GameContext.downloadersProvider) { OnSent = request => request.Answer(List()) };
        windows.Farm.Manager.userManager.setupSocialUserPlayer(GameUser.get("farm1"));
        windows.Farm.Manager.initManagers();
        windows.Farm.GoHome();
        windows.Manager.startDisplayingWindows();
        LarkmoorRateManager.instance.loadState(new Told("<rate_data value='{\"r\":{\"earned_game_coins\":{\"ccd\":{}}}}'/>"));
        windows.Open(LarkmoorWindowProvider.RateWindow);
        Assert.Equal(PLAYERS, LarkmoorRateManager.instance.rateItems.Single().rateTopUsers.Count);
        windows.Click(windows.Find("FindButton"));
        windows.Farm.Run(1);
        var lines = windows.Find("ItemsAnchor").children.SelectMany(list => list.children).ToList();
        // A handful of lines for 10,000 users shows that lines out of view are not made.
        Assert.InRange(lines.Count, 4, 12);
        Assert.Contains("9000", lines.Select(line => (line.findChildByName("NumberPlaceLabel") as ITextFieldZephObject)?.text));
    }

    /// <summary>
    /// Coins fall as the place rises, so the list comes sorted: place 9000, the player's own farm1,
    /// has 1000 coins and the last has none.
    /// </summary>
    private static string List() => $"<game_users>{string.Concat(Enumerable.Range(1, PLAYERS).Select(place =>
        $"<user farm_id='{(place == OWN_PLACE ? "farm1" : $"p{place}")}' social_id='{place}' social_platform='NONE' level='9' earned_game_coins='{PLAYERS - place}'/>"))}</game_users>";
}
