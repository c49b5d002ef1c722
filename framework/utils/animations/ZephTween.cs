namespace engine.core.utils.animations;

/// <summary>
/// A change over time. Once a frame it tells how far it is, and its callback turns that into values and writes them
/// where they belong. The target is only what a tween is found and ended by.
/// </summary>
public partial class ZephTween
{
    /// <summary>Just above 1, so that rounding on the way does not cost the last frame at exactly 1.</summary>
    private const float COMPLETE_PERCENTAGE = 1.0001f;

    private string? _id;
    private bool _setAside;

    public object? target { get; set; }

    public string id
    {
        get => _id ??= generateID();
        set => _id = value;
    }

    /// <summary>Seconds it runs, after its delay.</summary>
    public float time { get; set; }

    /// <summary>Seconds until it begins to run.</summary>
    public float delay { get; set; }

    public float runningTime { get; set; }

    /// <summary>Its share of the time, which passes 1 in the last frame.</summary>
    public float percentage { get; set; }

    public bool isRunning = true;

    /// <summary>It is over, and leaves the list in the next frame.</summary>
    public bool needtoKill { get; set; }

    public Action<ZephTween>? onUpdate { get; set; }
    public Action? onComplete { get; set; }
    public Action? onCancel { get; set; }

    private static Running running => GameRoot.single<Running>();

    /// <summary>Starts a tween; it makes its first step in the next frame.</summary>
    public static ZephTween to(
        object? target, Action<ZephTween>? onUpdate, float time, Action? onComplete = null, float delay = 0, Action? onCancel = null)
    {
        var tween = new ZephTween
        {
            target = target,
            onUpdate = onUpdate,
            time = time,
            onComplete = onComplete,
            delay = delay,
            onCancel = onCancel,
        };
        running.tweensForAdd.Add(tween);
        activateUpdateFrame();
        return tween;
    }

    /// <summary>Ends every tween of an object and tells them, those that have completed in this frame included.</summary>
    public static void killAllOf(object? target)
    {
        List<Action>? cancelled = null;
        kill(running.tweens);
        kill(running.tweensForAdd);
        // Last of all, since they may start new tweens.
        if (cancelled is null)
            return;
        foreach (var onCancel in cancelled)
            CallbackGuard.call(onCancel);

        void kill(List<ZephTween> tweens)
        {
            foreach (var tween in tweens)
            {
                if (tween.target != target)
                    continue;
                tween.needtoKill = true;
                if (tween.onCancel is { } onCancel)
                    (cancelled ??= []).Add(onCancel);
            }
        }
    }

    /// <summary>Whether an object's tween is under way. One that was started in this frame does not count yet.</summary>
    public static bool isTweening(object? target)
    {
        foreach (var tween in running.tweens)
        {
            if (tween.target != target)
                continue;
            if (tween.needtoKill)
                return false;
            if (tween.isRunning)
                return true;
        }
        return false;
    }

    public static string generateID() => Guid.NewGuid().ToString();

    public static void activateUpdateFrame()
    {
        if (running.isActivated)
            return;
        running.isActivated = true;
        GameContext.framesListener.onUpdate += running.onFrame;
    }

    public static void deactivateUpdateFrame()
    {
        if (!running.isActivated)
            return;
        running.isActivated = false;
        GameContext.framesListener.onUpdate -= running.onFrame;
    }

    /// <summary>One frame of all tweens.</summary>
    public static void updateTweens(float deltaTime)
    {
        var (tweens, tweensForAdd) = (running.tweens, running.tweensForAdd);
        tweens.AddRange(tweensForAdd);
        tweensForAdd.Clear();

        bool anySetAside = false;
        foreach (var tween in tweens)
        {
            if (tween.needtoKill)
                tween._setAside = anySetAside = true;
            else
                tween.update(deltaTime);
        }
        if (anySetAside)
            tweens.RemoveAll(static tween => tween._setAside);
        if (tweens.Count == 0)
            deactivateUpdateFrame();
    }

    /// <summary>One frame of this tween.</summary>
    public void update(float deltaTime)
    {
        if (!isRunning || needtoKill)
            return;
        updatePercentage(deltaTime);
        if (delay > 0)
            return;
        CallbackGuard.call(onUpdate, this);
        if (percentage < COMPLETE_PERCENTAGE)
            return;
        // Before the callback, which may start the next tween on the same target.
        needtoKill = true;
        CallbackGuard.call(onComplete);
    }

    /// <summary>Lets the delay run out; what is left of the frame it ends in counts as running time.</summary>
    public void updatePercentage(float deltaTime)
    {
        if (delay > 0)
        {
            delay -= deltaTime;
            if (delay >= 0)
                return;
            deltaTime = -delay;
        }
        calculatePercentage(deltaTime);
    }

    public void calculatePercentage(float deltaTime)
    {
        runningTime += deltaTime;
        // A tween without a length is at its end from the start, also in a frame without a length.
        percentage = time == 0 ? float.PositiveInfinity : runningTime / time;
    }

    private sealed class Running
    {
        public readonly List<ZephTween> tweens = [];
        public readonly List<ZephTween> tweensForAdd = [];
        public readonly Action<float> onFrame = updateTweens;
        public bool isActivated;
    }
}
