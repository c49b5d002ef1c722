/*
 * Plays a group of movements side by side and calls back once after the last round. Each round
 * starts every movement, at once or by a timer, and counts down as they end; the count reaching
 * zero begins the next round or reports completion. A reset marks the group idle, which makes ends
 * that still arrive count for nothing.
 */
namespace engine.core.ui.windows.bases;

/// <summary>Movements that belong together. The step is over when all of them are, as often as they are repeated.</summary>
public sealed class HelpWindowAnimationPool
{
    private const int IDLE = -1;

    private readonly List<HelpWindowAnimationData> _animations = [];
    private Action? _onComplete;
    private int _repeats = 1, _repeatsLeft = IDLE, _animationsLeft;

    /// <summary>The starts that are still to come.</summary>
    public List<string> timers { get; } = [];

    public int repeats { set => _repeats = Math.Max(value, 1); }

    public void add(HelpWindowAnimationData animation) => _animations.Add(animation);

    public void start(Action? onComplete)
    {
        _onComplete = onComplete;
        _repeatsLeft = _repeats;
        startInternal();
    }

    private void startInternal()
    {
        // Set before the loop, since a movement without delay starts inside it and its end lowers
        // this count.
        _animationsLeft = _animations.Count;
        timers.Clear();
        foreach (var animation in _animations)
        {
            if (animation.delay > 0)
                timers.Add(TimerHelper.setTimeout(() => play(animation), animation.delay, 1));
            else
                play(animation);
        }
    }

    private void play(HelpWindowAnimationData animation)
    {
        animation.onStartAction?.Invoke();
        animation.targetView.active = true;
        animation.animation.start(animation.targetView, onAnimationComplete);
    }

    private void onAnimationComplete()
    {
        // One that is stopped may tell of its end, too.
        if (_repeatsLeft == IDLE || --_animationsLeft > 0)
            return;
        // With two repeats, the first finished round takes this from 2 to 1 and plays again; the
        // second takes it to 0 and reports.
        if (--_repeatsLeft > 0)
        {
            startInternal();
            return;
        }
        // Cleared before the call, so that a start made from within the callback keeps the one it
        // sets.
        var complete = _onComplete;
        _onComplete = null;
        complete?.Invoke();
    }

    public void reset()
    {
        _repeatsLeft = IDLE;
        timers.ForEach(TimerHelper.clearTimeout);
        foreach (var animation in _animations)
            animation.animation.stop();
    }
}
