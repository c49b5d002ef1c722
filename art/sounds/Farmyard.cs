/*
 * Builds the rows for animals and people that Effects puts into its table. Animal makes two rows
 * from one way of speaking, the grown and the young; Speech makes one row out of a few numbers.
 * Their lambdas run when a row is rendered and sound mostly through Voice, which shapes a gliding
 * tone with a throat and a mouth.
 */
namespace larkmoor.art.sounds;

/// <summary>Who answers when spoken to: the animals of the farm, the young ones higher and shorter, and people, of whom one understands the voice and not the words.</summary>
static class Farmyard
{
    public static readonly (string Name, float Seconds, float Loudness, Action<Tape> Play)[] All =
    [
        .. Animal("chicken", .9f, Hen, 2.3f), .. Animal("cow", 1.5f, Cow, 1.55f), .. Animal("pig", .9f, Pig, 1.7f),
        .. Animal("duck", .75f, Duck, 2), .. Animal("sheep", 1, Sheep, 1.5f), .. Animal("goat", .95f, Goat, 1.5f),

        // Pitch, mouth, how rough, how fast, and where each of three syllables ends up.
        Speech("didozo", 124, 620, .15f, 1, 1.1f, .95f, .8f), Speech("hedda", 232, 1050, .05f, 1.15f, 1, 1.25f, 1.1f), Speech("fenn", 205, 850, .2f, 1.2f, 1.1f, .9f, 1.15f),
        Speech("alwin", 165, 900, .05f, 1.3f, 1, 1.15f, 1.35f), Speech("archeologist", 250, 1250, .05f, 1.35f, 1.1f, 1.2f, 1.4f), Speech("vovurazur", 138, 1150, .1f, .85f, 1.2f, 1, .85f),
        Speech("ted", 150, 700, .1f, 1.25f, 1, 1.3f, 1.1f), Speech("traveler", 222, 950, .08f, 1, 1, .9f, 1.2f), Speech("zedud_winter", 92, 480, .4f, .75f, 1, .9f, .75f),
        Speech("woman", 215, 950, .05f, 1.1f, 1.05f, 1.15f, .95f), Speech("man", 128, 720, .12f, 1.05f, 1.05f, 1.1f, .9f),
    ];

    /// <summary>
    /// The young one uses the same method with a higher factor, on a tape of .8 the length. The
    /// call must still fit: the chick has .72 seconds, and Hen ends at .7.
    /// </summary>
    static (string, float, float, Action<Tape>)[] Animal(string name, float seconds, Action<Tape, float> speak, float young) =>
    [
        ($"voice_{name}", seconds, Effects.Deed, s => speak(s, 1)),
        ($"voice_{name}_baby", seconds * .8f, Effects.Deed - 1, s => speak(s, young)),
    ];

    static (string, float, float, Action<Tape>) Speech(string who, float pitch, float mouth, float rough, float pace, params float[] tune) => ($"speech_{who}", .85f / pace, Effects.Quiet - 1, s =>
    {
        // A factor of 1 is the speaker's own pitch, so the first syllable starts there.
        float time = 0, before = 1;
        foreach (var (i, after) in tune.Index())
        {
            // The third syllable is the longest, as at the end of a sentence. A higher pace
            // shortens syllables and tape alike.
            float length = (i == 2 ? .24f : .15f) / pace;
            s.Breath(time, .03f, mouth * 2.4f, .05f, .004f, 1.2f);
            s.Voice(time, length, pitch * before, pitch * after, .5f, mouth * (i % 2 == 0 ? .8f : 1.25f), mouth * (i % 2 == 0 ? 1.1f : .7f), rough);
            // Less than the whole length, so the syllables run into each other.
            time += length * .92f;
            // The next syllable starts on the pitch where this one ended, so the melody has no
            // jumps.
            before = after;
        }
    });

    /// <summary>She counts her eggs, and there is one more than she thought.</summary>
    static void Hen(Tape s, float high)
    {
        for (int i = 0; i < 3; i++) s.Voice(i * .14f, .075f, 390 * high, 330 * high, .4f, 1150 * high, 900 * high, .25f);
        s.Voice(.44f, .26f, 430 * high, 640 * high, .55f, 1300 * high, 1700 * high, .3f);
    }

    static void Cow(Tape s, float high)
    {
        // The root keeps the calf from hurrying: 1.55 times as high, but only 1.24 times as fast.
        float pace = MathF.Sqrt(high);
        s.Voice(0, .42f / pace, 102 * high, 136 * high, .35f, 290 * high, 430 * high, .08f);
        s.Voice(.3f / pace, .95f / pace, 138 * high, 104 * high, .6f, 600 * high, 330 * high, .1f);
    }

    static void Pig(Tape s, float high)
    {
        foreach (var (time, pitch) in new[] { (0f, 118f), (.17f, 132f), (.42f, 112f) })
        {
            s.Voice(time, .13f, pitch * high, pitch * .8f * high, .5f, 620 * high, 420 * high, .85f);
            s.Breath(time, .1f, 700 * high, .13f, .02f, .9f);
        }
    }

    static void Duck(Tape s, float high)
    {
        for (int i = 0; i < 3; i++) s.Voice(i * .18f, .13f, (310 - i * 18) * high, (235 - i * 14) * high, .55f - i * .1f, 1350 * high, 850 * high, .55f);
    }

    static void Sheep(Tape s, float high) => Bleat(s, 245 * high, 900 * high, .088f, 8);

    /// <summary>Like the sheep, but of another opinion.</summary>
    static void Goat(Tape s, float high) => Bleat(s, 325 * high, 1500 * high, .07f, 9);

    static void Bleat(Tape s, float pitch, float mouth, float step, int count)
    {
        // Each piece lasts 1.35 steps and overlaps the next. Pitch and level step down a little
        // each time, which makes the bleat tremble and sink.
        for (int i = 0; i < count; i++) s.Voice(i * step, step * 1.35f, pitch * (1 - .014f * i), pitch * (.95f - .014f * i), .45f * (1 - .05f * i), mouth, mouth * .85f, .15f);
    }
}
