/*
 * Shows a light and starts its rotation, or hides it and stops the animation; icons pass false
 * when they leave the scene.
 */
namespace larkmoor.businesslogic.seasonpass.views.icons;

/// <summary>Light that turns behind something precious.</summary>
internal static class TurningLight
{
    private const float AWARD_LIGHT_ROTATE_SPEED = 5;

    public static void set(IZephObject light, bool isOn)
    {
        light.active = isOn;
        if (isOn)
            TweenAnimationHelper.startAroundRotation(light, speed: AWARD_LIGHT_ROTATE_SPEED);
        else
            TweenAnimationHelper.stopAnimation(light);
    }
}
