using engine.core.localstorage;
using engine.core.resources.bundles;
using tamvikwrapper.network;

namespace tamvikwrapper.storage;

/// <summary>
/// The game's documents in the engine's key store, each read and parsed once. What a frame changes is written together
/// after it, so that a program that is ended at any moment leaves all of it or nothing.
/// </summary>
public sealed class TamvikLocalStorageProvider : LocalStorageProvider, IDisposable
{
    private readonly Dictionary<string, Json> reservedJSONs = [];
    private readonly KeyStore _store;
    private readonly BundleCache _bundles;
    private readonly DeviceFiles _device;
    private readonly Action _save;

    /// <summary>The configuration is by far the largest document, and there is time for it until the server has been asked.</summary>
    private Task<Json>? _configuration;

    /// <exception cref="IOException">Another program plays with this folder.</exception>
    public TamvikLocalStorageProvider(string folder)
    {
        _store = new KeyStore(Path.Combine(folder, "store"));
        _bundles = new BundleCache(Path.Combine(folder, "bundles"));
        _device = new DeviceFiles(folder);
        _save = save;
        GameRoot.current.set(_bundles);
        if (_store.Get(GAME_CONFIG_SETTINGS) is { } text)
            _configuration = Task.Run(() => parse(GAME_CONFIG_SETTINGS, text));
    }

    // ---- documents ----

    public override bool hasKey(string key) => _store.Has(key);

    public override Json getData(string key)
    {
        if (reservedJSONs.TryGetValue(key, out var known))
            return known;
        if (key == GAME_CONFIG_SETTINGS && _configuration is { } parsed)
            return reservedJSONs[key] = parsed.Result;
        return _store.Get(key) is { } text ? reservedJSONs[key] = parse(key, text) : Json.obj();
    }

    private Json parse(string key, string text)
    {
        if (Json.tryParse(text, out var parsed))
            return parsed;
        logger.error($"The stored document \"{key}\" makes no sense");
        return Json.obj();
    }

    public override void setData(string key, Json data) => setData(key, data, data.toText());

    protected override void setData(string key, Json data, string text)
    {
        reservedJSONs[key] = data;
        _store.Set(key, text);
        saveAfterFrame();
    }

    public override void deleteKey(string key)
    {
        reservedJSONs.Remove(key);
        if (key == GAME_CONFIG_SETTINGS)
            _configuration = null;
        _store.Delete(key);
        saveAfterFrame();
    }

    public bool isWritten => _store.IsWritten;

    public override void save()
    {
        if (GameRoot.current.waitsForFiles)
            _store.Flush();
        else
            _store.Save();
    }

    public override void saveAnd(Action then, Action onFailed)
    {
        save();
        goOn();

        void goOn()
        {
            // Asked first: a writer that ends between the two questions has not failed.
            if (!isWritten)
                GameContext.frameSheduler.executeAfterFrames(goOn, 1);
            else if (_store.IsStored)
                then();
            else
                onFailed();
        }
    }

    public void Dispose()
    {
        _bundles.Dispose();
        _store.Dispose();
    }

    private void saveAfterFrame() => GameContext.frameSheduler.executeAfterFrames(_save, 1);

    protected override string? guestOfDevice { get => _device.guest; set => _device.guest = value; }

    protected override string protect(string secret) => _device.protect(secret);

    protected override string unprotect(string stored) => _device.unprotect(stored);

    // ---- bundles ----

    public override bool isReady => true;

    public override void allBundlesClear() => _bundles.clear();

    public override void deleteBundle(string bundleName) => _bundles.delete(bundleName);

    public override bool bundleIsLoaded(BundleAsset bundleAsset)
    {
        var versions = _bundles.versionsOf(bundleAsset.bundleName);
        if (versions.Contains(bundleAsset.bundleCRC))
            return true;
        EngineLog.Write(
            LogType.Plain, $"Absent bundle: {bundleAsset.bundleName}  other cached version: {string.Join(", ", versions)}, needLoad: {versions.Count > 0}");
        return false;
    }
}
