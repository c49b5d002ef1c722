/*
 * Shows one ingredient of a price as a picture and two numbers, what is owned and what is
 * required. The colour of the owned number tells whether it covers the required one. An entity
 * that isn't a RewardItemData, or has no meta, skips the drawing and goes straight to the base
 * refresh.
 */
namespace larkmoor.businesslogic.shipment.views.icons;

/// <summary>A part of what an exchange costs, and how much of it there is.</summary>
public class ExchangePriceSmallItemIcon : GameItemIconBase
{
    public const string ENOUGH_TEXT_COLOR = "#6ead00";
    public const string NOT_ENOUGH_TEXT_COLOR = "#ff0000";

    /// <summary>From here on numbers are written short.</summary>
    private const int LONG = 1000;

    [Element] private readonly IZephObject ImageAnchor = null!;
    [Element] private readonly ITextFieldZephObject TextCount = null!;
    [Element] private readonly ITextFieldZephObject TextRequired = null!;

    public virtual float imageWidth => 40;
    public virtual float imageHeight => 40;
    public override string resourceClass => "ExchangePriceSmallItemIcon";
    public override IZephObject imageHolder => ImageAnchor;
    private RewardItemData? price => IconDataEntity as RewardItemData;

    public override void onRefresh()
    {
        if (price is { itemMeta: { } item } asked)
        {
            // A required quantity may come with a minus sign, so only its size is compared: -5
            // asks for 5, and owning exactly 5 is enough.
            long owned = asked.currentQuantity, required = Math.Abs(asked.requiredQuantity);
            loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), imageWidth, imageHeight);
            (TextCount.text, TextRequired.text) = (number(owned), "/" + number(required));
            TextCount.color = owned < required ? NOT_ENOUGH_TEXT_COLOR : ENOUGH_TEXT_COLOR;
            setTooltip(ImageAnchor, item.about, align: Align.LowerLeft);
        }
        base.onRefresh();
    }

    /// <summary>
    /// 999 is written out in full, 1000 already goes through the short form.
    /// </summary>
    private static string number(long quantity) => quantity < LONG ? quantity.ToString(CultureInfo.InvariantCulture) : NumberHelper.formatToShortForm(quantity);
}
