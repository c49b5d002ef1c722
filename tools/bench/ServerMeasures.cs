/*
 * Times the server's work, partly by calling its classes directly and partly over HTTP. PriceUs
 * and Top10000Ms set up Farms on a FarmStore in this process. Batch100Ms starts a whole server on
 * a temporary folder, where Play logs in and sends batches of commands. These three return their
 * best run, as disturbances only ever make a run longer, and CommandsPerSecond is reckoned from a
 * new run of Batch100Ms.
 */
using System.Diagnostics;
using engine.core.rules;
using larkmoor.server;

namespace larkmoor.bench;

/// <summary>What the game's server takes for a batch of play, over its real door and onto a real disk.</summary>
public static class ServerMeasures
{
    const int Commands = 100, Batches = 8;

    /// <summary>A thing of which a player may have as many as he likes.</summary>
    const string Thing = "flower_pot_1";

    /// <summary>Milliseconds for one batch of a hundred commands, from sending to answer.</summary>
    public static double Batch100Ms() => Measure.InFolder(folder => Play(folder).GetAwaiter().GetResult());

    /// <summary>
    /// At 50 ms for a batch this gives 100 * 1000 / 50 = 2000.
    /// </summary>
    public static double CommandsPerSecond() => Commands * 1000 / Batch100Ms();

    /// <summary>Microseconds for the price of one item, as an open shop asks for it.</summary>
    public static double PriceUs()
    {
        using var store = new FarmStore(null);
        var farms = new Farms(store, Content.Load(WebFolder), new FeatureBook(), "salt", TimeProvider.System);
        return farms.Work(farms.Found(), turn =>
        {
            var drops = new DropRules<Reward>(turn, item => new Reward(item));
            var bed = turn.Item("garden_bed");
            var request = new DropRequest(bed.dropRoot(), "create") { producer = bed, includeRandom = false };
            const int rounds = 20_000;
            // One call is too short to be timed alone, so a run is the mean of 20,000: 40 ms in
            // all would be 2 us for a price.
            double best = double.MaxValue;
            for (int run = 0; run < 5; run++)
            {
                long start = Stopwatch.GetTimestamp();
                for (int i = 0; i < rounds; i++) Requirements<Reward>.of(turn, drops, request);
                best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMicroseconds / rounds);
            }
            return best;
        });
    }

    /// <summary>Milliseconds until the server has put together the list of the best among ten thousand players.</summary>
    public static double Top10000Ms()
    {
        using var store = new FarmStore(null);
        var content = Content.Load(WebFolder);
        // One farm is founded so that the store has parts to read; their text then fills the ten
        // thousand others, which needn't be founded one by one.
        new Farms(store, content, new FeatureBook(), "salt", TimeProvider.System).Found();
        var parts = new[] { "player", "purse", "wardrobe", "mail", "neighbours" }.SelectMany(name => store.ReadOfYoungest(name, 1).Values.Select(text => (name, text))).ToList();
        Task.WaitAll(Enumerable.Range(1, 10_000).Select(score =>
        {
            var farm = new Changes(store.NewFarm(0));
            farm.Parts.AddRange(parts);
            // The scores run from 1 to 10,000, so no two of these farms are equal in the list.
            farm.Parts.Add(("rates", $$"""{"earned_game_coins": {"ever": {{score}} } }"""));
            return store.Save(farm);
        }));
        double best = double.MaxValue;
        for (int run = 0; run < 5; run++)
        {
            var farms = new Farms(store, content, new FeatureBook(), "salt", TimeProvider.System); // one that remembers no list
            long start = Stopwatch.GetTimestamp();
            string list = farms.ReadList("top_earned_game_coins.xml")!;
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            // Split returns one piece more than there are separators: 10,000 users give 10,001
            // pieces, so 10,000 or fewer means that one is missing. The check stands outside the
            // measured time.
            if (list.Split("<user ").Length <= 10_000) throw new InvalidOperationException("Somebody is missing in the list.");
        }
        return best;
    }

    /// <summary>Places where such things can stand side by side.</summary>
    public static IEnumerable<(int X, int Y)> OpenPlaces(Turn turn)
    {
        var thing = new MapObject { Id = 0, Item = turn.Item(Thing) };
        // The places are tried only as they are asked for, so a caller has to take them while its
        // turn lasts. Nothing is put down in between: each place is checked against the farm as it
        // is.
        for (int y = -100; y < 200; y += 2)
            for (int x = -100; x < 200; x += 2)
                if (turn.CanPlace(thing, x, y, 0)) yield return (x, y);
    }

    static string WebFolder => Path.Combine(AppContext.BaseDirectory, "assets", "web");

    static async Task<double> Play(string folder)
    {
        await using var server = await GameServer.Start(new ServerSettings { DataFolder = folder, WebFolder = WebFolder });
        using var client = new HttpClient { BaseAddress = server.Address };
        var login = Json.parse(await Post("auth/login", new() { ["method"] = "device_id", ["uid"] = "bench", ["secret"] = "bench" }));
        var places = server.Farms.Work(login.getText("farm_id"), turn =>
        {
            // Enough coins that the purse doesn't end the run early.
            turn.Farm.Purse["coins"] = 1_000_000_000;
            // ToArray finishes the search inside the turn. The batches below reach up to index 7 *
            // 100 + 98 = 798, so at least 799 places are needed.
            return OpenPlaces(turn).Take(Batches * Commands).ToArray();
        });
        double best = double.MaxValue;
        for (int batch = 1; batch <= Batches; batch++)
        {
            var fields = new Dictionary<string, string>
            {
                ["server_user_id"] = login.getText("farm_id"), ["auth_key"] = login.getText("auth_key"), ["batch"] = $"1.{batch}", ["command"] = "save_game",
            };
            // These 99 commands and the request's own save_game make up the hundred.
            for (int i = 0; i < Commands - 1; i++)
            {
                fields[$"data_cmd[{i}][command]"] = "create";
                fields[$"data_cmd[{i}][className]"] = Thing;
                // Each batch has its own hundred places, as those before are built on: command 5
                // of batch 2 takes place 105.
                var (x, y) = places[(batch - 1) * Commands + i];
                fields[$"data_cmd[{i}][x]"] = x.ToString();
                fields[$"data_cmd[{i}][y]"] = y.ToString();
            }
            // The fields are filled before the clock starts; encoding them, sending and reading
            // the whole answer count.
            long start = Stopwatch.GetTimestamp();
            string answer = await Post("process", fields);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            // Post doesn't look at the status, so a refusal is recognised by its text. Otherwise a
            // quick error could pass for the best time.
            if (answer.StartsWith("<error>", StringComparison.Ordinal)) throw new InvalidOperationException(answer);
        }
        return best;

        async Task<string> Post(string path, Dictionary<string, string> fields) =>
            await (await client.PostAsync(path, new FormUrlEncodedContent(fields))).Content.ReadAsStringAsync();
    }
}
