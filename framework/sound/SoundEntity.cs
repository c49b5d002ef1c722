namespace engine.core.sound;

/// <summary>A sound by its name, with the volume it was made for. It is loaded when it is first heard.</summary>
public sealed class SoundEntity(string? name, float volume = 1, SoundManner manner = SoundManner.same)
{
    private static readonly Logger logger = Log.getLogger(LogTag.SOUND);

    /// <summary>Each playing is written into the log, for scripts, which have no ears.</summary>
    public static bool isTold { get; set; }

    public string? name { get; } = name;
    public float volume { get; } = volume;

    /// <summary>None until it was loaded.</summary>
    public ISoundSource? sound
    {
        get => state.source;
        private set => state.source = value;
    }

    /// <summary>One entry for every playing that hasn't ended.</summary>
    public List<ISoundSource> activeChannels => state.channels;

    /// <summary>Whoever waits for the file sees by it whether the sound is still wanted.</summary>
    public int timesStopped => state.timesStopped;

    public string path => ResourcePaths.getSoundUrl(name + ".mp3");
    public float length => sound!.length;
    public bool isLoaded => sound != null;

    /// <summary>The table of sounds is the same for all games of a process; what plays belongs to one.</summary>
    private State state => GameRoot.single<States>().of(this);

    /// <summary>A sound without a name is silence, and a file that is missing is silent too: the callback never comes.</summary>
    /// <param name="onLost">The file could not be had just now.</param>
    public void load(Action callback, Action? onLost = null)
    {
        if (string.IsNullOrEmpty(name))
            return;
        if (isLoaded)
        {
            callback();
            return;
        }
        GameContext.resourceManager.loadSound(path, null, (url, _) =>
        {
            sound ??= GameContext.gameObjectProvider.createAudioSource(url);
            callback();
        }, _ => onLost?.Invoke());
    }

    public ISoundSource play(float startTime, int loops, float soundVolume, Action<SoundEntity, ISoundSource>? onComplete = null)
    {
        var source = sound!;
        if (isTold)
            logger.info($"heard: {name}");
        activeChannels.Add(source);
        (source.pitch, float loudness) = state.steps.next(manner);
        source.play(startTime, loops, soundVolume * loudness, _ =>
        {
            activeChannels.Remove(source);
            onComplete?.Invoke(this, source);
        });
        return source;
    }

    public void stop()
    {
        state.timesStopped++;
        foreach (var channel in activeChannels.ToArray())
            channel.stop();
        activeChannels.Clear();
    }

    private sealed class State
    {
        public readonly List<ISoundSource> channels = [];
        public readonly SoundSteps steps = new();
        public ISoundSource? source;
        public int timesStopped;
    }

    private sealed class States
    {
        private readonly Dictionary<SoundEntity, State> _all = [];

        public State of(SoundEntity sound)
        {
            if (!_all.TryGetValue(sound, out var state))
                _all[sound] = state = new State();
            return state;
        }
    }
}
