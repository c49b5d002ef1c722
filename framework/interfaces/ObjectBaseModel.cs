using engine.core.managers.location;

namespace engine.core.interfaces;

/// <summary>
/// One loaded look of a map object, with its shadow and the ground under it. Each file is read once; objects get copies,
/// and copies that nobody shows wait for the next object of the same look.
/// </summary>
public abstract class ObjectBaseModel
{
    private const float APPEAR_TIME = .4f;
    private const float VANISH_TIME = .3f;
    private const string SMOOTH_TRANSITION = "smoothModelTransition";

    private sealed class Shared
    {
        public readonly Dictionary<object, ObjectBase> modelToObjectBase = new(ReferenceEqualityComparer.Instance);
        public readonly Dictionary<string, Stack<ObjectBaseModel>> cachePool = [];
    }

    private static Shared shared => GameRoot.single<Shared>();

    public ObjectBase? owner { get; set; }

    /// <summary>The description that came with the model.</summary>
    public Json meta { get; set; } = Json.empty;

    /// <summary>The address of the model's file.</summary>
    public string id { get; set; } = "";

    /// <summary>Waiting for another object, or gone for good.</summary>
    public bool destroyed { get; protected set; }
    public IZephObject view { get; protected set; } = null!;

    /// <summary>The patch of earth under it, out of the model's file or made for its footprint.</summary>
    public IZephObject? terrainMark { get; protected set; }
    public IZephObject? generatedTerrainMark { get; protected set; }
    public IZephObject? shadow { get; protected set; }

    /// <summary>The sun throws its shadow; none has to be painted.</summary>
    public virtual bool throwsShadow => false;
    public IZephObject? generatedShadow { get; protected set; }

    /// <summary>Of a flat one, in pixels.</summary>
    public virtual Vec2 pictureSize => Vec2.zero;
    public IZephObject? grass { get; protected set; }

    /// <summary>What a crop or a tree stands in, a model of its own.</summary>
    public IZephObject? bed { get; protected set; }
    public ObjectBaseModel? bed3DModel { get; protected set; }
    public string? bedName { get; protected set; }

    public AnimationPlayer? AnimationPlayer => view?.animationPlayer;

    // ---- getting one ----

    /// <summary>None when what was loaded under the address is no model.</summary>
    public static ObjectBaseModel? CreateNewOrGetFromPool(string id, ObjectBase? owner, Json? meta = null)
    {
        var model = getFreeModel(id, owner);
        model?.init(owner);
        return model;
    }

    public static ObjectBaseModel? getFreeModel(string url, ObjectBase? owner = null)
    {
        if (!shared.cachePool.TryGetValue(url, out var free))
            shared.cachePool[url] = free = new();
        if (free.TryPop(out var waiting))
            return waiting;
        return (GameContext.resourceManager.getAsset(url).data as ObjectBaseModel)?.clone();
    }

    // ---- whose model was touched ----

    public static ObjectBase? rawDataToObjectBase(object? rawData) => rawData == null ? null : shared.modelToObjectBase.GetValueOrDefault(rawData);

    public static void addObjectBaseToRawData(object rawData, ObjectBase owner) => shared.modelToObjectBase[rawData] = owner;

    public static void removeObjectBaseToRawData(object rawData, ObjectBase owner)
    {
        if (rawDataToObjectBase(rawData) == owner)
            shared.modelToObjectBase.Remove(rawData);
    }

    protected static void forgetOwner(ObjectBase owner)
    {
        foreach (object rawData in shared.modelToObjectBase.Where(one => one.Value == owner).Select(one => one.Key).ToList())
            shared.modelToObjectBase.Remove(rawData);
    }

    public static string toStringStats() => $"Count in cache urls: {shared.cachePool.Count}";

    // ---- what the engine's models do ----

    public abstract ObjectBaseModel clone();

    /// <summary>Takes apart what came in one model: the thing itself, its shadow and its ground.</summary>
    public abstract void processModelOnce();

    /// <summary>Puts another bed under it; none takes it away.</summary>
    public abstract void processBedModel(string? bedName);
    public abstract void init(ObjectBase? owner);
    public abstract void createCustomShadow(float width, float height, int rotation, float x, float y, float z, float scale);
    public abstract void createCustomTerrain(float width, float height);
    public abstract void shake(float strength, float outOfSyncTimeshift, bool isKeepAsSource = false);

    /// <summary>Of a land: its water begins to live.</summary>
    public virtual void pourWater(WaterWaves look)
    {
    }

    /// <summary>What nobody can take, or reach, pales.</summary>
    public virtual void showReach(bool isOpen)
    {
    }

    /// <summary>Of a land: its ground pales where nobody can go.</summary>
    public virtual void showGround(bool isAllOpen)
    {
    }

    public abstract void show();
    public abstract void hide();
    public abstract bool active { get; set; }
    public abstract void clearFilters();
    public abstract void bounce(float strength, float duration);

    // ---- giving it back ----

    /// <summary>Lets the next object of the same look have the model, or ends it.</summary>
    public void release(bool addToPool)
    {
        if (destroyed)
            return;
        if (!addToPool)
        {
            destroy();
            return;
        }
        resetForPool();
        if (shared.cachePool.TryGetValue(id, out var free))
            free.Push(this);
    }

    public virtual void resetForPool()
    {
        destroyed = true;
        view.active = false;
        AnimationPlayer?.stop();
        view.parent?.removeChild(view);
    }

    public virtual void destroy()
    {
        destroyed = true;
        Log.i("OBM is going to be destroyed:" + id, LogTag._);
        AnimationPlayer?.stop();
        view?.parent?.removeChild(view);
        if (bed != null)
        {
            bed = null;
            bed3DModel?.release(true);
        }
        grass?.destroy();
        shadow?.destroy();
        terrainMark?.destroy();
        view?.destroy();
        (grass, shadow, terrainMark, view, owner, meta) = (null, null, null, null!, null, Json.empty);
    }

    /// <summary>Fades into another look where the description asks for it; otherwise the change is immediate.</summary>
    public virtual void replaceModelWithTransition(ObjectBaseModel newModel, Action? completeHandler)
    {
        clearFilters();
        newModel.clearFilters();
        active = true;
        if (!meta.getBool(SMOOTH_TRANSITION) || newModel.id == id)
        {
            release(true);
            completeHandler?.Invoke();
            return;
        }
        var (oldView, newView) = (view, newModel.view);
        int newLayer = newView.getLayer(), oldLayer = oldView.getLayer();
        newView.alpha = 0;
        newView.moveToLayer(oldLayer + 1);
        ZephTween.to(newModel, tween => newView.alpha = tween.percentage, APPEAR_TIME, () =>
        {
            newView.alpha = 1;
            newView.moveToLayer(newLayer);
            oldView.moveToLayer(newLayer + 1);
            ZephTween.to(this, tween => oldView.alpha = 1 - tween.percentage, VANISH_TIME, () =>
            {
                oldView.moveToLayer(oldLayer);
                release(true);
                completeHandler?.Invoke();
            });
        });
    }
}
