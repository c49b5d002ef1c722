/*
 * Draws one gift that can be sent to clan members, with its locks, its count and its send button.
 * setup stores the item, and onRefresh hands it to draw, which takes the lock and count states
 * from a FreeGiftFace. The active flags of the small icons do double duty: draw sets them, and a
 * click on the row passes them on to say which actions the popup offers.
 */
using engine.core.managers.gift;
using larkmoor.businesslogic.gifts.models;

namespace larkmoor.businesslogic.unions.views.icons;

/// <summary>Something that one can give to members of the clan today.</summary>
public sealed class UnionAssistanceGiftsListItemIcon : GameItemIconBase
{
    private const float TOOLTIP_DELAY = 1;

    [Element] private readonly PictureSlot GiftItemImageAnchor = null!;
    [Element] private readonly ITextFieldZephObject GiftItemNameText = null!;
    [Element] private readonly ITextFieldZephObject ItemCountText = null!;
    [Element] private readonly IZephObject GiftLockedIcon = null!;
    [Element] private readonly IZephObject WishListAdditionalButtonIcon = null!;
    [Element] private readonly IZephObject GiftAdditionalButtonIcon = null!;
    [Element] private readonly IZephObject HelpAdditionalButtonIcon = null!;
    [Element] private readonly IZephObject SocialAdditionalButtonIcon = null!;
    [Element] private readonly IZephObject PlaySomeDaysLockContainer = null!;
    [Element("PlaySomeDaysLockContainer/PlaySomeDaysLockText")] private readonly ITextFieldZephObject PlaySomeDaysLockText = null!;
    [Element] private readonly IZephObject ReachLevelLockContainer = null!;
    [Element("ReachLevelLockContainer/ReachLevelLockText")] private readonly ITextFieldZephObject ReachLevelLockText = null!;
    [Element] private readonly ITextFieldZephObject LevelText = null!;
    [Element] private readonly IZephObject GiveButton = null!;

    public UnionAssistanceGiftsListItemData? data { get; private set; }

    /// <summary>
    /// Null as long as the row has no item or the item has no meta.
    /// </summary>
    public override int? itemID => data?.itemMeta?.id;
    protected override PictureSlot picture => GiftItemImageAnchor;

    private static GiftManager gifts => GameContext.gameManager.giftManager;

    protected override void initResourcesIcon()
    {
        // The text is asked for when the tooltip is needed, so it follows the item now in the row.
        // data may still be null then, hence the null-conditional access.
        setTooltip(GiftItemImageAnchor.view, () => FreeGiftFace.tell(data?.itemMeta), TOOLTIP_DELAY, align: Align.LowerLeft);
        ButtonHelper.setupButton(GiveButton, () =>
        {
            // Set before the window is opened, so that the window finds the flag already in place.
            gifts.shouldShowUnionPlayers = true;
            gifts.openSendGiftFreeWindow(data!.itemMeta, null, true);
        }, GameContext.text["btnCompliment"]);
    }

    public override void setup(object? data)
    {
        this.data = data as UnionAssistanceGiftsListItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // An entry without itemMeta is not drawn and keeps its earlier look, but the base refresh
        // still runs.
        if (data is { itemMeta: { } item } gift)
            draw(gift, item);
        base.onRefresh();
    }

    private void draw(UnionAssistanceGiftsListItemData gift, ItemMeta item)
    {
        // Grey look, locks, notice, count and the right to send all come from this one object, so
        // they cannot contradict each other within a refresh.
        var face = new FreeGiftFace(item, gift.maxQuantity);
        GiftItemImageAnchor.show(item);
        GiftItemImageAnchor.grey = face.isGrey;
        GiftItemNameText.text = item.description ?? "";
        // Both are off for each gift drawn here, so onMouseClick passes false for help and gift,
        // and only wish and post can be offered.
        GiftAdditionalButtonIcon.active = HelpAdditionalButtonIcon.active = false;
        // Without withButtons the wish icon, the social icon and the give button are all off,
        // whatever the item itself would allow.
        WishListAdditionalButtonIcon.active = gift.withButtons && WishHelpPostGiftControl.getStatusWishButtonVisibility(item);
        SocialAdditionalButtonIcon.active = gift.withButtons && WishHelpPostGiftControl.getStatusSocialButtonVisibility(item);
        ReachLevelLockContainer.active = face.needsLevel;
        ReachLevelLockText.text = StringHelper.TryFormat(GameContext.text["UIlevelAccessTitle"], "").Trim();
        LevelText.text = $"{item.freeGiftLevel}";
        (PlaySomeDaysLockContainer.active, PlaySomeDaysLockText.text) = (face.notice != null, face.notice ?? "");
        GiftLockedIcon.active = face.isLocked;
        (ItemCountText.active, ItemCountText.text) = (face.count != null, face.count ?? "");
        // Sending needs both a row that has buttons and a gift that can be sent now.
        GiveButton.active = gift.withButtons && face.canSend;
    }

    /// <summary>
    /// Reads the icons' active flags instead of working the conditions out again, so the popup
    /// matches what draw last showed. A change to those icons is thus also a change to the popup.
    /// </summary>
    protected override void onMouseClick(IZephObject element, float x, float y) => WishHelpPostGiftControl.Create(
        data!.itemMeta, data.iconBundleUrl(), element.getWorldPosition(), help: HelpAdditionalButtonIcon.active, post: SocialAdditionalButtonIcon.active,
        wish: WishListAdditionalButtonIcon.active, gift: GiftAdditionalButtonIcon.active);
}
