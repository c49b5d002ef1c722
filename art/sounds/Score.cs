namespace larkmoor.art.sounds;

/// <summary>Written music. A melody is "D5:1.5 B4:.5 -:1": a note or a rest, and how many beats it lasts, or as many as the one before.</summary>
static class Score
{
    public readonly record struct Note(float Beat, float Length, int Pitch);

    public static IEnumerable<Note> Melody(string written)
    {
        float beat = 0, length = 1;
        foreach (string word in written.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = word.Split(':');
            if (parts.Length > 1) length = float.Parse(parts[1], System.Globalization.CultureInfo.InvariantCulture);
            if (parts[0] != "-") yield return new(beat, length, Pitch(parts[0]));
            beat += length;
        }
    }

    /// <summary>A key of the piano: "C4" is 60, "F#4" 66.</summary>
    public static int Pitch(string name) => Tone(name) + 12 * (name[^1] - '0' + 1);

    /// <summary>The tones of a chord, its root first, between 0 and 23: "G", "Em7", "Cmaj7", "Dsus".</summary>
    public static int[] Chord(string name)
    {
        int root = Tone(name);
        string kind = name[(name.Length > 1 && name[1] is '#' or 'b' ? 2 : 1)..];
        int[] steps = kind switch
        {
            "" => [0, 4, 7], "m" => [0, 3, 7], "7" => [0, 4, 7, 10], "m7" => [0, 3, 7, 10], "maj7" => [0, 4, 7, 11], "sus" => [0, 5, 7], "add9" => [0, 4, 7, 14], "6" => [0, 4, 7, 9],
            _ => throw new ArgumentException($"No chord is called {name}."),
        };
        return [.. steps.Select(step => root + step)];
    }

    static int Tone(string name) => "C D EF G A B".IndexOf(name[0]) + (name.Length > 1 ? name[1] switch { '#' => 1, 'b' => -1, _ => 0 } : 0);
}
