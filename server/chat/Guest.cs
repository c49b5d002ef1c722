namespace larkmoor.server;

/// <summary>A player who is connected to the chat.</summary>
sealed class Guest(SocketLine line, string farm, string language, Speaker speaker)
{
    public SocketLine Line => line;
    public string Farm => farm;
    public string Language { get; set; } = language;
    public Speaker Speaker { get; set; } = speaker;

    /// <summary>He comes and goes as he likes, and is put out as his farm says, which may be at the same moment.</summary>
    public Lock Door { get; } = new();

    /// <summary>To be looked at and changed within the door.</summary>
    public List<ChatRoom> Rooms { get; } = [];

    public ChatRoom? Find(string room)
    {
        lock (Door) return Rooms.Find(one => one.Id == room);
    }

    /// <summary>When he was here last. What was said since then is new to him; null when he was here all the time, or never.</summary>
    public long? AwaySince { get; set; }

    public Allowance Translations { get; } = new(30, 30);

    /// <summary>Whoever enters a room is told all that was said there last, also when he is in it already.</summary>
    public Allowance Entries { get; } = new(400, 400);

    /// <summary>Since when he doesn't know something that his next answer will tell him; 0 when he knows all.</summary>
    public long WaitsSince { get; set; }
    public bool WasCalled { get; set; }
}
