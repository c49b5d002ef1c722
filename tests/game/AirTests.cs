/*
 * Plays the farm's ambient sounds without a player and judges them by the active channels of
 * shared sounds and their volume. The constructor brings the game home before it sets up the
 * world's sound, and xUnit does this anew for each test. Tests move the clock, then give frames,
 * because volumes follow the hour only while frames run.
 */
using engine.core.managers.location.actions;
using engine.core.sound;
using larkmoor.sound.controllers;

namespace larkmoor.tests;

/// <summary>What one hears of the farm when nobody works.</summary>
public sealed class AirTests : IDisposable
{
    private readonly FarmGame game = new();

    public AirTests()
    {
        game.GoHome();
        GetUserData.setupWorldSound();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Goes to that hour of the next calendar day, so the way is never backwards or zero: from
    /// 12:00, WaitUntil(23) passes 35 hours.
    /// </summary>
    private void WaitUntil(int hour)
    {
        var now = game.Frames.Clock.GetLocalNow();
        game.Frames.Wait((now.Date.AddDays(1).AddHours(hour) - now.DateTime).TotalSeconds);
        Listen();
    }

    /// <summary>Until birds and crickets have looked at the hour.</summary>
    private void Listen()
    {
        for (int i = 0; i < 40; i++) game.Frames.Frame(1);
    }

    [Fact]
    public void CricketsSingAtNightWhenMostBirdsSleep()
    {
        WaitUntil(12);
        Assert.Empty(Sounds.ambientNight.activeChannels);
        float day = Assert.Single(Sounds.gameAmbient1.activeChannels).volume;
        WaitUntil(23);
        Assert.Single(Sounds.ambientNight.activeChannels);
        Assert.InRange(Assert.Single(Sounds.gameAmbient1.activeChannels).volume, 0.1f * day, 0.5f * day);
        WaitUntil(9);
        Assert.Empty(Sounds.ambientNight.activeChannels);
        Assert.Equal(day, Assert.Single(Sounds.gameAmbient1.activeChannels).volume, 0.001f);
    }

    [Fact]
    public void FriendsWhoHaveLeftSayNothing()
    {
        var hedda = game.Manager.avatarManager.createFigure(100101, 2, 30, 20);
        var voice = Sounds.getByName("speech_hedda")!;
        // The voice must be heard once, or the silence below would prove nothing.
        Assert.True(Patience.Until(IsHeard, () => game.Frames.Frame(1)));
        game.Manager.avatarManager.dismiss(hedda);
        // What is being said may still end; only after that must 200 frames stay silent.
        Assert.True(Patience.Until(() => !IsHeard(), () => game.Frames.Frame(1)));
        for (int i = 0; i < 200; i++)
        {
            game.Frames.Frame(1);
            Assert.False(IsHeard());
        }

        bool IsHeard() => voice.activeChannels.Count > 0;
    }

    /// <summary>While they grow quieter for the night.</summary>
    [Fact]
    public void BirdsAreSilentAsSoonAsSoundsAreOff()
    {
        WaitUntil(12);
        var birds = Assert.Single(Sounds.gameAmbient1.activeChannels);
        float day = birds.volume;
        // From noon to 23 o'clock, but without Listen, which could let the fading finish.
        game.Frames.Wait(11 * 60 * 60);
        // Stops at the first frame that changes the volume. If none does, the upper bound of 0.99
        // fails.
        for (int i = 0; i < 400 && birds.volume == day; i++) game.Frames.Frame();
        Assert.InRange(birds.volume, 0.5f * day, 0.99f * day);
        LarkmoorSoundManager.instance.soundEnabled = false;
        for (int i = 0; i < 50; i++)
        {
            // Looked at after each frame, since the unfinished fading could bring the volume back.
            game.Frames.Frame();
            Assert.Equal(0, birds.volume);
        }
    }

    /// <summary>On a portal's page.</summary>
    [Fact]
    public void BirdsKeepQuietDuringAnAdvert()
    {
        WaitUntil(12);
        float day = Assert.Single(Sounds.gameAmbient1.activeChannels).volume;
        GameContext.apiManager.platform = Stub.Make<IPlatformApiWrapper>(("gamePlatform", GamePlatform._VK_));
        LarkmoorSoundManager.instance.adsSoundChangeCall(true);
        Listen();
        // The channel stays active and only its volume drops to 0.
        Assert.Equal(0, Assert.Single(Sounds.gameAmbient1.activeChannels).volume);
        LarkmoorSoundManager.instance.adsSoundChangeCall(false);
        Listen();
        Assert.Equal(day, Assert.Single(Sounds.gameAmbient1.activeChannels).volume, 0.001f);
    }
}
