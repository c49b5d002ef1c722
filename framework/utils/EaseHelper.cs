namespace engine.core.utils;

/// <summary>Easing for the zoom of the camera.</summary>
public static class EaseHelper
{
    /// <summary>How far a value is on its way. The ends may be given in either order.</summary>
    public static float getPercent(float min, float max, float current) => (current - min) / (max - min);

    public static float easeLinear(float start, float end, float value) => MathHelper.Lerp(start, end, value);

    public static float easeOutQuad(float start, float end, float percent) => start - (end - start) * percent * (percent - 2);

    public static float easeOutExpo(float start, float end, float percent) =>
        start + (end - start) * (1 - MathHelper.Pow(2, -10 * percent));
}
