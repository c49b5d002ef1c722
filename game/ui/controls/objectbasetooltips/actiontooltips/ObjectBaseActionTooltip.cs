using engine.core.interfaces;
using engine.core.ui;
using engine.core.utils.animations;

namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips;

/// <summary>A panel over a map object that offers something to press. It springs open under the finger.</summary>
public abstract class ObjectBaseActionTooltip : ObjectBaseTooltip
{
    private const float OPENING_TIME = 0.2f;
    private const float CLOSED = 0.6f;

    protected override IZephObject parent => UIContext.actionTooltips;

    protected override void startTooltipAnimation()
    {
        var opening = rootView!;
        ZephTween.killAllOf(opening);
        scaleTo(CLOSED);
        ZephTween.to(opening, tween => scaleTo(tween.getTweenValue(CLOSED, 1, ZephTween.EaseType.easeOutBack)), OPENING_TIME);

        void scaleTo(float scale) => opening.setScale(scale, scale, 1);
    }
}
