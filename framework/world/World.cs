using engine.core.actionProcessor.actions.bases;
using engine.core.gameobject.core;

namespace engine.core.world;

/// <summary>The map and everything on it.</summary>
public abstract class World : IGameUpdatePipeline
{
    public WorldObjects objects { get; set; } = null!;
    public WorldController controller { get; set; } = null!;
    public WorldMap map { get; set; } = null!;
    public useractions.WorldUserActionManager actionManager { get; set; } = null!;
    public abstract IZephObject world { get; }

    public virtual void init()
    {
    }

    public virtual void loadState(GameAction action)
    {
    }

    public abstract ObjectBase? getFirstObjectAtPosition(int x, int y);
    public abstract void destroyObjects();
    public abstract void updateFog(bool withLayer = true);
    public abstract void updateLayers(bool force = false, ObjectBase? forObject = null);
    public abstract void addDropViewToWorld(IZephObject view);
    public abstract void addVisualEffectViewToWorld(IZephObject view);
    public abstract void addGhostObject(ObjectBase ghost);
    public abstract void addViewToField(IZephObject view);
    public abstract void addObjectViewToField(ObjectBase o, bool shadowAndDirt = false);
    public abstract void removeViewFromField(IZephObject pivot);
    public abstract void removeObjectViewFromField(ObjectBase o, bool hideOnly = false);
    public abstract void removeGhostObject(ObjectBase ghost, bool withKey = true);

    /// <summary>True when the object was new here.</summary>
    public virtual bool registerObject(ObjectBase obj, bool withView = true) => false;

    public virtual bool unRegisterObject(int id, bool withUpdateLayer = false) => false;

    public virtual void removeObject(ObjectBase o, bool withAnimation = true, bool withUpdateLayer = true)
    {
    }

    /// <summary>Open ground of the current location.</summary>
    public virtual bool isInField(int x, int y) => false;
}
