using larkmoor.server.features;

namespace larkmoor.server;

/// <summary>
/// What farms write to a clan, and what it does with it. Whether there is room, and who has a say, is for the clan to know; whether somebody
/// comes is for his farm. So whoever is let in has his place here at once, and loses it when his farm says that he went elsewhere.
/// </summary>
public sealed class ClanHouse : Feature
{
    internal const string Letter = Clan.Kind;
    const long Minute = 60_000, Hour = 60 * Minute, Day = 24 * Hour;

    /// <summary>For which a request and an invitation wait.</summary>
    public const long Patience = 3 * Day;
    const int MostAsking = 30, MostVillagersAsking = 3;
    const int KeptContests = 20;

    /// <summary>A clan that was just founded doesn't wait long for company.</summary>
    static readonly long[] firstCallers = [2 * Minute, 15 * Minute, 2 * Hour];

    public override void Fill(FeatureBook book)
    {
        var inbox = book.Place(Clan.Kind);
        inbox.Question(Letter, Open);
        inbox.Reply(Letter, (turn, reply) =>
        {
            // A farm that the owner, a villager, wanted to let in.
            if (reply.Refusal != null) Put(turn, reply.From, null);
            else Tell(turn, reply.From);
        });
        inbox.Reply(ClanRegister.Letter, Receive);
    }

    static Json Open(PlaceTurn turn, Letter letter)
    {
        var clan = Of(turn);
        var asked = letter.Content;
        string what = asked.getText("do"), who = asked.getText("who");
        if (what == "found")
        {
            Found(turn, letter);
            return Json.obj();
        }
        if (!clan.Exists)
        {
            if (what != "visit") throw new Refused("union_not_founded");
            // Who still thinks that he is in it hears that he isn't, or he could never found another. Before that, its name becomes free.
            turn.Send(ClanRegister.Address, ClanRegister.Letter, Json.obj(("do", "gone")));
            return Visit(turn, clan, letter);
        }
        LetTimePass(turn);
        clan.Forget();
        var answer = what switch
        {
            "change" => Change(clan, letter),
            "join" => Join(turn, clan, letter),
            "withdraw" => Withdraw(clan, letter.From),
            "leave" => Leave(turn, clan, letter.From),
            "decide" => Decide(turn, clan, letter),
            "drop" => Put(turn, who, null),
            "vote" => Vote(clan, letter.From, who, asked.getBool("like")),
            "remove" => Remove(turn, clan, letter.From, who),
            "role" => ChangeRole(clan, letter.From, who, (ClanRole)asked.getInt("role")),
            "invest" => Invest(clan, letter),
            "invite" => Invite(turn, clan, letter),
            "visit" => Visit(turn, clan, letter),
            "answer" => AnswerForOwner(turn, clan, who),
            _ => throw new Refused("A clan knows nothing of that."),
        };
        clan.Forget();
        if (what != "visit") Tell(turn, letter.From);
        Register(turn);
        return answer;
    }

    static Clan Of(PlaceTurn turn) => new(turn.Place, turn.People, turn.Now);
    static Json Part(PlaceTurn turn) => turn.Place.Part(Clan.Kind);
    static bool IsVillager(PlaceTurn turn, string id) => turn.People.Villagers.Find(id) != null;

    /// <summary>The other players in it hear of it with their next answers.</summary>
    static void Tell(PlaceTurn turn, string doer)
    {
        foreach (string id in Part(turn)["members"].keys.Where(id => id != doer && !IsVillager(turn, id))) turn.Send(id, Letter, Json.obj(("do", "news")));
    }

    /// <summary>The register has a card of every clan that players have founded, anew each day: it may have lost them.</summary>
    static void Register(PlaceTurn turn)
    {
        var clan = Of(turn);
        if (clan.IsOfVillagers || !clan.Exists) return;
        var card = Json.obj(
            ("creator", clan.Creator), ("name", clan.Name), ("type", clan.IsClosed ? 1 : 0), ("level", clan.Level), ("language", clan.Language), ("members", clan.Members.Count),
            ("room", clan.Room), ("score", clan.Score), ("day", turn.Now / Day));
        if (card.toText() == Part(turn)["card"].toText()) return;
        Part(turn)["card"] = card;
        turn.Send(ClanRegister.Address, ClanRegister.Letter, Json.obj(("do", "card"), ("card", card)));
    }

    // ---- how it is ----

    static void Found(PlaceTurn turn, Letter letter)
    {
        var part = Part(turn);
        Take(part, letter.Content);
        part["creator"] = letter.From;
        part["worked"] = turn.Now;
        part["next"] = turn.Now + firstCallers[0];
        part.objectAt("members")[letter.From] = Json.obj(("role", (int)ClanRole.Owner), ("since", turn.Now), ("score", letter.Content["score"]));
        Register(turn);
    }

    static void Take(Json part, Json settings)
    {
        foreach (string name in new[] { "name", "text", "level", "type", "language", "emblem" }) part[name] = settings[name];
    }

    static Json Change(Clan clan, Letter letter)
    {
        if (clan.Owner != letter.From) throw new Refused("union_not_enough_rights");
        Take(clan.Part, letter.Content);
        return Json.obj();
    }

    // ---- coming and going ----

    /// <summary>In, or out when there is no role for him.</summary>
    static Json Put(PlaceTurn turn, string who, ClanRole? role, long since = 0, long score = 0)
    {
        Part(turn)["asking"].remove(who);
        if (IsVillager(turn, who)) ForgetVotes(Part(turn), who); // he won't ask again only to be voted on
        if (role is { } known) Part(turn).objectAt("members")[who] = Json.obj(("role", (int)known), ("since", since == 0 ? turn.Now : since), ("score", score));
        else
        {
            Part(turn)["members"].remove(who);
            if (IsVillager(turn, who)) turn.Send(ClanRegister.Address, ClanRegister.Letter, Json.obj(("do", "release"), ("who", who)));
        }
        return Json.obj();
    }

    static Json Join(PlaceTurn turn, Clan clan, Letter letter)
    {
        if (clan.Has(letter.From)) return Json.obj(("in", true));
        long score = letter.Content.getLong("score");
        // Whoever may let others in has done so when he invited him.
        bool isInvited = clan.Find(letter.Content.getText("by")) is { Role: ClanRole.Owner or ClanRole.Officer };
        if (letter.Content.getInt("level") < clan.Level) throw new Refused("union_level_not_enough");
        if (!clan.IsFull && (isInvited || (!clan.IsClosed && !letter.Content.getBool("request"))))
        {
            Put(turn, letter.From, ClanRole.Beginner, score: score);
            return Json.obj(("in", true));
        }
        var asking = clan.Part.objectAt("asking");
        if (asking.has(letter.From)) return Json.obj(("until", asking[letter.From]["until"])); // they have voted on that one
        if (asking.count >= MostAsking) throw new Refused("union_not_enough_space");
        asking[letter.From] = Json.obj(("since", turn.Now), ("until", turn.Now + Patience), ("score", score));
        if (turn.People.Villagers.Find(clan.Owner) is { } owner)
        {
            long when = owner.WhenAwake(turn.Now + owner.Fate("answer to " + letter.From, turn.Now / Day).Next(2, 20) * Minute);
            turn.Send(turn.Place.Id, Letter, Json.obj(("do", "answer"), ("who", letter.From)), when);
        }
        return Json.obj(("until", turn.Now + Patience));
    }

    /// <summary>An owner who is a villager lets in everybody for whom there is room, and wants to be asked nevertheless.</summary>
    static Json AnswerForOwner(PlaceTurn turn, Clan clan, string who)
    {
        if (!clan.Part["asking"].has(who) || !IsVillager(turn, clan.Owner)) return Json.obj();
        if (clan.IsFull) return Decline(turn, clan, who);
        Put(turn, who, ClanRole.Beginner, score: clan.Part["asking"][who].getLong("score"));
        turn.Ask(who, Letter, Welcome(clan));
        return Json.obj();
    }

    /// <summary>What the farm of somebody is asked whom a clan lets in.</summary>
    internal static Json Welcome(Clan clan) => Json.obj(("do", "welcome"), ("clan", clan.Id), ("creator", clan.Creator));

    static Json Withdraw(Clan clan, string who)
    {
        clan.Part["asking"].remove(who);
        return Json.obj();
    }

    static Json Decline(PlaceTurn turn, Clan clan, string who)
    {
        if (IsVillager(turn, who)) return Put(turn, who, null);
        clan.Part["asking"].remove(who);
        turn.Send(who, Letter, Json.obj(("do", "declined"), ("clan", clan.Id)));
        return Json.obj();
    }

    static Json Decide(PlaceTurn turn, Clan clan, Letter letter)
    {
        string who = letter.Content.getText("who");
        // Whoever may invite may let in by it who is knocking.
        bool mayDecide = clan.Owner == letter.From || (letter.Content.getBool("invited") && clan.Find(letter.From) is { Role: ClanRole.Officer });
        if (!mayDecide) throw new Refused("union_not_enough_rights");
        if (!clan.Part["asking"].has(who)) throw new Refused(clan.Has(who) ? "union_user_friends_already_in_your_union" : "union_request_already_canceled");
        if (!letter.Content.getBool("yes")) return Decline(turn, clan, who);
        if (clan.IsFull) throw new Refused("union_not_enough_space");
        Put(turn, who, ClanRole.Beginner, score: clan.Part["asking"][who].getLong("score"));
        return Json.obj(("ask", !IsVillager(turn, who)));
    }

    /// <summary>An owner goes last, except for those who are still on their way. When no player is left in a clan, it ends.</summary>
    static Json Leave(PlaceTurn turn, Clan clan, string who)
    {
        if (clan.Owner == who && clan.Members.Count > 1) throw new Refused("union_not_enough_rights");
        if (clan.Part["members"].has(who) && clan.Owner != who && !IsVillager(turn, clan.Owner))
            turn.Send(clan.Owner, Letter, Json.obj(("do", "left"), ("clan", clan.Id), ("who", who)));
        Put(turn, who, null);
        if (!clan.IsOfVillagers && clan.Part["members"].keys.All(id => IsVillager(turn, id))) End(turn, clan);
        return Json.obj();
    }

    static void End(PlaceTurn turn, Clan clan)
    {
        foreach (string id in clan.Part["asking"].keys.Where(id => !IsVillager(turn, id)).ToArray()) Decline(turn, clan, id);
        foreach (string name in clan.Part.keys.ToArray()) clan.Part.remove(name);
        clan.Part["gone"] = true;
        turn.Send(ClanRegister.Address, ClanRegister.Letter, Json.obj(("do", "gone")));
    }

    static bool MayRemove(Clan clan, string doer, string who) => doer != who && clan.Find(who) is { } member && clan.Find(doer)?.Role switch
    {
        ClanRole.Owner => true,
        ClanRole.Officer => member.Role == ClanRole.Beginner,
        _ => false,
    };

    static Json Remove(PlaceTurn turn, Clan clan, string doer, string who)
    {
        if (!MayRemove(clan, doer, who) || !clan.Part["members"].has(who)) throw new Refused("union_not_enough_rights");
        Put(turn, who, null);
        if (!IsVillager(turn, who)) turn.Send(who, Letter, Json.obj(("do", "removed"), ("clan", clan.Id)));
        return Json.obj();
    }

    /// <summary>There is one owner and one officer: who takes such a role gives his own to the one who had it, or makes him a member.</summary>
    static Json ChangeRole(Clan clan, string doer, string who, ClanRole role)
    {
        var (member, own) = (clan.Find(who), clan.Find(doer)?.Role);
        bool may = own == ClanRole.Owner || (own == ClanRole.Officer && member?.Role == ClanRole.Beginner && role == ClanRole.Member);
        if (!may || member == null || doer == who || role is < ClanRole.Owner or > ClanRole.Beginner || !clan.Part["members"].has(who)) throw new Refused("union_not_enough_rights");
        if (role is ClanRole.Owner or ClanRole.Officer && clan.Members.FirstOrDefault(one => one.Role == role && one.Id != who) is { } former)
            clan.Part["members"][former.Id]["role"] = (int)(role == ClanRole.Owner && member.Role == ClanRole.Officer ? ClanRole.Officer : ClanRole.Member);
        clan.Part["members"][who]["role"] = (int)role;
        return Json.obj();
    }

    /// <summary>The clan remembers it as long as such a request can last: to leave, to come again or to ask anew gives nobody a second vote.</summary>
    static Json Vote(Clan clan, string voter, string who, bool likes)
    {
        if (clan.Asking.All(one => one.Id != who)) throw new Refused("union_request_already_canceled");
        if (clan.HasVoted(voter, who)) return Json.obj();
        clan.Part.objectAt("voters").objectAt(who)[voter] = clan.EndOfAsking(who);
        var votes = clan.Part["asking"].has(who) ? clan.Part["asking"][who] : clan.Part.objectAt("votes").objectAt(who);
        string side = likes ? "likes" : "dislikes";
        votes[side] = votes.getInt(side) + 1;
        return Json.obj();
    }

    static void ForgetVotes(Json part, string who)
    {
        foreach (string kept in new[] { "voters", "votes" }) part[kept].remove(who);
    }

    // ---- what its members do for it ----

    static Json Invest(Clan clan, Letter letter)
    {
        string skill = letter.Content.getText("skill");
        if (!clan.Has(letter.From)) throw new Refused("you_have_not_union");
        clan.Part.objectAt("points")[skill] = clan.Part["points"].getInt(skill) + 1;
        clan.Part["score"] = clan.Part.getLong("score") + letter.Content.getLong("score");
        return Json.obj();
    }

    /// <summary>A member is at work: his score counts, also in the contests that run now.</summary>
    static Json Visit(PlaceTurn turn, Clan clan, Letter letter)
    {
        var member = clan.Part["members"][letter.From];
        if (!member.exists)
        {
            turn.Send(letter.From, Letter, Json.obj(("do", "removed"), ("clan", clan.Id)));
            return Json.obj();
        }
        long score = letter.Content.getLong("score"), more = score - member.getLong("score"), when = letter.Content.getLong("earned_at", turn.Now);
        member["score"] = score;
        Earn(turn, Unions.Score, more, when);
        foreach (var (item, count) in letter.Content["earned"].members) Earn(turn, item, count.asLong(), when);
        return Json.obj();
    }

    /// <summary>It counts in the contests that ran when he earned it, until they are counted.</summary>
    static void Earn(PlaceTurn turn, string item, long more, long when)
    {
        if (more <= 0) return;
        var likes = Part(turn).objectAt("likes");
        foreach (var contest in ClanContest.All(turn.Content).Where(one => one.Counts == item && one.Start < when && when <= one.End && ClanRegister.PlacesIn(turn.People, one, turn.Now) == null))
        {
            likes[contest.Key] = likes.getLong(contest.Key) + more;
            if (ClanRegister.IsCountedTooEarly(turn.People, contest, turn.Now)) turn.Send(ClanRegister.Address, ClanRegister.Letter, Json.obj(("do", "settle"), ("contest", contest.Key)));
        }
        while (likes.count > KeptContests) likes.remove(likes.keys.First());
    }

    // ---- villagers ----

    static Json Invite(PlaceTurn turn, Clan clan, Letter letter)
    {
        string who = letter.Content.getText("who");
        if (!clan.Has(letter.From)) throw new Refused("you_have_not_union");
        if (clan.Part["members"].has(who)) throw new Refused("union_user_friends_already_invited_to_this_union");
        if (clan.Part["asking"].has(who)) throw new Refused("union_user_friends_already_send_request");
        if (clan.IsFull) throw new Refused("union_not_enough_space");
        long question = turn.Ask(ClanRegister.Address, ClanRegister.Letter, Json.obj(("do", "engage"), ("level", 0), ("who", who)));
        clan.Part.objectAt("invited")[who] = Json.obj(("question", question), ("by", letter.From));
        return Json.obj();
    }

    /// <summary>Somebody was invited and packs his things, or has heard of the clan and asks.</summary>
    static void Receive(PlaceTurn turn, Letter reply)
    {
        var clan = Of(turn);
        if (reply.Refusal is { } refusal)
        {
            // Another clan was quicker by a moment.
            if (clan.Part["invited"].members.FirstOrDefault(one => one.Value.getLong("question") == reply.Answers) is not { Key: { } missed } invitation) return;
            turn.Send(invitation.Value.getText("by"), Letter, Json.obj(("do", "missed"), ("why", refusal)));
            clan.Part["invited"].remove(missed);
            return;
        }
        if (turn.People.Villagers.Find(reply.Content.getText("who")) is not { } villager) return;
        bool wasInvited = clan.Part["invited"].has(villager.Id);
        clan.Part["invited"].remove(villager.Id);
        if (!clan.Exists || clan.IsFull) Put(turn, villager.Id, null);
        else if (wasInvited) Put(turn, villager.Id, ClanRole.Beginner, villager.WhenAwake(turn.Now + villager.Fate("packs", turn.Now / Day).Next(1, 10) * Minute));
        else clan.Part.objectAt("asking")[villager.Id] = Json.obj(("since", turn.Now), ("until", turn.Now + Patience));
        Tell(turn, "");
        Register(turn);
    }

    /// <summary>What has happened since somebody was here last.</summary>
    static void LetTimePass(PlaceTurn turn)
    {
        var clan = Of(turn);
        var part = clan.Part;
        foreach (string old in part["asking"].members.Where(one => one.Value.getLong("until") <= turn.Now).Select(one => one.Key).ToArray())
        {
            if (IsVillager(turn, old)) Put(turn, old, null);
            else part["asking"].remove(old);
        }
        foreach (var (candidate, voters) in part["voters"].members.ToArray())
            if (voters.All(until => until.asLong() <= turn.Now)) ForgetVotes(part, candidate);
        if (clan.IsOfVillagers) return;
        Work(turn, part);
        if (turn.Now < part.getLong("next") || clan.IsFull || part["asking"].keys.Count(id => IsVillager(turn, id)) >= MostVillagersAsking) return;
        int callers = part.getInt("callers") + 1;
        part["callers"] = callers;
        part["next"] = turn.Now + (callers < firstCallers.Length ? firstCallers[callers] : Hour * new Random(Villagers.Hash($"{clan.Id} calls {callers}")).Next(8, 20));
        turn.Ask(ClanRegister.Address, ClanRegister.Letter, Json.obj(("do", "engage"), ("level", clan.Level)));
    }

    /// <summary>Villagers put a point a day into what they think best, and once in a while one goes his own ways again.</summary>
    static void Work(PlaceTurn turn, Json part)
    {
        long since = part.getLong("worked");
        part["worked"] = turn.Now;
        string[] skills = [.. turn.Content.Settings["unions_settings"]["union_buffs"].keys];
        foreach (var (id, member) in part["members"].members.ToArray())
        {
            if (turn.People.Villagers.Find(id) is not { } villager || member.getLong("since") > turn.Now) continue;
            string skill = skills[villager.Fate("clan skill", turn.Now / Day).Next(skills.Length)];
            int points = villager.Count("clan points", Math.Max(since, member.getLong("since")), turn.Now, 1);
            if (points > 0) part.objectAt("points")[skill] = part["points"].getInt(skill) + points;
            if (turn.Now - member.getLong("since") > 10 * Day && part["members"].count > 4 && member.getInt("role") == (int)ClanRole.Beginner && villager.Fate("leaves his clan", turn.Now / (7 * Day)).Next(12) == 0)
                Put(turn, id, null);
        }
    }
}
