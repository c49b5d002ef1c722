using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Who stands where among the best, and what players hear of it while they play.</summary>
public sealed class RateListTests() : SeveralFarms(3)
{
    private const int WEEK = 7 * 24 * 60 * MINUTE;

    [Fact]
    public void EveryPlayerWithAScoreHasHisPlace()
    {
        foreach (var (farm, level, coins) in new[] { (_all[0], 9, 800_000_000), (_all[1], 11, 900_000_000) })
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
        foreach (var (farm, coins) in _all.Zip([900_000, 800_000, 700_000]))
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

    /// <summary>Older farms know only the score of the contest before their last one.</summary>
    [Fact]
    public void AnOldScoreCountsForNoLaterContest()
    {
        earn(_all[0], 10);
        int number = _farms.Work(_all[0], turn =>
        {
            var score = turn.Farm.Part("rates")["earned_game_coins"]["coins_week"];
            score.set("last", 900_000).remove("before");
            return score.getInt("number");
        });
        _clock.Move(2 * WEEK);
        earn(_all[0], 10);
        _clock.Move(MINUTE);
        Assert.DoesNotContain(_all[0], _farms.ReadList($"top_contest_earned_game_coins_{number + 1}.xml")!);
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
