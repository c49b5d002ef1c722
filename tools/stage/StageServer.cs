using System.Collections.Concurrent;
using engine.core.rules;
using engine.core.timers;
using larkmoor.desktop;
using larkmoor.server;
using tamvik;
using tamvikwrapper;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http;

namespace larkmoor.stage;

/// <summary>The game's server as a script handles it: the real one, with somebody at its door who can lose, delay and spoil its answers.</summary>
public sealed class StageServer : IDisposable
{
    /// <summary>Every script plays on this morning, since what the shop offers differs from day to day.</summary>
    static readonly DateTimeOffset Morning = new(2026, 6, 14, 9, 0, 0, TimeSpan.Zero);

    /// <summary>Below those that a system gives to whoever asks for any: nobody takes a port while its server is stopped.</summary>
    static int lastPort = Random.Shared.Next(20_000, 30_000);

    static readonly HashSet<string> Everywhere = [ServerSettings.Everywhere];

    readonly string folder;
    readonly HurriedClock pace = new(StageDriver.Pace);
    readonly GameClock clock;
    readonly ConcurrentQueue<Command> received = [];
    readonly List<(string? Farm, string Path, string Value)> wishes = [];
    readonly Lock door = new();
    volatile Task clocksAgree = Task.CompletedTask;
    GameServer? server;
    (Json Farm, DateTimeOffset Left)? kept;
    string? farm, developer, wishedRefusal;
    int port, lost;
    TimeSpan delay;
    bool emptied, chatter, films, awaitsDeveloper;

    /// <param name="folder">Where the farms are kept.</param>
    public StageServer(string folder)
    {
        this.folder = folder;
        clock = new(pace);
        clock.moveBy(Morning - clock.GetUtcNow());
        Environment.SetEnvironmentVariable(ServerSettings.SaltVariable, "salt-of-the-stage"); // the program finds the same secret there, for a server of its own
        Start();
    }

    public StageFiles Files { get; } = new();

    /// <summary>The same after every start.</summary>
    public Uri Address => new($"http://127.0.0.1:{port}/");

    /// <summary>The disk of the server is full, and nothing more can be saved.</summary>
    public bool IsFull { get; set; }

    /// <summary>The player is new, and begins as new players do. Other scripts find a farm that is awake.</summary>
    public void LeadBeginners() => Running.Farms.LeadsBeginners = true;

    public bool HasChatter { set => Running.Chat.HasSmallTalk = chatter = value; }

    /// <summary>Who founds the next farm is one of those who build the game.</summary>
    public void AwaitDeveloper() => awaitsDeveloper = true;

    /// <summary>Packs can be bought, and nobody pays.</summary>
    public void TakeTestPayments() => Running.Farms.TakesTestPayments = true;

    /// <summary>Films are shown, and paid for.</summary>
    public void ShowFilms()
    {
        films = true;
        Running.Farms.Films = Everywhere;
    }

    public void KeepCopy() => Running.KeepCopy();

    public void Trouble(string kind) => FarmTrouble.Make(folder, kind);

    public void Start()
    {
        if (server != null) return;
        while (server == null)
        {
            if (port == 0) port = Interlocked.Increment(ref lastPort);
            try
            {
                server = GameServer.Start(new() { DataFolder = folder, WebFolder = Path.Combine(AppContext.BaseDirectory, "assets", "web"), Port = port, Clock = clock, Extend = static book => book.OtherGames.UnionWith([(1, 1), (2, 3), (3, 1)]) }).GetAwaiter().GetResult();
            }
            catch (IOException error) when (error.InnerException is AddressInUseException)
            {
                port = 0;
            }
        }
        server.Chat.HasSmallTalk = chatter;
        if (films) server.Farms.Films = Everywhere;
        server.Farms.DeveloperHere = developer;
        server.Farms.Outside = Outsiders.Of(TamvikServices.answersIn(Path.GetDirectoryName(folder)!));
        server.Between = Answer;
        server.Farms.Founded += player =>
        {
            if (awaitsDeveloper) Running.Farms.DeveloperHere = developer = player;
            awaitsDeveloper = false;
            if (kept is var (played, left)) Running.Farms.LayOut(player, played, left);
            Running.Farms.Work(player, turn =>
            {
                // News, gifts, seasons and campaigns open windows by themselves: only for scripts that set these back.
                FarmPath.Write(turn, "news/day", "1000000");
                FarmPath.Write(turn, "season_pass/known", "100000000000000");
                FarmPath.Write(turn, "daily_gifts/taken", "true");
                FarmPath.Write(turn, "daily_gifts/next", "100000000000");
                foreach (string campaign in new[] { "longest_day", "fair_in_boxes", "passing_island" }) FarmPath.Write(turn, $"campaigns/{campaign}/again", "100000000000");
            });
            Fulfil(player);
        };
        server.Farms.Received += (id, batch, refusal) =>
        {
            if (refusal != wishedRefusal) Refusal ??= refusal;
            Fulfil(id);
            foreach (var command in batch.Commands) received.Enqueue(command);
        };
        server.Chat.Received += (name, room) => received.Enqueue(new(new Dictionary<string, string> { ["command"] = name, ["room"] = room }));
    }

    /// <summary>Whoever comes finds a farm that was played to that level. Its player has only just left it.</summary>
    public void LayOut(int level)
    {
        if (farm != null) throw new StageBroken("this line before the program starts", "a farm");
        kept = (KeptFarms.Latest(level), clock.GetUtcNow());
    }

    public void Stop()
    {
        server?.DisposeAsync().AsTask().Wait();
        server = null;
    }

    /// <summary>Works on the next batches, but loses the answers.</summary>
    public void Drop(int batches)
    {
        lock (door) lost = batches;
    }

    /// <summary>From now on every answer comes later by this much.</summary>
    public void Delay(TimeSpan time)
    {
        lock (door) delay = time;
    }

    /// <summary>Works on the next batch, but its answer has no content.</summary>
    public void AnswerEmpty()
    {
        lock (door) emptied = true;
    }

    /// <summary>Refuses the next batch with these words.</summary>
    public void AnswerError(string text) => Running.Farms.NextRefusal = wishedRefusal = text;

    /// <summary>Why a batch was refused, though no script had wished it: the game and the server don't agree on what can be done. The first one of all.</summary>
    public string? Refusal { get; private set; }

    /// <summary>Changes the player's farm. Before anybody plays there is none, and the change waits for it.</summary>
    /// <param name="path">Of several players it begins with a farm's number.</param>
    public void Set(string path, string value)
    {
        var (owner, rest) = Owner(path);
        lock (door) wishes.Add((owner, rest, value));
        if (farm != null) Fulfil(owner != null && Running.Farms.People.Exists(owner) ? owner : farm);
    }

    /// <summary>The player has all others of the story behind him, so that a new one changes nothing for a script that opens the quest book.</summary>
    /// <param name="ids">Those that may begin, joined by commas.</param>
    public void LeaveQuests(string ids)
    {
        string[] left = ids.Split(',', StringSplitOptions.TrimEntries);
        var quests = Running.Farms.Content.Quests.Values;
        if (left.FirstOrDefault(id => quests.All(quest => $"{quest.id}" != id)) is { } unknown) throw new StageBroken("a quest's number", unknown);
        foreach (var quest in quests)
            if (quest is { window: null or "", activeOnSpeedrun: null or "", activeOnEvent: null or "" } && !left.Contains($"{quest.id}")) Set($"quests_done/{quest.id}", "1");
    }

    /// <summary>What the stored farm has at a path, null for nothing.</summary>
    public string? State(string path)
    {
        var (owner, rest) = Owner(path);
        return (owner ?? farm) is { } player ? Running.Farms.Work(player, turn => FarmPath.Read(turn, rest)) : null;
    }

    /// <summary>A store or a portal speaks to the server by itself. Gives the answer.</summary>
    /// <param name="fields">As JSON.</param>
    public Json Hear(string path, string fields) => Running.Farms.Pass(path, new(Json.parse(fields).members.ToDictionary(field => field.Key, field => field.Value.asText()))).Result;

    static (string? Farm, string Path) Owner(string path) =>
        path.Split('/', 2) is [var first, var rest] && int.TryParse(first, out _) ? (first, rest) : (null, path);

    /// <summary>All commands of that name, or events of the chat, that have arrived since the start of the script, in their order.</summary>
    public IEnumerable<Command> Received(string command) => received.Where(one => one.Name == command);

    /// <summary>
    /// Its own clock first, so that what the games ask for is due here too. No answer leaves in between: a game would take it for a clock of
    /// its own that was put back, and load anew.
    /// </summary>
    public Miss? MoveClock(TimeSpan time, Func<Miss?>? moveGames = null)
    {
        var agreed = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        clocksAgree = agreed.Task;
        clock.moveBy(time);
        try
        {
            return moveGames?.Invoke();
        }
        finally
        {
            agreed.SetResult();
        }
    }

    /// <summary>With the game's clock, which passed over some time.</summary>
    public void Leap(TimeSpan time) => pace.Leap(time);

    public void Dispose() => Stop();

    async Task Answer(HttpContext context, RequestDelegate next)
    {
        if (context.Request.Path.StartsWithSegments("/assets") || context.Request.Path.StartsWithSegments("/top"))
        {
            await Files.Answer(context, next);
            return;
        }
        if (!HttpMethods.IsPost(context.Request.Method) || context.Request.Path.StartsWithSegments("/auth"))
        {
            await next(context);
            return;
        }

        if (IsFull)
        {
            context.Response.StatusCode = StatusCodes.Status507InsufficientStorage;
            return;
        }
        bool loses, empties;
        TimeSpan wait;
        lock (door)
        {
            (loses, empties, wait) = (lost > 0, lost == 0 && emptied, delay);
            if (loses) lost--;
            if (empties) emptied = false;
        }
        byte[] answer = await HeldAnswer.To(context, next);
        await clocksAgree;
        await Task.Delay(wait);
        if (loses) context.Abort();
        else if (!empties) await context.Response.Body.WriteAsync(answer);
    }

    GameServer Running => server ?? throw new StageBroken("a running server", "one that was stopped");

    void Fulfil(string player)
    {
        farm = player;
        while (true)
        {
            (string? Farm, string Path, string Value) wish;
            lock (door)
            {
                int next = wishes.FindIndex(one => one.Farm is null || one.Farm == player);
                if (next < 0) return;
                wish = wishes[next];
                wishes.RemoveAt(next);
            }
            Running.Farms.Work(player, turn => FarmPath.Write(turn, wish.Path, wish.Value));
        }
    }
}
