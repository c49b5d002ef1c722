namespace larkmoor.server;

/// <summary>All that one turn changes on the disk, as text. It is written whole or not at all.</summary>
public sealed class Changes(string place)
{
    public string Place => place;
    public List<(string Name, string Text)> Parts { get; } = [];

    /// <summary>Null for an object that is gone.</summary>
    public List<(int Id, string? Text)> Objects { get; } = [];

    /// <summary>The answer to a batch, which from now on counts. An empty one is still to come.</summary>
    public (string Series, long Number, string Text)? Answer { get; set; }

    /// <summary>By which that batch is known when it comes again. Null when it is kept already.</summary>
    public long? Moment { get; set; }

    /// <summary>The key of the program with which the player begins. Any other that still plays on this farm is over.</summary>
    public string? BeganWith { get; set; }

    /// <summary>Whoever had this farm has none from now on.</summary>
    public bool EndsAccounts { get; set; }

    /// <summary>The clock was ahead: what is to be opened here later than now comes so much earlier, in milliseconds.</summary>
    public (long Now, long By)? SetBack { get; set; }

    public List<Letter> Sent { get; } = [];
    public List<Letter> Opened { get; } = [];

    /// <summary>What has to happen once it is written, and must not take long.</summary>
    public List<Action> Afterwards { get; } = [];

    public bool IsEmpty => Parts.Count + Objects.Count + Sent.Count + Opened.Count == 0 && Answer == null && BeganWith == null && !EndsAccounts;
}
