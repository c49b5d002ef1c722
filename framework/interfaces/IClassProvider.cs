/*
 * Supplies vectors and the 2D and 3D camera managers as interfaces, so callers need no concrete
 * types.
 */
using engine.core.world.camera3d;

namespace engine.core.interfaces;

/// <summary>Values and cameras of the engine.</summary>
public interface IClassProvider
{
    IVector2 getVector2(float x, float y);
    IVector3 getVector3(float x, float y, float z);
    ICameraManager get2DCameraManager();
    ICameraManager get3DCameraManager();
}
