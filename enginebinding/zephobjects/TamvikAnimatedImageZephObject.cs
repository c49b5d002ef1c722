namespace tamvikwrapper.zephobjects;

/// <summary>A model that moves among the elements of the canvas.</summary>
public sealed class TamvikAnimatedImageZephObject : TamvikUIZephObject, IAnimatedImageZephObject
{
    private readonly Node _model;
    private readonly Dictionary<string, ClipPlayer> _players = [];
    private readonly Queue<(string name, float delay, bool loop)> _next = [];
    private ClipPlayer? _current;

    public TamvikAnimatedImageZephObject(Node model, bool withTmpRoot = true) : this(around(model.Clone()), false, withTmpRoot)
    {
    }

    private TamvikAnimatedImageZephObject(Element element, bool useSettingsFromGo, bool withTmpRoot) : base(element, useSettingsFromGo, withTmpRoot) =>
        _model = element.Children[0];

    public void playAnimation(string animationName, float delay, bool loop, bool forcePlay)
    {
        if (forcePlay)
            stopAnimation();
        if (_current is { IsPlaying: true })
            _next.Enqueue((animationName, delay, loop));
        else
            start(animationName, loop);
    }

    public void stopAnimation()
    {
        _next.Clear();
        _current?.Stop();
        _current = null;
    }

    protected override TamvikUIZephObject wrapCopy(Element copied, bool keepsSize) => new TamvikAnimatedImageZephObject(copied, keepsSize, withTmpRoot: false);

    private static Element around(Node model)
    {
        var element = new Element(model.Name);
        element.Add(model);
        return element;
    }

    private void start(string name, bool loop)
    {
        if (playerOf(name) is not { } player)
            return;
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
        if (!clip.Events.Exists(one => one.Name == End))
            clip.Events.Add(new(clip.Length, End));
        var player = new ClipPlayer(_model, clip);
        player.Happened += happened =>
        {
            if (happened.Name != End || _next.Count == 0)
                return;
            // What is queued waits for the end of the round, then for its own delay.
            var (next, delay, loop) = _next.Dequeue();
            engine.core.timers.TimerHelper.setTimeout(() => start(next, loop), delay, 1);
        };
        return _players[name] = player;
    }
}
