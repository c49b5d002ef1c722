/*
 * Measures how long a chat message takes to reach its listeners, and how long a farm waits for its
 * saves meanwhile. Talk starts a server, brings all guests into one room over web sockets and
 * leaves a Listen task running on each line. Then one task saves a farm while the main loop sends
 * messages at a steady beat. Each message carries the time of its sending, and the listeners
 * subtract it from the time of arrival.
 */
using System.Diagnostics;
using System.Net.WebSockets;
using System.Text;
using engine.core.rules;
using larkmoor.server;

namespace larkmoor.bench;

/// <summary>A thousand players in one room of the chat, of whom fifty say something every second, while others play on.</summary>
public sealed class ManyTalkers
{
    const int Guests = 1000, PerSecond = 50, Seconds = 12;

    /// <summary>Whoever looks at what he gets; the others only take it, so that the machine is left to the server.</summary>
    const int Attentive = 20;
    const string Room = "generalChat";

    /// <summary>
    /// Senders and listeners read the same clock, which is why the time in a message can be
    /// compared on arrival.
    /// </summary>
    readonly Stopwatch clock = Stopwatch.StartNew();
    readonly List<double> ways = [], saves = [];

    /// <summary>From saying to hearing: 99 of 100 take less.</summary>
    public double WayMs { get; }

    /// <summary>What a farm waits meanwhile for the answer to what it saves, 99 times of 100.</summary>
    public double SaveMs { get; }

    public ManyTalkers() => (WayMs, SaveMs) = Measure.InFolder(folder => Talk(folder).GetAwaiter().GetResult());

    /// <summary>
    /// Sorts the list in place and takes the value at 99 hundredths: of 600 times, index 594. An
    /// empty list would throw.
    /// </summary>
    static double Late(List<double> times)
    {
        times.Sort();
        return times[times.Count * 99 / 100];
    }

    async Task<(double, double)> Talk(string folder)
    {
        await using var server = await GameServer.Start(new ServerSettings { DataFolder = folder, WebFolder = Path.Combine(AppContext.BaseDirectory, "assets", "web") });
        // Listen reads the text of each message as a number, so other talk in the room would make
        // it fail.
        server.Chat.HasSmallTalk = false;
        using var client = new HttpClient { BaseAddress = server.Address };
        var lines = new List<ClientWebSocket>();
        int heard = 0;
        for (int i = 0; i < Guests; i++)
        {
            var login = await LogIn(client, $"talker{i}");
            server.Farms.Work(login.getText("farm_id"), static turn => turn.Farm.Purse["level"] = 10); // beginners only listen
            var line = new ClientWebSocket();
            await line.ConnectAsync(new UriBuilder(server.Address) { Scheme = "ws", Path = "socket.io/", Query = "EIO=4&transport=websocket" }.Uri, default);
            // 40 opens the socket.io connection and carries the login; 42 stands before an event
            // with its name and data.
            await Send(line, "40" + Json.obj(("server_user_id", login["farm_id"]), ("auth_key", login["auth_key"])).toText());
            await Send(line, $$"""42["joinServer",{"rooms":["{{Room}}"]}]""");
            lines.Add(line);
            bool looks = i % Attentive == 0;
            // Not awaited: it runs beside the rest until its line is closed.
            _ = Task.Run(() => Listen(line, looks, () => Interlocked.Increment(ref heard)));
        }

        var farm = await LogIn(client, "farmer");
        var end = clock.Elapsed + TimeSpan.FromSeconds(Seconds);
        var playing = Task.Run(async () =>
        {
            for (int batch = 1; clock.Elapsed < end; batch++)
            {
                var start = clock.Elapsed;
                await client.PostAsync("process", new FormUrlEncodedContent(new Dictionary<string, string>
                {
                    ["server_user_id"] = farm.getText("farm_id"), ["auth_key"] = farm.getText("auth_key"), ["batch"] = $"1.{batch}", ["command"] = "save_game",
                }));
                // Needs no lock, because this task alone adds to the list, and it is read after
                // the task has ended.
                saves.Add((clock.Elapsed - start).TotalMilliseconds);
                await Task.Delay(100);
            }
        });
        using (var beat = new PeriodicTimer(TimeSpan.FromSeconds(1.0 / PerSecond)))
            for (int i = 0; clock.Elapsed < end; i++)
            {
                await beat.WaitForNextTickAsync();
                // The message is nothing but the ticks of the clock. At fifty a second for twelve
                // seconds about 600 are sent, so the guests take turns and none speaks twice.
                await Send(lines[i % Guests], $$"""42["messageSendToServer",{"room":"{{Room}}","message":"{{clock.Elapsed.Ticks}}","messageType":"TEXT","lang":"en_US"}]""");
            }
        await playing;
        // Gives the last messages time to arrive before they are counted.
        await Task.Delay(1000);
        // Every twentieth guest looks, which makes 50 listeners, and 600 messages to each are
        // 30,000. Fewer than 27,000 would mean that the times describe a chat that did not keep
        // up.
        if (heard < Guests / Attentive * PerSecond * Seconds * 0.9) throw new InvalidOperationException($"Only {heard} messages have arrived.");
        foreach (var line in lines) line.Dispose();
        return (Late(ways), Late(saves));
    }

    static async Task<Json> LogIn(HttpClient client, string name)
    {
        var form = new FormUrlEncodedContent(new Dictionary<string, string> { ["method"] = "device_id", ["uid"] = name, ["secret"] = name });
        return Json.parse(await (await client.PostAsync("auth/login", form)).Content.ReadAsStringAsync());
    }

    static Task Send(ClientWebSocket line, string packet) => line.SendAsync(Encoding.UTF8.GetBytes(packet), WebSocketMessageType.Text, true, default);

    async Task Listen(ClientWebSocket line, bool looks, Action hear)
    {
        byte[] part = new byte[64 * 1024];
        int length = 0;
        while (line.State == WebSocketState.Open)
        {
            var received = await line.ReceiveAsync(part.AsMemory(length), default);
            // A message may come in several pieces; they are gathered in the buffer, which has to
            // hold all of it, until the last one is there.
            length += received.Count;
            if (!received.EndOfMessage) continue;
            // Taken before decoding, so that the listener's own work does not count as delay.
            var now = clock.Elapsed;
            // A guest who does not look still decodes packets under five bytes, because the ping
            // "2" is among them and has to be answered with "3" to keep the line open.
            string packet = looks || length < 5 ? Encoding.UTF8.GetString(part, 0, length) : "";
            length = 0;
            if (packet == "2") await Send(line, "3");
            if (!packet.StartsWith("42[\"messageSendFromServer\"", StringComparison.Ordinal)) continue;
            // Without its "42" the packet is an array of name and content. The content's data is
            // Base64 around a second JSON text, which holds the message.
            var message = Json.parse(Encoding.UTF8.GetString(Convert.FromBase64String(Json.parse(packet[2..])[1].getText("data"))));
            lock (ways) ways.Add((now - TimeSpan.FromTicks(long.Parse(message.getText("message")))).TotalMilliseconds);
            hear();
        }
    }
}
