using engine.core.social.interfaces;

namespace tamvikwrapper.socketiowrappers;

/// <summary>In a browser the page keeps the line to the chat, with a client of its own. It speaks up under this one's name: "SocketIO.onConnect".</summary>
public sealed class TamvikWebGLSocketIO : ISocketIO
{
    public const string CREATE_SOCKET_ENTITY = "Game.webglSockets.callCreate";
    public const string CALL_CONNECT = "Game.webglSockets.callConnect";
    public const string CALL_CLOSE = "Game.webglSockets.callClose";
    public const string CALL_EMIT_EVENT = "Game.webglSockets.callEmitEvent";
    public const string CALL_EMIT_JSON = "Game.webglSockets.callEmitJson";
    public const string CALL_EMIT_ACK = "Game.webglSockets.callEmitAck";
    public const string CALL_EMIT_JSON_WITH_ACK = "Game.webglSockets.callEmitJsonWithAck";
    public const string CALL_ON = "Game.webglSockets.callOn";
    public const string WSS = "wss:";
    public const string WS = "ws:";

    private const string OPENED = "open", PATH = "socket.io/";

    private readonly string _name;
    private readonly IExternalInterface _page;
    private readonly Dictionary<string, List<Action<string, string>>> _eventHandlers = [];
    private readonly List<(int packetID, Action<string> callback)> _ackList = [];
    private string _url = "";
    private int _packetID;

    /// <param name="name">By which the page knows this line.</param>
    /// <param name="page">Whoever keeps it.</param>
    public TamvikWebGLSocketIO(string name, IExternalInterface page)
    {
        (_name, _page) = (name, page);
        page.addCallback(name + ".onConnect", id => onConnect(id.asText()));
        page.addCallback(name + ".InvokeAck", InvokeAck);
        page.addCallback(name + ".InvokeEventCallback", InvokeEventCallback);
    }

    /// <summary>The number that the server has given to this connection.</summary>
    public string? SocketID { get; private set; }

    public void init(string url)
    {
        _url = createUrlForJSSocketIO(url);
        call(CREATE_SOCKET_ENTITY);
    }

    /// <summary>The page's client adds its own path, and a secure page opens secure lines only.</summary>
    public static string createUrlForJSSocketIO(string url) =>
        (StaticConfig.LOADER_PARAMS.httpProtocol.Contains("https", StringComparison.Ordinal) ? url.Replace(WS, WSS) : url).Replace(PATH, "");

    /// <summary>Who is logged in shows his key when he joins, and never in the address.</summary>
    public void Connect()
    {
        var login = GameContext.apiManager?.loginInfo;
        call(CALL_CONNECT, _url, Json.obj(("server_user_id", login?.farmID ?? ""), ("auth_key", login?.authKey ?? "")));
    }

    public void Close() => call(CALL_CLOSE);

    /// <summary>A page has none.</summary>
    public void threadAbort()
    {
    }

    // ---- what is said ----

    public void Emit(string eventName) => call(CALL_EMIT_EVENT, eventName);
    public void Emit(string eventName, string data) => call(CALL_EMIT_JSON, eventName, data);

    /// <param name="eventName">What the server is told.</param>
    /// <param name="callback">Gets what the server says to it.</param>
    public void Emit(string eventName, Action<string> callback)
    {
        call(CALL_EMIT_ACK, eventName, ++_packetID);
        _ackList.Add((_packetID, callback));
    }

    public void Emit(string eventName, string data, Action<string> callback)
    {
        call(CALL_EMIT_JSON_WITH_ACK, eventName, data, ++_packetID);
        _ackList.Add((_packetID, callback));
    }

    private void call(string function, params ReadOnlySpan<Json> args) => _page.call(function, Json.array([_name, .. args]));

    // ---- what is heard ----

    public void On(string eventName, Action<string, string> callback)
    {
        if (!_eventHandlers.TryGetValue(eventName, out var handlers))
            _eventHandlers[eventName] = handlers = [];
        handlers.Add(callback);
        call(CALL_ON, eventName);
    }

    public void Off(string eventName, Action<string, string> callback)
    {
        if (_eventHandlers.TryGetValue(eventName, out var handlers) && handlers.Remove(callback) && handlers.Count == 0)
            _eventHandlers.Remove(eventName);
    }

    private void onConnect(string id)
    {
        SocketID = id;
        raise(OPENED, "");
    }

    private void InvokeAck(Json news)
    {
        int at = _ackList.FindIndex(waiting => waiting.packetID == news.getInt("packetID"));
        if (at < 0)
            return;
        var callback = _ackList[at].callback;
        _ackList.RemoveAt(at);
        callback(news.getText("data"));
    }

    private void InvokeEventCallback(Json news) => raise(news.getText("socketEvent"), news.getText("eventData"));

    private void raise(string eventName, string data)
    {
        foreach (var handler in _eventHandlers.GetValueOrDefault(eventName, []).ToArray())
            handler(eventName, data);
    }
}
