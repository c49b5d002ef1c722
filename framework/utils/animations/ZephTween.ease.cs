/*
 * Turns the progress of a tween into a value: getTweenValue reads percentage, which update has
 * just set, and picks a curve by EaseType. The curves are static and keep no state, so they can
 * also be called directly, with a progress from 0 to 1. Power curves share easeIn, easeOut and
 * easeInOut, bounces share bounce, and elastic ones share elasticSwing. Back and elastic curves
 * leave the range between start and end on the way, so whatever takes the value must bear that.
 */
namespace engine.core.utils.animations;

/// <summary>The curves. Each takes where the value starts, where it ends, and how far the tween is.</summary>
public partial class ZephTween
{
    /// <summary>
    /// Carries the back curves about 10% of the way past the end, or before the start.
    /// </summary>
    private const float OVERSHOOT = 1.70158f;
    /// <summary>
    /// About 1.525 times OVERSHOOT. Each half of easeInOutBack covers half the way, and
    /// overshooting that by 20% is again about 10% of the whole.
    /// </summary>
    private const float OVERSHOOT_BOTH = 2.5949094f;
    /// <summary>
    /// A full circle in radians. Divided by 0.3 it makes one elastic swing last 0.3 of the time.
    /// </summary>
    private const float TURN = 2 * MathHelper.PI;

    public enum EaseType
    {
        linear,
        yoyo,
        easeOutBack,
        easeInOutBack,
        easeInBack,
        easeOutQuad,
        easeInQuad,
        easeInOutQuad,
        easeInSine,
        easeInExpo,
        easeInQuart,
        easeOutQuart,
        easeOutBounce,
        easeInBounce,
        easeInOutSine,
        pingPong,
    }

    /// <summary>The value at this moment; the end value exactly once the time has run.</summary>
    /// <param name="startValue">Where it starts.</param>
    /// <param name="endValue">Where it ends.</param>
    /// <param name="easeType">By which curve.</param>
    /// <param name="mult">How far a yoyo swings, how often a ping-pong goes there and back.</param>
    public float getTweenValue(float startValue, float endValue, EaseType easeType, float mult = 1)
    {
        // A tween completes only after a step with percentage above 1, so its last write is
        // exactly the end value, whatever the curve. This also covers a time of 0, where
        // percentage is infinite.
        if (percentage >= 1)
            return endValue;
        // Curves without an EaseType member, such as spring or easeOutElastic, are reached only by
        // a direct call. mult matters to yoyo and pingPong alone.
        return easeType switch
        {
            EaseType.linear => linear(startValue, endValue, percentage),
            EaseType.yoyo => yoyo(startValue, endValue, percentage, mult),
            EaseType.easeOutBack => easeOutBack(startValue, endValue, percentage),
            EaseType.easeInOutBack => easeInOutBack(startValue, endValue, percentage),
            EaseType.easeInBack => easeInBack(startValue, endValue, percentage),
            EaseType.easeOutQuad => easeOutQuad(startValue, endValue, percentage),
            EaseType.easeInQuad => easeInQuad(startValue, endValue, percentage),
            EaseType.easeInOutQuad => easeInOutQuad(startValue, endValue, percentage),
            EaseType.easeInSine => easeInSine(startValue, endValue, percentage),
            EaseType.easeInExpo => easeInExpo(startValue, endValue, percentage),
            EaseType.easeInQuart => easeInQuart(startValue, endValue, percentage),
            EaseType.easeOutQuart => easeOutQuart(startValue, endValue, percentage),
            EaseType.easeOutBounce => easeOutBounce(startValue, endValue, percentage),
            EaseType.easeInBounce => easeInBounce(startValue, endValue, percentage),
            EaseType.easeInOutSine => easeInOutSine(startValue, endValue, percentage),
            EaseType.pingPong => pingPong(startValue, endValue, percentage, mult),
            _ => startValue,
        };
    }

    public static float linear(float start, float end, float value) => MathHelper.Lerp(start, end, value);

    /// <summary>An angle in degrees, the shorter way round.</summary>
    public static float clerp(float start, float end, float value)
    {
        float way = end - start;
        // From 350 to 10 the way is -340, so it climbs 20 degrees to 370 instead. The result is
        // not brought back below 360.
        if (way < -180)
            return start + (360 - start + end) * value;
        // From 10 to 350 it falls 20 degrees to -10. A way of exactly 180 is taken as it is.
        if (way > 180)
            return start - (360 - end + start) * value;
        return start + way * value;
    }

    public static float spring(float start, float end, float value)
    {
        // Keeps 1 - value from going negative, which has no real result under the power of 2.2.
        value = MathHelper.Clamp01(value);
        float swing = MathHelper.Sin(value * MathHelper.PI * (0.2f + 2.5f * value * value * value));
        return start + (end - start) * (swing * MathHelper.Pow(1 - value, 2.2f) + value) * (1 + 1.2f * (1 - value));
    }

    /// <summary>Shakes around the middle between start and end.</summary>
    public static float yoyo(float start, float end, float value, float mult) =>
        start + (end - start) / 2 - 2.5f * mult * MathHelper.Sin(50 * value);

    /// <summary>From the start to the end and back, as often as the frequency says.</summary>
    public static float pingPong(float start, float end, float value, float frequency) =>
        (start + end) / 2 + (end - start) / 2 * MathHelper.Sin((value + 0.75f) * 6.2831855f * frequency);

    /// <summary>
    /// Dips below the start first, deepest at a value of about 0.42.
    /// </summary>
    public static float easeInBack(float start, float end, float value) =>
        start + (end - start) * value * value * ((OVERSHOOT + 1) * value - OVERSHOOT);

    public static float easeOutBack(float start, float end, float value)
    {
        // Shifted to -1 to 0, so that the squared term is 0 at the end and leaves just the full
        // way.
        value--;
        return start + (end - start) * (value * value * ((OVERSHOOT + 1) * value + OVERSHOOT) + 1);
    }

    public static float easeInOutBack(float start, float end, float value)
    {
        float half = (end - start) / 2;
        value *= 2;
        if (value < 1)
            return start + half * (value * value * ((OVERSHOOT_BOTH + 1) * value - OVERSHOOT_BOTH));
        // The second half runs from -1 to 0: a value of 0.75 has become 1.5 and is now -0.5. Both
        // formulas give the middle of the way where they meet.
        value -= 2;
        return start + half * (value * value * ((OVERSHOOT_BOTH + 1) * value + OVERSHOOT_BOTH) + 2);
    }

    public static float easeInQuad(float start, float end, float value) => start + (end - start) * value * value;

    /// <summary>
    /// At 0.5 this is 0.5 * -1.5 = -0.75, and subtracting it gives three quarters of the way.
    /// </summary>
    public static float easeOutQuad(float start, float end, float value) => start - (end - start) * value * (value - 2);

    public static float easeInOutQuad(float start, float end, float value)
    {
        float half = (end - start) / 2;
        value *= 2;
        // At 0.75 the doubled value is 1.5, the bracket is -1.75, and the result is 0.875 of the
        // way.
        return value < 1 ? start + half * value * value : start - half * ((value - 1) * (value - 3) - 1);
    }

    public static float easeInCubic(float start, float end, float value) => easeIn(start, end, value, 3);
    public static float easeInQuart(float start, float end, float value) => easeIn(start, end, value, 4);
    public static float easeInQuint(float start, float end, float value) => easeIn(start, end, value, 5);

    public static float easeOutCubic(float start, float end, float value) => easeOut(start, end, value, 3);
    public static float easeOutQuart(float start, float end, float value) => easeOut(start, end, value, 4);
    public static float easeOutQuint(float start, float end, float value) => easeOut(start, end, value, 5);

    public static float easeInOutCubic(float start, float end, float value) => easeInOut(start, end, value, 3);
    public static float easeInOutQuart(float start, float end, float value) => easeInOut(start, end, value, 4);
    public static float easeInOutQuint(float start, float end, float value) => easeInOut(start, end, value, 5);

    public static float easeInSine(float start, float end, float value) =>
        end - (end - start) * MathHelper.Cos(value * (MathHelper.PI / 2));

    public static float easeOutSine(float start, float end, float value) =>
        start + (end - start) * MathHelper.Sin(value * (MathHelper.PI / 2));

    /// <summary>
    /// The cosine falls from 1 to -1, so the factor goes from 0 to -2 and half the way is enough.
    /// </summary>
    public static float easeInOutSine(float start, float end, float value) =>
        start - (end - start) / 2 * (MathHelper.Cos(MathHelper.PI * value) - 1);

    /// <summary>
    /// Starts 1/1024 of the way in, not exactly at the start, since 2 to the power of -10 is not 0;
    /// the end is exact.
    /// </summary>
    public static float easeInExpo(float start, float end, float value) =>
        start + (end - start) * MathHelper.Pow(2, 10 * (value - 1));

    /// <summary>
    /// Mirrors easeInExpo, so at 1 it is still 1/1024 of the way short of the end.
    /// </summary>
    public static float easeOutExpo(float start, float end, float value) =>
        start + (end - start) * (1 - MathHelper.Pow(2, -10 * value));

    public static float easeInOutExpo(float start, float end, float value)
    {
        float half = (end - start) / 2;
        // Now -1 to 1, with the halves meeting at 0, where both powers are 1 and give the middle.
        value = value * 2 - 1;
        return value < 0 ? start + half * MathHelper.Pow(2, 10 * value) : start + half * (2 - MathHelper.Pow(2, -10 * value));
    }

    /// <summary>
    /// Follows a quarter circle. The value must not pass 1, or the root would be taken of a
    /// negative number.
    /// </summary>
    public static float easeInCirc(float start, float end, float value) =>
        start - (end - start) * (MathHelper.Sqrt(1 - value * value) - 1);

    public static float easeOutCirc(float start, float end, float value)
    {
        // Shifted to -1 to 0, which takes the root from 0 up to 1.
        value--;
        return start + (end - start) * MathHelper.Sqrt(1 - value * value);
    }

    public static float easeInOutCirc(float start, float end, float value)
    {
        float half = (end - start) / 2;
        value *= 2;
        if (value < 1)
            return start - half * (MathHelper.Sqrt(1 - value * value) - 1);
        value -= 2;
        return start + half * (MathHelper.Sqrt(1 - value * value) + 1);
    }

    public static float easeOutBounce(float start, float end, float value) => start + (end - start) * bounce(value);

    /// <summary>
    /// The out-bounce played backwards: progress and way are both reversed, so the small hops come
    /// first.
    /// </summary>
    public static float easeInBounce(float start, float end, float value) => end - (end - start) * bounce(1 - value);

    public static float easeInOutBounce(float start, float end, float value)
    {
        float way = end - start;
        // Each half plays a whole bounce at double speed over half the way, and both are at the
        // middle at 0.5.
        return value < 0.5f
            ? start + (way - way * bounce(1 - 2 * value)) / 2
            : start + way / 2 + way / 2 * bounce(2 * value - 1);
    }

    public static float easeInElastic(float start, float end, float value)
    {
        // At 0 the formula would leave about 1/2048 of the way, so the ends are returned as they
        // are.
        if (value is 0 or 1)
            return value == 0 ? start : end;
        return start - (end - start) * MathHelper.Pow(2, 10 * (value - 1)) * elasticSwing(value - 1);
    }

    public static float easeOutElastic(float start, float end, float value)
    {
        // Here the remainder would be at 1, where the swing has not quite died out.
        if (value is 0 or 1)
            return value == 0 ? start : end;
        return end + (end - start) * MathHelper.Pow(2, -10 * value) * elasticSwing(value);
    }

    public static float easeInOutElastic(float start, float end, float value)
    {
        if (value is 0 or 1)
            return value == 0 ? start : end;
        float half = (end - start) / 2;
        value = value * 2 - 1;
        // Before the middle the swing grows, after it the swing dies away. At 0 elasticSwing is
        // -1, so both branches give the middle.
        return value < 0
            ? start - half * MathHelper.Pow(2, 10 * value) * elasticSwing(value)
            : end + half * MathHelper.Pow(2, -10 * value) * elasticSwing(value);
    }

    /// <summary>A blow that dies away around 0.</summary>
    public static float punch(float amplitude, float value) =>
        value is 0 or 1 ? 0 : amplitude * MathHelper.Pow(2, -10 * value) * MathHelper.Sin(value * TURN / 0.3f);

    /// <summary>
    /// 0.075 is a quarter of the 0.3 swing, so this is -1 at 0. That makes easeOutElastic begin at
    /// its start and easeInElastic finish at its end.
    /// </summary>
    private static float elasticSwing(float value) => MathHelper.Sin((value - 0.075f) * TURN / 0.3f);

    private static float easeIn(float start, float end, float value, int power) => start + (end - start) * toPower(value, power);

    /// <summary>
    /// easeIn reversed in time and way: with a power of 3, the middle is at 1 - 0.125 = 0.875.
    /// </summary>
    private static float easeOut(float start, float end, float value, int power) =>
        start + (end - start) * (1 - toPower(1 - value, power));

    private static float easeInOut(float start, float end, float value, int power)
    {
        float half = (end - start) / 2;
        value *= 2;
        // With a power of 3, a value of 0.25 doubles to 0.5 and gives 0.125 of the half, or 0.0625
        // of the way.
        return value < 1 ? start + half * toPower(value, power) : start + half * (2 - toPower(2 - value, power));
    }

    /// <summary>
    /// Expects a power of at least 1, as the result begins with one factor: a power of 3 multiplies
    /// twice.
    /// </summary>
    private static float toPower(float value, int power)
    {
        float result = value;
        for (int i = 1; i < power; i++)
            result *= value;
        return result;
    }

    /// <summary>Four arcs of a falling ball, each lower than the one before.</summary>
    private static float bounce(float value)
    {
        // A result of 1 is the ground. The ball first reaches it at 1 / 2.75, about 0.36, and each
        // later limit is another landing.
        if (value < 1 / 2.75f)
            return arc(0, 0);
        if (value < 2 / 2.75f)
            return arc(1.5f / 2.75f, 0.75f);
        if (value < 2.5 / 2.75)
            return arc(2.25f / 2.75f, 0.9375f);
        return arc(2.625f / 2.75f, 0.984375f);

        // 7.5625 is 2.75 squared, which makes each arc reach 1 just where the next begins: the
        // second is 0.75 in its middle and gains 0.25 towards either edge.
        float arc(float middle, float height) => 7.5625f * (value - middle) * (value - middle) + height;
    }
}
