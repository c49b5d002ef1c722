using System.Text.RegularExpressions;
using larkmoor.server;
using larkmoor.server.features;

namespace larkmoor.tests;

/// <summary>What a player does after the server's word has left, and before it is here, and what a second more or less comes to.</summary>
public sealed class OldNewsTests() : OneFarm
{
    /// <summary>Each minute that has begun is paid for. Who was shown a price pays that one; who makes up a shorter wait gains nothing.</summary>
    [Theory]
    [InlineData(60, 61, 2)]
    [InlineData(61, 60, 1)]
    [InlineData(600, 1, 10)]
    public void AJourneyIsBoughtForThePriceThatWasShown(int left, int shown, int minutes)
    {
        var (before, price) = look(turn =>
        {
            string season = turn.Content.Settings["traveller_seasons"].keys.First();
            turn.Farm.Part("traveller").set("state", 20).set("season", season).set("until", turn.Now + 3_600_000).set("current", "preparatory")
                .set("expeditions", Json.obj(("preparatory", Json.obj(("place", 0), ("state", Expedition.Away), ("points", 40), ("until", turn.Now + left * 1000)))));
            turn.Farm.Purse["gold"] = 1000;
            return (turn.Farm.Amount("gold"), turn.Content.Settings["traveller_config"]["common_config"].getInt("speed_up_minute_cost"));
        });
        play("speed_up_full_expedition", ("source", "speed_up_button"), ("time_to_finish", $"{shown}"));
        Assert.Equal((null, before - minutes * price), (_refusal, look(turn => turn.Farm.Amount("gold"))));
    }

    /// <summary>Nobody pays for less than a second, and nothing that came with it is lost.</summary>
    [Fact]
    public void WhatIsAllButDoneIsHurriedForNothing()
    {
        int mill = look(turn =>
        {
            turn.Storage["wheat"] = 9;
            return turn.Lay(turn.Item("mill"), 0, new(70, 80)).Id;
        });
        play("create_product", ("itemID", $"{mill}"), ("craftId", $"{look(turn => turn.Item("product_flour").id)}"), ("quantity", "1"));
        _clock.Move(look(turn => line(turn).deadline!.Value - turn.Now - 400) / 1000.0);
        long gold = look(turn => turn.Farm.Amount("gold"));
        play("speed_up_by_gold", ("itemID", $"{mill}"), ("itemIndex", "0"), ("quantity", "0"));
        Assert.Equal((null, true, gold), (_refusal, look(turn => line(turn).isFinished), look(turn => turn.Farm.Amount("gold"))));

        CraftSlot line(Turn turn) => new Workshop(turn, turn.Farm.Map.Find(mill)!).Line[0];
    }

    /// <summary>All others stay as they are, or their counters would jump back.</summary>
    [Fact]
    public void WhoWorksForAnErrandThatIsOffHearsOnlyOfThat()
    {
        int id = look(turn =>
        {
            var quest = Quests.Invent(turn, Json.parse("""{ "qname": "errand", "goal": [{ "type": "event", "action": "pick", "className": "event", "count": 5 }] }"""));
            Quests.Withdraw(turn, quest.record.id);
            return quest.record.id;
        });
        play("save_game");
        string answer = play("goal_inc_counter", ("task_id", $"{id}"), ("counter", "0"));
        Assert.Contains($"<tasks tasks_ids_to_remove='{id}'/>", answer);
    }

    [Fact]
    public void ACampaignThatComesWithALevelLeavesOtherQuestsAsTheyAre()
    {
        change(turn => (turn.Farm.Purse["level"], turn.Farm.Purse["exp"]) = (9, 1_000_000));
        play("save_game");
        string answer = play("level_up", ("level", "9"));
        Assert.Contains("<task_event_data", answer);
        Assert.DoesNotContain("need_full_refresh", answer);
    }

    [Fact]
    public void AChopThatIsLateIsToldAsSuch()
    {
        change(turn =>
        {
            var helper = turn.Lay(turn.Item("woodman_1"), 0, new(70, 80));
            helper.Deadline = turn.Now + MINUTE * 1000;
        });
        Assert.DoesNotContain("chop_is_late", play("save_game", ("reload", "field")));
        _clock.Move(3 * MINUTE);
        Assert.Contains($"chop_is_late='{2 * MINUTE * 1000}'", play("save_game", ("reload", "field")));
    }

    /// <summary>Nothing else is told anew: what the player did meanwhile is still on its way here.</summary>
    [Fact]
    public void WhatGrowsCountsFromNowWhenItIsToldOnceMore()
    {
        change(turn =>
        {
            turn.Lay(turn.Item("woodman_1"), 0, new(70, 80)).Deadline = turn.Now + 3 * MINUTE * 1000;
            turn.Message("raw_text", ("text", "<field>it's his</field>"));
        });
        var batch = new Batch(new Dictionary<string, string> { ["command"] = "save_game", ["reload"] = "field", ["batch"] = "lost.1" });
        string first = _farms.Play(_farm, batch)!;
        Assert.Contains("next_tick_time='180000'", first);
        _clock.Move(MINUTE);
        string again = _farms.Play(_farm, batch)!;
        Assert.Contains("next_tick_time='120000'", again);
        Assert.Equal(withoutTimes(first), withoutTimes(again));

        static string withoutTimes(string answer) => Regex.Replace(answer, @"next_tick_time='\d+'", "");
    }
}
