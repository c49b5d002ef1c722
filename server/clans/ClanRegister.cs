using engine.core.rules.clans;

namespace larkmoor.server;

/// <summary>
/// What concerns all clans together: that no two have one name, which villager goes with whom, and who has won a contest. Each clan sends
/// a card of itself whenever something about it has changed, so that one can search without disturbing any.
/// </summary>
public sealed class ClanRegister : Feature
{
    public const string Kind = "clans";
    public const string Address = "clans/all";

    /// <summary>What a clan, or somebody who founds one, has to say.</summary>
    internal const string Letter = "clans";

    /// <summary>Somebody may come for his prize after years.</summary>
    internal const int KeptResults = 100;

    public override void Fill(FeatureBook book)
    {
        var inbox = book.Place(Kind);
        inbox.Question(Letter, (turn, letter) => letter.Content.getText("do") switch
        {
            "name" => Name(turn, letter.Content),
            "engage" => Engage(turn, letter),
            "card" => Keep(turn, letter),
            "release" => Release(turn, letter),
            "gone" => Remove(turn, letter),
            "settle" => Announce(turn, letter.Content.getText("contest")),
            "count" => Settle(turn, letter.Content.getText("contest"), letter.Due),
            _ => throw new Refused("The register knows nothing of that."),
        });
    }

    static Json Book(PlaceTurn turn) => turn.Place.Part(Kind);

    /// <summary>A name belongs to the clan that asked for it first, whatever its letters look like.</summary>
    static Json Name(PlaceTurn turn, Json asked)
    {
        string name = Plain(asked.getText("name"));
        var names = Book(turn).objectAt("names");
        if (names.members.Any(one => one.Key != asked.getText("clan") && one.Value.asText() == name) || turn.People.Villagers.Clans.Values.Any(clan => Plain(clan.Settings.getText("name")) == name))
            throw new Refused("union_name_not_uniq");
        names[asked.getText("clan")] = name;
        return Json.obj();
    }

    static string Plain(string name) => string.Join(' ', name.Replace(ClanRules.MARKER, "").ToLowerInvariant().Split(' ', StringSplitOptions.RemoveEmptyEntries));

    static string Sender(Letter letter) => letter.From[(Clan.Kind.Length + 1)..];

    static Json Keep(PlaceTurn turn, Letter letter)
    {
        string id = Sender(letter);
        ForgetWhatIsntOver(turn);
        Book(turn).objectAt("list")[id] = letter.Content["card"];
        Book(turn).objectAt("names")[id] = Plain(letter.Content["card"].getText("name"));
        foreach (var contest in ClanContest.All(turn.Content).Where(one => one.Start < turn.Now && turn.Now <= one.End && Book(turn)["awaited"].getInt(one.Rate) != one.Id))
        {
            Book(turn).objectAt("awaited")[contest.Rate] = contest.Id;
            turn.Send(Address, Letter, Json.obj(("do", "settle"), ("contest", contest.Key)), contest.End + ClanContest.Counting);
        }
        return Json.obj();
    }

    static Json Remove(PlaceTurn turn, Letter letter)
    {
        string id = Sender(letter);
        Book(turn)["list"].remove(id);
        Book(turn)["names"].remove(id);
        foreach (string villager in Engaged(turn).members.Where(one => one.Value.asText() == id).Select(one => one.Key).ToArray()) Engaged(turn).remove(villager);
        return Json.obj();
    }

    // ---- villagers who have no clan of their own ----

    static Json Engaged(PlaceTurn turn) => Book(turn).objectAt("engaged");

    internal static bool IsFree(Json book, Villager villager) => villager.Clan == null && !book["engaged"].has(villager.Id);

    /// <summary>Somebody who is free, or the one who was named, goes with this clan from now on.</summary>
    static Json Engage(PlaceTurn turn, Letter letter)
    {
        var asked = letter.Content;
        var free = turn.People.Villagers.All.Where(one => IsFree(Book(turn), one) && one.LevelAt(turn.Now) >= asked.getInt("level"));
        var found = asked.has("who") ? free.FirstOrDefault(one => one.Id == asked.getText("who")) : free.MinBy(one => one.Fate("looks for " + letter.From, turn.Now / Calendar.Day).Next());
        if (found == null) throw new Refused("union_user_friends_already_connected");
        Engaged(turn)[found.Id] = Sender(letter);
        return Json.obj(("who", found.Id));
    }

    static Json Release(PlaceTurn turn, Letter letter)
    {
        if (Engaged(turn).getText(letter.Content.getText("who")) == Sender(letter)) Engaged(turn).remove(letter.Content.getText("who"));
        return Json.obj();
    }

    // ---- contests ----

    /// <summary>How it ended; null while nobody has counted it. What was counted before anybody could ask is of no use to him.</summary>
    internal static Json? PlacesIn(People people, ClanContest contest, long now)
    {
        var book = people.ClanRegister;
        return book["results"].has(contest.Key) ? IsOfTheEnd(book, contest, now) ? book["results"][contest.Key] : null : book["counted"].getInt(contest.Rate) >= contest.Id ? Json.obj() : null;
    }

    /// <summary>It still runs, and nobody has noticed that the clock was ahead when it was counted.</summary>
    internal static bool IsCountedTooEarly(People people, ClanContest contest, long now) =>
        people.ClanRegister["results"].has(contest.Key) && !IsOfTheEnd(people.ClanRegister, contest, now);

    /// <summary>Since the clan heard how it ended, that has become wrong: the clock was ahead.</summary>
    /// <param name="place">The clan's, as it was heard then.</param>
    internal static bool IsCountedAnew(People people, ClanContest contest, long now, string clan, int place) =>
        PlacesIn(people, contest, now) is not { } places || (people.ClanRegister["results"].has(contest.Key) && places.getInt(clan) != place);

    /// <summary>A clock that was ahead has counted some before.</summary>
    static bool IsOfTheEnd(Json book, ClanContest contest, long now) => book["counted_at"].getLong(contest.Key, contest.End) is var counted && contest.End <= counted && counted <= now;

    /// <summary>They are counted once more at their end, and whoever had won has his cup only then.</summary>
    static void ForgetWhatIsntOver(PlaceTurn turn)
    {
        var book = Book(turn);
        foreach (var contest in ClanContest.All(turn.Content).Where(one => book["results"].has(one.Key) && !IsOfTheEnd(book, one, turn.Now)).ToArray())
        {
            foreach (string winner in book["results"][contest.Key].members.Where(one => one.Value.asInt() == 1).Select(one => one.Key)) book["cups"][winner] = book["cups"].getInt(winner) - 1;
            foreach (string kept in new[] { "results", "counted_at" }) book[kept].remove(contest.Key);
            book["counted"][contest.Rate] = Math.Min(book["counted"].getInt(contest.Rate), contest.Id - 1);
            book["awaited"].remove(contest.Rate);
        }
    }

    /// <summary>
    /// When the server was off at the end, the last scores have waited as long as this letter, and have to go by two others. They come first.
    /// </summary>
    static Json Announce(PlaceTurn turn, string contest)
    {
        turn.Send(Address, Letter, Json.obj(("do", "count"), ("contest", contest)), turn.Now + ClanContest.Delivery);
        return Json.obj();
    }

    /// <summary>All clans are counted when a contest ends, or when somebody first asks; earlier ones before it, and none twice.</summary>
    /// <param name="due">When that was to be done. If the contest still ran then, the server was off since, and the last scores have waited as long.</param>
    static Json Settle(PlaceTurn turn, string key, long due)
    {
        ForgetWhatIsntOver(turn);
        var results = Book(turn).objectAt("results");
        var contests = ClanContest.All(turn.Content);
        if (contests.FirstOrDefault(one => one.Key == key) is not { } asked || !asked.IsCounted(turn.Now)) return Json.obj();
        if (!asked.IsCounted(due)) return Announce(turn, key);
        var ofRate = contests.Where(one => one.Rate == asked.Rate).OrderBy(one => one.Id).ToList();
        int last = Math.Max(Book(turn)["counted"].getInt(asked.Rate), ofRate.FindLast(one => results.has(one.Key))?.Id ?? 0);
        foreach (var contest in ofRate.Where(one => one == asked || last > 0).Where(one => one.Id > last && one.Id <= asked.Id)) Count(turn, results, contest);
        Book(turn).objectAt("counted")[asked.Rate] = Math.Max(last, asked.Id);
        return Json.obj();
    }

    static void Count(PlaceTurn turn, Json results, ClanContest contest)
    {
        int prizes = turn.Content.Settings["unions_contest_rate_settings"]["rewards"].Max(row => row.getInt("place"));
        string[] best = [.. Ranking(turn.People, contest, turn.Now).Select(one => one.id).Take(prizes)];
        results[contest.Key] = Json.obj([.. best.Select((id, place) => (id, (Json)(place + 1)))]);
        Book(turn).objectAt("counted_at")[contest.Key] = turn.Now;
        foreach (string winner in best.Take(1)) Book(turn).objectAt("cups")[winner] = Book(turn)["cups"].getInt(winner) + 1;
        while (results.count > KeptResults)
        {
            Book(turn)["counted_at"].remove(results.keys.First());
            results.remove(results.keys.First());
        }
    }

    /// <summary>Clans with anything to show for themselves, the best first, with those who were in them at the end.</summary>
    public static IEnumerable<(string id, long likes)> Ranking(People people, ClanContest contest, long now) =>
        people.ClanRegister["list"].keys.Concat(people.Villagers.Clans.Keys).Select(id => (id, likes: people.Clan(id, Math.Min(now, contest.End)).LikesIn(contest)))
            .Where(one => one.likes > 0).OrderByDescending(one => one.likes).ThenBy(one => one.id, StringComparer.Ordinal);
}
