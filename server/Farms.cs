using System.Collections.Concurrent;
using System.Globalization;

namespace larkmoor.server;

/// <summary>
/// Plays the batches of all farms, each farm's one after the other. What a batch changes counts as a whole, together
/// with its number: one that comes again gets the answer that it got before, one that comes too early has to wait.
/// </summary>
public sealed class Farms(FarmStore store, Content content, FeatureBook book, string salt, TimeProvider clock)
{
    readonly ConcurrentDictionary<string, Place> places = new();

    public long Now => clock.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>Hears of every farm's batches as they come, and why one was refused; for logs, and for scripts that count.</summary>
    public event Action<string, Batch, string?>? Received;

    /// <summary>Hears of every new farm before its player does.</summary>
    public event Action<string>? Founded;

    /// <summary>Refuses the next batch, whatever it is; for scripts.</summary>
    public string? NextRefusal { get; set; }

    /// <summary>A farm for somebody who never played.</summary>
    public string Found()
    {
        string id = store.NewFarm(Now);
        Work(id, turn => book.Start(turn));
        Founded?.Invoke(id);
        return id;
    }

    /// <returns>Null when an earlier batch is still missing.</returns>
    public string? Play(string farm, Batch batch)
    {
        var place = At(farm);
        lock (place)
        {
            if (batch.Number > 0)
            {
                long last = store.LastBatch(farm, batch.Series);
                if (batch.Number <= last) return Repeat(place, batch, batch.Number == last);
                if (batch.Number > last + 1) return null;
            }
            try
            {
                if (NextRefusal is { } refusal)
                {
                    NextRefusal = null;
                    throw new Refused(refusal);
                }
                var turn = Take(place);
                string answer = Apply(turn, batch);
                store.Save(farm, turn.Farm, batch, answer);
                Received?.Invoke(farm, batch, null);
                return answer;
            }
            catch (Exception error)
            {
                // Half a batch is none: the farm is read anew from what is stored. The number counts nevertheless, or the
                // client would send the same for ever.
                place.Farm = null;
                string answer = Error(error is Refused ? error.Message : "This could not be done.");
                store.Save(farm, null, batch, answer);
                Received?.Invoke(farm, batch, error is Refused ? error.Message : error.ToString());
                return answer;
            }
        }
    }

    /// <summary>A question outside of the batches.</summary>
    public string Ask(string farm, string door, Command question)
    {
        var place = At(farm);
        lock (place) return book.Answer(Take(place), door, question);
    }

    /// <summary>Looks at a farm or changes it, as a stage script or a repair does.</summary>
    public T Work<T>(string farm, Func<Turn, T> work)
    {
        var place = At(farm);
        lock (place)
        {
            try
            {
                var turn = Take(place);
                var result = work(turn);
                store.Save(farm, turn.Farm, null, "");
                return result;
            }
            catch
            {
                place.Farm = null;
                throw;
            }
        }
    }

    public void Work(string farm, Action<Turn> work) => Work(farm, turn =>
    {
        work(turn);
        return 0;
    });

    const string Status = "<game_status value='OK'/>";

    internal static string Error(string text)
    {
        var answer = new AnswerWriter();
        answer.Begin("error");
        answer.Text(text);
        answer.End();
        return answer.ToString();
    }

    string Apply(Turn turn, Batch batch)
    {
        foreach (var command in batch.Commands)
        {
            turn.Now = Math.Clamp(command.HappenedAt ?? Now, Math.Min(turn.Farm.LastMoment, Now), Now);
            turn.Farm.LastMoment = turn.Now;
            // Whoever rolled other numbers has another farm by now.
            if (command.RollCounter is { } counter && counter != turn.Farm.Rolls) turn.TellAll();
            book.Apply(turn, command);
        }
        foreach (string piece in batch.Reload) turn.Tell(piece);
        book.Compare(turn, batch.Fields);
        turn.Now = Now;
        // Whoever is playing does by himself what has come due, and perhaps did other things before it that are still on
        // their way here.
        if (batch.BeginsAGame) book.Return(turn);
        return Tell(turn, turn.TellsAll ? null : turn.Told);
    }

    /// <summary>
    /// The answer that got lost. Deadlines in it count from its moment, so that a farm of which nobody has heard since is
    /// told as it is now.
    /// </summary>
    string Repeat(Place place, Batch batch, bool isLast)
    {
        string answer = store.AnswerOf(place.Id, batch.Series, batch.Number) ?? Status;
        if (!isLast || !answer.StartsWith("<game_data", StringComparison.Ordinal) || !batch.BeginsAGame)
            return answer;
        return Work(place.Id, turn =>
        {
            book.Return(turn);
            return Tell(turn, null);
        });
    }

    string Tell(Turn turn, IReadOnlySet<string>? pieces)
    {
        long now = Now;
        return book.Tell(turn, pieces, ("server_time", Text(now / 1000)), ("server_time_f", Text(now)));
    }

    static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);

    Place At(string farm) => places.GetOrAdd(farm, id => new Place(id));

    Turn Take(Place place) => new(place.Farm ??= store.Load(place.Id, content), content, book, salt, Now);

    /// <summary>A farm stays in memory between its batches. Whoever works on it holds the place.</summary>
    sealed class Place(string id)
    {
        public string Id => id;
        public Farm? Farm { get; set; }
    }
}
