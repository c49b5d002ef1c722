/*
 * Wraps the double-precision functions of Math, casting their results to float, and builds
 * interpolation, wrapping and angle helpers on top. Everything is static and keeps no state, so
 * calls need no order. The angle helpers share one path: DeltaAngle wraps a difference through
 * Repeat, and LerpAngle and MoveTowardsAngle add a part of it to the start angle. Sin, Cos and Tan
 * take radians while those helpers take degrees, so convert with Deg2Rad and Rad2Deg between them.
 */
namespace engine.core.utils;

/// <summary>Single-precision math for cameras, sound, animations and mini-games.</summary>
public static class MathHelper
{
    public const float PI = 3.141593f;
    public const float Infinity = float.PositiveInfinity;
    public const float NegativeInfinity = float.NegativeInfinity;
    public const float Deg2Rad = 0.0174532924f;
    public const float Rad2Deg = 57.29578f;

    /// <summary>The smallest number above 0 that the processor does not treat as 0.</summary>
    public static readonly float Epsilon =
        MathHelperInternal.IsFlushToZeroEnabled ? MathHelperInternal.FloatMinNormal : MathHelperInternal.FloatMinDenormal;

    public static float Sin(float f) => (float)Math.Sin(f);
    public static float Cos(float f) => (float)Math.Cos(f);
    public static float Tan(float f) => (float)Math.Tan(f);
    public static float Asin(float f) => (float)Math.Asin(f);
    public static float Acos(float f) => (float)Math.Acos(f);
    public static float Atan(float f) => (float)Math.Atan(f);
    public static float Atan2(float y, float x) => (float)Math.Atan2(y, x);
    public static float Sqrt(float f) => (float)Math.Sqrt(f);
    public static float Exp(float power) => (float)Math.Exp(power);
    public static float Log(float f) => (float)Math.Log(f);
    public static float Log(float f, float p) => (float)Math.Log(f, p);
    public static float Log10(float f) => (float)Math.Log10(f);
    public static float Pow(float f, float p) => (float)Math.Pow(f, p);

    public static float Abs(float f) => Math.Abs(f);
    public static int Abs(int value) => Math.Abs(value);
    public static long Abs(long value) => Math.Abs(value);

    /// <summary>
    /// A comparison with NaN is false, so b is returned: Min(NaN, 1) is 1, but Min(1, NaN) is NaN.
    /// </summary>
    public static float Min(float a, float b) => a < b ? a : b;
    public static int Min(int a, int b) => a < b ? a : b;
    public static float Max(float a, float b) => a > b ? a : b;
    public static int Max(int a, int b) => a > b ? a : b;

    /// <summary>0 for an empty list, as with the three below.</summary>
    public static float Min(params IReadOnlyCollection<float> values) => values.Count == 0 ? 0 : values.Min();
    public static int Min(params IReadOnlyCollection<int> values) => values.Count == 0 ? 0 : values.Min();
    public static float Max(params IReadOnlyCollection<float> values) => values.Count == 0 ? 0 : values.Max();
    public static int Max(params IReadOnlyCollection<int> values) => values.Count == 0 ? 0 : values.Max();

    /// <param name="f">What is rounded up.</param>
    /// <param name="awayFromZero">Rounds a negative number down instead.</param>
    public static float Ceil(float f, bool awayFromZero = false) =>
        awayFromZero && f < 0 ? -(float)Math.Ceiling(-f) : (float)Math.Ceiling(f);

    public static float Floor(float f) => (float)Math.Floor(f);
    public static int CeilToInt(float f) => (int)Math.Ceiling(f);
    public static int FloorToInt(float f) => (int)Math.Floor(f);

    /// <summary>Halves go to the even neighbour.</summary>
    public static float Round(float f) => (float)Math.Round((double)f);
    public static float Round(float f, int digits) => (float)Math.Round((double)f, digits);
    /// <summary>
    /// Halves go to the even neighbour here too: 2.5 gives 2 and 3.5 gives 4.
    /// </summary>
    public static int RoundToInt(float f) => (int)Math.Round((double)f);

    /// <summary>1 for 0 as well.</summary>
    public static float Sign(float f) => f >= 0 ? 1 : -1;

    /// <summary>
    /// Unlike Math.Clamp it doesn't throw when min is above max; NaN passes through unchanged.
    /// </summary>
    public static float Clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;
    public static int Clamp(int value, int min, int max) => value < min ? min : value > max ? max : value;
    public static float Clamp01(float value) => Clamp(value, 0, 1);

    public static float Lerp(float a, float b, float t) => a + (b - a) * Clamp01(t);
    public static float LerpUnclamped(float a, float b, float t) => a + (b - a) * t;
    /// <summary>
    /// Equal ends give 0 instead of a division by zero. The ends may run downwards: from 10 to 0,
    /// the value 4 gives 0.6.
    /// </summary>
    public static float InverseLerp(float a, float b, float value) =>
        a == b ? 0 : Clamp01((float)(((double)value - a) / ((double)b - a)));

    /// <summary>
    /// Floor rounds down, so negative input wraps upwards: Repeat(-30, 360) is 330, where the %
    /// operator would give -30. A length of 0 gives NaN.
    /// </summary>
    public static float Repeat(float t, float length) => t - Floor(t / length) * length;
    /// <summary>
    /// Runs up to length and back over a period of twice that: with length 3, t = 4 gives 2.
    /// </summary>
    public static float PingPong(float t, float length) => length - Abs(Repeat(t, 2 * length) - length);

    /// <summary>The shorter way from one angle to another, in degrees.</summary>
    public static float DeltaAngle(float current, float target)
    {
        // From 10 to 350 this is 340, which becomes -20 below. An exact half turn stays +180.
        float delta = Repeat(target - current, 360);
        return delta > 180 ? delta - 360 : delta;
    }

    /// <summary>
    /// The result is not wrapped: halfway from 350 to 10 is 360, not 0.
    /// </summary>
    public static float LerpAngle(float a, float b, float t) => a + DeltaAngle(a, b) * Clamp01(t);

    /// <summary>
    /// Lands exactly on the target once it is within maxDelta, so a step can't overshoot and
    /// oscillate.
    /// </summary>
    public static float MoveTowards(float current, float target, float maxDelta) =>
        Abs(target - current) <= maxDelta ? target : current + Sign(target - current) * maxDelta;

    /// <summary>
    /// The target is first restated as the nearest equal angle, so 350 towards 10 ends at 370.
    /// </summary>
    public static float MoveTowardsAngle(float current, float target, float maxDelta) =>
        MoveTowards(current, current + DeltaAngle(current, target), maxDelta);

    public static float SmoothStep(float from, float to, float t)
    {
        t = Clamp01(t);
        // The weight 3t² - 2t³ has no slope at 0 and 1, which eases both ends; t = 0.25 gives
        // 0.15625.
        float share = (float)(-2.0 * t * t * t + 3.0 * t * t);
        return to * share + from * (1 - share);
    }

    public static float Gamma(float value, float absmax, float gamma)
    {
        float size = Abs(value);
        // Values beyond absmax keep their size; only those within it are bent.
        if (size > absmax)
            return value;
        // The power is taken of the magnitude, since a negative base with a fractional exponent
        // gives NaN. Gamma(-5, 10, 2) is -2.5.
        float bent = Pow(size / absmax, gamma) * absmax;
        return value < 0 ? -bent : bent;
    }

    /// <summary>
    /// The tolerance is a millionth of the larger magnitude; near 0 that vanishes, so Epsilon * 8
    /// is the floor.
    /// </summary>
    public static bool AlmostEqual(float a, float b) =>
        Abs(b - a) < Max(0.000001f * Max(Abs(a), Abs(b)), Epsilon * 8);

    public static bool inRange(int value, int min, int max) => min <= value && value <= max;

    public static void swap<T>(ref T first, ref T second) => (first, second) = (second, first);

    private static class MathHelperInternal
    {
        public const float FloatMinNormal = 1.17549435E-38f;
        public const float FloatMinDenormal = float.Epsilon;
        /// <summary>
        /// Being constantly false, it makes Epsilon equal float.Epsilon.
        /// </summary>
        public const bool IsFlushToZeroEnabled = false;
    }
}
