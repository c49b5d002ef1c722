/*
 * Plays, chains and randomly picks a view's clips by their configured names. The constructor wraps
 * the model's clips, and init brings their configuration and enables playing. Public calls go
 * through the recursive methods of the base class, which come back to playInternal, stopInternal
 * and the other overrides here for the single clip. When a clip finishes, its callback runs and
 * its configured successor follows, or the next round of a random series begins. The base class
 * fields for callback and play list carry this state between rounds.
 */
using engine.core.gameobject.core;
using engine.core.managers.random;

namespace tamvikwrapper.animations;

/// <summary>Plays the clips that came with a view's model.</summary>
public sealed class TamvikAnimationPlayer : AnimationPlayer
{
    /// <summary>
    /// Raises the configured chance in playRandom: 0.6 counts as 0.69, and from about 0.87 on the
    /// picked clip is always kept.
    /// </summary>
    private const float LUCK = 1.15f;

    private readonly Dictionary<string, TamvikAnimationEntity> _objectAnimations = [];
    private readonly List<AnimationMeta> _allAnimations = [];
    /// <summary>
    /// The clip started last, from which the next one blends; null after stop, so that the next
    /// begins without blending.
    /// </summary>
    private TamvikAnimationEntity? _former;

    public TamvikAnimationPlayer(IZephObject target, Node gameObject)
    {
        _target = target;
        // A node that isn't a model has no clips, and of clips with the same name the last one
        // counts.
        foreach (var clip in (gameObject as Model)?.Clips ?? [])
            _objectAnimations[clip.Name] = new(target, gameObject, clip);
    }

    /// <summary>Tells which clips there are and how they play.</summary>
    public void init(Json allAnimationsMeta)
    {
        meta = allAnimationsMeta;
        // Clearing first lets a second call replace the configuration instead of adding to it.
        _allAnimations.Clear();
        _allAnimations.AddRange(allAnimationsMeta.members.Select(one => new AnimationMeta(one.Key, one.Value)));
        enabled = true;
    }

    private bool isSwitchedOff => GameSettings.instance.disableAnimations && !forceEnabled;

    public override void play(string name, int repeat = TAKE_FROM_CONFIG, Action<string>? onCompleteCallback = null, bool force = false)
    {
        if (!enabled)
            return;
        // Read before the stop, so that it names what was current when the call came.
        string? former = currentAnimation?.name;
        recursiveStop(0);
        // The former clip has been stopped by now, so an unknown name or switched-off animations
        // leave the view still, and the callback isn't called.
        if (isSwitchedOff && !force || configured(name) is not { } clip)
            return;
        _onCompleteHandler = onCompleteCallback;
        repeat = timesOf(repeat, clip);
        // The same clip asked for again with a count other than 1 isn't rewound here, so a
        // repeated loop can go on from where it is.
        if (repeat == 1 || former != name)
            recursiveReset(clip, 0);
        recursivePlay(clip, repeat, reason =>
        {
            // Clips that were aborted, restarted or couldn't be played neither call back nor start
            // their successor.
            if (reason == AnimationStopReason.finished)
                animationCompleteHandler(clip);
        }, AnimationContext.createNew(), 0);
        dispatchOnAnimationPlay();
    }

    public override void loop(string name) => play(name, int.MaxValue);

    public override void goTo(string name, Action<string>? onComplete = null)
    {
        if (!enabled)
            return;
        recursiveStop(0);
        if (configured(name) is not { } clip)
            return;
        recursiveGoToLastFrame(clip, 0);
        _onCompleteHandler = onComplete;
        // Nothing has to play, so the callback runs before goTo returns, and a configured
        // successor starts right after it.
        animationCompleteHandler(clip);
    }

    public override void playRandomWithPattern(string pattern, int repeat = TAKE_FROM_CONFIG, Action<string>? onComplete = null)
    {
        if (enabled)
            playRandom(getAnimations(pattern), repeat, onComplete);
    }

    /// <summary>
    /// The pattern is a plain prefix that minds capitals: "walk" finds "walk_slow" but not "Walk".
    /// Null finds all names, in the order of the configuration.
    /// </summary>
    public override List<string> getAnimations(string? pattern) =>
        [.. _allAnimations.Select(one => one.name).Where(name => pattern == null || name.StartsWith(pattern, StringComparison.Ordinal))];

    public override void stop()
    {
        // With callback, play list and former clip gone as well, nothing follows the clip.
        stopCurrent();
        (_onCompleteHandler, _playList, _former) = (null, null, null);
    }

    /// <summary>What was to come after it still comes.</summary>
    public void stopCurrent()
    {
        if (currentAnimation != null)
            recursiveStop(0);
    }

    public override void reset()
    {
        if (currentAnimation != null)
            recursiveReset(currentAnimation, 0);
    }

    public override bool hasAnimation(string name) => configured(name) != null;

    public override bool isPlaying(string? name = null) =>
        currentAnimation != null && (name == null || name == currentAnimation.name)
        && _objectAnimations.TryGetValue(currentAnimation.name, out var clip) && clip.isPlaying;

    protected override void playInternal(AnimationMeta clipMeta, int repeat, AnimationContext animationContext, Action<AnimationStopReason> onComplete)
    {
        if (!_objectAnimations.TryGetValue(clipMeta.name, out var clip))
        {
            // The configuration may name clips that the model lacks; the caller hears of it at
            // once, and the former clip stays the one to blend from.
            onComplete(AnimationStopReason.unplayable);
            return;
        }
        // Read before it is overwritten, or the clip would be given itself to blend from.
        var former = _former;
        _former = clip;
        clip.play(clipMeta, repeat, animationContext.needRegisterAnimationSounds, (reason, _) => onComplete(reason), former);
        // Clips that are played later with the same context don't register their frame sounds.
        animationContext.needRegisterAnimationSounds = false;
    }

    protected override void stopInternal()
    {
        if (currentAnimation != null && _objectAnimations.TryGetValue(currentAnimation.name, out var clip))
            clip.stop();
    }

    protected override void resetInternal(AnimationMeta clipMeta)
    {
        if (_objectAnimations.TryGetValue(clipMeta.name, out var clip))
            clip.reset();
    }

    protected override void goToLastFrameInternal(AnimationMeta clipMeta)
    {
        if (_objectAnimations.TryGetValue(clipMeta.name, out var clip))
            clip.toLastFrame();
    }

    private void playRandom(List<string>? names, int repeat, Action<string>? onComplete)
    {
        if (names is not { Count: > 0 } || isSwitchedOff)
        {
            stop();
            return;
        }
        // A full stop would also forget the former clip, and the rounds of a series would no
        // longer blend into each other.
        stopCurrent();
        if (names.Count == 1)
        {
            play(names[0], repeat, onComplete);
            return;
        }
        var picked = configured(names[RandomManager.instance.getUnsafeRandom(0, names.Count)])!;
        // When luck is against the picked clip, the first of the list plays instead. A chance of
        // 0.6 is kept at a draw of 50 and lost at 80.
        if (picked.chance * LUCK < RandomManager.instance.getUnsafeRandom(0, 100) / 100f)
            picked = configured(names[0])!;
        _onCompleteHandler = onComplete;
        int cycles = timesOf(repeat, picked);
        // Ends the series: the callback gets the name just picked, though that clip isn't played
        // in this call.
        if (cycles < 1)
        {
            (_onCompleteHandler, _playList) = (null, null);
            onComplete?.Invoke(picked.name);
            return;
        }
        _playList = names;
        recursiveReset(picked, 0);
        // Each round plays one clip once and hands on a count lower by one, from 3 to 2 to 1. The
        // play list is checked because stop, or a successor of another clip, sets it to null to
        // end the series.
        recursivePlay(picked, 1, reason =>
        {
            if (reason == AnimationStopReason.finished && _playList != null)
                playRandom(_playList, cycles - 1, _onCompleteHandler);
        }, AnimationContext.createNew(), 0);
        dispatchOnAnimationPlay();
    }

    /// <summary>
    /// The handler is taken out before the call, so a callback may start a clip with a handler of
    /// its own. A configured successor is still played afterwards and replaces whatever the
    /// callback began.
    /// </summary>
    private void animationCompleteHandler(AnimationMeta clip)
    {
        (var handler, _onCompleteHandler) = (_onCompleteHandler, null);
        handler?.Invoke(clip.name);
        if (clip.next is not { } next)
            return;
        _playList = null;
        play(next);
    }

    private AnimationMeta? configured(string name) => _allAnimations.Find(one => one.name == name);

    /// <summary>
    /// The configured count is put in first, because it may itself be the infinite one, which then
    /// becomes the largest int.
    /// </summary>
    private static int timesOf(int repeat, AnimationMeta clip)
    {
        if (repeat == TAKE_FROM_CONFIG)
            repeat = clip.repeat;
        return repeat == REPEAT_INFINITE ? int.MaxValue : repeat;
    }
}
