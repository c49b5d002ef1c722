/*
 * Serves a small made-up game from a temporary folder through GameServer. Start publishes the
 * files, starts the server on that folder and then hooks in Pass, which sees each request from
 * there on. Pass notes the request in Last and Asked, and either lets the server answer or hands
 * the finished answer to Spoil. Publish can be called again while the server runs, to play a new
 * build.
 */
using larkmoor.art.content;
using larkmoor.server;
using larkmoor.stage;
using Microsoft.AspNetCore.Http;
using tamvik;

namespace larkmoor.tests;

/// <summary>The real server with the files of a small game. It remembers what it was asked for, and can spoil answers.</summary>
public sealed class ContentServer : IAsyncDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("larkmoor-web").FullName;
    /// <summary>
    /// Start fills this after construction, so Address works only on an object that came from
    /// Start.
    /// </summary>
    private GameServer server = null!;

    public Uri Address => server.Address;

    /// <summary>File names in the order of the requests.</summary>
    public List<string> Asked { get; } = [];

    /// <summary>Of the last request.</summary>
    public HttpRequest Last { get; private set; } = null!;

    /// <summary>Gives another answer than the file's, or none to break the connection.</summary>
    public Func<string, byte[], byte[]?>? Spoil { get; set; }

    public static async Task<ContentServer> Start(Json? loader = null, int items = 3, string greeting = "Hello")
    {
        var made = new ContentServer();
        made.Publish(loader, items, greeting);
        made.server = await GameServer.Start(new ServerSettings { WebFolder = made.folder });
        made.server.Between = made.Pass;
        return made;
    }

    /// <summary>Replaces all files, as a new build does.</summary>
    public void Publish(Json? loader = null, int items = 3, string greeting = "Hello")
    {
        var web = new WebFolder(folder);
        var fence = new PackageWriter();
        fence.Add("fence_1.txt", [.. "a fence"u8], "gfx");
        web.AddBundle("gfx/3d_models/decor/fence/fence_1_1", fence);
        var rare = new PackageWriter();
        rare.Add("rare.txt", [.. "seldom seen"u8], "gfx");
        web.AddBundle("gfx/3d_models/decor/rare_1", rare);

        web.AddFile("kelvarn/gui/windows/seldom.json", [.. "{}"u8]);
        using (var dot = SkiaSharp.SKImage.Create(new(4, 2)))
        using (var picture = dot.Encode())
            web.AddFile("kelvarn/other/dot.png", picture.ToArray());

        var faults = new List<Fault>();
        var texts = new Texts(faults);
        // With two dollar signs only {{greeting}} is filled in, and single braces stay JSON. In a
        // raw string the doubled backslash reaches the JSON parser as it is, so the text holds a
        // backslash and an n, not a line break.
        texts.Read(new ContentFile("texts", $$"""{ "greeting": ["{{greeting}}", "Hallo", "Привет"], "two": ["a\\nb", "a", "a"] }""", faults));
        web.AddTexts(texts);

        var config = Json.obj();
        // Names and ids count from 1: three items are item1 to item3. With 0 the loop never runs
        // and "items_by_name" is not added here.
        for (int i = 1; i <= items; i++) config.objectAt("items_by_name").set($"item{i}", Json.obj(("itemName", $"item{i}"), ("id", i)));
        web.AddConfiguration(config);
        web.Finish(loader ?? Loader("{host}"));
    }

    /// <summary>
    /// Only "config_servers" takes the given hosts, since there the braces belong to an
    /// interpolated string. In the other entries {host} is plain text that stays as written.
    /// Loader("a", "b") gives //a/ and //b/ as configuration servers and leaves the rest alike.
    /// </summary>
    public static Json Loader(params string[] hosts) => Json.obj(
        ("https", false), ("save_data_config_to_local_store", true),
        ("config_servers", Json.array(hosts, host => $"//{host}/")), ("game_servers", Json.array("//{host}/")),
        ("static_servers", Json.array("//{host}/assets/")), ("auth_servers", Json.array("//{host}/auth/")), ("chat_servers", Json.array("ws://{host}/")));

    public async ValueTask DisposeAsync()
    {
        // The server goes first, as it serves from the folder that is deleted next.
        await server.DisposeAsync();
        Directory.Delete(folder, true);
    }

    private async Task Pass(HttpContext context, RequestDelegate next)
    {
        Last = context.Request;
        // Only the last part of the path is kept, so tests compare bare file names without folders
        // or query.
        string file = Path.GetFileName(context.Request.Path.Value!);
        if (!file.EndsWith("tf")) // fonts come from the package in a whole game
            lock (Asked) Asked.Add(file);
        if (Spoil == null)
        {
            await next(context);
            return;
        }
        // The server's answer is made in full first and comes here as bytes, so Spoil can pass it
        // on, change it or return null. Null cuts the connection, which the client sees as a
        // network failure and not as an error status.
        if (Spoil(file, await HeldAnswer.To(context, next)) is not { } sent)
        {
            context.Abort();
            return;
        }
        // Spoil may have changed the length, and a body that does not match its announced length
        // fails. It has to be set before the first byte is written.
        context.Response.ContentLength = sent.Length;
        await context.Response.Body.WriteAsync(sent);
    }
}
