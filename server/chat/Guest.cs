namespace larkmoor.server;

/// <summary>A player who is connected to the chat.</summary>
sealed class Guest(SocketLine line, string farm, string language, Speaker speaker)
{
    public SocketLine Line => line;
    public string Farm => farm;
    public string Language { get; set; } = language;
    public Speaker Speaker { get; set; } = speaker;
    public List<ChatRoom> Rooms { get; } = [];

    /// <summary>When he said something last, by the room and whether he had to type it.</summary>
    public Dictionary<(string Room, bool IsTyped), long> LastWords { get; } = [];

    /// <summary>Since when he doesn't know something that his next answer will tell him; 0 when he knows all.</summary>
    public long WaitsSince { get; set; }
    public bool WasCalled { get; set; }
}
