using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;
using engine.core.interfaces;
using engine.core.rules;
using engine.core.utils;
using tamvik;

namespace tamvikwrapper.socketiowrappers;

/// <summary>
/// A socket.io client over a websocket. It connects again whenever the line is down, until it is closed, and rests while the
/// program sleeps. All listeners are called between two frames.
/// </summary>
public sealed class TamvikSocketIO : ISocketIO
{
    private const string OPENED = "open", CLOSED = "close";

    // The first sign of a packet tells its kind; messages have a second one.
    private const char END = '1', PING = '2', PONG = '3';
    private const string JOIN = "40", LEAVE = "41", EVENT = "42";

    private static readonly TimeSpan RECONNECT_TIME = TimeSpan.FromSeconds(5), PING_INTERVAL = TimeSpan.FromSeconds(25);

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
        if (paused && _connection != null)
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
            await Task.Delay(RECONNECT_TIME, stop).ContinueWith(_ => { }, CancellationToken.None);
        }
    }

    /// <summary>Ends when the server does, or breaks off with the line.</summary>
    private async Task talk(CancellationToken stop)
    {
        using var socket = new ClientWebSocket();
        await socket.ConnectAsync(new Uri(_url), stop);
        using var end = CancellationTokenSource.CreateLinkedTokenSource(stop);
        var outbox = Channel.CreateUnbounded<string>();
        var sending = Task.WhenAll(send(socket, outbox.Reader, end.Token), ping(outbox.Writer, end.Token));
        outbox.Writer.TryWrite(JOIN);
        try
        {
            while (await receive(socket, stop) is { Length: > 0 } packet && packet[0] != END && !packet.StartsWith(LEAVE))
            {
                if (packet[0] == PING)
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
            await sending.ContinueWith(_ => { }, CancellationToken.None);
        }
    }

    private static async Task send(ClientWebSocket socket, ChannelReader<string> outbox, CancellationToken end)
    {
        await foreach (string packet in outbox.ReadAllAsync(end))
            await socket.SendAsync(Encoding.UTF8.GetBytes(packet), WebSocketMessageType.Text, true, end);
    }

    private static async Task ping(ChannelWriter<string> outbox, CancellationToken end)
    {
        using var timer = new PeriodicTimer(PING_INTERVAL);
        while (await timer.WaitForNextTickAsync(end))
            outbox.TryWrite(PING.ToString());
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
