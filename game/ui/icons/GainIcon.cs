/*
 * Fills an icon from the item and quantity that a subclass gives through gain. A refresh hides the
 * view when there is no item; otherwise it loads the picture, attaches the hint and writes the
 * quantity, and in both cases the base refresh follows. The hint is chosen by the player's
 * progress at that moment.
 */
namespace larkmoor.ui.icons;

/// <summary>Something that the player gets for what he does. What he can't use yet says what it waits for.</summary>
public abstract class GainIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 50;

    [Element] private readonly ITextFieldZephObject TextQuantity = null!;
    [Element] private readonly IZephObject Image = null!;

    protected abstract (ItemMeta? item, long quantity) gain { get; }

    /// <summary>Seconds that the pointer has to rest.</summary>
    protected virtual float hintDelay => 0;

    public override IZephObject imageHolder => Image;
    public override int? itemID => gain.item?.id;
    private static IFarmFacts farm => FarmFacts.instance;

    public override void onRefresh()
    {
        var (item, quantity) = gain;
        view.active = item != null;
        if (item != null)
        {
            loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), PICTURE_SIZE, PICTURE_SIZE, notRemoveFromParentOnCache: true);
            setTooltip(Image, hint(item), hintDelay, align: Align.LowerLeft);
            // Only a positive quantity of anything but premium currency is shortened; premium
            // currency, zero and less are written out digit by digit.
            bool isShort = quantity > 0 && item.itemName != ResourceNames.PREMIUM_CURRENCY;
            TextQuantity.text = "+" + (isShort ? NumberHelper.formatToShortForm(quantity) : quantity.ToString(CultureInfo.InvariantCulture));
        }
        base.onRefresh();
    }

    private static string hint(ItemMeta item) =>
        $"{item.description}\n{(isTaskCompleted(item) && isLevelEnough(item) && isDialogCompleted(item) ? item.descriptionText : item.descriptionTextLocked)}";

    /// <summary>
    /// A requirement below 1 means that there is none, so the player's progress isn't asked for.
    /// </summary>
    private static bool isTaskCompleted(ItemMeta item) => item.requiredTask < 1 || farm.isQuestCompleted(item.requiredTask);
    private static bool isLevelEnough(ItemMeta item) => item.requiredLevel < 1 || farm.level >= item.requiredLevel;
    private static bool isDialogCompleted(ItemMeta item) => item.requiredDialog < 1 || GameContext.gameManager.dialogManager.isDialogCompleted(item.requiredDialog);
}
