/*
 * Draws one thing of a collection with its picture, name and owned amount, and answers a tap on
 * it. onRefresh redraws the cell from data, and onMouseClick passes the tap to itemsClick, which
 * hands the item to WishHelpPostGiftControl. Both need a non-empty entry with meta and otherwise
 * leave that part out.
 */
namespace larkmoor.businesslogic.collections.views.icons;

/// <summary>One thing of a collection. A tap lets the player wish for it or give it away.</summary>
public sealed class CollectionsItemsIcon : GameItemIconBase
{
    private const float PICTURE_SIZE = 100;
    private const float MISSING_ALPHA = 0.5f;

    [Element] private readonly IZephObject ImageAnchor = null!;
    [Element("collection_brown_paper_bg")] private readonly IZephObject CollectionBrownPaperBg = null!;
    [Element] private readonly ITextFieldZephObject TextItemName = null!;
    [Element("storage_red_icon")] private readonly IZephObject StorageRedIcon = null!;
    [Element("storage_white_icon")] private readonly IZephObject StorageWhiteIcon = null!;
    [Element("storage_red_icon_text")] private readonly ITextFieldZephObject StorageRedIconText = null!;
    [Element("storage_white_icon_text")] private readonly ITextFieldZephObject StorageWhiteIconText = null!;

    public override IZephObject imageHolder => ImageAnchor;
    public override IZephObject onMouseOverObject => ImageAnchor;
    public StorageItemData? data => IconDataEntity as StorageItemData;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        // Written once, since the red icon shows only for amounts below 1.
        StorageRedIconText.text = "0";
    }

    public override void onRefresh()
    {
        CollectionBrownPaperBg.active = data is { isEmpty: false };
        // Set back first, so that a cell that showed a missing thing does not stay half clear once
        // its entry is empty.
        ImageAnchor.alpha = 1;
        if (data is { isEmpty: false, itemMeta: { } item } shown)
        {
            // An amount of 0 gives the red icon and alpha 0.5; an amount of 3 gives the white
            // icon, the text "3" and full alpha.
            bool isMissing = shown.quantity < 1;
            (StorageRedIcon.active, StorageWhiteIcon.active) = (isMissing, !isMissing);
            ImageAnchor.alpha = isMissing ? MISSING_ALPHA : 1;
            StorageWhiteIconText.text = $"{shown.quantity}";
            TextItemName.text = item.description ?? "";
            setTooltip(ImageAnchor, item.about, 1, align: Align.LowerLeft);
            loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), PICTURE_SIZE, PICTURE_SIZE);
        }
        base.onRefresh();
    }

    protected override void onMouseClick(IZephObject element, float x, float y) => itemsClick();

    public void itemsClick()
    {
        if (data is { isEmpty: false, itemMeta: { } item } tapped)
        {
            // The last argument tells whether the player owns at least one: false for 0, true from
            // 1 on.
            WishHelpPostGiftControl.Create(
                item, ResourcePaths.getItemBundleSpecificUrl(item.iconName), CollectionBrownPaperBg.getWorldPosition(), false, true, true, tapped.quantity >= 1);
        }
    }
}
