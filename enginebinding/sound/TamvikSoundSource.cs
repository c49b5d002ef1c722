/*
 * Plays a clip through an AudioSource and reports its end to the listeners of onSoundStop. The end
 * comes from a timer that play sets, not from the voice: complete marks the full length as reached
 * and goes through stop, which an early stop calls directly, so listeners get true or false.
 */
using engine.core.timers;

namespace tamvikwrapper.sound;

/// <summary>One loaded sound. Its end is told by the length of the clip, so that it comes without a sound device too.</summary>
public sealed class TamvikSoundSource : ISoundSource
{
    private const int ENDLESS = int.MaxValue;

    private readonly SoundClip _clip;
    private readonly AudioSource _source;
    private bool _completedLength;
    private string? _timeoutId;

    public TamvikSoundSource(SoundClip clip)
    {
        _clip = clip;
        // Sources are shared by clip name, so volume and stop act on all objects with that name.
        var all = GameRoot.single<Sources>().byClip;
        if (!all.TryGetValue(clip.Name, out var source))
            all[clip.Name] = source = new AudioSource(GameRoot.current.find<Sound>(), clip);
        _source = source;
    }

    public event Action<bool>? onSoundStop;

    public float length => _clip.Seconds;
    public string name => _clip.Name;

    public float volume
    {
        get => _source.volume;
        set => _source.volume = value;
    }

    public float pitch { get; set; } = 1;

    public void play(float startTime, int loops, float soundVolume, Action<bool>? onSoundComplete)
    {
        _source.volume = soundVolume;
        onSoundStop += onSoundComplete;
        _completedLength = false;
        cancelTimer();
        if (startTime <= 0 && loops < 0)
            return;
        bool loop = startTime <= 0 && loops > 1; // its end comes by a timer, which may be late
        _source.play(loop, startTime, pitch);
        if (loop && loops == ENDLESS)
            return;
        // Two seconds looped three times at pitch 2 end after 3; played once at pitch 1 with a
        // start of 0.5, after 2.5.
        _timeoutId = TimerHelper.setTimeout(complete, (loop ? length * loops : length) / pitch + startTime, 1);
    }

    public void stop()
    {
        cancelTimer();
        _source.stop();
        // Listeners are detached before they are called, so one that plays again keeps its new
        // callback.
        var listeners = onSoundStop;
        onSoundStop = null;
        CallbackGuard.call(listeners, _completedLength);
    }

    private void complete()
    {
        _completedLength = true;
        stop();
    }

    private void cancelTimer()
    {
        TimerHelper.clearTimeout(_timeoutId);
        _timeoutId = null;
    }

    private sealed class Sources
    {
        public readonly Dictionary<string, AudioSource> byClip = [];
    }
}
