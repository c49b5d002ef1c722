/*
 * Names the places on the screen where a banner can be shown.
 */
namespace engine.core.ads;

public enum BannerPosition
{
    TopCenter,
    BottomCenter,
    TopLeft,
    TopRight,
    BottomLeft,
    BottomRight,
    MiddleCenter,
}
