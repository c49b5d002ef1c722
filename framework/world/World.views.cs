using engine.core.world.display.visualEffects;

namespace engine.core.world;

/// <summary>What is seen of the map, each view on its branch.</summary>
public abstract partial class World
{
    protected abstract WorldBranches branches { get; }

    protected abstract void loadModel(ObjectBase obj);

    public IZephObject world => branches.world;

    /// <summary>What lies about until it is picked up.</summary>
    public IZephObject drops => branches.drop;

    public virtual void addViewToField(IZephObject view) => branches.field.addChild(view);

    public virtual void removeViewFromField(IZephObject pivot) => branches.field.removeChild(pivot);

    public virtual void removeObjectViewFromField(ObjectBase o, bool hideOnly = false)
    {
        if (hideOnly)
            o.active = false;
        else if (o.view is { } view)
            removeViewFromField(view);
        map.removeObject(o);
    }

    public virtual void addDropViewToWorld(IZephObject view) => branches.drop.addChild(view);

    public virtual void addVisualEffectViewToWorld(IZephObject view) => branches.visualEffects.addChild(view);

    /// <summary>Something that is being placed: it takes its tiles, and is not yet one of the world's objects.</summary>
    public virtual void addGhostObject(ObjectBase ghost)
    {
        ghost.isInWorld = true;
        ghost.isGhost = true;
        _ghostObjects.Add(ghost);
        if (ghost.view is { } view)
            addViewToField(view);
        ghost.playObjectEffect(VisualEffectNames.ALWAYS);
        loadModel(ghost);
        map.placeObject(ghost);
    }

    public virtual void removeGhostObject(ObjectBase ghost, bool withKey = true)
    {
        if (ghost.view is { } view)
            removeViewFromField(view);
        VisualEffectManager.instance.removeAllEffectsFromObject(ghost);
        map.removeObject(ghost);
        ghost.isInWorld = false;
        ghost.isGhost = false;
        ghost.clearFilters();
        if (withKey)
            _ghostObjects.Remove(ghost);
    }
}
