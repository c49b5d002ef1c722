namespace larkmoor.server;

/// <summary>A player who is connected to the chat.</summary>
sealed class Guest(SocketLine line, string farm, string language, Speaker speaker)
{
    public SocketLine Line => line;
    public string Farm => farm;
    public string Language { get; set; } = language;
    public Speaker Speaker { get; set; } = speaker;
    public List<ChatRoom> Rooms { get; } = [];

    public Allowance Translations { get; } = new(30, 30);

    /// <summary>Since when he doesn't know something that his next answer will tell him; 0 when he knows all.</summary>
    public long WaitsSince { get; set; }
    public bool WasCalled { get; set; }
}
