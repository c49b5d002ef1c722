/*
 * Plays out what a cheat may do to other players, and checks that they lose nothing and he gains
 * nothing. Scripts are kept in a dictionary by name; the theory runs once for each name, with a
 * Crowd of its own that the script drives by itself. A script sets up farms through look, sends
 * commands through play, and calls settle before it checks what they did to another farm. Scripts
 * about accounts go through logIn and bind instead, which share one login desk and the farm that
 * logged in last.
 */
using larkmoor.server;

namespace larkmoor.tests;

// What they have tried on other players, who lose nothing by it.
public sealed partial class AttackTests
{
    /// <summary>
    /// The script that fills a mailbox needs at least six: a victim, the four farms of all[1..5],
    /// and a last one who is not among them.
    /// </summary>
    private const int FARMS = 8;

    /// <summary>
    /// The key is what the theory is given and what a failure shows. Two scripts with the same key
    /// would not clash: the later one would silently replace the earlier one.
    /// </summary>
    private static readonly Dictionary<string, Action<Crowd>> attacksOnOthers = new()
    {
        ["sends more than a mailbox holds"] = crowd =>
        {
            var (ann, bob, cheat) = (crowd[0], crowd[1], crowd[2]);
            crowd.befriend(ann, bob);
            crowd.befriend(cheat, bob);
            int wheat = crowd.look(ann, turn => turn.Item("wheat").id);
            foreach (string farm in (string[])[ann, cheat])
                crowd.look(farm, turn => turn.Storage["wheat"] = 500);
            // Ann's gift has to be sent before the flood, or the last check would not show that it
            // survives one.
            send(ann, 5);
            // 100 gifts of 5 are exactly the 500 he owns, so whatever is refused must show up
            // again in his barn.
            for (int i = 0; i < 100; i++)
                send(cheat, 5);
            crowd.settle();
            int arrived = crowd.look(bob, turn => turn.Farm.Part("mail")["box"].Where(gift => gift.getText("from") == cheat).Sum(gift => gift.getInt("count")));
            // Nothing may vanish or double: if 100 arrived, 400 must be left in the barn. How many
            // the box takes is left open here.
            Assert.Equal(500, arrived + crowd.look(cheat, turn => turn.Storage.getInt("wheat")));
            Assert.Contains(ann, crowd.look(bob, turn => turn.Farm.Part("mail")["box"].Select(gift => gift.getText("from")).ToArray()));

            void send(string from, int count) => crowd.play(from, "send_gift_from_barn", ("friendID", bob), ("itemID", $"{wheat}"), ("quantity", $"{count}"));
        },
        ["silences somebody with new accounts, and again with old ones"] = crowd =>
        {
            string victim = crowd[0];
            // The same three farms complain in both rounds, and only their level differs: at 1
            // nobody is silenced, at 20 the victim is.
            foreach (int level in (int[])[1, 20])
            {
                foreach (string farm in crowd.all.Skip(1))
                    crowd.look(farm, turn => turn.Farm.Purse["level"] = level);
                complain();
                Assert.Equal(level == 20, isSilent());
            }
            // Two hours later the first silence must be over, and another 30 reports from the same
            // three must not begin a new one.
            crowd.wait(2 * 60 * MINUTE);
            complain();
            Assert.False(isSilent());

            bool isSilent() => crowd.look(victim, turn => turn.Farm.Part("chat").getLong("silent") > turn.Now);

            void complain()
            {
                for (int i = 0; i < 10; i++)
                    foreach (string farm in crowd.all.Skip(1).Take(3))
                        crowd.play(farm, "report_chat_user", ("userId", victim), ("roomId", "generalChat"), ("reportType", "Spam"), ("messages", "…"));
                crowd.settle();
            }
        },
        ["wins a contest with a harvest that two friends send to and fro"] = crowd =>
        {
            var (ann, bob) = (crowd[0], crowd[1]);
            crowd.befriend(ann, bob);
            // Asks for the crop that counts at this very moment, since points for any other would
            // prove nothing.
            string crop = crowd.look(ann, turn => Contest.At("crop_week", turn.Content.Settings["rates"]["crop_points"]["contests"]["crop_week"], turn.Now).Product!);
            int id = crowd.look(ann, turn => turn.Item(crop).id);
            crowd.look(ann, turn => turn.Storage[crop] = 500);
            // The harvest goes from ann to bob, then back. On each leg the receiver first sends
            // the sender a free gift, then gets all 500 and accepts whatever lies in the box.
            foreach (var (from, to) in ((string, string)[])[(ann, bob), (bob, ann)])
            {
                crowd.play(to, "send_free_gift_to_user", ("friendIDs", from), ("giftItemId", $"{crowd.look(to, turn => GiftRules.offer(turn.Content.Document["free_gift_items"].Select(it => it.asInt()), turn.item, 0, 0, false)[1])}"));
                crowd.play(from, "send_gift_from_barn", ("friendID", to), ("itemID", $"{id}"), ("quantity", "500"));
                crowd.settle();
                crowd.play(to, "accept_user_all_gift", ("gift_ids", string.Join(',', crowd.look(to, turn => turn.Farm.Part("mail")["box"].keys.ToArray()))));
                // Shows that the harvest really changed hands; without it, no points could just
                // mean that no gift came. The second leg also needs these 500 to send.
                Assert.Equal(500, crowd.look(to, turn => turn.Storage.getInt(crop)));
                Assert.Equal(0, crowd.look(to, turn => turn.Farm.Part("rates")["crop_points"].getLong("ever")));
            }
        },
        ["lets strangers stand at the door, so that no friend comes through"] = crowd =>
        {
            string victim = crowd[0], friend = crowd[1];
            // The strangers must knock before the friend does, so that he meets a door already
            // crowded.
            for (int i = 0; i < 50; i++)
                crowd.play(crowd.newFarm(), "send_neighbourhood_request", ("short_id", victim));
            crowd.settle();
            crowd.befriend(friend, victim);
            Assert.True(crowd.look(friend, turn => server.features.Neighbours.Are(turn.Farm, victim)));
        },
        ["sends new accounts after a friend's request, until it falls off the list"] = crowd =>
        {
            var (victim, friend) = (crowd[0], crowd[1]);
            crowd.look(friend, turn => turn.Farm.Purse["level"] = 5);
            // Sent before the 60 others, so it is the oldest request and would be the first to go
            // if new ones pushed out old ones.
            crowd.play(friend, "send_neighbourhood_request", ("short_id", victim));
            crowd.settle();
            for (int i = 0; i < 60; i++)
                crowd.play(crowd.newFarm(), "send_neighbourhood_request", ("short_id", victim));
            crowd.settle();
            crowd.play(victim, "accept_neighbourhood_request", ("short_id", friend));
            crowd.settle();
            Assert.True(crowd.look(friend, turn => server.features.Neighbours.Are(turn.Farm, victim)));
        },
        ["fills a mailbox together with three friends, so that whatever others send goes back"] = crowd =>
        {
            var (victim, friend) = (crowd[0], crowd[^1]);
            int wheat = crowd.look(victim, turn => turn.Item("wheat").id);
            // Farms 1 to 4 fill the box, and the last farm comes after them. It must fare just as
            // they did.
            foreach (string farm in crowd.all[1..5].Append(friend))
            {
                crowd.befriend(farm, victim);
                crowd.look(farm, turn => turn.Storage["wheat"] = 20);
                for (int i = 0; i < 20; i++)
                    crowd.play(farm, "send_gift_from_barn", ("friendID", victim), ("itemID", $"{wheat}"), ("quantity", "1"));
                crowd.settle();
                // Of 20 single gifts 15 are kept and 5 come back, for the fifth sender as for the
                // first: what others sent takes no room from him.
                Assert.Equal(5, crowd.look(farm, turn => turn.Storage.getInt("wheat"))); // more of one sender is too much
            }
        },
        ["writes letters without end"] = crowd =>
        {
            var (cheat, victim) = (crowd[0], crowd[1]);
            string? refusal = null;
            // Stops at the first refusal. If none comes in 1000 rounds, refusal stays null and the
            // check below fails.
            for (int i = 0; i < 1000 && refusal == null; i++)
            {
                crowd.play(cheat, "send_neighbourhood_request", ("short_id", victim));
                refusal = crowd.refusal;
                crowd.play(cheat, "cancel_neighbourhood_request", ("short_id", victim));
            }
            Assert.Contains("nobody writes that much", refusal);
        },
        ["votes, leaves the clan, comes again and votes"] = crowd =>
        {
            var (owner, cheat, candidate) = (crowd[0], crowd[1], crowd[2]);
            // Done for all, so that neither level nor coins can be why a step fails. The count at
            // the end only gives look something to return.
            foreach (string farm in crowd.all)
                crowd.look(farm, turn => turn.Farm.Purse.set("level", 9).set("coins", 5000).count);
            string clan = crowd.found(owner, "Bees");
            crowd.join(candidate, clan, asksFirst: true);
            long before = score();
            for (int i = 0; i < 5; i++)
            {
                crowd.join(cheat, clan);
                crowd.play(cheat, "union_user_like", ("union_liked_user_id", candidate), ("is_like", "true"));
                crowd.settle();
                crowd.play(cheat, "leave_union");
                crowd.settle();
            }
            long vote = crowd.look(cheat, turn => turn.Content.Settings["unions_settings"].getLong("union_candidate_vote_reward"));
            // Five rounds of joining, voting and leaving may bring the reward of one vote, not of
            // five.
            Assert.Equal(vote, score() - before);

            long score() => crowd.look(cheat, turn => turn.Farm.Amount("union_like"));
        },
        ["founds a clan on an evening that a wrong clock takes for another month"] = crowd =>
        {
            var (owner, member) = (crowd[0], crowd[1]);
            foreach (string farm in (string[])[owner, member])
                crowd.look(farm, turn => turn.Farm.Purse.set("level", 9).set("coins", 5000).count);
            crowd.wait(30 * DAY);
            string clan = crowd.found(owner, "Owls");
            crowd.join(member, clan);
            // The clock goes back, so the clan now dates from 30 days ahead. Both members then
            // load their farms at the earlier time, and the clan must still stand with both in it.
            crowd.wait(-30 * DAY);
            foreach (string farm in (string[])[owner, member])
                crowd.play(farm, "get_user_data");
            crowd.settle();
            Assert.Equal(clan, crowd.look(owner, turn => turn.Farm.Part("clan").getText("in")));
            Assert.True(crowd.look(owner, turn => turn.People.Clan(clan, turn.Now) is { Exists: true } known && known.Has(owner) && known.Has(member)));
        },
        ["founds a clan without a name"] = crowd =>
        {
            crowd.look(crowd[0], turn => turn.Farm.Purse.set("level", 9).set("coins", 5000).count);
            // Two control characters are not empty as a string, yet leave no name to show. Level
            // and coins are given first, so the refusal can only be about the name.
            Assert.Equal("", crowd.found(crowd[0], "\u0007\u0007"));
            Assert.Contains("can't be like that", crowd.refusal);
        },
        ["calls on his own new accounts"] = crowd =>
        {
            string cheat = crowd[0];
            crowd.look(cheat, turn => turn.Farm.Purse["level"] = 20);
            foreach (string farm in crowd.all.Skip(1).Take(3))
            {
                crowd.befriend(cheat, farm);
                // Read after befriending and anew for each farm, so that only the visit itself is
                // measured.
                long before = coins();
                crowd.play(cheat, "change_user_field", ("view_friend_id", farm));
                Assert.Equal(before, coins());
            }

            long coins() => crowd.look(cheat, turn => turn.Farm.Amount("coins"));
        },
        ["has his farm called by a thousand names"] = crowd =>
        {
            Assert.True(crowd.logIn("0", null));
            // The lower bound matters as well: a player with a fair number of names must not be
            // turned away.
            Assert.InRange(Enumerable.Range(1, 100).Count(i => crowd.bind("0", $"{i}")), 20, 60);
        },
        ["comes with a thousand names from one address"] = crowd =>
        {
            int entered = Enumerable.Range(0, 100).Count(i => crowd.logIn($"{i}", "203.0.113.7"));
            Assert.InRange(entered, 20, 60);
            // Name 0 was the first to enter, while there was room, and must still get in after
            // others have been refused.
            Assert.True(crowd.logIn("0", "203.0.113.7")); // who lives here comes home
            Assert.True(crowd.logIn("somebody else", "203.0.113.8"));
        },
        ["says that he plays on a page that shows films"] = crowd =>
        {
            // The platform is only what the player claims: _VK_ counts with vk_key, but not with
            // device_id, while _AN_ is believed with device_id.
            Assert.Equal((true, false), (isShownFilms("vk_key", "_VK_"), isShownFilms("device_id", "_VK_")));
            Assert.Equal((false, true), (isShownFilms("device_id", "_QV_"), isShownFilms("device_id", "_AN_")));

            bool isShownFilms(string method, string platform) => crowd.logIn("7", null, method, platform) && crowd.isShownFilms("_VK_", "_AN_");
        },
    };

    public static TheoryData<string> NamesOnOthers => [.. attacksOnOthers.Keys];

    [Theory]
    [MemberData(nameof(NamesOnOthers))]
    public void ACheatHarmsNobody(string name)
    {
        using var crowd = new Crowd();
        attacksOnOthers[name](crowd);
    }

    /// <summary>
    /// Members marked new reopen those of the base class, which scripts in the enclosing class
    /// could not call otherwise.
    /// </summary>
    private sealed class Crowd() : SeveralFarms(FARMS)
    {
        public string[] all => _all;
        public string? refusal => _refusal;
        public string this[Index place] => _all[place];

        public new string play(string farm, string command, params (string name, string value)[] fields) => base.play(farm, command, fields);

        public new void settle() => base.settle();

        /// <summary>
        /// Serves for writing too: an assignment has a value, so a script can set something and
        /// return it in one expression.
        /// </summary>
        public T look<T>(string farm, Func<Turn, T> read) => _farms.Work(farm, read);

        public string newFarm() => _farms.Found();

        /// <summary>
        /// Takes milliseconds, while the clock moves in seconds. A negative number turns it back.
        /// </summary>
        public void wait(long milliseconds) => _clock.Move(milliseconds / 1000.0);

        public new void befriend(string one, string other) => base.befriend(one, other);

        public string found(string owner, string name) => foundClan(owner, name);

        /// <summary>
        /// Names farm 0 as the founder, so the clan must have been founded by crowd[0].
        /// </summary>
        public void join(string farm, string clan, bool asksFirst = false)
        {
            play(farm, "connect_union", ("union_id", clan), ("union_creator_user_id", _all[0]), ("as_request", $"{asksFirst}"));
            settle();
        }

        /// <summary>Whoever logged in last.</summary>
        public bool isShownFilms(params string[] platforms)
        {
            _farms.Films = new HashSet<string>(platforms);
            return look(_farm, turn => turn.ShowsFilms);
        }

        public bool logIn(string name, string? address, string method = "device_id", string platform = "_QV_")
        {
            var answer = ask("login", address, ("method", method), ("uid", name), ("secret", "secret"), ("game_platform", platform));
            // Overwritten whether or not he was let in; bind and isShownFilms work on this farm,
            // so logIn must come before them.
            _farm = answer.getText("farm_id");
            return answer.has("farm_id");
        }

        public bool bind(string name, string other) => ask(
            "bind", null, ("farm_id", _farm), ("old_method", "device_id"), ("old_uid", name), ("old_secret", "secret"), ("new_method", "device_id"), ("new_uid", other), ("new_secret", "secret")).has("result");

        /// <summary>
        /// The desk is made at the first request and kept, so that limits on names and addresses
        /// can add up over many calls. Outside hands back its first argument instead of asking
        /// another service.
        /// </summary>
        private Json ask(string request, string? address, params (string name, string value)[] fields) =>
            (_desk ??= new(_store, _farms, new FeatureBook { Outside = static (_, args) => Task.FromResult<Json?>(args[0]) }, "salt")).Answer(request, new Command(fields.ToDictionary(field => field.name, field => field.value)), address).GetAwaiter().GetResult();

        private LoginDesk? _desk;
        private string _farm = "";
    }
}
