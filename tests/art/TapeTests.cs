/*
 * Plays instruments and effects onto a Tape and measures the samples instead of listening to them.
 * The pitch is found by shifting the sound against itself until it matches best, and then compared
 * with Tape.Frequency of the note. Effects are judged by their peak, their last samples and their
 * loudness.
 */
using larkmoor.art.sounds;

namespace larkmoor.tests;

/// <summary>What nobody can hear in a build: instruments out of tune, sounds too loud or cut off.</summary>
public class TapeTests
{
    [Theory]
    [InlineData("guitar", 45), InlineData("guitar", 59), InlineData("guitar", 76), InlineData("kalimba", 67), InlineData("marimba", 72), InlineData("flute", 74), InlineData("bass", 43), InlineData("strings", 62)]
    public void Instruments_are_in_tune(string instrument, int note)
    {
        var tape = new Tape(1.5f);
        switch (instrument)
        {
            case "guitar": tape.Guitar(0, note, .5f); break;
            case "kalimba": tape.Kalimba(0, note, .5f); break;
            case "marimba": tape.Marimba(0, note, .5f); break;
            case "flute": tape.Flute(0, note, 1.4f, .5f); break;
            case "bass": tape.Bass(0, note, 1.4f, .5f); break;
            case "strings": tape.Strings(0, note, 1.4f, .5f); break;
        }
        // An octave has 1200 cents and a semitone 100; 6 cents are about 0.35 percent of the
        // frequency.
        float cents = 1200 * MathF.Log2(Pitch(tape, Tape.Frequency(note)) / Tape.Frequency(note));
        Assert.InRange(cents, -6, 6);
    }

    /// <summary>The shift, near the expected one, at which the sound is most like itself.</summary>
    static float Pitch(Tape tape, float expected)
    {
        // Skips the beginning, where the stroke of the instrument blurs the pitch. Shifting by 8
        // periods at once makes an error of one sample count only an eighth. The tape must be
        // longer than Start, Count and the largest shift together.
        const int Start = 9000, Count = 20000, Periods = 8;
        var sound = tape.Left;
        float period = tape.Rate / expected * Periods;
        // Looks only 3 percent to either side, about half a semitone: with a period of 100
        // samples, shifts from about 776 to 825. A match a whole period away can't be taken for
        // the right one.
        int from = (int)(period * .97f), to = (int)(period * 1.03f) + 2;
        var alike = Enumerable.Range(from, to - from).Select(shift => Enumerable.Range(Start, Count).Sum(i => sound[i] * (double)sound[i + shift])).ToArray();
        int best = Array.IndexOf(alike, alike.Max());
        double a = alike[Math.Max(best - 1, 0)], b = alike[best], c = alike[Math.Min(best + 1, alike.Length - 1)];
        // Lays a parabola through the best shift and its two neighbours to find the top between
        // whole samples. With a = 1, b = 3 and c = 2 it lies 1/6 of a sample towards c.
        return tape.Rate * Periods / (float)(from + best + (a - c) / (2 * (a - 2 * b + c)));
    }

    [Fact]
    public void Sounds_keep_to_their_loudness_and_die_away()
    {
        foreach (var (name, play) in Effects.Tapes().Where(sound => sound.Name is "button_click" or "harvest" or "object_hack_1" or "level_up" || sound.Name.StartsWith("voice_")))
        {
            var tape = play();
            // The last 40 samples stand for the end. A silent tape fails as well, since 0 isn't
            // less than 0.
            float peak = tape.Left.Max(MathF.Abs), end = tape.Left[^40..].Max(MathF.Abs);
            Assert.True(peak < .96f && end < peak * .01f, $"{name}: peak {peak}, end {end}");
            Assert.InRange(tape.Loudness(), -29, -19);
        }
    }
}
