namespace larkmoor.server;

/// <summary>A clan of villagers. As with them, nothing of it is stored but what players do in it.</summary>
public sealed class VillagersClan
{
    /// <summary>The first ones hold it together and never leave.</summary>
    internal const int Faithful = 2;

    /// <param name="id">Its id among clans.</param>
    /// <param name="settings">Its name, emblem and rules, as the content has them.</param>
    /// <param name="people">Who belongs to it, its owner first.</param>
    internal VillagersClan(string id, Json settings, IReadOnlyList<Villager> people)
    {
        (Id, Settings, People) = (id, settings, people);
        foreach (var one in people) one.Clan = this;
    }

    public string Id { get; }
    public Json Settings { get; }
    public IReadOnlyList<Villager> People { get; }

    public ClanRole RoleOf(Villager one) => one == People[0] ? ClanRole.Owner : People.Count > 1 && one == People[1] ? ClanRole.Officer : ClanRole.Member;

    /// <summary>Now and then somebody stays away for a week. Beginners haven't come yet.</summary>
    public bool IsAway(Villager one, long now) => IsTooYoung(one, now) || (People.Skip(Faithful).Contains(one) && one.Fate("away from the clan", now / Calendar.Week).Next(7) == 0);

    bool IsTooYoung(Villager one, long now) => one.LevelAt(now) < Settings.getInt("level");

    /// <summary>He misses the others, and asks to be let in again.</summary>
    public bool IsAsking(Villager one, long now) => IsAway(one, now) && !IsTooYoung(one, now) && now > BeginOfAsking(now);

    /// <summary>All of them ask in the second half of the week.</summary>
    internal static long BeginOfAsking(long now) => EndOfAsking(now) - Calendar.Week / 2;
    internal static long EndOfAsking(long now) => (now / Calendar.Week + 1) * Calendar.Week;

    /// <summary>What they have put into a skill by now.</summary>
    public int PointsOf(string skill, long began, long now) =>
        Settings["points"].getInt(skill) + (int)(Math.Max(now - began, 0) / Calendar.Day * People.Count / Math.Max(Settings["points"].count, 1) / 2);
}
