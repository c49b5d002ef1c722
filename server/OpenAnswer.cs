namespace larkmoor.server;

/// <summary>
/// What the player has to hear with the next answer, and the replies that have to come before it. It is kept with the farm,
/// so that an answer that waited when the server ended is given by the next one.
/// </summary>
sealed class OpenAnswer(Farm farm)
{
    readonly Json part = farm.Part("answer");

    /// <summary>Something has happened of which the player will hear with his next answer.</summary>
    public static bool HasNews(Farm farm) => farm.Part("answer") is var open && (open.getBool("all") || open["pieces"].count > 0) && open["awaits"].count == 0;

    public bool IsWaiting => part["awaits"].count > 0;

    /// <summary>Somebody waits for it. A program that is over has been answered.</summary>
    public bool IsAwaited => part.has("number");

    public (string series, long number) Batch => (part.getText("series"), part.getLong("number"));

    /// <summary>The batch is played, but its answer has to wait.</summary>
    public void WaitFor(Batch batch) => part.set("series", batch.Series).set("number", batch.Number);

    public void Add(Turn turn)
    {
        if (turn.TellsAll) part["all"] = true;
        if (turn.IsLoaded) part["loaded"] = true;
        foreach (string piece in turn.Told) part.objectAt("pieces")[piece] = true;
        foreach (var letter in turn.Letters.Where(letter => letter.Asks)) part.objectAt("awaits")[$"{letter.Id}"] = true;
    }

    public void Opened(Letter reply) => part["awaits"].remove($"{reply.Answers}");

    /// <summary>A damaged file, or the way back to a copy, has cost some letters. For those nobody waits any more.</summary>
    public void Forget(Func<long, bool> isUnderway)
    {
        foreach (string question in part["awaits"].keys.Where(question => !isUnderway(long.Parse(question))).ToArray()) part["awaits"].remove(question);
    }

    /// <summary>Names of all that is to be told, null for everything. From now on it counts as told.</summary>
    /// <param name="turn">That tells it. What was asked for by name is asked of it, too.</param>
    public IReadOnlySet<string>? Take(Turn turn)
    {
        foreach (string piece in part["pieces"].keys) turn.Tell(piece);
        turn.IsLoaded |= part.getBool("loaded");
        var pieces = part.getBool("all") ? null : part["pieces"].keys.ToHashSet();
        foreach (string key in part.keys.ToArray()) part.remove(key);
        return pieces;
    }
}
