/*
 * Ranks loads: LoadQueue takes higher numbers first and holds negative ones back.
 */
namespace engine.core.resources;

public enum LoadPriority
{
    NONE = 0,
    HIGH = 2,
    MIDDLE = 1,
    LOW = -1,
}
