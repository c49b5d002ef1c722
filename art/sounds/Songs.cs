namespace larkmoor.art.sounds;

/// <summary>
/// Short songs that come round soon: for little games, for winter, for other places. Each is a row of verses of eight bars, over one way to accompany them.
/// </summary>
static class Songs
{
    /// <summary>Who has the tune, and how loud. The flute holds its notes, the others strike them.</summary>
    sealed record Voice(float Level, Func<Tape, Band.Instrument>? Strikes = null);

    sealed record Verse(Voice Voice, string Chords, string Tune);

    sealed record Song(string Name, float Tempo, int Beats, Func<Tape, Band.Instrument> Ground, string Figure, float[] Bass, float Shaker, params Verse[] Verses);

    static readonly Voice Flute = new(.16f), Marimba = new(.5f, tape => tape.Marimba), Kalimba = new(.36f, tape => tape.Kalimba), Box = new(.32f, tape => tape.MusicBox), Bell = new(.1f, tape => tape.Bell);

    static Func<Tape, Band.Instrument> Guitar(float bright) => tape => (time, note, level, place) => tape.Guitar(time, note, level, place, bright);

    public static readonly (string Name, Func<Tape> Play)[] All = [.. Written().Select(song => (song.Name, (Func<Tape>)(() => Play(song))))];

    static Tape Play(Song song)
    {
        const int Bars = 8;
        var tape = new Tape(Band.Seconds(Bars * song.Verses.Length, song.Tempo, song.Beats), Tape.SoftRate) { Loops = true };
        var band = new Band(tape, song.Tempo, song.Beats);
        foreach (var (number, (voice, chords, tune)) in song.Verses.Index())
        {
            int bar = number * Bars;
            band.Figure(song.Ground(tape), bar, chords, song.Figure, .32f, -.3f, 50);
            band.Strings(bar, chords, number % 2 == 0 ? .08f : .12f);
            if (number > 0) band.Bass(bar, chords, .38f, song.Bass);
            if (song.Shaker > 0 && number % 3 != 0) band.Shaker(bar, Bars, song.Shaker, [.. Enumerable.Range(1, song.Beats * 2 - 1).Select(half => half / 2f)]);
            if (voice.Strikes != null) band.Melody(voice.Strikes(tape), bar, tune, voice.Level, .2f);
            else band.Song(tape.Flute, bar, tune, voice.Level, .2f);
        }
        return tape.Between(45, 10000).Room(.36f, 1.6f).Loud(Music.Loudness);
    }

    static IEnumerable<Song> Written()
    {
        // Pairs of cards: a tune that hops, and three to think by.
        const string Hop = "C Am F G C Am Dm7 G", Hopping = "E5:.5 G5 E5 C5 D5:1 E5 C5:.5 E5 C5 A4 B4:1 C5 A4:.5 C5 F5 E5 D5:1 C5 D5:1.5 B4:.5 G4:2 E5:.5 G5 E5 C5 D5:1 E5 A5 G5:.5 E5 C5:2 D5:.5 E5 F5 D5 A4:1 C5 B4 D5 G4 -";
        const string Skip = "F G Em Am F G C C", Skipping = "A4:1 C5:.5 A4 F5:1 E5 D5 B4:.5 D5 G5:2 G5:1 E5:.5 B4 G4:1 B4 C5:1.5 B4:.5 A4:2 A4:.5 C5 F5 A5 G5:1 F5 G5:.5 F5 D5 B4 D5:1 F5 E5 C5 G4 E5 C5:3 -:1";
        const string Sit = "Am7 Em7 Fmaj7 C Am7 Em7 F G", Sitting = "C5:2 E5 B4 G4 A4 C5 E5:4 C5:2 G5 G5 E5 F5 A4 D5:3 -:1";
        yield return new("doubles_main_thema", 112, 4, Guitar(.4f), Music.Picking, [0, 2], .18f, new(Marimba, Hop, Hopping), new(Flute, Hop, Hopping), new(Marimba, Skip, Skipping), new(Box, Sit, Sitting), new(Flute, Skip, Skipping));

        const string Pond = "F Dm7 Bbmaj7 C F Dm7 Gm7 C7", Ripples = "A4:1.5 C5:.5 F5:2 E5:1 D5 A4:2 D5:1.5 F5:.5 A5:2 G5:3 -:1 A4:1.5 C5:.5 F5:2 E5:1 D5 F5:2 D5:1 Bb4 G4:2 C5:3 -:1";
        const string Reeds = "Bb C Am7 Dm Bb C F F", Wind = "D5:2 F5 E5:1.5 D5:.5 C5:2 C5:1 E5 G5:2 F5:3 E5:1 D5 F5 Bb5 F5 G5:1.5 F5:.5 E5:2 F5:4 -:4";
        yield return new("doubles_play_mode", 92, 4, tape => tape.Kalimba, "0 2 3 4 3 2 4 3", [0], 0, new(Box, Pond, Ripples), new(Flute, Reeds, Wind), new(Marimba, Pond, Ripples), new(Box, Reeds, Wind));

        const string Swing = "Am F C G Am F G C", Swinging = "C5:1 E5 A5 A5:2 F5:1 G5 E5 C5 D5:3 C5:1 E5 A5 C6:2 A5:1 B5 G5 D5 E5:3";
        const string Rope = "F G Em Am Dm7 G C G", Climbing = "A5:2 G5:1 B4 D5 G5 G5:2 E5:1 C5:3 D5:1 F5 A5 G5:2 F5:1 E5:2 D5:1 B4:2 -:1";
        yield return new("doubles_play_mode2", 122, 3, Guitar(.3f), "0 - 2 3 4 3", [0], .12f, new(Kalimba, Swing, Swinging), new(Flute, Rope, Climbing), new(Marimba, Swing, Swinging), new(Kalimba, Rope, Climbing), new(Flute, Swing, Swinging));

        const string Stall = "D G D A Bm G Em7 A", Calling = "F#5:1 D5:.5 F#5 A5:2 G5:1 B4:.5 D5 G5:2 F#5:1 E5:.5 D5 A4:2 C#5:1 E5 A4:2 D5:1 F#5:.5 D5 B4:2 B4:1 D5:.5 G5 F#5:1 E5 G5 F#5:.5 E5 B4:2 A4:1 C#5 E5 -";
        const string Shade = "G A F#m Bm Em7 A D D", Resting = "B4:1 D5 G5:2 E5:1.5 D5:.5 C#5:2 A4:1 C#5 F#5:2 D5:3 -:1 E5 G5 B5:2 A5:1.5 G5:.5 E5:2 F#5 D5 A4:3 -:1";
        yield return new("doubles_play_mode3", 104, 4, Guitar(.35f), "0 2 4 3 2 4 3 2", [0, 2], .16f, new(Marimba, Stall, Calling), new(Flute, Shade, Resting), new(Kalimba, Stall, Calling), new(Marimba, Shade, Resting));

        // Washing day: soap to the elbows, and the line is long.
        const string Tub = "F Dm7 Gm7 C F Dm7 Bb C", Rubbing = "F5:.5 - C5 F5 A5:1 F5 D5:.5 - A4 D5 F5:1 D5 G4:.5 Bb4 D5 G5 F5:1 D5 E5:1.5 D5:.5 C5:2 F5:.5 - C5 F5 A5:1 C6 A5:.5 - F5 A5 D5:1 F5 Bb4:.5 D5 F5 D5 G5:1 F5 E5 G5 C5 -";
        const string Rinse = "Bb C Am7 Dm7 Bb C F F", Splashing = "D5:1.5 F5:.5 Bb5:1 F5 E5:1.5 G5:.5 C6:1 G5 C5:.5 E5 G5 E5 A5:2 F5:.5 D5 A4 D5 F5:2 D5:1.5 F5:.5 Bb5:1 F5 E5 D5 C5 E5 F5:.5 A5 C6 A5 F5:2 C5:1 F5 -:2";
        const string Line = "Dm7 Bb F C Dm7 Bb Gm7 C", Drying = "A5:2 F5 D5 F5 C5 A4:1 C5 G5:4 A5:2 F5 D5 Bb5 Bb4 D5 E5:3 -:1";
        yield return new("bubbles_theme", 118, 4, Guitar(.4f), "0 2 4 3 5 3 4 2", [0, 2], .16f, new(Marimba, Tub, Rubbing), new(Flute, Rinse, Splashing), new(Box, Line, Drying), new(Marimba, Tub, Rubbing), new(Kalimba, Rinse, Splashing));

        // By the river, where nothing is urgent.
        const string Bank = "C Em7 Fmaj7 C Am7 Em7 Fmaj7 G", Drifting = "G4:2 C5:1 D5 E5:3 D5:1 C5:2 A4 G4:4 A4:1 C5 E5:2 D5:1.5 B4:.5 G4:2 A4:1 C5 E5 C5 D5:3 -:1";
        const string Bend = "F C Dm7 Am F C Dm7 Gsus", Heron = "A4:2 C5:1 F5 E5:3 C5:1 D5 F5 A5 F5 E5:4 A5:1.5 G5:.5 F5:2 G5:1 E5 C5:2 D5:1.5 E5:.5 F5:1 A4 G4:3 -:1";
        yield return new("rs_main_low_music", 84, 4, Guitar(.35f), "0 2 3 4 5 4 3 2", [0, 2], .12f, new(Kalimba, Bank, Drifting), new(Flute, Bank, Drifting), new(Marimba, Bend, Heron), new(Box, Bank, Drifting), new(Flute, Bend, Heron));

        // Snow on the roofs.
        const string Flakes = "G D Em Bm C G Am7 D", Falling = "D5:2 G5:1 F#5:2 D5:1 E5 G5 B5 B5:2 F#5:1 G5:2 E5:1 D5:2 B4:1 C5 E5 A5 F#5:3";
        const string Hearth = "Em C G D Em C D G", Glowing = "B4:1 E5 G5 E5:2 C5:1 D5 G5 B5 A5:3 G5:2 E5:1 C5 E5 G5 F#5 A5 D5 G5:3";
        yield return new("winter_theme", 100, 3, tape => tape.Kalimba, "0 2 4 3 4 2", [0], 0, new(Box, Flakes, Falling), new(Flute, Hearth, Glowing), new(Box, Flakes, Falling), new(Bell, Hearth, Glowing), new(Flute, Flakes, Falling), new(Box, Hearth, Glowing));

        // Among trees that have time.
        const string Noon = "F Bb F C F Dm7 Gm7 C", Strolling = "A4:1 C5:.5 A4 F5:2 D5:1 F5:.5 D5 Bb4:2 A4:1 C5 F5 A5 G5:3 -:1 A5:1 F5:.5 G5 A5:1 C6 A5:1 F5 D5:2 Bb4:1 D5 G5 Bb4 C5:3 -:1";
        const string Bough = "Bb C Am7 Dm Gm7 C F F", Humming = "D5:1 F5 D5 Bb4 E5 G5 E5 C5 C5:2 E5:1 G5 F5:3 -:1 D5:1.5 G5:.5 F5:1 D5 E5:1.5 G5:.5 Bb4:1 C5 A4:2 C5 F5:3 -:1";
        yield return new("island_orchard", 104, 4, Guitar(.4f), Music.Picking, [0, 2], .16f, new(Marimba, Noon, Strolling), new(Flute, Bough, Humming), new(Kalimba, Noon, Strolling), new(Marimba, Bough, Humming));

        // The last light on three masts.
        const string Ebb = "Dm Am Bb F Gm7 Dm A A", Rocking = "A4:2 D5:1 C5:2 E5:1 D5:2 F5:1 E5:2 C5:1 Bb4:2 D5:1 F5:2 D5:1 C#5:3 E5:3";
        const string Lantern = "Bb F C Dm Bb F A Dm", Waiting = "F5:2 D5:1 C5:2 A4:1 G4:1 C5 E5 D5:3 F5:1 G5 A5 C5:2 A4:1 Bb4:1 A4 C#5 D5:3";
        yield return new("island_ships", 82, 3, Guitar(.3f), "0 - 2 3 4 3", [0], 0, new(Kalimba, Ebb, Rocking), new(Flute, Lantern, Waiting), new(Box, Ebb, Rocking), new(Flute, Ebb, Rocking), new(Kalimba, Lantern, Waiting));

        // The landing song. The stones know it, all but its last note.
        const string Step = "G G D G C G D D", Landing = "D5:1 D5 D5 B5:3 A5:1 G5 A5 B5:2 G5:1 E5:1 G5 E5 D5:2 B4:1 A4:1 B4 D5 A4:3";
        const string Turn = "C C G D C G D D", Bowing = "E5:1 E5 E5 C6:3 B5:1 A5 G5 A5:2 B5:1 G5:1 E5 G5 D5:2 B4:1 D5:1 D5 D5 -:3";
        const string Ring = "Em C G D Em C D G", Dancing = "G5:2 E5:1 E5:2 C5:1 D5:1 G5 B5 A5:3 B5:2 G5:1 E5:1 G5 E5 D5:2 F#5:1 G5:3";
        const string Sky = "C G Am D C G G D", Listening = "E5:1 G5 C6 B5:2 G5:1 C6:1 A5 E5 F#5:3 G5:2 E5:1 D5:1 D5 D5 B5:3 A5:3";
        yield return new("island_clover", 186, 3, Guitar(.5f), "0 3 4 | 0 4 3 | 0 3 5 | 0 - 3", [0], .13f,
            new(Flute, Step, Landing), new(Marimba, Turn, Bowing), new(Kalimba, Ring, Dancing), new(Flute, Sky, Listening), new(Marimba, Step, Landing), new(Box, Ring, Dancing),
            new(Flute, Turn, Bowing), new(Kalimba, Sky, Listening), new(Flute, Step, Landing), new(Marimba, Ring, Dancing), new(Box, Sky, Listening), new(Flute, Turn, Bowing));

        // Over the hill and further.
        const string Road = "D C G D D C G A", Walking = "D5:1.5 E5:.5 F#5:1 A5 G5:1.5 E5:.5 C5:2 D5:1 G5 B5 G5 A5:3 -:1 D5:1.5 E5:.5 F#5:1 A5 C6:1.5 B5:.5 G5:2 B5:1 A5 G5 D5 E5:3 -:1";
        const string Pass = "Bm G D A Bm G Em7 A", Looking = "F#5:2 D5:1 F#5 G5:1.5 F#5:.5 D5:2 A5 F#5:1 D5 E5:3 C#5:1 D5 F#5 B5:2 B5:1 A5 G5 F#5 G5:1.5 F#5:.5 E5:1 G5 A5:2 E5";
        yield return new("adventure_theme", 108, 4, Guitar(.45f), "0 2 3 4 5 4 3 2", [0, 1.5f, 2, 3.5f], .2f, new(Marimba, Road, Walking), new(Flute, Road, Walking), new(Marimba, Pass, Looking), new(Flute, Road, Walking), new(Kalimba, Pass, Looking));
    }
}
