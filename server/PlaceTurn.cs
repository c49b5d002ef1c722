namespace larkmoor.server;

/// <summary>A place at work. Nobody else works there meanwhile, and from here nobody changes another place: he writes to it.</summary>
public class PlaceTurn
{
    private protected readonly Farms farms;

    internal PlaceTurn(Place place, Farms farms, long now) => (Place, this.farms, Now) = (place, farms, now);

    public Place Place { get; }
    public Content Content => farms.Content;
    public People People => farms.People;

    /// <summary>Milliseconds: when the deed happened, not when it arrived.</summary>
    public long Now { get; internal set; }

    /// <summary>When it has arrived, which may be hours later.</summary>
    public long Arrived => farms.Now;

    /// <summary>What goes out when the turn is through.</summary>
    internal List<Letter> Letters { get; } = [];

    /// <summary>Tells another farm or place something. Refused when there is no such.</summary>
    /// <param name="due">It is opened at this moment, in milliseconds. A letter to oneself is an alarm.</param>
    public void Send(string to, string kind, Json content, long due = 0) => Write(new(farms.NewNumber(), Place.Id, to, kind, content) { Due = due });

    /// <summary>Asks another farm or place. The answer to the batch in which that happens comes after the reply was opened.</summary>
    /// <returns>The number of the question, which stands in <see cref="Letter.Answers"/> of the reply.</returns>
    public long Ask(string to, string kind, Json content)
    {
        long number = farms.NewNumber();
        Write(new(number, Place.Id, to, kind, content) { Asks = true });
        return number;
    }

    /// <summary>The address of a place that never was: a clan is founded by writing to it.</summary>
    public string NewPlace(string kind) => $"{kind}/{farms.NewNumber()}";

    /// <summary>Another farm or place as it was last committed. What one changes in there is lost.</summary>
    public Place Look(string id) => farms.Look(id);

    /// <summary>How many letters a player may cause; nobody counts those of the server itself.</summary>
    internal Allowance? Post { get; set; }

    void Write(Letter letter)
    {
        if (Post?.Take(farms.Now) == false) throw new Refused($"{letter.Kind}: nobody writes that much.");
        if (!farms.Exists(letter.To)) throw new Refused($"{letter.Kind}: there is no \"{letter.To}\".");
        Letters.Add(letter);
    }
}
