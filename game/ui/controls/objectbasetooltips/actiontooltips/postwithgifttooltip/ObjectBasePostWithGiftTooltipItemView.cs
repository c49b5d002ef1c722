using engine.core.ui.controls.objectbasetooltips.actiontooltips;
using larkmoor.ui.controls.objectbasetooltips.actiontooltips.cropstooltip;

namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips.postwithgifttooltip;

/// <summary>What is sent is the player's already, so it has no price.</summary>
public sealed class ObjectBasePostWithGiftTooltipItemView(IZephObject button) : ObjectBaseCropsTooltipItemView(button)
{
    protected override void onSetupItemInfo(ObjectBaseActionTooltipItemInfo itemInfo)
    {
        base.onSetupItemInfo(itemInfo);
        _costPanel?.active = false;
    }
}
