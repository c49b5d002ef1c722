/*
 * Plays one clip a given number of times and reports once how that ended. The constructor places
 * an end event on the clip; when the player raises it, onClipEvent leads to onPlayOnceComplete,
 * which starts the next round or finishes. Sound events on single frames take the same way to
 * onSoundFrameEnter. TamvikAnimationPlayer keeps one of these for each clip name and passes in the
 * one that played before, so that movements blend.
 */
using engine.core.gameobject.core;
using engine.core.managers.random;
using engine.core.sound;

namespace tamvikwrapper.animations;

/// <summary>One clip of a view: how often it still plays, what is heard with it, and whom its end concerns.</summary>
public sealed class TamvikAnimationEntity
{
    private const string END = "onAnimationCompleteOnce";
    private const string SOUND = "onSoundFrameEnter";

    /// <summary>Seconds in which one movement passes into the next.</summary>
    private const float BLEND_TIME = 0.12f;

    private readonly IZephObject _gameObject;
    private readonly ClipPlayer _player;
    private Action<AnimationStopReason, string>? _completeHandler;
    /// <summary>
    /// Rounds still to play, the running one included.
    /// </summary>
    private int _repeat;
    private AnimationMeta? _meta;

    public TamvikAnimationEntity(IZephObject gameObject, Node root, Clip clip)
    {
        _gameObject = gameObject;
        _player = new(root, clip);
        _player.Happened += onClipEvent;
        clip.Tell(new(clip.Length, END));
    }

    public string name => _player.Clip.Name;
    public bool isPlaying => _player.IsPlaying;

    /// <param name="former">What moved the view before; none for one that is new, and shows the clip from its first frame.</param>
    public void play(
        AnimationMeta meta, int repeat, bool needRegisterFrameSounds, Action<AnimationStopReason, string>? onComplete, TamvikAnimationEntity? former = null)
    {
        // The old handler must hear of the restart before the next line replaces it; otherwise the
        // new one would be told.
        if (isPlaying)
            report(AnimationStopReason.restarted);
        (_meta, _repeat, _completeHandler) = (meta, repeat, onComplete);
        if (needRegisterFrameSounds)
            registerAnimationFrameSounds(meta);
        start(former);
    }

    /// <summary>
    /// Reports even when the clip isn't playing, provided a handler is still waiting. After a
    /// finished run none is, so a late stop stays silent.
    /// </summary>
    public void stop()
    {
        stopInternal();
        report(AnimationStopReason.aborted);
    }

    public void reset() => _player.Time = 0;
    public void toLastFrame() => _player.Time = _player.Clip.Length;

    /// <summary>
    /// Further rounds come without a former clip, so they don't blend. The sound is started anew in
    /// each round. The wrap isn't a loop because the rounds are counted by the end event.
    /// </summary>
    private void start(TamvikAnimationEntity? former = null)
    {
        _player.Speed = _meta!.speed;
        _player.Wrap = _meta.pingPong ? Wrap.PingPong : Wrap.Once;
        _player.Play(former?._player, BLEND_TIME);
        playSound(_meta);
    }

    private void stopInternal()
    {
        // A clip that isn't playing keeps its position, even if its configuration asks for a
        // reset.
        if (!isPlaying)
            return;
        if (_meta is { reset: true })
            reset();
        _player.Stop();
    }

    /// <summary>
    /// Takes the handler out before calling it. So each run is reported at most once, and a handler
    /// that calls play again doesn't lose the new handler it sets.
    /// </summary>
    private void report(AnimationStopReason reason)
    {
        (var handler, _completeHandler) = (_completeHandler, null);
        handler?.Invoke(reason, name);
    }

    private void onClipEvent(ClipEvent happened)
    {
        if (happened.Name == END)
            onPlayOnceComplete();
        else if (happened.Name == SOUND)
            onSoundFrameEnter(happened.Text);
    }

    private void onPlayOnceComplete()
    {
        // With 3 the count falls to 2 and 1, which start further rounds, then to 0, which ends it:
        // three rounds in all. Values of 1 or less give a single round.
        if (--_repeat > 0)
        {
            start();
            return;
        }
        if (_meta is { reset: true })
            reset();
        _player.Stop();
        report(AnimationStopReason.finished);
    }

    // ---- sounds ----

    private void registerAnimationFrameSounds(AnimationMeta animationMeta)
    {
        var sounds = animationMeta.soundFrame;
        if (sounds.isNull)
            return;
        foreach (string frame in sounds.getText("frames").Split(','))
        {
            int number = NumberHelper.IntParse(frame.Trim());
            // Frames become seconds: frame 48 at 24 frames a second lies at 2. The text joins
            // frame and sound names, as in "48#step1,step2", and onSoundFrameEnter takes it apart
            // at the "#".
            _player.Clip.Tell(new(number / _player.Clip.FrameRate, SOUND, $"{number}#{sounds.getText("names")}"));
        }
    }

    private void onSoundFrameEnter(string frameInfo)
    {
        string[] parts = frameInfo.Split('#');
        if (parts.Length >= 2)
            playOneOf(parts[1], 1);
    }

    /// <summary>
    /// The sound is either a text with names or an object with "chance", "name" and "volume". An
    /// object plays only if the random draw is below its chance. The name is checked after the
    /// draw, so its absence is warned of only in rounds where the sound would have played.
    /// </summary>
    private void playSound(AnimationMeta animationMeta)
    {
        var sound = animationMeta.sound;
        if (sound.isNull)
            return;
        if (sound.isText)
            playOneOf(sound.asText(), 0);
        else if (!sound.isObject)
            Log.w($"Unable to play sound for animation '{animationMeta.name}': unknown format of 'sound' property.", LogTag._);
        else if (!sound.has("chance"))
            Log.w($"Animation '{animationMeta.name}': no 'chance' property is specified for 'sound' property so it will never play.", LogTag._);
        else if (sound.getDouble("chance") <= RandomManager.instance.getUnsafeRandom())
            return;
        else if (!sound.has("name"))
            Log.w($"Animation '{animationMeta.name}': no 'name' property is specified for 'sound' property so sound will not play.", LogTag._);
        else
            playOneOf(sound.getText("name"), sound.getFloat("volume"));
    }

    private void playOneOf(string names, float volume)
    {
        // Names are separated by commas and not trimmed, so a blank after a comma becomes part of
        // the name. A name without a sound, or a game without a sound system, stays silent.
        string[] choice = names.Split(',');
        if (Sounds.getByName(choice[RandomManager.instance.getUnsafeRandom(0, choice.Length)]) is { } sound)
            GameContext.sound?.playSoundOnObject(_gameObject, sound, volume, true);
    }
}
