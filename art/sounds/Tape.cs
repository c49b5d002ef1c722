using tamvik;

namespace larkmoor.art.sounds;

/// <summary>Two channels of sound that instruments play onto. Times are seconds, levels 0 to 1, places -1 (left) to 1 (right).</summary>
sealed partial class Tape(float seconds, int rate = Tape.FullRate)
{
    public const int FullRate = 44100;

    /// <summary>For music: nothing in it is higher, and it takes a quarter less.</summary>
    public const int SoftRate = 32000;

    public readonly float[] Left = new float[(int)(seconds * rate)], Right = new float[(int)(seconds * rate)];

    readonly Random random = new(7); // the same in every build

    public int Rate => rate;
    public float Seconds => (float)Left.Length / rate;

    /// <summary>What is played beyond the end goes on at the beginning, so that the tape can be played in a loop.</summary>
    public bool Loops { get; init; }

    /// <summary>Adds a voice that gives its next sample each time it is asked.</summary>
    public void Add(float time, float length, float level, float place, Func<float> next)
    {
        int start = (int)(time * rate), count = (int)(length * rate), fade = Math.Min(count, rate / 200);
        float angle = (place + 1) * MathF.PI / 4, left = MathF.Cos(angle) * level * MathF.Sqrt(2), right = MathF.Sin(angle) * level * MathF.Sqrt(2);
        for (int i = 0; i < count; i++)
        {
            int at = start + i;
            if (at >= Left.Length)
            {
                if (!Loops) return;
                at %= Left.Length;
            }
            float sample = next() * MathF.Min(1, (count - i) / (float)fade);
            Left[at] += sample * left;
            Right[at] += sample * right;
        }
    }

    public Tape Add(Tape other, float time = 0, float level = 1)
    {
        int start = (int)(time * rate);
        for (int i = 0; i < other.Left.Length && (Loops || start + i < Left.Length); i++)
        {
            int at = (start + i) % Left.Length;
            Left[at] += other.Left[i] * level;
            Right[at] += other.Right[i] * level;
        }
        return this;
    }

    /// <summary>A packed file. Sounds without a place in the room need one channel only.</summary>
    public byte[] File(bool stereo)
    {
        var samples = new float[Left.Length * (stereo ? 2 : 1)];
        for (int i = 0; i < Left.Length; i++)
        {
            if (stereo) (samples[i * 2], samples[i * 2 + 1]) = (Left[i], Right[i]);
            else samples[i] = (Left[i] + Right[i]) / 2;
        }
        return new SoundClip(samples, stereo ? 2 : 1, rate).File;
    }
}
