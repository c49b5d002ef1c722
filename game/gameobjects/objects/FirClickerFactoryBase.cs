/*
 * Fits the common factory to the park's workshop: it opens its own window, pads the queue to a
 * full row and names its improve command from extraIntData. The icon bubble is switched off here.
 */
using engine.core.ui.controls.objectbasetooltips.statictooltips.iconstooltip;
using larkmoor.businesslogic.factory.models;

namespace larkmoor.gameobjects.objects;

/// <summary>The park's workshop, where decorations are made.</summary>
public class FirClickerFactoryBase(int typeId) : FactoryBase(typeId)
{
    public const int SLOT_COUNT = 10;

    public static readonly string[] IMPROVE_ACTIONS_POSTFIX = ["x3", "x4", "x5", "x6", "x7", "x8", "x9", "x10"];

    public override string openingWindowName => LarkmoorWindowProvider.FirFactoryWnd;
    /// <summary>
    /// A value of 0 gives the ending x3 and 7 gives x10; the clamp keeps anything outside that
    /// range at the nearer end.
    /// </summary>
    public override string currentImproveCommand => $"{IMPROVE_INDICATOR}{IMPROVE_ACTIONS_POSTFIX[Math.Clamp(extraIntData, 0, IMPROVE_ACTIONS_POSTFIX.Length - 1)]}";

    /// <summary>A whole row of places, whatever the player has.</summary>
    public override List<FactorySlotItem> factoryQueueItems
    {
        get
        {
            var row = base.factoryQueueItems;
            // Three items are followed by seven placeholders, and a row of ten or more stays as it
            // is.
            while (row.Count < SLOT_COUNT)
                row.Add(new FactorySlotItem(this, FactorySlotItem.PLACEHOLDER));
            return row;
        }
    }

    public List<ItemMeta?> firFactoryMaterialsData => [.. meta.materials.Select(name => ObjectManager.getMetaByName(name.asText()))];

    public override ObjectBaseTooltipIconsDescriptor? getTooltipIconsDescriptor(UserActionBase? userAction) => null;

    /// <summary>
    /// The usual action is passed on as a callback, so it runs only when offerSell calls it.
    /// </summary>
    public override void executeSmartAction(ParametersCollection? parameters = null) => offerSell(() => base.executeSmartAction(parameters));
}
