/*
 * Merges the views of one block's objects into a single mesh and hides the models behind it. add,
 * remove and touch mark the group dirty; updateGroup, called by the owner or by the group's own
 * timer, then rebuilds it. If a model hasn't loaded yet, the group stays dirty and waits for it,
 * and onModelLoaded asks the owner for a new pass.
 */
namespace engine.core.world.layers;

/// <summary>The objects of one block of tiles, and the mesh that shows them.</summary>
public sealed class LayerGroup(GroupedLayer owner, string name)
{
    private const float UPDATE_DELAY = 0.02f;

    private readonly List<ObjectBase> _objects = [];
    private IZephObject? _mergedMesh;
    private ObjectBase? _awaited;
    private string? _updateTimeout;

    public string name { get; } = name;
    public IReadOnlyList<ObjectBase> objects => _objects;
    public bool isDirty { get; set; }
    public IZephObject? mergedMesh => _mergedMesh;

    public bool add(ObjectBase obj)
    {
        if (_objects.Contains(obj))
            return false;
        _objects.Add(obj);
        isDirty = true;
        return true;
    }

    public bool remove(ObjectBase obj)
    {
        if (!_objects.Remove(obj))
            return false;
        isDirty = true;
        return true;
    }

    /// <summary>Something about the object changed.</summary>
    public void touch(ObjectBase obj) => isDirty |= _objects.Contains(obj);

    public void updateGroupWithTimeout()
    {
        clearTimeout();
        _updateTimeout = TimerHelper.setTimeout(updateGroup, UPDATE_DELAY, 1);
    }

    public void clearTimeout()
    {
        TimerHelper.clearTimeout(_updateTimeout);
        _updateTimeout = null;
    }

    public void updateGroup()
    {
        clearTimeout();
        if (!isDirty)
            return;
        stopWaiting();
        // One model is awaited at a time. With three missing, the last in the list comes first,
        // and the next pass looks again for those left.
        if (_objects.FindLast(obj => !obj.loaded) is { } unfinished)
        {
            _awaited = unfinished;
            unfinished.onModelLoaded += onModelLoaded;
            return;
        }
        isDirty = false;
        var views = new List<IZephObject>(_objects.Count);
        for (int i = _objects.Count - 1; i >= 0; i--)
        {
            var obj = _objects[i];
            if (obj.isInDrag || !obj.active || obj.model is not { } model || obj.view is not { } view)
                continue;
            model.clearFilters();
            // The last rebuild switched the models off, so they come on again for the merge.
            model.active = true;
            views.Add(view);
        }
        var previous = _mergedMesh;
        _mergedMesh = LayerMesh.merge(views, owner.meshName + name, owner.branch, owner.renderLayer, 0);
        // The old mesh goes after the new one is there, so the block isn't left bare in between.
        previous?.destroy();
        foreach (var obj in _objects)
        {
            // A dragged object was left out of the mesh, so its own model has to stay visible.
            if (!obj.isInDrag)
                obj.model?.active = false;
        }
    }

    public void destroy()
    {
        clearTimeout();
        stopWaiting();
        _mergedMesh?.destroy();
        _mergedMesh = null;
    }

    private void onModelLoaded(ObjectBase obj)
    {
        stopWaiting();
        isDirty = true;
        owner.updateLayer();
    }

    private void stopWaiting()
    {
        _awaited?.onModelLoaded -= onModelLoaded;
        _awaited = null;
    }
}
