/*
 * Two directions, with fixed numbers: Vertical is 0, the default value.
 */
namespace engine.core.ui;

public enum Orientation
{
    Vertical = 0,
    Horizontal = 1,
}
