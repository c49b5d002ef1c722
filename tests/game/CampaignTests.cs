/*
 * Plays timed campaigns in a game client against a server whose clock the tests move, and checks
 * when a campaign is offered, how it begins and ends, what it pays and when it returns. A test
 * usually makes a Years, calls Come to start a session on a day, Begin to accept a campaign and Do
 * to mark its steps as done on the server, then closes the end window to collect the result. The
 * server lives as long as the Years, while Come replaces the client, so campaigns are looked up
 * again after Come or Reload. Settle stands between what the client does and what is read from the
 * server.
 */
using engine.core.gameobject.objects.tasks;
using engine.core.managers.location;
using engine.core.managers.transaction;
using engine.core.ui.managers;
using larkmoor.businesslogic.taskevents.controller;
using larkmoor.businesslogic.transactions.controllers;

namespace larkmoor.tests;

/// <summary>Campaigns of one farm, in the game and on its server: they come, are played, and go.</summary>
public sealed class CampaignTests
{
    /// <summary>A player who comes on some days of some years.</summary>
    private sealed class Years : IDisposable
    {
        /// <summary>
        /// Null until the first Come. Tests may change the server before that, but Farm and Player
        /// can't be used yet.
        /// </summary>
        private PlayedFarm? _farm;

        /// <summary>
        /// One server for all sessions of a test, so the farm, the clock and the list of complaints
        /// carry over from one Come to the next.
        /// </summary>
        public PlayedServer Server { get; } = new();
        public PlayedFarm Farm => _farm!;
        public GameUser Player => Farm.Farm.Manager.userManager.player;

        /// <summary>
        /// Asks the manager anew on each call, because a campaign object held since before a Come
        /// or Reload belongs to the session that has ended.
        /// </summary>
        public static TaskEventBase Campaign(string name) => LarkmoorTaskEventManager.instance.getEventByName(name)!;

        /// <summary>
        /// Ends the running session, if there is one, and starts another at noon UTC of the given
        /// day. The level is written each time, so a call that leaves it out puts the farm back to
        /// level 4.
        /// </summary>
        public void Come(string day, int level = 4)
        {
            // The old client settles and goes before the clock moves, so that what it still had to
            // send is dealt with on its own day and not on the next one.
            _farm?.Settle();
            _farm?.Dispose();
            Server.Change(turn => turn.Farm.Purse["level"] = level);
            // Move takes a distance and not a date. From noon on 2031-07-10 to 2031-07-12 it is
            // 172800 seconds, and less if the session before has let time pass by itself.
            Server.Clock.Move((DateTimeOffset.Parse(day + "T12:00:00Z", System.Globalization.CultureInfo.InvariantCulture) - Server.Clock.GetUtcNow()).TotalSeconds);
            _farm = new(Server);
        }

        public void Begin(TaskEventBase campaign)
        {
            // Closing the announcement is what accepts the campaign. The start needs the server,
            // so both the active state and a first step are awaited, and callers can read the
            // current step right afterwards.
            campaign.onClosePromoWindow();
            Farm.RunUntil(() => campaign is { isActive: true } && campaign.getCurrentActiveTask() != null);
        }

        /// <summary>What the book of gems calls an entry.</summary>
        public string NameInHistory(string cause)
        {
            // The formatter fills four fields of a row, and only the first holds the name. For the
            // cause "complete longest_day." it reads “The longest day”, finished.
            var texts = Enumerable.Range(0, 4).Select(_ => GameContext.gameObjectProvider.createUITextField("row", new())).ToArray();
            LarkmoorTransactionManager.instance.setTransactionFormat(
                new(Json.obj(("created_at", "2031-07-12 12:00:00"), ("transaction_type_id", TransactionManager.TASK_EVENT_ACTION), ("params", cause))), texts[0], texts[1], texts[2], texts[3]);
            return texts[0].text;
        }

        /// <summary>All steps are done, wherever the player was meanwhile.</summary>
        public void Do(TaskEventBase campaign)
        {
            // The client settles first, so that nothing it still has to send meets the changed
            // quests. It isn't told of the change either: callers need a Reload or Come before the
            // campaign shows as finished.
            Farm.Settle();
            Server.Change(turn =>
            {
                foreach (string id in campaign.eventTasks)
                {
                    // A step leaves the open quests and enters the done ones in the same turn, so
                    // it is never in both.
                    turn.Farm.Part("quests").remove(id);
                    turn.Farm.Part("quests_done")[id] = turn.Now;
                }
            });
        }

        public void Dispose()
        {
            // The client goes before the server it talks to. It is null if the test failed before
            // its first Come.
            _farm?.Dispose();
            Server.Dispose();
        }
    }

    [Theory]
    [InlineData("2031-01-10", "longest_night")]
    [InlineData("2031-04-10", "first_swallow")]
    [InlineData("2031-07-10", "longest_day")]
    [InlineData("2031-11-16", "last_sheaf")]
    public void EachSeasonHasItsOwn(string day, string name)
    {
        using var years = new Years();
        years.Come(day);
        // The list has to hold this one name and no other. The fair and the island, which other
        // tests begin at levels 10 and 18, must therefore not be offered at level 4.
        Assert.Equal([name], LarkmoorTaskEventManager.instance.taskEvents.Values.Where(it => it.needShowIcon && it.isWaitToStart).Select(it => it.eventName));
    }

    /// <summary>It would last into the next season: into spring with snow, into Advent with sheaves.</summary>
    [Theory]
    [InlineData("2031-01-28")]
    [InlineData("2031-05-20")]
    [InlineData("2031-11-28")]
    public void NobodyIsCalledForWhatIsNearlyOver(string day)
    {
        using var years = new Years();
        years.Come(day, 10);
        // The fair is excepted because it isn't bound to a season: ItReturnsToWinners begins it on
        // 2031-05-20, which is one of the days tried here.
        Assert.DoesNotContain(LarkmoorTaskEventManager.instance.taskEvents.Values, it => it.isWaitToStart && it.eventName != "fair_in_boxes");
    }

    /// <summary>Whoever wins is called again some weeks later, for another main prize.</summary>
    [Fact]
    public void ItReturnsToWinners()
    {
        using var years = new Years();
        var prizes = new List<string>();
        foreach (string day in new[] { "2031-03-10", "2031-04-15", "2031-05-20", "2031-06-25", "2031-07-30" })
        {
            years.Come(day, 10);
            var fair = Years.Campaign("fair_in_boxes");
            years.Begin(fair);
            // The steps of the round before are still noted as done on the server, and mustn't
            // count for this one. Each round begins with its first step.
            Assert.Equal(1, fair.getCurrentActiveTaskNumber());
            // The main prize is noted while the campaign runs, since it is compared with the shed
            // after the end.
            prizes.Add(fair.rewardItem!.itemName);
            Assert.Contains(fair.rewardsData, gain => gain.meta == fair.rewardItem);
            years.Do(fair);
            years.Farm.Reload();
            years.Farm.RunUntil(() => Years.Campaign("fair_in_boxes").isWaitForFinish);
            // Closing the window of a finished campaign collects the prize. The shed is read only
            // after Settle, when the server has heard of it.
            Years.Campaign("fair_in_boxes").onClosePromoWindow();
            years.Farm.Settle();
            // The shed must hold each prize as often as it was won. In the fifth round
            // merry_go_round stands in the list twice, so two are expected, and in the rounds
            // before it is one.
            Assert.Equal(prizes.Count(prize => prize == prizes[^1]), years.Server.Look(turn => turn.Shed.getInt(prizes[^1])));
            Assert.False(Years.Campaign("fair_in_boxes").isWaitToStart);
        }
        // Four prizes take turns, and the fifth round begins again with the first.
        Assert.Equal(["merry_go_round", "swing_boat", "fair_organ", "puppet_booth", "merry_go_round"], prizes);
        years.Come("2031-12-25", 10);
        Assert.False(Years.Campaign("fair_in_boxes").isWaitToStart); // it doesn't stand in the snow
        Assert.Empty(years.Server.Complaints);
    }

    /// <summary>A key opens its door once. Who lets the island go by unseen finds it untouched, too.</summary>
    [Fact]
    public void TheIslandComesBackWithOtherThings()
    {
        using var years = new Years();
        var promised = new List<string>();
        foreach (string day in new[] { "2031-03-10", "2031-06-10", "2031-09-10", "2031-12-10" })
        {
            years.Come(day, 18);
            var island = Years.Campaign("passing_island");
            // Location 21 is tied to this campaign before it begins, so that its being open
            // afterwards shows that the start of the campaign opened it.
            GameContext.dynamicConfig.gameSettings["kelvarn_locations_config"]["location"]["21"] = Json.obj(("required_event", island.eventName));
            years.Begin(island);
            Assert.True(GameLocations.getLocationById(21)!.isOpen, day);
            // The names are joined in the order in which they are promised, so a changed order
            // fails the test as well as a changed gain.
            promised.Add(string.Join(' ', island.rewardsData.Select(gain => gain.meta!.itemName)));
            years.Do(island);
            years.Farm.Reload();
            years.Farm.RunUntil(() => Years.Campaign("passing_island").isWaitForFinish);
            Years.Campaign("passing_island").onClosePromoWindow();
            years.Farm.Settle();
            // The closing time is kept in seconds and turn.Now in milliseconds. One second in the
            // past is enough for the island to be gone before the next round.
            years.Server.Change(turn => turn.Farm.Part("closing")["21"] = turn.Now / 1000 - 1); // it has left
        }
        // The key is promised in the first round only. The dandelion_lamp from that round comes
        // back in the fourth.
        Assert.Equal(["key_lost_property dandelion_lamp spare_hour gold", "used_sunset spare_hour gold", "sand_shelf spare_hour gold", "dandelion_lamp spare_hour gold"], promised);
        Assert.Empty(years.Server.Complaints);
    }

    /// <summary>Its days end while he looks at the sea map, and his program knows nothing of that.</summary>
    [Fact]
    public void AGoodbyeThatComesTooLateCostsNothing()
    {
        using var years = new Years();
        years.Server.Change(turn => turn.Farm.Part("closing")["2"] = turn.Now / 1000);
        years.Come("2031-03-10", 18);
        years.Begin(Years.Campaign("passing_island"));
        years.Farm.Settle();
        // Only the server's closing time passes here. The client isn't reloaded, so its own call
        // to close the place comes after the end, and the server has to take it without complaint.
        years.Server.Change(turn => turn.Farm.Part("closing")["21"] = turn.Now / 1000 - 1);
        years.Farm.Farm.Manager.locationManager.closeLocation(21);
        years.Farm.Settle();
        Assert.Empty(years.Server.Complaints);
    }

    /// <summary>
    /// Two days after noon on 30 May it is noon on 1 June. The announcement has to turn into an
    /// offer within the running session, without a reload.
    /// </summary>
    [Fact]
    public void ItIsAnnouncedBeforeItsFirstDay()
    {
        using var years = new Years();
        years.Come("2031-05-30");
        Assert.True(Years.Campaign("longest_day").isOnPromo);
        years.Farm.Wait(TimeSpan.FromDays(2));
        years.Farm.RunUntil(() => Years.Campaign("longest_day").isWaitToStart);
        Assert.Empty(years.Server.Complaints);
    }

    [Fact]
    public void WhoDoesItAllGetsAllOfItAndMayPlayAgainNextYear()
    {
        using var years = new Years();
        years.Come("2031-07-10");
        years.Begin(Years.Campaign("longest_day"));
        years.Do(Years.Campaign("longest_day"));
        // A new session two days later takes the place of a Reload: the steps were marked as done
        // on the server only, and this client reads them when it starts.
        years.Come("2031-07-12");
        years.Farm.RunUntil(() => Years.Campaign("longest_day").isWaitForFinish);
        Years.Campaign("longest_day").onClosePromoWindow();
        years.Come("2031-07-13");
        Assert.True(Years.Campaign("longest_day").isSuccessFinish);
        Assert.True(years.Farm.Farm.Manager.shedManager!.hasObjectInShed(engine.core.gameobject.core.ObjectManager.getMetaByName("ribbon_pole")!));
        Assert.Equal("“The longest day”, finished", years.NameInHistory("complete longest_day."));
        years.Come("2032-06-02");
        // A year later the campaign is on offer again, and the mark of having completed it is
        // gone, or it could be won only once.
        Assert.Equal((true, false), (Years.Campaign("longest_day").isWaitToStart, Years.Campaign("longest_day").isCompleteEvent));
        Assert.Empty(years.Server.Complaints);
    }

    /// <summary>What it brings along stands on the farm.</summary>
    [Fact]
    public void ItBeginsAtHome()
    {
        using var years = new Years();
        years.Server.Change(turn => turn.Farm.Location = 2);
        years.Come("2031-07-10");
        // Away from home the icon is hidden, and closing the announcement, which accepts a
        // campaign at home, must leave this one waiting.
        Assert.False(Years.Campaign("longest_day").needShowIcon);
        Years.Campaign("longest_day").onClosePromoWindow();
        years.Farm.Settle();
        Assert.True(Years.Campaign("longest_day").isWaitToStart);
        years.Server.Change(turn => turn.Farm.Location = 0);
        years.Come("2031-07-11");
        years.Begin(Years.Campaign("longest_day"));
        years.Farm.Settle();
        // The list of locations must be exactly one 0, so a second fountain fails the test just as
        // one at location 2 would. The client has to show it too.
        Assert.Equal([0], years.Server.Look(turn => turn.Farm.Map.All.Where(it => it.Item.itemName == "fountain").Select(it => it.Location).ToList()));
        Assert.Contains(years.Farm.All<engine.core.gameobject.core.ObjectBase>(), it => it.itemName == "fountain");
        Assert.Empty(years.Server.Complaints);
    }

    /// <summary>He sets out just before its announcement is there.</summary>
    [Fact]
    public void ItBeginsForNobodyWhoHasntSeenIt()
    {
        using var years = new Years();
        years.Come("2031-07-10");
        LarkmoorTaskEventManager.instance.openPromoTaskEventWindow(Years.Campaign("longest_day"));
        // The trip sweeps the window away before it is seen. That mustn't count as closing the
        // announcement, which would begin the campaign.
        GameContext.windowsManager.closeForTrip();
        years.Farm.Settle();
        Assert.True(Years.Campaign("longest_day").isWaitToStart);
    }

    /// <summary>He closed his laptop after the first try, and opens it when the second can begin.</summary>
    [Fact]
    public void ASecondTryBeginsWithItsFirstStep()
    {
        using var years = new Years();
        years.Come("2031-07-10", 10);
        years.Begin(Years.Campaign("fair_in_boxes"));
        // No step is done in these 30 days, so the first try runs out of time. The client keeps
        // running until the Reload, and the old try mustn't leave its progress to the second.
        years.Farm.Wait(TimeSpan.FromDays(30));
        years.Farm.RunUntil(() => Years.Campaign("fair_in_boxes").isWaitForFinish);
        Years.Campaign("fair_in_boxes").onClosePromoWindow();
        years.Farm.Settle();
        years.Farm.Wait(TimeSpan.FromDays(22));
        years.Farm.Reload();
        years.Begin(Years.Campaign("fair_in_boxes"));
        Assert.Equal(1, Years.Campaign("fair_in_boxes").getCurrentActiveTaskNumber());
        Assert.Empty(years.Server.Complaints);
    }

    [Fact]
    public void WhoRunsOutOfTimeGetsALittleAndMayTryAgain()
    {
        using var years = new Years();
        years.Come("2031-07-10", 10);
        var fair = Years.Campaign("fair_in_boxes");
        years.Begin(fair);
        long deadline = fair.tickTime, gold = years.Player.premium;
        // Buys more time: 3 gems for one day. The deadline is in milliseconds and may be a little
        // off, so the difference is rounded to whole seconds before it is compared with 86400.
        fair.addTimeToEvent(0);
        years.Farm.RunUntil(() => fair.tickTime > deadline);
        Assert.Equal((gold - 3, 24 * 60 * 60), (years.Player.premium, (long)Math.Round((fair.tickTime - deadline) / 1000.0)));
        years.Come("2031-07-30", 10);
        years.Farm.RunUntil(() => Years.Campaign("fair_in_boxes").isWaitForFinish);
        long coins = years.Player.game_coins;
        Years.Campaign("fair_in_boxes").onClosePromoWindow();
        years.Farm.Settle();
        Assert.InRange(years.Player.game_coins, coins + 200, coins + 230); // other quests pay meanwhile
        // Counted from 30 July, when the end was read, 19 days are too few for another try and 22
        // are enough.
        years.Come("2031-08-18", 10);
        Assert.False(Years.Campaign("fair_in_boxes").isWaitToStart);
        years.Come("2031-08-21", 10);
        Assert.True(Years.Campaign("fair_in_boxes").isWaitToStart);
        Assert.Empty(years.Server.Complaints);
    }

    /// <summary>Its page says that it ends tomorrow. Who believed that on the day itself would lose the prize.</summary>
    [Theory]
    [InlineData("2031-07-22", false)]
    [InlineData("2031-07-23", true)]
    [InlineData("2031-07-24", false)]
    public void ItsLastDayIsTheOneBefore(string day, bool isAnnounced)
    {
        using var years = new Years();
        years.Come("2031-07-10");
        years.Begin(Years.Campaign("longest_day"));
        years.Farm.Settle();
        // The end is set to 17:00 UTC on 24 July, and sessions start at noon. On the 23rd 29 hours
        // are left and the news item is there. On the 22nd it is too early, and on the 24th, with
        // 5 hours left, too late.
        years.Server.Change(turn => turn.Farm.Part("campaigns")["longest_day"]["tet"] = DateTimeOffset.Parse("2031-07-24T17:00:00Z", System.Globalization.CultureInfo.InvariantCulture).ToUnixTimeSeconds());
        years.Come(day);
        Assert.Equal(isAnnounced, years.Server.Look(turn => turn.Farm.Part("news")["items"].has("133")));
    }

    /// <summary>He was away for half a year, and hasn't read yet how the summer went when winter begins. He hears of that again when he comes the next time.</summary>
    [Fact]
    public void WhatIsOverPutsNoMapAwayButItsOwn()
    {
        using var years = new Years();
        years.Come("2031-07-10");
        years.Begin(Years.Campaign("longest_day"));
        // The summer campaign has run out during the absence, and its end stays unread while
        // winter begins. Both are thus in the client at once.
        years.Come("2032-01-10");
        years.Farm.RunUntil(() => Years.Campaign("longest_day").isWaitForFinish);
        var winter = Years.Campaign("longest_night");
        years.Begin(winter);
        LarkmoorTaskEventManager.instance.openEventWindow(winter);
        years.Farm.RunUntil(IsMapOpen);
        // Adding time to winter changes a campaign while its map is open. Neither the map nor the
        // unread end of the summer may be lost by it.
        winter.addTimeToEvent(0);
        years.Farm.Settle();
        Assert.Equal((true, true), (IsMapOpen(), Years.Campaign("longest_day").isWaitForFinish));
        years.Farm.Reload();
        years.Farm.RunUntil(() => Greetings.instance.isWaiting("longest_day_end"));

        static bool IsMapOpen() => GameContext.windowsManager.hasOpenedWindow(LarkmoorWindowProvider.CustomTaskEventMapWindow);
    }

    /// <summary>The answer to how the first one ended is on its way while he reads of the second, and speaks of that as still untold.</summary>
    [Fact]
    public void AnEndIsToldOnce()
    {
        using var years = new Years();
        years.Come("2031-07-10", 10);
        years.Begin(Years.Campaign("longest_day"));
        years.Begin(Years.Campaign("fair_in_boxes"));
        years.Come("2031-07-30", 10);
        var (summer, fair) = (Years.Campaign("longest_day"), Years.Campaign("fair_in_boxes"));
        years.Farm.RunUntil(() => summer.isWaitForFinish && fair.isWaitForFinish);
        years.Farm.Settle();
        summer.onClosePromoWindow();
        // Between the closing of the window and the server's answer the state is undefined. The
        // flush sends the summer's message off by itself, so its answer is made before the server
        // hears about the fair.
        years.Farm.RunUntil(() => summer.isUndefinedState);
        years.Farm.Processor.flush();
        fair.onClosePromoWindow();
        years.Farm.RunUntil(() => fair.isUndefinedState);
        // The summer's answer has now arrived, and it still lists the fair as unread. It mustn't
        // bring back an end that has been read already.
        years.Farm.RunUntil(() => !summer.isUndefinedState);
        Assert.False(fair.isWaitForFinish);
    }

    /// <summary>"Get it done for 5 gems?" While he thinks, the time runs out, and no step comes after this one.</summary>
    [Fact]
    public void NobodyPaysForWhatIsOver()
    {
        using var years = new Years();
        years.Come("2031-07-10", 10);
        var summer = Years.Campaign("longest_day");
        years.Begin(summer);
        years.Farm.Settle();
        summer.getCurrentActiveTask()!.openTaskWindow();
        years.Farm.AwaitWindow(LarkmoorWindowProvider.TaskWindow);
        new FarmWindows(years.Farm.Farm).Click("TaskGoalItemIcon0/BuyButton");
        years.Farm.RunUntil(IsAsked);
        // Fifteen days take the campaign past its end while the question is open. A few more
        // frames then give the window time to go.
        years.Farm.Wait(TimeSpan.FromDays(15));
        years.Farm.RunUntil(() => summer.isWaitForFinish);
        years.Farm.Run(3);
        Assert.False(IsAsked());

        static bool IsAsked() => GameContext.windowsManager.hasOpenedWindow("MessageWindow");
    }

    /// <summary>On a friend's farm nothing falls due.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatEndsWhileHePlaysIsToldOnce(bool isOnAVisit)
    {
        using var years = new Years();
        years.Come("2031-07-10");
        var summer = Years.Campaign("longest_day");
        years.Begin(summer);
        years.Farm.Settle();
        if (isOnAVisit)
            years.Farm.CallOnSomebody(() => years.Farm.Wait(TimeSpan.FromDays(15)));
        else
            years.Farm.Wait(TimeSpan.FromDays(15));
        // On a visit the fifteen days pass inside CallOnSomebody, so the end is awaited only once
        // he is home again. The campaign and the greeting must both know of it, however he spent
        // the time.
        years.Farm.RunUntil(() => summer.isWaitForFinish && Greetings.instance.isWaiting("longest_day_end"));
    }
}
