/*
 * Shows one good of a ship's order with the barn's stock against the required amount, and opens
 * the help control while the good is missing. onRefresh draws the numbers and lets
 * WishHelpPostGiftControl decide which buttons are visible. The buttons and a click on the icon
 * share onMouseClick, so they all lead to the same control.
 */
using larkmoor.businesslogic.shipment.models;

namespace larkmoor.businesslogic.shipment.views.icons;

/// <summary>A good that a ship asks for, and how many lie in the barn. While some are missing, a tap tells what can be done about it.</summary>
public sealed class ShipmentOrderItemIcon : GameItemIconBase
{
    public const string RED_TEXT_COLOR = "#E11F0B";
    public const string GREEN_TEXT_COLOR = "#6B9800";

    private const float PICTURE_SIZE = 75;

    [Element] private readonly IZephObject ImageAnchor = null!;
    [Element] private readonly ITextFieldZephObject TextItem = null!;
    [Element] private readonly ITextFieldZephObject TextQurrentQuantity = null!;
    [Element] private readonly ITextFieldZephObject TextRequiredQuantity = null!;
    [Element] private readonly IZephObject HelpItem = null!;
    [Element] private readonly IZephObject HelpCompleteItem = null!;
    [Element] private readonly IZephObject ButtonGift = null!;
    [Element] private readonly IZephObject ButtonHelp = null!;
    [Element] private readonly IZephObject ButtonWish = null!;
    [Element] private readonly IZephObject ButtonSocial = null!;

    public override string resourceClass => "ShipmentOrderWindowIcon";
    public override IZephObject imageHolder => ImageAnchor;
    public override IZephObject onMouseOverObject => ImageAnchor;
    /// <summary>
    /// Null when the icon has no order data or the data has no part; both the refresh and the click
    /// then do nothing of their own.
    /// </summary>
    private ShipmentOrderPartItem? part => (IconDataEntity as ShipmentOrderData)?.OrderItem;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        foreach (var button in (IZephObject[])[ButtonHelp, ButtonWish, ButtonGift, ButtonSocial])
            ButtonHelper.setupSilentButton(button, onMouseClick);
    }

    public override void onRefresh()
    {
        if (part is { itemMeta: { } item } asked)
        {
            loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), PICTURE_SIZE, PICTURE_SIZE);
            // The visibility checks receive the good while it is missing and null once the barn
            // has enough, so one value serves all three buttons.
            var missing = asked.isEnoughAtBarn ? null : item;
            ButtonHelp.active = WishHelpPostGiftControl.getStatusHelpButtonVisibility(missing);
            ButtonWish.active = WishHelpPostGiftControl.getStatusWishButtonVisibility(missing);
            ButtonSocial.active = WishHelpPostGiftControl.getStatusSocialButtonVisibility(missing);
            TextItem.text = item.description ?? "";
            // With 3 in the barn and 5 required the two fields read "3" and "/5", the first one in
            // red; at 5 it turns green.
            TextQurrentQuantity.text = NumberHelper.formatToShortForm(asked.barnCount);
            TextRequiredQuantity.text = "/" + NumberHelper.formatToShortForm(asked.requiredQuantity);
            TextQurrentQuantity.color = asked.isEnoughAtBarn ? GREEN_TEXT_COLOR : RED_TEXT_COLOR;
            // These three stay hidden whatever the stock is.
            HelpItem.active = HelpCompleteItem.active = ButtonGift.active = false;
            setTooltip(ImageAnchor, item.about, align: Align.LowerLeft);
        }
        base.onRefresh();
    }

    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        // Tested again at the tap, because the stock may have grown since the buttons were drawn;
        // a good that is no longer missing opens nothing. The element and the coordinates play no
        // part, as the control is placed by the picture.
        if (part is { isEnoughAtBarn: false, itemMeta: { } item })
            WishHelpPostGiftControl.Create(item, ResourcePaths.getItemBundleSpecificUrl(item.iconName), ImageAnchor.getWorldPosition(), gift: false);
    }
}
