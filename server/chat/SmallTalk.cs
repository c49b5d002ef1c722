using System.Text.RegularExpressions;

namespace larkmoor.server;

/// <summary>
/// What villagers say in a room: little, about what has happened here and about the time of the year, and an answer when one speaks to them.
/// Where players talk to each other they listen. Whoever asks is told that they live in the game.
/// </summary>
/// <param name="farms">Their neighbours.</param>
/// <param name="clan">Whose room it is; empty for everybody's.</param>
/// <param name="heard">What they have said here and elsewhere.</param>
sealed class SmallTalk(Farms farms, string clan, HeardLines heard)
{
    const long Second = 1000, Minute = 60 * Second, Day = 24 * 60 * Minute;

    /// <summary>They begin by themselves only after such a silence, and once.</summary>
    const long Silence = 6 * Minute;

    static readonly string[] seasons = ["winter", "winter", "spring", "spring", "spring", "summer", "summer", "summer", "autumn", "autumn", "autumn", "winter"];

    readonly Lock door = new();
    readonly Random chance = new();
    readonly List<(long at, Json said)> coming = [];
    readonly Dictionary<string, (long day, string who)> greeted = [];
    readonly Dictionary<string, long> spoke = [];
    long nextTopic, lastAnswer;

    Json Talk => farms.Content.Document["small_talk"];

    /// <summary>What somebody says now; mostly nothing.</summary>
    /// <param name="lastMoment">When the last word fell.</param>
    public Json? Next(long now, long lastMoment)
    {
        lock (door)
        {
            if (coming.FindIndex(one => one.at <= now) is >= 0 and var place)
            {
                var said = coming[place].said;
                coming.RemoveAt(place);
                return said;
            }
            if (nextTopic == 0 || lastMoment > nextTopic - Silence) nextTopic = Math.Max(now, lastMoment) + Silence + chance.Next(10) * Minute;
            if (now < nextTopic || coming.Count > 0) return null;
            nextTopic = now + 3 * Silence + chance.Next(60) * Minute;
            return Awake(now) is { } villager ? Write(villager, Topic(now), now) : null;
        }
    }

    /// <summary>He has just come in. Somebody notices, once a day.</summary>
    public void Greet(Speaker speaker, long now)
    {
        lock (door)
        {
            string id = speaker.Person.Id;
            if (greeted.GetValueOrDefault(id).day == now / Day || Awake(now) is not { } villager) return;
            greeted[id] = (now / Day, villager.Id);
            Later(villager, "welcome", speaker, now + chance.Next(4, 12) * Second, now);
        }
    }

    /// <summary>He has come a level further.</summary>
    public void Notice(Speaker speaker, long now)
    {
        lock (door)
        {
            if (Awake(now) is { } villager) Later(villager, "level", speaker, now + chance.Next(10, 40) * Second, now);
        }
    }

    /// <param name="listeners">How many are in the room.</param>
    public void Hear(Speaker speaker, string text, string language, int listeners, long now)
    {
        lock (door)
        {
            spoke[speaker.Person.Id] = now;
            string low = text.ToLowerInvariant();
            var called = Here(now).FirstOrDefault(one => Has(low, one.FirstName(language).ToLowerInvariant()));
            bool isAmongPlayers = listeners > 1 && spoke.Count(one => now - one.Value < 5 * Minute) > 1;
            if (called == null && (isAmongPlayers || now - lastAnswer < 15 * Second)) return;
            // Who was spoken with goes on, as one does.
            var villager = called ?? (greeted.GetValueOrDefault(speaker.Person.Id) is (_, { } who) && farms.People.Villagers.Find(who) is { } known && known.IsAwake(now) ? known : Awake(now));
            if (villager == null) return;
            lastAnswer = now;
            greeted[speaker.Person.Id] = (now / Day, villager.Id);
            string about = Talk["words"].members.FirstOrDefault(words => words.Value.Any(word => Has(low, word.asText()))).Key ?? "other";
            Later(villager, about, speaker, now + chance.Next(3, 8) * Second, now);
        }
    }

    /// <summary>A word, or the beginning of one.</summary>
    static bool Has(string text, string word) => Regex.IsMatch(text, $@"(?<!\w){Regex.Escape(word)}{(word.Length < 4 ? @"(?!\w)" : "")}");

    IEnumerable<Villager> Here(long now) => clan == "" ? farms.People.Villagers.All
        : farms.People.Clan(clan, now).Members.Select(one => farms.People.Villagers.Find(one.Id)).OfType<Villager>();

    Villager? Awake(long now)
    {
        var awake = Here(now).Where(one => one.IsAwake(now)).ToArray();
        return awake.Length == 0 ? null : awake[chance.Next(awake.Length)];
    }

    string Topic(long now)
    {
        var time = DateTimeOffset.FromUnixTimeMilliseconds(now);
        string[] topics = ["any", "any", seasons[time.Month - 1], seasons[time.Month - 1], time.Hour < 11 ? "morning" : time.Hour > 17 ? "evening" : "any"];
        return topics[chance.Next(topics.Length)];
    }

    void Later(Villager villager, string about, Speaker speaker, long at, long now) =>
        coming.Add((at, Write(villager, about, now, ("{name}", speaker.Person.FirstName), ("{level}", $"{speaker.Person.Level}"))));

    Json Write(Villager villager, string topic, long now, params (string sign, string text)[] about)
    {
        var line = heard.Pick(Talk["lines"][topic], chance, now);
        var message = Json.obj(
            ("messageType", "TEXT"), ("lang", "en_US"), ("message", ""), ("texts", Json.array(line, text => about.Aggregate(text.asText(), (said, one) => said.Replace(one.sign, one.text)))),
            ("names", villager.Names), ("line", line[0].asText()));
        new Speaker(farms.People.Find(villager.Id, now)!).Write(message);
        return message;
    }
}
