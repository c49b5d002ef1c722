namespace engine.core.sound;

/// <summary>
/// Plays everything that is heard: effects, what things on the map sound like from afar, the surroundings, and the music.
/// How loud is the player's choice and stands in the settings.
/// </summary>
public abstract partial class SoundManager
{
    protected static readonly Logger logger = Log.getLogger(LogTag.SOUND);

    private const float AMBIENT_SECONDS = 30;
    private const int ENDLESS = int.MaxValue;

    /// <summary>Milliseconds. A sound that comes later belongs to nothing that one still sees.</summary>
    private const long LATEST = 1000;
    private const float MUSIC_ON = GameSettings.DEFAULT_MUSIC_VOLUME;

    private readonly GameFrameTimer _ambientSoundTimer = new(AMBIENT_SECONDS, 0);

    /// <summary>How loud each is at full volume.</summary>
    private readonly Dictionary<ISoundSource, float> _soundPlaying = [];

    /// <summary>Whom a sound plays for now. One that plays for nobody has itself.</summary>
    private readonly Dictionary<SoundEntity, object> _objectsSounds = [];

    protected int _ambientSoundTimerCounter;
    protected GameSettings? _options;

    /// <summary>What the player chose, or silence while the page is out of sight.</summary>
    protected float soundVolume => _isMuted ? 0 : _options?.soundVolume ?? 0;

    private float musicVolume => _isMuted ? 0 : _options?.musicVolume ?? 0;

    public virtual void init()
    {
        var events = GameContext.eventManager;
        events.onSoundVolumeChanged += onSoundVolumeChanged;
        events.onMusicVolumeChanged += onMusicVolumeChanged;
        GameContext.framesListener.onUpdate += onUpdate;
        _options = GameSettings.instance;
        _ambientSoundTimer.onTick += onSoundTimer;
        _ambientSoundTimer.start();
        // Everybody who shows or follows the volumes begins with the stored ones.
        events.dispatchOnMusicVolumeChanged(_options.musicVolume, 0);
        events.dispatchOnSoundVolumeChanged(_options.soundVolume, 0);
    }

    /// <summary>Every 30 seconds.</summary>
    protected abstract void onSoundTimer(GameFrameTimer timer);

    public virtual void stopAll()
    {
        stopMusic();
        stopPlayingSounds();
        setAmbientList([]);
        _backgroundPlayList.Clear();
    }

    // ---- on and off ----

    public bool soundEnabled
    {
        get => !MathHelper.AlmostEqual(soundVolume, 0);
        set
        {
            logger.info(value ? "sound enabled" : "sound disabled");
            _options!.soundVolume = value ? GameSettings.MAX_SOUND_VOLUME : 0;
        }
    }

    public bool musicEnabled
    {
        get => !MathHelper.AlmostEqual(musicVolume, 0);
        set
        {
            logger.info(value ? "music enabled" : "music disabled");
            _options!.musicVolume = value ? MUSIC_ON : 0;
        }
    }

    public void toggleSound() => soundEnabled = !soundEnabled;

    public void toggleMusic() => musicEnabled = !musicEnabled;

    private void onSoundVolumeChanged(float current, float previous)
    {
        if (_isMuted)
            return;
        foreach (var (source, loudness) in _soundPlaying)
            source.volume = current * loudness;
        if (current > 0 && MathHelper.AlmostEqual(previous, 0))
        {
            foreach (var sound in _ambientList)
                sound.stop();
            playAmbientList();
        }
    }

    // ---- effects ----

    /// <param name="soundVolume">Times the sound's own volume; 0 leaves it as it is.</param>
    /// <param name="muteMusic">How much of the music is left meanwhile; below 0 all of it.</param>
    /// <param name="fadeInTime">Seconds.</param>
    public virtual void playSound(SoundEntity? sound, float soundVolume = 0, float muteMusic = -1, float fadeInTime = 0) =>
        start(sound, soundVolume, 0, muteMusic, fadeInTime);

    /// <param name="onLost">Its file could not be had just now.</param>
    public void loopSound(SoundEntity? sound, float soundVolume, int repeat, float fadeInTime, Action? onLost = null) =>
        start(sound, soundVolume, repeat, -1, fadeInTime, onLost);

    public void playSoundForDuration(SoundEntity? sound, int duration, float soundVolume = 0)
    {
        if (soundEnabled)
            sound?.load(() => loopSound(sound, soundVolume, sound.length < duration ? (int)(duration / sound.length) : 0, 0));
    }

    public void stopSound(SoundEntity sound)
    {
        sound.stop();
        _objectsSounds.Remove(sound);
    }

    public void stopPlayingSounds()
    {
        foreach (var source in _soundPlaying.Keys.ToArray())
            source.stop();
        _soundPlaying.Clear();
    }

    private void start(SoundEntity? sound, float volumeFactor, int repeat, float muteMusic, float fadeInTime, Action? onLost = null)
    {
        if (!soundEnabled || sound == null)
            return;
        long asked = GameRoot.current.clock.milliseconds;
        int timesStopped = sound.timesStopped;
        sound.load(() =>
        {
            if (sound.timesStopped != timesStopped || repeat == 0 && GameRoot.current.clock.milliseconds - asked > LATEST)
                return;
            play(sound, sound.volume * (volumeFactor > 0 ? volumeFactor : 1), repeat, muteMusic, fadeInTime);
        }, onLost);
    }

    private void play(SoundEntity sound, float loudness, int repeat, float ducking, float fadeInTime)
    {
        var source = sound.play(0, repeat, soundVolume * loudness, onSoundComplete);
        _soundPlaying[source] = loudness;
        if (ducking >= 0 && backgroundMusic != null)
        {
            ZephTween.killAllOf(backgroundMusic);
            muteMusic(ducking);
        }
        if (fadeInTime <= 0)
            return;
        source.volume = 0;
        ZephTween.to(source, tween =>
        {
            if (_soundPlaying.ContainsKey(source))
                source.volume = soundVolume * tween.getTweenValue(0, loudness, ZephTween.EaseType.linear);
        }, fadeInTime);
    }

    private void onSoundComplete(SoundEntity sound, ISoundSource source)
    {
        _objectsSounds.Remove(sound);
        _soundPlaying.Remove(source);
        // Music that is on its way somewhere arrives by itself.
        if (MathHelper.AlmostEqual(_musicVolume, musicVolume) || ZephTween.isTweening(backgroundMusic))
            return;
        ZephTween.killAllOf(backgroundMusic); // one that begins in this frame isn't on its way yet
        fadeInBackgroundMusicVolume(_musicVolume, musicVolume, MUSIC_RETURN_SECONDS, 0);
    }
}
