/*
 * Numbers the stages that a touch reports through IZephTouch.phase.
 */
namespace engine.core.input.touches;

public enum ZephTouchPhase
{
    Began = 0,
    Moved = 1,
    Stationary = 2,
    Ended = 3,
    Canceled = 4,
}
