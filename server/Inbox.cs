namespace larkmoor.server;

/// <summary>The letters that farms, or places of one kind, know how to open. Features sign them up.</summary>
/// <typeparam name="T"><see cref="Turn"/> at a farm, <see cref="PlaceTurn"/> elsewhere.</typeparam>
public sealed class Inbox<T> where T : PlaceTurn
{
    readonly Dictionary<string, Func<T, Letter, Json>> letters = [];
    readonly Dictionary<string, Action<T, Letter>> replies = [];

    /// <summary>Something that the sender only tells.</summary>
    public void Letter(string kind, Action<T, Letter> open) => Question(kind, (turn, letter) =>
    {
        open(turn, letter);
        return Json.obj();
    });

    /// <summary>Something that the sender asks. What comes back is the reply; <see cref="Refused"/> is one, too.</summary>
    public void Question(string kind, Func<T, Letter, Json> answer) => letters.Add(kind, answer);

    /// <summary>What the one who asked does with the reply, a refusal included.</summary>
    public void Reply(string kind, Action<T, Letter> open) => replies.Add(kind, open);

    internal Json Open(T turn, Letter letter)
    {
        if (letter.Answers == 0) return letters.TryGetValue(letter.Kind, out var open) ? open(turn, letter) : throw new Refused($"Nobody here understands \"{letter.Kind}\".");
        if (replies.TryGetValue(letter.Kind, out var reply)) reply(turn, letter);
        return Json.empty;
    }
}
