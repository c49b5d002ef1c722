using larkmoor.ui.controls.objectbasetooltips.actiontooltips.cropstooltip;

namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips.postwithgifttooltip;

/// <summary>The same sheet, with cards that have no price.</summary>
public sealed class ObjectBasePostWithGiftTooltipView(IZephObject view)
    : ObjectBaseCropsTooltipView(view, static card => new ObjectBasePostWithGiftTooltipItemView(card));
