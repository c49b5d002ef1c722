using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace larkmoor.server;

/// <summary>
/// One connection that speaks socket.io over a websocket. Events go both ways, each with one document. Whoever doesn't answer, and whoever
/// reads slower than others talk, is let go.
/// </summary>
sealed class SocketLine(WebSocket socket)
{
    public const int PingInterval = 25_000, PingTimeout = 20_000;
    const int LongestPacket = 16 * 1024, MostWaiting = 2000, MostBytes = 4 << 20, Greeting = 10_000;

    // The first sign of a packet tells its kind; messages have a second one.
    const char Close = '1', Ping = '2', Pong = '3';
    const string Connect = "40", Disconnect = "41", Event = "42", Refusal = "44";

    readonly Channel<byte[]> outbox = Channel.CreateBounded<byte[]>(new BoundedChannelOptions(MostWaiting) { SingleReader = true });
    readonly CancellationTokenSource end = new();
    long waitingBytes;
    long lastPing = Environment.TickCount64, lastPong = Environment.TickCount64;

    public string Id { get; } = Guid.NewGuid().ToString("n");

    /// <summary>An event as it travels, once for all who get it.</summary>
    public static byte[] Pack(string name, Json data) => Encoding.UTF8.GetBytes($"{Event}[{((Json)name).toText()},{data.toText()}]");

    public void Send(byte[] packet)
    {
        if (Interlocked.Add(ref waitingBytes, packet.Length) > MostBytes || !outbox.Writer.TryWrite(packet)) End();
    }

    public void Send(string name, Json data) => Send(Pack(name, data));

    public void End()
    {
        try
        {
            end.Cancel();
        }
        catch (ObjectDisposedException)
        {
            // It has ended by itself.
        }
    }

    /// <summary>To be called now and then: asks whether somebody is still there.</summary>
    public void LookAfter()
    {
        long now = Environment.TickCount64;
        if (now - Volatile.Read(ref lastPong) > PingInterval + PingTimeout)
        {
            End();
        }
        else if (now - lastPing >= PingInterval)
        {
            lastPing = now;
            Send([(byte)Ping]);
        }
    }

    /// <summary>Ends with the connection.</summary>
    /// <param name="enter">Hears what the other one brings to prove himself. A text refuses him.</param>
    /// <param name="hear">Hears his events.</param>
    public async Task Run(Func<Json, Task<string?>> enter, Func<string, Json, Task> hear, CancellationToken stop)
    {
        using var both = CancellationTokenSource.CreateLinkedTokenSource(stop, end.Token);
        var writing = Write(both.Token);
        try
        {
            Send(Encoding.UTF8.GetBytes("0" + Json.obj(
                ("sid", Id), ("upgrades", Json.array()), ("pingInterval", PingInterval), ("pingTimeout", PingTimeout), ("maxPayload", LongestPacket)).toText()));
            end.CancelAfter(Greeting);
            while (await Read(both.Token) is { Length: > 0 } packet && packet[0] != Close && !packet.StartsWith(Disconnect, StringComparison.Ordinal))
            {
                Volatile.Write(ref lastPong, Environment.TickCount64);
                if (packet[0] == Ping) Send(Encoding.UTF8.GetBytes(Pong + packet[1..])); // older clients ask, too
                else if (packet.StartsWith(Connect + "/", StringComparison.Ordinal)) Refuse(packet[2..].Split(',', '{')[0], "Invalid namespace");
                else if (packet.StartsWith(Connect, StringComparison.Ordinal)) await Greet(packet[2..], enter);
                else if (packet.StartsWith(Event, StringComparison.Ordinal)) await Hear(packet, hear);
            }
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or System.Text.Json.JsonException)
        {
            // Gone, or not worth listening to.
        }
        finally
        {
            outbox.Writer.TryComplete();
            End();
            await writing.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            end.Dispose();
        }
    }

    async Task Greet(string proof, Func<Json, Task<string?>> enter)
    {
        if (await enter(proof == "" ? Json.obj() : Json.parse(proof)) is { } refusal)
        {
            Refuse("", refusal);
            return;
        }
        end.CancelAfter(Timeout.Infinite);
        Send(Encoding.UTF8.GetBytes(Connect + Json.obj(("sid", Id)).toText()));
    }

    void Refuse(string place, string why) => Send(Encoding.UTF8.GetBytes($"{Refusal}{(place == "" ? "" : place + ",")}{Json.obj(("message", why)).toText()}"));

    async Task Hear(string packet, Func<string, Json, Task> hear)
    {
        int from = packet.IndexOf('[');
        if (from < 0) return;
        var said = Json.parse(packet[from..]);
        await hear(said[0].asText(), said[1]);
        if (from > Event.Length) Send(Encoding.UTF8.GetBytes($"43{packet[Event.Length..from]}[]")); // he wants to know that it was heard
    }

    async Task Write(CancellationToken stop)
    {
        try
        {
            await foreach (byte[] packet in outbox.Reader.ReadAllAsync(stop))
            {
                await socket.SendAsync(packet, WebSocketMessageType.Text, true, stop);
                Interlocked.Add(ref waitingBytes, -packet.Length);
            }
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException)
        {
            End();
        }
    }

    /// <summary>One packet; null when the other one has closed the line.</summary>
    async Task<string?> Read(CancellationToken stop)
    {
        byte[] part = new byte[2048];
        int length = 0;
        while (true)
        {
            var received = await socket.ReceiveAsync(part.AsMemory(length), stop);
            if (received.MessageType == WebSocketMessageType.Close) return null;
            length += received.Count;
            if (received.EndOfMessage) return Encoding.UTF8.GetString(part, 0, length);
            if (length >= LongestPacket) return null;
            if (length == part.Length) Array.Resize(ref part, length * 2);
        }
    }
}
