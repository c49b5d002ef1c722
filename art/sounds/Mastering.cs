namespace larkmoor.art.sounds;

/// <summary>What a finished tape goes through: the room, and the same loudness for all.</summary>
sealed partial class Tape
{
    static readonly float[] echoes = [.0297f, .0371f, .0411f, .0437f, .0503f, .0571f, .0613f, .0677f];

    /// <summary>Puts the sound into a room. Eight echoes feed each other, every time a little duller.</summary>
    public Tape Room(float wet, float seconds = 1.4f)
    {
        var lines = echoes.Select(echo => new float[(int)(echo * rate)]).ToArray();
        var dull = new float[lines.Length];
        var heard = new float[lines.Length];
        var held = echoes.Select(echo => MathF.Pow(.001f, echo / seconds)).ToArray();
        var (left, right) = (new float[Left.Length], new float[Left.Length]);
        int rounds = Loops ? 2 : 1; // a loop begins in the room that its end left behind
        for (int i = 0; i < Left.Length * rounds; i++)
        {
            int at = i % Left.Length;
            float sum = 0;
            for (int line = 0; line < lines.Length; line++)
            {
                float sample = lines[line][i % lines[line].Length];
                heard[line] = dull[line] += (sample - dull[line]) * .55f;
                sum += heard[line];
            }
            float l = 0, r = 0;
            for (int line = 0; line < lines.Length; line++)
            {
                float from = line % 2 == 0 ? Left[at] : Right[at];
                lines[line][i % lines[line].Length] = from * .35f + (heard[line] - sum / 4) * held[line];
                if (line % 2 == 0) l += heard[line];
                else r += heard[line];
            }
            (left[at], right[at]) = (l, r);
        }
        for (int i = 0; i < Left.Length; i++) (Left[i], Right[i]) = (Left[i] + left[i] * wet, Right[i] + right[i] * wet);
        return this;
    }

    /// <summary>Takes away what only rumbles or hisses.</summary>
    public Tape Between(float low, float high)
    {
        foreach (var channel in new[] { Left, Right })
        {
            Filter above = Filter.High(low, rate), below = Filter.Low(high, rate);
            for (int round = Loops ? 0 : 1; round < 2; round++)
                for (int i = 0; i < channel.Length; i++)
                {
                    float sample = below.Pass(above.Pass(channel[i]));
                    if (round == 1) channel[i] = sample;
                }
        }
        return this;
    }

    /// <summary>Turns a loop so that it begins where least is heard: the packed form starts anew there, which would tick in a loud place.</summary>
    public Tape FromItsQuietestMoment()
    {
        int piece = rate / 50;
        int start = Enumerable.Range(0, Left.Length / piece).MinBy(i => Power(i * piece)) * piece + piece / 2;
        foreach (var channel in new[] { Left, Right })
        {
            var turned = channel[start..].Concat(channel[..start]).ToArray();
            turned.CopyTo(channel, 0);
        }
        return this;

        float Power(int from)
        {
            float sum = 0;
            for (int i = from; i < from + piece; i++) sum += Left[i] * Left[i] + Right[i] * Right[i];
            return sum;
        }
    }

    /// <summary>Lets the end die away, whatever still rings.</summary>
    public Tape Fade(float seconds)
    {
        int count = (int)(seconds * rate);
        for (int i = 0; i < count; i++)
        {
            float level = (count - i) / (float)count;
            Left[^(count - i)] *= level * level;
            Right[^(count - i)] *= level * level;
        }
        return this;
    }

    /// <summary>Brings the tape to a loudness in LUFS, as people hear it, and rounds off peaks that would be cut.</summary>
    public Tape Loud(float target)
    {
        float gain = MathF.Pow(10, (target - Loudness()) / 20);
        foreach (var channel in new[] { Left, Right })
            for (int i = 0; i < channel.Length; i++)
            {
                float sample = channel[i] * gain, size = MathF.Abs(sample);
                channel[i] = size < .6f ? sample : MathF.CopySign(.6f + .35f * MathF.Tanh((size - .6f) / .35f), sample);
            }
        return this;
    }

    /// <summary>
    /// In LUFS: what the ear weighs, in pieces of .4 seconds, without the quiet ones. A sound that is shorter counts as if it lasted that long,
    /// since that is how loud it seems.
    /// </summary>
    public float Loudness()
    {
        int piece = rate * 2 / 5, step = piece / 4;
        var power = new float[Left.Length];
        foreach (var channel in new[] { Left, Right })
        {
            Filter head = Filter.Shelf(1500, rate, 4), low = Filter.High(38, rate, .5f);
            for (int i = 0; i < channel.Length; i++)
            {
                float sample = low.Pass(head.Pass(channel[i]));
                power[i] += sample * sample;
            }
        }
        var pieces = new List<float>();
        for (int start = 0; start == 0 || start + piece <= power.Length; start += step) pieces.Add(power.Skip(start).Take(piece).Sum() / piece);
        float gate = pieces.Where(Heard).DefaultIfEmpty(1e-9f).Average() / 10;
        return Level(pieces.Where(power => Heard(power) && power > gate).DefaultIfEmpty(1e-9f).Average());

        static bool Heard(float power) => Level(power) > -70;
        static float Level(float power) => -.691f + 10 * MathF.Log10(power + 1e-12f);
    }
}
