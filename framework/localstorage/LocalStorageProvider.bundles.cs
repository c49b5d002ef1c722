/*
 * Compares the bundles known to the game with those on the device and downloads what the start
 * needs, one after another, before the game goes on. A queue of missing bundles passes from step
 * to step, while the two callbacks and the byte counts live in fields that a new run overwrites.
 * With nothing to fetch, or with storage switched off, the run goes straight to its end, where the
 * forced revision is noted and the caller's success callback is invoked. A failed download or a
 * full device never reaches that end.
 */
using engine.core.resources.bundles;

namespace engine.core.localstorage;

/// <summary>Brings the bundles onto the device that have to be there before the game starts.</summary>
public abstract partial class LocalStorageProvider
{
    private Action? _onInitAssets;
    private Action<string>? _onFailedAssets;
    /// <summary>
    /// Bytes of finished bundles only; the one in progress is added just for display.
    /// </summary>
    private long _bundlesSizeLoaded;
    private long _bundlesSizeToLoad;

    private static string loadingText => GameContext.text.getLoaderLoadingResourceString();

    /// <summary>A bundle of the start is missing or old, or the server asks for all of them anew.</summary>
    public virtual bool needLoadBundles => BundleAsset.hasNewToLoadOnDeviceBundles || GameContext.dynamicConfig.isForseBundleAssetNeeded;

    public virtual void loadAndInitAssets(Action onInitAssets, Action<string> onFailedAssets)
    {
        _onInitAssets = onInitAssets;
        _onFailedAssets = onFailedAssets;
        if (!GameContext.apiManager.platform.isEnabledStorage)
            finish();
        else
            GameContext.asyncExecutor.executeAsync(
                null, () => startAssetCacheProcess(GameContext.dynamicConfig.isForseBundleAssetNeeded), null, () => isReady);
    }

    private void startAssetCacheProcess(bool force)
    {
        logger.info($"startAssetCacheProcess(force={force})");
        if (force)
        {
            logger.info("Clearing all stored bundles");
            // With nothing stored, every wanted bundle counts as missing below. The deleted
            // document also holds the configuration and localization revisions, which then read as
            // null; the bundle revision is written again at the end, so the deletion must come
            // first.
            allBundlesClear();
            deleteKey(ASSET_SETTINGS);
        }
        _bundlesSizeLoaded = 0;
        var missing = missingBundles();
        // Widened before adding, so that the sum can't overflow an int.
        _bundlesSizeToLoad = missing.Sum(bundle => (long)bundle.bundleSize);
        if (missing.Count == 0)
        {
            finish();
            return;
        }
        tell(new GameLoadingState($"{loadingText} {sizeOf(_bundlesSizeLoaded)}/{sizeOf(_bundlesSizeToLoad)}", 0, "loading_bundles"));
        long free = GameContext.apiManager.platform.getAwailableSpace();
        // Free space must exceed the need: with exactly as much free, the game reloads with a
        // shortage of 0.
        if (_bundlesSizeToLoad < free)
            loadNext(missing);
        else
            GameContext.game.reloadGame(GameContext.text.getSpaceIsNotEnoughtString(_bundlesSizeToLoad - free), true, true);
    }

    private Queue<BundleAsset> missingBundles()
    {
        string folder = GameContext.apiManager.platform.getBundleAssetFolderKey;
        var wanted = PreloadedBundleAssetsList.assetsToPreload.Keys.Select(path => path.Replace("{0}", folder)).ToHashSet();
        var missing = new Queue<BundleAsset>();
        foreach (var bundle in BundleAsset.bundlesByUrls.Values)
        {
            if (bundleIsLoaded(bundle))
            {
                logger.info($"Skipping loading {bundle.assetName}, asset is loaded already");
                continue;
            }
            // Done before the checks below, so an outdated copy goes even if its successor isn't
            // fetched now.
            removeBundle(bundle); // an older version
            if (bundle.notForStartLoad)
            {
                logger.warn($"Skipping loading {bundle.assetName}, asset is not for start loading");
            }
            else if (wanted.Contains(bundle.bundlePath))
            {
                logger.info($"Scheduling loading {bundle.assetName}");
                missing.Enqueue(bundle);
            }
        }
        return missing;
    }

    /// <summary>
    /// Takes one bundle and calls itself again from its completion callback, so downloads never
    /// overlap. On failure the chain stops there.
    /// </summary>
    private void loadNext(Queue<BundleAsset> missing)
    {
        if (!missing.TryDequeue(out var bundle))
        {
            finish();
            return;
        }
        string url = ResourcePaths.getBundlesUrl(bundle.bundlePath);
        logger.info($"Loading bundle {bundle.assetName} from {url}");
        long received = 0;
        // Declared ahead because the completion callback releases it; that callback must run after
        // load has returned.
        LoadItem? item = null;
        item = GameContext.resourceManager.load(url, null, ResourceType.BUNDLE, LoadPriority.HIGH, (_, _) =>
        {
            // Adds the bytes of the last progress report, not the bundle's listed size.
            _bundlesSizeLoaded += received;
            tellProgress(_bundlesSizeLoaded);
            item!.forceRelease();
            loadNext(missing);
        }, _onFailedAssets, source =>
        {
            received = source.bytesDownloaded;
            tellProgress(_bundlesSizeLoaded + received);
        }, false, bundle.bundleCRC.ToString());

        // The bracketed number counts bundles still waiting, without the current one. 30 of 120
        // bytes gives 25; a total of 0 gives 0 instead of a division by zero.
        void tellProgress(long loaded) => tell(new GameLoadingState(
            $"{loadingText}({missing.Count}) {sizeOf(loaded)}/{sizeOf(_bundlesSizeToLoad)}",
            _bundlesSizeToLoad > 0 ? (float)loaded / _bundlesSizeToLoad * 100 : 0));
    }

    private void finish()
    {
        lastAssetBundleForceRev = GameContext.dynamicConfig.assetBundleForceRevision;
        BundleAsset.hasNewToLoadOnDeviceBundles = false;
        if (!GameContext.apiManager.platform.preloadAssets)
        {
            _onInitAssets?.Invoke();
            return;
        }
        GameContext.windowsManager.preinitWindows(() =>
        {
            tell(new GameLoadingState(GameContext.text.getPreloadAssetToMemoryString(), 80));
            _onInitAssets?.Invoke();
        });
    }

    private static string sizeOf(long bytes) => NumberHelper.sizeSuffix(bytes, 1);

    private static void tell(GameLoadingState state) => GameContext.eventManager.dispatchGameLoadingState(state);
}
