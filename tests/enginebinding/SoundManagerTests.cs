/*
 * Plays sounds through the real manager in a game whose clips are built here, with stubs for
 * camera, screen and objects. A test asks for a sound, steps frames until a channel is active,
 * then reads the number of channels and their volume. The stubs read centre and onScreen anew at
 * each call, so a test moves the listener or the object by setting a field. Files load while
 * frames run, so tests that depend on exact timing load their clips first.
 */
using engine.core.sound;
using engine.core.world.camera3d;
using larkmoor.sound.controllers;
using tamvik;
using tamvikwrapper.sound;

namespace larkmoor.tests;

/// <summary>Who is heard, how loud and how long. Without a sound device all runs the same.</summary>
public sealed class SoundManagerTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("larkmoor-sound").FullName;
    private readonly OnlineGame game;
    private readonly SoundManager sounds;
    private Vec3 centre = new(0, 0, 0);
    private Vec3 onScreen = new(0, 0, 0);

    public SoundManagerTests()
    {
        var writer = new PackageWriter();
        // 4000 samples at a rate of 2000 last two seconds; the running times in the tests are
        // chosen around that length.
        foreach (string name in (string[])["harvest", "window_page", "level_up", "low_music", "radio_loop", "game_ambient1"])
            writer.Add(name + ".mp3", new SoundClip(new float[4000], rate: 2000).File, "sounds");
        string file = Path.Combine(folder, "sounds.package");
        // The package has to be on the disk before the game is made from it, and the sound sources
        // below need the game's resources.
        writer.Save(file);
        game = new OnlineGame(folder, new Uri("http://nowhere.test"), package: new Package(file));
        GameContext.gameObjectProvider = Stub.Make<IGameObjectProvider>(
            ("createAudioSource", (string url) => new TamvikSoundSource((SoundClip)game.Resources.getAsset(url).data!)));
        // The middle of this screen is (500, 300), from which the volume of sounds on objects is
        // reckoned.
        GameContext.resolutionProvider = new PlainScreen(1000, 600);
        var lens = Stub.Make<ICamera>(("worldToScreenPoint", (Vec3 _) => onScreen));
        sounds = new Sounding(Stub.Make<ICameraManager>(("curCamera", lens), ("screenToCameraView", (float _, float _) => centre)));
        sounds.init();
    }

    public void Dispose()
    {
        // The game goes first, because its package lies in the folder that is deleted next.
        game.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Single fails on no channel and on two, so each look at a volume also proves that the sound
    /// plays exactly once.
    /// </summary>
    private static float VolumeOf(SoundEntity sound) => Assert.Single(sound.activeChannels).volume;

    /// <summary>In short frames: a slow disk doesn't make it late.</summary>
    private void Hear(SoundEntity sound) => Assert.True(Patience.Until(() => sound.activeChannels.Count > 0, () => game.Frames.Frame(sound.isLoaded ? 0.1f : 0.01f)));

    /// <summary>
    /// The clip's own volume is 1.4. A factor of 0 leaves it as it is and doesn't mean silence; 0.5
    /// gives 1.4 * 0.5 = 0.7.
    /// </summary>
    [Theory]
    [InlineData(0, 1.4f)]
    [InlineData(0.5f, 0.7f)]
    public void ASoundIsAsLoudAsItWasMade(float factor, float volume)
    {
        sounds.playSound(Sounds.windowPageScroll, factor);
        Hear(Sounds.windowPageScroll);
        Assert.Equal(volume, VolumeOf(Sounds.windowPageScroll), 0.001f);
        // Just past the two seconds of the clip, so its channel must be gone.
        game.Frames.Run(2.1);
        Assert.Empty(Sounds.windowPageScroll.activeChannels);
    }

    [Fact]
    public void MusicStepsBackForAFanfareAndReturns()
    {
        sounds.playMusicPlayList(sounds.getCorrectPlayList(), false);
        Hear(Sounds.lowMusic);
        // Music rises slowly; after six seconds it has reached its full 0.32.
        game.Frames.Run(6);
        Assert.Equal(0.32f, VolumeOf(Sounds.lowMusic), 0.001f);

        // The last argument is what remains of the music meanwhile: 0.32 * 0.3 = 0.096.
        sounds.playSound(Sounds.levelUpSound, 0, 0.3f);
        Hear(Sounds.levelUpSound);
        Assert.Equal(0.096f, VolumeOf(Sounds.lowMusic), 0.001f);
        game.Frames.Run(6);
        Assert.Equal(0.32f, VolumeOf(Sounds.lowMusic), 0.001f);

        // Switching off keeps the channel and only sets its volume to 0. That is why the music is
        // back at 0.32 at once, with no frame between and no new rise.
        sounds.musicEnabled = false;
        Assert.Equal(0, VolumeOf(Sounds.lowMusic));
        sounds.musicEnabled = true;
        Assert.Equal(0.32f, VolumeOf(Sounds.lowMusic), 0.001f);
    }

    [Fact]
    public void ASoftLoopIsAsSoftAfterASilence()
    {
        // The factor must outlast the silence: 1.4 * 0.5 = 0.7 before and after. Taken from the
        // clip alone, the volume would come back as 1.4.
        sounds.loopSound(Sounds.windowPageScroll, 0.5f, int.MaxValue, 0);
        Hear(Sounds.windowPageScroll);
        sounds.soundEnabled = false;
        Assert.Equal(0, VolumeOf(Sounds.windowPageScroll));
        sounds.soundEnabled = true;
        Assert.Equal(0.7f, VolumeOf(Sounds.windowPageScroll), 0.001f);
    }

    /// <summary>When its file comes at last, nobody knows any more what it belonged to.</summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 0)]
    public void WhatWouldBeHeardTooLateIsNotHeard(double late, int heard)
    {
        sounds.playSound(Sounds.levelUpSound);
        // If the file were there already, the lateness below would prove nothing.
        Assert.False(Sounds.levelUpSound.isLoaded);
        game.Frames.Wait(late);
        // Very short frames, so that waiting for the disk adds hardly any game time to the
        // lateness under test.
        Assert.True(Patience.Until(() => Sounds.levelUpSound.isLoaded, () => game.Frames.Frame(0.001f)));
        Assert.Equal(heard, Sounds.levelUpSound.activeChannels.Count);
    }

    /// <summary>Another place has other music, also for who hears none just now.</summary>
    [Fact]
    public void SilentMusicStaysWhereItBelongs()
    {
        sounds.playMusicPlayList(sounds.getCorrectPlayList(), false);
        Hear(Sounds.lowMusic);
        sounds.musicEnabled = false;
        sounds.playMusicPlayList([Sounds.windowPageScroll], false);
        // The old track is dropped at once though the music is off; the new list is kept and
        // begins when music is switched on again.
        Assert.Null(sounds.backgroundMusic);
        sounds.musicEnabled = true;
        Hear(Sounds.windowPageScroll);
        Assert.Empty(Sounds.lowMusic.activeChannels);
    }

    /// <summary>Its track has ended while nobody heard it.</summary>
    [Fact]
    public void WhoWantsMusicAgainHearsTheNextTrack()
    {
        sounds.playMusicPlayList([Sounds.lowMusic, Sounds.windowPageScroll], false);
        Hear(Sounds.lowMusic);
        sounds.musicEnabled = false;
        // Three seconds outlast the two of the first track, so the list has to move on when music
        // returns, and not start that track again.
        game.Frames.Run(3);
        sounds.musicEnabled = true;
        Hear(Sounds.windowPageScroll);
        Assert.Empty(Sounds.lowMusic.activeChannels);
    }

    [Fact]
    public void MusicThatIsSwitchedOffOnItsWayStaysSilent()
    {
        sounds.playMusicPlayList(sounds.getCorrectPlayList(), false);
        sounds.musicEnabled = false;
        // The track still gets its channel when the file arrives, but at volume 0.
        Hear(Sounds.lowMusic);
        // Long enough for many lengths of the clip: no later start may bring the volume back.
        game.Frames.Run(70);
        Assert.Equal(0, VolumeOf(Sounds.lowMusic));
    }

    [Fact]
    public void MusicThatWasLostOnItsWayComesLater()
    {
        var line = LostFiles.Begin();
        sounds.playMusicPlayList(sounds.getCorrectPlayList(), false);
        // The files are asked for and lost in these two seconds. Nobody asks again after the line
        // is mended, so the manager itself has to try once more.
        game.Frames.Run(2);
        line.IsMended = true;
        game.Frames.Run(20);
        Hear(Sounds.lowMusic);
    }

    [Fact]
    public void AirAndRegionsThatWereLostOnTheirWayComeLater()
    {
        var line = LostFiles.Begin();
        sounds.setAmbientList([Sounds.gameAmbient1]);
        // The listener is at (0, 0, 0), the corner of this region, and so within its reach.
        sounds.addSoundEmitter(new Rectangle(0, 0, 10, 10), Sounds.travellerLoop, 16);
        game.Frames.Run(2);
        line.IsMended = true;
        game.Frames.Run(20);
        Hear(Sounds.gameAmbient1);
        Hear(Sounds.travellerLoop);
        // More time for a second attempt to do harm: it must not put another channel beside the
        // one that plays.
        game.Frames.Run(20);
        Assert.Single(Sounds.gameAmbient1.activeChannels);
        Assert.Single(Sounds.travellerLoop.activeChannels);
    }

    /// <summary>Who travels on before the files of a place are there hears only the next one.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APlaceLeftEarlyIsNotHeardLater(bool isMusicOn)
    {
        bool isLoaded = false;
        // The next place's music is loaded beforehand, so only the sounds of the place left behind
        // are still on their way.
        Sounds.windowPageScroll.load(() => isLoaded = true);
        game.Until(() => isLoaded);
        sounds.setAmbientList([Sounds.gameAmbient1]);
        sounds.addSoundEmitter(new Rectangle(0, 0, 10, 10), Sounds.travellerLoop, 16);
        sounds.playMusicPlayList([Sounds.lowMusic], false);
        // Frames of no length let the loading begin while the game's time stands still.
        for (int i = 0; i < 8; i++) game.Frames.Frame(0);
        SoundEntity[] left = [Sounds.gameAmbient1, Sounds.travellerLoop, Sounds.lowMusic];
        // The case exists only while all three files are missing; on a quick disk the test is
        // skipped, since it could neither pass nor fail honestly.
        Assert.SkipWhen(left.Any(sound => sound.isLoaded), "A quick disk: the files were there before anybody could leave.");

        sounds.setAmbientList([]);
        sounds.removeSoundEmitters();
        sounds.musicEnabled = isMusicOn;
        sounds.playMusicPlayList([Sounds.windowPageScroll], false);
        // Only when the late files have all arrived does an empty channel list mean that they were
        // turned away.
        game.Until(() => left.All(sound => sound.isLoaded));
        Assert.Equal([0, 0, 0], left.Select(sound => sound.activeChannels.Count));
        // With music off, the new list has waited for this line. With music on it plays already,
        // and setting the same value again must not start a second channel.
        sounds.musicEnabled = true;
        Assert.Single(Sounds.windowPageScroll.activeChannels);
    }

    /// <summary>Not even when a sound ends meanwhile, or in the very frame in which the music begins.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void MusicThatComesNeverGoesBack(bool isAtTheSameTime)
    {
        foreach (var sound in new[] { Sounds.windowPageScroll, Sounds.lowMusic })
        {
            bool isLoaded = false;
            sound.load(() => isLoaded = true);
            game.Until(() => isLoaded);
        }
        // The music then begins inside the stop event, in the middle of the frame that ends the
        // sound. The sound is loaded above, so its source is there to listen to.
        if (isAtTheSameTime)
            Sounds.windowPageScroll.sound!.onSoundStop += _ => begin();
        sounds.playSound(Sounds.windowPageScroll);
        // The clip ends at 2 seconds. Either the music begins at 1.5 and the end falls into its
        // rise, or the extra second runs past the end and the event begins it.
        game.Frames.Run(1.5);
        if (isAtTheSameTime)
            game.Frames.Run(1);
        else
            begin();
        float heard = 0;
        for (int i = 0; i < 60; i++)
        {
            game.Frames.Run(0.1);
            // Each reading is the lower bound of the next, so any step back fails; the upper bound
            // leaves a little room for rounding. Sixty steps of 0.1 cover the six seconds of the
            // rise.
            Assert.InRange(VolumeOf(Sounds.lowMusic), heard, 0.3201f);
            heard = VolumeOf(Sounds.lowMusic);
        }
        Assert.Equal(0.32f, heard, 0.001f);

        void begin() => sounds.playMusicPlayList(sounds.getCorrectPlayList(), false);
    }

    [Fact]
    public void TheNearestOfTwoRegionsSetsTheVolumeOfTheirSound()
    {
        sounds.addSoundEmitter(new Rectangle(0, 0, 10, 10), Sounds.travellerLoop, 16);
        sounds.addSoundEmitter(new Rectangle(22, 0, 10, 10), Sounds.travellerLoop, 16);
        // Distances are taken in x and z. The first region ends at x = 10, 2 away; the second
        // begins at x = 22, 10 away. With a reach of 16 the nearer one gives 1 - 2 / 16 = 0.875,
        // the other would give 0.375.
        centre = new Vec3(12, 0, 5);
        Hear(Sounds.travellerLoop);
        var playing = Sounds.travellerLoop.activeChannels[0];
        for (int i = 0; i < 40; i++)
        {
            game.Frames.Frame();
            // Both regions share one channel, and it must stay the same object: a restart in any
            // frame would show here.
            Assert.Same(playing, Assert.Single(Sounds.travellerLoop.activeChannels));
            Assert.Equal(0.875f, playing.volume, 0.001f);
        }
        // Now both regions are 6 away in x and 15 in z, about 16.2 in a straight line and just out
        // of reach, though neither axis alone exceeds 16.
        centre = new Vec3(16, 0, 25);
        game.Frames.Run(1);
        Assert.Empty(Sounds.travellerLoop.activeChannels);
    }

    /// <summary>
    /// The volume falls with the distance from the middle, measured against the width of 1000: at x
    /// = 0 it is 1 - 500 / 1000 = 0.5. At x = -500 nothing is left, and the sound gets no channel
    /// at all.
    /// </summary>
    [Theory]
    [InlineData(500, 300, 1f)]
    [InlineData(0, 300, 0.5f)]
    [InlineData(-500, 300, 0f)]
    public void WhatIsFarFromTheMiddleIsQuiet(float x, float y, float volume)
    {
        onScreen = new Vec3(x, y, 0);
        bool isLoaded = false;
        Sounds.objectHarvest.load(() => isLoaded = true);
        // Loaded first, so that the single frame below is enough to decide whether it plays.
        game.Until(() => isLoaded);
        sounds.playSoundOnObject(Stub.Make<IZephObject>(("getWorldPosition", (Vec3 _) => centre)), Sounds.objectHarvest, 0, true);
        game.Frames.Frame();
        if (volume > 0)
            Assert.Equal(volume, VolumeOf(Sounds.objectHarvest), 0.001f);
        else
            Assert.Empty(Sounds.objectHarvest.activeChannels);
    }

    /// <summary>Who reaps twenty beds in one sweep hears a scale, and not one sound twenty times. After a pause it begins anew.</summary>
    [Fact]
    public void AQuickRowClimbsTheScaleAndGrowsSofter()
    {
        var heard = new List<(double semitones, float volume)>();
        for (int i = 0; i < 14; i++)
        {
            sounds.playSound(Sounds.objectHarvest);
            Hear(Sounds.objectHarvest);
            var source = Sounds.objectHarvest.sound!;
            // Turns pitch into semitones: a doubled pitch gives 12, and 1.5 gives 7.02, rounded to
            // 7.
            heard.Add((Math.Round(12 * Math.Log2(source.pitch)), source.volume));
        }
        // The row climbs to 14, comes down the same steps and turns again at 0, so the fourteenth
        // sound is at 2.
        Assert.Equal([0, 2, 4, 7, 9, 12, 14, 12, 9, 7, 4, 2, 0, 2], heard.Select(one => one.semitones));
        Assert.Equal([1, 1, 1], heard.Take(3).Select(one => one.volume));
        // Equal to its own sorted copy, the row of volumes never rises.
        Assert.Equal(heard.Select(one => one.volume).OrderDescending(), heard.Select(one => one.volume));
        Assert.InRange(heard[^1].volume, 0.4f, 0.6f);

        game.Frames.Run(2.1);
        sounds.playSound(Sounds.objectHarvest);
        Hear(Sounds.objectHarvest);
        Assert.Equal((1, 1), (Sounds.objectHarvest.sound!.pitch, Sounds.objectHarvest.sound.volume));
    }

    [Fact]
    public void APageOutOfSightIsSilentAndForgetsNothing()
    {
        sounds.playMusicPlayList(sounds.getCorrectPlayList(), false);
        Hear(Sounds.lowMusic);
        game.Frames.Run(6);
        sounds.changeOnFocusStatus(false);
        Assert.True(sounds.musicEnabled); // not a page at all

        // From here on the game counts as a page of a network, and the same call about the focus
        // takes effect.
        GameContext.apiManager.platform = Stub.Make<IPlatformApiWrapper>(("gamePlatform", GamePlatform._VK_));
        sounds.changeOnFocusStatus(false);
        Assert.Equal((0, false), (VolumeOf(Sounds.lowMusic), sounds.soundEnabled));
        // The silence is not written into the player's settings; otherwise it would still be there
        // at the next start.
        Assert.Equal((1, 0.32f), (GameContext.localStorageProvider.soundVolume, GameContext.localStorageProvider.musicVolume));
        // An advertisement and a lost focus are two reasons for silence. The focus comes back
        // first, and sound must wait until the advertisement is over too.
        sounds.adsSoundChangeCall(true);
        sounds.changeOnFocusStatus(true);
        Assert.False(sounds.soundEnabled);
        sounds.adsSoundChangeCall(false);
        Assert.Equal((0.32f, true), (VolumeOf(Sounds.lowMusic), sounds.soundEnabled));
    }

    /// <summary>
    /// Gives the manager the stubbed camera, so that no scene is needed to place the listener.
    /// </summary>
    private sealed class Sounding(ICameraManager ears) : LarkmoorSoundManager
    {
        protected override ICameraManager? camera => ears;
    }
}
