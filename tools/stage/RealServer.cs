/*
 * Runs the game's server within the stage's own process, in a temporary folder and on a clock that
 * a script can move. The constructor starts it, and Stop and Start may follow in turn: folder,
 * clock and address outlast the server, so the next one goes on with the same data. The handlers
 * that Start hangs in note which farm played last, and Set and State work on that farm. Meddle
 * stands in the way of requests, to delay them or to keep back their answers.
 */
using System.Globalization;
using System.Reflection;
using engine.core.rules;
using engine.core.timers;
using larkmoor.server;
using Microsoft.AspNetCore.Http;

namespace larkmoor.stage;

/// <summary>
/// The game's own server, with a hand on its clock and on the line. Paths lead into the farm that played last:
/// "purse/coins", "storage/wheat", "map/3/State".
/// </summary>
public sealed class RealServer : IStageServer
{
    readonly GameClock clock = new();
    /// <summary>
    /// Locked wherever it is used, since requests are counted while a script may be asking.
    /// </summary>
    readonly Dictionary<string, int> received = [];
    readonly List<(string path, string value)> waiting = [];
    readonly string folder = Directory.CreateTempSubdirectory("larkmoor-stage-").FullName;
    GameServer? server;
    string? farm;
    int dropped;
    TimeSpan delay;
    bool answerEmpty;

    public RealServer()
    {
        // The program finds the same secret there.
        Environment.SetEnvironmentVariable(ServerSettings.SaltVariable, "salt-of-the-stage");
        Start();
    }

    /// <summary>
    /// Port 0 lets the system choose a free one. Start then stores the real address, and a later
    /// Start asks for that port again, so the program still finds the server.
    /// </summary>
    public Uri Address { get; private set; } = new("http://127.0.0.1:0");

    public void Start()
    {
        if (server != null) return;
        server = GameServer.Start(new ServerSettings
        {
            DataFolder = folder,
            WebFolder = Path.Combine(AppContext.BaseDirectory, "assets", "web"),
            Port = Address.Port,
            Clock = clock,
        }).GetAwaiter().GetResult();
        Address = server.Address;
        server.Between = Meddle;
        server.Farms.Founded += id =>
        {
            // Has to come before the loop: without a farm, Set would add to the very list that is
            // being walked.
            farm = id;
            foreach (var (path, value) in waiting) Set(path, value);
            waiting.Clear();
        };
        server.Farms.Received += (id, batch, _) =>
        {
            farm = id;
            lock (received)
                foreach (var command in batch.Commands) received[command.Name] = received.GetValueOrDefault(command.Name) + 1;
        };
    }

    public void Stop()
    {
        server?.DisposeAsync().AsTask().GetAwaiter().GetResult();
        server = null;
    }

    public void Drop(int batches) => dropped = batches;
    public void Delay(TimeSpan time) => delay = time;
    public void AnswerEmpty() => answerEmpty = true;
    public void AnswerError(string text) => Running.Farms.NextRefusal = text;
    public void MoveClock(TimeSpan time) => clock.moveBy(time);

    public int CountReceived(string command)
    {
        lock (received) return received.GetValueOrDefault(command);
    }

    public void Set(string path, string value)
    {
        // Nobody has played yet, so the value is kept until a farm is founded, and then set in the
        // order of the script.
        if (farm == null)
        {
            waiting.Add((path, value));
            return;
        }
        Running.Farms.Work(farm, turn =>
        {
            string[] steps = path.Split('/');
            if (steps is ["map", var id, var property])
            {
                var it = turn.Farm.Map.Find(int.Parse(id, CultureInfo.InvariantCulture)) ?? throw new StageBroken($"an object {id}", "none");
                var member = Member(property);
                // ChangeType can't convert to a nullable type, so the type inside it is used.
                member.SetValue(it, Convert.ChangeType(value, Nullable.GetUnderlyingType(member.PropertyType) ?? member.PropertyType, CultureInfo.InvariantCulture));
                turn.Farm.Map.Touch(it);
                return;
            }
            // "storage/wheat" takes the part "storage" and writes "wheat" in it; steps between the
            // first and the last are walked through. What reads as a whole number is stored as
            // one, anything else as text.
            var node = turn.Farm.Part(steps[0]);
            foreach (string step in steps[1..^1]) node = node.objectAt(step);
            node[steps[^1]] = long.TryParse(value, CultureInfo.InvariantCulture, out long number) ? number : value;
        });
    }

    /// <summary>
    /// Null if no farm has played or nothing lies at the path. "map/3" alone gives the name of the
    /// object's item, "map/3/State" that property.
    /// </summary>
    public string? State(string path) => farm == null ? null : Running.Farms.Work(farm, turn =>
    {
        string[] steps = path.Split('/');
        if (steps is ["map", var id, .. var rest])
        {
            var it = turn.Farm.Map.Find(int.Parse(id, CultureInfo.InvariantCulture));
            return it == null ? null : rest.Length == 0 ? it.Item.itemName : Convert.ToString(Member(rest[0]).GetValue(it), CultureInfo.InvariantCulture);
        }
        var node = steps[1..].Aggregate(turn.Farm.Part(steps[0]), (at, step) => at[step]);
        return node.exists ? node.asText() : null;
    });

    public void Dispose()
    {
        // The server has to be gone before the folder it works in is deleted.
        Stop();
        Directory.Delete(folder, recursive: true);
    }

    GameServer Running => server ?? throw new StageBroken("a running server", "one that was stopped");

    static PropertyInfo Member(string name) =>
        typeof(MapObject).GetProperty(name, BindingFlags.Public | BindingFlags.Instance | BindingFlags.IgnoreCase) ?? throw new StageBroken($"\"{name}\" of an object", "no such thing");

    async Task Meddle(HttpContext context, RequestDelegate next)
    {
        bool isBatch = HttpMethods.IsPost(context.Request.Method) && !context.Request.Path.StartsWithSegments("/auth");
        if (delay > TimeSpan.Zero) await Task.Delay(delay, context.RequestAborted);
        // Only a POST outside /auth can lose its answer; the delay above holds for the others,
        // too.
        if (!isBatch || (dropped == 0 && !answerEmpty))
        {
            await next(context);
            return;
        }
        // The work is done; only the player never hears of it.
        var line = context.Response.Body;
        // The server writes its answer into memory, and nothing copies it to the player.
        context.Response.Body = new MemoryStream();
        await next(context);
        context.Response.Body = line;
        // Goes before dropping and is used up by one batch. The player gets an answer without
        // content, and the number still to be dropped stays as it is.
        if (answerEmpty)
        {
            answerEmpty = false;
            return;
        }
        dropped--;
        context.Abort();
    }
}
