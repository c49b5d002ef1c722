namespace larkmoor.art.sounds;

/// <summary>Plays written music onto a tape, with the small unevenness of people: nobody strikes exactly on the beat, or twice alike.</summary>
sealed class Band(Tape tape, float beatsPerMinute, int beatsPerBar)
{
    readonly Random random = new(11);
    readonly float beat = 60 / beatsPerMinute;
    int[] strings = [55, 62, 67];

    public delegate void Instrument(float time, float note, float level, float place);

    public float Bar => beat * beatsPerBar;

    public static float Seconds(int bars, float beatsPerMinute, int beatsPerBar) => bars * beatsPerBar * 60 / beatsPerMinute;

    public float Time(int bar, float beats) => MathF.Max(0, bar * Bar + beats * beat + (random.NextSingle() - .5f) * .014f);

    public float Touch(float level) => level * (.86f + random.NextSingle() * .28f);

    public void Melody(Instrument play, int bar, string notes, float level, float place = 0, int up = 0)
    {
        foreach (var note in Score.Melody(notes)) play(Time(bar, note.Beat), note.Pitch + up, Touch(note.Beat % beatsPerBar == 0 ? level * 1.1f : level), place);
    }

    /// <summary>As <see cref="Melody"/>, for instruments that hold their notes.</summary>
    public void Song(Action<float, float, float, float, float> play, int bar, string notes, float level, float place = 0, int up = 0)
    {
        foreach (var note in Score.Melody(notes)) play(Time(bar, note.Beat), note.Pitch + up, note.Length * beat * .94f, Touch(level), place);
    }

    /// <summary>
    /// Breaks each bar's chord into single notes. The figure names its tones: 0 the root, 1 the next and so on, each lasting equally long; "-" is a rest.
    /// Several figures, with a "|" between them, take turns. Every fourth bar is a little softer, as if somebody breathed.
    /// </summary>
    public void Figure(Instrument play, int bar, string chords, string figure, float level, float place, int lowest)
    {
        string[] figures = figure.Split(" | ");
        foreach (var (i, name) in chords.Split(' ').Index())
        {
            var chord = Voices(name, lowest);
            string[] steps = figures[i % figures.Length].Split(' ');
            float breath = i % 4 == 3 ? .84f : 1;
            for (int step = 0; step < steps.Length; step++)
                if (steps[step] != "-") play(Time(bar + i, step * (float)beatsPerBar / steps.Length), chord[int.Parse(steps[step])], Touch(step == 0 ? level * 1.15f : level) * breath, place);
        }
    }

    /// <summary>Root and fifth, as far apart in time as the beats that are named.</summary>
    public void Bass(int bar, string chords, float level, params float[] beats)
    {
        foreach (var (i, name) in chords.Split(' ').Index())
        {
            int root = 36 + Score.Chord(name)[0] % 12;
            if (root < 40) root += 12;
            foreach (var (j, at) in beats.Index())
            {
                float length = ((j + 1 < beats.Length ? beats[j + 1] : beatsPerBar) - at) * beat;
                tape.Bass(Time(bar + i, at), j % 2 == 0 ? root : root + 7 > 50 ? root - 5 : root + 7, length * .9f, Touch(level));
            }
        }
    }

    /// <summary>Three players, each of whom goes to the nearest note that the next chord has for him.</summary>
    public void Strings(int bar, string chords, float level)
    {
        foreach (var (i, name) in chords.Split(' ').Index())
        {
            strings = Nearest(Score.Chord(name), strings);
            foreach (var (j, note) in strings.Index()) tape.Strings(Time(bar + i, 0), note, Bar, level, (j - 1) * .5f);
        }
    }

    /// <summary>The position of a chord that lies closest to the last one. Two voices that keep a fifth between them while they move would sound like an organ.</summary>
    static int[] Nearest(int[] chord, int[] last)
    {
        var tones = chord.Select(tone => tone % 12).ToArray();
        int[] notes = [.. Enumerable.Range(53, 22).Where(note => tones.Contains(note % 12))];
        var positions =
            from low in notes
            from middle in notes
            where middle > low
            from high in notes
            where high > middle && high - low < 17
            let position = new[] { low, middle, high }
            let heard = position.Select(note => note % 12).ToHashSet()
            where heard.Count == 3 && heard.Contains(tones[0]) && heard.Contains(tones[1])
            select position;
        return positions.MinBy(position => position.Zip(last, (to, from) => Math.Abs(to - from)).Sum() + (MovesInFifths(last, position) ? 100 : 0))!;
    }

    static bool MovesInFifths(int[] last, int[] next) =>
        new[] { (0, 1), (1, 2), (0, 2) }.Any(pair => last[pair.Item1] != next[pair.Item1] && (last[pair.Item2] - last[pair.Item1]) % 12 == 7 && (next[pair.Item2] - next[pair.Item1]) % 12 == 7);

    public void Shaker(int bar, int bars, float level, params float[] beats)
    {
        for (int i = 0; i < bars; i++)
            foreach (float at in beats) tape.Breath(Time(bar + i, at), .09f, 6200, Touch(level) * (at % 1 == 0 ? 1 : .6f), .012f, .9f, .35f);
    }

    /// <summary>The chord's tones from a lowest note upwards, over two octaves and more.</summary>
    static int[] Voices(string chord, int lowest)
    {
        var tones = Score.Chord(chord).Select(tone => tone % 12).ToHashSet();
        int root = lowest + ((Score.Chord(chord)[0] - lowest) % 12 + 12) % 12;
        return [.. Enumerable.Range(root, 30).Where(note => tones.Contains(note % 12))];
    }
}
