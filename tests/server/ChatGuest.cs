using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text;
using larkmoor.server;

namespace larkmoor.tests;

/// <summary>A player in the chat, whose program says and hears no more than a test wants.</summary>
public sealed class ChatGuest : IDisposable
{
    public const string General = "generalChat";

    private readonly ClientWebSocket line = new();
    private readonly ConcurrentQueue<Json> heard = [];

    private volatile bool isDeaf;

    private ChatGuest(string farm, string key) => (Farm, Key) = (farm, key);

    public string Farm { get; }
    public string Key { get; }

    /// <summary>What he was told at the door.</summary>
    public Json Entered { get; private set; } = Json.obj();

    public static async Task<(string farm, string key)> LogIn(GameServer server, string name)
    {
        using var client = new HttpClient();
        var login = new Dictionary<string, string> { ["method"] = "device_id", ["uid"] = name, ["secret"] = "secret", ["payment_platform"] = "_AN_" };
        var answer = Json.parse(await (await client.PostAsync(new Uri(server.Address, "auth/login"), new FormUrlEncodedContent(login))).Content.ReadAsStringAsync());
        return (answer.getText("farm_id"), answer.getText("auth_key"));
    }

    /// <summary>Comes in, and is in his rooms when this is over. Beginners may only listen, so he is none.</summary>
    public static async Task<ChatGuest> Enter(GameServer server, string name, params string[] rooms)
    {
        const int talksFrom = 5;
        var (farm, key) = await LogIn(server, name);
        server.Farms.Work(farm, turn => turn.Farm.Purse["level"] = Math.Max(turn.level, talksFrom));
        var guest = new ChatGuest(farm, key);
        await guest.line.ConnectAsync(new UriBuilder(server.Address) { Scheme = "ws", Path = "socket.io/", Query = "EIO=4&transport=websocket" }.Uri, default);
        _ = Task.Run(guest.Listen);
        await guest.Send("40" + Json.obj(("server_user_id", farm), ("auth_key", key)).toText());
        await guest.Emit("joinServer", ("rooms", Json.array(rooms.Prepend(General), room => room).toText()));
        guest.Entered = guest.Hear("meJoinRoom");
        return guest;
    }

    /// <summary>An event's data is a document in a wrapping that no transport spoils.</summary>
    public static Json Decode(Json data) => Json.parse(Encoding.UTF8.GetString(Convert.FromBase64String(data.getText("data"))));

    public Task Emit(string name, params (string, Json)[] data) => Send("42" + Json.array([name, Json.obj(data)], one => one).toText());

    public Task Say(string text, string room = General, string type = "TEXT") =>
        Emit("messageSendToServer", ("room", room), ("message", text), ("messageType", type), ("lang", "en_US"));

    /// <summary>Has the server say something back until it has had enough, and doesn't listen.</summary>
    /// <returns>The length of all that he said.</returns>
    public async Task<long> Shout(string text)
    {
        isDeaf = true;
        long said = 0;
        try
        {
            for (; said < 200_000_000; said += text.Length) await Send("2" + text);
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or IOException)
        {
            // He was hung up on, in the middle of a word or between two.
        }
        return said;
    }

    /// <summary>Everything that he has said has been heard by now, whether or not anybody liked it.</summary>
    public async Task Settle()
    {
        await Emit("joinRoom", ("room", General));
        Hear("meJoinRoom");
    }

    /// <summary>Waits for the next event of that name, and forgets what came before.</summary>
    public Json Hear(string name)
    {
        Json? found = null;
        Assert.True(Patience.Until(() =>
        {
            while (found is null && heard.TryDequeue(out var one)) found = one[0].asText() == name ? one[1] : null;
            return found != null;
        }, static () => { }), $"{Farm} has heard no {name}");
        return found!;
    }

    /// <summary>What somebody says next.</summary>
    public Json HearMessage() => Decode(Hear("messageSendFromServer"));

    /// <summary>The names of all events that nobody has asked for yet.</summary>
    public string[] Heard => [.. heard.Select(one => one[0].asText())];

    public void Dispose() => line.Dispose();

    private Task Send(string packet) => line.SendAsync(Encoding.UTF8.GetBytes(packet), WebSocketMessageType.Text, true, default);

    private async Task Listen()
    {
        byte[] part = new byte[100_000];
        while (line.State == WebSocketState.Open && !isDeaf)
        {
            int length = 0;
            ValueWebSocketReceiveResult received;
            do
            {
                received = await line.ReceiveAsync(part.AsMemory(length), default);
                length += received.Count;
            } while (!received.EndOfMessage);
            string packet = Encoding.UTF8.GetString(part, 0, length);
            if (packet == "2") await Send("3");
            else if (packet.StartsWith("42", StringComparison.Ordinal)) heard.Enqueue(Json.parse(packet[2..]));
        }
    }
}
