/*
 * Unfolds the bars and grows the shown buttons by handing the two appearing types to the shared
 * base class.
 */
using larkmoor.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;

namespace larkmoor.utils.animations.actiontooltips;

public sealed class ClickTooltipShowAnimation(ObjectBaseClickTooltip view, Action? onComplete) : ClickTooltipAnimation(
    view, LarkmoorAnimationFactory.TYPE_UNFOLD_APPEAR_ANIMATION, LarkmoorAnimationFactory.TYPE_BUBBLE_APPEAR_ANIMATION, onComplete);
