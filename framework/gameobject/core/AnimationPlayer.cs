namespace engine.core.gameobject.core;

/// <summary>Plays a view's named clips, together with those of the views below it.</summary>
public abstract class AnimationPlayer
{
    public const int MAX_DEPTH = 2;
    public const int REPEAT_INFINITE = -1;
    public const int TAKE_FROM_CONFIG = -2;

    public event Action? onAnimationPlay;

    /// <summary>False until the clips' descriptions are there; until then nothing plays.</summary>
    public bool enabled { get; set; }

    /// <summary>Plays also while animations are switched off.</summary>
    public bool forceEnabled { get; set; }
    public AnimationMeta? currentAnimation { get; protected set; }

    public abstract void play(string name, int repeat = TAKE_FROM_CONFIG, Action<string>? onCompleteCallback = null, bool force = false);
    public abstract void goTo(string name, Action<string>? onComplete = null);
    public abstract void loop(string name);
    public abstract void playRandomWithPattern(string pattern, int repeat = TAKE_FROM_CONFIG, Action<string>? onComplete = null);
    public abstract List<string> getAnimations(string? pattern);
    public abstract void stop();
    public abstract void reset();
    public abstract bool hasAnimation(string name);
    public abstract bool isPlaying(string? name = null);

    protected void dispatchOnAnimationPlay() => onAnimationPlay?.Invoke();
}
