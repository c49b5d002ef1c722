namespace larkmoor.utils.animations;

/// <summary>A ball of the group-popping puzzle bursts; as part of a combination it does so larger and longer.</summary>
public class MiniGameBubblesAnimation() : TweenAnimation(0.8f)
{
    private const float COMBO_TIME = 1.2f;

    private bool isComboPart;
    private float _alpha;
    private float _endScaleX;
    private float _endScaleY;

    /// <param name="obj">The ball.</param>
    /// <param name="onComplete">When it is gone.</param>
    /// <param name="completeParams">True for a part of a combination.</param>
    public override void start(IZephObject obj, Action? onComplete = null, object? completeParams = null)
    {
        isComboPart = (bool)completeParams!;
        if (ZephTween.isTweening(obj))
            ZephTween.killAllOf(obj);
        _target = obj;
        _onComplete = onComplete;
        prepare(obj);
        runStep(isComboPart ? COMBO_TIME : _animationTime, show, onCompleted, 0, null);
    }

    /// <summary>A burst cannot be taken back.</summary>
    public override void stop()
    {
    }

    protected override void prepare(IZephObject target)
    {
        float growth = isComboPart ? 2 : 1.5f;
        _alpha = target.alpha;
        _endScaleX = target.scaleX * growth;
        _endScaleY = target.scaleY * growth;
    }

    protected override void show(IZephObject target, ZephTween tween)
    {
        target.scaleX = tween.getTweenValue(1, _endScaleX, ZephTween.EaseType.easeInOutBack);
        target.scaleY = tween.getTweenValue(1, _endScaleY, ZephTween.EaseType.easeInOutBack);
        target.alpha = tween.getTweenValue(_alpha, 0, ZephTween.EaseType.linear);
    }
}
