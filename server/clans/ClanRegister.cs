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

    /// <summary>After the end of a contest the last scores may still be on their way.</summary>
    public const long Counting = 5 * 60_000;
    const int KeptResults = 5;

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
            "settle" => Settle(turn, letter.Content.getText("contest")),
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
        Book(turn).objectAt("list")[id] = letter.Content["card"];
        Book(turn).objectAt("names")[id] = Plain(letter.Content["card"].getText("name"));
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

    /// <summary>Somebody who is free, or the one who was named, goes with this clan from now on.</summary>
    static Json Engage(PlaceTurn turn, Letter letter)
    {
        var asked = letter.Content;
        var free = turn.People.Villagers.All.Where(one => one.Clan == null && !Engaged(turn).has(one.Id) && one.LevelAt(turn.Now) >= asked.getInt("level"));
        var found = asked.has("who") ? free.FirstOrDefault(one => one.Id == asked.getText("who")) : free.MinBy(one => one.Fate("looks for " + letter.From, turn.Now / 86_400_000).Next());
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

    /// <summary>The first one who asks after the end has it counted, once.</summary>
    static Json Settle(PlaceTurn turn, string key)
    {
        var results = Book(turn).objectAt("results");
        if (results.has(key) || ClanContest.All(turn.Content).FirstOrDefault(one => one.Key == key) is not { } contest || turn.Now < contest.End + Counting) return Json.obj();
        var places = Json.obj();
        foreach (var (place, (id, _)) in Ranking(turn.People, contest, turn.Now).Index()) places[id] = place + 1;
        results[key] = places;
        foreach (string winner in places.keys.Take(1)) Book(turn).objectAt("cups")[winner] = Book(turn)["cups"].getInt(winner) + 1;
        while (results.count > KeptResults) results.remove(results.keys.First());
        return Json.obj();
    }

    /// <summary>Clans with anything to show for themselves, the best first.</summary>
    public static IEnumerable<(string id, long likes)> Ranking(People people, ClanContest contest, long now) =>
        people.ClanRegister["list"].members.Select(one => (id: one.Key, likes: one.Value["likes"].getLong(contest.Key)))
            .Concat(people.Villagers.Clans.Keys.Select(id => (id, likes: people.Clan(id, now).LikesIn(contest))))
            .Where(one => one.likes > 0).OrderByDescending(one => one.likes).ThenBy(one => one.id, StringComparer.Ordinal);
}
