/*
 * Gives the sign of SunRotateAnimation's turn: POSITIVE lowers the z angle, NEGATIVE raises it.
 */
namespace engine.core.utils.animations;

public enum RotateDirection
{
    NEGATIVE = -1,
    POSITIVE = 1,
}
