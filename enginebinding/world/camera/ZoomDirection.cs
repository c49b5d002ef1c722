/*
 * touchZoomSpeed chooses by it which end slows the pinch.
 */
namespace tamvikwrapper.world.camera;

public enum ZoomDirection
{
    ZoomIn = 0,
    ZoomOut = 1,
}
