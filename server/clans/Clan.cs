using System.Text;
using engine.core.rules.clans;

namespace larkmoor.server;

/// <summary>
/// A clan as it is at a moment: what its place keeps, and what the villagers in it have done by then. Only <see cref="ClanHouse"/> changes it.
/// </summary>
public sealed class Clan
{
    public const string Kind = "clan";

    readonly People people;
    readonly long now;
    readonly VillagersClan? villagers;

    /// <param name="place">"clan/7", as it was last committed or in its own turn.</param>
    internal Clan(Place place, People people, long now)
    {
        (Part, this.people, this.now) = (place.Part(Kind), people, now);
        Id = place.Id[(Kind.Length + 1)..];
        villagers = people.Villagers.Clans.GetValueOrDefault(Id);
    }

    public static string AddressOf(string id) => $"{Kind}/{id}";

    public string Id { get; }
    internal Json Part { get; }

    /// <summary>It was founded, and hasn't ended since.</summary>
    public bool Exists => (villagers != null || Part.has("creator")) && !Part.getBool("gone");
    public bool IsOfVillagers => villagers != null;

    // ---- as its owner wants it ----

    Json Settings => villagers?.Settings ?? Part;
    Json Config => people.Content.Settings["unions_settings"];
    public string Creator => villagers?.People[0].Id ?? Part.getText("creator");
    public string Name => Settings.getText("name");
    public bool IsClosed => Settings.getInt("type") == 1;
    public int Level => Math.Max(Settings.getInt("level"), Config.getInt("level"));
    public int Language => Settings.getInt("language");

    // ---- who is in it ----

    /// <summary>The best ones first.</summary>
    public IReadOnlyList<ClanMember> Members => members ??= [.. Residents().Concat(Joined()).OrderByDescending(one => one.Score)];
    IReadOnlyList<ClanMember>? members;

    public string Owner => Members.FirstOrDefault(one => one.Role == ClanRole.Owner)?.Id ?? "";
    public int Room => (int)(ClanRules.skill(Config, ClanRules.ROOM)?.effectOf(PointsOf(ClanRules.ROOM)) ?? 0);
    public bool IsFull => Members.Count + Coming >= Room;
    public ClanMember? Find(string id) => Members.FirstOrDefault(one => one.Id == id);
    public bool Has(string id) => Find(id) != null;

    /// <summary>What somebody is in it, or asks to be; null for everybody else.</summary>
    public ClanRole? RoleOf(string id)
    {
        if (Part["members"][id] is { exists: true } joined) return IsHere(id, joined) ? (ClanRole)joined.getInt("role") : null;
        if (Part["asking"][id].getLong("until") > now) return ClanRole.Asking;
        if (villagers == null || people.Villagers.Find(id) is not { } one || one.Clan != villagers) return null;
        return villagers.IsAsking(one, now) ? ClanRole.Asking : villagers.IsAway(one, now) ? null : villagers.RoleOf(one);
    }

    /// <summary>Who has said yes and is still on his way needs his place, too.</summary>
    int Coming => Part["members"].members.Count(one => !IsHere(one.Key, one.Value));

    /// <summary>Only villagers take their time. A player is in it at once, even if the clock was put right by a minute since.</summary>
    bool IsHere(string id, Json member) => member.getLong("since") <= now || people.Villagers.Find(id) == null;

    /// <summary>Everything that a change in here may get rid of.</summary>
    internal void Forget() => members = null;

    IEnumerable<ClanMember> Residents() => (villagers?.People ?? []).Where(one => !villagers!.IsAway(one, now))
        .Select(one => new ClanMember(one.Id, villagers!.RoleOf(one), one.ClanScore(now)));

    IEnumerable<ClanMember> Joined() => Part["members"].members.Where(one => IsHere(one.Key, one.Value)).Select(one => new ClanMember(
        one.Key, (ClanRole)one.Value.getInt("role"), people.Villagers.Find(one.Key)?.ClanScore(now) ?? one.Value.getLong("score")));

    /// <summary>Who would like to be let in.</summary>
    public IEnumerable<ClanMember> Asking => Part["asking"].members.Where(one => one.Value.getLong("until") > now)
        .Select(one => Voted(one.Key, one.Value, one.Value.getLong("since")))
        .Concat((villagers?.People ?? []).Where(one => villagers!.IsAsking(one, now)).Select(one => Voted(one.Id, Part["votes"][one.Id], VillagersClan.BeginOfAsking(now))));

    public bool HasVoted(string voter, string candidate) => Part["voters"][candidate].getLong(voter) > now;

    /// <summary>When a request is over that waits now, if nobody decides on it.</summary>
    internal long EndOfAsking(string candidate) => Part["asking"].has(candidate) ? Part["asking"][candidate].getLong("until") : VillagersClan.EndOfAsking(now);

    /// <summary>Villagers have their opinions, too, and need a while to say them.</summary>
    ClanMember Voted(string id, Json votes, long since)
    {
        int likes = votes.getInt("likes"), dislikes = votes.getInt("dislikes");
        foreach (var voter in Members.Select(one => people.Villagers.Find(one.Id)).OfType<Villager>())
        {
            var fate = voter.Fate($"vote on {id}", 0);
            if (since + fate.Next(5, 600) * 60_000L > now) continue;
            if (fate.Next(6) > 0) likes++;
            else dislikes++;
        }
        return new(id, ClanRole.Asking, people.Find(id, now)?.ClanScore ?? 0) { Likes = likes, Dislikes = dislikes };
    }

    // ---- what they have done ----

    /// <summary>Contests that it has won, also those before any player came.</summary>
    public int Cups => people.ClanRegister["cups"].getInt(Id) + (villagers?.Settings.getInt("cups") ?? 0);

    public int PointsOf(string skill) => Part["points"].getInt(skill) + (villagers?.PointsOf(skill, people.Villagers.Began, now) ?? 0);

    public Json Points => Json.obj([.. Config["union_buffs"].keys.Select(skill => (skill, (Json)PointsOf(skill)))]);

    public long Score => Part.getLong("score") + Members.Sum(one => one.Score);

    /// <summary>What its members have earned in a contest.</summary>
    public long LikesIn(ClanContest contest) => Part["likes"].getLong(contest.Key) + Members.Select(one => people.Villagers.Find(one.Id)).OfType<Villager>()
        .Sum(one => one.ScoreIn(contest, Math.Max(contest.Start, Part["members"][one.Id].getLong("since")), Math.Min(contest.End, now)));

    // ---- telling ----

    /// <summary>As clients read clans, without its people.</summary>
    public Json Describe() => Json.obj([
        ("union_creator_id", Creator), ("union_id", Id), ("union_name", Name), ("union_description", Settings.getText("text")), ("union_level", Level),
        ("union_priority_language", Language), ("total_score", Score), ("total_win_cup", Cups),
        ("members_count", Members.Count), ("max_members", Room),
        ("emblem_frame", Settings["emblem"][0]), ("emblem_back", Settings["emblem"][1]), ("emblem_pick", Settings["emblem"][2]), ("union_type", Settings.getInt("type")),
        .. ClanContest.Latest(people.Content, now).Select(contest => (contest.Rate, (Json)LikesIn(contest)))]);

    /// <summary>Its members, as clients read those of other clans.</summary>
    /// <param name="language">Of who reads it; "" for what everybody reads, which has the names in all languages.</param>
    public Json DescribeMembers(string language) => Json.obj([.. Members.Select(one => (member: one, person: people.Find(one.Id, now, language))).Where(one => one.person != null).Select(one => (one.member.Id, Json.obj(
        ("fn", one.person!.FirstName), ("ln", one.person.LastName), ("ph", Convert.ToBase64String(Encoding.UTF8.GetBytes(one.person.Photo))), ("l", one.person.Level),
        ("vl", one.person.VipLevel), ("usc", one.member.Score), ("us", (int)one.member.Role),
        ("names", language == "" ? one.person.Names?.clone() ?? Json.empty : Json.empty))))]);

    public Json DescribeWhole(string language) => Describe().set("cached_users_info", DescribeMembers(language));

    public ClanCard CardOf(ClanRole role) => new(Creator, Id, Name, role);
}
