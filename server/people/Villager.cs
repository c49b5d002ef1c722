namespace larkmoor.server;

/// <summary>
/// Somebody who lives on another farm of this coast. Nothing of him is stored: who he is follows from his number, and what he does from
/// the moment at which one asks, so that everybody who asks hears the same.
/// </summary>
public sealed class Villager
{
    const long Minute = 60_000, Hour = 60 * Minute, Day = 24 * Hour;
    const int HighestLevel = 30;

    /// <summary>What he earns for his clan in a day.</summary>
    const int ClanWork = 4;

    static readonly (int from, int to)[] wakingHours = [(4, 20), (6, 22), (7, 23), (10, 25)];

    readonly Json first, last;
    readonly int seed;
    readonly (int from, int to) awake;
    readonly double headStart, talent;
    Json? names;
    readonly long began;

    internal Villager(int number, int seed, long began, Json first, Json last, bool isFemale, int face, string craft)
    {
        (Id, this.seed, this.began, this.first, this.last, IsFemale, Craft) = ($"{number}", seed, began, first, last, isFemale, craft);
        Photo = Faces.Address(face);
        var fate = Fate("birth", 0);
        awake = wakingHours[fate.Next(wakingHours.Length)];
        headStart = fate.NextDouble() * fate.NextDouble() * 60;
        talent = 2.4 + fate.NextDouble() * 1.6;
    }

    /// <summary>His farm's id, and the short number by which players find him. Those of players are longer.</summary>
    public string Id { get; }
    public bool IsFemale { get; }
    public string Photo { get; }

    /// <summary>What his farm is known for, a name of "crafts" in the content. His gifts and wishes have to do with it.</summary>
    public string Craft { get; }

    /// <summary>The clan that he has been in since anybody can remember; null for who goes his own ways.</summary>
    public VillagersClan? Clan { get; internal set; }

    public string FirstName(string language) => Spoken.In(first, language).asText();
    public string LastName(string language) => Spoken.In(last, language).asText();

    /// <summary>First and last name in each language, in the order of <see cref="Languages.all"/>: for those whose language nobody knows.</summary>
    public Json Names => names ??= Json.array(Languages.all, language => Json.array(FirstName(language), LastName(language)));

    // ---- by the moment ----

    /// <summary>Weeks for which he has worked on his farm.</summary>
    public double AgeAt(long now) => headStart + (double)Math.Max(now - began, 0) / (7 * Day);

    public int LevelAt(long now) => (int)Math.Min(1 + talent * Math.Sqrt(AgeAt(now)), HighestLevel);

    public bool IsAwake(long now)
    {
        double hour = now % Day / (double)Hour;
        return (hour >= awake.from && hour < awake.to) || hour + 24 < awake.to;
    }

    /// <summary>The first moment from this one on at which he is up and about.</summary>
    public long WhenAwake(long from)
    {
        if (IsAwake(from)) return from;
        long morning = from / Day * Day + awake.from * Hour;
        return (morning < from ? morning + Day : morning) + Minute * Fate("morning", from / Day).Next(1, 40);
    }

    /// <summary>Whatever has to be left to chance, and still come out the same for everybody who asks.</summary>
    /// <param name="what">What it is about: "clan chat", "gift for 1000001".</param>
    /// <param name="when">The day, the contest, or 0 for something that holds for ever.</param>
    public Random Fate(string what, long when) => new(Villagers.Hash($"{seed}/{Id}/{what}/{when}"));

    /// <summary>When in a day (since 1970) he does something that he does so often a day on average. In order, and only while he is awake.</summary>
    public IReadOnlyList<long> Moments(string what, long day, double perDay)
    {
        var fate = Fate(what, day);
        int count = (int)(perDay * 2 * fate.NextDouble() + fate.NextDouble());
        return [.. Enumerable.Range(0, count).Select(_ => day * Day + (long)((awake.from + fate.NextDouble() * (awake.to - awake.from)) * Hour)).Order()];
    }

    /// <summary>How often he did it between two moments: for scores and contests.</summary>
    public int Count(string what, long from, long to, double perDay)
    {
        int count = 0;
        for (long day = from / Day - 1; day <= to / Day; day++) // who stays up late is still at yesterday's
            count += Moments(what, day, perDay).Count(moment => moment > from && moment <= to);
        return count;
    }

    /// <summary>What he has done for clans so far. It only grows.</summary>
    public int ClanScore(long now) =>
        ClanWork * (int)(headStart * 7 + Math.Max(now / Day - began / Day, 0)) + Math.Min(ClanScoreBetween(now / Day * Day, now), ClanWork);

    /// <summary>What he does for his clan in a contest.</summary>
    public int ScoreIn(ClanContest contest, long from, long to) =>
        contest.Counts == features.Unions.Score ? ClanScoreBetween(from, to) : Count("gains " + contest.Counts, from, to, contest.ADay);

    public int ClanScoreBetween(long from, long to) => Count("clan score", from, to, ClanWork);
}
