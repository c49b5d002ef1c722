/*
 * Fades window and shadow linearly from alpha 1 to 0 in 0.2 seconds.
 */
namespace engine.core.utils.animations;

public class WindowHideAnimation(IZephObject? loadedView, IZephObject? shadow) : WindowAnimation(loadedView, shadow, 0.2f)
{
    protected override void show(IZephObject target, ZephTween tween) => setAlpha(tween.getTweenValue(1, 0, ZephTween.EaseType.linear));
}
