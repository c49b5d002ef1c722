namespace larkmoor.server.features;

/// <summary>
/// Some nights there is a storm, the same for the whole coast. In the morning something lies on the beach: nobody announces it, and it
/// waits until somebody comes by.
/// </summary>
public sealed class Storms : Feature
{
    const string Name = "storms", Seen = "storm_seen";

    public override void Fill(FeatureBook book)
    {
        book.Begin += turn => turn.Farm.Player[Seen] = turn.Now;
        book.CatchUp += Wash;
    }

    static void Wash(Turn turn)
    {
        var settings = turn.Content.Settings[Name];
        long today = Calendar.DayOf(turn.Now);
        if (!settings.isObject || turn.Farm.Location != 0 || turn.level < settings.getInt("from_level")) return;
        long seen = Calendar.DayOf(turn.Farm.Player.getLong(Seen, turn.Now));
        turn.Farm.Player[Seen] = turn.Now;
        // Of several the last one has tidied up after the others.
        for (long day = today; day > Math.Max(seen, today - 30); day--)
        {
            var weather = new Random((int)day);
            if (weather.NextDouble() >= settings.getDouble("share")) continue;
            Lay(turn, settings, settings["brings"][weather.Next(settings["brings"].count)].asText().Split(','), weather);
            return;
        }
    }

    static void Lay(Turn turn, Json settings, string[] things, Random weather)
    {
        var lying = turn.Farm.Map.On(0).Select(it => (it.X, it.Y)).ToHashSet();
        var free = settings["beach"].Select(place => place.asText().Split(':').Select(int.Parse).ToArray()).Where(place => !lying.Contains((place[0], place[1]))).ToArray();
        weather.Shuffle(free);
        int room = settings.getInt("most") - (settings["beach"].count - free.Length);
        foreach (var (thing, place) in things.Take(Math.Max(room, 0)).Zip(free)) turn.Lay(turn.Item(thing), 0, new(place[0], place[1]));
    }
}
