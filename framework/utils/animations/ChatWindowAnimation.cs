/*
 * Slides the chat view sideways by 613 units while its alpha fades; prepare reads the view's
 * resting position once and derives both ends from it, and show interpolates between them each
 * frame.
 */
namespace engine.core.utils.animations;

/// <summary>The chat slides in from the left edge of the screen, and out over it.</summary>
public abstract class ChatWindowAnimation(IZephObject? loadedView, bool isShowing, float time) : WindowAnimation(loadedView, null, time)
{
    private const float WINDOW_WIDTH = 613;

    private Vec2 _startWindowPos = null!;
    private Vec2 _endWindowPos = null!;

    protected override void prepare(IZephObject target)
    {
        float x = _loadedView?.x ?? 0;
        float y = _loadedView?.y ?? 0;
        // With the view at x = 100, showing runs from -513 to 100 and hiding from 100 to -513.
        _startWindowPos = new Vec2(isShowing ? x - WINDOW_WIDTH : x, y);
        _endWindowPos = new Vec2(isShowing ? x : x - WINDOW_WIDTH, y);
        _loadedView?.setPosition(_endWindowPos.x, _endWindowPos.y, 0);
    }

    protected override void show(IZephObject target, ZephTween tween)
    {
        float x = tween.getTweenValue(_startWindowPos.x, _endWindowPos.x, ZephTween.EaseType.linear);
        _loadedView?.setPosition(x, _startWindowPos.y, 0);
        // easeOutBack overshoots, so alpha goes about 0.1 past its goal before it ends on exactly
        // 1 or 0.
        setAlpha(tween.getTweenValue(isShowing ? 0 : 1, isShowing ? 1 : 0, ZephTween.EaseType.easeOutBack));
    }
}
