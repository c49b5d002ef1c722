namespace engine.core.utils.animations;

/// <summary>
/// What nearly all animations share: one tween that writes into its target as long as that lives. A former animation
/// of the target is ended first, which tells its owner and puts the target where it was going.
/// </summary>
public abstract class TweenAnimation(float time) : IAnimation
{
    protected IZephObject? _target;
    protected Action? _onComplete;

    protected readonly float _animationTime = time;

    protected virtual bool targetLives => _target is { destroyed: false };

    public virtual void start(IZephObject obj, Action? onComplete = null, object? completeParams = null)
    {
        if (ZephTween.isTweening(obj))
            ZephTween.killAllOf(obj);
        run(obj, onComplete, onCancelled);
    }

    public virtual void stop()
    {
        if (_target is not null)
            ZephTween.killAllOf(_target);
    }

    /// <summary>Works out where the target starts and ends.</summary>
    protected virtual void prepare(IZephObject target)
    {
    }

    /// <summary>Shows the target at this moment.</summary>
    protected abstract void show(IZephObject target, ZephTween tween);

    /// <summary>Puts the target where a cancelled animation leaves it.</summary>
    protected virtual void settle(IZephObject target)
    {
    }

    protected virtual void onCompleted() => _onComplete?.Invoke();

    protected void run(IZephObject obj, Action? onComplete, Action? onCancel)
    {
        _target = obj;
        _onComplete = onComplete;
        prepare(obj);
        runStep(_animationTime, show, onCompleted, 0, onCancel);
    }

    /// <summary>One tween of the target, for animations with several steps.</summary>
    protected void runStep(float time, Action<IZephObject, ZephTween> show, Action onComplete, float delay, Action? onCancel) =>
        ZephTween.to(
            _target,
            tween =>
            {
                if (targetLives)
                    show(_target!, tween);
            },
            time, onComplete, delay, onCancel);

    protected void onCancelled()
    {
        if (targetLives)
            settle(_target!);
        _onComplete?.Invoke();
    }
}
