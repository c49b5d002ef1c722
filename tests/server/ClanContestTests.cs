using larkmoor.server;

namespace larkmoor.tests;

/// <summary>What clans compete in, how they are counted, and who is given something.</summary>
public sealed class ClanContestTests() : SeveralFarms(3, TwoContests)
{
    private const int HOUR = 60 * MINUTE, DAY = 24 * HOUR;

    /// <summary>One about the points of clans, and one about coins that lasts as long.</summary>
    private static void TwoContests(Json settings)
    {
        var rates = settings["unions_contest_rate_settings"]["rates_data"];
        rates.add(rates[0].clone().set("rate_key", "contest_coins").set("counts", "coins").set("a_day", 30));
    }

    private string Found(string farm, string name)
    {
        _farms.Work(farm, turn => turn.Farm.Purse.set("level", 9).set("coins", 5000));
        return foundClan(farm, name);
    }

    private void Pass(int seconds)
    {
        _clock.Move(seconds);
        _farms.LookAfter();
        settle();
    }

    private T Ask<T>(Func<Turn, T> ask) => _farms.Work(_all[0], ask);
    private Json Register => Ask(turn => turn.Look(ClanRegister.Address).Part(ClanRegister.Kind));
    private long Score(string clan, string rate) => Ask(turn => turn.People.Clan(clan, turn.Now).Describe().getLong(rate));

    private void Earn(string farm, string item, int count)
    {
        _farms.Work(farm, turn => turn.Farm.Part("clan").objectAt("won")["cup"] = Json.obj(("items", Json.obj((item, count)))));
        play(farm, "receive_union_contest_reward", ("rewardKey", "cup"));
        Assert.Null(_refusal);
        settle();
    }

    private int SecondsLeft => (int)(Ask(turn => ClanContest.Latest(turn.Content, turn.Now).Max(one => one.End) - turn.Now) / 1000);

    [Fact]
    public void EachContestCountsWhatItIsAbout()
    {
        string clan = Found(_all[0], "Diligent");
        Assert.True(Ask(turn => ClanContest.Latest(turn.Content, turn.Now).All(one => turn.Now < one.End)), "no contest runs");
        Earn(_all[0], "coins", 70);
        Earn(_all[0], "union_like", 3);
        Pass(3 * MINUTE); // he does nothing more
        Assert.Equal((70L, 3L), (Score(clan, "contest_coins"), Score(clan, "contest_union_like")));
        Assert.Contains($"contest_coins='70'", _farms.ReadList($"top_{Ask(turn => ClanContest.Latest(turn.Content, turn.Now).Last()).Key}_world_unions.xml"));
    }

    /// <summary>Nobody has to be there for it, and what comes later changes nothing.</summary>
    [Fact]
    public void AllAreCountedOnceAtTheEnd()
    {
        string clan = Found(_all[0], "Punctual");
        Earn(_all[0], "coins", 900_000);
        Pass(3 * MINUTE);
        Pass(SecondsLeft);
        Pass(6 * MINUTE);
        Pass(MINUTE);
        string key = Ask(turn => ClanContest.Latest(turn.Content, turn.Now).Last()).Key;
        Assert.Equal((1, 1), (Register["results"][key].getInt(clan), Register["cups"].getInt(clan)));
        long counted = Score(clan, "contest_coins");
        Earn(_all[0], "coins", 500);
        Pass(10 * MINUTE);
        Assert.Equal(counted, Score(clan, "contest_coins"));
        play(_all[0], "save_game");
        Assert.Equal(1, Ask(turn => turn.Farm.Part("clan")["won"][key].getInt("place")));
    }

    /// <summary>What he earned last is on its way to the clan when the server ends, and so it is when all are to be counted.</summary>
    [Theory]
    [InlineData("settle")]
    [InlineData("count")] // this, too, has waited since before the end
    public void ItsLastMinuteCountsThoughTheServerWasOffAtTheEnd(string wish)
    {
        string clan = Found(_all[0], "Hasty");
        string key = Ask(turn => ClanContest.Latest(turn.Content, turn.Now).Last()).Key;
        Earn(_all[0], "coins", 900_000);
        _clock.Move(SecondsLeft + HOUR);
        // Somebody else has come before the old letters are opened, and asks who has won.
        _farms.Work(_all[1], turn => turn.Send(ClanRegister.Address, ClanRegister.Kind, Json.obj(("do", wish), ("contest", key))));
        settle();
        for (int i = 0; i < 20; i++) Pass(1); // the server looks after what is due every second
        Assert.Equal(1, Register["results"][key].getInt(clan));
    }

    /// <summary>The machine's clock was ahead for an evening, beyond the end of this contest and the next. What was won there is paid once, and who is best at the real end has won.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void AClockThatWasAheadDecidesNothing(int minutesBefore)
    {
        string early = Found(_all[0], "Early"), late = Found(_all[1], "Late");
        var contest = Ask(turn => ClanContest.Latest(turn.Content, turn.Now).Last());
        Earn(_all[0], "coins", 900_000);
        Earn(_all[1], "coins", 800_000);
        Pass(3 * MINUTE);
        long before = Gold(_all[0]);
        int ahead = SecondsLeft + 16 * DAY;
        Pass(ahead);
        TakePrizes(12);
        Assert.Equal((before + 10, before + 5), (Gold(_all[0]), Gold(_all[1])));
        Pass(-ahead - 12 * MINUTE);
        foreach (string farm in _all[..2]) play(farm, "get_user_data");
        Earn(_all[1], "coins", 9_000_000);
        TakePrizes(minutesBefore); // or they come only when it is over
        Pass(SecondsLeft + 6 * MINUTE);
        TakePrizes(12);
        Assert.Equal((1, 2), (Register["results"][contest.Key].getInt(late), Register["results"][contest.Key].getInt(early)));
        Assert.Equal((1, 0), (Register["cups"].getInt(late), Register["cups"].getInt(early)));
        Assert.Equal((before + 10, before + 10), (Gold(_all[0]), Gold(_all[1])));

        void TakePrizes(int minutes)
        {
            for (int i = 0; i < minutes; i++)
            {
                foreach (string farm in _all[..2]) play(farm, "save_game");
                Pass(MINUTE);
            }
            foreach (string farm in _all[..2]) play(farm, "receive_union_contest_reward", ("rewardKey", contest.Key));
        }
    }

    /// <summary>He was a member when it ended, and hasn't come since.</summary>
    [Fact]
    public void WhoIsPutOutAfterwardsHasHisPrize()
    {
        string clan = Found(_all[0], "Strict");
        _farms.Work(_all[1], turn => turn.Farm.Purse["level"] = 9);
        play(_all[1], "connect_union", ("union_id", clan), ("union_creator_user_id", _all[0]), ("as_request", "False"));
        settle();
        Assert.Equal(clan, clanOf(_all[1]));
        string key = Ask(turn => ClanContest.Latest(turn.Content, turn.Now).Last()).Key;
        Earn(_all[0], "coins", 900_000);
        Pass(3 * MINUTE);
        Pass(SecondsLeft);
        Pass(6 * MINUTE);
        Pass(MINUTE);
        play(_all[0], "remove_user_from_union", ("union_friend_id", _all[1]));
        settle();
        Assert.Equal(("", 1), (clanOf(_all[1]), _farms.Work(_all[1], turn => turn.Farm.Part("clan")["won"][key].getInt("place"))));
    }

    private long Gold(string farm) => _farms.Work(farm, turn => turn.Farm.Amount("gold"));

    /// <summary>Half a year later each prize is there, and no cup has come twice.</summary>
    [Fact]
    public void WhoWasAwayForManyContestsFindsHisPrizes()
    {
        string clan = Found(_all[0], "Patient");
        string other = Found(_all[1], "Busy");
        Earn(_all[0], "coins", 900_000);
        Pass(3 * MINUTE);
        string first = Ask(turn => ClanContest.Latest(turn.Content, turn.Now).Last()).Key;
        for (int i = 0; i < 8; i++)
        {
            Pass(14 * DAY);
            Earn(_all[1], "coins", 1000);
            play(_all[1], "save_game");
            Pass(3 * MINUTE);
        }
        int cups = Register["cups"].getInt(clan);
        for (int i = 0; i < 12; i++)
        {
            play(_all[0], "save_game");
            Pass(2 * MINUTE);
        }
        Assert.Equal(1, Ask(turn => turn.Farm.Part("clan")["won"][first].getInt("place")));
        Assert.Equal(cups, Register["cups"].getInt(clan));
    }
}
