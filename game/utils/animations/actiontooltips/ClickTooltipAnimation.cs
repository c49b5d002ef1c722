using larkmoor.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;

namespace larkmoor.utils.animations.actiontooltips;

/// <summary>The buttons over an object float out of it or back into it like bubbles, while the bars below unfold or fold.</summary>
public abstract class ClickTooltipAnimation(ObjectBaseClickTooltip view, int barsType, int buttonType, Action? onComplete) : ComplexAnimation(onComplete)
{
    protected override IReadOnlyDictionary<IAnimation, IZephObject> animations { get; } =
        view.shownButtons.Select(button => (type: buttonType, target: button)).Prepend((type: barsType, target: view.bars))
            .ToDictionary(part => GameContext.animationFactory.getAnimation(part.type), part => part.target);
}
