/*
 * Plays a model's clips inside a canvas element, one at a time. playAnimation either starts a clip
 * at once, dropping what was queued, or puts it in _next. goOn takes the next entry when nothing
 * is playing or a clip reaches its end marker, waits for its delay on a timer, and then calls
 * start. While that timer runs _delay is set, which keeps a second entry from being taken too
 * early.
 */
using engine.core.timers;

namespace tamvikwrapper.zephobjects;

/// <summary>A model that moves among the elements of the canvas.</summary>
public sealed class TamvikAnimatedImageZephObject : TamvikUIZephObject, IAnimatedImageZephObject
{
    private readonly Node _model;
    private readonly Dictionary<string, ClipPlayer> _players = [];
    private readonly Queue<(ClipPlayer player, float delay, bool loop)> _next = [];
    private ClipPlayer? _current;

    /// <summary>Runs between the end of a round and what comes next.</summary>
    private string? _delay;

    public TamvikAnimatedImageZephObject(Node model, bool withTmpRoot = true) : this(around(model.Clone()), false, withTmpRoot)
    {
    }

    private TamvikAnimatedImageZephObject(Element element, bool useSettingsFromGo, bool withTmpRoot) : base(element, useSettingsFromGo, withTmpRoot) =>
        _model = element.Children[0];

    /// <summary>What isn't forced waits for the end of the round, then for its own delay.</summary>
    public void playAnimation(string animationName, float delay, bool loop, bool forcePlay)
    {
        // An unknown name is dropped before anything is stopped or queued.
        if (playerOf(animationName) is not { } player)
            return;
        if (forcePlay)
        {
            stopAnimation();
            start(player, loop);
            return;
        }
        _next.Enqueue((player, delay, loop));
        if (_current is not { IsPlaying: true })
            goOn();
    }

    public void stopAnimation()
    {
        _next.Clear();
        TimerHelper.clearTimeout(_delay);
        _delay = null;
        _current?.Stop();
        _current = null;
    }

    public override void cleanUpReference()
    {
        stopAnimation();
        base.cleanUpReference();
    }

    protected override TamvikUIZephObject wrapCopy(Element copied, bool keepsSize) => new TamvikAnimatedImageZephObject(copied, keepsSize, withTmpRoot: false);

    private static Element around(Node model)
    {
        var element = new Element(model.Name);
        element.Add(model);
        return element;
    }

    private void goOn()
    {
        if (_delay != null || !_next.TryDequeue(out var next))
            return;
        _delay = TimerHelper.setTimeout(() =>
        {
            // Cleared before the start, or goOn would return at once when this clip ends.
            _delay = null;
            start(next.player, next.loop);
        }, next.delay, 1);
    }

    private void start(ClipPlayer player, bool loop)
    {
        _current?.Stop();
        _current = player;
        player.Wrap = loop ? Wrap.Loop : Wrap.Once;
        player.Play();
    }

    private ClipPlayer? playerOf(string name)
    {
        if (_players.TryGetValue(name, out var known))
            return known;
        if ((_model as Model)?.Clips.FirstOrDefault(clip => clip.Name == name) is not { } clip)
            return null;
        const string End = "end";
        // This marker at the clip's full length drives the queue: a looping clip also gives way
        // there once something is queued, and otherwise plays on. The player is cached by name, so
        // later calls don't add another.
        clip.Tell(new(clip.Length, End));
        var player = new ClipPlayer(_model, clip);
        player.Happened += happened =>
        {
            if (happened.Name == End)
                goOn();
        };
        return _players[name] = player;
    }
}
