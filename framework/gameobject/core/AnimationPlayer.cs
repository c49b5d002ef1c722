namespace engine.core.gameobject.core;

/// <summary>
/// Plays a view's named clips together with those of the views below it, and reports one end for all of them. What the
/// single view does is left to the engine's player.
/// </summary>
public abstract class AnimationPlayer
{
    public const int MAX_DEPTH = 2;
    public const int REPEAT_INFINITE = -1;
    public const int TAKE_FROM_CONFIG = -2;

    private static readonly List<AnimationPlayer> NOBODY = [];

    protected IZephObject? _target;
    protected List<string>? _playList;
    protected Action<string>? _onCompleteHandler;

    private int _animationsInProgress;
    private AnimationStopReason _currentStopReason = AnimationStopReason.undefined;
    private Action<AnimationStopReason>? _recursiveAnimationCompletedCallback;

    public event Action? onAnimationPlay;

    /// <summary>The model's clips by name.</summary>
    public Json meta { get; protected set; } = Json.empty;

    /// <summary>False until the clips' descriptions are there; until then nothing plays.</summary>
    public bool enabled { get; set; }

    /// <summary>Plays also while animations are switched off.</summary>
    public bool forceEnabled { get; set; }
    public AnimationMeta? currentAnimation { get; protected set; }

    public abstract void play(string name, int repeat = TAKE_FROM_CONFIG, Action<string>? onCompleteCallback = null, bool force = false);

    /// <summary>Shows a clip's last frame.</summary>
    public abstract void goTo(string name, Action<string>? onComplete = null);
    public abstract void loop(string name);
    public abstract void playRandomWithPattern(string pattern, int repeat = TAKE_FROM_CONFIG, Action<string>? onComplete = null);
    public abstract List<string> getAnimations(string? pattern);
    public abstract void stop();
    public abstract void reset();
    public abstract bool hasAnimation(string name);
    public abstract bool isPlaying(string? name = null);

    // ---- this view alone ----

    protected abstract void playInternal(AnimationMeta clipMeta, int repeat, AnimationContext animationContext, Action<AnimationStopReason> onComplete);
    protected abstract void stopInternal();
    protected abstract void resetInternal(AnimationMeta clipMeta);
    protected abstract void goToLastFrameInternal(AnimationMeta clipMeta);

    /// <summary>A clip that has to come before the one that was asked for.</summary>
    protected internal virtual bool isPlayingPrerequisite => false;

    // ---- this view and those below it ----

    protected void recursivePlay(AnimationMeta clipMeta, int repeat, Action<AnimationStopReason> onComplete, AnimationContext animationContext, int currentDepth)
    {
        currentAnimation = clipMeta;
        if (_animationsInProgress > 0)
            recursiveStop(0);
        currentAnimation = clipMeta;
        _recursiveAnimationCompletedCallback = onComplete;
        _animationsInProgress++;
        foreach (var below in playersBelow(currentDepth))
        {
            _animationsInProgress++;
            below.recursivePlay(clipMeta, repeat, onPartAnimationComplete, animationContext, currentDepth + 1);
        }
        playInternal(clipMeta, repeat, animationContext, onPartAnimationComplete);
    }

    protected void recursiveStop(int currentDepth)
    {
        foreach (var below in playersBelow(currentDepth))
            below.recursiveStop(currentDepth + 1);
        stopInternal();
    }

    protected void recursiveReset(AnimationMeta clipMeta, int currentDepth)
    {
        foreach (var below in playersBelow(currentDepth))
            below.recursiveReset(clipMeta, currentDepth + 1);
        resetInternal(clipMeta);
    }

    protected void recursiveGoToLastFrame(AnimationMeta clipMeta, int currentDepth)
    {
        foreach (var below in playersBelow(currentDepth))
            below.recursiveGoToLastFrame(clipMeta, currentDepth + 1);
        goToLastFrameInternal(clipMeta);
    }

    protected void dispatchOnAnimationPlay() => onAnimationPlay?.Invoke();

    private void onPartAnimationComplete(AnimationStopReason reason)
    {
        if (reason > _currentStopReason)
            _currentStopReason = reason;
        if (--_animationsInProgress > 0)
            return;
        (var worst, _currentStopReason) = (_currentStopReason, AnimationStopReason.undefined);
        (var callback, _recursiveAnimationCompletedCallback) = (_recursiveAnimationCompletedCallback, null);
        currentAnimation = null;
        callback?.Invoke(worst);
    }

    /// <summary>A new list, since a clip's end may change the tree.</summary>
    private List<AnimationPlayer> playersBelow(int depth)
    {
        if (depth > MAX_DEPTH || _target == null)
            return NOBODY;
        List<AnimationPlayer>? found = null;
        foreach (var child in _target.children)
        {
            if (child.animationPlayer is { } player)
                (found ??= []).Add(player);
        }
        return found ?? NOBODY;
    }
}
