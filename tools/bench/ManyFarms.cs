/*
 * Puts load on a real server through many players in the same process and measures throughput and
 * waiting times. Play lets busy players save without pause while quiet ones save now and then on
 * threads of their own; PlayAtEase gives all players the same calm rhythm. Both start a server in
 * a folder of their own, find free places on a new farm and let each Player join with pots to
 * move. A Player holds one connection and one buffer, so it must have its answer before it sends
 * again.
 */
using System.Diagnostics;
using System.Net.Sockets;
using System.Text;
using engine.core.rules;
using larkmoor.server;

namespace larkmoor.bench;

/// <summary>A thousand farms that save without pause, and some beside them that play quietly.</summary>
public sealed class ManyFarms
{
    /// <summary>
    /// A save moves ten pots, so a player needs twenty places: ten to stand on and ten to go to.
    /// </summary>
    const int Farms = 1000, Quiet = 50, Moves = 10;
    const string Thing = "flower_pot_1";
    static readonly TimeSpan Warming = TimeSpan.FromSeconds(3), Time = TimeSpan.FromSeconds(8), Pause = TimeSpan.FromSeconds(2);

    /// <summary>All that the thousand do, in commands.</summary>
    public double PerSecond { get; }

    /// <summary>The same in a second of one core, for a machine that does other things as well. The players' own work is part of it.</summary>
    public double PerCoreSecond { get; }

    /// <summary>From sending to answer, for the quiet ones: 99 of 100 are quicker.</summary>
    public double QuietMs { get; }

    /// <summary>
    /// A constructor cannot await, so it blocks here until the whole run is over.
    /// </summary>
    public ManyFarms() => (PerSecond, PerCoreSecond, QuietMs) = Measure.InFolder(folder => Play(folder).GetAwaiter().GetResult());

    /// <summary>Players who save every five seconds, as people at play do: the milliseconds in which 99 of 100 have their answer, and the megabytes that one needs.</summary>
    public static (double Ms, double Megabytes) AtEase(int count) => Measure.InFolder(folder => PlayAtEase(folder, count).GetAwaiter().GetResult());

    static async Task<(double, double)> PlayAtEase(string folder, int count)
    {
        await using var server = await GameServer.Start(new ServerSettings { DataFolder = folder, WebFolder = Path.Combine(AppContext.BaseDirectory, "assets", "web") });
        var places = server.Farms.Work(server.Farms.Found(), turn => ServerMeasures.OpenPlaces(turn).Take(2 * Moves).ToArray());
        // Taken once the server stands but before the players join, so that the difference below
        // is theirs. It holds their own side as well as the server's, since both live in this
        // process.
        long before = GC.GetTotalMemory(forceFullCollection: true);
        var players = new List<Player>();
        for (int i = 0; i < count; i++) players.Add(await Player.Join(server, $"ease{i}", places));
        var (pause, clock, times) = (TimeSpan.FromSeconds(5), Stopwatch.StartNew(), new List<double>());
        await Task.WhenAll(players.Select((player, place) => Task.Run(async () =>
        {
            // Spreads the starts evenly over the pause: of 100 players, number 20 begins after one
            // second. Otherwise all would save at the same moment.
            await Task.Delay(pause * place / count);
            for (int save = 0; save < 6; save++)
            {
                var start = clock.Elapsed;
                await player.Save();
                // The first save is left out as warming up, which leaves five for each player. The
                // list is shared by all tasks, hence the lock.
                if (save > 0) lock (times) times.Add((clock.Elapsed - start).TotalMilliseconds);
                await Task.Delay(pause);
            }
        })));
        // Has to come before the players are disposed, or their share would already be gone.
        double megabytes = (GC.GetTotalMemory(forceFullCollection: true) - before) / 1e6 / count;
        foreach (var player in players) player.Dispose();
        times.Sort();
        // With 100 players there are 500 times, and index 495 has 495 quicker or equal ones before
        // it.
        return (times[times.Count * 99 / 100], megabytes);
    }

    static async Task<(double, double, double)> Play(string folder)
    {
        await using var server = await GameServer.Start(new ServerSettings { DataFolder = folder, WebFolder = Path.Combine(AppContext.BaseDirectory, "assets", "web") });
        var places = server.Farms.Work(server.Farms.Found(), turn => ServerMeasures.OpenPlaces(turn).Take(2 * Moves).ToArray()); // on every new farm
        var players = new List<Player>();
        // The first fifty are the quiet ones, and the thousand after them the busy ones; Skip and
        // Take below rely on this order.
        for (int i = 0; i < Quiet + Farms; i++) players.Add(await Player.Join(server, $"bench{i}", places));

        var clock = Stopwatch.StartNew();
        var end = Warming + Time;
        long played = 0;
        var times = new List<double>();
        var all = players.Skip(Quiet).Select(player => Task.Run(async () =>
        {
            while (clock.Elapsed < end)
            {
                await player.Save();
                // Counts a save by its ten moves, and only if its answer came between the third
                // and the eleventh second. Many tasks add to the sum at once, so it needs
                // Interlocked.
                if (clock.Elapsed > Warming && clock.Elapsed < end) Interlocked.Add(ref played, Moves);
            }
        })).ToList();
        // Measures the processor time of this process over about the same eight seconds in which
        // moves are counted.
        var work = Task.Run(async () =>
        {
            await Task.Delay(Warming);
            var before = Environment.CpuUsage.TotalTime;
            await Task.Delay(Time);
            return Environment.CpuUsage.TotalTime - before;
        });
        // Each on a thread of its own, so that they wait for the server and not for the other players.
        var quiet = players.Take(Quiet).Select(player => new Thread(() =>
        {
            while (clock.Elapsed < end)
            {
                Thread.Sleep(Pause);
                var start = clock.Elapsed;
                player.SaveAlone();
                // Saves begun while warming up are made all the same but not counted.
                if (start < Warming) continue;
                lock (times) times.Add((clock.Elapsed - start).TotalMilliseconds);
            }
        })).ToList();
        quiet.ForEach(thread => thread.Start());
        await Task.WhenAll(all);
        quiet.ForEach(thread => thread.Join());
        foreach (var player in players) player.Dispose();
        times.Sort();
        // 80,000 moves in eight seconds are 10,000 a second; had they cost 20 seconds of processor
        // time, they would be 4,000 per second of one core.
        return (played / Time.TotalSeconds, played / (await work).TotalSeconds, times[times.Count * 99 / 100]);
    }

    /// <summary>Moves its pots to and fro. It speaks over a plain socket, so that the machine is left to the server.</summary>
    sealed class Player(string head, string[] pots, (int X, int Y)[] places, Socket line) : IDisposable
    {
        const string Length = "Content-Length: ";
        /// <summary>
        /// Used again for each answer, so a whole one has to fit in, head included.
        /// </summary>
        readonly byte[] answer = new byte[16_384];
        int batch;

        /// <summary>
        /// Logs in over HTTP, then opens the plain connection that all saves go through. The pots
        /// are put straight into the farm on the server, and their numbers are kept for the
        /// commands.
        /// </summary>
        public static async Task<Player> Join(GameServer server, string name, (int X, int Y)[] places)
        {
            using var client = new HttpClient { BaseAddress = server.Address };
            var form = new FormUrlEncodedContent(new Dictionary<string, string> { ["method"] = "device_id", ["uid"] = name, ["secret"] = name });
            var login = Json.parse(await (await client.PostAsync("auth/login", form)).Content.ReadAsStringAsync());
            string farm = login.getText("farm_id");
            var line = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            await line.ConnectAsync(server.Address.Host, server.Address.Port);
            return server.Farms.Work(farm, turn =>
            {
                var pots = new string[Moves];
                for (int i = 0; i < Moves; i++)
                {
                    var pot = new MapObject { Id = turn.Farm.NextObjectId(), Item = turn.Item(Thing), X = places[i].X, Y = places[i].Y };
                    turn.Farm.Map.Add(pot);
                    pots[i] = $"{pot.Id}";
                }
                return new Player($"command=save_game&server_user_id={farm}&auth_key={login.getText("auth_key")}", pots, places, line);
            });
        }

        public async Task Save()
        {
            await line.SendAsync(Request());
            int length = 0;
            while (!IsWhole(length += await line.ReceiveAsync(answer.AsMemory(length))))
            {
            }
        }

        /// <summary>
        /// The same as Save, but it blocks its thread, so the time measured does not depend on a
        /// free thread in the pool.
        /// </summary>
        public void SaveAlone()
        {
            line.Send(Request());
            int length = 0;
            while (!IsWhole(length += line.Receive(answer.AsSpan(length))))
            {
            }
        }

        byte[] Request()
        {
            var text = new StringBuilder(head).Append($"&batch=1.{++batch}");
            for (int i = 0; i < Moves; i++)
            {
                // Odd batches go to places 10 to 19, even ones back to 0 to 9. The pots start on
                // the first ten, so each batch finds its goals empty. The remainder matters only
                // where fewer than twenty places were found.
                var (x, y) = places[(i + batch % 2 * Moves) % places.Length];
                text.Append($"&data_cmd[{i}][command]=move&data_cmd[{i}][itemID]={pots[i]}&data_cmd[{i}][x]={x}&data_cmd[{i}][y]={y}");
            }
            // Content-Length counts characters, which equals the bytes sent only as long as the
            // text is pure ASCII.
            return Encoding.ASCII.GetBytes($"POST /process HTTP/1.1\r\nHost: bench\r\nContent-Type: application/x-www-form-urlencoded\r\nContent-Length: {text.Length}\r\n\r\n{text}");
        }

        /// <summary>
        /// Tells whether the buffer holds exactly one full answer. If the head takes 100 bytes and
        /// announces 20, that is so at 120. While the empty line after the head has not come,
        /// IndexOf gives -1 and body is 3, so the length is not looked for yet. An error in the
        /// answer throws, so that refused saves do not pass for quick ones.
        /// </summary>
        bool IsWhole(int length)
        {
            string so = Encoding.ASCII.GetString(answer, 0, length);
            if (length == 0 || so.Contains("<error>")) throw new InvalidOperationException(so);
            int body = so.IndexOf("\r\n\r\n", StringComparison.Ordinal) + 4, at = so.IndexOf(Length, StringComparison.Ordinal);
            return body > 4 && length == body + int.Parse(so[(at + Length.Length)..so.IndexOf('\r', at)]);
        }

        public void Dispose() => line.Dispose();
    }
}
