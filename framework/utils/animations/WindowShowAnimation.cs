/*
 * Grows the window to scale 1 while it and its shadow fade in, over 0.6 seconds.
 */
namespace engine.core.utils.animations;

public class WindowShowAnimation(IZephObject? loadedView, IZephObject? shadow) : WindowAnimation(loadedView, shadow, 0.6f)
{
    private const float START_SCALE = 0.75f;

    protected override void prepare(IZephObject target)
    {
        target.scaleX *= START_SCALE;
        target.scaleY *= START_SCALE;
        // Invisible until the first step in the next frame, where show takes over with alpha from
        // 0.5 up.
        target.alpha = 0;
        _shadow?.alpha = 0;
    }

    protected override void show(IZephObject target, ZephTween tween)
    {
        float scale = tween.getTweenValue(START_SCALE, 1, ZephTween.EaseType.easeOutBack);
        _loadedView?.scaleX = scale;
        _loadedView?.scaleY = scale;
        setAlpha(tween.getTweenValue(0.5f, 1, ZephTween.EaseType.easeOutBack));
    }
}
