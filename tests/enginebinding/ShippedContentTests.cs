/*
 * Checks that the content that ships with the build can be loaded and decoded. Each test gets a
 * game server of its own, which serves the web folder of the build, and an empty home folder, so
 * nothing from an earlier start can help. One test plays a first start and loads samples of each
 * kind, and the other reads every entry of the package and its bundles.
 */
using engine.core.localization;
using larkmoor.server;
using tamvik;
using tamvikwrapper.resources;

namespace larkmoor.tests;

/// <summary>The content of this very build, from its server and its package to things that can be shown and heard.</summary>
public sealed class ShippedContentTests : IAsyncLifetime
{
    private static readonly string assets = Path.Combine(AppContext.BaseDirectory, "assets");
    private readonly string folder = Directory.CreateTempSubdirectory("larkmoor-home").FullName;
    private GameServer server = null!;

    public async ValueTask InitializeAsync() => server = await GameServer.Start(new ServerSettings { WebFolder = Path.Combine(assets, "web") });

    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void AFirstStartHasAllThatTheFarmNeeds()
    {
        using var package = new Package(Path.Combine(assets, "larkmoor.package"));
        using var game = new OnlineGame(folder, server.Address, package: package);
        Assert.Null(game.Start());

        var wheat = game.Config.getItemMetaByName("wheat")!;
        // Fills in the description in the current language, so it has to run before the check
        // below.
        GameContext.text.translateItem(wheat);
        Assert.NotEqual("", wheat.description);
        Assert.IsAssignableFrom<IZephObject>(game.Load(ResourcePaths.getUrlByResourceName("wheat")!, ResourceType.IMAGE));
        Assert.IsAssignableFrom<ObjectBaseModel>(game.Load(ResourcePaths.get3dModelUrl("fruit_trees/apple_tree_01.fbx"), ResourceType.MODEL));
        Assert.IsAssignableFrom<ObjectBaseModel>(game.Load(ResourcePaths.get3dModelUrl("decor/fence/fence_1.fbx"), ResourceType.MODEL));
        Assert.IsAssignableFrom<IZephObject>(game.Load(ResourcePaths.get3dModelUrl("effects/sparks/sparks.fbx"), ResourceType.EFFECT));
        Assert.IsType<SoundClip>(game.Load(ResourcePaths.getSoundUrl("theme_foxhill.mp3"), ResourceType.SOUND));
        Assert.All(LanguageHelper.currentGameFonts, font => Assert.IsType<SkiaSharp.SKTypeface>(game.Load(ResourcePaths.getRootUrl(font), ResourceType.FONT)));
    }

    [Fact, Trait("speed", "slow")]
    public void EveryAssetCanBeRead()
    {
        using var package = new Package(Path.Combine(assets, "larkmoor.package"));
        var main = new PackageReader(package);
        // Bundles are recognised by having no extension and "bundles" in their path.
        var bundles = Directory.GetFiles(Path.Combine(assets, "web"), "*", SearchOption.AllDirectories).Where(file => Path.GetExtension(file) == "" && file.Contains("bundles"));
        // Bundle readers are also given the main reader, so that one has to be made first.
        PackageReader[] all = [main, .. bundles.Select(file => new PackageReader(new Package(File.ReadAllBytes(file)), main))];
        // An entry yields itself and one object for each of its sprites, so an entry with three
        // sprites must give four.
        Parallel.ForEach(all.SelectMany(reader => reader.package.Entries.Select(entry => (reader, entry))), row =>
            Assert.Equal(row.entry.Sprites.Count + 1, row.reader.read(row.entry.Name).Count));
        // Without at least three bundles the loop above would have passed while reading little
        // more than the main package.
        Assert.True(all.Length > 3);
    }
}
