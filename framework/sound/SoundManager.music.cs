/*
 * Plays the background music from a list and moves its volume over time. A track goes from
 * playNextMusicOnPlayList through playMusic, which loads it, to playLoadedMusic, and its natural
 * end leads through musicComplete to the next. Fades are tweens tied to the playing source and
 * write _musicVolume, so whoever sets a volume that is to last has to end them first.
 */
using engine.core.managers.random;

namespace engine.core.sound;

/// <summary>The music: one track after the other, loud at first and soon in the background.</summary>
public abstract partial class SoundManager
{
    private const float MUSIC_TUNE_DOWN_VOLUME = 0.26f;
    private const float TUNE_DOWN_AFTER_SECONDS = 40;
    private const float TUNE_DOWN_SECONDS = 20;
    private const float TRACK_FADE_IN_SECONDS = 5;
    private const float MUSIC_RETURN_SECONDS = 3;
    private const float PAUSE_FOR_LOST_SOUND = 5;

    private List<SoundEntity> _backgroundPlayList = [];
    private bool _playRandom;
    /// <summary>
    /// At -1 the step to the next track gives 0, the first of the list.
    /// </summary>
    private int _currentPlayListIndex = -1;
    /// <summary>
    /// How loud the music is now, in the midst of a fade too, whereas musicVolume is the player's
    /// choice.
    /// </summary>
    private float _musicVolume;

    /// <summary>The track that was asked for last. Another one that arrives later is no longer wanted.</summary>
    private SoundEntity? _wantedMusic;

    /// <summary>The track that plays, or none.</summary>
    public ISoundSource? backgroundMusic { get; private set; }

    /// <summary>What belongs to the world that is shown.</summary>
    public virtual List<SoundEntity> getCorrectPlayList() => [Sounds.none];

    public void playMusicPlayList(IReadOnlyList<SoundEntity> playList, bool random)
    {
        _playRandom = random;
        _backgroundPlayList = [.. playList];
        _currentPlayListIndex = -1;
        if (!musicEnabled)
            stopMusic(); // it only was silent, and belongs to another place
        playNextMusicOnPlayList(random);
    }

    public void playNextMusicIfNotPlaying(bool random)
    {
        if (backgroundMusic == null)
            playNextMusicOnPlayList(random);
    }

    private void playNextMusicOnPlayList(bool random)
    {
        int count = _backgroundPlayList.Count;
        if (count == 0)
            return;
        int next = random ? RandomManager.instance.getUnsafeRandom(0, count) : _currentPlayListIndex + 1;
        // Wraps around: in a list of 3, index 2 leads to 3, which becomes 0.
        _currentPlayListIndex = next < count ? next : 0;
        playMusic(_backgroundPlayList[_currentPlayListIndex], count < 2 ? ENDLESS : 1, TRACK_FADE_IN_SECONDS, true, goOnSoon);
    }

    /// <summary>A track that was lost on its way leaves its place to the next one.</summary>
    private void goOnSoon() => TimerHelper.setTimeout(() => playNextMusicIfNotPlaying(_playRandom), PAUSE_FOR_LOST_SOUND, 1);

    public void playMusic(SoundEntity? sound, int loops, float fadeInTime, bool tuneDownOverTime, Action? onLost = null)
    {
        // With music off this also drops a track that is still loading, so it won't start when it
        // arrives.
        _wantedMusic = musicEnabled ? sound : null;
        _wantedMusic?.load(() =>
        {
            if (_wantedMusic == sound)
                playLoadedMusic(sound!, loops, fadeInTime, tuneDownOverTime);
        }, onLost);
    }

    private void playLoadedMusic(SoundEntity sound, int loops, float fadeInTime, bool tuneDownOverTime)
    {
        // Comes before the new start: a fade of the old track would go on writing _musicVolume,
        // and a track that follows itself uses the same source, which a later stop would silence.
        stopMusic();
        _musicVolume = fadeInTime > 0 ? 0 : musicVolume;
        var music = backgroundMusic = sound.play(0, loops, _musicVolume);
        if (fadeInTime > 0)
            fadeInBackgroundMusicVolume(_musicVolume, musicVolume, fadeInTime, 0);
        // Waits out the fade-in: from a chosen volume of 0.5 the music stays there until second
        // 40, passes 0.38 at second 50 and reaches 0.26 at second 60.
        if (tuneDownOverTime && musicEnabled)
            fadeInBackgroundMusicVolume(musicVolume, MUSIC_TUNE_DOWN_VOLUME, TUNE_DOWN_SECONDS, TUNE_DOWN_AFTER_SECONDS);
        music.onSoundStop += musicComplete;
    }

    private void musicComplete(bool completed)
    {
        if (!completed)
            return;
        // Clears backgroundMusic even with music off, which lets onMusicVolumeChanged start the
        // next track when it is turned on again.
        stopMusic();
        if (musicEnabled) // or the next one would be skipped
            playNextMusicOnPlayList(_playRandom);
    }

    public void stopMusic()
    {
        if (backgroundMusic is not { } music)
            return;
        ZephTween.killAllOf(music);
        backgroundMusic = null;
        // Unsubscribed before the stop, so that stopping can't lead back into musicComplete.
        music.onSoundStop -= musicComplete;
        music.stop();
    }

    /// <summary>Leaves so much of what the player chose.</summary>
    public void muteMusic(float factor)
    {
        // Measured from the player's choice and not from the present volume, so repeated calls
        // don't add up: 0.5 with a factor of 0.2 gives 0.1 each time.
        if (_options != null && backgroundMusic != null)
            setMusicVolume(musicVolume * factor);
    }

    public void fadeInBackgroundMusicVolume(float startVolume, float endVolume, float fadeInTime, float startDelay)
    {
        if (backgroundMusic != null)
            ZephTween.to(backgroundMusic, tween => setMusicVolume(tween.getTweenValue(startVolume, endVolume, ZephTween.EaseType.linear)), fadeInTime, null, startDelay);
    }

    /// <summary>
    /// The track isn't stopped at the end. It plays on in silence, and playNextMusicIfNotPlaying
    /// still finds it.
    /// </summary>
    public void fadeOutBackgroundMusicVolume(float fadeOutTime, float startDelay)
    {
        if (backgroundMusic != null)
            ZephTween.to(backgroundMusic, tween => setMusicVolume(tween.getTweenValue(_musicVolume, 0, ZephTween.EaseType.linear)), fadeOutTime, null, startDelay);
    }

    private void setMusicVolume(float volume)
    {
        _musicVolume = volume;
        backgroundMusic?.volume = volume;
    }

    private void onMusicVolumeChanged(float current, float previous)
    {
        // mute calls this method before it sets the flag and after it clears it, so its own
        // changes get through, while those made in the settings meanwhile wait for the return.
        if (_isMuted)
            return;
        if (backgroundMusic != null)
        {
            // Otherwise a running fade, or a tuning down that still waits, would overwrite the new
            // volume.
            ZephTween.killAllOf(backgroundMusic);
            setMusicVolume(current);
        }
        if (current > 0 && MathHelper.AlmostEqual(previous, 0) && backgroundMusic == null)
            playNextMusicOnPlayList(_playRandom);
    }
}
