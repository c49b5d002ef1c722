/*
 * Builds seven looping backgrounds by scattering quiet breaths, glides and struck notes over a
 * tape. Each place has its own Random with a fixed seed, so its timetable is the same at every
 * build; one draw more or less shifts all that follow it. The finished tape then goes through
 * Between, Room, Loud and FromItsQuietestMoment. Loud has to follow Room, whose echoes add to the
 * loudness, and the turn comes last because it only moves samples round the loop.
 */
namespace larkmoor.art.sounds;

/// <summary>What one hears when nobody speaks: on the islands, at night, by the sea. All of it far away, and coming round without a seam.</summary>
static class Places
{
    /// <summary>
    /// The LUFS that Loud aims at for all places, 15 below Music.Loudness. Since Loud scales the
    /// whole tape, the levels inside a place mainly set the balance between its sounds.
    /// </summary>
    const float Far = -32;

    public static readonly (string Name, Func<Tape> Play)[] All =
        [("ambient_reeds", Reeds), ("ambient_bees", Bees), ("ambient_harbour", Harbour), ("ambient_snow", Snow), ("ambient_drips", Drips), ("ambient_night", Night), ("ambient_sea", Sea)];

    /// <summary>
    /// Loops makes Between and Room go round twice, so the beginning already holds what the end
    /// left ringing.
    /// </summary>
    static Tape Loop(float seconds) => new(seconds, Tape.SoftRate) { Loops = true };

    /// <summary>Air that rises and falls.</summary>
    static void Air(Tape s, Random random, float low, float high, float level, float sharp = .5f)
    {
        // A breath of 4.2 seconds starts every 2 seconds and takes 2 to swell, so one rises while
        // the last one fades and the air has no gaps. Each starts somewhere between low and high
        // and drifts to the middle: 320 to 520 ends at 420.
        for (float at = 0; at < s.Seconds; at += 2) s.Breath(at, 4.2f, low + random.NextSingle() * (high - low), level * (.6f + .8f * random.NextSingle()), 2, sharp, random.NextSingle() * 1.4f - .7f, (low + high) / 2);
    }

    /// <summary>Dry stalks that rub, small waves, and a bird that has one long question.</summary>
    static Tape Reeds()
    {
        var s = Loop(36);
        var random = new Random(4);
        Air(s, random, 320, 520, .006f);
        for (float at = 0; at < 36; at += .5f + random.NextSingle() * 1.6f) s.Breath(at, .5f, 2600 + random.Next(1400), .0035f, .2f, 1.2f, random.NextSingle() * 1.6f - .8f, 3400);
        // The square term makes the bird hurry: its five notes start at 0, .32, .61, .86 and 1.07
        // seconds, and each climbs further than the one before.
        foreach (float at in new[] { 3f, 11.5f, 21, 30 })
            for (int i = 0; i < 5; i++) s.Glide(at + i * .34f - i * i * .018f, .26f, 880 + i * 90, 1240 + i * 130, .07f, .07f, at / 20 - .8f);
        foreach (float at in new[] { 8f, 26 }) for (int i = 0; i < 3; i++) s.Glide(at + i * .3f, .16f, 430, 330, .07f, .02f, .5f, .6f); // ducks
        return s.Between(120, 7500).Room(.7f, 1.9f).Loud(Far).FromItsQuietestMoment();
    }

    /// <summary>A meadow full of them, some close by.</summary>
    static Tape Bees()
    {
        var s = Loop(34);
        var random = new Random(6);
        Air(s, random, 420, 640, .004f);
        for (int i = 0; i < 16; i++)
        {
            float at = i * 2.1f + random.NextSingle(), pitch = 172 + random.Next(50), length = 2.4f + random.NextSingle() * 2, from = random.NextSingle() * 1.6f - .8f;
            for (int tone = 1; tone < 5; tone++)
            {
                // Declared inside the loop, so each of the four overtones has a phase and count of
                // its own.
                float frequency = pitch * tone, phase = 0;
                int sample = 0;
                s.Add(at, length, .024f / tone, from, () =>
                {
                    float time = ++sample / (float)s.Rate;
                    // All four overtones wobble by the same 3 percent at the same moment, so they
                    // stay whole multiples and sound like one bee.
                    phase += frequency * (1 + .03f * MathF.Sin(time * 5 + i)) / s.Rate;
                    return MathF.Sin(MathF.Tau * phase) * MathF.Sin(MathF.PI * Math.Clamp(time / length, 0, 1)) * (.8f + .2f * MathF.Sin(time * 21));
                });
            }
        }
        for (float at = 2; at < 33; at += 4.5f) s.Glide(at, .12f, 2500, 3100, .035f, .02f, random.NextSingle() - .5f);
        return s.Between(120, 6500).Room(.5f, 1.4f).Loud(Far).FromItsQuietestMoment();
    }

    /// <summary>Slow water, ropes, and wood that tells another piece of wood about its day.</summary>
    static Tape Harbour()
    {
        var s = Loop(38);
        var random = new Random(8);
        for (float at = 0; at < 38; at += 3.8f)
        {
            s.Breath(at, 3.6f, 380, .03f, 1.5f, .5f, -.4f, 720);
            s.Breath(at + 1.7f, 2.6f, 900, .011f, .5f, .5f, .4f, 500);
        }
        for (float at = 1.5f; at < 36; at += 2.6f + random.NextSingle() * 3.4f)
        {
            float pitch = 150 + random.Next(120), place = random.NextSingle() * 1.6f - .8f;
            // Nine glides of .05 seconds start .045 apart, so they just overlap and run together
            // into one rough creak of .41 seconds.
            for (int i = 0; i < 9; i++) s.Glide(at + i * .045f, .05f, pitch + i * 7, pitch * .82f, .045f + .01f * MathF.Sin(i), .012f, place, .7f);
            if (random.Next(2) == 0) s.Block(at + .8f, 50 + random.Next(6), .03f, -place);
        }
        foreach (float at in new[] { 6f, 19.5f, 31 }) for (int i = 0; i < 3; i++) s.Glide(at + i * .42f, .34f, 1250 - i * 60, 820, .028f, .06f, .7f, .25f); // gulls going home
        return s.Between(110, 6500).Room(.7f, 2).Loud(Far).FromItsQuietestMoment();
    }

    /// <summary>Snow swallows all but the wind, and now and then ice that rings.</summary>
    static Tape Snow()
    {
        var s = Loop(40);
        var random = new Random(2);
        Air(s, random, 240, 700, .013f, 1.6f);
        // The inner condition draws again at every step. Two notes always sound, a third in two of
        // three cases, and a fourth in one of three after that, never a fifth.
        for (float at = 4; at < 39; at += 5 + random.NextSingle() * 4)
            for (int i = 0; i < 2 + random.Next(3); i++) s.MusicBox(at + i * .3f, 86 + new[] { 0, 4, 7, 12, 2 }[random.Next(5)], .018f, random.NextSingle() * 1.6f - .8f);
        return s.Between(110, 7500).Room(.8f, 2.4f).Loud(Far).FromItsQuietestMoment();
    }

    /// <summary>It has stopped raining, but not everybody has heard of it.</summary>
    static Tape Drips()
    {
        var s = Loop(32);
        var random = new Random(5);
        Air(s, random, 460, 700, .005f);
        for (float at = 0; at < 32; at += .12f + random.NextSingle() * .7f)
        {
            // A power spreads the drops evenly by ear between 620 and 1612 Hz; a draw of .5 gives
            // 1000.
            float pitch = 620 * MathF.Pow(2.6f, random.NextSingle());
            s.Glide(at, .07f, pitch, pitch * 1.6f, .05f * (.3f + random.NextSingle()), .004f, random.NextSingle() * 1.8f - .9f);
        }
        foreach (float at in new[] { 5f, 17, 18.6f, 27 }) for (int i = 0; i < 4; i++) s.Glide(at + i * .05f, .045f, 300, 250, .07f, .006f, -.5f, .6f); // the frog agrees
        // Even notes rise from 2300 to 2700, odd ones fall from 2800 to it.
        foreach (float at in new[] { 9f, 22 }) for (int i = 0; i < 6; i++) s.Glide(at + i * .13f, .1f, 2300 + i % 2 * 500, 2700, .035f, .015f, .6f);
        return s.Between(120, 8000).Room(.6f, 1.6f).Loud(Far).FromItsQuietestMoment();
    }

    /// <summary>Crickets, each with a pace of its own, and an owl who has the last word.</summary>
    static Tape Night()
    {
        const int Length = 48;
        var s = Loop(Length);
        var random = new Random(12);
        Air(s, random, 260, 420, .004f);
        for (int cricket = 0; cricket < 5; cricket++)
        {
            float pitch = 3300 + cricket * 310, place = cricket * .42f - .84f, near = .012f + random.NextSingle() * .016f;
            for (float at = cricket * .3f; at < Length; at += .62f + cricket * .07f + random.NextSingle() * .05f)
            {
                // Each cricket is silent for 7 of every 21 seconds, shifted by its number: 0 and 3
                // rest first, then 2, then 1 and 4, so some always sing.
                if ((int)(at / 7 + cricket) % 3 == 0) continue; // it listens
                for (int i = 0; i < 3; i++) s.Glide(at + i * .042f, .034f, pitch, pitch * .985f, near, .008f, place);
            }
        }
        foreach (float at in new[] { 13f, 33 })
        {
            s.Glide(at, .34f, 370, 345, .05f, .08f, .6f);
            foreach (float after in new[] { .9f, 1.15f, 1.42f }) s.Glide(at + after, after > 1.4f ? .6f : .2f, 352, 330, .045f, .05f, .6f);
        }
        return s.Between(120, 8000).Room(.7f, 2).Loud(Far).FromItsQuietestMoment();
    }

    /// <summary>Long waves on a flat beach, and far out a gull.</summary>
    static Tape Sea()
    {
        const int Length = 42;
        var s = Loop(Length);
        var random = new Random(15);
        // Eight waves, 5.25 seconds apart, fill the 42 exactly, so the step from the last wave to
        // the first is like the others.
        for (float at = 0; at < Length - 1; at += 5.25f)
        {
            float place = random.NextSingle() * .8f - .4f;
            s.Breath(at, 5.4f, 320, .05f, 2.4f, .5f, place, 620); // it comes,
            s.Breath(at + 2.3f, 3.6f, 1500, .022f, .5f, .5f, place, 2600); // breaks,
            s.Breath(at + 3.4f, 3, 3100, .007f, 1, .8f, -place, 4200); // and runs back through the pebbles
        }
        foreach (float at in new[] { 9f, 27 }) for (int i = 0; i < 3; i++) s.Glide(at + i * .45f, .32f, 1350 - i * 70, 860, .02f, .06f, -.6f, .25f);
        return s.Between(90, 7500).Room(.5f, 1.6f).Loud(Far).FromItsQuietestMoment();
    }
}
