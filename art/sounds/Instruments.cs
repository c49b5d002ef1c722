/*
 * Turns notes into samples: each public instrument works out its pitch and envelope once, then
 * hands Add a function that gives the next sample at every call. Such a function keeps its own
 * phase, filters and count between calls, so it serves one note and must be called once a sample,
 * in order. The struck instruments share Strike, which sums fading Tones; Guitar lets a short loop
 * of noise feed itself. Breath and Glide take hertz, the others a note number that Frequency
 * converts.
 */
namespace larkmoor.art.sounds;

/// <summary>The orchestra: round, plucked and struck things, nothing that cuts.</summary>
sealed partial class Tape
{
    /// <summary>One tone of a struck thing: how high it is above the note, how loud, and how long until it is a third as loud.</summary>
    readonly record struct Partial(float Pitch, float Level, float Fade);

    /// <summary>
    /// Pitch multiplies the note's frequency: a bell at 440 Hz has its second partial at 2.76 * 440
    /// = 1214 Hz. The first entry of each set is the note itself and fades slowest, so it decides
    /// how long Strike runs.
    /// </summary>
    static readonly Partial[]
        wood = [new(1, 1, .28f), new(3.93f, .22f, .07f), new(9.2f, .07f, .025f)],
        block = [new(1, 1, .035f), new(2.42f, .5f, .02f), new(4.2f, .2f, .01f)],
        tines = [new(1, 1, .75f), new(2.01f, .16f, .35f), new(5.42f, .16f, .09f), new(11.1f, .04f, .03f)],
        box = [new(1, 1, 1.1f), new(3.01f, .2f, .45f), new(5.2f, .1f, .2f), new(8.4f, .04f, .08f)],
        bell = [new(1, 1, 1.5f), new(2.76f, .45f, .8f), new(5.4f, .25f, .35f), new(8.93f, .12f, .15f)],
        coin = [new(1, .8f, .35f), new(1.49f, .7f, .28f), new(2.31f, .4f, .18f), new(3.7f, .2f, .08f)];

    /// <summary>A marimba: warm and short.</summary>
    public void Marimba(float time, float note, float level, float place = 0) => Strike(time, note, level, place, wood, .12f);

    /// <summary>A small block of wood: a soft tick.</summary>
    public void Block(float time, float note, float level, float place = 0) => Strike(time, note, level, place, block, .06f);

    /// <summary>A thumb piano.</summary>
    public void Kalimba(float time, float note, float level, float place = 0) => Strike(time, note, level, place, tines, .05f);

    public void MusicBox(float time, float note, float level, float place = 0) => Strike(time, note, level, place, box, .02f);

    /// <summary>
    /// A knock of 0 keeps the noise in Strike under its threshold from the first sample, so only
    /// tones are heard.
    /// </summary>
    public void Bell(float time, float note, float level, float place = 0) => Strike(time, note, level, place, bell, 0);

    public void Coin(float time, float note, float level, float place = 0) => Strike(time, note, level, place, coin, .06f);

    /// <summary>
    /// Mixes the partials with a short burst of noise, as strong as knock. The note itself has to
    /// lie below .45 of the rate, or no tone is left and Max throws.
    /// </summary>
    void Strike(float time, float note, float level, float place, Partial[] partials, float knock)
    {
        // Fades double for every 36 notes down: note 33 gives 2, note 69 gives 1, note 105 gives
        // .5.
        float frequency = Frequency(note), lower = MathF.Pow(2, (69 - note) / 36); // low things ring longer
        var tones = partials.Where(partial => partial.Pitch * frequency < rate * .45f)
            .Select(partial => new Tone(partial.Pitch * frequency, rate, partial.Level, partial.Fade * lower)).ToArray();
        var thump = Filter.Band(MathF.Min(frequency * 2.5f, 2400), rate, .8f);
        float noise = knock * 3, softer = MathF.Exp(-1 / (.006f * rate));
        int attack = rate / 700, sample = 0;
        // After six times the slowest fade about .0025 of the level is left, so the end makes no
        // audible step.
        Add(time, tones.Max(tone => tone.Fade) * 6, level, place, () =>
        {
            float sum = 0;
            // Next runs on the element inside the array; on a copy the rotation would be lost and
            // the tone would stand still.
            for (int i = 0; i < tones.Length; i++) sum += tones[i].Next();
            if (noise > .0005f) sum += thump.Pass((random.NextSingle() * 2 - 1) * noise);
            noise *= softer;
            return sum * MathF.Min(1, ++sample / (float)attack);
        });
    }

    /// <summary>A nylon string. Brightness is how close to its end, and how sharply, it is plucked.</summary>
    public void Guitar(float time, float note, float level, float place = 0, float brightness = .5f)
    {
        // One trip round the string has to last rate / frequency samples. The averaging below
        // delays by half a sample, taken off here; the whole part becomes the loop, and the
        // all-pass adds the fraction.
        float period = rate / Frequency(note) - .5f;
        var loop = new float[(int)period];
        // Brightness moves only this cutoff, from 500 at 0 to 4300 at 1; the plucking point stays
        // at .18 of the loop.
        var soft = Filter.Low(500 + 3800 * brightness, rate);
        // The second round overwrites the first, so the noise that stays comes from a filter that
        // has already settled.
        for (int round = 0; round < 2; round++)
            for (int i = 0; i < loop.Length; i++) loop[i] = soft.Pass(random.NextSingle() * 2 - 1);
        int bridge = (int)(loop.Length * .18f);
        // Taking away the noise from .18 of a loop earlier weakens the overtones that a pluck at
        // that point would not wake.
        var string_ = loop.Select((sample, i) => sample - loop[(i + loop.Length - bridge) % loop.Length]).ToArray();
        float mean = string_.Average(), loudest = string_.Max(MathF.Abs);
        for (int i = 0; i < string_.Length; i++) string_[i] = (string_[i] - mean) / loudest;

        // With a period of 100.25 the loop has 100 samples, rest is .25 and tune .6. Held is the
        // loss per trip that leaves a thousandth after 2.6 + 300 / frequency seconds, which is 3.6
        // at 300 Hz.
        float rest = period - loop.Length, tune = (1 - rest) / (1 + rest), held = MathF.Pow(.001f, 1 / (Frequency(note) * (2.6f + 300 / Frequency(note)))), last = 0, passed = 0, given = 0;
        int at = 0, count = 0;
        Add(time, 3.4f, level * .8f, place, () =>
        {
            float sample = string_[at], mild = (sample + last) * .5f * held;
            last = sample;
            // An all-pass between two samples brings the string exactly into tune.
            given = tune * mild + passed - tune * given;
            passed = mild;
            string_[at] = given;
            at = (at + 1) % string_.Length;
            return sample * MathF.Min(1, ++count / 40f);
        });
    }

    /// <summary>A double bass, plucked with a soft finger.</summary>
    public void Bass(float time, float note, float length, float level)
    {
        float frequency = Frequency(note);
        Tone first = new(frequency, rate, 1, .55f), second = new(frequency * 2, rate, .35f, .22f), third = new(frequency * 3, rate, .12f, .1f);
        int sample = 0;
        float attack = rate * .012f, release = rate * .09f, end = length * rate;
        // The factors run from left to right, so Clamp sees the raised count. The release ends .09
        // seconds after length, inside the added .1.
        Add(time, length + .1f, level, 0, () => (first.Next() + second.Next() + third.Next()) * MathF.Min(1, ++sample / attack) * Math.Clamp((end + release - sample) / release, 0, 1));
    }

    /// <summary>A small wooden flute: each note swells a little and leans back, and a tremble comes late.</summary>
    public void Flute(float time, float note, float length, float level, float place = 0)
    {
        float frequency = Frequency(note), phase = 0;
        var breath = Filter.Band(frequency * 2, rate, 3);
        int sample = 0;
        float attack = rate * .07f, release = rate * .12f, end = length * rate;
        Add(time, length + .12f, level, place, () =>
        {
            // Tremble is 0 for the first .25 seconds and full at .65, so short notes stay steady.
            float seconds = ++sample / (float)rate, tremble = MathF.Min(1, MathF.Max(0, seconds - .25f) * 2.5f);
            phase += frequency * (1 + .0045f * tremble * MathF.Sin(seconds * 32)) / rate;
            float swell = .7f + .3f * MathF.Sin(MathF.PI * MathF.Min(1, seconds / length)) + .13f * tremble * MathF.Sin(seconds * 32 + .6f);
            // Swell weighs the overtones here and the whole tone below, so the middle of a note is
            // brighter as well as louder.
            float angle = MathF.Tau * phase, tone = MathF.Sin(angle) + .3f * swell * MathF.Sin(angle * 2) + .1f * swell * MathF.Sin(angle * 3);
            return (tone + breath.Pass(random.NextSingle() - .5f) * .7f) * swell * MathF.Min(1, sample / attack) * Math.Clamp((end + release - sample) / release, 0, 1);
        });
    }

    /// <summary>Strings from far away, that only warm the air.</summary>
    public void Strings(float time, float note, float length, float level, float place = 0)
    {
        float frequency = Frequency(note);
        var phases = new float[3];
        var soft = Filter.Low(frequency * 2.5f + 250, rate);
        int sample = 0;
        float attack = rate * .9f, release = rate * 1.1f, end = length * rate;
        Add(time, length + 1.1f, level * .5f, place, () =>
        {
            float sum = 0;
            for (int i = 0; i < 3; i++)
            {
                phases[i] += frequency * (1 + (i - 1) * .0035f) / rate;
                float turn = phases[i] - MathF.Floor(phases[i]);
                // A triangle wave: turn 0 gives 1, .25 gives 0, .5 gives -1.
                sum += MathF.Abs(turn * 4 - 2) - 1;
            }
            return soft.Pass(sum) * MathF.Min(1, ++sample / attack) * Math.Clamp((end + release - sample) / release, 0, 1);
        });
    }

    /// <summary>A breath of noise around a frequency: brushes, leaves, paper, sand, water. It swells for the attack and then fades.</summary>
    public void Breath(float time, float length, float frequency, float level, float attack = .005f, float sharp = .8f, float place = 0, float glideTo = 0)
    {
        var band = Filter.Band(frequency, rate, sharp);
        var second = band;
        float fade = MathF.Exp(-4.5f / ((length - attack) * rate)), loud = 1, swell = attack * rate;
        int sample = 0, count = (int)(length * rate);
        Add(time, length, level * 3, place, () =>
        {
            // A glideTo of 0 keeps the pitch. Otherwise the band moves every 256 samples by equal
            // ratios: from 380 to 720 it passes 523 halfway.
            if (glideTo > 0 && sample % 256 == 0) band = second = Filter.Band(frequency * MathF.Pow(glideTo / frequency, (float)sample / count), rate, sharp);
            if (++sample > swell) loud *= fade;
            return second.Pass(band.Pass(random.NextSingle() * 2 - 1)) * loud * MathF.Min(1, sample / swell);
        });
    }

    /// <summary>A tone that glides from one pitch to another: drops, pops, whistles, thuds.</summary>
    public void Glide(float time, float length, float from, float to, float level, float attack = .004f, float place = 0, float overtone = 0)
    {
        // Way is the ratio for one sample, so the pitch arrives at its goal just as length ends;
        // both pitches must be above 0. Loud is then down to about .011.
        float phase = 0, way = MathF.Pow(to / from, 1 / (length * rate)), frequency = from, fade = MathF.Exp(-4.5f / (length * rate)), loud = 1;
        int sample = 0;
        Add(time, length, level, place, () =>
        {
            phase += frequency / rate;
            frequency *= way;
            loud *= fade;
            float angle = MathF.Tau * phase;
            return (MathF.Sin(angle) + overtone * MathF.Sin(angle * 2)) * loud * MathF.Min(1, ++sample / (attack * rate));
        });
    }

    public static float Frequency(float note) => 440 * MathF.Pow(2, (note - 69) / 12);

    /// <summary>A fading sine, turned on by one small rotation a sample.</summary>
    struct Tone(float frequency, int rate, float level, float fade)
    {
        /// <summary>
        /// The decay is part of the rotation: each step turns by one sample's angle and shrinks a
        /// little, leaving 1/e of the level after fade seconds.
        /// </summary>
        readonly float cos = MathF.Cos(MathF.Tau * frequency / rate) * MathF.Exp(-1 / (fade * rate)), sin = MathF.Sin(MathF.Tau * frequency / rate) * MathF.Exp(-1 / (fade * rate));
        float x = level, y;

        public readonly float Fade => fade;

        public float Next()
        {
            (x, y) = (x * cos - y * sin, x * sin + y * cos);
            return y;
        }
    }
}
