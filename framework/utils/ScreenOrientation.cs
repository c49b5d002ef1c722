/*
 * Numbers the four fixed ways to hold a screen, and Auto.
 */
namespace engine.core.utils;

public enum ScreenOrientation
{
    Portrait = 0,
    PortraitUpsideDown = 1,
    LandscapeLeft = 2,
    LandscapeRight = 3,
    Auto = 4,
}
