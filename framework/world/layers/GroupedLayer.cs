/*
 * Sorts objects into a LayerGroup for each block and decides when the groups build their meshes.
 * Two ways lead there: updateLayer without an object sets one delayed pass over all groups, and
 * with an object it marks that object's group and lets it update soon after. _groupByObject
 * remembers where each object was put, so that one that has moved can be taken from its former
 * group.
 */
namespace engine.core.world.layers;

/// <summary>Whole objects drawn as one mesh for each block of tiles, so that a change costs one block.</summary>
public abstract class GroupedLayer : IWorldLayer
{
    private const float UPDATE_ALL_DELAY = 0.07f;

    private readonly Dictionary<int, string> _groupByObject = [];
    private Dictionary<string, LayerGroup> _groups = [];
    private string? _lastAllUpdateTimeout;
    private bool _lastAllUpdateLayerForce;

    public IReadOnlyDictionary<string, LayerGroup> groups => _groups;

    public abstract int mergeType { get; }
    public abstract string meshName { get; }
    public abstract int renderLayer { get; }
    public abstract IZephObject branch { get; }

    public void addObject(ObjectBase obj, string group)
    {
        if (obj.merge != mergeType)
            return;
        if (!_groups.TryGetValue(group, out var members))
            _groups[group] = members = new LayerGroup(this, group);
        if (members.add(obj))
            _groupByObject[obj.objectDBID] = group;
    }

    public void removeObject(ObjectBase obj, string group)
    {
        if (_groups.GetValueOrDefault(group)?.remove(obj) == true)
            _groupByObject.Remove(obj.objectDBID);
    }

    public void removeAll()
    {
        TimerHelper.clearTimeout(_lastAllUpdateTimeout);
        _lastAllUpdateTimeout = null;
        foreach (var group in _groups.Values)
            group.destroy();
        _groups = [];
        _groupByObject.Clear();
    }

    public void updateLayer(bool force = false, ObjectBase? forObject = null)
    {
        if (forObject != null)
        {
            if (forObject.merge == mergeType && GameContext.gameManager.locationManager.currentLocation is { } here)
                updateObject(forObject, here.getMergeGroup(forObject));
            return;
        }
        // Force is kept until the pass runs, so a forced call isn't lost when a plain one restarts
        // the wait.
        _lastAllUpdateLayerForce |= force;
        TimerHelper.clearTimeout(_lastAllUpdateTimeout);
        _lastAllUpdateTimeout = TimerHelper.setTimeout(updateAll, UPDATE_ALL_DELAY, 1);
    }

    private void updateObject(ObjectBase obj, string group)
    {
        // An object moved from block A to B leaves A, which is redrawn without it, and joins B
        // before the steps below.
        if (_groupByObject.GetValueOrDefault(obj.objectDBID) is { } former && former != group)
        {
            removeObject(obj, former);
            // The former group still exists, as groups are dropped in removeAll alone, together
            // with _groupByObject.
            update(_groups[former]);
            addObject(obj, group);
        }
        if (!obj.isInWorld || !_groups.TryGetValue(group, out var members))
            return;
        members.touch(obj);
        update(members);
    }

    // A pass over all of them that is already due does it too.
    private void update(LayerGroup group)
    {
        group.clearTimeout();
        if (_lastAllUpdateTimeout == null)
            group.updateGroupWithTimeout();
    }

    private void updateAll()
    {
        foreach (var group in _groups.Values)
        {
            // Without force the groups that aren't dirty skip their rebuild.
            group.isDirty |= _lastAllUpdateLayerForce;
            group.updateGroup();
        }
        _lastAllUpdateTimeout = null;
        _lastAllUpdateLayerForce = false;
    }
}
