using System.Text;
using engine.core.rules;
using Microsoft.AspNetCore.Http;

namespace larkmoor.stage;

/// <summary>The files that the server hands out, as a script sees them: which the game asked for, and what became of them on their way.</summary>
public sealed class StageFiles
{
    const string Configuration = "/assets/kelvarn/config/", Loader = Configuration + "loader";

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

        var answer = await HeldAnswer.To(context, next);
        if (oneDies && path.StartsWith(Loader)) answer = NameTwo(answer, context.Request.Host.Port);
        if (answer.Length > 0 && IsDamaged(path)) answer[^1] ^= 1;
        context.Response.ContentLength = answer.Length;
        await context.Response.Body.WriteAsync(answer);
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
