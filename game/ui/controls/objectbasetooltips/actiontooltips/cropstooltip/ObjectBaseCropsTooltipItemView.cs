/*
 * Adds price and growing time to the round button, filled in at the end of the base class's
 * setItemInfo; labels that the layout lacks are skipped.
 */
using engine.core.ui.controls.objectbasetooltips.actiontooltips;

namespace larkmoor.ui.controls.objectbasetooltips.actiontooltips.cropstooltip;

/// <summary>A card with what a crop costs, and how long it grows: who sows for the way home wants to know both.</summary>
public class ObjectBaseCropsTooltipItemView(IZephObject button) : ObjectBaseActionTooltipItemView(button)
{
    private readonly ITextFieldZephObject? _costLabel = button.findChildByName("CostLabel") as ITextFieldZephObject;
    private readonly ITextFieldZephObject? _timeLabel = button.findChildByName("TimeLabel") as ITextFieldZephObject;

    protected IZephObject? _costPanel { get; } = button.findChildByName("CostPanel");

    protected override void onSetupItemInfo(ObjectBaseActionTooltipItemInfo itemInfo)
    {
        if (itemInfo is not ObjectBaseCropsTooltipItemInfo crop)
            return;
        // A crop that costs nothing shows no price panel.
        _costPanel?.active = crop.cost > 0;
        _costLabel?.text = NumberHelper.formatToShortForm(crop.cost);
        // A cycleTime of 90000 is formatted as 90 seconds. What isn't a seed gets an empty text,
        // since the card may have shown a seed before.
        _timeLabel?.text = ObjectManager.getMetaById(crop.cropId) is { isSeed: true } seed
            ? Date.getFormattedTimeTickString(seed.cycleTime / 1000, DateFormattedTimeType.WITHOUT_SEC_IF_MORE_MIN).Trim()
            : "";
    }
}
