/*
 * Adds orthographic size and world-to-screen conversion, both ways, to an engine object.
 */
namespace engine.core.world.camera3d;

/// <summary>The engine's camera.</summary>
public interface ICamera : IZephObject
{
    float orthographicSize { get; set; }
    Vec3 worldToScreenPoint(Vec3 v);
    Vec3 screenToWorldPoint(Vec3 v);
}
