using engine.core.xml;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Who stands where among the best, and what players hear of it while they play.</summary>
public sealed class RateListTests() : SeveralFarms(3)
{
    private const int WEEK = 7 * 24 * 60 * MINUTE;

    [Fact]
    public void EveryPlayerWithAScoreHasHisPlace()
    {
        foreach (var (farm, level, coins) in new[] { (_all[0], 9, 899_000_000), (_all[1], 11, 900_000_000) })
            _farms.Work(farm, turn =>
            {
                turn.Farm.Purse["level"] = level;
                turn.Farm.Part("rates").set("earned_game_coins", Json.obj(("ever", coins)));
            });
        var lines = _farms.ReadList("top_earned_game_coins.xml")!.Split("<user ").Skip(1).ToList();
        Assert.Contains($"farm_id='{_all[1]}' short_id='{_all[1]}' level='11'", lines[0]);
        Assert.Contains("earned_game_coins='900000000'", lines[0]);
        Assert.Contains($"farm_id='{_all[0]}'", lines[1]);
        Assert.DoesNotContain(lines, line => line.Contains(_all[2]));
    }

    /// <summary>The lists are for everybody, and somebody may read them before the first player has come.</summary>
    [Fact]
    public void TheCoastIsYoungWhoeverLooksAtItFirst()
    {
        using var store = new FarmStore(null);
        var farms = new Farms(store, _farms.Content, new FeatureBook(), "salt", _clock);
        farms.ReadList("top_unions.xml");
        farms.Found();
        _clock.Move(WEEK);
        Assert.Equal(levels(_farms), levels(farms));

        static int[] levels(Farms here) => [.. here.People.Villagers.All.Select(one => one.LevelAt(here.Now))];
    }

    /// <summary>His program shows a score that it was told; that of last week would stand there until he earns something.</summary>
    [Fact]
    public void ANewWeekBeginsAtNothing()
    {
        _farms.Work(_all[0], turn => turn.Farm.Purse["level"] = 9);
        play(_all[0], "get_user_data");
        Assert.DoesNotContain(" contest_earned_game_coins=", play(_all[0], "save_game"));
        _clock.Move(WEEK);
        Assert.Contains(" contest_earned_game_coins='0'", play(_all[0], "save_game"));
    }

    /// <summary>The others have played on since, and what they did then still counts for the place of who comes home.</summary>
    [Fact]
    public void WhoStaysAwayForTwoContestsFindsHisOwnPrize()
    {
        foreach (var (farm, coins) in _all.Zip([900_000, 899_000, 898_000]))
            earn(farm, coins);
        for (int week = 0; week < 2; week++)
        {
            _clock.Move(WEEK);
            foreach (string farm in _all[..2])
                earn(farm, 10);
        }
        _clock.Move(MINUTE);
        string told = play(_all[2], "get_user_data");
        Assert.Matches("\"coins_week\":.*\"itrd\":{\"items\":{\"gold\":5,", told);
        earn(_all[2], 10);
        long before = gold(_all[2]);
        play(_all[2], "receive_contest_reward", ("rate_key", "earned_game_coins"), ("contest_key", "coins_week"));
        Assert.Equal((null, 5), (_refusal, gold(_all[2]) - before));
    }

    /// <summary>An evening on which the clock was ahead has counted the contest too early, and he hasn't taken his prize. Until its end somebody else is better.</summary>
    [Fact]
    public void APrizeWonAheadWaitsForTheEnd()
    {
        earn(_all[0], 900_000);
        _clock.Move(WEEK + MINUTE);
        Assert.Contains("\"itrd\"", play(_all[0], "get_user_data"));
        _clock.Move(-WEEK);
        Assert.DoesNotContain("\"itrd\"", play(_all[0], "get_user_data"));
        earn(_all[1], 901_000);
        _clock.Move(WEEK + 60 * MINUTE);
        play(_all[0], "get_user_data");
        long before = gold(_all[0]);
        play(_all[0], "receive_contest_reward", ("rate_key", "earned_game_coins"), ("contest_key", "coins_week"));
        Assert.Equal((null, 5), (_refusal, gold(_all[0]) - before));
    }

    /// <summary>More contests end each Sunday than a week has mornings, and he hears of one prize each morning.</summary>
    [Fact]
    public void WhoWinsEverythingIsPaidForEverything()
    {
        const int weeks = 4;
        string farm = _all[0];
        var won = new Dictionary<string, Json>();
        _farms.Work(farm, turn => turn.Farm.Purse["level"] = 15);
        long before = gold(farm);
        for (int day = 0; day < 7 * (weeks + 2); day++)
        {
            if (day < 7 * weeks) _farms.Work(farm, lead);
            _farms.Work(farm, turn => turn.Farm.Purse.remove("vip_exp")); // no garland keeps the news away
            var news = Json.parse(XmlDocument.fromText(play(farm, "get_user_data")).getFirstElementWithTagName("rate_data").getAttribute("value").value!)["r"].members
                .SelectMany(rate => rate.Value["ccd"].members.Where(contest => contest.Value.has("itrd")).Select(contest => (rate.Key, contest: contest.Key))).ToList();
            Assert.InRange(news.Count, 0, 1);
            foreach (var (rate, contest) in news) play(farm, "receive_contest_reward", ("rate_key", rate), ("contest_key", contest));
            foreach (string parcel in _farms.Work(farm, turn => turn.Farm.Part("compensations")["owed"].members.Where(parcel => parcel.Value.getText("mes") == "prizesKeptForYou").Select(parcel => parcel.Key).ToArray())) play(farm, "compensation_reward", ("compensation_id", parcel));
            _clock.Move(24 * 60 * MINUTE);
        }
        Assert.InRange(won.Count, 9 * weeks, 9 * (weeks + 1));
        Assert.Equal(won.Values.Sum(prize => prize.getLong("gold")), gold(farm) - before);
        Assert.Equal(won.Values.Sum(prize => prize.getLong("scarecrow")), _farms.Work(farm, turn => turn.Store("shed", 0).getLong("scarecrow")));

        void lead(Turn turn)
        {
            foreach (var (key, rate) in turn.Content.Settings["rates"].members)
                foreach (var contest in rate["contests"].members.Select(it => Contest.At(it.Key, it.Value, turn.Now)).Where(it => it.Settings.getInt("days") == 7 && it.StateAt(turn.Now).state == Contest.Active))
                {
                    var score = turn.Farm.Part("rates").objectAt(key).objectAt(contest.Key);
                    if (score.getInt("number") != contest.Number) score.objectAt("before")[$"{contest.Before.Number}"] = score.getLong("score");
                    score.set("number", contest.Number).set("score", 999_999);
                    won[contest.Name] = contest.Settings["prizes"][0]["items"];
                }
        }
    }

    /// <summary>Nobody races alone: whoever earns a thousand times as much finds others close behind, and most where they were.</summary>
    [Fact]
    public void TheBestOfTheCoastKeepUpWithTheBestPlayer()
    {
        _clock.Move(2 * 24 * 60 * MINUTE);
        earn(_all[0], 10);
        long[] before = scores();
        earn(_all[0], 9_000_000);
        _clock.Move(MINUTE);
        long[] after = scores();
        Assert.InRange(after[1], 7_000_000, 9_000_000);
        Assert.InRange(after[after.Length / 2], before[before.Length / 2], before[before.Length / 2] * 20);

        long[] scores()
        {
            int week = _farms.Work(_all[0], turn => Contest.At("", turn.Content.Settings["rates"]["earned_game_coins"]["contests"]["coins_week"], turn.Now).OfYear);
            return [.. System.Text.RegularExpressions.Regex.Matches(_farms.ReadList($"top_contest_earned_game_coins_{week}.xml")!, "contest_earned_game_coins='(\\d+)'").Select(one => long.Parse(one.Groups[1].Value))];
        }
    }

    /// <summary>Players hear of contests at level 7, and so do the others.</summary>
    [Fact]
    public void NoBeginnerWinsAContest()
    {
        _clock.Move(WEEK - 60 * MINUTE);
        int week = _farms.Work(_all[0], turn => Contest.At("", turn.Content.Settings["rates"]["hidden_decor_points"]["contests"]["hidden_week"], turn.Now).OfYear);
        var levels = System.Text.RegularExpressions.Regex.Matches(_farms.ReadList($"top_contest_hidden_decor_points_{week}.xml")!, " level='(\\d+)'").Select(one => int.Parse(one.Groups[1].Value));
        Assert.InRange(levels.Min(), 7, 30);
    }

    /// <summary>Older farms know only the score of the contest before their last one.</summary>
    [Fact]
    public void AnOldScoreCountsForNoLaterContest()
    {
        earn(_all[0], 10);
        _farms.Work(_all[0], turn => turn.Farm.Part("rates")["earned_game_coins"]["coins_week"].set("last", 900_000).remove("before"));
        _clock.Move(2 * WEEK);
        earn(_all[0], 10);
        _clock.Move(MINUTE);
        int last = _farms.Work(_all[0], turn => Contest.At("", turn.Content.Settings["rates"]["earned_game_coins"]["contests"]["coins_week"], turn.Now).Before.OfYear);
        Assert.DoesNotContain(_all[0], _farms.ReadList($"top_contest_earned_game_coins_{last}.xml")!);
    }

    /// <summary>Also when it was told with an answer that had got lost.</summary>
    [Fact]
    public void APrizeThatWasToldIsKept()
    {
        earn(_all[0], 900_000);
        var content = _farms.Work(_all[0], turn => turn.Content);
        var start = new Batch(new Dictionary<string, string> { ["command"] = "get_user_data", ["batch"] = "start.1" });
        _farms.Play(_all[0], start);
        _clock.Move(WEEK + MINUTE);
        Assert.Contains("\"itrd\"", _farms.Play(_all[0], start)!);
        using var store = new FarmStore(file);
        Assert.True(store.Load(_all[0], content).Part("rates")["won"].has("coins_week"));
    }

    /// <summary>The richest would stand above those who have worked for it.</summary>
    [Fact]
    public void WhatIsPaidForInGemsIsNotEarned()
    {
        earn(_all[0], 10);
        _farms.Work(_all[0], turn => turn.Farm.Purse["gold"] = 80);
        play(_all[0], "create", ("className", "coins_boot"), ("quantity", "2"));
        Assert.Null(_refusal);
        Assert.Equal(10, _farms.Work(_all[0], turn => turn.Farm.Part("rates")["earned_game_coins"].getInt("ever")));
    }

    private long gold(string farm) => _farms.Work(farm, turn => turn.Farm.Amount("gold"));

    /// <summary>By the prize of a contest between clans, since those come at once.</summary>
    private void earn(string farm, int coins)
    {
        _farms.Work(farm, turn =>
        {
            turn.Farm.Purse["level"] = 9;
            turn.Farm.Part("clan").objectAt("won")["cup"] = Json.obj(("items", Json.obj(("coins", coins))));
        });
        play(farm, "receive_union_contest_reward", ("rewardKey", "cup"));
        settle();
    }
}
