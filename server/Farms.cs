using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace larkmoor.server;

/// <summary>
/// Plays the batches of all farms, each farm's one after the other. What a batch changes counts as a whole, together
/// with its number: one that comes again gets the answer that it got before, one that comes too early has to wait. Other
/// play under a number that is taken has to begin a series of its own.
/// </summary>
public sealed partial class Farms(FarmStore store, Content content, FeatureBook book, string salt, TimeProvider clock)
{
    /// <summary>A client sends again what isn't answered after 30 seconds.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(25);

    static readonly TimeSpan Idle = TimeSpan.FromMinutes(10);

    /// <summary>So many farms that have left are a few dozen megabytes.</summary>
    const int WorthTheWait = 100;

    /// <summary>Commands that may be played for nothing, since one after them can't be done, and how many of them take as long as to read a farm.</summary>
    const int MostInVain = 5000, ToReadAFarm = 200;

    /// <summary>What a program hears when the player has begun with another one since. What it did until then counts.</summary>
    static readonly string Over = features.Messages.Alone("multy_session");

    int left;

    /// <summary>While one commit is on its way to the disk, the next one is played.</summary>
    readonly Turnstile turnstile = new(2 * CommitQueue.MostAtOnce);

    readonly ConcurrentDictionary<string, Seat> seats = new();

    public long Now => clock.GetUtcNow().ToUnixTimeMilliseconds();
    public Content Content => content;

    /// <summary>Whom one can meet here.</summary>
    public People People { get; } = new(store, content);

    /// <summary>Hears of every farm's batches as they come, and why one was refused; for logs, and for scripts that count.</summary>
    public event Action<string, Batch, string?>? Received;

    /// <summary>Hears of every new farm before its player does.</summary>
    public event Action<string>? Founded;

    /// <inheritdoc cref="ServerSettings.LeadsBeginners"/>
    public bool LeadsBeginners { get; set; }

    /// <inheritdoc cref="ServerSettings.TakesTestPayments"/>
    public bool TakesTestPayments { get => book.TakesTestPayments; set => book.TakesTestPayments = value; }

    /// <inheritdoc cref="ServerSettings.Films"/>
    public IReadOnlySet<string> Films { get => book.Films; set => book.Films = value; }

    /// <summary>Whom the server asks about players and purchases. Without keys to them nobody is believed.</summary>
    public Outside Outside { get => book.Outside; set => book.Outside = value; }

    /// <summary>The farm of who plays in the program around this server, if he is a developer. Guests who come from outside never are.</summary>
    public string? DeveloperHere { get => book.DeveloperHere; set => book.DeveloperHere = value; }

    /// <summary>Sees each turn of a farm before it is written, and says what to do afterwards, if anything.</summary>
    internal Func<Turn, Action?>? Attend { get; set; }

    /// <summary>Whether the player can read at the moment what somebody has said.</summary>
    internal Func<Turn, string, bool>? IsHeard { get; set; }

    /// <summary>Refuses the next batch, whatever it is; for scripts.</summary>
    public string? NextRefusal { get; set; }

    /// <summary>A farm for somebody who never played.</summary>
    public string Found() => FoundAsync().GetAwaiter().GetResult();

    /// <inheritdoc cref="Found"/>
    public async Task<string> FoundAsync()
    {
        string id = store.NewFarm(Now);
        await WorkAsync(id, turn =>
        {
            if (LeadsBeginners) features.Lessons.Begin(turn);
            book.Start(turn);
            return id;
        }).ConfigureAwait(false);
        Founded?.Invoke(id);
        return id;
    }

    /// <returns>Null when an earlier batch is still missing, or another one had this number.</returns>
    public string? Play(string farm, Batch batch) => PlayAsync(farm, batch).GetAwaiter().GetResult();

    /// <inheritdoc cref="Play"/>
    public async Task<string?> PlayAsync(string farm, Batch batch)
    {
        foreach (var command in batch.Commands)
            foreach (var settle in book.Proofs) await settle(this, farm, command).ConfigureAwait(false);
        var seat = At(farm);
        while (true)
        {
            Task<string>? waiting = null;
            string? answer = null, refusal = null;
            using (await seat.Enter().ConfigureAwait(false))
            {
                bool isOver = store.IsOver(batch.Fields.Text("auth_key"), farm) && !batch.LoadsAll;
                switch (StandingOf(batch, seat))
                {
                    case Standing.OutOfTurn:
                        return null;
                    case Standing.Known:
                        return isOver ? Over : await Repeat(seat, batch).ConfigureAwait(false);
                    case Standing.New:
                        (answer, refusal) = await PlayNew(seat, batch, isOver).ConfigureAwait(false);
                        break;
                }
                if (string.IsNullOrEmpty(answer)) waiting = seat.NextAnswer();
            }
            if (answer != null) Received?.Invoke(farm, batch, refusal);
            if (waiting == null) return answer;
            string given = await waiting.WaitAsync(Patience).ConfigureAwait(false);
            if (answer != null) return given;
        }
    }

    /// <summary>How a batch stands to what its farm has played already.</summary>
    enum Standing
    {
        New,

        /// <summary>It was played, and comes again.</summary>
        Known,

        /// <summary>One before it is missing, or other play had its number.</summary>
        OutOfTurn,

        /// <summary>The last one, or this one itself, isn't answered before others have replied.</summary>
        Behind,
    }

    Standing StandingOf(Batch batch, Seat seat)
    {
        if (new OpenAnswer((Farm)Take(seat)).IsWaiting) return Standing.Behind;
        if (batch.Number == 0) return Standing.New;
        long last = store.LastBatch(seat.Id, batch.Series);
        if (batch.Number > last) return batch.Number == last + 1 ? Standing.New : Standing.OutOfTurn;
        return store.IsKnown(seat.Id, batch, last) ? Standing.Known : Standing.OutOfTurn;
    }

    /// <summary>Wakes those whose moment has come, and lets go of farms where nobody plays. To be called now and then.</summary>
    public void LookAfter()
    {
        Deliver();
        left += seats.Values.Count(seat => seat.Rest(Idle));
        if (left < WorthTheWait || left < seats.Values.Count(seat => seat.Place != null)) return;
        // They were here for long, and where little happens nobody would ever collect them. Now the fewest are here to wait for it.
        left = 0;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    /// <summary>A request that brings its own proof. What can't be answered has no "result", so that whoever asked keeps his receipt and comes again.</summary>
    public async Task<Json> Pass(string path, Command request)
    {
        try
        {
            return await book.Pass(path, this, request);
        }
        catch (Refused refused)
        {
            return Json.obj(("error", refused.Message));
        }
    }

    /// <summary>A list for everybody; null when there is none of that name.</summary>
    public string? ReadList(string file) => book.ReadList(file, People, Now);

    /// <summary>A question outside of the batches.</summary>
    public async Task<string> Ask(string farm, string door, Command question)
    {
        var seat = At(farm);
        using (await seat.Enter().ConfigureAwait(false)) return book.Answer(Begin(seat), door, question);
    }

    /// <summary>Looks at a farm or changes it, as a stage script or a repair does.</summary>
    public T Work<T>(string farm, Func<Turn, T> work) => WorkAsync(farm, work).GetAwaiter().GetResult();

    /// <inheritdoc cref="Work{T}"/>
    public async Task<T> WorkAsync<T>(string farm, Func<Turn, T> work)
    {
        var seat = At(farm);
        using (await seat.Enter().ConfigureAwait(false))
        {
            return await Finish(seat, changes =>
            {
                var turn = Begin(seat);
                var result = work(turn);
                Close(turn, changes);
                return result;
            }).ConfigureAwait(false);
        }
    }

    public void Work(string farm, Action<Turn> work) => Work(farm, turn =>
    {
        work(turn);
        return 0;
    });

    internal static string Error(string text)
    {
        const int longest = 300; // it may quote what was sent
        var answer = new AnswerWriter();
        answer.Begin("error");
        answer.Text(text.Length > longest ? text[..longest] : text);
        answer.End();
        return answer.ToString();
    }

    /// <param name="isOver">Another program has the farm.</param>
    /// <returns>An empty answer when others have to reply first.</returns>
    async Task<(string answer, string? refusal)> PlayNew(Seat seat, Batch batch, bool isOver)
    {
        seat.LastTurn = await turnstile.Enter(seat.LastTurn).ConfigureAwait(false);
        try
        {
            string answer = await PlayDeeds(seat, batch, isOver).ConfigureAwait(false);
            return (isOver ? Over : answer, null);
        }
        catch (Exception error) when (!IsFaultOfTheMachine(error))
        {
            // Half a batch is none. The number counts nevertheless, or the client would send the same for ever.
            string answer = Error(error is Refused ? error.Message : "This could not be done.");
            await Finish(seat, changes =>
            {
                Count(changes, batch, answer);
                return 0;
            }).ConfigureAwait(false);
            return (isOver ? Over : answer, error is Refused ? error.Message : error.ToString());
        }
        finally
        {
            turnstile.Leave();
        }
    }

    /// <summary>
    /// Who is playing has the farm before him, so that all of it counts or nothing. When he has begun with another program since, or started his own again, he may have built
    /// in the same place meanwhile: then a deed that can't be done any more is left out, and the others are played again from the stored farm, since half a deed has changed things.
    /// When too much was in vain, all that comes after it is left out, too.
    /// </summary>
    async Task<string> PlayDeeds(Seat seat, Batch batch, bool isOver)
    {
        var deeds = batch.Commands.ToList();
        int inVain = 0;
        while (true)
        {
            Turn? turn = null;
            try
            {
                return await Finish(seat, changes =>
                {
                    turn = Begin(seat);
                    var goBack = isOver ? features.Trips.WayBack(turn) : null;
                    Apply(turn, batch, deeds, seat.Post);
                    goBack?.Invoke();
                    string answer = AnswerTo(turn, batch, isOver);
                    Close(turn, changes);
                    Count(changes, batch, answer);
                    changes.BeganWith = batch.LoadedWith;
                    return answer;
                }).ConfigureAwait(false);
            }
            catch (Refused) when ((isOver || batch.IsOfEarlierGame) && turn?.Deed is { } impossible && !Batch.IsLoading(impossible))
            {
                int done = deeds.IndexOf(impossible);
                if (inVain < MostInVain) deeds.RemoveAt(done);
                else deeds = [.. deeds.Take(done), .. deeds.Skip(done).Where(Batch.IsLoading)];
                inVain += ToReadAFarm + done;
                seat.Post.PutBack(turn.Letters.Count);
            }
        }
    }

    string AnswerTo(Turn turn, Batch batch, bool isOver)
    {
        var open = new OpenAnswer(turn.Farm);
        open.Add(turn);
        if (isOver) return Tell(turn, new HashSet<string>()); // all else hears the other program
        if (!open.IsWaiting) return Tell(turn, open.Take(turn));
        open.WaitFor(batch);
        return "";
    }

    /// <summary>The play may be good: it was only not written, and has to come again.</summary>
    static bool IsFaultOfTheMachine(Exception error) => error is SqliteException or IOException or ObjectDisposedException or OutOfMemoryException;

    static void Count(Changes changes, Batch batch, string answer)
    {
        if (batch.Number > 0) (changes.Answer, changes.Moment) = ((batch.Series, batch.Number, answer), batch.Moment);
    }

    /// <param name="deeds">All commands of the batch, or those that can still be done.</param>
    /// <param name="post">What letters are taken from.</param>
    void Apply(Turn turn, Batch batch, IEnumerable<Command> deeds, Allowance post)
    {
        if (NextRefusal is { } wish)
        {
            NextRefusal = null;
            throw new Refused(wish);
        }
        turn.Post = post;
        foreach (var command in deeds)
        {
            turn.Deed = command;
            turn.Now = PlayedTime.Of(turn.Farm, command, Now);
            // Whoever rolled other numbers has another farm by now.
            if (command.RollCounter is { } counter && counter != turn.Farm.Rolls) turn.TellAll();
            book.Apply(turn, command);
        }
        turn.Deed = null;
        foreach (string piece in batch.Reload) turn.Tell(piece);
        book.Compare(turn, batch.Fields);
        turn.Now = Now;
        // Whoever is playing does by himself what has come due, and perhaps did other things before it that are still on
        // their way here.
        if (batch.BeginsAGame) book.Return(turn, batch.LoadsAll);
        turn.Post = null;
    }

    /// <summary>
    /// The answer that got lost. What grows on the map counts from its moment, and is told as it is now. Whoever begins a game hears
    /// everything anew, and so does whoever missed an answer that was too long to be kept while others went out beside it. Where another program
    /// has begun since, this start only looks at the farm.
    /// </summary>
    async Task<string> Repeat(Seat seat, Batch batch)
    {
        const string map = "field";
        string? answer = store.AnswerOf(seat.Id, batch.Series, batch.Number);
        bool isLast = batch.Number == store.LastBatch(seat.Id, batch.Series);
        if (answer != null && !batch.BeginsAGame && (!isLast || !answer.StartsWith("<game_data", StringComparison.Ordinal) || !answer.Contains($"<{map}", StringComparison.Ordinal)))
            return answer;
        bool isOver = store.IsOver(batch.Fields.Text("auth_key"), seat.Id);
        return await Finish(seat, changes =>
        {
            var turn = isOver ? Visit(seat.Id) : Begin(seat);
            foreach (string piece in batch.Reload) turn.Tell(piece); // some are told only to who asks
            if (batch.BeginsAGame) book.Return(turn, batch.LoadsAll);
            string told = batch.BeginsAGame || answer == null ? Tell(turn, null) : AnswerWriter.Renew(answer, map, Tell(turn, new HashSet<string> { map }));
            if (isOver) return told;
            Close(turn, changes); // telling may settle something
            changes.BeganWith = batch.LoadedWith;
            return told;
        }).ConfigureAwait(false);
    }

    string Tell(Turn turn, IReadOnlySet<string>? pieces)
    {
        long now = Now;
        return book.Tell(turn, pieces, ("server_time", Text(now / 1000)), ("server_time_f", Text(now)));
    }

    static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);

    // ---- turns ----

    Seat At(string id) => seats.GetOrAdd(id, id => new Seat(id));

    Place Take(Seat seat) => seat.Place ??= Load(seat.Id);

    Turn Begin(Seat seat)
    {
        var farm = (Farm)Take(seat);
        bool wasAhead = MendClock(farm);
        var turn = new Turn(farm, this, book, salt, Now);
        if (!TellOfCopy(turn) && !wasAhead) return turn;
        turn.TellAll();
        new OpenAnswer(farm).Add(turn); // whatever kind of turn it is
        return turn;
    }

    PlaceTurn BeginAt(Place place)
    {
        const long pause = 10 * 60_000; // it is only for a clock that is far from right
        MendClock(place);
        if (Now - place.LastMoment > pause) place.LastMoment = Now;
        return new(place, this, Now);
    }

    bool MendClock(Place place)
    {
        long now = Now, ahead = SetBack.Mend(place, now);
        if (ahead > 0) place.SetBack = (now, ahead);
        return ahead > 0;
    }

    /// <summary>The turn is over: what it changed, and the letters that it wrote, go to the disk together.</summary>
    void Close(PlaceTurn turn, Changes changes)
    {
        turn.Place.TakeChanges(changes);
        changes.Sent.AddRange(turn.Letters);
        if (turn is Turn farm && Attend?.Invoke(farm) is { } afterwards) changes.Afterwards.Add(afterwards);
    }

    /// <summary>All of the work, written, or nothing: then the place is read anew from what is stored.</summary>
    async Task<T> Finish<T>(Seat seat, Func<Changes, T> work)
    {
        var changes = new Changes(seat.Id);
        T result;
        try
        {
            result = work(changes);
            await store.Save(changes).ConfigureAwait(false);
        }
        catch
        {
            seat.Place = null;
            throw;
        }
        foreach (var act in changes.Afterwards) act();
        foreach (var letter in changes.Sent)
            if (letter.Due <= Now) Deliver(letter.To);
        return result;
    }
}
