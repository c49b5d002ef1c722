namespace larkmoor.server;

/// <summary>The post between farms and places.</summary>
public sealed partial class Farms
{
    const int OpenedAtOnce = 100;

    int deliveries;

    /// <summary>Wakes all for whom letters wait: those of the last run, and those whose moment has come.</summary>
    public void Deliver()
    {
        foreach (string receiver in store.Receivers(Now)) Deliver(receiver);
    }

    /// <summary>Ends when nobody opens letters any more.</summary>
    public async Task Delivered()
    {
        while (Volatile.Read(ref deliveries) > 0) await Task.Delay(1).ConfigureAwait(false);
    }

    internal long NewNumber() => store.NewNumber();

    internal Place Look(string id) => Exists(id) ? store.Load(id, content) : throw new Refused($"There is no \"{id}\".");

    /// <summary>Another farm as it was last committed, with all that the rules and the answers ask. What one changes there is lost.</summary>
    internal Turn Visit(string farm)
    {
        var villager = People.Villagers.Find(farm);
        bool isMade = villager != null || farm == Person.Guide;
        var visit = new Turn(isMade ? new Farm(farm, []) : Look(farm) as Farm ?? throw new Refused($"\"{farm}\" is no farm."), this, book, salt, Now);
        if (villager != null) VillagerFarm.Build(visit, villager);
        else if (isMade) VillagerFarm.BuildForGuide(visit);
        return visit;
    }

    internal bool Exists(string id) => Place.KindOf(id) is { } kind ? book.HasPlace(kind) && id.Length <= 100 : store.HasFarm(id);

    void Deliver(string receiver)
    {
        var seat = At(receiver);
        if (!seat.Call()) return;
        Interlocked.Increment(ref deliveries);
        _ = Task.Run(async () =>
        {
            try
            {
                await OpenAll(seat).ConfigureAwait(false);
            }
            catch (Exception error) when (IsFaultOfTheMachine(error))
            {
                // They are still there, and the next call opens them.
            }
            finally
            {
                Interlocked.Decrement(ref deliveries);
            }
        });
    }

    async Task OpenAll(Seat seat)
    {
        seat.Called(); // whoever writes from now on calls again
        while (true)
        {
            using (await seat.Enter().ConfigureAwait(false))
            {
                var letters = store.Inbox(seat.Id, Now, OpenedAtOnce);
                if (letters.Count == 0) return;
                if (await Open(seat, letters, null).ConfigureAwait(false) == null) continue;
                // One of them can't be opened. The others don't suffer for it.
                foreach (var letter in letters)
                {
                    if (await Open(seat, [letter], null).ConfigureAwait(false) is not { } refusal || await Open(seat, [letter], refusal).ConfigureAwait(false) == null) continue;
                    // The place itself doesn't open, and its letters wait for another day. Only whoever asks could play no more until then.
                    await RefuseAll(seat, refusal).ConfigureAwait(false);
                    return;
                }
            }
        }
    }

    /// <summary>Answers every question without a look at the place.</summary>
    Task RefuseAll(Seat seat, string refusal) => Finish(seat, changes =>
    {
        changes.Opened.AddRange(store.Inbox(seat.Id, Now, int.MaxValue).Where(letter => letter.Asks));
        changes.Sent.AddRange(changes.Opened.Select(letter => new Letter(NewNumber(), seat.Id, letter.From, letter.Kind, Json.obj()) { Answers = letter.Id, Refusal = refusal }));
        return 0;
    });

    /// <param name="refusal">Why they are put aside unread. Whoever asked hears of it.</param>
    /// <returns>Null when it is done; otherwise why one of them was refused, and nothing was done.</returns>
    async Task<string?> Open(Seat seat, List<Letter> letters, string? refusal)
    {
        try
        {
            string? answer = await Finish(seat, changes =>
            {
                var turn = Take(seat) is Farm ? Begin(seat) : BeginAt(Take(seat));
                foreach (var letter in letters)
                {
                    string? reason = refusal ?? (letter.Answers == 0 ? letter.Refusal : null);
                    var reply = reason == null ? book.Open(turn, letter) : Json.obj();
                    if (letter.Asks) turn.Letters.Add(new(NewNumber(), seat.Id, letter.From, letter.Kind, reply) { Answers = letter.Id, Refusal = reason });
                    changes.Opened.Add(letter);
                }
                string? answer = turn is Turn farm ? Hear(farm, letters, changes) : null;
                Close(turn, changes);
                return answer;
            }).ConfigureAwait(false);
            if (answer != null) seat.Answer(answer);
            return null;
        }
        catch (Exception error) when (!IsFaultOfTheMachine(error))
        {
            return error is Refused ? error.Message : "This could not be done.";
        }
    }

    /// <summary>What the player has to know of it comes with the next answer.</summary>
    /// <returns>The answer that waited for these replies, when no other is missing; an empty one where the next batch may go on.</returns>
    string? Hear(Turn turn, List<Letter> letters, Changes changes)
    {
        var open = new OpenAnswer(turn.Farm);
        bool wasWaiting = open.IsWaiting;
        open.Add(turn);
        foreach (var letter in letters) open.Opened(letter);
        if (!wasWaiting || open.IsWaiting) return null;
        if (!open.IsAwaited) return "";
        var (series, number) = open.Batch;
        string answer = Tell(turn, open.Take(turn));
        if (number > 0) changes.Answer = (series, number, answer);
        return answer;
    }
}
