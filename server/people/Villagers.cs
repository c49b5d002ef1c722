using System.Text;

namespace larkmoor.server;

/// <summary>The people of the coast, made from the seed and the names in the content.</summary>
public sealed class Villagers
{
    /// <summary>The number of the first one. Farms of players begin far above.</summary>
    const int First = 101;

    readonly Dictionary<string, Villager> byId;

    /// <param name="settings">"villagers" of the configuration.</param>
    /// <param name="began">The moment at which the first player came: since then everybody's farm grows.</param>
    internal Villagers(Json settings, long began)
    {
        Began = began;
        int seed = settings.getInt("seed");
        var chance = new Random(seed);
        Queue<int> womensFaces = new(Faces.Of(true)), mensFaces = new(Faces.Of(false));
        string[] crafts = [.. settings["crafts"].keys];
        Settled = Settle(settings, First);
        All = [.. Settled, .. Settle(settings["newcomers"], First + Settled.Count)];
        byId = All.ToDictionary(one => one.Id);
        var people = Settled.OrderBy(one => one.Fate("clan", 0).Next()).ToList();
        // Each clan has some from the beginning; others belong to it as soon as they are old enough.
        var founders = settings["clans"].members.ToDictionary(clan => clan.Key, clan => Take(VillagersClan.Faithful, one => one.LevelAt(began) >= clan.Value.getInt("level")));
        Clans = settings["clans"].members.ToDictionary(
            clan => clan.Key, clan => new VillagersClan(clan.Key, clan.Value, [.. founders[clan.Key], .. Take(clan.Value.getInt("members") - VillagersClan.Faithful, _ => true)]));

        Villager[] Settle(Json names, int first)
        {
            Queue<Json> women = Shuffled(names["women"]), men = Shuffled(names["men"]), families = Shuffled(names["families"]);
            return [.. Enumerable.Range(0, Math.Min(families.Count, settings.getInt("count"))).Select(i =>
            {
                bool isFemale = i % 2 == 0;
                return new Villager(
                    first + i, seed, began, (isFemale ? women : men).Dequeue(), families.Dequeue(), isFemale, (isFemale ? womensFaces : mensFaces).Dequeue(), crafts[i % crafts.Length]);
            })];
        }

        Villager[] Take(int count, Func<Villager, bool> fits)
        {
            Villager[] taken = [.. people.Where(fits).Take(count)];
            people.RemoveAll(taken.Contains);
            return taken;
        }

        Queue<Json> Shuffled(Json names)
        {
            var all = names.ToArray();
            chance.Shuffle(all);
            return new(all);
        }
    }

    public long Began { get; }
    public IReadOnlyList<Villager> All { get; }

    /// <summary>They were here before anybody else, have founded the clans, and call on new neighbours. Who came later is free for the clans of players.</summary>
    public IReadOnlyList<Villager> Settled { get; }

    /// <summary>Those that were there before any player came, by their ids.</summary>
    public IReadOnlyDictionary<string, VillagersClan> Clans { get; }

    /// <summary>Null for everybody else.</summary>
    public Villager? Find(string id) => byId.GetValueOrDefault(id);

    /// <summary>The same on every machine and in every run.</summary>
    internal static int Hash(string text)
    {
        uint hash = 2166136261;
        foreach (byte letter in Encoding.UTF8.GetBytes(text)) hash = (hash ^ letter) * 16777619;
        return (int)(hash ^ hash >> 15);
    }
}
