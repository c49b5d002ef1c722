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

    /// <summary>Takes apart what came in one model: the thing itself, its shadow and its ground.</summary>
    public virtual void processModelOnce()
    {
    }
}
