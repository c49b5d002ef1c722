/*
 * Puts the wrapper's storage, executor, downloaders and processors behind the static GameContext
 * and points them at a given server, so that tests can load real data without a window. The
 * platform is a stub, and display objects come from PlainMaker. Once constructed, Start runs the
 * loading chain and Load fetches a single resource; both wait in Until, which turns frames over
 * while the bytes arrive.
 */
using System.Diagnostics;
using engine.core;
using engine.core.config;
using engine.core.gameobject.generates;
using engine.core.localization;
using engine.core.resources;
using engine.core.social;
using engine.core.social.interfaces;
using tamvik;
using tamvikwrapper;
using tamvikwrapper.providers;
using tamvikwrapper.resources;
using tamvikwrapper.storage;

namespace larkmoor.tests;

/// <summary>A game without a window on all its real services: network, stores, cache. Its folder outlives it.</summary>
public sealed class OnlineGame : IDisposable
{
    /// <summary>
    /// Made before the constructor's body runs, so the services set there replace whatever the test
    /// game may have put into GameContext.
    /// </summary>
    private readonly TestGame game = new();
    private readonly TamvikLocalStorageProvider storage;

    public OnlineGame(string folder, Uri server, string language = "en_US", Package? package = null)
    {
        // Without a package there is no reader; with one, downloaders and processors share it.
        var reader = package == null ? null : new PackageReader(package);
        StaticConfig.LOADER_PARAMS.startFrom(server);
        GameContext.localStorageProvider = storage = new TamvikLocalStorageProvider(folder);
        GameContext.asyncExecutor = new TamvikAsyncExecutor();
        GameContext.criptoProvider = new TamvikCryptographyProvider();
        GameContext.downloadersProvider = new TamvikDownloaderProviders(reader);
        GameContext.processorDataProvider = new TamvikProcessorDataProvider(reader, new PlainMaker());
        // The two address lambdas read the server's address at each call, not now. Free space is
        // given as the largest number there is, so no download is held back for want of room.
        GameContext.apiManager = new ApiManager
        {
            platform = Stub.Make<IPlatformApiWrapper>(
                ("getFileStaticUrl", (string path) => StaticConfig.LOADER_PARAMS.staticServerUrl + path),
                ("getFileConfigUrl", (string path) => StaticConfig.LOADER_PARAMS.configServerUrl + path),
                ("isEnabledStorage", true), ("hasBundlesSupport", true), ("getBundleAssetFolderKey", "standalon"), ("deviceID", "device"),
                ("systemLanguage", language), ("getAwailableSpace", long.MaxValue)),
        };
        GameContext.resourceManager = new ResourceManager();
        GameContext.text = new LocalizationManager();
        GameContext.dynamicConfig = Config = new PlainConfig();
    }

    public DynamicConfig Config { get; }
    public ResourceManager Resources => GameContext.resourceManager;
    public TestGame Frames => game;

    /// <summary>Configuration, texts, bundles: what the loading steps do. Gives the error, or none.</summary>
    public string? Start()
    {
        // The steps are chained by callbacks: configuration, then texts, then bundles if the
        // storage needs them. A failing step puts its message here and ends the chain; success
        // puts "started", which the caller gets as null.
        string? outcome = null;
        Config.loadAndInit(_ => GameContext.text.loadAndInit(() => loadBundles(), fail), fail);
        Until(() => outcome != null);
        return outcome == "started" ? null : outcome;

        void loadBundles()
        {
            if (storage.needLoadBundles)
                storage.loadAndInitAssets(() => outcome = "started", fail);
            else
                outcome = "started";
        }

        void fail(string error) => outcome = error;
    }

    /// <summary>Runs frames until something is so; bytes travel in real time.</summary>
    public void Until(Func<bool> isSo)
    {
        // The condition is tested first, so no frame runs if it already holds. After 20 seconds
        // the test fails instead of hanging. The short sleep gives other threads time to deliver.
        var watch = Stopwatch.StartNew();
        while (!isSo())
        {
            Assert.True(watch.Elapsed < TimeSpan.FromSeconds(20), "nothing happens any more");
            game.Frame();
            Thread.Sleep(1);
        }
    }

    /// <summary>
    /// Gives the data or, after a failure, the error message, so a caller has to tell the two apart
    /// by type or value.
    /// </summary>
    public object? Load(string url, ResourceType type)
    {
        object? loaded = null;
        string? error = null;
        Resources.load(url, null, type, LoadPriority.HIGH, (_, data) => loaded = data, message => error = message, null);
        Until(() => loaded != null || error != null);
        return loaded ?? error;
    }

    public void Dispose()
    {
        game.Frame(); // what was set in the last frame is saved after it
        storage.Dispose();
        game.Dispose();
    }

    private sealed class PlainConfig : DynamicConfig;
}
