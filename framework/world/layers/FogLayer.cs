/*
 * Draws the clouds as one mist and brings out objects as it clears. Clouds are gathered by
 * addObject and removeObject, which mark the layer dirty; updateLayer then sets a timer, and show
 * has the mist cover the footprints of the clouds left. Objects passed to find shrink at once and
 * wait in _found until show lets them grow, each when the mist clears at its place. removeAll
 * drops timer, lists and mist.
 */
using engine.core.world.display.render;

namespace engine.core.world.layers;

/// <summary>All clouds of the map, seen as one bank of mist. Where it clears, what was in it comes to light.</summary>
public sealed class FogLayer : IWorldLayer
{
    private const float DELAY = 0.07f;
    private const float GROWING_TIME = 0.55f;
    private const float SMALL = 0.01f;

    /// <summary>Tiles that have to clear at once before one hears it.</summary>
    private const int NOTICEABLE = 12;

    private readonly HashSet<ObjectBase> _clouds = [];
    private readonly List<ObjectBase> _found = [];
    private IMist? _mist;
    private string? _timeout;
    private bool _dirty;

    public void addObject(ObjectBase obj, string group)
    {
        // Dirty only when the set really changed; adding the same cloud twice asks for no redraw.
        if (obj.merge == MergeType.FOG)
            _dirty |= _clouds.Add(obj);
    }

    public void removeObject(ObjectBase obj, string group) => _dirty |= _clouds.Remove(obj);

    /// <summary>What the mist held back grows out of the ground when it has gone from there.</summary>
    public void find(ObjectBase obj)
    {
        // Without a mist nothing hides the object, so it keeps its size.
        if (_mist == null)
            return;
        _found.Add(obj);
        setSize(obj, SMALL);
    }

    public void updateLayer(bool force = false, ObjectBase? forObject = null)
    {
        if (!force && !_dirty)
            return;
        // Each call that gets here starts the 0.07 wait anew, so a run of changes is drawn once.
        TimerHelper.clearTimeout(_timeout);
        _timeout = TimerHelper.setTimeout(show, DELAY, 1);
    }

    public void removeAll()
    {
        TimerHelper.clearTimeout(_timeout);
        _timeout = null;
        _clouds.Clear();
        _found.Clear();
        _dirty = false;
        _mist?.destroy();
        _mist = null;
    }

    private void show()
    {
        _timeout = null;
        _dirty = false;
        bool isFirst = _mist == null;
        // A map without clouds gets no mist. Once there is one, an empty set still has to reach
        // cover, so that the last of it clears.
        if (isFirst && _clouds.Count == 0)
            return;
        _mist ??= GameContext.gameObjectProvider.createMist(World3DLayers.fogLayer, World3DLayers.WATER_WAVES + 1);
        var here = GameContext.gameManager.locationManager.currentLocation!;
        int found = _mist.cover(_clouds.Select(cloud => cloud.footprint), here.worldSizeX, here.worldSizeY, isFirst);
        if (!isFirst)
        {
            foreach (var obj in _found)
                grow(obj, _mist.clearsIn(obj.x, obj.y));
            if (found >= NOTICEABLE)
                GameContext.sound?.playSound(Sounds.fogLifts);
        }
        _found.Clear();
    }

    private static void grow(ObjectBase obj, float delay)
    {
        float share = SMALL;
        // A model that arrives during the growth takes the size reached by then.
        obj.onModelLoaded += keepSize;
        keepSize(obj);
        ZephTween.to(obj, grown, GROWING_TIME, end, delay, end);

        void keepSize(ObjectBase _) => setSize(obj, share);

        void grown(ZephTween tween)
        {
            // easeOutBack runs past 1 before it settles; end sets exactly 1.
            share = tween.getTweenValue(SMALL, 1, ZephTween.EaseType.easeOutBack);
            setSize(obj, share);
        }

        void end()
        {
            obj.onModelLoaded -= keepSize;
            setSize(obj, 1);
        }
    }

    private static void setSize(ObjectBase obj, float share)
    {
        float size = share * obj.scale;
        obj.view?.setScale(size, size, size);
    }
}
