using System.Text;
using engine.core.rules;
using Microsoft.AspNetCore.Http;
using SkiaSharp;

namespace larkmoor.stage;

/// <summary>The files that the server hands out, as a script sees them: which the game asked for, and what became of them on their way.</summary>
public sealed class StageFiles
{
    const string Configuration = "/assets/kelvarn/config/", Loader = Configuration + "loader";

    /// <summary>One game for everybody, one for who has paid already, and one that is over.</summary>
    const string Promotions = """
        _FB_,,,,,,,,,,,,gamePromoTitle
        ,1,Shoreline,true,1,,http://{host}/assets/promoted/events-shore.png,https://shoreline.test/,false,5,,
        ,2,Lamplight,true,3,,http://{host}/assets/promoted/events-lamp.png,https://lamplight.test/,true,5,,
        ,3,Old fair,true,1,,http://{host}/assets/promoted/events-fair.png,https://fair.test/,false,1,,2020-01-01 00:00:00

        """;

    readonly Lock door = new();
    readonly List<string> asked = [];
    readonly Dictionary<string, int> damaged = [];
    bool oneDies;
    string? dead;

    /// <summary>The next answers with a file of that name arrive with a wrong byte.</summary>
    public void Damage(string name, int times)
    {
        lock (door) damaged[name] = times;
    }

    /// <summary>From now on there are two configuration servers, and the one that the game turns to is dead.</summary>
    public void LoseOne() => oneDies = true;

    /// <summary>The list of other games has some in it.</summary>
    public bool Promotes { get; set; }

    /// <summary>A new program starts: what it asks for counts afresh.</summary>
    public void Forget()
    {
        lock (door) asked.Clear();
    }

    /// <summary>The requests for files of these names, in their order. A name is any part of the address.</summary>
    public string[] Asked(string[] names)
    {
        lock (door) return [.. asked.Select(path => names.FirstOrDefault(path.Contains)).OfType<string>()];
    }

    public async Task Answer(HttpContext context, RequestDelegate next)
    {
        string path = context.Request.Path.Value!;
        lock (door) asked.Add(path);
        if (oneDies && path.StartsWith(Configuration) && !path.StartsWith(Loader)) dead ??= context.Request.Host.Value;
        if (dead == context.Request.Host.Value && path.StartsWith(Configuration))
        {
            context.Abort();
            return;
        }

        if (Promotes && path.EndsWith("/promotions.txt"))
        {
            await context.Response.WriteAsync(Promotions.Replace("{host}", context.Request.Host.Value));
            return;
        }
        if (path.StartsWith("/assets/promoted/"))
        {
            await context.Response.Body.WriteAsync(Banner(Path.GetFileName(path)));
            return;
        }

        var answer = await HeldAnswer.To(context, next);
        if (oneDies && path.StartsWith(Loader)) answer = NameTwo(answer, context.Request.Host.Port);
        if (answer.Length > 0 && IsDamaged(path)) answer[^1] ^= 1;
        context.Response.ContentLength = answer.Length;
        await context.Response.Body.WriteAsync(answer);
    }

    /// <summary>A strip of one of the game's own large pictures, as wide as those of other games are.</summary>
    static byte[] Banner(string name)
    {
        using var picture = SKImage.FromEncodedData(Path.Combine(AppContext.BaseDirectory, "assets", "web", "assets", "mobilestamvik", "kelvarn", "items", "events", name));
        int height = picture.Width * 325 / 936;
        using var strip = picture.Subset(SKRectI.Create(0, (picture.Height - height) / 2, picture.Width, height));
        using var file = strip.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }

    bool IsDamaged(string path)
    {
        lock (door)
        {
            if (damaged.Keys.FirstOrDefault(path.Contains) is not { } name || damaged[name] == 0) return false;
            damaged[name]--;
            return true;
        }
    }

    /// <summary>Both names lead here.</summary>
    static byte[] NameTwo(byte[] loader, int? port) =>
        Encoding.UTF8.GetBytes(Json.parse(loader).set("config_servers", Json.array($"//127.0.0.1:{port}/", $"//localhost:{port}/")).toText());
}
