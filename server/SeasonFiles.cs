using System.IO.Compression;
using Microsoft.AspNetCore.Http;

namespace larkmoor.server;

/// <summary>
/// The configuration as it is handed out: with the seasons of this day switched on. Each dress has a revision of its own, so that a game
/// that was dressed for another season fetches the new one.
/// </summary>
sealed class SeasonFiles(string webFolder, Json seasons, TimeProvider clock)
{
    const string Folder = "/assets/kelvarn/config/", Section = "seasons_settings";
    public const string Revisions = Folder + "revisions.tamvik.prod.json", Configuration = Folder + "client.tamvik.prod.gz";

    const int Piece = 16 * 1024;

    readonly Lock door = new();
    (string Name, byte[] Content) dressed = ("", []);

    public async Task Send(HttpContext context)
    {
        string path = context.Request.Path.Value!, file = Path.Join(webFolder, path);
        if (!File.Exists(file))
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        var today = Seasons.on(seasons, clock.GetUtcNow());
        string name = string.Concat(seasons["calendar"].members.Where(season => today.getBool(season.Key)).Select(season => "-" + season.Key));
        using Stream content = name == "" ? File.OpenRead(file) : new MemoryStream(path == Revisions ? Revise(File.ReadAllBytes(file), name) : Dress(today, name));
        context.Response.ContentLength = content.Length;
        // Whatever is handed over waits in the memory until it is read, and strangers may ask for much and read nothing.
        byte[] piece = new byte[Piece];
        while (await content.ReadAsync(piece) is > 0 and var length) await context.Response.Body.WriteAsync(piece.AsMemory(0, length));
    }

    static byte[] Revise(byte[] file, string name)
    {
        var revisions = Json.parse(file);
        foreach (string part in new[] { "config", "clientConfig" }) revisions.set(part, revisions.getText(part) + name);
        return revisions.toBytes();
    }

    byte[] Dress(Json today, string name)
    {
        lock (door)
        {
            if (dressed.Name == name) return dressed.Content;
            var document = Content.Load(webFolder).Document;
            document["game_settings"].set(Section, today);
            document.set("config_file_revision", document.getText("config_file_revision") + name);
            var packed = new MemoryStream();
            using (var zip = new GZipStream(packed, CompressionLevel.Fastest)) zip.Write(document.toBytes());
            dressed = (name, packed.ToArray());
            return dressed.Content;
        }
    }
}
