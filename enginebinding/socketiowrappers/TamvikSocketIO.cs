using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace tamvikwrapper.socketiowrappers;

/// <summary>
/// A socket.io client over a websocket. It connects again whenever the line is down, until it is closed, and rests while the
/// program sleeps. All listeners are called between two frames. Who is logged in shows his key when he joins, and never in the address.
/// </summary>
/// <remarks>SocketIOClient from NuGet doesn't notice a line that was closed in good order, and goes on connecting after it was disposed of.</remarks>
public sealed class TamvikSocketIO : ISocketIO
{
    private const string OPENED = "open", CLOSED = "close";

    // The first sign of a packet tells its kind; messages have a second one.
    private const char GREETING = '0', END = '1', PING = '2', PONG = '3';
    private const string JOIN = "40", LEAVE = "41", EVENT = "42", REFUSAL = "44";

    private static readonly TimeSpan RECONNECT_TIME = TimeSpan.FromSeconds(5), PING_INTERVAL = TimeSpan.FromSeconds(25), PING_TIMEOUT = TimeSpan.FromSeconds(60);

    private readonly Dictionary<string, List<Action<string, string>>> _listeners = [];
    private readonly string _name;
    private string _url = "";
    private CancellationTokenSource? _connection;
    private Channel<string>? _outbox;
    private bool _gameWasPaused;

    /// <param name="name">For the log.</param>
    /// <param name="app">None where nothing ever sleeps.</param>
    public TamvikSocketIO(string name, App? app = null)
    {
        _name = name;
        app?.MinimisedChanged += onApplicationPause;
    }

    /// <summary>The number that the server has given to this connection.</summary>
    public string? SocketID { get; private set; }

    public void init(string url) => _url = url;

    public void Connect()
    {
        if (_connection != null)
            return;
        _connection = new CancellationTokenSource();
        var stop = _connection.Token;
        Task.Run(() => stayConnected(stop), stop);
    }

    public void Close()
    {
        _connection?.Cancel();
        _connection = null;
    }

    /// <summary>Its threads end by themselves when it is closed.</summary>
    public void threadAbort()
    {
    }

    public void On(string eventName, Action<string, string> callback)
    {
        if (!_listeners.TryGetValue(eventName, out var listeners))
            _listeners[eventName] = listeners = [];
        listeners.Add(callback);
    }

    public void Emit(string eventName, string data)
    {
        if (_outbox?.Writer.TryWrite($"{EVENT}[{((Json)eventName).toText()},{data}]") != true)
            Log.w($"{_name} is not connected: \"{eventName}\" is lost", LogTag._);
    }

    private void onApplicationPause(bool paused)
    {
        if (paused && !_gameWasPaused && _connection != null)
        {
            _gameWasPaused = true;
            Close();
        }
        else if (!paused && _gameWasPaused)
        {
            _gameWasPaused = false;
            Connect();
        }
    }

    private void raise(string eventName, string data = "") => MainThreadTask.run(() =>
    {
        foreach (var listener in _listeners.GetValueOrDefault(eventName, []).ToArray())
            listener(eventName, data);
    });

    // ---- on other threads ----

    private async Task stayConnected(CancellationToken stop)
    {
        while (!stop.IsCancellationRequested)
        {
            try
            {
                await talk(stop);
            }
            catch (Exception error)
            {
                if (!stop.IsCancellationRequested)
                    Log.i($"{_name} has lost its connection: {error.Message}", LogTag._);
            }
            raise(CLOSED);
            await Task.Delay(RECONNECT_TIME, stop).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    /// <summary>Ends when the server does, or breaks off with the line.</summary>
    private async Task talk(CancellationToken stop)
    {
        using var socket = new ClientWebSocket();
        await socket.ConnectAsync(new Uri(_url), stop);
        using var end = CancellationTokenSource.CreateLinkedTokenSource(stop);
        var outbox = Channel.CreateUnbounded<string>();
        var sending = send(socket, outbox.Reader, end.Token);
        var login = GameContext.apiManager?.loginInfo;
        outbox.Writer.TryWrite(JOIN + Json.obj(("server_user_id", login?.farmID ?? ""), ("auth_key", login?.authKey ?? "")).toText());
        try
        {
            end.CancelAfter(PING_INTERVAL + PING_TIMEOUT);
            while (await receive(socket, end.Token) is { Length: > 0 } packet && packet[0] != END && !packet.StartsWith(LEAVE) && !packet.StartsWith(REFUSAL))
            {
                end.CancelAfter(PING_INTERVAL + PING_TIMEOUT); // a server that says nothing any more has gone
                if (packet[0] == GREETING)
                    SocketID = Json.parse(packet[1..]).getText("sid");
                else if (packet[0] == PING)
                    outbox.Writer.TryWrite(PONG.ToString());
                else if (packet.StartsWith(EVENT) && Json.parse(packet[packet.IndexOf('[')..]) is var message)
                    raise(message[0].asText(), message[1].exists ? message[1].toText() : "");
                else if (packet.StartsWith(JOIN))
                {
                    _outbox = outbox;
                    raise(OPENED);
                }
            }
        }
        finally
        {
            Interlocked.CompareExchange(ref _outbox, null, outbox); // the next connection may stand already
            end.Cancel();
            await sending.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    private static async Task send(ClientWebSocket socket, ChannelReader<string> outbox, CancellationToken end)
    {
        await foreach (string packet in outbox.ReadAllAsync(end))
            await socket.SendAsync(Encoding.UTF8.GetBytes(packet), WebSocketMessageType.Text, true, end);
    }

    /// <summary>One packet; an empty one when the server has closed the line.</summary>
    private static async Task<string> receive(ClientWebSocket socket, CancellationToken stop)
    {
        using var packet = new MemoryStream();
        byte[] part = new byte[8 * 1024];
        while (true)
        {
            var received = await socket.ReceiveAsync(part, stop);
            packet.Write(part, 0, received.Count);
            if (received.EndOfMessage)
                return Encoding.UTF8.GetString(packet.GetBuffer(), 0, (int)packet.Length);
        }
    }
}
