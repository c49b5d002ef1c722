using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.AspNetCore.StaticFiles;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using larkmoor.server.features;

namespace larkmoor.server;

/// <summary>
/// The game's server, complete in one object: files for download, the login, and the farms. It runs inside the program
/// on a port of its own, or on a machine for many.
/// </summary>
public sealed partial class GameServer : IAsyncDisposable
{
    /// <summary>What every program asks for first.</summary>
    public const string LoaderFile = "/assets/kelvarn/config/loader.tamvik.prod.json";

    /// <summary>Commands of a long trip without a network come as one form.</summary>
    static readonly FormOptions Form = new() { ValueCountLimit = 200_000, ValueLengthLimit = 1 << 20, BufferBody = true };

    /// <summary>Bytes. A longer form is that of a long trip, and takes a hundred megabytes while it is worked off: so only a few are at a time.</summary>
    const int LongForm = 256 * 1024, LongAtOnce = 4;

    /// <summary>Before he has proved who he is, nobody has more to say than a receipt, and most only who they are.</summary>
    const int LongestProof = 1 << 20, LongestLogin = 16 * 1024;

    readonly SemaphoreSlim longAtWork = new(LongAtOnce);
    readonly LongForms longForms, strangersForms;
    readonly TimeSpan patience;
    readonly PublicLists lists;
    readonly WebApplication app;
    readonly FarmFolder? folder;
    readonly FarmStore store;
    readonly LoginDesk desk;
    readonly ChatServer chat;
    readonly Diary diary;
    readonly string? webFolder;
    readonly CancellationTokenSource ended = new();
    Task care = Task.CompletedTask;

    public Uri Address { get; private set; } = null!;
    public Farms Farms { get; }
    public ChatServer Chat => chat;

    /// <summary>The secret in the shared rolls. The client's has to be the same.</summary>
    public string RollSalt { get; }

    GameServer(ServerSettings settings, Task<Content> content, FarmFolder? folder, Socket? door)
    {
        this.folder = folder;
        store = folder?.Store ?? new FarmStore(null);
        RollSalt = settings.Salt ?? folder?.Salt ?? Salt.New();
        webFolder = settings.WebFolder;
        patience = settings.Patience;
        (longForms, strangersForms) = (new(200 << 20, patience), new(20 << 20, patience));
        var book = new FeatureBook { Developers = settings.Developers, TakesTestPayments = settings.TakesTestPayments, Films = settings.Films };
        if (webFolder != null && Path.Combine(webFolder, "assets", "kelvarn", "config", "promotions.txt") is var list && File.Exists(list))
            book.OtherGames.UnionWith(Promotions.Read(File.ReadAllText(list)));
        settings.Extend?.Invoke(book);

        var builder = WebApplication.CreateSlimBuilder(new WebApplicationOptions
        {
            ApplicationName = "larkmoor.server", ContentRootPath = AppContext.BaseDirectory,
            // It would watch for settings that aren't there, and not start on a desktop whose other programs leave no watch.
            Args = ["--hostBuilder:reloadConfigOnChange=false"],
        });
        builder.Logging.ClearProviders();
        builder.Services.AddSingleton<IHostLifetime, OwnersLifetime>();
        builder.WebHost.UseUrls("http://" + (door?.LocalEndPoint?.ToString() ?? $"{settings.Address}:{settings.Port}"));
        if (door != null) builder.WebHost.UseSockets(options => options.CreateBoundListenSocket = _ => door);
        var lines = new OpenLines();
        builder.WebHost.ConfigureKestrel(options => options.ConfigureEndpointDefaults(endpoint =>
            endpoint.Use(serve => line => lines.Take(Street((line.RemoteEndPoint as IPEndPoint)?.Address), () => serve(line)))));
        app = builder.Build();

        Farms = new Farms(store, content.GetAwaiter().GetResult(), book, RollSalt, settings.Clock) { LeadsBeginners = settings.LeadsBeginners };
        Farms.WentBack += (farm, copy) => settings.Warn?.Invoke($"Farm {farm} was damaged, and goes on from the copy of {copy.Day}. What was there is kept in the table \"spoilt\".");
        lists = new PublicLists(Farms.ReadList);
        desk = new LoginDesk(store, Farms, book, RollSalt, settings.IsHost);
        chat = new ChatServer(store, Farms);
        diary = new Diary(Farms);

        app.Use((context, next) => Between?.Invoke(context, next) ?? next(context));
        app.MapGet(LoaderFile, SendLoader);
        if (webFolder != null)
        {
            var dressed = new SeasonFiles(webFolder, Farms.Content.Settings["seasons_settings"], settings.Clock);
            app.MapGet(SeasonFiles.Revisions, dressed.Send);
            app.MapGet(SeasonFiles.Configuration, dressed.Send);
            app.Use((context, next) =>
            {
                context.Request.Path = OtherPlatforms().Replace(context.Request.Path.Value ?? "", "/standalon/");
                return next(context);
            });
            app.UseStaticFiles(new StaticFileOptions
            {
                FileProvider = new PhysicalFileProvider(webFolder),
                ServeUnknownFileTypes = true,
                ContentTypeProvider = new FileExtensionContentTypeProvider(new Dictionary<string, string>()),
            });
        }
        // Each takes the plain context: for any other parameters code is made at run time, while the first request waits.
        app.MapGet("/top/assets/kelvarn/top_data/{name}", SendList);
        app.UseWebSockets();
        app.Map("/socket.io/{**rest}", chat.Answer);
        app.MapPost("/auth/{name}", Login);
        app.MapPost("/api/{**name}", Pass);
        app.MapPost("/{name}", Play);
    }

    /// <summary>Stands between each request and its answer; for scripts that lose, delay and spoil them.</summary>
    public Func<HttpContext, RequestDelegate, Task>? Between { get; set; }

    /// <exception cref="FolderTrouble">The farms can't be kept in that folder.</exception>
    public static async Task<GameServer> Start(ServerSettings settings)
    {
        var content = ReadAhead(settings);
        return await Start(settings, content, FolderOf(settings), null, static _ => { });
    }

    /// <summary>
    /// For a program that has enough to do until it needs an answer. Its address holds at once; who calls there before the server is ready waits at the door.
    /// </summary>
    /// <param name="settings">With an address in numbers.</param>
    /// <param name="prepare">Done before the first answer.</param>
    /// <exception cref="FolderTrouble">The farms can't be kept in that folder.</exception>
    /// <exception cref="IOException">The port is taken.</exception>
    public static (Uri Address, Task<GameServer> Ready) Open(ServerSettings settings, Action<GameServer> prepare)
    {
        var content = ReadAhead(settings);
        var folder = FolderOf(settings);
        try
        {
            var door = SocketTransportOptions.CreateDefaultBoundListenSocket(new IPEndPoint(IPAddress.Parse(settings.Address), settings.Port));
            door.Listen();
            var ready = Task.Run(() => Start(settings, content, folder, door, prepare));
            ready.ContinueWith(_ => Rehearse(content.Result), TaskContinuationOptions.OnlyOnRanToCompletion);
            return (new($"http://{door.LocalEndPoint}/"), ready);
        }
        catch (SocketException error)
        {
            folder?.Dispose();
            throw new IOException(error.Message, error);
        }
    }

    /// <summary>While all else opens.</summary>
    static Task<Content> ReadAhead(ServerSettings settings) => Task.Run(() => Content.Share(settings.WebFolder));

    static FarmFolder? FolderOf(ServerSettings settings) => settings.DataFolder == null ? null : new(settings.DataFolder, settings.MostBytes);

    /// <summary>Whatever is done for the first time takes long. So a farm is told that nobody has, before somebody waits for his own.</summary>
    static void Rehearse(Content content)
    {
        using var store = new FarmStore(null);
        var farms = new Farms(store, content, new FeatureBook(), "", TimeProvider.System);
        farms.Play(farms.Found(), new Batch(new Dictionary<string, string> { ["command"] = "get_user_data" }));
    }

    static async Task<GameServer> Start(ServerSettings settings, Task<Content> content, FarmFolder? folder, Socket? door, Action<GameServer> prepare)
    {
        var server = new GameServer(settings, content, folder, door);
        try
        {
            prepare(server);
            await server.app.StartAsync();
        }
        catch
        {
            await server.DisposeAsync();
            throw;
        }
        server.Address = new Uri(server.app.Urls.First() + "/");
        server.care = Task.Run(server.Care);
        return server;
    }

    public async ValueTask DisposeAsync()
    {
        await ended.CancelAsync();
        await care;
        await AsFarAsThereIsRoom(chat.End);
        await app.DisposeAsync();
        await Farms.Delivered();
        if (folder != null) folder.Dispose();
        else store.Dispose();
        ended.Dispose();
    }

    /// <summary>The farms of those who play now, but for one.</summary>
    public string[] PlayingBeside(string? host) => [.. chat.Here.Union(Farms.People.LatelyHere(Farms.Now).Where(IsAtLessons)).Where(farm => farm != host)];

    /// <summary>Beginners have no line to the chat yet, and their programs write after each lesson.</summary>
    bool IsAtLessons(string farm)
    {
        const long longestLesson = 3 * 60_000;
        return Farms.Work(farm, turn => Lessons.IsBeginner(turn) && Farms.Now - turn.Farm.Player.getLong("moment") < longestLesson);
    }

    public string NameOf(string farm) => Farms.Work(farm, static turn => turn.Farm.Player.getText("name"));

    /// <summary>A player closes the game in which this server runs. The others read it before the line goes silent.</summary>
    public Task SayFarewell(string? host) => AsFarAsThereIsRoom(async () =>
    {
        const string farewell = "host_has_gone";
        const int longest = 3000, pause = 100;
        string[] others = PlayingBeside(host);
        if (host == null || others.Length == 0) return;
        var name = ("{name}", NameOf(host));
        foreach (string farm in others)
        {
            await Farms.WorkAsync(farm, turn =>
            {
                turn.Say(farewell, name);
                return true;
            });
            chat.Call(farm);
        }
        for (int waited = 0; waited < longest && others.Any(farm => Farms.Work(farm, Messages.IsWaiting)); waited += pause) await Task.Delay(pause);
        // Whoever was too slow must not read it when the game is open again.
        foreach (string farm in others) Farms.Work(farm, turn => turn.Unsay(farewell, name));
    });

    /// <summary>What happened since this was asked for last, in one line.</summary>
    public string Report() => diary.Take(chat.Count, store.Size) + (folder is { LacksCopy: true } ? "; no copy of today: the disk has no room for it, or some of the farms can't be read" : "");

    /// <summary>A copy of all farms, unless there is one from today.</summary>
    public void KeepCopy() => folder?.KeepCopy(Farms.Mend);

    /// <summary>What nobody asks for, and has to be done now and then.</summary>
    async Task Care()
    {
        const int minute = 60, tenMinutes = 600;
        for (int second = 1; !ended.IsCancellationRequested; second++)
        {
            await Task.Delay(1000, ended.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            await AsFarAsThereIsRoom(async () =>
            {
                Farms.LookAfter();
                await chat.LookAfter();
                if (second % minute == 0) folder?.Store.FillFile();
                if (second % tenMinutes == 1) KeepCopy();
            });
        }
    }

    /// <summary>A full disk, or a want of memory, keeps the server neither from going on nor from ending. Those who play hear of it, and what can be written later is.</summary>
    static async Task AsFarAsThereIsRoom(Func<Task> work)
    {
        try
        {
            await work();
        }
        catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException or OutOfMemoryException)
        {
        }
    }

    /// <summary>They all get the same bundles.</summary>
    [GeneratedRegex("(?<=^/assets/.*)/(?:android|ios|webgl)/")]
    private static partial Regex OtherPlatforms();

    Task SendLoader(HttpContext context)
    {
        string file = Path.Join(webFolder, LoaderFile);
        if (!File.Exists(file))
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return Task.CompletedTask;
        }
        string loader = File.ReadAllText(file).Replace("{host}", context.Request.Host.Value);
        return context.Response.WriteAsync(IsAskedSafely(context.Request) ? Safe(loader) : loader);
    }

    /// <summary>Perhaps only as far as to the proxy in front of it.</summary>
    static bool IsAskedSafely(HttpRequest request) => request.IsHttps || request.Headers["X-Forwarded-Proto"] == Uri.UriSchemeHttps;

    static string Safe(string text)
    {
        var loader = Json.parse(text.Replace("\"ws://", "\"wss://"));
        loader["https"] = true;
        return loader.toText();
    }

    async Task SendList(HttpContext context)
    {
        if (await lists.Read(NameIn(context)) is { } list) await context.Response.Body.WriteAsync(list);
        else context.Response.StatusCode = StatusCodes.Status404NotFound;
    }

    /// <summary>The part of the address that tells one request of a kind from another.</summary>
    static string NameIn(HttpContext context) => context.Request.RouteValues["name"] as string ?? "";

    async Task Login(HttpContext context)
    {
        Shorten(context, LongestLogin);
        if (await Read(context) is { } fields) await context.Response.WriteAsync((await desk.Answer(NameIn(context), new Command(fields), Origin(context))).toText());
    }

    Task Pass(HttpContext context)
    {
        Shorten(context, LongestProof);
        return context.Request.ContentLength <= LongestLogin ? PassNow(context) : Receive(context, strangersForms, context.Connection.Id, _ => PassNow(context));
    }

    async Task PassNow(HttpContext context)
    {
        if (await Read(context) is { } fields) await context.Response.WriteAsync((await Farms.Pass(NameIn(context), new Command(fields))).toText());
    }

    /// <summary>
    /// Who comes from this machine may be a proxy, which says for whom, or a page of somebody else's that its owner has open. Only he himself comes
    /// from nowhere.
    /// </summary>
    static string? Origin(HttpContext context)
    {
        if (Street(context.Connection.RemoteIpAddress) is { } street) return street;
        var headers = context.Request.Headers;
        if (headers["X-Forwarded-For"].ToString() is { Length: > 0 } chain) return IPEndPoint.TryParse(chain[(chain.LastIndexOf(',') + 1)..].Trim(), out var caller) ? Street(caller.Address) : "proxy";
        return headers.Origin.ToString() is { Length: > 0 } page && !page.EndsWith("://" + context.Request.Host.Value, StringComparison.Ordinal) ? page : null;
    }

    /// <summary>Whoever has an address of the newer kind has a whole street of them.</summary>
    static string? Street(IPAddress? address)
    {
        if (address == null || IPAddress.IsLoopback(address)) return null;
        if (address.IsIPv4MappedToIPv6) address = address.MapToIPv4();
        byte[] bytes = address.GetAddressBytes();
        return Convert.ToHexString(bytes.AsSpan(0, Math.Min(bytes.Length, 8)));
    }

    async Task Play(HttpContext context)
    {
        long? length = context.Request.ContentLength;
        if (length <= LongestLogin)
        {
            await PlayNow(context);
            return;
        }
        // Who plays says so in the address, too. Everybody else has little to say.
        string farm = context.Request.Query["server_user_id_cash"].ToString();
        bool isPlayer = store.Fits(context.Request.Query["auth_key_cash"].ToString(), farm);
        if (isPlayer && length <= LongForm)
        {
            await PlayNow(context);
            return;
        }
        if (!isPlayer) Shorten(context, LongestProof);
        await Receive(context, isPlayer ? longForms : strangersForms, isPlayer ? farm : context.Connection.Id, async form =>
        {
            await longAtWork.WaitAsync(form.GivenUp);
            try
            {
                form.Open();
                await PlayNow(context);
            }
            finally
            {
                longAtWork.Release();
            }
        });
    }

    /// <summary>A form that takes room until all of it is here.</summary>
    static async Task Receive(HttpContext context, LongForms forms, string sender, Func<LongForms.LongForm, Task> work)
    {
        try
        {
            using var form = await forms.Expect(sender, context.RequestAborted);
            await form.Receive(context.Request);
            await work(form);
        }
        catch (BadHttpRequestException error)
        {
            context.Response.StatusCode = error.StatusCode;
        }
        catch (OperationCanceledException) when (!context.RequestAborted.IsCancellationRequested)
        {
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
        }
        catch (IOException error) when (FolderTrouble.FaultOf(error) == FolderFault.Full)
        {
            context.Response.StatusCode = StatusCodes.Status507InsufficientStorage;
        }
    }

    static void Shorten(HttpContext context, int longest) => context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = longest;

    async Task PlayNow(HttpContext context)
    {
        string answer;
        long began = Stopwatch.GetTimestamp();
        try
        {
            if (await Read(context) is not { } fields) return;
            var request = new Command(fields);
            string farm = request.Text("server_user_id"), key = request.Text("auth_key");
            if (!store.Fits(key, farm))
            {
                context.Response.StatusCode = StatusCodes.Status401Unauthorized; // an honest program comes back with another key, and brings its play
                throw new Refused("This is not your farm.");
            }
            if (Door(context, request) is { } door)
            {
                answer = await Farms.Ask(farm, door, request);
            }
            else if (await Farms.PlayAsync(farm, new Batch(fields)) is { } played)
            {
                answer = played;
            }
            else
            {
                context.Response.StatusCode = StatusCodes.Status409Conflict;
                answer = "An earlier batch is missing.";
            }
        }
        catch (Refused refused)
        {
            answer = Farms.Error(refused.Message);
        }
        catch (Exception error) when (FolderTrouble.FaultOf(error) == FolderFault.Full)
        {
            context.Response.StatusCode = StatusCodes.Status507InsufficientStorage;
            answer = "The disk is full.";
        }
        catch (TimeoutException)
        {
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            answer = "Others still have to reply.";
        }
        catch (OutOfMemoryException)
        {
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            answer = "There are too many at once.";
        }
        diary.Count(Stopwatch.GetElapsedTime(began));
        context.Response.ContentType = "text/xml; charset=utf-8";
        byte[] bytes = Encoding.UTF8.GetBytes(answer);
        context.Response.ContentLength = bytes.Length;
        await context.Response.Body.WriteAsync(bytes);
    }

    /// <summary>Questions outside of the batches name their door in the address.</summary>
    static string? Door(HttpContext context, Command request) =>
        context.Request.Query["assync_invoke"].FirstOrDefault() ?? (request.Has("assync_invoke") ? request.Text("assync_invoke") : null);

    /// <returns>Null for a form that nobody could read, or that didn't come to its end. It was answered already, so that nobody sends it again.</returns>
    async Task<Dictionary<string, string>?> Read(HttpContext context)
    {
        using var late = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted);
        late.CancelAfter(patience);
        try
        {
            if (!context.Request.HasFormContentType) throw new InvalidDataException();
            var form = await new FormFeature(context.Request, Form).ReadFormAsync(late.Token);
            return form.ToDictionary(field => field.Key, field => field.Value.ToString());
        }
        catch (Exception error) when (error is InvalidDataException or BadHttpRequestException or ArgumentException)
        {
            context.Response.StatusCode = StatusCodes.Status400BadRequest;
            return null;
        }
        catch (OperationCanceledException)
        {
            return null; // whoever is too slow was hung up on
        }
    }

    /// <summary>The program around the server decides when both end. Left alone, the server would take the signals to stop for itself.</summary>
    sealed class OwnersLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellation) => Task.CompletedTask;
        public Task StopAsync(CancellationToken cancellation) => Task.CompletedTask;
    }
}
