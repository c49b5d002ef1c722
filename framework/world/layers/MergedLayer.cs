namespace engine.core.world.layers;

/// <summary>What one part of all its members looks like, drawn as one mesh. It is built anew a little after something changed.</summary>
public abstract class MergedLayer : IWorldLayer
{
    private readonly HashSet<ObjectBase> _members = [];
    private List<ObjectBase> _objects = [];
    private IZephObject? _mergedMesh;
    private ObjectBase? _awaited;
    private string? _updateTimeout;

    protected bool _dirty;

    /// <summary>None once it was emptied.</summary>
    public IZephObject? mergedMesh => _mergedMesh;

    protected abstract string meshName { get; }
    protected abstract int renderLayer { get; }
    protected abstract IZephObject branch { get; }

    /// <summary>How far the mesh lies above the ground, so that it doesn't flicker with it.</summary>
    protected virtual float raisedBy => 0;

    protected abstract bool takes(ObjectBase obj);

    /// <summary>The part to be merged; none to leave the object out.</summary>
    protected abstract IZephObject? render(ObjectBase obj);

    /// <summary>Seconds until a change is shown, so that the many changes of one moment cost one mesh.</summary>
    protected abstract float delay(ObjectBase? forObject);

    /// <summary>Some layers never look at objects that show nothing in them.</summary>
    protected virtual bool concerns(ObjectBase forObject) => true;

    public virtual void addObject(ObjectBase obj, string group = "")
    {
        if (!takes(obj) || !_members.Add(obj))
            return;
        _objects.Add(obj);
        _dirty = true;
    }

    public virtual void removeObject(ObjectBase obj, string group = "")
    {
        if (!_members.Remove(obj))
            return;
        _objects.Remove(obj);
        _dirty = true;
    }

    public void removeAll()
    {
        _objects = [];
        _members.Clear();
        _dirty = true;
        stopWaiting();
        _mergedMesh?.destroy();
        _mergedMesh = null;
    }

    public void updateLayer(bool force = false, ObjectBase? forObject = null)
    {
        if (!force && forObject != null && !concerns(forObject))
            return;
        if (!_dirty && !force && (forObject == null || !isMember(forObject)))
            return;
        stopWaiting();
        float seconds = delay(forObject);
        if (seconds > 0)
            _updateTimeout = TimerHelper.setTimeout(rebuild, seconds, 1);
        else
            rebuild();
    }

    protected bool isMember(ObjectBase obj) => _members.Contains(obj);

    private void rebuild()
    {
        _updateTimeout = null;
        if (_objects.FindLast(obj => !obj.loaded) is { } unfinished)
        {
            _awaited = unfinished;
            unfinished.onModelLoaded += onModelLoaded;
            return;
        }
        _dirty = false;
        var parts = new List<IZephObject>(_objects.Count);
        for (int i = _objects.Count - 1; i >= 0; i--)
        {
            if (!isLeftOut(_objects[i]) && render(_objects[i]) is { } part)
                parts.Add(part);
        }
        var previous = _mergedMesh;
        _mergedMesh = LayerMesh.merge(parts, meshName, branch, renderLayer, raisedBy);
        previous?.destroy();
    }

    /// <summary>What is being dragged shows its own.</summary>
    protected virtual bool isLeftOut(ObjectBase obj) => obj.isInDrag || !obj.active;

    private void onModelLoaded(ObjectBase obj)
    {
        stopWaiting();
        _dirty = true;
        updateLayer();
    }

    private void stopWaiting()
    {
        TimerHelper.clearTimeout(_updateTimeout);
        _updateTimeout = null;
        _awaited?.onModelLoaded -= onModelLoaded;
        _awaited = null;
    }
}
