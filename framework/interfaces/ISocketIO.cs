namespace engine.core.interfaces;

/// <summary>The connection to the chat server. "open" and "close" are events of its own.</summary>
public interface ISocketIO
{
    void init(string url);
    void Connect();
    void Close();
    void threadAbort();

    /// <summary>The callback gets the event's name and its data as JSON text.</summary>
    void On(string eventName, Action<string, string> callback);
    void Emit(string eventName, string data);
}
