/*
 * Plays its steps in the order they were added. Each pool gets startNextAnimation as its
 * completion callback, so one call carries the film to its end. A reset stops the current step and
 * goes back to the first, but starts nothing.
 */
namespace engine.core.ui.windows.bases;

/// <summary>A little film that explains something, step by step, and then stands still.</summary>
public abstract class HelpWindowPartBase(UIWindow parentWindow, IZephObject movie) : WindowPart(parentWindow, movie)
{
    private int _currentAnimationIndex;
    private HelpWindowAnimationPool? _currentPool;

    public List<HelpWindowAnimationPool> animations { get; } = [];

    public void addAnimation(HelpWindowAnimationData animation) => addSimultaneousAnimations([animation]);

    public void addSimultaneousAnimations(List<HelpWindowAnimationData> together, int repeats = 1)
    {
        var pool = new HelpWindowAnimationPool { repeats = repeats };
        together.ForEach(pool.add);
        animations.Add(pool);
    }

    public void startNextAnimation()
    {
        _currentPool = animations.ElementAtOrDefault(_currentAnimationIndex);
        // Past the last step there is no pool: the chain ends, and further calls do nothing until
        // a reset or another added step.
        if (_currentPool is not { } pool)
            return;
        // Advanced before the start, because a pool that completes within it comes straight back
        // here and would find the same step.
        _currentAnimationIndex++;
        pool.start(startNextAnimation);
    }

    public void reset()
    {
        _currentPool?.reset();
        _currentPool = null;
        _currentAnimationIndex = 0;
        resetView();
    }

    /// <summary>Everything as it was before the first step.</summary>
    public virtual void resetView()
    {
    }
}
