/*
 * Tests what a farm gets, keeps or loses as days pass: gifts, chests, papers, campaigns, races,
 * deeds, films and offers. A test prepares the farm through change or look, moves the shared
 * clock, and sends get_user_data or another command through play, so that the server settles what
 * the new time means; then look reads the result. What a look writes is kept too, and several
 * tests lay things on the map that way. The constructor has already opened the first day on level
 * 12, so a test starts from a farm that has been visited. Many tests first assert that a move
 * ahead did change something, as otherwise the comparison after the way back would prove nothing.
 */
using engine.core.rules.cycle;
using engine.core.rules.quests;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Whatever comes every day: midnight, a clock that is put back and a machine that slept for a week cost nobody anything, and pay nobody twice.</summary>
public sealed class DailyTests : OneFarm
{
    /// <summary>
    /// In seconds, the unit of _clock.Move. turn.Now is in milliseconds, so a day's number is
    /// turn.Now divided by DAY * 1000.
    /// </summary>
    private const double DAY = 24 * 60 * 60;

    public DailyTests()
        : base(ownItems())
    {
        _farms.Films = new HashSet<string> { ServerSettings.Everywhere };
        // The level comes before the first get_user_data, so that what this command lays out is
        // made for level 12.
        change(turn => turn.Farm.Purse["level"] = 12);
        play("get_user_data");
    }

    private Content _content => _farms.Content;

    /// <summary>His program keeps the prices for which it was dressed, and so does the server.</summary>
    [Fact]
    public void WhoPlaysIntoANewSeasonPaysAsBefore()
    {
        string fresh = _farms.Found(); // has never begun, and has the season of the day
        string before = look(turn => turn.season);
        // The second farm never sends a command, so its season shows what the clock says. The
        // limit of 366 days ends the search if the season doesn't change, and the next assertion
        // then fails.
        for (int i = 0; i < 366 && _farms.Work(fresh, turn => turn.season) == before; i++) _clock.Move(DAY);
        Assert.NotEqual(before, _farms.Work(fresh, turn => turn.season));
        // No command of his own has come since the clock moved, so he still has the old season.
        // The get_user_data below is what brings him the new one.
        Assert.Equal(before, look(turn => turn.season));
        play("get_user_data");
        Assert.Equal(_farms.Work(fresh, turn => turn.season), look(turn => turn.season));
    }

    /// <summary>What somebody brings is worth opening also on a large farm.</summary>
    [Theory]
    [InlineData(5, 50)]
    [InlineData(15, 150)]
    [InlineData(50, 1000)]
    public void TheGiftOfTheDayGrowsWithTheFarm(int level, long coins)
    {
        // The level is set and the coins are read in the same look, so that the difference below
        // is the gift alone.
        long before = look(turn =>
        {
            turn.Farm.Purse["level"] = level;
            return turn.Farm.Amount("coins");
        });
        play("try_take_daily_gift");
        Assert.Equal(coins, look(turn => turn.Farm.Amount("coins")) - before);
    }

    /// <summary>On the largest farm, too: its window has three places, and nobody would know of a fourth thing.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void AChestHoldsNoMoreThanItCanShow(int films)
    {
        change(turn => turn.Farm.Purse["level"] = 50);
        Assert.All(_content.Settings["time_reward_config"]["checkpoints"].keys, chest =>
        {
            // A whole day of play, in milliseconds, is put down before each chest, so that none is
            // refused for want of time. The second value lets the same chests be opened with and
            // without a doubled reward.
            change(turn =>
            {
                turn.Farm.Part("chests")["played"] = (long)DAY * 1000;
                turn.Farm.Part("storage")["double_checkpoint_reward"] = films;
            });
            var before = owned();
            Assert.True(take(chest));
            // Counts kinds and not amounts: 500 more coins take one place. At least one kind must
            // have grown, or the chest was empty.
            Assert.InRange(owned().Count(now => now.Value > before.GetValueOrDefault(now.Key)), 1, 3);
        });

        // Purse and storage are laid together by name. ToDictionary throws if a name is in both,
        // so the two must not share one.
        Dictionary<string, long> owned() => look(turn => turn.Farm.Purse.members.Concat(turn.Farm.Part("storage").members).ToDictionary(it => it.Key, it => it.Value.asLong()));
    }

    /// <summary>Until then he has seen them all, and may rest.</summary>
    [Fact]
    public void WhoHasClearedAllPairsFindsTheTableLaidAnewInTheNextSeason()
    {
        int all = _content.Settings["doubles_game_settings"]["levels"].count;
        // One level short of the end, so that taking the reward brings him to the last. The first
        // round of the loop, before the clock has moved, checks that it did.
        change(turn => turn.Farm.Part("doubles").set("level", all - 1).set("status", 200));
        play("doubles_take_rewards");
        string season = SeasonOfYear.At(_content, look(turn => turn.Now)).Name;
        for (int days = 0; days < 60; days++)
        {
            // Compared with the season of the first day: the level has to stay at its highest up
            // to the last day of that season, and be 0 as soon as the name is another.
            bool isNew = SeasonOfYear.At(_content, look(turn => turn.Now)).Name != season;
            Assert.Equal(isNew ? 0 : all, look(turn => turn.Farm.Part("doubles").getInt("level")));
            _clock.Move(DAY);
            play("get_user_data");
        }
    }

    /// <summary>Also to who left a game in its middle. A level that he lost in the night costs one of yesterday's.</summary>
    [Theory]
    [InlineData("bubbles", 100, "bubble_game_lives")]
    [InlineData("doubles", 150, "double_game_lives")]
    [InlineData("doubles", 100, "double_game_lives")]
    public void TheMorningBringsAllLivesBack(string game, int status, string lives)
    {
        change(turn =>
        {
            // The game's end is set to this moment and so lies a day back when get_user_data
            // settles it. One life is left; if a lost level were charged after the new lives had
            // come, the full number below would be missed by one.
            turn.Farm.Part(game).set("status", status).set("end", turn.Now);
            turn.Farm.Purse[lives] = 1;
        });
        _clock.Move(DAY);
        play("get_user_data");
        Assert.Equal(_content.Settings[game + "_game_settings"].getLong("max_lives"), look(turn => turn.Farm.Amount(lives)));
    }

    [Fact]
    public void ThePaperComesOnceAWeekAndIsLaidAwayTheNextDay()
    {
        string papers = "";
        for (int i = 0; i < 15; i++)
        {
            // One digit a day, written before the clock moves, so the place in the text is the
            // number of the day. The expected text has a paper on days 0, 7 and 14.
            papers += newPapers;
            _clock.Move(DAY);
            play("get_user_data");
        }
        Assert.Equal("100000010000001", papers);
        // The clock has moved once more after the paper of day 14, so this one is laid away too:
        // three papers and the one of the game make 4.
        Assert.Equal(4, look(turn => turn.Farm.Part("news")["items"].members.Count(news => news.Value.asText() == "a"))); // one is of the game itself
    }

    [Fact]
    public void WhatOldNewsHadForThePlayerIsHis()
    {
        var (item, count) = look(turn =>
        {
            var settings = turn.Content.Settings["news_manager_config"];
            // Takes the first paper that is still marked "n" and follows its reward_key to what it
            // gives. Single demands that this is one kind of thing, since only one is compared
            // below.
            var paper = settings["daily_news"].First(news => turn.Farm.Part("news")["items"].getText(news.getText("id")) == "n");
            return turn.GainsOf(settings["reward_items"][paper.getText("reward_key")][0]["drop"], "read_news").Single();
        });
        long before = look(turn => Quantities.owned(turn, turn.Item(item)));
        _clock.Move(DAY);
        play("get_user_data");
        // He has sent nothing to read the paper, and still owns the gift after the night. The
        // record named newsKeptForYou must exist exactly once, and lists coins and gold in this
        // order.
        Assert.Equal(before + count, look(turn => Quantities.owned(turn, turn.Item(item))));
        Assert.Equal("coins gold", look(turn => string.Join(' ', turn.Farm.Part("compensations")["owed"].Single(owed => owed.getText("mes") == "newsKeptForYou")["rew"].Select(kept => kept.getText("item_name")))));
    }

    /// <summary>Once, and not to who has done all of it.</summary>
    [Theory]
    [InlineData(false, "00100")]
    [InlineData(true, "00000")]
    public void ThePaperSaysTheDayBeforeThatACampaignEnds(bool isDone, string pages)
    {
        string id = look(turn =>
        {
            var page = turn.Content.Settings["news_manager_config"]["daily_news"].First(news => news.has("campaign"));
            string campaign = page.getText("campaign");
            // The end is kept in seconds, therefore turn.Now / 1000. Three days are left: on day 2
            // there is one day to go, which is the single 1 in "00100", and on day 3 the page is
            // no longer new.
            turn.Farm.Part("campaigns").objectAt(campaign).set("iecs", TaskEventState.STATE_ACTIVE).set("tet", turn.Now / 1000 + (long)(3 * DAY));
            var quests = new PlayerQuests(turn);
            // With isDone false the filter lets nothing through and no quest is completed. With
            // true the whole campaign is done, and the page must not come at all.
            foreach (string quest in turn.Content.Campaigns.First(it => it.name == campaign).eventTasks.Where(_ => isDone))
                quests.Complete(quests.Find(int.Parse(quest))!);
            return page.getText("id");
        });
        string said = "";
        for (int day = 0; day < 5; day++)
        {
            said += look(turn => turn.Farm.Part("news")["items"].getText(id) == "n") ? "1" : "0";
            _clock.Move(DAY);
            play("get_user_data");
        }
        Assert.Equal(pages, said);
    }

    /// <summary>
    /// The item with the key "1" is left out, so that the number is that of the papers which come
    /// by the week.
    /// </summary>
    private int newPapers => look(turn => turn.Farm.Part("news")["items"].members.Count(news => news.Key != "1" && news.Value.asText() == "n"));

    /// <summary>The machine's clock was ahead for a while.</summary>
    [Fact]
    public void AClockPutRightBringsNextWeeksPaper()
    {
        // The two moves cancel out, so the clock ends where it began, but the server has seen a
        // day 400 days on. What it noted there must not hold back the papers of the coming week.
        foreach (int days in (int[])[400, -400])
        {
            _clock.Move(days * DAY);
            play("get_user_data");
        }
        bool hasCome = false;
        for (int i = 0; i < 7; i++)
        {
            _clock.Move(DAY);
            play("get_user_data");
            // Gathered day by day, because a paper is new for one day and is laid away on the
            // next. A look at the end of the week could miss it.
            hasCome |= newPapers > 0;
        }
        Assert.True(hasCome);
    }

    /// <summary>The machine's clock was ahead. What is bound to days of the year is there on its days, neither gone nor called too early.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(40)]
    [InlineData(130)]
    public void AClockPutRightMovesNoCampaign(int days)
    {
        string before = campaigns();
        // Without a campaign in the text, two empty texts would be equal and the test would pass
        // for nothing.
        Assert.NotEqual("", before);
        foreach (int move in new[] { days, -days })
        {
            _clock.Move(move * DAY);
            play("get_user_data");
        }
        Assert.Equal(before, campaigns());

        // Takes those campaigns that have a from and a state on this farm. State, start and end
        // all go into the text, so a campaign that was shifted shows up as well as one that is
        // gone.
        string campaigns() => look(turn => string.Join("; ", turn.Content.Campaigns.Where(campaign => campaign.from != null)
            .Select(campaign => (campaign.name, state: turn.Farm.Part("campaigns")[campaign.name])).Where(it => it.state.exists)
            .Select(it => $"{it.name} {it.state.getInt("iecs")} from {it.state.getLong("ets")} until {it.state.getLong("etf")}")));
    }

    /// <summary>The machine's clock was ahead for an evening. The deeds and hidden things that he had go on, with what was done in them, until the end that they had, and he can still win his race.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(8)]
    [InlineData(31)]
    public void AClockPutRightEndsNoListAndNoRace(int days)
    {
        change(turn =>
        {
            // Something is begun in each list, a race, a found thing and a changed task. Lists
            // that were merely made anew for the same day would lack these and differ from the
            // text taken next.
            turn.Quests.StartRace(turn, "race_with_lightning");
            turn.Farm.Part("hidden").arrayAt("found").add(7);
            turn.Farm.Part("hidden")["tasks"][0]["tsa"] = 2;
        });
        string before = look(describe);
        // The second evening shows that what was restored after the first can be set aside and
        // restored again.
        for (int evening = 0; evening < 2; evening++)
        {
            _clock.Move(days * DAY);
            play("get_user_data");
            // The days ahead must really have changed the lists, or the equality after the way
            // back would say nothing.
            Assert.NotEqual(before, look(describe));
            _clock.Move(-days * DAY);
            play("get_user_data");
            Assert.Equal(before, look(describe));
        }

        static string describe(Turn turn)
        {
            // The race counts as on in either of two forms: its own state is 10, or quest 1200 is
            // active.
            var (hidden, race) = (turn.Farm.Part("hidden"), turn.Farm.Part("speedruns")["race_with_lightning"].getInt("isa") == 10 || turn.isQuestActive(1200));
            // In a list the count of a goal is the number of another quest, so each goal is
            // written as whether that quest is active. The lists are sorted below, so their order
            // among the active quests doesn't matter.
            var sets = new PlayerQuests(turn).Active.Where(quest => quest.record.window is "DailyDeedsWindow" or "WeeklyDeeds").Select(set => $"{set.record.id} until {set.Renewal}: {string.Join(' ', set.Goals.Select(goal => turn.isQuestActive(goal.count)))}");
            return $"{string.Join("; ", sets.Order())}; {hidden["tasks"].toText()} until {hidden.getLong("day")}, {hidden["found"].toText()} until {hidden.getLong("week")}; race {race}";
        }
    }

    /// <summary>He had found them all when a clock that was ahead ended the day, and is owed the prize for all of them with those for each. The day that goes on pays nothing of it again.</summary>
    [Fact]
    public void WhatWasFoundOnADayThatGoesOnCountsForThePrizeOfAll()
    {
        // Select does nothing until it is read, so Count is what makes the assignments happen.
        change(turn => turn.Farm.Part("hidden")["tasks"].Select(task => task["tsa"] = 1).Count());
        foreach (double days in (double[])[DAY, -DAY])
        {
            _clock.Move(days);
            play("get_user_data");
        }
        // One entry of gold in all the records together: the prize for all is owed, and is not
        // owed a second time when the day comes back.
        Assert.Single(look(turn => turn.Farm.Part("compensations")["owed"].Where(owed => owed.getText("mes") == "deedsKeptForYou").SelectMany(owed => owed["rew"]).Where(kept => kept.getText("item_name") == "gold").ToList()));
        // Read after the clock is back, so that a difference could only come from the command that
        // asks for the common prize once more.
        long before = look(turn => turn.Farm.Amount("hidden_decor_points"));
        play("hidden_complete_common_task");
        Assert.Equal(before, look(turn => turn.Farm.Amount("hidden_decor_points")));
    }

    /// <summary>His neighbours have no decorations.</summary>
    [Fact]
    public void WhereNothingIsHiddenNothingIsPaid()
    {
        change(turn =>
        {
            // Neither a task nor a number to reach is left. A goal of 0 out of 0 could pass for
            // reached, and the night would then owe him the points.
            var hidden = turn.Farm.Part("hidden");
            hidden["tasks"] = Json.array();
            hidden["common"]["ga"]["mcpa"] = 0;
        });
        _clock.Move(DAY);
        play("get_user_data");
        // The whole part is searched as text, so the points would be found in whatever record they
        // stood.
        Assert.DoesNotContain("hidden_decor_points", look(turn => turn.Farm.Part("compensations").toText()));
    }

    /// <summary>He had drunk his potion before the clock went ahead, and it works as long as it would have.</summary>
    [Fact]
    public void AClockPutRightEndsNoLuck()
    {
        change(turn => turn.Storage["coins_buff_3"] = 1);
        play("buff_activate", ("buffItemName", "coins_buff_3"));
        string before = look(luck);
        // Makes sure that the potion works at all, since the later comparisons are between texts
        // only.
        Assert.Contains("coins_buff_3", before);
        _clock.Move(31 * DAY);
        play("get_user_data");
        // After 31 days the potion must be over or changed; the way back then has to bring the
        // very same text, with its end.
        Assert.NotEqual(before, look(luck));
        _clock.Move(-31 * DAY);
        play("get_user_data");
        Assert.Equal(before, look(luck));

        // Buffs are kept by their type and not by the item that brought them, so the type is
        // looked up first.
        static string luck(Turn turn) => turn.Farm.Part("buffs")[turn.Item("coins_buff_3").buffType!].toText();
    }

    /// <summary>A clock that was ahead has called him to the race of the next month, and then it is that month.</summary>
    [Fact]
    public void ARaceThatIsCalledTwicePaysOnce()
    {
        const string race = "race_with_lightning";
        // Moves the clock to noon of 5 March by the difference to now, so that the steps of 31 and
        // 30 days land in known months.
        _clock.Move((new DateTimeOffset(2031, 3, 5, 12, 0, 0, TimeSpan.Zero) - _clock.GetUtcNow()).TotalSeconds);
        // The order of the calls is the test. March pays; 31 days on, 5 April pays the same; back
        // on 5 March nothing is paid. The fourth call, inside the assertion, returns to 5 April
        // and gets nothing either. Thirty days later it is 5 May, and the race pays again.
        long first = win(), ahead = win(31), inTime = win(-31);
        Assert.True(first > 0);
        Assert.Equal((first, 0, 0), (ahead, inTime, win(31)));
        Assert.Equal(first, win(30));

        long win(int days = 0)
        {
            _clock.Move(days * DAY);
            play("get_user_data");
            // The coins are read after the quest is completed, so that what completing it may
            // bring isn't taken for the race's reward. Only receive_speedrun_reward lies between
            // the two readings.
            long before = look(turn =>
            {
                turn.Quests.StartRace(turn, race);
                var quests = new PlayerQuests(turn);
                quests.Complete(quests.Find(1201)!);
                return turn.Farm.Amount("coins");
            });
            play("receive_speedrun_reward", ("speedrun", race), ("task", "1201"));
            return look(turn => turn.Farm.Amount("coins")) - before;
        }
    }

    /// <summary>Whoever has run next month's race on an evening on which the clock was ahead is called to this month's, and only once.</summary>
    [Fact]
    public void ARaceOfAMonthToComeTakesNoneOfThisOne()
    {
        const string race = "last_post"; // comes in the middle of the month
        _clock.Move((new DateTimeOffset(2031, 3, 5, 12, 0, 0, TimeSpan.Zero) - _clock.GetUtcNow()).TotalSeconds);
        string calls = "";
        // From 5 March the days are 19 April, 5 March, 17 March, 17 April, 17 March and 17 April.
        // The expected text is thus 1, 0, 1, 1, 0, 1: the race run in April takes nothing from
        // March, and March calls once, though 17 March comes twice.
        foreach (int days in (int[])[45, -45, 12, 31, -31, 31])
        {
            _clock.Move(days * DAY);
            play("get_user_data");
            calls += look(turn =>
            {
                // Quest 1210 is the call. When it is there, it is completed, the race is started
                // and its four legs and its state are finished, so that a later 1 must come from a
                // new call and not from this one left lying.
                if (!turn.isQuestActive(1210)) return "0";
                var quests = new PlayerQuests(turn);
                quests.Complete(quests.Find(1210)!);
                turn.Quests.StartRace(turn, race);
                foreach (int leg in (int[])[1211, 1212, 1213, 1214]) quests.Complete(quests.Find(leg)!);
                turn.Farm.Part("speedruns")[race]["isa"] = 20;
                return "1";
            });
        }
        Assert.Equal("101101", calls);
    }

    /// <summary>However far ahead the clock was, there is another one next month.</summary>
    [Fact]
    public void AYearAheadTakesNoPresentOfTheMonth()
    {
        string presents = "";
        // He gets one after 31 days and one a year later. Back on the earlier date there is none,
        // as he had it already, and the next two steps of 31 days bring one each.
        foreach (int days in (int[])[31, 365, -365, 31, 31])
        {
            _clock.Move(days * DAY);
            play("get_user_data");
            presents += look(turn => turn.Farm.Part("group_present")["items"].count > 0) ? "1" : "0";
            // Taken at once, so that a present seen in the next round is a new one.
            play("give_group_present");
        }
        Assert.Equal("11011", presents);
    }

    /// <summary>Whichever day he began on.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void WhoComesEveryThirdDayFindsASurpriseEachTime(int first)
    {
        // The values 0, 1 and 2 shift the start by a day each, so that a rhythm of three days is
        // met at each of its points. This first visit is not checked for a surprise.
        _clock.Move((first + 3) * DAY);
        play("get_user_data");
        for (int i = 0; i < 5; i++)
        {
            _clock.Move(3 * DAY);
            play("get_user_data");
            Assert.Contains(Person.Guide, look(turn => turn.Farm.Part("mail")["box"].Select(gift => gift.getText("from")).ToList()));
            // The box is emptied, so that the guide's mail of the next visit can't be the one just
            // seen.
            change(turn => turn.Farm.Part("mail")["box"] = Json.obj());
        }
    }

    /// <summary>The machine's clock was ahead over a midnight or two. The days of the chests and puzzles still change at midnight.</summary>
    [Theory]
    [InlineData(.8)]
    [InlineData(1.8)]
    public void AClockPutRightMovesNoMidnight(double days)
    {
        // The tests begin at 8 in the morning, as the sums before midnight further down show. So
        // .8 of a day, or 19 hours and 12 minutes, ends at 3:12 after one midnight, and 1.8 days
        // end at 3:12 after two.
        var before = look(midnights);
        _clock.Move(days * DAY);
        play("get_user_data");
        change(turn => turn.Farm.Part("chests")["day"] = turn.Now / 86_400_000); // he has emptied them there
        Assert.NotEqual(before, look(midnights));
        _clock.Move(-days * DAY);
        play("get_user_data");
        // Both day numbers have to be back, also that of the chests, which was written by hand for
        // the day ahead.
        Assert.Equal(before, look(midnights));

        static (long, long) midnights(Turn turn) => (turn.Farm.Part("chests").getLong("day"), turn.Farm.Part("doubles").getLong("day"));
    }

    /// <summary>On another device the game may still keep it for him.</summary>
    [Fact]
    public void WhoHasTakenAPresentHearsThatNothingIsLeft()
    {
        change(turn => turn.Farm.Part("group_present")["items"] = Json.parse("""[{ "name": "coins", "count": 5 }]"""));
        play("give_group_present");
        // The list is empty by now, but the element has to be sent all the same. If it were left
        // out, the other device would hear nothing that could make it drop the present.
        Assert.Contains("<group_bonus_data ", play("get_user_data"));
    }

    /// <summary>In a whole year he never waits longer than some weeks for the next one.</summary>
    [Fact]
    public void WhoWinsAllCampaignsSoonHasAnother()
    {
        const int most = 40;
        // since counts the days from the last win, longest is the longest such wait, and won the
        // number of campaigns finished.
        int since = 0, longest = 0, won = 0;
        for (int day = 0; day < 365; day++)
        {
            since++;
            // The names are an array made beforehand, because starting and finishing campaigns
            // changes the states that they are chosen by.
            foreach (string name in called())
            {
                play("task_event_start", ("event_name", name));
                // Notes all quests of the campaign as done, without playing them, so that the
                // finish is accepted. Count is again what drives the lazy Select.
                change(turn => turn.Content.Campaigns.First(it => it.name == name).eventTasks.Select(id => turn.Farm.Part("quests_done")[id] = turn.Now).Count());
                play("task_event_finish", ("event_name", name));
                (since, won) = (0, won + 1);
            }
            // Reckoned daily and after the wins, so a wait that is still open when the year ends
            // counts as well, and a day with a win counts as 0.
            longest = Math.Max(longest, since);
            _clock.Move(DAY);
            play("get_user_data");
        }
        Assert.InRange(longest, 1, most);
        Assert.InRange(won, 15, 30);

        string[] called() => look(turn => turn.Farm.Part("campaigns").members.Where(one => one.Value.getInt("iecs") == TaskEventState.STATE_CAN_START).Select(one => one.Key).ToArray());
    }

    /// <summary>Wenzel's map is done with, and of derbies there is never a second one.</summary>
    [Fact]
    public void EveryDayHasAnOfferThatHeCanHave()
    {
        const string derby = "snail_derby";
        // With quest 390 done, the map is something that he can no longer use and must not be
        // offered.
        change(turn => turn.Farm.Part("quests_done")["390"] = 1);
        var seen = new List<string>();
        for (int day = 0; day < 24; day++)
        {
            play("get_user_data");
            seen.Add(offer());
            // The derby is forbidden as an offer from the moment one stands on his farm. The check
            // comes before today's is bought, so the offer by which he gets it is still allowed.
            Assert.DoesNotContain(seen[^1], look(turn => turn.Farm.Map.Count(0, derby)) > 0 ? ["wenzels_map", derby] : new[] { "wenzels_map" });
            if (seen[^1] == derby) look(turn => turn.Lay(turn.Item(derby), 0, new(34, 8)).Id);
            // Buying the derby must not change the offer within the same day, although it rules
            // the derby out for the days after.
            Assert.Equal(seen[^1], offer()); // also once it is bought
            _clock.Move(DAY);
        }
        Assert.Equal(5, seen.Distinct().Count());

        // Single fails when no time offer is running and also when two are, so each call checks
        // that there is exactly one.
        string offer() => look(turn => turn.Content.Items.byName.Values.Single(item => item.isTimeOffer && server.features.DayOffers.EndOf(turn, item, turn.Now) != null).itemName);
    }

    /// <summary>A campaign that asks for bunting is over before its next turn.</summary>
    [Fact]
    public void WhatAQuestWantsIsSoldEveryDay()
    {
        // Counting moves the clock on by twelve days, so the second count below is of the twelve
        // days that follow and not of the same ones.
        Assert.InRange(daysOnSale(), 1, 3);
        string told = look(turn =>
        {
            var quests = new PlayerQuests(turn);
            // From here on a quest asks for the bunting. The shop's data must be told in the same
            // turn, or the player's program would not know that it is for sale.
            quests.Start(quests.Find(1126)!);
            return string.Join(' ', turn.Told);
        });
        Assert.Contains("shop_manager_data", told);
        // All twelve days, where without the quest it was three at the most.
        Assert.Equal(12, daysOnSale());

        int daysOnSale()
        {
            int count = 0;
            for (int day = 0; day < 12; day++)
            {
                count += look(turn => server.features.DayOffers.IsOn(turn, turn.Item("flags")) ? 1 : 0);
                _clock.Move(DAY);
            }
            return count;
        }
    }

    [Fact]
    public void AChestWaitsOverMidnightAndPaysOnce()
    {
        playFor(11 * 60);
        // From 8:00 with 11 minutes played, this leads to 23:59. The ping is his last sign of life
        // on the old day, and five minutes later it is 0:04.
        _clock.Move(DAY - 8 * 60 * 60 - 12 * 60); // just before midnight
        play("time_reward_ping");
        _clock.Move(5 * 60);
        // The chest earned yesterday is still paid after midnight. The second attempt must fail,
        // though a new day has begun.
        Assert.True(take());
        Assert.False(take());
    }

    [Theory]
    [InlineData(7)]
    [InlineData(-1)]
    public void ADayGivesItsChestOnce(int days)
    {
        playFor(11 * 60);
        // Empties all chests of the day, so that a chest taken later can only belong to another
        // day.
        foreach (string chest in _content.Settings["time_reward_config"]["checkpoints"].members.Select(chest => chest.Key)) take(chest);
        _clock.Move(days * DAY);
        play("get_user_data");
        // The new day starts with no time played, whatever he had before.
        Assert.False(take()); // he has only just come
        playFor(11 * 60);
        // After a week there is a chest again. A day back, with 11 minutes played anew, there is
        // none, since that day lies before the one already paid.
        Assert.Equal(days > 0, take());
        Assert.False(take());
    }

    [Fact]
    public void AClockThatIsEarlyGetsOneGiftAboutMidnight()
    {
        Assert.True(unwrap());
        // From 8:00 to 23:59:30. The gift is given half a minute early, to a player's clock that
        // is already past midnight. A minute later, at 0:00:30, it must not be given again, but a
        // day after that the next one is.
        _clock.Move(DAY - 8 * 60 * 60 - 30);
        Assert.True(unwrap());
        _clock.Move(60);
        Assert.False(unwrap());
        _clock.Move(DAY);
        Assert.True(unwrap());

        bool unwrap()
        {
            // Whether a gift was given is told by the day of the calendar, which has to go up; the
            // answers themselves are not looked at.
            int before = day();
            play("every_daily_gift_tick");
            play("try_take_daily_gift");
            return day() > before;
        }
        int day() => look(turn => turn.Farm.Part("daily_gifts").getInt("day", 1));
    }

    /// <summary>The calendar opens by itself only for who has taken nothing today, and no midnight comes while the large gift waits.</summary>
    [Fact]
    public void WhoLeavesTheLargeGiftIsShownItAgain()
    {
        // Puts the calendar on its last ordinary gift, so that after taking it the large one is
        // what remains.
        change(turn => turn.Farm.Part("daily_gifts")["day"] = _content.Settings["every_daily_gifts_settings"]["daily_gifts"].count);
        play("try_take_daily_gift");
        _clock.Move(DAY);
        play("get_user_data");
        // The night has passed and the large gift still waits, so nothing may count as taken
        // today, or the calendar would not open by itself. Once the large one is taken, the next
        // day starts again at day 1.
        Assert.False(look(turn => turn.Farm.Part("daily_gifts").getBool("taken")));
        play("try_take_main_daily_gift");
        _clock.Move(DAY);
        play("get_user_data");
        Assert.Equal((1, false), look(turn => (turn.Farm.Part("daily_gifts").getInt("day", 1), turn.Farm.Part("daily_gifts").getBool("main"))));
    }

    /// <summary>He stopped a little before the second chest.</summary>
    [Fact]
    public void ANightIsNotPlayed()
    {
        playFor(4 * 60);
        Assert.True(take());
        _clock.Move(DAY);
        play("get_user_data");
        // Only four minutes were played. The day must be today's and the time 0, so the 24 hours
        // of silence are neither added to the old day nor carried into the new one.
        Assert.Equal((look(turn => turn.Now) / (long)(DAY * 1000), 0L), look(turn => (turn.Farm.Part("chests").getLong("day"), turn.Farm.Part("chests").getLong("played"))));
    }

    /// <summary>As its offer says, also to who looks in once an evening.</summary>
    [Fact]
    public void ADerbyPaysWhatItPromises()
    {
        var derby = _content.Items.byName["snail_derby"];
        int id = look(turn => turn.Lay(derby, 0, new(34, 8)).Id);
        long coins = amount("coins");
        // He comes once a day and collects nothing in between. What the five visits bring together
        // has to be 4500 coins, however they are shared out.
        for (int evening = 0; evening < 5; evening++)
        {
            _clock.Move(DAY);
            play("tick", ("itemID", $"{id}"));
            play("pick", ("itemID", $"{id}"));
        }
        Assert.Equal(4500, amount("coins") - coins);
    }

    [Fact]
    public void DeedsThatWereDoneAreOwedWhenTheirDayEnds()
    {
        int done = look(turn =>
        {
            var quests = new PlayerQuests(turn);
            // Wants a single deed: a quest with a window is a list of deeds, and the final one is
            // completed through the others. Its goals are then filled and saved, but the reward is
            // not claimed.
            var deed = quests.Active.First(quest => quest.record.dailyRefresh && quest.record.window == null && !quest.record.isFinalDailyDeedsTask);
            for (int goal = 0; goal < deed.Goals.Count; goal++) QuestRules.setCounter(deed, goal, QuestRules.UNLOCKED_GOAL_COUNTER_VALUE);
            deed.Save();
            return deed.record.id;
        });
        _clock.Move(7 * DAY);
        play("get_user_data");
        // The second visit must not owe the same deed again, which Assert.Single below would
        // notice.
        play("get_user_data");
        string owed = Assert.Single(look(turn => turn.Farm.Part("compensations")["owed"].members.Where(owed => owed.Value.getText("mes") == "deedsKeptForYou").Select(owed => owed.Key).ToList()));
        // The deed may well be asked for again a week later, but then with its goal open.
        Assert.False(look(turn => new PlayerQuests(turn).Find(done)!.isActiveTask && QuestRules.isUnlocked(new PlayerQuests(turn).Find(done)!, 0)));
        play("compensation_reward", ("compensation_id", owed));
        string rich = look(turn => turn.Farm.Purse.toText());
        // The same record is claimed twice. The purse is read between the two, so the second claim
        // has to leave it as it is.
        play("compensation_reward", ("compensation_id", owed));
        Assert.Equal(rich, look(turn => turn.Farm.Purse.toText()));
    }

    /// <summary>He does all that he is asked for, on each day of two months, and it is worth it on a farm of that size.</summary>
    [Theory]
    [InlineData("DailyDeedsWindow", 1, 12)]
    [InlineData("DailyDeedsWindow", 1, 20)]
    [InlineData("DailyDeedsWindow", 1, 30)]
    [InlineData("WeeklyDeeds", 7, 12)]
    [InlineData("WeeklyDeeds", 7, 30)]
    public void ThereIsAlwaysAnotherList(string window, int days, int level)
    {
        change(turn => turn.Farm.Purse["level"] = level);
        // A week passes after the level was set, so that both the daily and the weekly list are
        // chosen for this level.
        _clock.Move(7 * DAY);
        play("get_user_data");
        // A hundredth of the level's entry in the table. The experience of a list's deeds together
        // has to lie between this and twenty times as much.
        int worth = _content.Document["game_settings"]["levels"][level].asInt() / 100;
        var seen = new List<int>();
        for (int day = 0; day < 60; day += days)
        {
            var (set, deeds, done) = look(turn =>
            {
                var quests = new PlayerQuests(turn);
                var set = quests.Active.Single(quest => quest.record.window == window);
                // The goals of a list name its deeds by number, apart from the last goal, which is
                // left out.
                var parts = set.Goals.SkipLast(1).Select(goal => quests.Find(goal.count)!).ToList();
                // Counted before anything is filled in: a deed of a new list that is already done,
                // or could be completed at once, would be a leftover from an earlier round.
                int done = parts.Count(part => part.isTaskCompleted || quests.Rules.canComplete(part));
                // The last deed is not filled by hand. It has to become complete through the
                // others, which is asserted after the commands.
                foreach (var deed in parts[..^1])
                {
                    for (int goal = 0; goal < deed.Goals.Count; goal++) QuestRules.setCounter(deed, goal, QuestRules.UNLOCKED_GOAL_COUNTER_VALUE);
                    deed.Save();
                }
                return (set.record.id, parts.ConvertAll(part => part.record.id), done);
            });
            // The day is on both sides so that a failure names it.
            Assert.Equal((day, 0), (day, done));
            // Not the same list twice running. In the first round nothing has been seen, and
            // TakeLast gives an empty list.
            Assert.DoesNotContain(set, seen.TakeLast(1));
            Assert.InRange(look(turn => deeds.Sum(deed => turn.GainsOf(_content.Quests[deed].reward, "complete").Where(gain => gain.item == "exp").Sum(gain => gain.count))), worth, 20 * worth);
            seen.Add(set);
            foreach (int deed in deeds) play("task_complete", ("task_ids", $"{deed}"));
            Assert.True(look(turn => new PlayerQuests(turn).Find(deeds[^1])!.isTaskCompleted));
            _clock.Move(days * DAY);
            play("get_user_data");
        }
        // Every reward was claimed in time, so no night may have put any of them aside.
        Assert.Empty(look(turn => turn.Farm.Part("compensations")["owed"].members.Where(owed => owed.Value.getText("mes") == "deedsKeptForYou").ToList()));
        int all = _content.Quests.Values.Where(quest => quest.window == window && quest.require.All(need => need.getInt("count") <= level)).DistinctBy(quest => quest.qname).Count();
        // No list may return before all that suit the level have been seen. The weekly ones have 9
        // rounds, days 0 to 56, so with fewer than 9 lists each must have come, and with more all
        // 9 must differ.
        Assert.Equal(Math.Min(all, seen.Count), seen.Distinct().Count());
    }

    /// <summary>Each list has one of its own to ask for; nobody else hears of it.</summary>
    [Fact]
    public void WhoHasAWholeCollectionIsAskedForIt()
    {
        int asked() => look(turn =>
        {
            var quests = new PlayerQuests(turn);
            return quests.Active.Count(quest => quest.record.dailyRefresh && quest.Goals[0].action == "exchange_collection");
        });
        // He owns no whole collection yet, so no deed may ask for one.
        Assert.Equal(0, asked());
        change(turn =>
        {
            // One piece of each kind makes every collection whole.
            foreach (var piece in _content.Items.byName.Values.Where(item => item.isCollectionItem)) turn.Storage[piece.itemName] = 1;
        });
        play("time_reward_ping");
        // The list of the running day takes it up with the next command, and the list of the next
        // day has one again, not two.
        Assert.Equal(1, asked());
        _clock.Move(DAY);
        play("get_user_data");
        Assert.Equal(1, asked());
    }

    [Fact]
    public void AFilmTooSoonPaysNothing()
    {
        film("hud");
        // Sent at once after the first, without a pause, so it isn't counted.
        film("hud");
        Assert.Equal(1, look(turn => turn.Farm.Part("films").getInt("number")));
        _clock.Move(61);
        film("rv_monetization");
        // The success of one film is reported twice, and the offer may count it once.
        for (int i = 0; i < 2; i++) play("rv_monetization_ad_view_success", ("offer_name", "cinema_parcel"));
        Assert.Equal(1, look(turn => turn.Farm.Part("film_offers")["counted"].getInt("cinema_parcel")));
    }

    /// <summary>His program hears when the next one pays, so that he sees none for nothing.</summary>
    [Fact]
    public void WhoHasSeenTheFilmsOfADayHearsWhenThereAreMore()
    {
        int most = _content.Settings["rewarded_videos"].getInt("most_a_day"), pause = _content.Settings["rewarded_videos"]["config"].getInt("view_delay_sec");
        string answer = "";
        // Ends when an answer carries the manager's data, which is how the player hears that he
        // has seen enough. Twice the number of a day is the limit, so that a server that never
        // says so fails below and doesn't loop on.
        for (int i = 1; i <= most * 2 && !answer.Contains("<rewarded_video_manager_data"); i++)
        {
            // One second more than the pause, so that no film is refused for coming too soon.
            _clock.Move(pause + 1);
            film("hud");
            Assert.Equal(i, seen());
            answer = play("rewarded_video_receive_reward", ("reward_id", $"{i}"));
        }
        int all = seen();
        Assert.True(all >= most);
        // Reads the number after lat from the answer and adds the pause, which gives the second at
        // which a film pays again. The \W in front keeps longer names that end in lat from
        // matching.
        long next = long.Parse(System.Text.RegularExpressions.Regex.Match(answer, @"\Wlat\W+(\d+)").Groups[1].Value) + pause;
        // It has to be further away than two pauses, or it would be the ordinary wait between
        // films and not the end of the day's number.
        Assert.True(next - look(turn => turn.Now) / 1000 > 2 * pause);
        _clock.Move(pause + 1);
        film("hud");
        Assert.Equal(all, seen());
        // One second past the time that was told: a film must count now, where after the ordinary
        // pause it did not.
        _clock.Move(next - look(turn => turn.Now) / 1000 + 1);
        film("hud");
        Assert.Equal(all + 1, seen());

        int seen() => look(turn => turn.Farm.Part("films").getInt("number"));
    }

    [Fact]
    public void AFilmForAThingBringsWhatLiesReadyInIt()
    {
        var chest = _content.Items.byName["bench"];
        // The bench belongs to the farms' common content and not to this one object, so the mark
        // is taken away again once the film has been reported.
        chest.preparedRewards = true;
        int id = look(turn =>
        {
            var it = new MapObject { Id = turn.Farm.NextObjectId(), Item = chest, More = Json.obj((MapObject.Prepared, Json.obj(("water", 3)))) };
            turn.Farm.Map.Add(it);
            return it.Id;
        });
        play("register_ad_view", ("trigger", "hud"), ("success", "1"), ("targetObjectDBID", $"{id}"));
        chest.preparedRewards = false;
        var paid = look(turn => turn.Farm.Part("films")["waiting"]["1"].clone());
        // The 3 water that lay in the chest are added to what the film itself pays, and do not
        // replace it.
        Assert.Equal(3 + _content.Settings["rewarded_videos"]["config"]["view_rewards"]["hud"].getInt("water"), paid.getInt("water"));
    }

    /// <summary>Several lie on the beach after a storm, and each has a film of its own.</summary>
    [Fact]
    public void AFilmIsForTheChestThatItWasWatchedFor()
    {
        int[] chests = look(turn => new[] { 30, 34 }.Select(x => turn.Lay(turn.Item("sea_chest"), 0, new(x, 8)).Id).ToArray());
        // The chest laid last has its film first. A server that took the first chest it found
        // would remove the wrong one.
        foreach (int chest in chests.Reverse())
        {
            play("register_ad_view", ("trigger", "sea_chest"), ("success", "1"), ("targetObjectDBID", $"{chest}"));
            play("remove_build", ("itemID", $"{chest}"));
            _clock.Move(61);
        }
        Assert.Equal(2, look(turn => turn.Farm.Part("films").getInt("number")));
    }

    /// <summary>It goes with its film. His program says so as well, unless he has set out for another place meanwhile.</summary>
    [Theory]
    [InlineData("tide_bottle", null)]
    [InlineData("tide_bottle", "remove_build")]
    [InlineData("tide_bottle", "pick")]
    [InlineData("sea_chest", null)]
    [InlineData("sea_chest", "remove_build")]
    [InlineData("sea_chest", "pick")]
    public void AThingPaysOnce(string name, string? then)
    {
        int id = look(turn => turn.Lay(turn.Item(name), 0, new(30, 8)).Id);
        long coins = look(turn => turn.Farm.Amount("coins"));
        // For a chest the film names the object, for a bottle it sends -1, and the server has to
        // find out which one is meant.
        play("register_ad_view", ("trigger", name), ("success", "1"), ("targetObjectDBID", name == "sea_chest" ? $"{id}" : "-1"));
        // After the film the thing is gone for the server. The pick that comes too late must be
        // answered with the field, the removal without it.
        if (then != null) Assert.Equal(then == "pick", play(then, ("itemID", $"{id}")).Contains("<field"));
        // The same result whatever followed the film: one film counted, no coins from the thing
        // itself, and the thing gone.
        Assert.Equal((1, coins, true), look(turn => (turn.Farm.Part("films").getInt("number"), turn.Farm.Amount("coins"), turn.Farm.Map.Find(id) == null)));
    }

    /// <summary>The sea takes back what it has lent, but from nobody who sits in the cinema for it.</summary>
    [Theory]
    [InlineData(60, true)]
    [InlineData(600, false)]
    public void AFilmCountsDuringWhichTheTideCame(int seconds, bool counts)
    {
        int id = look(turn => turn.Lay(turn.Item("tide_bottle"), 0, new(30, 8)).Id);
        play("tick", ("itemID", $"{id}"));
        Assert.NotNull(look(turn => turn.Farm.Map.Find(id))); // not yet
        // Long enough for the tide to take the bottle, as the film after 600 seconds finds none to
        // pay for.
        _clock.Move(6 * 60 * 60);
        play("tick", ("itemID", $"{id}"));
        // Two films for one bottle. A minute after the tide the first one still counts and the
        // second doesn't; after ten minutes neither does.
        for (int film = 0; film < 2; film++)
        {
            _clock.Move(seconds);
            // The loop variable has the name of the method, so the method needs this.
            this.film("tide_bottle");
        }
        Assert.Equal((counts ? 1 : 0, true), look(turn => (turn.Farm.Part("films").getInt("number"), turn.Farm.Map.Find(id) == null)));
    }

    /// <summary>For quests a chest was opened, and a bottle is gone: one, also when it was the other of two.</summary>
    [Theory]
    [InlineData("sea_chest", false, "1,0")]
    [InlineData("sea_chest", true, "1,0")]
    [InlineData("tide_bottle", false, "0,1")]
    [InlineData("tide_bottle", true, "0,1")]
    public void QuestsHearOfAFilmedThingWhatThePlayersProgramCounts(string name, bool isRemoved, string counted)
    {
        int[] things = look(turn => new[] { 30, 34 }.Select(x => turn.Lay(turn.Item(name), 0, new(x, 8)).Id).ToArray());
        // A quest made for the test, with one goal for things picked and one for things removed,
        // so that both ways of counting show side by side.
        int quest = look(turn => server.features.Quests.Invent(turn, Json.parse("""{ "goal": [{ "type": "event", "action": "pick", "count": 9 }, { "type": "event", "action": "remove", "count": 9 }] }""")).record.id);
        play("register_ad_view", ("trigger", name), ("success", "1"), ("targetObjectDBID", name == "sea_chest" ? $"{things[1]}" : "-1"));
        if (isRemoved) play("remove_build", ("itemID", $"{things[1]}"));
        // The player's program claims 9 for each goal. What is accepted has to be the one thing
        // that was really there, and on the goal that suits its kind.
        foreach (string goal in new[] { "0", "1" }) play("goal_inc_counter", ("task_id", $"{quest}"), ("counter", goal), ("count", "9"));
        Assert.Equal(counted, look(turn => string.Join(',', new PlayerQuests(turn).Find(quest)!.taskCounters)));
    }

    /// <summary>The film doesn't say for which of two it was. What comes next does.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void OfTwoBottlesTheOtherOneStays(int watched)
    {
        int[] bottles = look(turn => new[] { 30, 34 }.Select(x => turn.Lay(turn.Item("tide_bottle"), 0, new(x, 8)).Id).ToArray());
        film("tide_bottle");
        // One bottle has gone with the film, and it doesn't matter yet which.
        Assert.Single(left());
        play("remove_build", ("itemID", $"{bottles[watched]}"));
        // Now the player names the bottle he meant. If the server had taken the other one, it has
        // to put that back and take this one instead.
        Assert.Equal([bottles[1 - watched]], left());
        play("remove_build", ("itemID", $"{bottles[1 - watched]}"));
        Assert.Empty(left());

        int[] left() => look(turn => bottles.Where(id => turn.Farm.Map.Find(id) != null).ToArray());
    }

    [Fact]
    public void WhoHasBoughtHimselfFreeOfFilmsGetsWhatTheyPayFor()
    {
        // Turns an item of the content into a pass for this one kind of film; its marks are reset
        // once the offer is bought. No film is watched at all here, the three reports of success
        // have to be enough.
        var pass = _content.Items.byName["film_ticket"];
        (pass.isAdvertisingSubscription, pass.pseudoLimited, pass.advertisingSubscriptionTriggers) = (true, 1, Json.parse("""["rv_monetization"]"""));
        change(turn => turn.Farm.Part("purchases")[pass.itemName] = Json.obj(("count", 1)));
        long before = tonics();
        for (int i = 0; i < 3; i++) play("rv_monetization_ad_view_success", ("offer_name", "cinema_parcel"));
        play("rv_offer_buy", ("offer_name", "cinema_parcel"));
        (pass.isAdvertisingSubscription, pass.pseudoLimited) = (false, 0);
        Assert.Equal(before + 3, tonics());

        long tonics() => look(turn => turn.Farm.Part("storage").getLong("speed_mixture"));
    }

    /// <summary>Two were watched on an island, and the parcel is bought at home.</summary>
    [Fact]
    public void FilmsPayForAnOfferWhereverTheyWereWatched()
    {
        for (int i = 0; i < 3; i++)
        {
            // The first two rounds take place on location 2, the third and the purchase at home.
            change(turn => turn.Farm.Location = i < 2 ? 2 : 0);
            _clock.Move(61);
            film("rv_monetization");
            play("rewarded_video_receive_reward", ("reward_id", look(turn => turn.Farm.Part("films")["waiting"].keys.Last())));
            play("rv_monetization_ad_view_success", ("offer_name", "cinema_parcel"));
        }
        play("rv_offer_buy", ("offer_name", "cinema_parcel"));
        // All three films have to count for the parcel, and no film_stub may be left over.
        Assert.Equal((3, 0), look(turn => (turn.Storage.getInt("speed_mixture"), (int)turn.Farm.Amount("film_stub"))));
    }

    /// <summary>Flour takes three minutes, with hot coals a fifth less. They go out while the second sack is ground.</summary>
    [Fact]
    public void WhatAPotionHastenedStaysHastenedWhenItsTimeIsOver()
    {
        int mill = look(turn =>
        {
            foreach (string name in new[] { "wheat", "craft_buff_1" }) turn.Farm.Part("storage")[name] = 9;
            var it = new MapObject { Id = turn.Farm.NextObjectId(), Item = turn.Item("mill") };
            turn.Farm.Map.Add(it);
            return it.Id;
        });
        play("buff_activate", ("buffItemName", "craft_buff_1"));
        // Leaves 200 seconds of the potion's hour. Each sack takes 180 seconds less a fifth, so
        // 144: the first is ready at 144 and the second runs from 144 to 288, while the potion
        // ends at 200.
        _clock.Move(60 * 60 - 200);
        for (int i = 0; i < 2; i++) play("create_product", ("itemID", $"{mill}"), ("craftId", $"{_content.Items.byName["product_flour"].id}"), ("quantity", "1"));
        _clock.Move(250);
        play("get_user_data");
        // After 250 seconds the second sack has 288 - 250 = 38 seconds to go, in milliseconds. It
        // keeps the shorter time for its whole run, also for the part after the potion's end.
        Assert.Equal((144 + 144 - 250) * 1000, look(turn => new Workshop(turn, turn.Farm.Map.Find(mill)!).Line[1].deadline - turn.Now));
    }

    /// <summary>Their buttons stand there from then on.</summary>
    [Theory]
    [InlineData("time_reward_config", "time_reward_manager_data")]
    [InlineData("every_daily_gifts_settings", "every_daily_gift_data")]
    public void ThePlayerHearsOfGiftsOnReachingTheirLevel(string settings, string element)
    {
        int needed = _content.Settings[settings].getInt("required_level");
        // One level short, with experience in plenty, so that both steps up are granted.
        change(turn => (turn.Farm.Purse["level"], turn.Farm.Purse["exp"]) = (needed - 1, 1_000_000));
        // The space after the name keeps a longer element name from matching. One level higher the
        // element must not come again, as he knows of it by then.
        Assert.Contains($"<{element} ", play("level_up", ("level", $"{needed}")));
        Assert.DoesNotContain($"<{element} ", play("level_up", ("level", $"{needed + 1}")));
    }

    /// <summary>Its house leaves with the last present. Whether this was the last one the player has seen, by a clock that differs by seconds.</summary>
    [Theory]
    [InlineData(20, true, true)]
    [InlineData(-20, false, false)]
    [InlineData(3600, true, false)]
    [InlineData(-3600, false, true)]
    public void AHouseOfPresentsGoesWhenThePlayerSeesItGo(int secondsLeft, bool isLast, bool goes)
    {
        int house = look(turn =>
        {
            var it = new MapObject { Id = turn.Farm.NextObjectId(), Item = turn.Item("snail_race"), State = PresentCycle.REWARD, More = Json.obj(("end", turn.Now + secondsLeft * 1000L)) };
            turn.Farm.Map.Add(it);
            return it.Id;
        });
        // Within 20 seconds of the end the player is believed: the house goes if he says that it
        // was the last, even before time, and stays if he doesn't, even after it. An hour off, the
        // server's own time decides against him.
        play("pick", isLast ? [("itemID", $"{house}"), (PresentCycle.IS_LAST, "true")] : [("itemID", $"{house}")]);
        Assert.Equal(goes, look(turn => turn.Farm.Map.Find(house) == null));
        // A house that stays has to go on to its next present.
        Assert.True(goes || look(turn => turn.Farm.Map.Find(house)!.State == PresentCycle.CRAFT));
    }

    /// <summary>Hundreds of things come with it, and what the player builds next has the number after theirs.</summary>
    [Fact]
    public void AnIslandThatComesBackTellsTheNumbersThatItTakes()
    {
        look(turn =>
        {
            // The land was there before and the campaign may start, so its start is a return.
            turn.Farm.Part("lands")["21"] = true;
            return turn.Farm.Part("campaigns")["passing_island"] = Json.obj(("iecs", TaskEventState.STATE_CAN_START));
        });
        string answer = play("task_event_start", ("event_name", "passing_island"));
        // The number is read after the island has come, so it includes the things that came with
        // it. A lower one in the answer would let the player give a new building a number already
        // in use.
        Assert.Contains($" last_game_item_id='{look(turn => turn.Farm.LastObjectId)}'", answer);
    }

    [Fact]
    public void WhatWasBuiltOnAnIslandThatLeavesLiesInTheBarn()
    {
        const string WELL = "wishing_well";
        var built = _content.Items.byId.Values.Where(item => item is { shoppable: true, pseudoItem: false } && item.isAvailableForCurrentLocation("21")).ToArray();
        // The well is used further down, so it has to be among what can be built there.
        Assert.Contains(built, item => item.itemName == WELL);
        change(turn =>
        {
            foreach (var item in built) turn.Lay(item, 21, default);
            // Marks the island as leaving; the next get_user_data clears it.
            turn.Farm.Part("closing")["21"] = 1;
        });
        play("get_user_data");
        // Each thing has to be in the barn exactly once. The names of those that are not are
        // collected, so that a failure tells which.
        Assert.Empty(built.Where(item => look(turn => turn.Shed.getInt(item.itemName)) != 1).Select(item => item.itemName));

        var (x, y) = look(turn => turn.FindRoom(turn.Item(WELL), 34, 8, 20)!.Value);
        play("receive_item_from_shed", ("className", WELL), ("x", $"{x}"), ("y", $"{y}"));
        long coins = amount("coins");
        // The well has just been set up and so has the highest number. It has to pay after its
        // stay in the barn as it would have before.
        play("pick", ("itemID", $"{look(turn => turn.Farm.LastObjectId)}"));
        Assert.True(amount("coins") > coins);
    }

    [Fact]
    public void ARangeFromTheBarnStillHasItsPoints()
    {
        // Until now the stand itself had them.
        var range = look(turn =>
        {
            var stand = turn.Item("shooting_range");
            var (x, y) = turn.FindRoom(stand, 34, 8, 20)!.Value;
            var it = turn.Put(stand, x, y);
            // The points are written on the object. They have to be told as 40 after the stand has
            // gone into the barn and come back to the same place.
            it.More["score"] = 40;
            return it;
        });
        play("get_user_data");
        play("add_item_to_shed", ("itemID", $"{range.Id}"));
        play("receive_item_from_shed", ("className", "shooting_range"), ("x", $"{range.X}"), ("y", $"{range.Y}"));
        Assert.Contains("shooting_range_score='40'", play("get_user_data"));
    }

    /// <summary>A pause sends what is left beside a batch that still waits. When that one's answer gets lost, nothing that it told is missing later.</summary>
    [Fact]
    public void ALongAnswerThatGotLostIsToldAnew()
    {
        send(1, "get_user_data");
        send(2, "time_reward_ping");
        // The first batch is sent again after the second has been answered, as if its answer had
        // been lost. It has to tell the field once more and not take it as known.
        Assert.Contains("<field", send(1, "get_user_data"));

        // The number goes into the name of the batch, so the same number means the same batch sent
        // again.
        string? send(int number, string command) => _farms.Play(_farm, new Batch(new Dictionary<string, string> { ["command"] = command, ["batch"] = $"pause.{number}" }));
    }

    /// <summary>
    /// Names no object, so where a film is for a thing the server has to choose it.
    /// </summary>
    private void film(string trigger) => play("register_ad_view", ("trigger", trigger), ("success", "1"));

    /// <summary>With a sign of life now and then.</summary>
    private void playFor(int seconds)
    {
        // A ping follows each 30 seconds, because long silence doesn't count as play. For 11
        // minutes these are 22 pings; a time that is no multiple of 30 is rounded up.
        for (int i = 0; i < seconds; i += 30)
        {
            _clock.Move(30);
            play("time_reward_ping");
        }
    }

    /// <summary>
    /// Without a name it takes the chest with the lowest sort_order. Whether it was given is seen
    /// from the number of chests taken, so a refusal gives false and the caller can go on.
    /// </summary>
    private bool take(string? chest = null)
    {
        int before = look(turn => turn.Farm.Part("chests")["taken"].count);
        play("time_reward_get_reward", ("checkpoint_name", chest ?? _content.Settings["time_reward_config"]["checkpoints"].members.MinBy(first => first.Value.getInt("sort_order")).Key));
        return look(turn => turn.Farm.Part("chests")["taken"].count) > before;
    }
}
