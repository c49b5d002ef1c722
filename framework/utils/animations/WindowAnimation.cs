namespace engine.core.utils.animations;

/// <summary>How a window comes or goes. It is made for one time, and lets go of the window when that is over.</summary>
public abstract class WindowAnimation(IZephObject? loadedView, IZephObject? shadow, float time) : TweenAnimation(time)
{
    protected IZephObject? _loadedView = loadedView;
    protected IZephObject? _shadow = shadow;

    public override void start(IZephObject obj, Action? onComplete = null, object? completeParams = null) => run(obj, onComplete, null);

    protected override void onCompleted()
    {
        if (!targetLives)
            return;
        base.onCompleted();
        _target = _loadedView = _shadow = null;
    }

    protected void setAlpha(float alpha)
    {
        _loadedView?.alpha = alpha;
        _shadow?.alpha = alpha;
    }
}
