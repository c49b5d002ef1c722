/*
 * Names the kind of a resource; the preload list, for one, pairs each path with BUNDLE.
 */
namespace engine.core.resources;

public enum ResourceType
{
    MODEL = 0,
    ANIMATION = 1,
    EFFECT = 2,
    IMAGE = 3,
    FONT = 4,
    XML = 5,
    TEXT = 6,
    ZIP_TEXT = 7,
    BUNDLE = 8,
    SOUND = 9,
    WINDOW_VIEW = 10,
    BYTE = 11,
    MODEL2D = 12,
    FONT_ASSET = 13,
    ANIMATED_IMAGE = 14,
}
