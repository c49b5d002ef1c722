namespace larkmoor.server;

/// <summary>
/// Networks and stores, as the server asks them: who has come with that token, what a receipt is good for. It gets a function's name and
/// its arguments. The answer is null when nobody can say, and that is always so without keys to them; a no is <see cref="Refused"/>.
/// </summary>
public delegate Task<Json?> Outside(string function, Json args);

public static class Outsiders
{
    public static readonly Outside None = static (_, _) => Task.FromResult<Json?>(null);

    /// <summary>A developer's server believes his book, which has entries for the server as well.</summary>
    public static Outside Of(AnswerBook book) => async (function, args) =>
    {
        var entry = book.find(function, args);
        if (entry.getDouble("after") is var seconds and > 0) await Task.Delay(TimeSpan.FromSeconds(seconds));
        return !entry.isObject ? null : entry.has("error") ? throw new Refused(entry.getText("error")) : entry["result"];
    };
}
