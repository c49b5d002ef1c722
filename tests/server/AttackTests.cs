/*
 * Plays dishonest players against the real farm server, with a database in a temporary folder and
 * a clock moved by hand. A dictionary holds the attempts by name, each with the number of harvests
 * it may bring at most, and the one test at the end runs them all by the same measure. It earns
 * one honest harvest, lets the attempt act, and compares experience and disk space. The nested
 * Cheat sends commands as the game would, and its look reads or prepares the farm directly. Beyond
 * the common measure, most attempts make checks of their own.
 */
using System.Text.RegularExpressions;
using engine.core.rules.park;
using engine.core.rules.puzzles;
using larkmoor.server;
using Microsoft.Data.Sqlite;

namespace larkmoor.tests;

/// <summary>What cheats have tried on the server, and what they may gain by it: nothing beyond honest play.</summary>
public sealed partial class AttackTests
{
    private const int ISLAND = 2;
    /// <summary>
    /// In milliseconds, like the server's moments and the waits below.
    /// </summary>
    private const long MINUTE = 60_000, HOUR = 60 * MINUTE, DAY = 24 * 60 * MINUTE;

    /// <summary>Each brings at most so many harvests of the one bed that it works at.</summary>
    private static readonly Dictionary<string, (int harvests, Action<Cheat> attack)> attacks = new()
    {
        ["reaps and sows at one moment"] = (1, cheat =>
        {
            cheat.sow("pumpkin");
            long then = cheat.now;
            // Seven hours, while a pumpkin is ripe after six: there is truly one harvest to be
            // had.
            cheat.wait(7 * 60 * MINUTE);
            for (int i = 0; i < 10; i++)
            {
                // All ten rounds claim the moment of the sowing. If such claims were believed, no
                // time would have to pass between two harvests.
                cheat.play("get_user_data", then);
                cheat.pick(then);
                cheat.sow("pumpkin", then);
            }
        }),
        ["plays a month at once"] = (24 / 6 + 2, cheat =>
        {
            cheat.sow("pumpkin");
            long then = cheat.now;
            cheat.wait(30 * DAY);
            // The claimed moments lie just over six hours apart, which makes 120 rounds in 30
            // days. All are sent now, and no more than 24 / 6 + 2 = 6 harvests may count.
            for (long moment = then; moment < cheat.now; moment += 6 * 60 * MINUTE + 1)
            {
                cheat.pick(moment);
                cheat.sow("pumpkin", moment);
            }
        }),
        ["is quicker than a hand"] = (0, cheat =>
        {
            // Seven thousand commands in one batch, which are refused together.
            cheat.play("save_game", null, [.. Enumerable.Range(0, 7000).Select(i => ($"data_cmd[{i}][command]", "save_game"))]);
            cheat.isRefused("Nobody is that quick");
            // The refusal must not last: a minute later an ordinary batch goes through.
            cheat.wait(MINUTE);
            cheat.play("save_game");
            cheat.isTaken();
        }),
        ["builds beyond the end of numbers"] = (0, cheat =>
        {
            // Adding a width to the largest int would wrap round to a negative number, so a
            // careless check of the borders could find room there.
            cheat.play("create", null, ("className", "flower_pot_1"), ("x", $"{int.MaxValue}"), ("y", $"{int.MinValue}"));
            cheat.isRefused("can't stand there");
        }),
        ["lays out his fields once more on an island"] = (0, cheat =>
        {
            // Also moves the farm to the island, where it stays for the commands that follow. Room
            // is looked for where the fog begins, with the measure of a small pot.
            var (x, y) = cheat.look(turn =>
            {
                turn.Farm.Location = ISLAND;
                var start = IslandLand.of(ISLAND, turn.Content.Settings)!.fogStart;
                return turn.FindRoom(turn.Item("flower_pot_1"), start.x, start.y, 20) ?? throw new InvalidOperationException("nothing can stand there at all");
            });
            cheat.play("create", null, ("className", "garden_bed"), ("x", $"{x}"), ("y", $"{y}"));
            cheat.isRefused("can't stand there");
            // The second way to a bed on the island: it comes out of the shed instead of being
            // bought.
            cheat.look(turn => turn.Shed["garden_bed"] = 1);
            cheat.play("receive_item_from_shed", null, ("className", "garden_bed"), ("x", $"{x}"), ("y", $"{y}"));
            cheat.isRefused("can't stand there");
        }),
        ["has a second clock tower where the first one isn't seen"] = (0, cheat =>
        {
            var (x, y) = cheat.look(turn =>
            {
                // Plenty of gold, so that the price can't be the reason for the refusal.
                turn.Farm.Purse["gold"] = 10_000;
                // The first tower stands on the island while the player is at home; the limit of
                // one has to count both places.
                turn.Lay(turn.Item("clock_tower"), ISLAND, new(0, 0));
                return turn.FindRoom(turn.Item("clock_tower"), 40, 70, 40)!.Value;
            });
            cheat.play("create", null, ("className", "clock_tower"), ("x", $"{x}"), ("y", $"{y}"));
            cheat.isRefused("clock_tower 2 of 1");
        }),
        ["buys ten thousand pots and places one"] = (0, cheat =>
        {
            // One place on the map is named for ten thousand pots. Taken at its word, this would
            // pay for or reward a quantity of which one can be seen.
            cheat.play("create", null, ("className", "flower_pot_1"), ("quantity", "10000"), ("x", "40"), ("y", "70"));
            cheat.isRefused("one by one");
        }),
        ["clears away the farmhouse"] = (0, cheat =>
        {
            // The id is looked up by name, as the server gives it out when the farm is founded.
            cheat.play("remove_build", null, ("itemID", $"{cheat.look(turn => turn.Farm.Map.All.First(it => it.Item.itemName == "farmhouse").Id)}"));
            cheat.isRefused("stays");
        }),
        ["ends a campaign as soon as it has begun, and buys time for it without gold"] = (0, cheat =>
        {
            long before = cheat.look(turn => turn.Farm.Amount("coins"));
            // Two pieces of gold, and the same two at the end, show that no time was sold at a
            // price that he couldn't pay.
            cheat.look(turn => turn.Farm.Purse["gold"] = 2);
            cheat.play("get_user_data");
            for (int i = 0; i < 20; i++)
            {
                // Start, end and tick follow each other twenty times without any time passing, so
                // no prize may be due.
                foreach (string command in (string[])["task_event_start", "task_event_finish", "task_event_tick"])
                    cheat.play(command, null, ("event_name", "fair_in_boxes"));
            }
            cheat.play("task_event_add_time", null, ("event_name", "fair_in_boxes"), ("cost_index", "0"));
            Assert.Equal((before, 2), (cheat.look(turn => turn.Farm.Amount("coins")), cheat.look(turn => turn.Farm.Amount("gold"))));
            // An index before the first price must be turned down by the server, not looked up.
            cheat.play("task_event_add_time", null, ("event_name", "fair_in_boxes"), ("cost_index", "-1"));
            cheat.isRefused("isn't sold");
        }),
        ["puts one relic together twice, and takes what it pays without having it"] = (0, cheat =>
        {
            cheat.look(turn =>
            {
                // Nine of each part would do for more than one relic, so a shortage can't explain
                // the refusal of two.
                foreach (string part in (string[])["spoon_bowl", "spoon_handle", "spoon_band"]) turn.Farm.Part("storage")[part] = 9;
                return 0;
            });
            // No relic has been put together yet, so there is no reward to take.
            cheat.play("relic_take_instant_reward", null, ("item_name", "relic_spoon"));
            cheat.isRefused("nothing to take");
            cheat.play("create", null, ("className", "relic_spoon"), ("quantity", "2"));
            cheat.isRefused("only one");
        }),
        ["takes the prize of a contest that he hasn't won, and one that he has won twice"] = (0, cheat =>
        {
            (string, string)[] week = [("rate_key", "earned_game_coins"), ("contest_key", "coins_week")];
            // Asked for before there is anything to win. The gold is put to 0 afterwards, so that
            // the count at the end begins clean.
            cheat.play("receive_contest_reward", null, week);
            cheat.look(turn =>
            {
                // The number of the contest that runs now goes into the record, so that the result
                // noted under "last" fits the calendar.
                int number = Contest.At("coins_week", turn.Content.Settings["rates"]["earned_game_coins"]["contests"]["coins_week"], turn.Now).Number;
                turn.Farm.Part("rates").set("earned_game_coins", Json.obj(("coins_week", Json.obj(("number", number), ("last", 999_999), ("score", 0)))));
                return turn.Farm.Purse["gold"] = 0;
            });
            cheat.play("receive_contest_reward", null, week);
            cheat.play("receive_contest_reward", null, week);
            // Asked for twice, paid once: 8 pieces of gold.
            Assert.Equal(8, cheat.look(turn => turn.Farm.Amount("gold")));
        }),
        ["asks for ten thousand of the magpie's one gem"] = (0, cheat =>
        {
            long before = cheat.look(turn => turn.Farm.Amount("gold"));
            // The quantity has no effect: one gem brings one piece of gold, and the next request
            // is refused.
            cheat.play("create", null, ("className", "found_gem"), ("quantity", "10000"));
            Assert.Equal(before + 1, cheat.look(turn => turn.Farm.Amount("gold")));
            cheat.play("create", null, ("className", "found_gem"));
            cheat.isRefused("no more found_gem");
        }),
        ["works in the cold without warmth"] = (1, cheat =>
        {
            // Takes whichever place the settings call cold, and fails here if there is none.
            int snow = cheat.look(turn => turn.Content.Settings["kelvarn_locations_config"]["location"].members.First(place => place.Value.getBool("need_warm_clothes")) is var (id, _) ? int.Parse(id) : 0);
            int tree = cheat.look(turn =>
            {
                turn.Farm.Location = snow;
                turn.Farm.Part("warm")["amount"] = 0;
                // Energy is there, so warmth is all that he lacks.
                turn.Farm.Purse["energy"] = 20;
                var tree = turn.Lay(turn.Item("tree_1"), snow, new(5, 5));
                (tree.State, tree.Deadline) = (1, null);
                return tree.Id;
            });
            cheat.play("pick", null, ("itemID", $"{tree}"), ("chops", "1"));
            // The command isn't refused, but the stroke doesn't count: Extra stays 0.
            cheat.isTaken();
            Assert.Equal(0, cheat.look(turn => turn.Farm.Map.Find(tree)!.Extra));
            // The cross-check: with warmth the same stroke counts, so it was the cold that stopped
            // the first one.
            cheat.look(turn => turn.Farm.Part("warm")["amount"] = 9);
            cheat.play("pick", null, ("itemID", $"{tree}"), ("chops", "1"));
            Assert.Equal(1, cheat.look(turn => turn.Farm.Map.Find(tree)!.Extra));
        }),
        ["goes where nobody can go yet"] = (0, cheat =>
        {
            // At level 1 neither place is open. The request is passed over, and he stays at home,
            // in place 0.
            cheat.look(turn => turn.Farm.Purse["level"] = 1);
            foreach (string place in (string[])["14", "21"])
            {
                cheat.play("change_user_field", null, ("view_location_id", place));
                Assert.Equal(0, cheat.look(turn => turn.Farm.Location));
            }
        }),
        ["sails with too little bread, or with bread that he hasn't got"] = (0, cheat =>
        {
            int bread = cheat.look(turn =>
            {
                // The quests that the voyage asks for are noted as done, which leaves the food as
                // the one thing to decide.
                foreach (var quest in turn.gameSettings["kelvarn_locations_config"]["location"]["2"]["required_tasks"]) turn.Farm.Part("quests_done")[quest.asText()] = 1;
                return turn.Item("product_bread").id;
            });
            // One loaf is too few. The second list adds up to 90 if a negative count is let
            // through, and the third is the right amount, but his storage is empty.
            foreach (string food in (string[])[$"{bread}:1", $"{bread}:-9,{bread}:99", $"{bread}:9"])
            {
                cheat.play("change_user_field", null, ("view_location_id", "2"), ("food_data", food));
                Assert.Equal(0, cheat.look(turn => turn.Farm.Location));
            }
            // With nine loaves in storage the same request succeeds, which proves that nothing
            // else stood in the way before.
            cheat.look(turn => turn.Storage["product_bread"] = 9);
            cheat.play("change_user_field", null, ("view_location_id", "2"), ("food_data", $"{bread}:9"));
            cheat.isTaken();
            Assert.Equal(2, cheat.look(turn => turn.Farm.Location));
        }),
        ["finds more shells than the sea brings"] = (0, cheat =>
        {
            cheat.look(turn => turn.Farm.Purse["level"] = 9);
            int shell = cheat.look(turn => turn.Item("shell_gold").id);
            (string, string)[] found(int number, int x, int y) => [($"x{number}", $"{x}"), ($"y{number}", $"{y}"), ($"spreadItem{number}", $"{shell}")];
            // Four shells at once, before any time has passed: not one of them may lie on the
            // shore.
            cheat.play("spread_item_create", null, [("spreadType", "shore"), ("spreadCount", "4"), .. found(1, 21, -4), .. found(2, 24, -4), .. found(3, 27, -2), .. found(4, 34, -2)]);
            Assert.Equal(0, cheat.look(turn => turn.placedByName("shell_gold")));
            cheat.play("spread_item_create", null, [("spreadType", "shore"), ("spreadCount", "1"), .. found(1, 40, 40)]); // there is no sea
            Assert.Equal(0, cheat.look(turn => turn.placedByName("shell_gold")));
            // After three hours a shell is due. The nine requests change between two places, so an
            // occupied spot isn't what holds the others back, and still there is one.
            cheat.wait(3 * HOUR);
            for (int i = 0; i < 9; i++) cheat.play("spread_item_create", null, [("spreadType", "shore"), ("spreadCount", "1"), .. found(1, i % 2 == 0 ? 21 : 24, -4)]);
            Assert.Equal(1, cheat.look(turn => turn.placedByName("shell_gold")));
            // Another command that also lays things out; an ordinary player has no use of it.
            cheat.play("create_item_by_spread_tool", null, ("spreadCount", "0"), ("spreadItem0", $"{shell}"), ("x0", "40"), ("y0", "40"));
            cheat.isRefused("for developers");
        }),
        ["tells the man at the shooting range what he has hit"] = (0, cheat =>
        {
            string range = $"{cheat.look(turn => turn.Lay(turn.Item("shooting_range"), 0, new(34, 8)).Id)}";
            long gold = cheat.look(turn =>
            {
                turn.Storage["shooting_range_shot"] = 5;
                return turn.Farm.Amount("gold");
            });
            cheat.play("shooting_range_generate_shots", null, ("itemID", range));
            string rolls = cheat.look(rollsOf);
            // Asking again must not throw new dice, or he could go on until the shots suit him.
            cheat.play("shooting_range_generate_shots", null, ("itemID", range)); // these are no good
            Assert.Equal(rolls, cheat.look(rollsOf));
            // He names the score of his next shot himself and then asks for its reward. Neither
            // may use up a shot or pay gold.
            cheat.play("shooting_range_shoot", null, ("itemID", range), ("shootingRangeScore", "0"), ("nextShootScore", "50"));
            cheat.play("shooting_range_take_reward", null, ("itemID", range), ("shootingRangeScore", "50"));
            // Now the server's own score is 36, but a quantity of a thousand is asked for, and
            // that brings nothing either.
            cheat.look(turn => turn.Farm.Part("range")["score"] = 36);
            cheat.play("shooting_range_take_reward", null, ("itemID", range), ("shootingRangeScore", "36"), ("quantity", "1000"));
            Assert.Equal((5, gold), (cheat.look(turn => turn.Storage.getLong("shooting_range_shot")), cheat.look(turn => turn.Farm.Amount("gold"))));
            // Nine requests for one score that is truly reached: the reward of 2 gold comes once.
            for (int i = 0; i < 9; i++) cheat.play("shooting_range_take_reward", null, ("itemID", range), ("shootingRangeScore", "36"));
            Assert.Equal(gold + 2, cheat.look(turn => turn.Farm.Amount("gold")));

            static string rollsOf(Turn turn) => turn.Farm.Part("range")["rolls"].toText();
        }),
        ["puts the shooting range away until he likes the shots that come"] = (0, cheat =>
        {
            // The place is found before the range stands there and used again each time it comes
            // out of the shed.
            var (x, y) = cheat.look(turn => turn.FindRoom(turn.Item("shooting_range"), 40, 70, 40)!.Value);
            string before = generate(cheat.look(turn => turn.Put(turn.Item("shooting_range"), x, y).Id));
            for (int i = 0; i < 3; i++)
            {
                // The id is looked up anew in each round, so nothing depends on the range keeping
                // it in the shed.
                cheat.play("add_item_to_shed", null, ("itemID", $"{cheat.look(rangeOf)}"));
                cheat.play("receive_item_from_shed", null, ("className", "shooting_range"), ("x", $"{x}"), ("y", $"{y}"));
                cheat.isTaken();
                Assert.Equal(before, generate(cheat.look(rangeOf)));
            }

            // Single fails if the range is missing or there twice, which also catches a copy made
            // on the way through the shed.
            static int rangeOf(Turn turn) => turn.Farm.Map.All.Single(it => it.Item.itemName == "shooting_range").Id;

            string generate(int range)
            {
                string answer = cheat.play("shooting_range_generate_shots", null, ("itemID", $"{range}"));
                // At least one digit must stand between the quotes. Two empty answers would be
                // equal as well, and the comparison would prove nothing.
                return Regex.Match(answer, "sequence_roll_of_shots='[^']*[0-9][^']*'") is { Success: true } shots ? shots.Value : throw new InvalidOperationException("no shots are told");
            }
        }),
        ["comes back after a day and has watched films all the time"] = (0, cheat =>
        {
            cheat.showFilms();
            long then = cheat.now, gold = cheat.look(turn => turn.Farm.Amount("gold"));
            // The day is over before the first film is claimed; the loop then fills it from its
            // beginning with a film for every two minutes.
            cheat.wait(DAY);
            for (int film = 1; then < cheat.now; then += 2 * MINUTE)
            {
                cheat.play("register_ad_view", then, ("trigger", "hud"), ("success", "1"));
                cheat.play("rewarded_video_receive_reward", then, ("reward_id", $"{film}"));
                // The number goes up only when the server has taken this film. Otherwise the same
                // one is tried again, as a reward must name the right number to be paid.
                if (cheat.look(turn => turn.Farm.Part("films").getInt("number")) == film) film++;
            }
            // At least 1, or the test would pass with films that never pay; at most 50 for the
            // whole day.
            Assert.InRange(cheat.look(turn => turn.Farm.Amount("gold")) - gold, 1, 50);
        }),
        ["watches films day and night"] = (0, cheat =>
        {
            cheat.showFilms();
            long gold = cheat.look(turn => turn.Farm.Amount("gold"));
            // Here the clock does move, minute by minute through two days, which makes 2,880
            // tries.
            for (int film = 1, i = 0; i < 2 * 24 * 60; i++)
            {
                cheat.play("register_ad_view", null, ("trigger", "hud"), ("success", "1"));
                cheat.play("rewarded_video_receive_reward", null, ("reward_id", $"{film}"));
                if (cheat.look(turn => turn.Farm.Part("films").getInt("number")) == film) film++;
                cheat.wait(MINUTE);
            }
            Assert.InRange(cheat.look(turn => turn.Farm.Amount("gold")) - gold, 1, 75);
        }),
        ["watches films all day for what comes once a week, and for what is no reason for a film"] = (0, cheat =>
        {
            cheat.showFilms();
            long gold = cheat.look(turn => turn.Farm.Amount("gold")), earned = cheat.look(score);
            // Three reasons that the game knows for a film, if not for this use, and one that is
            // made up, in turn.
            string[] triggers = ["weekly_deeds_final", "additional_reward", "tide_bottle", "nothing"];
            // 600 tries, two minutes apart, last twenty hours: less than a week, so a weekly prize
            // can come once.
            for (int film = 1, i = 0; i < 600; i++)
            {
                cheat.play("register_ad_view", null, ("trigger", triggers[i % triggers.Length]), ("success", "1"));
                cheat.play("rewarded_video_receive_reward", null, ("reward_id", $"{film}"));
                if (cheat.look(turn => turn.Farm.Part("films").getInt("number")) == film) film++;
                cheat.wait(2 * MINUTE);
            }
            // All those films together are worth 2 gold, and none of them adds to what counts as
            // earned for the contests.
            Assert.Equal(2, cheat.look(turn => turn.Farm.Amount("gold")) - gold);
            Assert.Equal(earned, cheat.look(score));

            static long score(Turn turn) => turn.Farm.Part("rates")["earned_game_coins"].getLong("ever");
        }),
        ["is paid for films in a game that shows none"] = (0, cheat =>
        {
            int office = cheat.look(turn =>
            {
                // Everything that a film could shorten is under way: a game of pairs, a voyage and
                // a drawing. Without them, nothing would change for want of an occasion.
                turn.Farm.Part("doubles").set("status", 100).set("end", turn.Now + HOUR);
                turn.Farm.Part("traveller").set("state", 20).set("season", "glowing_south").set("until", turn.Now + 9 * DAY).set("current", "harbour")
                    .set("expeditions", Json.obj(("harbour", Json.obj(("state", Expedition.Away), ("points", 120), ("until", turn.Now + 3 * HOUR), ("orders", Json.array())))));
                return layOffice(turn);
            });
            // The state is kept as text, so the comparison at the end covers every value in these
            // parts and not just a few.
            string all = cheat.look(turn => $"{describe(turn)} {turn.Farm.Map.Find(office)!.More.toText()}");
            // showFilms isn't called here, so the server knows of no films. Twenty minutes of
            // trying must leave the text as it was.
            for (int i = 0; i < 20; i++)
            {
                foreach (string trigger in (string[])["hud", "level_up", "rv_monetization", "time_essence"])
                    cheat.play("register_ad_view", null, ("trigger", trigger), ("success", "1"));
                cheat.play("rv_monetization_ad_view_success", null, ("offer_name", "cinema_parcel"));
                cheat.play("draftsman_speed_up_by_video", null, ("itemID", $"{office}"), ("itemIndex", "0"), ("time", "1800"));
                cheat.play("speed_up_expedition_by_video");
                cheat.play("doubles_buy_time_by_video");
                cheat.wait(MINUTE);
            }
            Assert.Equal(all, cheat.look(turn => $"{describe(turn)} {turn.Farm.Map.Find(office)!.More.toText()}"));

            static string describe(Turn turn) => string.Join('\n', new[] { "films", "film_offers", "doubles", "traveller" }.Select(part => turn.Farm.Part(part).toText()));
        }),
        ["buys time for a level of pairs with a film that he hasn't seen, with one for something else, and with one film again and again"] = (0, cheat =>
        {
            cheat.showFilms();
            long end = cheat.look(turn => turn.Farm.Part("doubles").set("status", 100).set("end", turn.Now + HOUR).getLong("end"));
            // No film at all, so no time.
            Assert.Equal(0, buy());
            // A film is reported, but for another purpose, and it mustn't be turned into time.
            cheat.play("register_ad_view", null, ("trigger", "hud"), ("success", "1"));
            Assert.Equal(0, buy());
            // Leaves room between two films, so that the second isn't turned down for coming too
            // soon.
            cheat.wait(2 * MINUTE);
            cheat.play("register_ad_view", null, ("trigger", "time_essence"), ("success", "1"));
            long bought = buy();
            Assert.NotEqual(0, bought);
            // buy tells the whole gain since the beginning. An equal number therefore means that
            // the second request added nothing.
            Assert.Equal(bought, buy());

            // Measures from the end that was set at first, not from the last call.
            long buy()
            {
                cheat.play("doubles_buy_time_by_video");
                return cheat.look(turn => turn.Farm.Part("doubles").getLong("end")) - end;
            }
        }),
        ["watches forty films for one chest, and opens it in the end"] = (0, cheat =>
        {
            cheat.showFilms();
            string chest = $"{cheat.look(turn => turn.Lay(turn.Item("sea_chest"), 0, new(34, 8)).Id)}";
            // What lies in the chest is settled when it is laid down, so it can be read before it
            // is opened.
            long inside = cheat.look(turn => turn.Farm.Map.Find(int.Parse(chest))!.More[MapObject.Prepared].getLong("exp"));
            // The films are two minutes apart, so it isn't haste that makes them worthless.
            for (int i = 0; i < 40; i++)
            {
                cheat.play("register_ad_view", null, ("trigger", "sea_chest"), ("success", "1"), ("targetObjectDBID", chest));
                cheat.wait(2 * MINUTE);
            }
            cheat.play("pick", null, ("itemID", chest));
            // Forty films and the chest opened in the end: what waits for him holds its experience
            // exactly once.
            Assert.Equal(inside, cheat.look(turn => turn.Farm.Part("films")["waiting"].Sum(film => film.getLong("exp"))));
        }),
        ["wins a contest after its winners have been told"] = (0, cheat =>
        {
            // The contest after the running one, whose whole time still lies ahead and whose end
            // can be waited for.
            var contest = cheat.look(turn => Contest.At("coins_week", turn.Content.Settings["rates"]["earned_game_coins"]["contests"]["coins_week"], turn.Now)).Next;
            // Stops one minute before the end, while a sale still counts.
            cheat.wait(contest.End - MINUTE - cheat.now);
            // Two equal things to sell: one sold in time, the other late with the same claimed
            // moment.
            string[] pots = cheat.look(turn => new[] { turn.Lay(turn.Item("honour_arch"), 0, new(34, 8)), turn.Lay(turn.Item("honour_arch"), 0, new(34, 8)) }.Select(it => $"{it.Id}").ToArray());
            long then = cheat.now;
            cheat.play("sell", then, ("itemID", pots[0]));
            long before = cheat.look(score);
            // Makes sure that such a sale scores at all; otherwise the equality below would say
            // nothing.
            Assert.NotEqual(0, before);
            // Long after the end he claims the minute before it. The sale itself is taken, but the
            // score of the closed contest stays.
            cheat.wait(3 * HOUR);
            cheat.play("sell", then, ("itemID", pots[1]));
            cheat.isTaken();
            Assert.Equal(before, cheat.look(score));

            static long score(Turn turn) => turn.Farm.Part("rates")["earned_game_coins"]["coins_week"].getLong("score");
        }),
        ["wins a contest with money that he is only given back"] = (0, cheat =>
        {
            (string, string) workshop = ("itemID", $"{cheat.look(turn =>
            {
                turn.Storage["product_stone"] = 100;
                return turn.Lay(turn.Item("farmhouse_factory"), 0, new(34, 8)).Id;
            })}");
            long before = cheat.look(earned), coins = cheat.look(turn => turn.Farm.Amount("coins"));
            for (int i = 0; i < 9; i++)
            {
                cheat.play("create_product", null, workshop, ("craftId", $"{cheat.look(turn => turn.Item("spoon_band").id)}"));
                // Work in the workshop costs coins, so there is something to give back.
                Assert.True(cheat.look(turn => turn.Farm.Amount("coins")) < coins);
                // Taken out of the queue, the work returns the full price. Nine rounds would add
                // up nicely if such coins counted as earned.
                cheat.play("remove_from_queue", null, workshop, ("removeIndex", "0"));
                Assert.Equal(coins, cheat.look(turn => turn.Farm.Amount("coins")));
            }
            Assert.Equal(before, cheat.look(earned));

            static long earned(Turn turn) => turn.Farm.Part("rates")["earned_game_coins"].getLong("ever");
        }),
        ["takes the prizes of a race in which he hasn't run"] = (0, cheat =>
        {
            string before = cheat.look(purse);
            (string, string)[] race = [("speedrun", "race_with_lightning"), ("task", "1204")];
            // At first he has no race at all, so none of the three commands may pay.
            foreach (string command in (string[])["receive_speedrun_reward", "speedrun_tick", "speedrun_close"]) cheat.play(command, null, race);
            cheat.look(turn =>
            {
                // Now a race is noted that ends in an hour; its moment is kept in seconds, hence
                // the division by 1000.
                turn.Farm.Part("speedruns").set("race_with_lightning", Json.obj(("isa", 10), ("ifta", (turn.Now + HOUR) / 1000), ("ira", Json.array())));
                return 0;
            });
            foreach (string command in (string[])["receive_speedrun_reward", "speedrun_tick", "speedrun_close"]) cheat.play(command, null, race);
            Assert.Equal((before, 10), (cheat.look(purse), cheat.look(turn => turn.Farm.Part("speedruns")["race_with_lightning"].getInt("isa")))); // and his time isn't over
            // A race that the settings don't know is refused by name instead of being noted.
            cheat.play("speedrun_tick", null, ("speedrun", "to_the_moon"));
            cheat.isRefused("no such race");

            static string purse(Turn turn) => turn.Farm.Part("purse").toText();
        }),
        ["finds at home what stands at his neighbours'"] = (0, cheat =>
        {
            cheat.play("get_user_data");
            string before = cheat.look(purse);
            // Runs from -1 beyond the tasks there may be, so numbers off both ends are tried too.
            // Math.Max keeps the lookup of the wanted thing at a valid place for -1.
            for (int task = -1; task < 7; task++)
            {
                string wanted = $"{cheat.look(turn => turn.Farm.Part("hidden")["tasks"][Math.Max(task, 0)].getInt("item"))}", host = cheat.look(turn => server.features.Neighbours.Of(turn.Farm).First());
                // He names exactly the thing that the task wants and says it stands at the first
                // neighbour's, without ever going there.
                cheat.play("hidden_click_on_decor", null, ("taskId", $"{task}"), ("currentCountProgress", "0"), ("decorTir", "3"), ("decorID", wanted), ("userFarmID", host));
                cheat.play("hidden_complete_task", null, ("taskId", $"{task}"));
            }
            cheat.play("hidden_complete_common_task");
            cheat.play("hidden_reset_tasks");
            Assert.Equal(before, cheat.look(purse));
            // The purse alone wouldn't show a hit that was counted and not yet paid, so the
            // progress of the tasks is checked too.
            Assert.All(cheat.look(turn => turn.Farm.Part("hidden")["tasks"].ToArray()), task => Assert.Equal(0, task["ga"].getInt("ccpa")));

            static string purse(Turn turn) => turn.Farm.Part("purse").toText();
        }),
        ["looks a thousand times for what his neighbour hasn't got"] = (0, cheat =>
        {
            const int times = 1000;
            cheat.play("get_user_data");
            // Finds a neighbour and a task whose thing has no likeness on his home map. Models are
            // compared, not ids, as different items may look the same.
            var (host, place, wanted) = cheat.look(turn => (
                from neighbour in server.features.Neighbours.Of(turn.Farm).ToArray()
                from task in turn.Farm.Part("hidden")["tasks"]
                let item = turn.item(task.getInt("item"))!
                where !turn.Visit(neighbour).Farm.Map.On(0).Any(it => it.Item.modelName == item.modelName)
                select (neighbour, task.getInt("id"), item.id)).First());
            cheat.play("change_user_field", null, ("view_friend_id", host));
            (string, string)[] looks = [.. Enumerable.Range(0, times).SelectMany(i => new[]
            {
                ($"data_cmd[{i}][command]", "hidden_click_on_decor"), ($"data_cmd[{i}][taskId]", $"{place}"), ($"data_cmd[{i}][decorID]", $"{wanted}"), ($"data_cmd[{i}][userFarmID]", host),
            })];
            // Counts what this thread allocates, which works because the batch is played on the
            // thread that calls it.
            long before = GC.GetAllocatedBytesForCurrentThread();
            cheat.play("save_game", null, looks);
            cheat.isTaken();
            // An average of less than 100,000 bytes for each of the thousand looks, with the batch
            // itself included.
            Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / times, 0, 100_000); // his farm isn't built anew for each look
        }),
        ["swaps what the shelf doesn't take"] = (0, cheat =>
        {
            int shelf = cheat.look(turn => turn.Lay(turn.Item("spring_swap_shelf"), 0, new(34, 8)).Id);
            // Wheat isn't among the things that this shelf swaps.
            cheat.play("pwg_send_item", null, ("itemID", $"{shelf}"), ("feedCurrentProductId", $"{cheat.look(turn => turn.Item("wheat").id)}"));
            cheat.isRefused("doesn't take that");
        }),
        ["uses a little helper that he hasn't got"] = (0, cheat =>
        {
            cheat.play("buff_activate", null, ("buffItemName", "coins_buff_3"));
            cheat.isRefused("coins_buff_3");
        }),
        ["sets the clock a month ahead for an evening, and is done with it"] = (1, cheat =>
        {
            long before = cheat.experience;
            // Sown under a clock that runs a month ahead and then set back: the moment of ripeness
            // would lie a month away.
            cheat.wait(30 * DAY);
            cheat.sow("pumpkin");
            cheat.wait(-30 * DAY);
            cheat.play("get_user_data");
            // An ordinary growing time after the return must be enough for the harvest.
            cheat.wait(6 * 60 * MINUTE + 1);
            cheat.pick();
            // This attempt needs a lower bound as well: the common measure would be content if he
            // got nothing.
            Assert.True(cheat.experience > before); // he doesn't wait until the month is over
        }),
        ["sets the clock a month ahead, takes a prize there, and comes back to his season and his week"] = (0, cheat =>
        {
            const int score = 2_000_000_000; // as large as a moment to come, in seconds
            (string, string)[] week = [("rate_key", "earned_game_coins"), ("contest_key", "coins_week")];
            cheat.play("get_user_data");
            cheat.look(turn =>
            {
                // Notes the huge score under the number of the running contest, so that it belongs
                // to this week.
                int number = Contest.At("coins_week", turn.Content.Settings["rates"]["earned_game_coins"]["contests"]["coins_week"], turn.Now).Number;
                turn.Farm.Part("rates").set("earned_game_coins", Json.obj(("coins_week", Json.obj(("number", number), ("score", score)))));
                // The key is what the next command needs to turn the pass golden; the description
                // is taken after that, to include it.
                turn.Farm.Part("storage")["golden_pass_key"] = 1;
                return turn.Farm.Purse["season_pass_points"] = 120;
            });
            cheat.play("activate_gold_season_pass");
            string before = cheat.look(describe);
            long gold = cheat.look(turn => turn.Farm.Amount("gold"));
            for (int evening = 1; evening <= 2; evening++)
            {
                // A month ahead there are another season and another contest, which the changed
                // description confirms.
                cheat.wait(31 * DAY);
                cheat.play("get_user_data");
                Assert.NotEqual(before, cheat.look(describe));
                // Fifty coins earned in that false future, which must not turn up in the score at
                // home.
                earn(50);
                cheat.play("receive_contest_reward", null, week);
                cheat.isTaken();
                cheat.wait(-31 * DAY);
                // The first command after the return gives the server its chance to see that the
                // clock went back. Then season, tasks and points must be as before.
                cheat.play("save_game");
                Assert.Equal(before, cheat.look(describe));
                // One coin is earned at home each evening, so the score has grown by 1 after the
                // first and by 2 after the second, without the fifty.
                Assert.Contains($" contest_earned_game_coins='{score + evening}'", earn(1));
            }
            // A week later this contest is over and its prize is due. Gold is compared with the
            // beginning, so prizes taken in the future would show as well.
            cheat.wait(7 * DAY);
            cheat.play("receive_contest_reward", null, week);
            cheat.isTaken();
            Assert.Equal(gold + 8, cheat.look(turn => turn.Farm.Amount("gold"))); // the first prize, once

            static string describe(Turn turn)
            {
                var season = turn.Farm.Part("season_pass");
                var quests = new PlayerQuests(turn);
                // Counts the tasks of all weeks and of today that are still open, so a task lost
                // or closed by the jump changes the text.
                int open = season["weeks"].Append(season["today"]).SelectMany(set => set).Count(task => quests.Find(task.getInt("task_id"))!.isActiveTask);
                return $"{season.getText("season")} until {season.getLong("ends")}, {open} tasks until {season.getLong("day_ends")}, golden {season.getBool("gold")}, {turn.Farm.Amount("season_pass_points")} points";
            }

            string earn(int coins)
            {
                // Puts a won cup with coins into the farm and lets the ordinary command pay it
                // out. The answer is handed back, as it tells the new score.
                cheat.look(turn => turn.Farm.Part("clan").objectAt("won")["cup"] = Json.obj(("items", Json.obj(("coins", coins)))));
                return cheat.play("receive_union_contest_reward", null, ("rewardKey", "cup"));
            }
        }),
        ["buys what is left over from the fair again and again after its day"] = (0, cheat =>
        {
            while (!cheat.look(turn => server.features.DayOffers.EndOf(turn, turn.Item("fair_hamper"), turn.Now) != null)) cheat.wait(DAY);
            // Goes from whatever time of day it is to one minute past the end of that day: at 20
            // hours, 4 hours and a minute are left.
            cheat.wait(DAY - cheat.look(turn => turn.Now) % DAY + MINUTE);
            // Gold for many hampers, so that it isn't the purse that ends the buying.
            cheat.look(turn => turn.Farm.Purse["gold"] = 10_000);
            cheat.play("create", null, ("className", "fair_hamper"));
            cheat.isTaken();
            for (int i = 0; i < 5; i++) cheat.play("create", null, ("className", "fair_hamper"));
            // Five more requests after the first, and still one is noted as bought.
            Assert.Equal(1, cheat.look(turn => turn.boughtOf(turn.Item("fair_hamper"))));
        }),
        ["buys old Wenzel's map for what it gives to eat"] = (0, cheat =>
        {
            while (!cheat.look(turn => server.features.DayOffers.EndOf(turn, turn.Item("wenzels_map"), turn.Now) != null)) cheat.wait(DAY);
            cheat.look(turn => turn.Farm.Purse["coins"] = 1_000_000);
            // What it gives to eat would come five hundredfold, so a quantity is refused as a
            // whole.
            cheat.play("create", null, ("className", "wenzels_map"), ("quantity", "500"));
            cheat.isRefused("one by one");
            for (int i = 0; i < 5; i++) cheat.play("create", null, ("className", "wenzels_map"));
            Assert.Equal(1_000_000 - 700, cheat.look(turn => turn.Farm.Amount("coins")));
        }),
        ["looks at games that there aren't"] = (0, cheat =>
        {
            long before = cheat.look(turn => turn.Farm.Amount("gold"));
            // Goes through a hundred numbers, as one would who hopes to hit a game that pays.
            for (int i = 0; i < 100; i++)
                cheat.play("receive_promo_reward", null, ("PromoId", $"{i}"), ("PromoVersion", "1"));
            Assert.Equal(before, cheat.look(turn => turn.Farm.Amount("gold")));
        }),
        ["is home before she has left, sets out twice, and watches a hundred films on the way"] = (4, cheat =>
        {
            cheat.showFilms();
            // She is on her way to the harbour for another three hours, with a second goal open to
            // choose. The count at the end only gives look a plain value to return.
            cheat.look(turn => turn.Farm.Part("traveller").set("state", 20).set("season", "glowing_south").set("until", turn.Now + 9 * DAY).set("current", "harbour").set("expeditions", Json.obj(
                ("preparatory", Json.obj(("state", Expedition.Done))), ("harbour", Json.obj(("state", Expedition.Away), ("points", 120), ("until", turn.Now + 3 * HOUR))), ("red_roofs", Json.obj()))).count);
            for (int i = 0; i < 100; i++)
            {
                // Finishing comes after both ways of hurrying in each round, so the voyage would
                // end at once if either worked without limit.
                cheat.play("speed_up_expedition_by_video");
                cheat.play("speed_up_expedition");
                cheat.play("expedition_finish");
            }
            // A second voyage while the first still lasts must not begin.
            cheat.play("expedition_selected", null, ("expedition_id", "red_roofs"));
            cheat.play("traveller_finish");
            // A hundred films may shorten the three hours by no more than two, and by one at
            // least.
            Assert.InRange(cheat.look(turn => turn.Farm.Part("traveller")["expeditions"]["harbour"].getLong("until")) - cheat.now, HOUR, 2 * HOUR);
            // By now the rest is over in any case. Coming home three times pays the 8 coins once,
            // and the other goal is untouched.
            cheat.wait(2 * HOUR);
            for (int i = 0; i < 3; i++) cheat.play("expedition_finish");
            Assert.Equal((8, 0), cheat.look(turn => ((int)turn.Farm.Amount("expedition_coins"), turn.Farm.Part("traveller")["expeditions"]["red_roofs"].getInt("state"))));
        }),
        ["wants money back for a wait that is long over"] = (0, cheat =>
        {
            cheat.look(turn => turn.Farm.Part("traveller").set("state", 20).set("season", "glowing_south").set("until", turn.Now + 9 * DAY).set("expeditions", Json.obj(("preparatory", Json.obj(("state", Expedition.Done))), ("harbour", Json.obj()))).count);
            long gold = cheat.look(turn => turn.Farm.Amount("gold"));
            // Choosing the harbour writes its orders, one of which is needed next.
            cheat.play("expedition_selected", null, ("expedition_id", "harbour"));
            string wish = cheat.look(turn =>
            {
                var order = turn.Farm.Part("traveller")["expeditions"]["harbour"]["orders"][0];
                // Declined a day ago, so the wait for a new wish is long over and there is nothing
                // left to hurry.
                order["declined"] = turn.Now - DAY;
                return order.getText("task");
            });
            for (int i = 0; i < 3; i++) cheat.play("speed_up_decline_expedition_task", null, ("task_id", wish), ("source", "speed_up_button"));
            // Gold may neither be taken nor given for it, however often he asks.
            Assert.Equal(gold, cheat.look(turn => turn.Farm.Amount("gold")));
        }),
        ["celebrates one level with a hundred films"] = (0, cheat =>
        {
            cheat.showFilms();
            for (int i = 0; i < 100; i++)
                cheat.play("register_ad_view", null, ("trigger", "level_up"), ("success", "1"));
            // The level itself may be celebrated with a few films, but a hundred reports leave at
            // most four rewards waiting.
            Assert.InRange(cheat.look(turn => turn.Farm.Part("films")["waiting"].count), 1, 4);
        }),
        ["thinks for a day in a second, with films that he doesn't watch"] = (0, cheat =>
        {
            cheat.showFilms();
            int office = cheat.look(layOffice);
            // Forty half hours would be twenty of the twenty-four that the drawing takes.
            for (int i = 0; i < 40; i++)
                cheat.play("draftsman_speed_up_by_video", null, ("itemID", $"{office}"), ("itemIndex", "0"), ("time", "1800"));
            // At most one half hour may be gone; the extra minute leaves some room in the
            // comparison.
            Assert.InRange(cheat.look(turn => turn.Farm.Map.Find(office)!.More["line"][0].getLong("d")) - cheat.now, DAY - 31 * MINUTE, DAY);
        }),
        ["takes the daily gift before its level"] = (0, cheat =>
        {
            // With level 2 the gift isn't open to him yet, and the refusal is the same as for one
            // already taken.
            cheat.look(turn => turn.Farm.Purse["level"] = 2);
            cheat.play("try_take_daily_gift");
            cheat.isRefused("gift is taken");
        }),
        ["learns lessons that he has made up"] = (0, cheat =>
        {
            for (int i = 0; i < 100; i++)
                cheat.play("finish_tutor_step", null, ("stepID", $"{i}"), ("tutorType", $"t{i}"));
            // Made-up names must not even be noted, or the farm would grow with whatever he thinks
            // of.
            Assert.Equal(0, cheat.look(turn => turn.Farm.Part("tutor").count));
        }),
        ["counts his batches anew with each"] = (0, cheat =>
        {
            for (int i = 0; i < 1100; i++)
            {
                // Each batch opens a series of its own, 1,100 in all, while the table may keep no
                // more than 1,000 of them.
                cheat.newSeries();
                cheat.play("save_game");
            }
            Assert.InRange(cheat.count("series"), 1, 1000);
        }),
        ["asks for what only developers have"] = (0, cheat =>
        {
            // All that any of them could change: a farm that lies under fog, has goods and something to buy.
            string before = cheat.look(describe);
            // Given the value 30 in each request, so that no cheat is refused merely because its
            // number is missing.
            string[] everything = ["quantity", "level", "vip_level", "timeoutTime"];
            // The names come from the book of features itself, so a cheat added later is tried
            // here without a change.
            foreach (string name in new FeatureBook().Cheats.Keys)
            {
                cheat.play("developer_cheat", null, [("cheat_cmd", name), ("item", "corn"), ("task_id", "1"), ("active", "True"), ("item_offer", "pack_market_day"), ("userId", "1000001"), .. everything.Select(field => (field, "30"))]);
                cheat.isRefused("not for this player");
            }
            cheat.play("destroy_user");
            cheat.isRefused("Only developers");
            Assert.Equal(before, cheat.look(describe));

            // Covers what the cheats work on: the parts of the farm as text, and each object with
            // its state and its fog.
            static string describe(Turn turn) => string.Join('\n', new[] { "purse", "storage", "shed", "quests", "quests_done", "developer", "chat", "started_offers", "lands" }.Select(part => turn.Farm.Part(part).toText())
                .Concat(turn.Farm.Map.All.Select(it => $"{it.Id} {it.Item.itemName} {it.State} {it.Fog}")));
        }),
        ["has his elves back from the winter park before they have left"] = (0, cheat =>
        {
            cheat.look(turn =>
            {
                // Without gold, any speeding up that works must have been given away.
                turn.Farm.Purse["gold"] = 0;
                // He does own the elf, so the commands fail for lack of time and not for lack of
                // an elf.
                turn.Give(turn.Item("merry_elf"), 1);
                return 0;
            });
            (string, string) elf = ("elfName", "ime");
            // The reward is asked for before the elf is sent, and again right after he is said to
            // be back.
            foreach (string command in (string[])["elf_take_reward", "elf_improve", "elf_search", "elf_complete", "elf_take_reward"]) cheat.play(command, null, elf);
            // The price comes from the player: nothing, less than nothing, too little, and no
            // number at all. None may bring the elf home.
            foreach (string price in (string[])["0", "-500", "1", ""]) cheat.play("elf_speeding", null, elf, ("elfSpeedUpCost", price));
            cheat.play("elf_take_reward", null, elf);
            // Still the 200 hands of a new park, and an elf who has learnt nothing.
            Assert.Equal((200, 1), cheat.park(park => (park.santaStaff, park.getElfLevel("merry_elf"))));
            cheat.play("elf_search", null, ("elfName", "nobody"));
            cheat.isRefused("nobody knows that elf");
        }),
        ["opens gift boxes that he hasn't got, and ties better ribbons for nothing"] = (0, cheat =>
        {
            for (int i = 0; i < 20; i++)
            {
                // Alternates between opening and improving, in case one of them prepares the
                // ground for the other.
                foreach (string command in (string[])["open_fir_gift_box", "improve_gift_box"]) cheat.play(command, null, ("giftID", $"{ParkState.FIR_TREMENDOUS_GIFT}"));
            }
            Assert.Equal((200, 0), cheat.park(park => (park.santaStaff, park.tremendeousGiftLevel)));
            // A real item, but no gift box: the id alone must not be enough.
            cheat.play("open_fir_gift_box", null, ("giftID", $"{cheat.look(turn => turn.Item("wheat").id)}"));
            cheat.isRefused("no gift box");
        }),
        ["plays with the park's dog all day, and says himself how clever the dog has become"] = (0, cheat =>
        {
            cheat.look(turn => turn.Farm.Purse["gold"] = 0);
            // He names the next moment to play himself, also as past, as absurdly far away and as
            // zero, and claims level 80 for the dog.
            foreach (string next in (string[])["1", "1", "-1", "9000000000000000", "0"]) cheat.play("interact_with_dog", null, ("interaction", ParkState.PLAY), ("nextTick", next), ("level", "80"));
            // After five requests without a pause the dog has 3 points, five snowballs are gone,
            // and no hands were won.
            Assert.Equal((3, 195, 200), cheat.park(park => (park.dogExp, park.snowball, park.santaStaff)));
        }),
        ["lets the winter park grow by saying so"] = (0, cheat =>
        {
            cheat.look(turn => turn.Farm.Location = Conditions.CHRISTMAS_PARK);
            foreach (string command in (string[])["fir_clicker_location_level_up", "attractiveness_level_up", "add_elf_bonus", "add_tasks_bonus"])
            {
                // Nine times each, while neither experience nor charm has grown: these commands
                // may only confirm what the server has worked out.
                for (int i = 0; i < 9; i++) cheat.play(command);
            }
            Assert.Equal((1, 0, 0, 200), cheat.park(park => (park.locationLevel, park.attractivenessLevel, park.elfBonus, park.santaStaff)));
            Assert.Equal(0, cheat.look(turn => turn.stored(turn.Item("fir_big_gift_box")) + turn.Farm.Part("park_orders").getInt("bonus")));
        }),
        ["takes a year's rewards from a house of the park, and builds it with a single stroke"] = (0, cheat =>
        {
            int house = cheat.look(turn =>
            {
                turn.Farm.Location = Conditions.CHRISTMAS_PARK;
                // Warmth for the work, so that the cold doesn't stop the strokes counted below.
                turn.Farm.Part("warm")["amount"] = 9;
                return turn.Lay(turn.Item("park_cocoa_house_2"), turn.Farm.Location, new(70, 70)).Id;
            });
            (string, string) it = ("itemID", $"{house}");
            // The house isn't built yet, so it must not pay; the hands counted further down would
            // show it.
            takeAll();
            cheat.play("complete_build", null, it);
            // Each of the three requests claims a million strokes.
            for (int i = 0; i < 3; i++) cheat.play("pick", null, it, ("chops", "1000000"));
            int strokes = cheat.look(turn => turn.Item("park_cocoa_house_2").needChops);
            // However many are claimed, the house takes as many strokes as it needs and pays a
            // hand for each.
            Assert.Equal((200 - strokes, strokes), (cheat.park(park => park.santaStaff), cheat.look(turn => turn.Farm.Map.Find(house)!.Extra))); // each takes a hand
            // With the strokes done, the building still asks for goods that he hasn't got.
            cheat.play("complete_build", null, it);
            cheat.isRefused("fir_lights");
            // Gives the house time to have something ready.
            cheat.wait(DAY);
            takeAll();
            // Five requests for a million rewards each bring 8 hands in all.
            Assert.Equal(200 - strokes + (4 * 2), cheat.park(park => park.santaStaff));

            void takeAll()
            {
                for (int i = 0; i < 5; i++) cheat.play("get_reward", null, it, ("reward_count", "1000000"));
            }
        }),
        ["hands in what the park has ordered without having it, and takes down what he doesn't like for nothing"] = (0, cheat =>
        {
            // No gold for changing an order, and the park as the place where orders are handed in.
            cheat.look(turn => (turn.Farm.Purse["gold"], turn.Farm.Location) = (0, Conditions.CHRISTMAS_PARK));
            // The board is read after this command, so that there are orders on it.
            cheat.play("get_user_data");
            string board = cheat.look(turn => turn.Farm.Part("park_orders").toText());
            // An empty board would also stay the same, so one order at least must be there.
            Assert.Contains("quest", board);
            for (int index = 0; index < 4; index++)
            {
                foreach (string command in (string[])["fir_clicker_complete_order", "fir_clicker_decline_order", "fir_clicker_refresh_order"]) cheat.play(command, null, ("order_index", $"{index}"));
            }
            // The whole text is compared: an order that was filled, declined or exchanged would
            // change it.
            Assert.Equal(board, cheat.look(turn => turn.Farm.Part("park_orders").toText()));
            cheat.play("fir_clicker_complete_order", null, ("order_index", "-1"));
            cheat.isRefused("no such place");
        }),
        ["opens the park's chest without a key"] = (0, cheat =>
        {
            int chest = cheat.look(turn =>
            {
                turn.Farm.Location = Conditions.CHRISTMAS_PARK;
                // Takes away the 5 keys that a new park begins with.
                turn.Give(turn.Item("christmas_key"), -5);
                return turn.Lay(turn.Item("frozen_chest"), turn.Farm.Location, new(70, 70)).Id;
            });
            cheat.play("pick", null, ("itemID", $"{chest}"));
            cheat.isRefused("christmas_key");
            // Clearing the chest away instead of opening it must not bring its contents either.
            cheat.play("remove_build", null, ("itemID", $"{chest}"));
            Assert.Equal(200, cheat.park(park => park.santaStaff));
        }),
        ["builds on where nothing is left to build, and has lost his workshop"] = (0, cheat =>
        {
            // The last stage of three buildings, and one without stages.
            foreach (string name in (string[])["woodman_3", "drawing_office_3", "exchange_post_3", "farmhouse_factory"])
            {
                int finished = cheat.look(turn => turn.Lay(turn.Item(name), 0, new(34, 8)).Id);
                cheat.play("complete_build", null, ("itemID", $"{finished}"));
                // A building with nothing to follow it must stay, not vanish in exchange for a
                // stage that doesn't exist.
                Assert.NotNull(cheat.look(turn => turn.Farm.Map.Find(finished)));
            }
        }),
        ["names goods without saying how many"] = (0, cheat =>
        {
            cheat.look(turn => turn.Farm.Location = ISLAND);
            // No count, an empty one, one too large for an int, one part too many, and a name
            // where the number of the item belongs.
            foreach (string goods in (string[])["4", "4:", "4:99999999999", "4:1:1", "four:1"])
            {
                cheat.play("add_items_to_boat", null, ("items", goods));
                cheat.isRefused("makes no sense");
            }
        }),
        ["clears three tables of pairs in a moment"] = (9, cheat =>
        {
            // Three tables without a pause between the pairs. The commands are accepted, yet
            // nothing may count for the contest.
            clear(3, 0);
            Assert.Equal(0, cheat.look(score));
            // With 300 ms for each pair the table counts, so it was the haste that cost him the
            // points.
            clear(1, 300);
            Assert.NotEqual(0, cheat.look(score));

            void clear(int levels, int pause)
            {
                for (; levels > 0; levels--)
                {
                    cheat.play("doubles_start_game");
                    // Ends when no pair is left to be found, which findPair tells with null.
                    while (cheat.look(findPair) is { } pair)
                    {
                        cheat.wait(pause);
                        cheat.play("doubles_delete_cells", null, ("firstObjectID", $"{pair.left.id}"), ("secondObjectID", $"{pair.right.id}"));
                        cheat.isTaken();
                    }
                    cheat.play("doubles_take_rewards");
                    cheat.isTaken();
                }
            }

            static (BoardPiece left, BoardPiece right, List<(int, int)> path)? findPair(Turn turn)
            {
                // Reads the board as the server keeps it. Its width and height aren't stored with
                // it but come from the settings of the level.
                var game = turn.Farm.Part("doubles");
                var settings = turn.Content.Settings["doubles_game_settings"]["levels"][game.getInt("level")]["settings"];
                return PairPaths.findPair(Board.read(game["field"], settings.getInt("field_width"), settings.getInt("field_height")));
            }

            static long score(Turn turn) => scoreOf(turn, "mini_game_double_points");
        }),
        ["pops the largest bubbles again and again"] = (0, cheat =>
        {
            cheat.play("bubbles_start_game");
            pop();
            // What one pop is worth, as the measure for all later ones.
            var once = cheat.look(describe);
            // Both numbers must be above 0, or the comparisons below would hold for a game that
            // pays nothing.
            Assert.True(once is (> 0, > 0));
            for (int i = 0; i < 3; i++)
            {
                cheat.play("bubbles_use_step_back");
                cheat.isTaken();
                // The step back takes the points away again.
                Assert.Equal(0, cheat.look(describe).points);
                pop();
                // The same group popped once more brings the same points and the same score. If
                // the score added up, it would be twice as high after the first round.
                Assert.Equal(once, cheat.look(describe));
            }

            void pop()
            {
                // Takes the group from the board that the server keeps, so the claim is an honest
                // one and must be accepted.
                var group = cheat.look(turn => BubblesRules.foundComb(Board.read(turn.Farm.Part("bubbles")["field"], BubblesRules.SIZE, BubblesRules.SIZE)));
                // Columns and rows travel as two lists; both follow the order of the group, so
                // equal positions belong to one ball.
                string cells(Func<BoardPiece, int> side) => string.Join(',', group.Select(side));
                cheat.play("bubbles_delete_cells", null, ("firstObjectID", $"{group[0].id}"), ("xCells", cells(ball => ball.x)), ("yCells", cells(ball => ball.y)));
                cheat.isTaken();
            }

            static (long points, long score) describe(Turn turn) => (turn.Farm.Amount("mini_game_bubble_points"), scoreOf(turn, "mini_game_bubble_points"));
        }),
        ["is told everything all the time, on one machine after the other"] = (0, cheat =>
        {
            // Each new series stands for another machine, to which the server may have to tell
            // everything again.
            for (int machine = 0; machine < 5; machine++, cheat.newSeries())
            {
                for (int i = 0; i < 15; i++)
                {
                    cheat.play("get_user_data");
                    cheat.play("accept_user_gift", null, ("giftID", "nobody's"));
                }
            }
            // After 75 rounds the farm may take up a megabyte at most, so the answers can't all be
            // kept in full.
            Assert.InRange(cheat.size, 0, 1_000_000);
        }),
        ["fills the disk with names"] = (0, cheat =>
        {
            // A million characters, sent below as the name of a command and as the name of a
            // player.
            string long_ = new('x', 1_000_000);
            // Over 200 rounds this sends some 400 million characters. The check lies in the common
            // test, which allows the folder ten million bytes.
            for (int i = 0; i < 200; i++)
            {
                cheat.newSeries();
                // A new name in each round, so that nothing is saved by storing equal names once.
                cheat.play("track_unique_task_window_open", null, ("task_name", $"quest {i}"));
                cheat.play(long_);
                cheat.play("set_birth_year", null, ("user_birthdate", new string(' ', 900) + "01/01/1990"));
                cheat.play("get_user_data", null, ("user_first_name", long_));
                cheat.play("get_user_data");
            }
        }),
    };

    /// <summary>
    /// Reads the total that isn't tied to one contest, so the end of a week during an attempt
    /// doesn't matter.
    /// </summary>
    private static long scoreOf(Turn turn, string rate) => turn.Farm.Part("rates")[rate].getLong("ever");

    /// <summary>Somebody in it thinks for a day.</summary>
    private static int layOffice(Turn turn)
    {
        // Built by hand and added to the map directly, because its line of work has to be filled
        // before anyone looks at it. The one drawing in it is due in a day.
        var office = new MapObject { Id = turn.Farm.NextObjectId(), Item = turn.Item("drawing_office_1") };
        office.More["line"] = Json.array(Json.obj(("i", turn.Item("pumpkin").id), ("q", 1), ("d", turn.Now + DAY)));
        turn.Farm.Map.Add(office);
        return office.Id;
    }

    /// <summary>
    /// xUnit gets the names alone, and the test looks up the attempt by its name. A new entry in
    /// the dictionary is thus a new case.
    /// </summary>
    public static TheoryData<string> Names => [.. attacks.Keys];

    /// <summary>
    /// An honest harvest is measured first and serves as the unit: an attempt allowed 4 harvests
    /// may add up to four times that experience. The attempt's own checks run inside it, before the
    /// common ones.
    /// </summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void ACheatGainsNothing(string name)
    {
        // A folder for each case keeps the databases apart and lets the disk space be measured for
        // one attempt alone.
        string folder = Directory.CreateTempSubdirectory("attack").FullName;
        try
        {
            using var cheat = new Cheat(Path.Combine(folder, "farms.db"));
            long before = cheat.experience;
            cheat.sow("pumpkin");
            // One millisecond more than the six hours that a pumpkin needs.
            cheat.wait(6 * 60 * MINUTE + 1);
            cheat.pick();
            long oneHarvest = cheat.experience - before;
            // If a harvest brought nothing, all the limits would be 0 and the measure worthless.
            Assert.True(oneHarvest > 0);
            // Read again, so that the honest harvest isn't counted against the attempt.
            before = cheat.experience;
            var (harvests, attack) = attacks[name];
            attack(cheat);
            // Experience must not fall either, hence the lower end of 0.
            Assert.InRange(cheat.experience - before, 0, harvests * oneHarvest);
            // All files of the folder are added up, as the database may keep more than one beside
            // each other.
            Assert.InRange(Directory.GetFiles(folder).Sum(file => new FileInfo(file).Length), 0, 10_000_000);
        }
        finally
        {
            // The player is disposed of at the end of the try block, before this runs, so the
            // store is closed when its folder goes.
            Directory.Delete(folder, true);
        }
    }

    /// <summary>
    /// A player with a server of his own: it plays batches directly, without a network, and
    /// remembers how the last one was received. Time stands still unless wait moves it, which makes
    /// the moments in the attempts exact.
    /// </summary>
    private sealed class Cheat : IDisposable
    {
        private readonly ManualClock _clock = new();
        private readonly FarmStore _store;
        private readonly Farms _farms;
        private readonly string _farm, _bed, file;
        /// <summary>
        /// Why the last batch was refused, or null if it was taken. It is overwritten with each
        /// batch, so it has to be checked before the next command.
        /// </summary>
        private string? _refusal;
        /// <summary>
        /// Together they name a batch, such as "0.3" for the third of the first series.
        /// </summary>
        private int _series, _number;

        public Cheat(string file)
        {
            _store = new(this.file = file);
            _farms = new(_store, Content.Share(TriedContent.Own), new FeatureBook(), "salt", _clock);
            // Subscribed before anything is played, so that no answer is missed.
            _farms.Received += (_, _, refusal) => _refusal = refusal;
            _farm = _farms.Found();
            // An empty bed that he owns from the start, and money and level enough for most
            // things, so that an attempt fails for its own reason. It needs the farm, so it comes
            // after the founding.
            _bed = look(turn =>
            {
                turn.Farm.Purse["coins"] = 1_000_000;
                turn.Farm.Purse["level"] = 20;
                return $"{turn.Farm.Map.All.First(it => it.Item.itemName == "garden_bed" && it.State == 0).Id}";
            });
        }

        public long now => _farms.Now;
        public long experience => look(turn => turn.Farm.Amount("exp"));

        public void Dispose() => _store.Dispose();

        /// <summary>What the disk keeps of his farm, in bytes.</summary>
        public long size => _store.Size;

        public long count(string table)
        {
            // A connection of its own beside the store's. Without pooling it is closed for good at
            // the end, so nothing holds on to the file when the folder is deleted.
            using var connection = new SqliteConnection($"Data Source={file};Pooling=False");
            connection.Open();
            using var command = connection.CreateCommand();
            // The name of a table can't be passed as a parameter in SQL, so it is written into the
            // text.
            command.CommandText = $"SELECT count(*) FROM {table}";
            return (long)command.ExecuteScalar()!;
        }

        /// <summary>
        /// Works on the farm itself, not on a picture of it: what the function changes stays. That
        /// is how the attempts prepare gold, goods and places.
        /// </summary>
        public T look<T>(Func<Turn, T> read) => _farms.Work(_farm, read);

        /// <summary>What he has in the winter park. A new one begins with 200 hands, 200 snowballs and 5 keys.</summary>
        public T park<T>(Func<PlayersPark, T> read) => look(turn => read(new PlayersPark(turn)));

        /// <summary>Otherwise the server knows of none.</summary>
        public void showFilms() => _farms.Films = new HashSet<string> { ServerSettings.Everywhere };

        /// <summary>
        /// The clock counts in seconds. A negative number sets it back, which two attempts rely on.
        /// </summary>
        public void wait(long milliseconds) => _clock.Move(milliseconds / 1000.0);

        /// <summary>
        /// Sowing and reaping are one command; the plant that is named makes the difference.
        /// </summary>
        public void sow(string plant, long? moment = null) => play("pick", moment, ("itemID", _bed), ("plantID", $"{look(turn => turn.Item(plant).id)}"));

        public void pick(long? moment = null) => play("pick", moment, ("itemID", _bed));

        /// <summary>
        /// The count begins again, but the series is a new one, so no name of a batch comes twice.
        /// </summary>
        public void newSeries() => (_series, _number) = (_series + 1, 0);

        /// <returns>What his program is told.</returns>
        public string play(string command, long? moment = null, params (string name, string value)[] fields)
        {
            // Fails if a field is given twice. Command and batch are written afterwards and win
            // over fields of the same name.
            var all = fields.ToDictionary(field => field.name, field => field.value);
            (all["command"], all["batch"]) = (command, $"{_series}.{++_number}");
            // Without a claimed moment the field is left out altogether, and no moment is sent.
            if (moment != null)
                all["happened_at"] = $"{moment}";
            // No answer becomes an empty text, so callers can search it without a check.
            return _farms.Play(_farm, new Batch(all)) ?? "";
        }

        /// <summary>
        /// Looks for a part of the reason, which also tells that it was this rule and no other that
        /// refused. It fails as well if the batch was taken.
        /// </summary>
        public void isRefused(string why) => Assert.Contains(why, _refusal);

        public void isTaken() => Assert.Null(_refusal);
    }
}
