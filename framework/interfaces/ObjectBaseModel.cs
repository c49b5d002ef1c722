using engine.core.gameobject.core;

namespace engine.core.interfaces;

/// <summary>One loaded look of a map object, with its shadow and the ground under it.</summary>
public abstract class ObjectBaseModel
{
    public ObjectBase? owner { get; set; }

    /// <summary>The description that came with the model.</summary>
    public Json meta { get; set; } = null!;

    /// <summary>The address of the model's file.</summary>
    public string id { get; set; } = "";
    public bool destroyed { get; protected set; }
    public IZephObject view { get; protected set; } = null!;

    /// <summary>The patch of earth under it.</summary>
    public IZephObject? terrainMark { get; protected set; }

    /// <summary>Its own shadow, or the one that was painted for its footprint.</summary>
    public IZephObject? shadow { get; protected set; }
    public IZephObject? generatedShadow { get; protected set; }

    /// <summary>The soil that it grows on.</summary>
    public IZephObject? bed { get; protected set; }
    public AnimationPlayer? AnimationPlayer => view?.animationPlayer;
    public virtual bool active { get => view.active; set => view.active = value; }

    /// <summary>Ready to be shown, for an object or by itself.</summary>
    public virtual void init(ObjectBase? owner)
    {
        this.owner = owner;
        destroyed = false;
    }

    public virtual void clearFilters()
    {
    }

    public virtual void createCustomShadow(float width, float height, int rotation, float x, float y, float z, float scale)
    {
    }

    public virtual void createCustomTerrain(float width, float height)
    {
    }

    /// <summary>Takes apart what came in one model: the thing itself, its shadow and its ground.</summary>
    public virtual void processModelOnce()
    {
    }
}
