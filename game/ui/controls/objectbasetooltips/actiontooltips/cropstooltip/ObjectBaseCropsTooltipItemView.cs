using engine.core.ui.controls.objectbasetooltips.actiontooltips;

namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips.cropstooltip;

/// <summary>A card with what a crop costs.</summary>
public class ObjectBaseCropsTooltipItemView(IZephObject button) : ObjectBaseActionTooltipItemView(button)
{
    private readonly ITextFieldZephObject? _costLabel = button.findChildByName("CostLabel") as ITextFieldZephObject;

    protected IZephObject? _costPanel { get; } = button.findChildByName("CostPanel");

    protected override void onSetupItemInfo(ObjectBaseActionTooltipItemInfo itemInfo)
    {
        if (itemInfo is not ObjectBaseCropsTooltipItemInfo crop)
            return;
        _costPanel?.active = crop.cost > 0;
        _costLabel?.text = NumberHelper.formatToShortForm(crop.cost);
    }
}
