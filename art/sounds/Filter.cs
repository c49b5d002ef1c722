/*
 * Filters sound sample by sample with a second-order filter. Low, High, Band and Shelf work out
 * its numbers, and Pass applies them, remembering two inputs and two outputs. Samples must come in
 * order, and a copy of the struct goes on with a memory of its own.
 */
namespace larkmoor.art.sounds;

/// <summary>Lets a part of the sound through: what is lower, what is higher, or what lies around a frequency.</summary>
struct Filter
{
    readonly float b0, b1, b2, a1, a2;
    float x1, x2, y1, y2;

    /// <summary>
    /// Divided by a0 once here, so that Pass need not do it for each sample.
    /// </summary>
    Filter(float b0, float b1, float b2, float a0, float a1, float a2) => (this.b0, this.b1, this.b2, this.a1, this.a2) = (b0 / a0, b1 / a0, b2 / a0, a1 / a0, a2 / a0);

    public static Filter Low(float frequency, int rate, float sharp = .707f)
    {
        var (cos, alpha) = Angle(frequency, rate, sharp);
        return new((1 - cos) / 2, 1 - cos, (1 - cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Filter High(float frequency, int rate, float sharp = .707f)
    {
        var (cos, alpha) = Angle(frequency, rate, sharp);
        return new((1 + cos) / 2, -1 - cos, (1 + cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Filter Band(float frequency, int rate, float sharp)
    {
        var (cos, alpha) = Angle(frequency, rate, sharp);
        return new(alpha, 0, -alpha, 1 + alpha, -2 * cos, 1 - alpha);
    }

    /// <summary>Makes everything above a frequency louder or softer.</summary>
    public static Filter Shelf(float frequency, int rate, float decibels)
    {
        // Forty and not twenty, because the gain at the top is a * a: 6 decibels give 1.41 and
        // thus about 2.
        float a = MathF.Pow(10, decibels / 40);
        var (cos, alpha) = Angle(frequency, rate, .707f);
        float root = 2 * MathF.Sqrt(a) * alpha;
        return new(a * (a + 1 + (a - 1) * cos + root), -2 * a * (a - 1 + (a + 1) * cos), a * (a + 1 + (a - 1) * cos - root),
            a + 1 - (a - 1) * cos + root, 2 * (a - 1 - (a + 1) * cos), a + 1 - (a - 1) * cos - root);
    }

    static (float Cos, float Alpha) Angle(float frequency, int rate, float sharp)
    {
        // Kept below half the rate; above it the sine turns negative and the filter would run
        // away.
        var (sin, cos) = MathF.SinCos(MathF.Tau * MathF.Min(frequency, rate * .49f) / rate);
        return (cos, sin / (2 * sharp));
    }

    public float Pass(float x)
    {
        float y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
        (x2, x1, y2, y1) = (x1, x, y1, y);
        return y;
    }
}
