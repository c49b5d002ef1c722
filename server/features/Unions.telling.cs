/*
 * Tells the player's program about his clan and reckons what the clan's skills give on his farm.
 * Part(turn) holds a copy of the clan's name, role, creator and skill points. Present and Tell
 * renew that copy while they answer, and PointsOf and EffectOf read only the copy, so a new
 * improvement counts from the moment Tell has told it. Changed has the pieces told that depend on
 * the clan.
 */
using engine.core.rules.clans;

namespace larkmoor.server.features;

// What the player's program hears of his clan, and how much of the clan counts on his farm: exactly what he was told last.
public sealed partial class Unions
{
    /// <summary>
    /// These names have to match those registered in AddTelling. Prizes are registered there too,
    /// but Changed doesn't tell them.
    /// </summary>
    static readonly string[] told =
    [
        "union_creator_id", "union_id", "union_name", "union_status", "union_score", "available_accept_unions_invitations",
        "user_union_data", "union_users_data", "unions_requests_data", "unions_invitations_data",
    ];

    static void Changed(Turn turn)
    {
        foreach (string piece in told) turn.Tell(piece);
    }

    /// <summary>
    /// Reads only the stored copy and doesn't ask whether the clan still exists. "in" decides
    /// whether there is a card at all, and a missing role counts as 3.
    /// </summary>
    internal static ClanCard CardOf(Json part) => part.has("in") ? new(part.getText("creator"), part.getText("in"), part.getText("name"), (ClanRole)part.getInt("role", 3)) : ClanCard.None;

    static void AddTelling(FeatureBook book)
    {
        book.Attribute("union_creator_id", turn => Present(turn).Creator);
        book.Attribute("union_id", turn => Present(turn).Id);
        book.Attribute("union_name", turn => Present(turn).Name);
        book.Attribute("union_status", turn => ((int)Present(turn).Role).ToString(CultureInfo.InvariantCulture));
        book.Count(Score, "union_score");
        book.Attribute("available_accept_unions_invitations", turn => Part(turn).getBool("alone") ? "false" : "true");
        book.Element("user_union_data", Tell);
        book.Element("union_users_data", TellMembers);
        // The end is kept in milliseconds and told in whole seconds.
        book.Element("unions_requests_data", turn => Json.array(Known(turn, "asked"), one => one.clan.Describe().set("life_time_date", one.until / 1000)));
        book.Element("unions_invitations_data", TellInvitations);
        // One prize at a time: the first in the order of Prizes whose turn it is. A prize whose
        // contest is no longer in the content has the end 0 and so comes first. The clone keeps
        // the stored prize apart from the answer.
        book.Element("union_rewards_data", turn =>
            Prizes(turn).Where(prize => GoodNews.IsTurnOf(turn, prize.Name, prize.Won)).Select(prize => Json.obj((prize.Name, Part(turn)["won"][prize.Name].clone()))).FirstOrDefault());
    }

    /// <summary>What lies ready for him, the oldest first.</summary>
    internal static IEnumerable<(string Name, long Won)> Prizes(Turn turn) =>
        Part(turn)["won"].keys.Select(name => (name, ClanContest.All(turn.Content).FirstOrDefault(one => one.Key == name)?.End ?? 0)).OrderBy(prize => prize.Item2);

    /// <summary>
    /// Null if he has no clan id, or if the clan under it no longer exists, so callers need just
    /// one check.
    /// </summary>
    internal static Clan? Own(Turn turn) => ClanOf(turn) is { Length: > 0 } id && turn.People.Clan(id, turn.Now) is { Exists: true } clan ? clan : null;

    /// <summary>His clan's name and his role there may be others by now; the copy is for those who ask about him.</summary>
    static ClanCard Present(Turn turn)
    {
        // If the clan is gone, he hears what the copy last held.
        if (Own(turn) is not { } clan) return CardOf(Part(turn));
        // If the clan has no entry for him, he counts as a beginner.
        var card = clan.CardOf(clan.Find(turn.Farm.Id)?.Role ?? ClanRole.Beginner);
        Part(turn).set("name", card.Name).set("role", (int)card.Role).set("creator", card.Creator);
        return card;
    }

    static Json Tell(Turn turn)
    {
        var part = Part(turn);
        var told = Json.obj(("union_spend_improve_point", part.getInt("spent")), ("improvement_points_update_per_day_counter", part.getInt("bought")),
            ("union_likes", VotesOf(turn, "likes")), ("union_dislikes", VotesOf(turn, "dislikes")));
        if (part.getBool("announce")) told["need_update_pending_update_user"] = true;
        // Removed before the clan is looked up, so the announcement is told once, even to somebody
        // without a clan.
        part.remove("announce");
        if (Own(turn) is not { } clan) return told;
        // From here on EffectOf reckons with these points.
        part["skills"] = clan.Points;
        told["union_info"] = clan.Describe();
        // Three points in a skill "x" become {"imprd": {"x": {"p": 3}}}.
        told["union_improves"] = Json.obj(("imprd", Json.obj([.. clan.Points.members.Select(one => (one.Key, Json.obj(("p", one.Value))))])));
        // The division drops the part of the day that has passed: at 2.5 days it gives 2, and the
        // result is the start of day 3, in seconds. Exactly at midnight it is the following
        // midnight.
        told["next_refresh_day_time"] = (turn.Now / Day + 1) * Day / 1000;
        return told;
    }

    static void TellMembers(Turn turn, AnswerWriter answer)
    {
        if (Own(turn) is not { } clan) return;
        var people = new Acquaintances(turn);
        answer.Begin("union_users_data");
        foreach (var member in clan.Members.Concat(clan.Asking))
        {
            // He himself is left out, and so is anybody whom Acquaintances can't find.
            if (member.Id == turn.Farm.Id || people.Find(member.Id) is not { } person) continue;
            answer.Begin("user");
            answer.Attribute("id", member.Id);
            person.Write(answer);
            answer.Attribute("union_like", member.Likes);
            answer.Attribute("union_dislike", member.Dislikes);
            answer.End();
        }
        answer.End();
    }

    /// <summary>
    /// Entries whose clan no longer exists are passed over but stay stored.
    /// </summary>
    static IEnumerable<(Clan clan, Json entry, long until)> Known(Turn turn, string list) =>
        from entry in Part(turn)[list].members
        let clan = turn.People.Clan(entry.Key, turn.Now)
        where clan.Exists
        select (clan, entry.Value, entry.Value.getLong("until"));

    /// <summary>
    /// An invitation is told only if the one who sent it can be found, since his name and photo go
    /// with it.
    /// </summary>
    static Json TellInvitations(Turn turn) => Json.array(
        from one in Known(turn, "invited")
        let person = turn.People.Find(one.entry.getText("by"), turn.Now, turn.Farm.Player.getText("language"))
        where person != null
        select Json.obj(
            ("union_info", one.clan.Describe()), ("life_time_date", one.until / 1000),
            ("user_info", Json.obj(
                ("server_user_id", person.Id), ("first_name", person.FirstName), ("last_name", person.LastName), ("level", person.Level),
                ("user_photo_url", Convert.ToBase64String(System.Text.Encoding.UTF8.GetBytes(person.Photo)))))), entry => entry);

    // ---- what it gives ----

    static int PointsOf(Turn turn, string skill) => Part(turn)["skills"].getInt(skill);

    /// <summary>Without a clan there is the first level of what multiplies, and nothing of what adds.</summary>
    static float EffectOf(Turn turn, string skill)
    {
        // A skill that the rules don't have must change nothing: coins are multiplied, so 1, the
        // others are added, so 0.
        if (ClanRules.skill(Config(turn), skill) is not { } found) return skill == ClanRules.COINS ? 1 : 0;
        var former = Part(turn)["former"];
        int points = PointsOf(turn, skill);
        // Until the stored time the better of former and present points counts: 5 before and 2 now
        // give 5. Coins go by the present points alone.
        if (skill != ClanRules.COINS && former.getLong("until") > turn.Now) points = Math.Max(points, former["skills"].getInt(skill));
        return found.effectOf(points);
    }
}
