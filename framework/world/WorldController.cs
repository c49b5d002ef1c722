using engine.core.gameobject.core;
using engine.core.world.camera3d;

namespace engine.core.world;

/// <summary>The pointer over the map: hover, press, click, drag, zoom.</summary>
public abstract class WorldController
{
    public ICameraManager camera { get; set; } = null!;
    public ObjectBase? objectUnderCursor { get; set; }
    public virtual bool enabledWorld { get; protected set; } = true;
    public virtual bool isDragEnabled { get; set; } = true;
    public abstract bool isDragStarted { get; }

    /// <summary>Input runs when every key that switched it off has switched it on again.</summary>
    public virtual void setEnabledWorld(bool value, string key)
    {
    }

    /// <summary>Only the listed objects can be hovered and clicked; none lifts the restriction.</summary>
    public virtual void addAcceptableObjects(List<ObjectBase>? objects)
    {
    }

    public virtual void resetAcceptableObjects()
    {
    }
}
