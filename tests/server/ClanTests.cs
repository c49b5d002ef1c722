/*
 * Plays clan commands for six farms against one game server object and checks what the farms and
 * the clans hold afterwards. A test usually founds a clan, sends commands with play, calls settle
 * so that the consequences reach the other side, and then reads farms and clans directly through
 * Work. A farm and its clan keep separate records of the membership, so everythingFits compares
 * them in both directions, and the tests with parallel commands rest on it. Time passes only where
 * a test moves the shared clock, which is how villagers arrive, contests end and messages fall
 * due.
 */
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>Whatever several players do at the same moment, each of them is in one clan or in none, and his clan knows of it.</summary>
public sealed class ClanTests : SeveralFarms
{
    /// <summary>
    /// OPEN and CLOSED are sent as the type of a new clan: an open one takes in whoever joins, a
    /// closed one keeps him waiting as a request. ROOM is the most members a clan may have here.
    /// COINS less PRICE, 4400, is what a founder has left.
    /// </summary>
    private const int COINS = 5000, PRICE = 600, OPEN = 0, CLOSED = 1, ROOM = 10;

    public ClanTests()
        : base(6)
    {
        // The purse is written directly, so that no farm has to earn anything first. Level 9
        // matters to the tests on a clan's level, and the coins pay for eight foundings at PRICE.
        foreach (string farm in _all)
            _farms.Work(farm, turn => turn.Farm.Purse.set("level", 9).set("coins", COINS).set("gold", 100));
    }

    private long coins(string farm) => _farms.Work(farm, turn => turn.Farm.Amount("coins"));

    /// <summary>
    /// Reads the clan inside a turn of the first farm, whoever the test is about. A list that
    /// changes with later commands, such as Asking, should be copied within the function passed in,
    /// as the callers do with ToArray.
    /// </summary>
    private T look<T>(string clan, Func<Clan, T> look) => _farms.Work(_all[0], turn => look(turn.People.Clan(clan, turn.Now)));

    /// <summary>
    /// Works only for a farm that is in a clan which knows him: Find gives null for anybody else
    /// and the call fails.
    /// </summary>
    private int roleOf(string farm) => look(clanOf(farm), clan => (int)clan.Find(farm)!.Role);

    /// <summary>
    /// Sends the join without waiting for its effect, so call settle or everythingFits before
    /// reading the result. With asksFirst he becomes a request even where the clan is open. The
    /// flag travels as the text "True" or "False".
    /// </summary>
    private void join(string farm, string clan, bool asksFirst = false) =>
        play(farm, "connect_union", ("union_id", clan), ("union_creator_user_id", look(clan, it => it.Creator)), ("as_request", $"{asksFirst}"));

    private void decide(string owner, string candidate, bool yes = true) =>
        play(owner, "union_process_pending_user", ("union_pending_user_id", candidate), ("is_accept_user", $"{yes}"));

    private void everythingFits()
    {
        // Right after a command the farm and the clan may still disagree, because one side hears
        // of it later. Without this wait the comparison below would fail on a correct state.
        settle();
        // Taken once, in the order of _all, so that the clan of the farm at index i stands at
        // index i. The checks below rely on that.
        string[] clans = [.. _all.Select(clanOf)];
        // First direction: the clan a farm believes in must exist and list him.
        foreach (var (farm, clan) in _all.Zip(clans).Where(one => one.Second != ""))
            Assert.True(look(clan, it => it.Exists && it.Has(farm)), $"{farm} thinks he is in {clan}");
        // Second direction: starting from the clan, its members must believe in it too. This finds
        // a farm that has left, or gone elsewhere, while the old clan still counts him.
        foreach (string clan in clans.Where(id => id != "").Distinct())
        {
            var members = look(clan, it => it.Members);
            Assert.InRange(members.Count, 1, ROOM);
            Assert.Single(members, one => one.Role == ClanRole.Owner);
            // Villagers can be members as well, but they have no entry in clans, so only the
            // test's own farms are compared.
            Assert.All(members.Where(one => _all.Contains(one.Id)), one => Assert.Equal(clan, clans[_all.IndexOf(one.Id)]));
            // Whoever is still waiting must be in no clan at all. A request left behind after he
            // was let in elsewhere would allow a second membership later.
            Assert.All(look(clan, it => it.Asking.ToArray()).Where(one => _all.Contains(one.Id)), one => Assert.Equal("", clans[_all.IndexOf(one.Id)]));
        }
    }

    [Fact]
    public void NobodyIsInTwoClans()
    {
        // The fixed seed does not make runs identical: the draws depend on which clans exist, and
        // that depends on which parallel command came first.
        var chance = new Random(3);
        HashSet<int> sizes = [1, 2, 3, 4], seen = [];
        // Runs at least 300 rounds, then goes on until clans with one, two, three and four of the
        // farms have been seen, but for no more than 3000. Otherwise a run in which hardly anybody
        // joined would pass without having tested much.
        for (int i = 0; i < 300 || (!sizes.IsSubsetOf(seen) && i < 3000); i++) // who is quicker differs from run to run
        {
            string[] clans = [.. _all.Select(clanOf).Where(id => id != "").Distinct()];
            // About two thirds of the farms act in a round. The draws happen here, on one thread,
            // before anything runs in parallel, because Random must not be used by several threads
            // at once. Hence deed takes finished values and does not draw itself.
            Action[] deeds = [.. _all.Where(_ => chance.Next(3) > 0).Select(farm => deed(farm, one(_all), clans.Length == 0 ? "none" : one(clans), chance.Next(12), chance.Next(2) == 0))];
            Parallel.Invoke(deeds);
            everythingFits();
            // Notes how many of the farms the largest clan holds. When nobody is in a clan,
            // DefaultIfEmpty supplies a 0, without which Max would throw.
            seen.Add(_all.Select(clanOf).Where(id => id != "").GroupBy(id => id).Select(group => group.Count()).DefaultIfEmpty().Max());
            // In about one round of ten up to 1999 minutes pass, some 33 hours, so that whatever
            // depends on time gets mixed in with the commands.
            if (chance.Next(10) == 0)
                _clock.Move(MINUTE * chance.Next(2000));
        }
        Assert.Superset(sizes, seen);

        string one(string[] all) => all[chance.Next(all.Length)];

        // The number runs from 0 to 11. Joining takes 7, 8 and 9 and deciding takes 10 and 11, so
        // these come up more often than the rest; 10 lets in regardless, 11 only if yes. The other
        // player may be the farm himself and need not belong to the clan named, so senseless
        // commands are tried too.
        Action deed(string farm, string other, string clan, int what, bool yes) => what switch
        {
            0 => () => createClan(farm, $"Clan {other}", yes ? CLOSED : OPEN),
            1 => () => play(farm, "leave_union"),
            2 => () => play(farm, "remove_user_from_union", ("union_friend_id", other)),
            3 => () => play(farm, "change_union_member_role", ("union_friend_id", other), ("new_status", yes ? "0" : "1")),
            4 => () => play(farm, "send_union_invitation", ("id", other)),
            5 => () => play(farm, "cancel_union_request", ("union_id", clan)),
            6 => () => play(farm, "union_user_like", ("union_liked_user_id", other), ("is_like", $"{yes}")),
            < 10 => () => play(farm, "connect_union", ("union_id", clan), ("union_creator_user_id", other), ("as_request", $"{yes}")),
            _ => () => decide(farm, other, what == 10 || yes),
        };
    }

    [Fact]
    public void TwoClansWantTheSameOne()
    {
        // Both are closed, so joining leaves a request in each and both owners have something to
        // decide.
        string first = foundClan(_all[0], "First", CLOSED), second = foundClan(_all[1], "Second", CLOSED);
        join(_all[2], first);
        settle();
        join(_all[2], second);
        settle();
        // Either owner may be quicker. Whichever it is, the farm ends up in one of the two, and
        // everythingFits makes sure that the other neither lists him nor keeps his request.
        Parallel.Invoke(() => decide(_all[0], _all[2]), () => decide(_all[1], _all[2]));
        everythingFits();
        Assert.Contains(clanOf(_all[2]), new[] { first, second });
    }

    /// <summary>He hears why nothing came of it and keeps his coins. For the rest his game goes on as it was.</summary>
    [Fact]
    public void WhoIsLetInMeanwhileFoundsNone()
    {
        string clan = foundClan(_all[0], "Larks", CLOSED);
        join(_all[1], clan, asksFirst: true);
        settle();
        // He is let in without having sent anything himself since he asked. His next command is
        // the founding, sent by a player who may not know yet that he has a clan.
        decide(_all[0], _all[1]);
        settle();
        string answer = createClan(_all[1], "Geese");
        Assert.Equal(["union_already_connected"], codes(answer));
        Assert.Contains($" game_coins='{COINS}'", answer);
        Assert.DoesNotContain("<field", answer);
        everythingFits();
        Assert.Equal(clan, clanOf(_all[1]));
    }

    [Fact]
    public void TwoWantTheLastPlace()
    {
        string clan = foundClan(_all[0], "Cosy");
        // Takes up to six villagers who have no clan and have reached level 8. The array is made
        // within the turn, since the invitations below change who is free.
        foreach (var villager in _farms.Work(_all[0], turn => turn.People.Villagers.All.Where(one => one.Clan == null && one.LevelAt(turn.Now) >= 8).Take(6).ToArray()))
            play(_all[0], "send_union_invitation", ("id", villager.Id));
        settle();
        // Invited villagers do not join at once; a day is enough for them to arrive.
        _clock.Move(24 * 60 * MINUTE);
        // Fills the clan up to one free place, however many villagers came. With the owner and six
        // villagers there are 7 members, so 10 - 1 - 7 = 2 farms join. The count is taken once,
        // before the first of them does.
        foreach (string farm in _all[1..4].Take(ROOM - 1 - look(clan, it => it.Members.Count)))
            join(farm, clan);
        settle();
        Assert.Equal(ROOM - 1, look(clan, it => it.Members.Count));
        Parallel.Invoke(() => join(_all[4], clan), () => join(_all[5], clan));
        everythingFits();
        // Exactly one of the two gets the place. The other is not turned away but stays on the
        // list of those who ask, although the clan is open.
        Assert.Single(_all[4..], farm => clanOf(farm) == clan);
        Assert.Single(look(clan, it => it.Asking.ToArray()), one => _all.Contains(one.Id));
    }

    [Fact]
    public void ItEndsWhileSomebodyComes()
    {
        for (int i = 0; i < 20; i++)
        {
            string clan = foundClan(_all[0], "Short");
            Assert.NotEqual("", clan);
            // If the owner is quicker the clan ends and the other must not be left in it. If the
            // newcomer is quicker the clan lives on with him in it.
            Parallel.Invoke(() => play(_all[0], "leave_union"), () => join(_all[1], clan));
            everythingFits();
            if (clanOf(_all[1]) == "")
                Assert.False(look(clan, it => it.Exists));
            // Each round pays for a founding. Without this, 5000 coins would last for eight rounds
            // of the twenty.
            foreach (string farm in _all)
                _farms.Work(farm, turn => turn.Farm.Purse["coins"] = COINS);
            // The newcomer goes first and the owner after him, with a settle between, because an
            // owner cannot leave while others are in his clan. The next round needs both free and
            // the name no longer taken.
            play(_all[1], "leave_union");
            settle();
            play(_all[0], "leave_union");
            settle();
        }
    }

    /// <summary>To his program he is alone, and may go.</summary>
    [Fact]
    public void WhoIsStillOnHisWayHoldsNobodyBack()
    {
        string clan = foundClan(_all[0], "Early");
        play(_all[0], "send_union_invitation", ("id", _farms.Work(_all[0], turn => turn.People.Villagers.All.First(one => one.Clan == null).Id)));
        settle();
        // The invited villager has not arrived yet and does not count as a member, so the owner
        // can leave and the clan ends.
        Assert.Single(look(clan, it => it.Members));
        play(_all[0], "leave_union");
        settle();
        Assert.Equal(("", false), (clanOf(_all[0]), look(clan, it => it.Exists)));
    }

    [Fact]
    public void ATakenNameCostsNothing()
    {
        foundClan(_all[0], "The Larks");
        // Names are compared without regard to capitals, doubled spaces or spaces at the end. A
        // founding that fails gives an empty id, and the second farm must still have its 5000
        // coins while the first has 4400.
        Assert.Equal("", foundClan(_all[1], "the  larks "));
        Assert.Equal((COINS - PRICE, COINS), (coins(_all[0]), coins(_all[1])));
        Assert.NotEqual("", foundClan(_all[1], "The Larks II"));
    }

    [Fact]
    public void AnInvitationOpensAClosedDoor()
    {
        string clan = foundClan(_all[0], "Closed", CLOSED);
        play(_all[0], "send_union_invitation", ("id", _all[1]));
        settle();
        // Both send the same command to the closed clan. The invited one is in without any
        // decision by the owner, the other is left asking.
        join(_all[1], clan);
        join(_all[2], clan);
        everythingFits();
        Assert.Equal((clan, ""), (clanOf(_all[1]), clanOf(_all[2])));
    }

    /// <summary>The officer lets in nobody by himself, but whom he would invite has asked already.</summary>
    [Theory]
    [InlineData("send_union_invitation", ClanRole.Owner, "union_invitation_sent")]
    [InlineData("send_union_invitation", ClanRole.Officer, "union_invitation_sent")]
    [InlineData("send_union_invitation", ClanRole.Member, "union_user_friends_already_send_request")]
    [InlineData("union_process_pending_user", ClanRole.Officer, "union_not_enough_rights")]
    public void AnInvitationLetsInWhoIsKnocking(string command, ClanRole role, string message)
    {
        string clan = foundClan(_all[0], "Larks");
        join(_all[1], clan);
        settle();
        play(_all[0], "change_union_member_role", ("union_friend_id", _all[1]), ("new_status", $"{(int)role}"));
        join(_all[2], clan, asksFirst: true);
        settle();
        // One call serves both commands of the theory: it carries the fields of each, and each
        // looks for its own.
        string answer = play(_all[1], command, ("id", _all[2]), ("union_pending_user_id", _all[2]), ("is_accept_user", "True"), ("invited", "True"));
        everythingFits();
        // The message may stand in the answer itself or reach him only with his next command,
        // after everything has settled. Joining both lists accepts either way but still demands
        // that it comes once.
        Assert.Equal([message], codes(answer).Concat(codes(play(_all[1], "save_game"))));
        Assert.Equal(message == "union_invitation_sent" ? clan : "", clanOf(_all[2]));
    }

    [Fact]
    public void WhoMayDoWhat()
    {
        string clan = foundClan(_all[0], "Orderly");
        foreach (string farm in _all[1..5])
            join(farm, clan);
        settle();
        // Farm 1 is itself a beginner here, so nothing may change. The same command works below,
        // once the owner has made him an officer.
        role(_all[1], _all[2], ClanRole.Member);
        Assert.Equal((int)ClanRole.Beginner, roleOf(_all[2]));
        role(_all[0], _all[1], ClanRole.Officer);
        role(_all[1], _all[2], ClanRole.Member);
        Assert.Equal((int)ClanRole.Member, roleOf(_all[2]));
        // An officer may put out neither a member nor the owner. Farm 3, still a beginner, he may.
        remove(_all[1], _all[2]);
        remove(_all[1], _all[0]);
        Assert.Equal((clan, clan), (clanOf(_all[2]), clanOf(_all[0])));
        remove(_all[1], _all[3]);
        Assert.Equal("", clanOf(_all[3]));
        // Giving somebody the owner's role hands the clan over. The new owner then tries to leave
        // while farms 0, 1 and 2 are still in, and has to stay.
        role(_all[0], _all[4], ClanRole.Owner);
        Assert.Equal(_all[4], look(clan, it => it.Owner));
        play(_all[4], "leave_union");
        everythingFits();
        Assert.Equal(clan, clanOf(_all[4]));

        void role(string doer, string whom, ClanRole role)
        {
            play(doer, "change_union_member_role", ("union_friend_id", whom), ("new_status", $"{(int)role}"));
            everythingFits();
        }

        void remove(string doer, string whom)
        {
            play(doer, "remove_user_from_union", ("union_friend_id", whom));
            everythingFits();
        }
    }

    /// <summary>His program decides on nobody else before it hears that this is over, also when he has no clan any more.</summary>
    [Theory]
    [InlineData("leave_union")]
    [InlineData("union_process_pending_user")]
    [InlineData("remove_user_from_union")]
    public void WhoHasNoClanHearsSoToo(string command)
    {
        // No clan is founded here. The fields of the three commands are sent together, and the
        // notice must come whichever of them is played.
        string answer = play(_all[0], command, ("union_pending_user_id", _all[1]), ("is_accept_user", "True"), ("union_friend_id", _all[1]));
        Assert.Contains("need_update_pending_update_user", answer, StringComparison.Ordinal);
    }

    [Fact]
    public void WhoIsInNoClanAnyMoreHearsWhyHeCanDoNothingForIt() =>
        Assert.Equal(["you_have_not_union"], codes(play(_all[0], "union_buff_invest", ("improve_key", "coins_union_buff"), ("is_gold_improve", "false"))));

    /// <summary>What the members do in those days counts, and who takes part wins something, once.</summary>
    [Fact]
    public void AContestIsCounted()
    {
        foundClan(_all[0], "Ambitious");
        for (int i = 0; i < 4; i++)
            play(_all[0], "union_buff_invest", ("improve_key", "coins_union_buff"), ("is_gold_improve", "false"));
        settle();
        var won = Json.obj();
        // Steps through at most five days, hour by hour, and stops as soon as a reward lies ready.
        // The command in each step gives the farm occasion to notice that time has passed.
        for (int i = 0; i < 5 * 24 && won.count == 0; i++)
        {
            _clock.Move(60 * MINUTE);
            play(_all[0], "save_game");
            settle();
            // Copied, because the prize is still read further down, after the farm has collected
            // it.
            won = _farms.Work(_all[0], turn => turn.Farm.Part("clan")["won"].clone());
        }
        long before = coins(_all[0]);
        // Asks for the same reward twice; the coins may grow by its amount only once. The last
        // check rules out a prize of no coins, with which the comparison would hold even if
        // nothing were paid.
        for (int i = 0; i < 2; i++)
            play(_all[0], "receive_union_contest_reward", ("rewardKey", won.keys.Single()));
        Assert.Equal(won.Single()["items"].getInt("coins"), coins(_all[0]) - before);
        Assert.True(coins(_all[0]) > before);
    }

    /// <summary>Somebody who knows no other player has company by the next day.</summary>
    [Fact]
    public void VillagersCome()
    {
        string clan = foundClan(_all[0], "New here");
        long began = look(clan, it => it.Score);
        for (int i = 0; i < 3 * 24; i++)
        {
            _clock.Move(60 * MINUTE);
            play(_all[0], "save_game");
            settle();
            // The ids are copied first, since each decision changes the list of those who ask.
            foreach (string one in look(clan, it => it.Asking.Select(one => one.Id).ToArray()))
                decide(_all[0], one);
            settle();
        }
        Assert.InRange(look(clan, it => it.Members.Count), 4, ROOM);
        Assert.True(look(clan, it => it.Score) > began);
    }

    /// <summary>It asks for more than its new owner has reached. That stays, and all else can be changed.</summary>
    [Theory]
    [InlineData(9, true)]
    [InlineData(8, true)]
    [InlineData(10, false)]
    public void AnOwnerBelowHisClansLevelChangesIt(int level, bool may)
    {
        string clan = foundClan(_all[0], "Handed on");
        _farms.Work(_all[0], turn => turn.Farm.Purse["level"] = 9);
        // Puts the clan's level at 9 while the owner has reached that. After he drops to 8,
        // sending 9 again passes because it is unchanged, 8 passes because he has it, and 10 is
        // refused and leaves the clan at 9.
        change(9);
        _farms.Work(_all[0], turn => turn.Farm.Purse["level"] = 8);
        change(level);
        Assert.Equal((may, may ? level : 9), (_refusal == null, look(clan, it => it.Level)));

        void change(int to)
        {
            play(
                _all[0], "update_union", ("union_name", "Handed on"), ("union_description", ""), ("union_level", $"{to}"), ("union_type", "0"), ("union_priority_language", "1"),
                ("union_frame", "0"), ("union_background", "0"), ("union_picture", "0"));
            settle();
        }
    }

    /// <summary>
    /// Worked out anew at each use. Once a villager has joined a clan, free[0] is somebody else, so
    /// keep the one you need in a variable.
    /// </summary>
    private Villager[] free => _farms.Work(_all[0], turn => turn.People.Villagers.All.Where(one => one.Clan == null).ToArray());

    /// <summary>
    /// Writes the acquaintance straight into the farm's own data, so that the villager appears in
    /// the "friends" element without any request or consent.
    /// </summary>
    private void knows(string farm, string villager) =>
        _farms.Work(farm, turn => turn.Farm.Part("neighbours").objectAt("with")[villager] = Json.obj(("s", 1), ("ours", true)));

    /// <summary>The next villager who would like to be let in.</summary>
    private string caller(string clan)
    {
        // Waits for up to a day in steps of ten minutes. He is returned while his request is still
        // open, so the caller can vote or decide on it.
        for (int i = 0; i < 24 * 6; i++)
        {
            _clock.Move(10 * MINUTE);
            play(_all[0], "save_game");
            settle();
            if (look(clan, it => it.Asking.FirstOrDefault()) is { } asking)
                return asking.Id;
        }
        throw new TimeoutException("Nobody calls.");
    }

    /// <summary>Whichever of the two elements his program reads last, it hears the same.</summary>
    [Fact]
    public void WhoIsAFriendAndInTheClanIsDescribedOnce()
    {
        string clan = foundClan(_all[0], "Orderly"), member = free[0].Id;
        play(_all[0], "send_union_invitation", ("id", member));
        settle();
        // Gives the invited villager time to arrive, so that one of the two is a member and the
        // other still asks.
        _clock.Move(24 * 60 * MINUTE);
        string asking = caller(clan);
        foreach (string one in (string[])[member, asking])
            knows(_all[0], one);
        check(member, ClanRole.Beginner);
        play(_all[0], "change_union_member_role", ("union_friend_id", member), ("new_status", "2"));
        settle();
        check(member, ClanRole.Member);
        check(asking, ClanRole.Asking);

        void check(string who, ClanRole role)
        {
            string answer = play(_all[0], "get_user_data");
            // Reads clan and role of the same person from both elements of one answer. They must
            // agree for a beginner, for a member and for one who only asks.
            string[] both = [.. ((string[])["friends", "union_users_data"]).Select(element => $"{told(answer, element, who, "union_id")} {told(answer, element, who, "union_status")}")];
            Assert.Equal([$"{clan} {(int)role}", $"{clan} {(int)role}"], both);
        }
    }

    /// <summary>He got it: it is no wish any more, in the clan's list as little as among friends.</summary>
    [Fact]
    public void AGrantedWishIsGone()
    {
        foundClan(_all[0], "Generous");
        var villager = free[0];
        play(_all[0], "send_union_invitation", ("id", villager.Id));
        settle();
        _clock.Move(24 * 60 * MINUTE);
        string before = play(_all[0], "get_user_data");
        string[] wishes = told(before, "union_users_data", villager.Id, "wish_items")!.Split(',');
        // Puts five of the first wished item into the barn, so that the gift cannot fail for want
        // of it.
        _farms.Work(_all[0], turn => turn.Farm.Part("storage")[turn.item(int.Parse(wishes[0]))!.itemName] = 5);
        string answer = play(_all[0], "send_gift_from_barn", ("friendID", villager.Id), ("itemID", wishes[0]), ("quantity", "1"));
        // The granted wish keeps its place in the list and turns into -1. This is read from the
        // answer to the gift itself, not from a later one.
        Assert.Equal("-1", told(answer, "union_users_data", villager.Id, "wish_items")!.Split(',')[0]);
    }

    /// <summary>Who stays away from his clan for a week still belongs to it, and says so at once.</summary>
    [Fact]
    public void WhoBelongsElsewhereIsNotInvited()
    {
        foundClan(_all[0], "Hopeful");
        Villager? away = null;
        // Jumps a week at a time, at most twenty times, until some villager of level 8 or more is
        // away from the clan he belongs to. One without a clan does not match, because null is not
        // true.
        for (int i = 0; i < 20 && away == null; i++)
        {
            _clock.Move(7 * 24 * 60 * MINUTE);
            away = _farms.Work(_all[0], turn => turn.People.Villagers.All.FirstOrDefault(one => one.LevelAt(turn.Now) >= 8 && one.Clan?.IsAway(one, turn.Now) == true));
        }
        string answer = play(_all[0], "send_union_invitation", ("id", away!.Id));
        Assert.Equal(["union_user_friends_already_connected"], codes(answer));
    }

    /// <summary>To come again gives nobody a second vote at once, but a villager who comes again later is voted on anew.</summary>
    [Fact]
    public void AVoteEndsWithItsRequest()
    {
        string clan = foundClan(_all[0], "Choosy");
        var callers = new List<string>();
        for (int i = 0; i < 2; i++)
        {
            string who = caller(clan);
            callers.Add(who);
            // In the second round this shows that the earlier vote was forgotten: the same
            // villager has come back and is not yet among those voted on.
            Assert.DoesNotContain($"\"{who}\"", likes(play(_all[0], "get_user_data")));
            long before = score();
            vote(who);
            settle();
            Assert.Equal(2, score() - before);
            Assert.Contains($"\"{who}\"", likes(play(_all[0], "get_user_data")));
            decide(_all[0], who, yes: false);
            settle();
            // His request was refused a moment ago, so this vote comes too late. It must add
            // nothing: the score stays 2 above where it began, and the answer tells the program
            // that number.
            string late = vote(who);
            Assert.Contains($" union_score='{score()}'", late);
            Assert.DoesNotContain("<field", late);
            Assert.Equal(2, score() - before);
        }
        Assert.Single(callers.Distinct()); // the same day brings the same one

        long score() => _farms.Work(_all[0], turn => turn.Farm.Amount("union_like"));

        string vote(string who) => play(_all[0], "union_user_like", ("union_liked_user_id", who), ("is_like", "True"));

        static string likes(string answer) => Json.parse(engine.core.xml.XmlDocument.fromText(answer).getFirstElementWithTagName("user_union_data").getAttribute("value").value!)["union_likes"].toText();
    }

    /// <summary>His request stays the one on which they have voted.</summary>
    [Fact]
    public void WhoAsksTwiceKeepsHisVotes()
    {
        string clan = foundClan(_all[0], "Patient", CLOSED);
        // Asks and votes twice. A count of 2 would mean that the same voter was counted again, 0
        // that the second request had wiped out the votes on the first.
        for (int i = 0; i < 2; i++)
        {
            join(_all[1], clan);
            settle();
            play(_all[0], "union_user_like", ("union_liked_user_id", _all[1]), ("is_like", "True"));
            settle();
        }
        Assert.Equal(1, look(clan, it => it.Asking.Single(one => one.Id == _all[1]).Likes));
    }

    /// <summary>Its first point is given a second after midnight, and stays given.</summary>
    [Fact]
    public void AClansNewDayBeginsAtMidnight()
    {
        const int day = 24 * 60 * MINUTE;
        foundClan(_all[0], "Punctual");
        // Moves to one minute before midnight. Now is in milliseconds and the clock moves in
        // seconds: at 10:00, 36000 seconds of the day have passed, so it moves 86400 - 36000 - 60
        // = 50340.
        _clock.Move(day - _farms.Now / 1000 % day - MINUTE);
        for (int i = 0; i < 4; i++)
            give("coins_union_buff");
        // One second past midnight. The four investments of the old day no longer count, so only
        // the one that follows may stand in "spent".
        _clock.Move(MINUTE + 1);
        give("mini_games_union_buff");
        Assert.Equal(1, _farms.Work(_all[0], turn => turn.Farm.Part("clan").getInt("spent")));

        void give(string skill)
        {
            play(_all[0], "union_buff_invest", ("improve_key", skill), ("is_gold_improve", "false"));
            settle();
        }
    }

    /// <summary>Whoever plays alone can fill what he pays for.</summary>
    [Fact]
    public void AllRoomThatIsSoldCanBeFilled()
    {
        // The last effect of the skill is the largest room that can be bought. It must exceed the
        // usual 10, and the owner together with the villagers who are free must be able to fill
        // it: room for 15 needs 14 of them.
        int room = _farms.Work(_all[0], turn => (int)engine.core.rules.clans.ClanRules.skill(turn.Content.Settings["unions_settings"], engine.core.rules.clans.ClanRules.ROOM)!.effects[^1]);
        Assert.InRange(room, ROOM + 1, free.Length + 1);
    }

    /// <summary>Also without other players somebody wants him, unless he wants nobody.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void VillagersInviteToTheirClans(bool takesInvitations)
    {
        play(_all[0], "change_accept_unions_invitations_status", ("accept_invitations", $"{takesInvitations}"));
        string clan = "";
        // Waits for up to two weeks in steps of six hours. Whoever takes no invitations goes
        // through the whole time and must have none at the end.
        for (int i = 0; i < 14 * 4 && clan == ""; i++)
        {
            _clock.Move(6 * 60 * MINUTE);
            Assert.Empty(said(play(_all[0], "save_game"))); // the number on the button is enough
            clan = _farms.Work(_all[0], turn => turn.Farm.Part("clan")["invited"].keys.FirstOrDefault() ?? "");
        }
        Assert.Equal(takesInvitations, clan != "");
        if (!takesInvitations)
            return;
        join(_all[0], clan);
        settle();
        Assert.Equal(clan, clanOf(_all[0]));
    }

    /// <summary>Both hear of it in words, with the clan's name, and once.</summary>
    [Fact]
    public void WhoIsInvitedOrPutOutIsTold()
    {
        string clan = foundClan(_all[0], "Larks");
        play(_all[0], "send_union_invitation", ("id", _all[1]));
        settle();
        // The answer is not looked at, but the ping must not use up the message: the next command
        // still has to bring it.
        play(_all[1], "time_reward_ping"); // comes by itself
        Assert.Contains("Larks", Assert.Single(said(play(_all[1], "save_game"))));
        join(_all[1], clan);
        settle();
        play(_all[0], "remove_user_from_union", ("union_friend_id", _all[1]));
        settle();
        string answer = play(_all[1], "save_game");
        Assert.Contains("Larks", Assert.Single(said(answer)));
        Assert.Contains(" quiet=", answer); // he may hold something just now
        Assert.Empty(said(play(_all[1], "save_game")));
    }

    /// <summary>He was away for a week: the invitation of which he hears now still opens the door. Of a clan that has ended meanwhile he hears nothing.</summary>
    [Fact]
    public void AnInvitationWaitsForWhoIsAway()
    {
        string ended = foundClan(_all[0], "Geese", CLOSED), clan = foundClan(_all[1], "Larks", CLOSED);
        foreach (string host in _all[..2])
            play(host, "send_union_invitation", ("id", _all[2]));
        settle();
        // He is alone in it, so his leaving ends the clan while its invitation is still waiting
        // for farm 2.
        play(_all[0], "leave_union");
        settle();
        _clock.Move(7 * 24 * 60 * MINUTE);
        play(_all[2], "get_user_data");
        // The message is not expected with the first answer after his return, only a few seconds
        // later. That there is a single one shows that the ended clan is passed over.
        _clock.Move(4);
        Assert.Contains("Larks", Assert.Single(said(play(_all[2], "save_game"))));
        join(_all[2], clan);
        everythingFits();
        Assert.Equal((clan, false), (clanOf(_all[2]), look(ended, it => it.Exists)));
    }

    /// <summary>Who plays beside him sees it at his gate this evening.</summary>
    [Fact]
    public void ANeighbourHearsInWhichClanHeIs()
    {
        befriend(_all[0], _all[1]);
        play(_all[0], "save_game");
        string clan = foundClan(_all[1], "Larks");
        Assert.Equal(clan, heard());
        play(_all[1], "leave_union");
        settle();
        // Having no clan is told as an empty id. A missing attribute would leave the neighbour's
        // program with the old one.
        Assert.Equal("", heard());

        string? heard() => told(play(_all[0], "update_union_info"), "friends", _all[1], "union_id");
    }

    /// <summary>Whoever keeps the house knows who has gone. He hears it when his hands are free, and once.</summary>
    [Fact]
    public void TheOwnerHearsWhoHasLeft()
    {
        string clan = foundClan(_all[0], "Larks");
        join(_all[1], clan);
        settle();
        string name = _farms.Work(_all[0], turn => turn.People.Find(_all[1], turn.Now)!.Name);
        play(_all[1], "leave_union");
        settle();
        Assert.Empty(said(play(_all[0], "unblock_users_in_chat", ("ids", "")))); // he is busy
        Assert.Empty(said(play(_all[0], "update_union_info")));
        // Until now he was busy and heard nothing. After four quiet seconds the message is due,
        // and the second save below must not repeat it.
        _clock.Move(4);
        string text = Assert.Single(said(play(_all[0], "save_game")));
        Assert.Contains("Larks", text);
        Assert.Contains(name, text);
        Assert.Empty(said(play(_all[0], "save_game")));
    }

    /// <summary>Whoever founded a clan while the machine's clock was ahead keeps his crown when it is right again.</summary>
    [Theory]
    [InlineData(0.5)]
    [InlineData(1400 * 24 * 60)]
    public void AClockPutRightDemotesNobody(double minutes)
    {
        // Founding and joining happen at a time that lies in the future once the clock is put
        // back, by half a minute or by 1400 days. Neither the owner's role nor the newcomer's may
        // suffer from that.
        _clock.Move(MINUTE * minutes);
        string clan = foundClan(_all[0], "Early");
        join(_all[1], clan);
        settle();
        _clock.Move(-MINUTE * minutes);
        Assert.Equal([ClanRole.Owner, ClanRole.Beginner], _all[..2].Select(farm => look(clan, it => it.Find(farm)?.Role)));
    }

    /// <summary>Where its copy comes back he stays in it, also when nobody could open that for a moment.</summary>
    [Theory]
    [InlineData("DELETE FROM parts", "whole", true)]
    [InlineData("""UPDATE parts SET value = '{"gone":true}'""", "whole", true)]
    [InlineData("UPDATE parts SET value = 'mice'", "whole", false)]
    [InlineData("UPDATE parts SET value = 'mice'", "locked", false)]
    [InlineData("UPDATE parts SET value = 'mice'", "empty", true)]
    [InlineData("UPDATE parts SET value = 'mice'", "none", true)]
    public async Task WhoseClanTheDiskHasLostIsFree(string damage, string copy, bool isLost)
    {
        // A record that is missing or marked as gone means that the clan has ended, so even a
        // whole copy does not bring it back. Only an unreadable one, 'mice', is fetched from the
        // copy. If that is locked the clan must wait for it; if it is empty or there is none, the
        // clan is lost.
        Dictionary<string, string> founding = [];
        // Keeps the fields of the founding so that it can be sent once more below. It gets another
        // batch number, so that it counts as a new command and not as a repetition of the old one.
        _farms.Received += (_, batch, _) => founding = new(batch.Fields.Fields) { ["batch"] = "again.1" };
        string clan = foundClan(_all[0], "Larks"), home = Path.GetDirectoryName(file)!;
        using var folder = new FarmFolder(home);
        if (copy != "none")
            folder.KeepCopy();
        if (copy == "empty")
            File.WriteAllBytes(FarmFolder.CopiesOf(home)[0].File, []);
        // The condition is added here, so the damage hits just this clan's record. Exactly one
        // changed row proves that it was hit; otherwise the cases that expect no loss would pass
        // untested.
        Assert.Equal(1, FarmFolderTests.run(file, $"{damage} WHERE farm = '{Clan.AddressOf(clan)}' AND name = 'clan'"));

        // A second server object on the same store has to read from the disk, where the first
        // might still hold the clan in memory.
        var farms = new Farms(folder.Store, _farms.Content, new FeatureBook(), "salt", _clock);
        // A directory with the name of the copy's journal keeps the database from being opened. It
        // is removed after the first delivery, and the second one must then succeed.
        var obstacle = copy == "locked" ? Directory.CreateDirectory(FarmFolder.CopiesOf(home)[0].File + "-journal") : null;
        play("get_user_data");
        await farms.Delivered();
        obstacle?.Delete();
        farms.Deliver();
        await farms.Delivered();
        Assert.Equal(isLost ? ["union_not_founded"] : [], codes(play("save_game")));
        Assert.Equal(isLost ? "" : clan, own());

        // Founds the clan again with the old fields. Whoever lost his gets a new one under the
        // same name, so the name must be free again; whoever kept his stays in it, with the id
        // unchanged.
        farms.Play(_all[0], new Batch(founding));
        await farms.Delivered();
        Assert.Equal((!isLost, "Larks"), (own() == clan, farms.People.Clan(own(), farms.Now).Name));

        string own() => farms.Work(_all[0], turn => turn.Farm.Part("clan").getText("in"));

        string play(string command) => farms.Play(_all[0], new Batch(new Dictionary<string, string> { ["command"] = command }))!;
    }

    /// <summary>No copy has the list of all clans. By the next day they stand in it again.</summary>
    [Fact]
    public async Task AClanIsFoundWhereTheListWasLost()
    {
        foundClan(_all[0], "Larks");
        Assert.Equal(1, FarmFolderTests.run(file, $"UPDATE parts SET value = 'mice' WHERE farm = '{ClanRegister.Address}' AND name = '{ClanRegister.Kind}'"));
        // Starts a new server object on the damaged store, so that the list cannot come from
        // memory. A member playing a day later must be enough for another farm to find the clan by
        // its name.
        var farms = new Farms(_store, _farms.Content, new FeatureBook(), "salt", _clock);
        _clock.Move(24 * 60 * MINUTE);
        farms.Play(_all[0], new Batch(new Dictionary<string, string> { ["command"] = "get_user_data" }));
        await farms.Delivered();
        Assert.Contains("Larks", await farms.Ask(_all[1], "get_unions_by_name_part", new Command(new Dictionary<string, string> { ["union_name_part"] = "Larks" })));
    }
}
