namespace engine.core.ui.windows.bases;

/// <summary>One movement in a help window: what moves, how, and after which pause.</summary>
public sealed class HelpWindowAnimationData
{
    private IAnimation? _animation;

    public HelpWindowAnimationData(IZephObject view, int type, float delay, Action? onStartAction = null) =>
        (targetView, this.type, this.delay, this.onStartAction) = (view, type, delay, onStartAction);

    public HelpWindowAnimationData(IZephObject view, int type, float time, float delay, Action? onStartAction) : this(view, type, delay, onStartAction) =>
        parameters["time"] = time;

    public HelpWindowAnimationData(IZephObject view, int type, float time, float shiftX, float shiftY, float delay, Action? onStartAction = null)
        : this(view, type, time, delay, onStartAction) => (parameters["shiftX"], parameters["shiftY"]) = (shiftX, shiftY);

    public int type { get; set; }

    /// <summary>Seconds after the beginning of its step.</summary>
    public float delay { get; set; }
    public ParametersCollection parameters { get; set; } = [];
    public IZephObject targetView { get; set; }
    public Action? onStartAction { get; set; }

    /// <summary>Made when it is first needed, from the parameters of that moment.</summary>
    public IAnimation animation => _animation ??= GameContext.animationFactory.getAnimation(type, 0, parameters);
}
