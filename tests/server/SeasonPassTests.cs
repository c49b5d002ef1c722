/*
 * Tests the season pass from the player's side: commands go through play, time passes only when a
 * test moves _clock, and results are read from the stored farm or from the last answer. The
 * constructor raises the farm's level and steps just inside a new season, so a test begins with
 * nearly the whole of it ahead. Most tests then set points or storage directly with change, move
 * to a border such as "ends" or "next", send a command that lets the server catch up, and compare
 * state, points and heard. A few leave that farm alone and use a kept farm or a SensiblePlayer
 * with a clock of its own.
 */
using engine.core.rules.cycle;
using engine.core.rules.quests;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>The server has the calendar, and pays each step once. What a season asks for can be done, also by who comes late.</summary>
public sealed class SeasonPassTests : OneFarm
{
    /// <summary>
    /// In seconds, as _clock.Move wants it. Moments from the server are in milliseconds, so there
    /// it appears as DAY * 1000. Being a double, it also keeps products such as four years in
    /// milliseconds from overflowing an int.
    /// </summary>
    private const double DAY = 24 * 60 * 60;
    private const int LEVEL = 12, STEPS = 30;

    private static readonly Content _content = Content.Share(TriedContent.Own);

    private readonly ITestOutputHelper output;
    /// <summary>
    /// The answer to the last command sent through this class's play; heard reads from it. What is
    /// sent with _farms.Play directly doesn't arrive here.
    /// </summary>
    private string _answer = "";

    /// <summary>
    /// xUnit makes a new instance for each test case, so no case sees another's points or clock.
    /// The level is set before the clock moves and the farm is loaded, so that the new season
    /// already meets a farm of level 12.
    /// </summary>
    public SeasonPassTests(ITestOutputHelper output)
    {
        this.output = output;
        change(turn => turn.Farm.Purse["level"] = LEVEL);
        moveTo(SeasonOfYear.At(_content, now).Next);
        play("get_user_data");
    }

    private long now => look(turn => turn.Now);
    /// <summary>
    /// A clone, so that a value kept before a command can be compared with a fresh one after it.
    /// </summary>
    private Json state => look(turn => turn.Farm.Part("season_pass").clone());
    /// <summary>
    /// The setter writes into the purse and goes round all tasks, which lets a test stand exactly
    /// on a step or one point below it.
    /// </summary>
    private long points { get => look(turn => turn.Farm.Amount("season_pass_points")); set => look(turn => turn.Farm.Purse["season_pass_points"] = value); }
    /// <summary>
    /// Reads the purse's "gold". The "gold" in the season_pass part is something else: the flag
    /// that the golden side is open.
    /// </summary>
    private long gems => look(turn => turn.Farm.Amount("gold"));
    /// <summary>
    /// Lands one second beyond the moment, so that a border is surely crossed: for one that is 5000
    /// ms ahead the clock moves 6 s. A moment in the past moves it back.
    /// </summary>
    private void moveTo(long moment) => _clock.Move((moment - now) / 1000.0 + 1);

    private new void play(string command, params (string name, string value)[] fields) => _answer = base.play(command, fields);

    /// <summary>
    /// A step is named by the points that it needs, not by its place on the ladder.
    /// </summary>
    private void take(int at, bool isGolden = false) => play("season_pass_take_reward", ("rewardPoints", $"{at}"), ("isGolden", $"{isGolden}"));

    /// <summary>
    /// Parsed anew at each reading, from the attribute in the last answer. It makes sense only
    /// after a command whose answer carries season_pass_data, so a test reads it before it sends
    /// anything else.
    /// </summary>
    private Json heard => Json.parse(System.Net.WebUtility.HtmlDecode(System.Text.RegularExpressions.Regex.Match(_answer, "<season_pass_data value='([^']*)'").Groups[1].Value));

    [Fact]
    public void EightSeasonsFollowEachOtherThroughEveryYear()
    {
        long first = now;
        var seen = new List<SeasonOfYear>();
        // Each season leads to the next through Next, so a gap or a standstill in the calendar
        // would show in what is collected.
        for (long moment = first; moment < first + 4 * 365 * DAY * 1000; moment = seen[^1].Next) seen.Add(SeasonOfYear.At(_content, moment));
        Assert.Equal(8, seen.Take(8).Select(season => season.Name).Distinct().Count());
        // Pairs each season with the one eight places later; Zip stops when the shorter list ends.
        Assert.All(seen.Zip(seen.Skip(8)), years => Assert.Equal(years.First.Name, years.Second.Name));
        Assert.All(seen, season => Assert.InRange((season.Next - season.End) / (DAY * 1000), 3, 5));
        Assert.All(seen.Take(8), season => Assert.Equal(STEPS, season.Record["rewards"].count));
    }

    [Fact]
    public void WhoIsTooYoungForASeasonHearsNothingOfIt()
    {
        // This farm stays at the level at which it is founded; the constructor raised only the
        // other one.
        string young = _farms.Found();
        Assert.DoesNotContain("season_pass", _farms.Play(young, new Batch(new Dictionary<string, string> { ["command"] = "save_game" })));
    }

    /// <summary>He greets at home only, also whoever was away when he came. Who sets out right after it isn't greeted again.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(14, true)]
    public void AHostGreetsOnce(int place, bool isNews)
    {
        change(turn =>
        {
            turn.Farm.Location = place;
            turn.Farm.Part("season_pass").set("start", true).remove("told");
        });
        play("get_user_data");
        // Both cases are away at the second loading. They differ only in where the first took
        // place: at home it used up the greeting, at 14 the greeting is still to come.
        change(turn => turn.Farm.Location = 14);
        _clock.Move(90);
        play("get_user_data");
        Assert.Equal(isNews, heard.getBool("nspwa"));
    }

    [Fact]
    public void AStepPaysOnceAndOnlyWhenItIsReached()
    {
        var gem = step("gold", "reward");
        // One point short, then exactly enough: the border itself must count as reached.
        points = gem - 1;
        long before = gems;
        take(gem);
        Assert.Equal(before, gems);
        points = gem;
        take(gem, isGolden: true); // without the pass
        Assert.Equal(before, gems);
        take(gem);
        Assert.True(gems > before);
        before = gems;
        take(gem);
        Assert.Equal(before, gems);
    }

    /// <summary>
    /// Gives the points_count of the first step whose first reward on that side has the item, fit
    /// for both points and take. First throws if the season has no such step.
    /// </summary>
    private int step(string brings, string side) =>
        SeasonOfYear.At(_content, now).Record["rewards"].First(step => step[side][0]["items"][0].has(brings)).getInt("points_count");

    [Fact]
    public void AKeyOpensOneSeasonAndKeepsUntilThen()
    {
        var gem = step("gold", "golden_reward");
        points = gem;
        change(turn => turn.Storage["golden_pass_key"] = 2);
        play("activate_gold_season_pass");
        // The second turn must cost nothing: of two keys one is left, and it has to outlast the
        // change of season below.
        play("activate_gold_season_pass");
        Assert.Equal(1, look(turn => turn.Storage.getInt("golden_pass_key")));
        long before = gems;
        take(gem, isGolden: true);
        Assert.True(gems > before);
        moveTo(state.getLong("next"));
        play("season_pass_refresh_data");
        Assert.Equal((false, 0L, 1), (heard.getBool("gspa"), points, look(turn => turn.Storage.getInt("golden_pass_key"))));
    }

    /// <summary>It begins to work at once, whatever does already: that only lasts longer, and works no less.</summary>
    [Theory]
    [InlineData(null, "luck_of_the_host", 2)]
    [InlineData("coins_buff_1", "luck_of_the_host", 3)]
    [InlineData("coins_buff_3", "coins_buff_3", 10)]
    public void TheHostsGoodWordTakesNothingFromOther(string? atWork, string then, int hours)
    {
        // With nothing at work the host's buff runs its own 2 hours. In the other cases the hours
        // are the whole time left, and the name tells which of the two buffs goes on.
        if (atWork != null)
        {
            change(turn => turn.Storage[atWork] = 1);
            play("buff_activate", ("buffItemName", atWork));
        }
        points = step("luck_of_the_host", "golden_reward");
        change(turn => turn.Storage["golden_pass_key"] = 1);
        play("activate_gold_season_pass");
        take((int)points, isGolden: true);
        var buff = look(turn => turn.Farm.Part("buffs")["coins_buff"].clone());
        // "bstf" is in seconds and now in milliseconds. The hours fit to the second because the
        // clock stands still between taking the reward and reading the buff.
        Assert.Equal((then, hours * 3600), (buff.getText("in"), buff.getLong("bstf") - now / 1000));
    }

    [Fact]
    public void WhatWasReachedCanBeTakenUntilTheNextSeason()
    {
        string name = state.getText("season");
        int first = SeasonOfYear.At(_content, now).Record["rewards"][0].getInt("points_count");
        points = first;
        // Between "ends" and "next" lies a pause of 3 to 5 days, in which rewards can still be
        // taken but the season is over.
        moveTo(state.getLong("ends"));
        play("season_pass_refresh_data");
        // While a reward lies ready the state is 30 and the old season is still named. Once it is
        // taken, the state is 20 and another name stands there.
        Assert.Equal((30, name, name), (heard.getInt("csa"), heard.getText("ina"), heard.getText("fsn")));
        _clock.Move(120);
        take(first);
        Assert.Equal(20, heard.getInt("csa"));
        Assert.NotEqual(name, heard.getText("ina"));
        Assert.True(heard.getLong("tsa") * 1000 > now);
        Assert.False(heard.has("nsfpwa")); // he has read it
    }

    /// <summary>The goodbye speaks of rewards that lie ready. Who has none hears of the next host.</summary>
    [Fact]
    public void NobodyIsSentToAnEmptyLadder()
    {
        string name = state.getText("season");
        moveTo(state.getLong("ends"));
        play("season_pass_refresh_data");
        Assert.Equal((20, false), (heard.getInt("csa"), heard.has("nsfpwa")));
        Assert.NotEqual(name, heard.getText("ina"));
    }

    /// <summary>What he has paid for included. The next season begins without points.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatWasReachedIsSentAfterWhoMissesTheEnd(bool hasGold)
    {
        // Three steps are reached and the first is taken by hand. So the parcel must hold the
        // ordinary rewards of the second and third only, and with the golden side open the golden
        // ones of all three.
        var steps = SeasonOfYear.At(_content, now).Record["rewards"].Take(3).ToList();
        points = steps[^1].getInt("points_count");
        change(turn => turn.Farm.Part("season_pass")["gold"] = hasGold);
        take(steps[0].getInt("points_count"));
        // Adds up equal items and sorts them, so that neither the order of the steps nor the split
        // into several gains matters to the comparison.
        var expected = look(turn => steps.Skip(1).SelectMany(step => turn.GainsOf(step, "reward")).Concat(hasGold ? steps.SelectMany(step => turn.GainsOf(step, "golden_reward")) : [])
            .GroupBy(gain => gain.item, gain => gain.count).Select(gain => $"{gain.Key} {gain.Sum()}").Order().ToList());
        moveTo(state.getLong("next"));
        play("get_user_data");
        Assert.Equal(0, points);
        Assert.Equal(expected, parcels().Single()["rew"].Select(kept => $"{kept.getText("item_name")} {kept.getInt("quantity")}").Order());

        // A clock that is put right takes him back to a ladder from which that is gone.
        _clock.Move(-3 * DAY);
        play("get_user_data");
        // Three days back lie in the pause before the new season, so the same border is crossed a
        // second time. Still there may be only one parcel.
        moveTo(state.getLong("next"));
        play("get_user_data");
        Assert.Single(parcels());

        Json[] parcels() => look(turn => turn.Farm.Part("compensations")["owed"].Where(parcel => parcel.getText("mes") == "seasonKeptForYou").Select(parcel => parcel.clone()).ToArray());
    }

    [Fact]
    public void AKeyIsNotTurnedForASeasonThatHasNothingLeft()
    {
        change(turn => turn.Storage["golden_pass_key"] = 1);
        // After the end and without a point there is nothing on the golden side to collect, so the
        // key must stay in the storage.
        moveTo(state.getLong("ends"));
        play("season_pass_refresh_data");
        play("activate_gold_season_pass");
        Assert.Equal((1, false), (look(turn => turn.Storage.getInt("golden_pass_key")), state.getBool("gold")));
    }

    /// <summary>Nobody else could tell him: his program has no clock for it.</summary>
    [Fact]
    public async Task WhoLeavesHisRewardsHearsOfTheNextSeason()
    {
        points = 100;
        // Kept now, because the state will belong to the new season by the time it is compared.
        long next = state.getLong("next");
        moveTo(state.getLong("ends"));
        play("season_pass_refresh_data");
        moveTo(next + 60_000);
        // No command is sent after the border. The new season must come from the delivery alone,
        // and its work has to be awaited before the state is read.
        _farms.Deliver();
        await _farms.Delivered();
        Assert.Equal((next, 0L), (state.getLong("began"), points));
    }

    [Theory]
    [InlineData(21)]
    [InlineData(200)]
    public void NoDeadlineLiesInThePastHoweverLongHeWasAway(int days)
    {
        _clock.Move(days * DAY);
        play("season_pass_refresh_data");
        long seconds = now / 1000;
        // Which deadlines count depends on the state: "tea" and "itndta" while it is 10, otherwise
        // "tsa". They are in seconds, so now is divided first.
        foreach (string deadline in heard.getInt("csa") == 10 ? new[] { "tea", "itndta" } : ["tsa"]) Assert.True(heard.getLong(deadline) > seconds, deadline);
        Assert.True(heard.has("rca") && heard.has("gspa"));
    }

    /// <summary>The machine's clock was ahead for an evening, beyond the season's end or only beyond midnight.</summary>
    [Theory]
    [InlineData(.5)]
    [InlineData(2)]
    [InlineData(6)]
    public void AClockPutRightEndsNothingTooEarly(double days)
    {
        // With 1.7 days left, half a day ahead stays within the season, 2 days land 0.3 days
        // beyond its end, and 6 days 4.3 beyond.
        moveTo(state.getLong("ends") - (long)(1.7 * DAY * 1000));
        play("get_user_data");
        var before = heard;
        _clock.Move(days * DAY);
        play("get_user_data");
        _clock.Move(-days * DAY);
        play("save_game");
        // The name is compared along with the value, so that a failure tells which deadline moved.
        foreach (string deadline in new[] { "csa", "tea", "tsa", "itndta" }) Assert.Equal((deadline, before.getLong(deadline)), (deadline, heard.getLong(deadline)));
        // The tasks on the list must also be active quests; a list put back without them would
        // show tasks that can't be done.
        Assert.All(state["weeks"].Append(state["today"]).SelectMany(week => week), task => Assert.True(look(turn => new PlayerQuests(turn).Find(task.getInt("task_id"))!.isActiveTask)));
        play("save_game");
        Assert.DoesNotContain("season_pass_data", _answer); // nothing is left to be said
    }

    [Fact]
    public void WhatIsDoneCountsAlsoWhenNobodySaidSo()
    {
        int task = state["today"]["0"].getInt("task_id");
        change(turn =>
        {
            var quest = new PlayerQuests(turn).Find(task)!;
            // Fills the counter behind the season's back: no command tells the server that the
            // task is done. The refresh a day later has to find it and pay its 10 points, and a
            // late report may not pay them again.
            QuestRules.setCounter(quest, 0, quest.Goals[0].count);
            quest.Save();
        });
        _clock.Move(DAY);
        play("season_pass_refresh_data");
        Assert.Equal(10, points);
        play("season_pass_complete_daily_task", ("task_number", "0"), ("task_id", $"{task}"));
        Assert.Equal(10, points);
    }

    [Fact]
    public void AnotherIdeaChangesOneTask()
    {
        var before = state["today"];
        play("season_pass_change_daily_task", ("task_number", "1"));
        // Without the item "another_idea" the command must leave the list as it was. With one,
        // only task 1 changes and the item is used up.
        Assert.Equal(before.toText(), state["today"].toText());
        change(turn => turn.Storage["another_idea"] = 1);
        play("season_pass_change_daily_task", ("task_number", "1"));
        Assert.NotEqual(before["1"].toText(), state["today"]["1"].toText());
        Assert.Equal((before["0"].toText(), 0), (state["today"]["0"].toText(), look(turn => turn.Storage.getInt("another_idea"))));
    }

    [Fact]
    public void WhatWasSentAwayTodayDoesntComeBackToday()
    {
        change(turn => turn.Storage["another_idea"] = 9);
        List<int> seen = [state["today"]["1"].getInt("task_id")];
        for (int i = 0; i < 6; i++)
        {
            play("season_pass_change_daily_task", ("task_number", "1"));
            seen.Add(state["today"]["1"].getInt("task_id"));
        }
        // Distinct keeps the first of each in order, so the lists are equal only if all seven ids
        // differ: the one at the start and six exchanges.
        Assert.Equal(seen.Distinct(), seen);
    }

    /// <summary>He stays at his level for all of it, and can't do much more in the last week than in the first.</summary>
    [Fact]
    public void TheLastWeekBringsMoreThanItsHostsWish()
    {
        string young = _farms.Found();
        var played = KeptFarms.Latest(8);
        // The clock goes to the season after the moment at which the kept farm was left, and only
        // then is the farm laid out.
        moveTo(SeasonOfYear.At(_content, KeptFarms.MomentOf(played).ToUnixTimeMilliseconds()).Next);
        _farms.LayOut(young, played);
        for (int week = 0; week < SeasonOfYear.Weeks; week++)
        {
            // Loads the farm once at the start of each week and does nothing else, so what is open
            // for a week depends on a farm that doesn't grow.
            _farms.Play(young, new Batch(new Dictionary<string, string> { ["command"] = "get_user_data" }));
            _clock.Move(7 * DAY);
        }
        var counts = _farms.Work(young, turn => turn.Farm.Part("season_pass")["weeks"].Select(week => week.count).ToList());
        output.WriteLine(string.Join(' ', counts));
        Assert.Equal(SeasonOfYear.Weeks, counts.Count);
        Assert.True(counts.Min() >= 4, string.Join(' ', counts));
    }

    /// <summary>Whatever the dice say, they are asked about the crop that they have sown.</summary>
    [Fact]
    public void ASeasonAsksForWhatGrowsInTheBeds()
    {
        int asked = 0;
        for (int day = 0; day < 20; day++)
        {
            change(turn =>
            {
                // Done anew before each day passes, so that ripe corn stands in the beds whenever
                // the next tasks are chosen.
                foreach (var bed in turn.Farm.Map.On(0).Where(it => FarmCycle.of(it.Item) is BedCycle)) (bed.State, bed.Extra) = (BedCycle.COMPLETED, turn.Item("corn").id);
            });
            _clock.Move(DAY);
            play("season_pass_refresh_data");
            asked += look(turn => turn.Farm.Part("season_pass")["today"].Count(task => turn.Content.Quests[task.getInt("task_id")].goal[0].getText("className") == "corn"));
        }
        // Over 20 days corn must be asked for at least every other day on average, but not more
        // than once a day.
        Assert.InRange(asked, 10, 20);
    }

    /// <summary>Nobody is ever late: all weeks are open, and they bring most of the ladder.</summary>
    [Fact]
    public void TheLastWeekIsEnoughForTheMainPart()
    {
        string late = _farms.Found();
        var played = KeptFarms.Latest(LEVEL);
        moveTo(SeasonOfYear.At(_content, KeptFarms.MomentOf(played).ToUnixTimeMilliseconds()).Next);
        _farms.LayOut(late, played);
        // Five full weeks go by without a visit, so the first loading has to open all weeks at
        // once.
        _clock.Move(35 * DAY);
        _farms.Play(late, new Batch(new Dictionary<string, string> { ["command"] = "get_user_data" }));
        var (weeks, worth) = _farms.Work(late, turn => (turn.Farm.Part("season_pass")["weeks"].count,
            turn.Farm.Part("season_pass")["weeks"].SelectMany(week => week).Sum(task => turn.GainsOf(turn.Content.Quests[task.getInt("task_id")].reward, "complete").Sum(gain => gain.count))));
        Assert.Equal(SeasonOfYear.Weeks, weeks);
        // Counts only the points from the weeks' tasks, against 60% of what the last step needs;
        // the daily tasks come on top.
        Assert.True(worth > .6 * SeasonOfYear.At(_content, now).Record["rewards"][STEPS - 1].getInt("points_count"), $"{worth} points");
    }

    /// <summary>He plays as he likes, and takes what the season has for it. One week brings as much as another: whoever has a third of the ladder in a third of the time gets to its end.</summary>
    [Theory, Trait("speed", "slow")]
    [InlineData(8)]
    [InlineData(12)]
    public void HalfAnHourADayIsEnough(int level)
    {
        // Two visits of 15 minutes make the half hour. The night then grows to 24 h - 0.5 h - 2 h
        // = 21.5 h.
        using var player = new SensiblePlayer(_content, farm: KeptFarms.Latest(level)) { SessionsADay = 2 };
        // Asked by the player's own clock, which has nothing to do with now in this class.
        var season = player.look(turn => SeasonOfYear.At(_content, SeasonOfYear.At(_content, turn.Now).Next));
        player.pause((season.Begin - player.look(turn => turn.Now)) / 1000.0 + 1);
        int third = season.Record["rewards"][STEPS - 1].getInt("points_count") / 3;
        // Looked at between visits only, so the last one may begin within the third of the season
        // and end a little after it.
        double daysPlayed() => player.look(turn => turn.Now - season.Begin) / (DAY * 1000);
        long reached() => player.look(turn => turn.Farm.Amount("season_pass_points"));
        while (reached() < third && daysPlayed() < SeasonOfYear.Weeks * 7 / 3.0) player.PlayOneLevel(sessions: 1);
        output.WriteLine($"from level {level} to {player.Level}: {reached()} points in {daysPlayed():0.0} days");
        Assert.True(reached() >= third, $"{reached()} points, a third of the ladder are {third}");
    }

    /// <summary>He can do little yet, and finds some of it in each week.</summary>
    [Fact]
    public void WhoIsNewAndLateHasSomethingToDoInEveryWeek()
    {
        change(turn => turn.Farm.Purse["level"] = 8);
        moveTo(state.getLong("next"));
        // Four weeks and a day: the fifth week has begun, hence five lists. Nothing was sent since
        // the season began, so the refresh must make them all.
        _clock.Move(29 * DAY);
        play("season_pass_refresh_data");
        Assert.Equal(5, state["weeks"].count);
        Assert.All(state["weeks"], week => Assert.InRange(week.count, 2, 6));
    }

    /// <summary>Nobody does the same all year.</summary>
    [Fact]
    public void EachSeasonAsksForSomethingElse()
    {
        change(turn => turn.Farm.Purse["level"] = 20);
        var weeks = new HashSet<string>();
        for (int i = 0; i < 8; i++)
        {
            moveTo(state.getLong("next"));
            play("season_pass_refresh_data");
            // Sorted, so that the same tasks in another order count as the same week. Of eight
            // seasons at most two may be alike.
            weeks.Add(string.Join(' ', state["weeks"][0].Skip(1).Select(task => task.getInt("task_id")).Order())); // the first is the host's own
        }
        Assert.InRange(weeks.Count, 7, 8);
    }
}
