using System.Runtime.CompilerServices;

namespace tamvik;

/// <summary>
/// Twenty samples in eight bytes. A <see cref="Predictor"/> guesses each sample from those before; what remains is kept roughly, in three
/// bits, times a scale that the slice chooses. The predictor learns from the rough values, so that packing and unpacking stay together.
/// </summary>
static class SoundSlice
{
    public const int Size = 20;

    static readonly float[] Steps = [.75f, -.75f, 2.5f, -2.5f, 4.5f, -4.5f, 7, -7];
    static readonly int[] Errors = [.. from scale in Enumerable.Range(1, 16) from step in Steps select (int)MathF.Round(MathF.Pow(scale, 2.75f) * step, MidpointRounding.AwayFromZero)];

    public static int CountFor(int samples) => (samples + Size - 1) / Size;

    /// <summary>Tries every scale and keeps the one that comes closest.</summary>
    public static ulong Pack(ReadOnlySpan<short> samples, ref Predictor predictor)
    {
        ulong best = 0;
        long leastWrong = long.MaxValue;
        var after = predictor;
        for (int scale = 0; scale < 16; scale++)
        {
            var trial = predictor;
            ulong packed = (ulong)scale;
            long wrong = 0;
            for (int i = 0; i < Size && wrong < leastWrong; i++)
            {
                int guess = trial.Guess(), nearest = Nearest(scale, samples[i] - guess), error = Errors[scale * 8 + nearest];
                int sample = Clamp(guess + error);
                trial.Learn(sample, error);
                packed |= (ulong)nearest << (4 + i * 3);
                long off = samples[i] - sample;
                wrong += off * off;
            }
            if (wrong >= leastWrong) continue;
            (leastWrong, best, after) = (wrong, packed, trial);
        }
        predictor = after;
        return best;
    }

    public static void Unpack(ulong packed, ref Predictor predictor, Span<short> target, int stride)
    {
        int scale = (int)(packed & 15) * 8;
        packed >>= 4;
        for (int i = 0; i < target.Length; i += stride, packed >>= 3)
        {
            int error = Errors[scale + (int)(packed & 7)], sample = Clamp(predictor.Guess() + error);
            predictor.Learn(sample, error);
            target[i] = (short)sample;
        }
    }

    static int Nearest(int scale, int error)
    {
        int nearest = 0;
        for (int i = 1; i < 8; i++)
            if (Math.Abs(Errors[scale * 8 + i] - error) < Math.Abs(Errors[scale * 8 + nearest] - error)) nearest = i;
        return nearest;
    }

    static int Clamp(int sample) => Math.Clamp(sample, short.MinValue, short.MaxValue);
}

/// <summary>Guesses the next sample as a weighted sum of the last four, and shifts the weights towards what would have been right.</summary>
struct Predictor
{
    [InlineArray(4)]
    struct Four
    {
        int first;
    }

    Four past, weights;

    public Predictor()
    {
        weights[2] = -(1 << 13);
        weights[3] = 1 << 14;
    }

    public readonly int Guess()
    {
        int sum = 0;
        for (int i = 0; i < 4; i++) sum += weights[i] * past[i];
        return sum >> 13;
    }

    public void Learn(int sample, int error)
    {
        int shift = error >> 4;
        for (int i = 0; i < 4; i++) weights[i] += past[i] < 0 ? -shift : shift;
        for (int i = 0; i < 3; i++) past[i] = past[i + 1];
        past[3] = sample;
    }
}
