/*
 * Plays a traveller's journeys through the server and checks which orders it invents, when an
 * order gives way to another, when a call to hurry counts and where the journeys lie on the map.
 * Most tests write the traveller part of the one farm by hand with change, send commands with
 * play, and read the outcome with look. The clock moves only when a test moves it: turn.Now and
 * the stored moments count milliseconds, _clock.Move takes seconds.
 */
using engine.core.rules.traveller;
using larkmoor.server;
using larkmoor.server.features;

namespace larkmoor.tests;

/// <summary>What the server thinks up for the traveller, and where it puts it on her map.</summary>
public sealed class JourneyTests() : OneFarm
{
    private const double GOLDEN_MINUTES = 8 * 60;

    /// <summary>Whoever reads of it an hour later can still make it.</summary>
    [Fact]
    public void WhatAGoldenOrderAsksForIsMadeInHalfOfItsTime()
    {
        _farms.LayOut(_farm, KeptFarms.Latest(30));
        double longest = look(turn =>
        {
            // ToList copies the keys first, because the loop takes items out of the store whose
            // keys it walks over.
            foreach (string item in turn.Store("storage", 0).keys.ToList())
                turn.Store("storage", 0).remove(item);
            var pace = new Pace(turn);
            double found = 0;
            for (int i = 0; i < 300; i++)
            {
                var order = new PackingList(turn).Invent(2, false, []);
                var quest = new PlayerQuests(turn).Find(order.getInt("task"))!;
                // Orders that aren't golden, or whose first goal asks for nothing from the barn,
                // are left out of the maximum.
                if (order.has("golden") && quest.Goals[0].hasBarnType)
                    found = Math.Max(found, pace.Minutes(turn.Item(quest.Goals[0].className!), quest.Goals[0].count));
                // Taken back in each round, so that 300 invented quests don't pile up and
                // influence the next ones.
                Quests.Withdraw(turn, quest.record.id);
            }
            return found;
        });
        // The lower bound matters too: if none of the 300 orders had counted, longest would still
        // be 0 and the test would fail instead of passing unseen. The upper bound is 480 / 2 = 240
        // minutes.
        Assert.InRange(longest, 1, GOLDEN_MINUTES / 2);
    }

    /// <summary>Who has said no to a wish, and perhaps paid for another one, isn't asked for the same.</summary>
    [Fact]
    public void AnotherWishIsAnotherOne()
    {
        _farms.LayOut(_farm, KeptFarms.Latest(18));
        // With "current" removed no expedition is chosen yet, so that the command below can select
        // the harbour.
        change(turn => turn.Farm.Part("traveller").set("state", 20).set("number", 0).set("season", "glowing_south").set("until", turn.Now + 999_999_999).set("announced", true)
            .set("expeditions", Json.parse("""{ "preparatory": { "place": 0, "state": 40 }, "harbour": { "place": 1 } }""")).remove("current"));
        play("expedition_selected", ("expedition_id", "harbour"));
        // The rounds take the three places in turn, 50 for each.
        for (int i = 0; i < 150; i++)
        {
            var (task, wish, _) = order(i % 3);
            play("decline_expedition_task", ("task_id", $"{task}"));
            // DECLINED is in milliseconds and the clock wants seconds; the one second more puts
            // the moment just past the end of the wait.
            _clock.Move(TravellerRules.DECLINED / 1000 + 1);
            play("refresh_declined_expedition_task", ("task_id", $"{task}"));
            var next = order(i % 3);
            // The same task may stay only if its order is golden now. In that case the wish is the
            // same too, so the next line compares wishes only when the task has changed.
            Assert.True(next.task != task || next.golden, $"{i}: {wish} stays");
            if (next.task != task) Assert.NotEqual(wish, next.wish);
        }

        (int task, string? wish, bool golden) order(int place) => look(turn =>
        {
            var order = turn.Farm.Part("traveller")["expeditions"]["harbour"]["orders"][place];
            return (order.getInt("task"), new PlayerQuests(turn).Find(order.getInt("task"))?.Goals[0].className, order.has("golden"));
        });
    }

    /// <summary>By the clock of his program, or when he comes back: who has what she wants in time may bring it later, wherever he is by then.</summary>
    [Theory]
    [InlineData(0, 5, true)]
    [InlineData(0, 4, false)]
    [InlineData(2, 5, true)]
    [InlineData(2, 4, false)]
    public void AGoldenWishThatIsDoneStays(int place, int milk, bool stays)
    {
        // Both moments run on the same farm, so the traveller, the order and the milk are set anew
        // for each.
        foreach (string moment in (string[])["expedition_golden_task_tick", "get_user_data"])
        {
            int task = 0;
            change(turn =>
            {
                // The quest wants 5 milk at location 0. The rows put 5 or 4 in storage, just
                // enough or one too few, and the farm at location 0 or 2, which must make no
                // difference.
                task = Quests.Invent(turn, Json.parse("""
                    { "qname": "milk", "availableOnLocations": "0", "goal": [{ "type": "barn", "className": "product_cow_milk", "count": 5, "universal_type": "require" }] }
                    """)).record.id;
                var order = Json.obj(("task", task), ("state", Expedition.Open), ("points", 60), ("golden", turn.Now + MINUTE * 1000));
                turn.Farm.Part("traveller").set("state", 20).set("number", 0).set("season", "glowing_south").set("until", turn.Now + 999_999_999).set("announced", true).set("current", "harbour")
                    .set("expeditions", Json.obj(("harbour", Json.obj(("place", 1), ("state", Expedition.Prepared), ("points", 0), ("orders", Json.array(order))))));
                turn.Store("storage", 0)["product_cow_milk"] = milk;
                turn.Farm.Location = place;
            });
            // The golden time ends MINUTE seconds after the order was made, so this is one second
            // too late.
            _clock.Move(MINUTE + 1);
            play(moment, ("task_id", $"{task}"));
            var now = look(turn => turn.Farm.Part("traveller")["expeditions"]["harbour"]["orders"][0].clone());
            // An order that stays keeps its task id, but loses its golden mark; one that lacks
            // milk must have given way to another task.
            Assert.Equal(stays, now.getInt("task") == task);
            Assert.False(stays && now.has("golden"));
        }
    }

    /// <summary>By his clock more than half of the way was left when he called, and the call takes a while to arrive.</summary>
    [Theory]
    [InlineData(10, true)]
    [InlineData(100, false)]
    public void ACallJustBeforeTheHalfIsHeard(int late, bool isHeard)
    {
        change(turn => turn.Farm.Part("traveller").set("state", 20).set("season", "glowing_south").set("current", "harbour").set("expeditions", Json.parse("""{ "harbour": { "state": 20 } }""")));
        long until = look(turn =>
        {
            var journey = turn.Farm.Part("traveller")["expeditions"]["harbour"];
            // This look also writes. Length is in seconds, so what is left is half of the way less
            // the given seconds: 10 below the half still counts, 100 below doesn't.
            journey["until"] = turn.Now + (new Expedition(turn, "glowing_south", "harbour", journey).Length / 2 - late) * 1000;
            return journey.getLong("until");
        });
        play("speed_up_expedition");
        // A call that is heard brings the end nearer; otherwise the moment stays as it was.
        Assert.Equal(isHeard, look(turn => turn.Farm.Part("traveller")["expeditions"]["harbour"].getLong("until")) < until);
    }

    /// <summary>However many extra journeys there have been.</summary>
    [Fact]
    public void EachJourneyHasAPlaceOfItsOwnOnTheMap()
    {
        string season = look(turn => turn.Content.Settings["traveller_seasons"].keys.First());
        change(turn => turn.Farm.Part("traveller").set("state", 10).set("announced", true).set("season", season).set("until", turn.Now));
        play("traveller_start", ("season_id", season));
        for (int extra = 1; extra <= 12; extra++)
        {
            string journey = $"bonus_{extra}";
            change(turn =>
            {
                var all = turn.Farm.Part("traveller")["expeditions"];
                // Only this round's extra journey is compared with the regular ones. Other extra
                // ones are left out, so they may share a place among themselves.
                int[] places = [.. all.members.Where(one => !one.Key.StartsWith("bonus") || one.Key == journey).Select(one => one.Value.getInt("place"))];
                // Distinct drops repeated places, so [0, 1, 1] would become [0, 1] and differ.
                Assert.Equal(places.Distinct(), places);
                // An end at 0 is long past, so the journey can be finished at once.
                all[journey].set("state", Expedition.Away).set("until", 0);
                turn.Farm.Part("traveller")["current"] = journey;
            });
            play("expedition_finish");
        }
    }
}
