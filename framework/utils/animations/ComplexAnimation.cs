/*
 * Starts each animation of a subclass's map on its own view and counts the callbacks, so that the
 * one which brings the count to the map's size fires onComplete.
 */
namespace engine.core.utils.animations;

/// <summary>Several animations as one, which is over when the last of them is.</summary>
public abstract class ComplexAnimation(Action? onComplete)
{
    private readonly Action? _onComplete = onComplete;
    private int _completedAnimationsCount;

    protected abstract IReadOnlyDictionary<IAnimation, IZephObject> animations { get; }

    public void start()
    {
        foreach (var (animation, view) in animations)
            animation.start(view, onAnimationEnd);
    }

    public void kill()
    {
        // Tweens are found by view, so those started on it by other code end too.
        foreach (var view in animations.Values)
            ZephTween.killAllOf(view);
    }

    public void onAnimationEnd()
    {
        if (++_completedAnimationsCount == animations.Count)
            _onComplete?.Invoke();
    }
}
