/*
 * Folds the bars and shrinks the shown buttons by handing the two disappearing types to
 * ClickTooltipAnimation, which pairs animations with targets.
 */
using larkmoor.ui.controls.objectbasetooltips.actiontooltips.clicktooltip;

namespace larkmoor.utils.animations.actiontooltips;

public sealed class ClickTooltipHideAnimation(ObjectBaseClickTooltip view, Action? onComplete) : ClickTooltipAnimation(
    view, LarkmoorAnimationFactory.TYPE_UNFOLD_DISAPPEAR_ANIMATION, LarkmoorAnimationFactory.TYPE_BUBBLE_DISAPPEAR_ANIMATION, onComplete);
