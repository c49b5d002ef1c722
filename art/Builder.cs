/*
 * Turns the assets that Makers lists into a package and the folder "web". Run takes a lock,
 * fetches the npm packages, lets Checker look for faults, and has Make bring each asset from Cache
 * or make it anew. State boils assets and content down to one hash, and Write runs only when it
 * differs from the one in the folder's "done". Write sends each asset into the configuration, a
 * lone file or a bundle, which Pack fills. Check stops after the checks and makes no assets.
 */
using System.Diagnostics;
using larkmoor.art.checks;
using larkmoor.art.content;
using tamvik;

namespace larkmoor.art;

/// <summary>Makes everything that the game loads: what changed is made anew, in parallel, the rest comes from earlier builds.</summary>
static class Builder
{
    /// <summary>An asset with its content; the fingerprint tells one content from another.</summary>
    public sealed record Made(Asset Asset, string Fingerprint, byte[] Content);

    /// <summary>The package holds what the game needs without any download, the folder "web" what the local server hands out.</summary>
    public static int Run(string folder)
    {
        var watch = Stopwatch.StartNew();
        // Taken before the fetch, since builds share the npm folder and the cache; it is let go
        // when Run returns, by whichever way.
        using var alone = WaitForOthers();
        if (Npm.Fetch() is { } trouble) return Fail(trouble);

        var content = new Content();
        var assets = Makers.Assets(content).ToList();
        if (Checker.Run(content, assets) > 0) return 1;

        var made = new Made[assets.Count];
        try
        {
            // Each result goes to its asset's own index, so the order, on which State depends, is
            // the same whichever thread finishes first.
            Parallel.For(0, assets.Count, i => made[i] = Make(assets[i]));
        }
        catch (AggregateException errors)
        {
            foreach (var error in errors.InnerExceptions) Fail(error.ToString().ReplaceLineEndings(" "));
            return 1;
        }
        string done = Path.Combine(Directory.CreateDirectory(folder).FullName, "done"), state = State(made, content);
        // "done" is written only after Write has ended: if Write throws, the old state stays and
        // the next build writes again.
        if (!File.Exists(done) || File.ReadAllText(done) != state) Write(folder, made, content);
        File.WriteAllText(done, state); // also tells the build when this was
        Cache.Tidy();
        Console.WriteLine($"art: {assets.Count} assets, {Cache.Made} made anew, {watch.Elapsed.TotalSeconds:0.0} s");
        return 0;
    }

    public static int Check()
    {
        if (Npm.Fetch() is { } trouble) return Fail(trouble);
        var content = new Content();
        int faults = Checker.Run(content, [.. Makers.Assets(content)], withCode: true);
        Console.WriteLine(faults == 0 ? "art: all names lead somewhere" : $"art: {faults} names lead nowhere");
        // Some systems keep only the low eight bits of an exit code, where 256 faults would look
        // like success.
        return Math.Min(faults, 1);
    }

    /// <summary>
    /// Fingerprints don't tell where an asset goes, so name, atlas, bundle and Alone stand beside
    /// them: a move to another bundle makes nothing anew but writes the folder again. The module's
    /// id does the same for changed code, such as Pack.
    /// </summary>
    static string State(IEnumerable<Made> made, Content content) => Fingerprint.Hash(string.Join('\n',
    [
        .. made.Select(asset => $"{asset.Fingerprint} {asset.Asset.Name} {asset.Asset.Atlas} {asset.Asset.Bundle} {asset.Asset.Alone}"),
        .. Languages.all.Select(locale => content.Texts.Table(locale).toText()), content.Configuration.Document.toText(), content.Loader.toText(), content.Promotions, typeof(Builder).Module.ModuleVersionId.ToString(),
    ]));

    static void Write(string folder, IEnumerable<Made> made, Content content)
    {
        var document = content.Configuration.Document;
        foreach (var part in made.Where(asset => asset.Asset.IsConfiguration)) document.objectAt(Path.GetFileNameWithoutExtension(part.Asset.File)).merge(Json.parse(part.Content));

        var web = new WebFolder(Path.Combine(folder, "web"));
        foreach (var file in made.Where(asset => asset.Asset.Alone)) web.AddFile(file.Asset.Name, file.Content);
        foreach (var bundle in made.Where(asset => asset.Asset is { IsConfiguration: false, Alone: false }).GroupBy(asset => asset.Asset.Bundle))
        {
            if (bundle.Key == null) Pack(bundle).Save(Path.Combine(folder, "larkmoor.package"));
            else web.AddBundle(bundle.Key, Pack(bundle));
        }
        web.AddTexts(content.Texts);
        web.AddConfiguration(document);
        web.AddPromotions(content.Promotions);
        web.Finish(content.Loader);
    }

    static Made Make(Asset asset)
    {
        // A hash of code can't see what the npm files hold, so the lock text stands for them: when
        // it changes, every asset is made anew.
        string fingerprint = Fingerprint.Hash(Fingerprint.Of(asset.Make) + Npm.Lock);
        try
        {
            return new(asset, fingerprint, Cache.Get(fingerprint, asset.Make));
        }
        catch (Exception error)
        {
            throw new InvalidOperationException($"{asset.Name} could not be made: {error.Message}", error);
        }
    }

    static PackageWriter Pack(IEnumerable<Made> assets)
    {
        var writer = new PackageWriter();
        var (single, shared) = (assets.Where(asset => asset.Asset.Atlas == null), assets.Where(asset => asset.Asset.Atlas != null));
        Parallel.ForEach(single, asset => writer.Add(asset.Asset.File, asset.Content, asset.Asset.Folder));
        // An atlas "gui_pack" that fits on one page becomes gui_pack.png; with two pages they are
        // gui_pack_1.png and gui_pack_2.png, each in a folder of its own name.
        foreach (var atlas in shared.GroupBy(asset => asset.Asset.Atlas!))
            foreach (var page in Atlas.Pack(atlas.Key, atlas))
                writer.Add(page.File, page.Content, $"{atlas.First().Asset.Folder}/{Path.GetFileNameWithoutExtension(page.File)}", page.Sprites);
        return writer;
    }

    /// <summary>Two builds in one folder take turns.</summary>
    static FileStream WaitForOthers()
    {
        while (true)
        {
            try
            {
                // Lies beside the cache folder, not in it, where Cache.Tidy deletes old files.
                return new FileStream(Path.Combine(Folders.Cache, "..", "art.lock"), FileMode.Create, FileAccess.Write, FileShare.None);
            }
            catch (IOException)
            {
                Thread.Sleep(100);
            }
        }
    }

    /// <summary>In the form that the build shows as an error.</summary>
    static int Fail(string message)
    {
        Console.Error.WriteLine($"art : error : {message}");
        return 1;
    }
}
