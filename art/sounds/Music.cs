namespace larkmoor.art.sounds;

/// <summary>Music for long afternoons: it never insists, and it knows when to be quiet.</summary>
static class Music
{
    /// <summary>As loud as other games have theirs. The player hears a third of it, and less once a piece has introduced itself.</summary>
    public const float Loudness = -17;

    /// <summary>So long the birds have the farm to themselves.</summary>
    const float Rest = 60;

    /// <summary>The last note needs its time.</summary>
    const float Ring = 4;

    /// <summary>Eight notes a bar, and the last bar of four lets the strings ring.</summary>
    public const string Picking = "0 2 3 4 2 4 3 2 | 0 3 2 4 3 5 4 2 | 0 2 4 3 5 4 3 2 | 0 2 3 4 3 - 2 -";

    public static readonly (string Name, Func<Tape> Play)[] Pieces = [("low_music", Day), ("theme_foxhill", () => Evening().Loud(Loudness)), .. Songs.All];

    public static IEnumerable<Asset> Assets() => Pieces.Select(piece => new Asset($"kelvarn/sounds/{piece.Name}.mp3", () => piece.Play().File(stereo: true)));

    /// <summary>The farm knows one track only, so a whole day is on it: the meadow, birds alone, the waltz, and birds again.</summary>
    static Tape Day()
    {
        Tape meadow = Meadow().Loud(Loudness), evening = Evening().Loud(Loudness);
        return new Tape(meadow.Seconds + evening.Seconds + 2 * Rest, Tape.SoftRate) { Loops = true }.Add(meadow).Add(evening, meadow.Seconds + Rest);
    }

    /// <summary>
    /// The morning: thumb piano, guitar and marimba, and a flute that joins when it feels like it. The meadow is in G, the orchard
    /// behind the house in C.
    /// </summary>
    static Tape Meadow()
    {
        const float Tempo = 92;
        var tape = new Tape(Band.Seconds(96, Tempo, 4) + Ring, Tape.SoftRate);
        var band = new Band(tape, Tempo, 4);
        Band.Instrument guitar = (time, note, level, place) => tape.Guitar(time, note, level, place, .4f);

        const string Gate = "G Em7 Cadd9 D";
        const string Walk = "G Em7 Cadd9 D G Bm C D", Home = "G Em7 Cadd9 D G Bm C G";
        const string Question = "D5:1.5 B4:.5 G4:1 A4 B4:2 -:.5 G4 A4 B4 C5:1.5 B4:.5 A4:1 G4 A4:3 -:1 D5:1.5 B4:.5 G4:1 D5 F#5:1.5 E5:.5 D5:2 E5:1 D5:.5 C5 B4:1 C5 A4:3 -:1";
        const string Answer = "D5:1.5 B4:.5 G4:1 A4 B4:1 D5 B4:.5 A4 G4:1 C5:1.5 B4:.5 A4:1 G4 A4:2 D4:1 E4 G4:1.5 A4:.5 B4:1 D5 F#5:1.5 E5:.5 D5:2 E5:1 D5:.5 C5 A4:1 B4:.5 A4 G4:3 -:1";
        const string Hill = "C D Em G C Am7 D D7";
        const string Climb = "E5:1 G5 E5 D5 F#5:1.5 E5:.5 D5:2 G5:1 E5 D5 B4 D5:3 -:1 E5:1 G5 A5 G5 E5:1.5 D5:.5 C5:2 B4:1 C5:.5 B4 A4:2 D5:1 C5:.5 B4 A4:1 -";
        const string Shade = "Em7 Cmaj7 G D Em7 Cmaj7 Am7 Dsus";
        const string Dream = "B4:3 E5:1 G5:4 D5:3 B4:1 A4:4 B4:3 G4:1 E5:4 C5:2 E5 D5:3 -:1";
        const string Orchard = "C Am F G C Am Dm7 G", Ladder = "F G Em Am F G C C";
        const string Apples = "G4:1 C5 E5:1.5 D5:.5 C5:2 A4 A4:1 C5 F5:1.5 E5:.5 D5:3 B4:1 G4:1 C5 E5:1.5 G5:.5 A5:1.5 G5:.5 E5:2 F5:1 E5 D5 C5 D5:3 -:1";
        const string Pears = "A5:1.5 G5:.5 F5:1 A5 G5:1.5 F5:.5 D5:2 G5:1 E5 B4 D5 C5:3 B4:1 A4:1 C5 F5 E5 D5:1.5 C5:.5 B4:1 D5 C5:3 -:1 -:4";
        const string Bees = "E5:4 C5 A4:2 C5 B4:4 E5 C5:2 E5 D5:4 B4:3 -:1";

        // Alone at the gate.
        band.Figure(tape.Kalimba, 0, Gate, "0 2 4 3 2 4 3 2", .34f, -.25f, 55);
        band.Strings(2, "Cadd9 D", .1f);

        foreach (var (bar, tune, chords, flute) in new[]
        {
            (4, Question, Walk, false), (12, Answer, Home, true), (28, Answer, Home, false), (48, Apples, Orchard, true), (56, Pears, Ladder, true), (64, Apples, Orchard, false),
            (76, Question, Walk, true), (84, Answer, Home, false),
        })
        {
            band.Figure(guitar, bar, chords, Picking, .36f, -.35f, 50);
            band.Bass(bar, chords, .42f, 0, 2);
            band.Strings(bar, chords, .09f);
            if (bar != 48) band.Shaker(bar, 8, .2f, .5f, 1, 1.5f, 2.5f, 3, 3.5f);
            if (flute) band.Song(tape.Flute, bar, tune, .17f, .25f);
            else band.Melody(tape.Marimba, bar, tune, .55f, .2f);
            if (bar is 12 or 28 or 56 or 84) band.Figure(tape.Kalimba, bar, chords, "- - 4 - - 6 - 5", .2f, .5f, 55);
        }
        band.Song(tape.Flute, 64, Bees, .11f, -.2f);
        band.Song(tape.Flute, 84, Answer, .1f, .4f);

        // Up the hill, where one can see far.
        band.Figure(guitar, 20, Hill, "0 2 3 4 5 4 3 2", .38f, -.35f, 48);
        band.Bass(20, Hill, .45f, 0, 1.5f, 2, 3.5f);
        band.Strings(20, Hill, .13f);
        band.Shaker(20, 8, .23f, 0, .5f, 1, 1.5f, 2, 2.5f, 3, 3.5f);
        band.Song(tape.Flute, 20, Climb, .18f, .2f);
        band.Melody(tape.Marimba, 20, Climb, .28f, .3f, -12);

        // A rest under the trees.
        band.Figure(tape.Kalimba, 36, Shade, "0 2 3 4 3 2 4 3", .3f, -.2f, 52);
        band.Strings(36, Shade, .15f);
        band.Bass(40, "Em7 Cmaj7 Am7 Dsus", .32f, 0);
        band.Melody(tape.MusicBox, 36, Dream, .24f, .3f, 12);

        // Through the garden door, and back again.
        foreach (var (bar, chords, steps) in new[] { (44, "G Em7 Am7 G7", "-:4 -:2 G4:1 A4 C5:2 B4 G4:3 -:1"), (72, "Am7 D Am7 D7", "C5:2 E5 D5:3 -:1 C5:2 A4 F#4:2 A4:1 C5") })
        {
            band.Figure(guitar, bar, chords, Picking, .3f, -.35f, 50);
            band.Bass(bar, chords, .36f, 0, 2);
            band.Melody(tape.Marimba, bar, steps, .4f, .2f);
        }

        // Back at the gate.
        const string Farewell = "G Em7 D G";
        band.Figure(tape.Kalimba, 92, Farewell, "0 2 4 3 2 4 3 2", .3f, -.25f, 55);
        band.Strings(92, Farewell, .1f);
        band.Bass(92, Farewell, .3f, 0);
        band.Melody(tape.Marimba, 92, "-:1 D5 D5 D5 B5:4 -:1 D5 D5 D5 G5:3 -:1", .34f, .2f); // somebody on the hill hums the old landing song

        return tape.Between(45, 11000).Room(.34f, 1.5f);
    }

    /// <summary>A slow waltz for the hour when the lamps are lit: music box, guitar and strings.</summary>
    static Tape Evening()
    {
        const float Tempo = 104;
        const int Bars = 72;
        var tape = new Tape(Band.Seconds(Bars, Tempo, 3) + Ring, Tape.SoftRate);
        var band = new Band(tape, Tempo, 3);
        Band.Instrument guitar = (time, note, level, place) => tape.Guitar(time, note, level, place, .3f);

        const string Lane = "D Bm G A D F#m G A", Door = "D Bm G A Bm G A D";
        const string Light = "F#5:2 E5:1 D5:2 A4:1 B4:2 D5:1 C#5:3 D5:2 E5:1 F#5:2 A5:1 G5:2 F#5:1 E5:3";
        const string Step = "F#5:2 E5:1 D5:2 A4:1 B4:2 G5:1 E5:3 F#5:1 E5 D5 B4:2 D5:1 C#5:1 D5 E5 D5:3";
        const string Sky = "G A F#m Bm Em7 A D D7", Star = "B4:1 D5 G5 E5:2 A5:1 A5:1 G5 F#5 D5:3 G5:2 F#5:1 E5:2 C#5:1 D5:3 -:3";
        const string Night = "Bm G D A Bm G Em7 A", Lamp = "D5:3 B4 A4:2 F#4:1 E4:3 D5:2 C#5:1 B4:3 G4:1 A4 B4 A4:3";

        band.Figure(tape.MusicBox, 0, "D G D A", "0 2 4", .22f, .2f, 62);
        foreach (var (bar, tune, chords) in new[] { (4, Light, Lane), (12, Step, Door), (28, Step, Door), (48, Light, Lane), (56, Step, Door) })
        {
            band.Figure(guitar, bar, chords, "0 - 2 3 4 3", .34f, -.3f, 50);
            band.Bass(bar, chords, .4f, 0);
            band.Strings(bar, chords, .11f);
            if (bar is 4 or 28 or 56) band.Melody(tape.MusicBox, bar, tune, .34f, .2f);
            else band.Song(tape.Flute, bar, tune, .15f, .2f);
            if (bar is 28 or 56) band.Figure(tape.Kalimba, bar, chords, "- 4 5", .16f, .5f, 57);
        }
        band.Figure(guitar, 20, Sky, "0 2 3 4 3 2", .34f, -.3f, 48);
        band.Bass(20, Sky, .42f, 0, 2);
        band.Strings(20, Sky, .15f);
        band.Melody(tape.MusicBox, 20, Star, .3f, .25f);
        band.Song(tape.Flute, 20, Star, .1f, 0, -12);

        foreach (int bar in new[] { 36, 44 }) band.Strings(bar, bar == 36 ? Night : "Em7 A D A", .15f);
        band.Figure(tape.Kalimba, 36, Night, "0 2 4 3 4 2", .24f, -.2f, 52);
        band.Melody(tape.Marimba, 36, Lamp, .4f, .2f);
        band.Figure(tape.Kalimba, 44, "Em7 A D A", "0 2 4", .22f, -.2f, 52);
        band.Bass(40, "Bm G Em7 A Em7 A D A", .32f, 0);

        const string Lamps = "D G D Bm D G A D";
        band.Figure(tape.MusicBox, 64, Lamps, "0 2 4", .2f, .2f, 62);
        band.Strings(64, Lamps, .1f);
        band.Bass(64, Lamps, .28f, 0);
        band.Melody(tape.Kalimba, 66, "A4:1 A4 A4 F#5:3 A4:1 A4 A4 B4:3 -:3 D5:3", .3f, -.1f);
        return tape.Between(45, 10000).Room(.4f, 1.8f);
    }
}
