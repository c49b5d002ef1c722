/*
 * Answers players who look for a clan, by three searches and a lookup by id, and writes the tops.
 * Searches and tops both start from the Card rows of Cards, which joins the list in the register
 * with the villagers' clans. They filter and sort these rows, then fetch each chosen clan from
 * People for its full description. The lookup goes to People directly. WriteTop reads contest,
 * cups and language out of the file name, and returns false for a name it can't place.
 */
namespace larkmoor.server.features;

// Looking for clans: lists that are made for one player, and tops that are the same for all.
public sealed partial class Unions
{
    const int MostFound = 20, MostInTop = 50;

    static void AddQuestions(FeatureBook book)
    {
        Search(book, "get_user_preferred_unions", static command =>
        {
            int level = command.Int("union_level");
            // Full clans fall out, and the level asked for is included: with 10, a clan of level
            // 10 stays and one of level 11 goes.
            return card => card.members < card.room && card.level <= level;
        });
        Search(book, "get_unions_by_name_part", static command =>
        {
            string part = command.Text("union_name_part", most: 100);
            return card => TypedName.isIn(part, card.name);
        });
        Search(book, "get_unions_by_parameters", static command =>
        {
            string part = command.Text("union_name_part", most: 100);
            // Both member bounds are included: 5 and 10 let clans of 5 to 10 members through. Full
            // clans are kept here, and the sorting in Search puts them last.
            int language = command.Int("priority_language"), level = command.Int("max_member_level"), least = command.Int("min_members_count"), most = command.Int("max_members_count");
            // Only 1 asks for closed clans, any other number for open ones, so an answer never
            // mixes the two.
            bool isClosed = command.Int("union_type") == 1;
            // The first language stands for all of them.
            return card => TypedName.isIn(part, card.name) && card.isClosed == isClosed && (language == 0 || card.language == language) && card.level <= level && card.members >= least && card.members <= most;
        });
        book.Door("get_union_info", (turn, command) =>
        {
            var clan = turn.People.Clan(command.Text("union_id", most: 40), turn.Now);
            // A clan that doesn't exist gives null, and Answer then leaves the element out.
            return Answer("invoked_union_data", clan.Exists ? clan.DescribeWhole(Language(turn)) : null);
        });
        book.Lists("unions.xml", WriteTop);
    }

    /// <summary>
    /// room is how many members fit in altogether, not how many places are left: a clan with 28
    /// members and room 30 can still take two.
    /// </summary>
    readonly record struct Card(string id, string name, int level, int language, bool isClosed, int members, int room, long score);

    /// <summary>
    /// The outer filter call reads the command once, and the function it returns is asked for each
    /// card. Clans with a free place come first whatever their score: one with 10 points and room
    /// stands before a full one with 900. The cut comes after the sorting, so only the clans left
    /// are described.
    /// </summary>
    static void Search(FeatureBook book, string door, Func<Command, Func<Card, bool>> filter) => book.Door(door, (turn, command) => Answer("invoked_unions_data", Json.array(
        Cards(turn.People, turn.Now).Where(filter(command)).OrderByDescending(card => card.members < card.room).ThenByDescending(card => card.score).Take(MostFound),
        card => turn.People.Clan(card.id, turn.Now).DescribeWhole(Language(turn)))));

    static string Language(Turn turn) => turn.Farm.Player.getText("language");

    /// <summary>Of each clan as much as one needs to choose. That of players' clans the register has, those of villagers are made here.</summary>
    static IEnumerable<Card> Cards(People people, long now)
    {
        foreach (var (id, card) in people.ClanRegister["list"].members)
            yield return new(id, card.getText("name"), card.getInt("level"), card.getInt("language"), card.getInt("type") == 1, card.getInt("members"), card.getInt("room"), card.getLong("score"));
        foreach (string id in people.Villagers.Clans.Keys)
        {
            var clan = people.Clan(id, now);
            yield return new(id, clan.Name, clan.Level, clan.Language, clan.IsClosed, clan.Members.Count, clan.Room, clan.Score);
        }
    }

    /// <summary>
    /// Even without a value the answer has its outer element, so the program always gets a
    /// well-formed one.
    /// </summary>
    static string Answer(string element, Json? value)
    {
        var answer = new AnswerWriter();
        answer.Begin("answer");
        if (value != null) answer.Element(element, ("value", value.toText()));
        answer.End();
        return answer.ToString();
    }

    // ---- tops ----

    /// <summary>"top_unions.xml", "top_win_cup_de_unions.xml", "top_RATE_7_world_unions.xml". Without a language they are of all clans.</summary>
    static bool WriteTop(string file, People people, long now, AnswerWriter answer)
    {
        const string start = "top_", end = "unions.xml", winners = "win_cup";
        if (!file.StartsWith(start, StringComparison.Ordinal)) return false;
        // "top_unions.xml" is just start and end, so nothing is wished. The length is checked
        // because a shorter name would turn the range round and throw. "top_win_cup_de_unions.xml"
        // leaves "win_cup_de".
        string wish = file.Length > start.Length + end.Length ? file[start.Length..^end.Length].Trim('_') : "";
        // The underscore belongs to the comparison: without it the key "RATE_7" would also take
        // "RATE_70_world".
        var contest = ClanContest.All(people.Content).FirstOrDefault(one => wish.StartsWith(one.Key + "_", StringComparison.Ordinal));
        bool isByCups = wish.StartsWith(winners, StringComparison.Ordinal);
        string language = (contest != null ? wish[contest.Key.Length..] : isByCups ? wish[winners.Length..] : wish).Trim('_') is { Length: > 0 } named ? named : "world";
        // A card's language is the place in this list, so reordering the setting changes which
        // clans a top holds. "world" has to be in the list as well, or its tops are not written.
        int place = people.Content.Settings["unions_settings"]["union_supported_languages"].ToList().FindIndex(one => one.asText() == language);
        if (place < 0) return false;
        Card[] cards = [.. Cards(people, now).Where(card => language == "world" || card.language == place)];
        // Whoever has won nothing yet has a place, too.
        string? scoreName = contest?.Rate ?? (isByCups ? "total_win_cup" : null);
        var likes = contest != null ? ClanRegister.Ranking(people, contest, now).ToDictionary() : [];
        long ScoreOf(Card card) => contest != null ? likes.GetValueOrDefault(card.id) : isByCups ? people.Clan(card.id, now).Cups : card.score;

        answer.Begin("unions");
        answer.Attribute("language", language);
        if (contest != null) answer.Attribute("rate_key", contest.Rate);
        // Each score is reckoned once, before sorting. Equal scores go by id, so that their order
        // doesn't change from one request to the next.
        foreach (var (card, score) in cards.Select(card => (card, score: ScoreOf(card))).OrderByDescending(one => one.score).ThenBy(one => one.card.id, StringComparer.Ordinal).Take(MostInTop))
        {
            var clan = people.Clan(card.id, now);
            // The cut was made before this, so a clan that is gone leaves the top one row shorter.
            if (!clan.Exists) continue;
            var told = clan.Describe();
            // The plain top has no scoreName and keeps the description as it is.
            if (scoreName != null) told[scoreName] = score;
            answer.Begin("union");
            foreach (var (name, value) in told.members) answer.Attribute(name, value.asText());
            answer.Attribute("cached_users_data", clan.DescribeMembers("").toText());
            answer.End();
        }
        answer.End();
        return true;
    }
}
