namespace engine.core.utils.animations;

/// <summary>Rises to its height, or falls from it.</summary>
public class RiseAnimation(bool isAppearing, float time) : TweenAnimation(time)
{
    private float _startHeight;
    private float _endHeight;

    protected override void prepare(IZephObject target)
    {
        (_startHeight, _endHeight) = isAppearing ? (0f, target.height) : (target.height, 0f);
        if (target.active)
            target.active = false; // until the first step, which gives it its height
    }

    protected override void show(IZephObject target, ZephTween tween)
    {
        target.height = tween.getTweenValue(_startHeight, _endHeight, ZephTween.EaseType.linear);
        if (!target.active)
            target.active = true;
    }

    protected override void settle(IZephObject target)
    {
        target.height = _endHeight;
        target.active = true;
    }
}
