/*
 * Shows one free gift with its name, conditions, count and a button that opens the sending window.
 * setup stores the data and onRefresh hands it to draw, where FreeGiftFace decides what is locked,
 * grey, counted or ready to send. The marks set on the picture in that pass are read again by
 * itemsClick, so they decide both what is shown and what a click on the icon does.
 * GiftSendFreeWindowIcon builds on this by clearing the button and the marks after each refresh.
 */
using engine.core.managers.gift;
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.gifts.models;

namespace larkmoor.businesslogic.gifts.views.icons;

/// <summary>A free gift with what it takes to send it.</summary>
public class GiftFreeWindowIcon : GameItemIconBase
{
    private const float TOOLTIP_DELAY = 1;
    private const float PERSIAN_LANGUAGE_LEVEL_ICON_CORRECTION = 10;
    private const float PERSIAN_LANGUAGE_LEVEL_VALUE_CORRECTION = -10;

    [Element("", names = "ImageAnchor=anchor_image MarkWish=additional_button_list_icon MarkGift=additional_button_gift_icon "
        + "MarkHelp=additional_button_help_icon MarkPost=additional_button_social_icon")]
    protected readonly ItemCell _gift = null!;
    [Element("product_contain_icon_bg")] private readonly IZephObject giftsContainerBg = null!;
    [Element("red_lock_icon")] private readonly IZephObject redLockIcon = null!;
    [Element("product_name")] private readonly ITextFieldZephObject giftName = null!;
    [Element("blue_button")] protected readonly IZephObject sendGiftButton = null!;
    [Element("blue_button_text")] private readonly ITextFieldZephObject sendGiftButtonText = null!;
    [Element("store_level_paper_bg")] private readonly IZephObject giftConditionsPaperBg = null!;
    [Element("store_level_paper_bg_text")] private readonly ITextFieldZephObject giftConditionsText = null!;
    [Element("level_star_icon_store")] private readonly IZephObject levelStarIcon = null!;
    [Element("level_count_text")] private readonly ITextFieldZephObject levelCountText = null!;
    [Element("level_text")] private readonly ITextFieldZephObject levelText = null!;
    [Element("item_count_text")] private readonly ITextFieldZephObject itemCountText = null!;

    public GiftItemData? giftItem { get; private set; }

    public override int? itemID => giftItem?.itemMeta?.id;
    protected override PictureSlot picture => _gift.picture;

    private static LarkmoorGiftManager gifts => LarkmoorGiftManager.instance;

    protected override void initResourcesIcon()
    {
        sendGiftButtonText.text = GameContext.text["btnCompliment"];
        // The number has its own field, so the template is filled with an empty string and
        // trimmed: "Level {0}" would give just "Level".
        levelText.text = StringHelper.TryFormat(GameContext.text["UIlevelAccessTitle"], "").Trim();
        _gift.tooltip = null;
        ButtonHelper.setupButton(sendGiftButton, () =>
        {
            gifts.openSendGiftFreeWindow(giftItem!.itemMeta, giftItem.userToDeliver, gifts.shouldShowUnionPlayers);
            parentWindow?.closeWindow(); // the other one may stand behind it
        });
        setTooltip(_gift.picture.view, () => FreeGiftFace.tell(giftItem?.itemMeta), TOOLTIP_DELAY, align: Align.LowerLeft);
        // Persian is read from the right, so the star and the word trade places. The right side of
        // the tuple is worked out in full before either x is set. With the star at 100, 20 wide,
        // and the word at 130, the word goes to 100 - 20 - 10 = 70 and the star to 130 - 20 + 10 =
        // 120. A second run would start from the moved places, so this belongs in the one-time
        // setup.
        if (!GameContext.text.isPersianLanguage)
            return;
        (levelText.x, levelStarIcon.x) = (
            levelStarIcon.x - levelStarIcon.width + PERSIAN_LANGUAGE_LEVEL_VALUE_CORRECTION, levelText.x - levelStarIcon.width + PERSIAN_LANGUAGE_LEVEL_ICON_CORRECTION);
    }

    public override void setup(object? data)
    {
        // Data of another type becomes null, and then onRefresh draws nothing. The field is set
        // before base.setup, so whatever the base does there already meets the new gift.
        giftItem = data as GiftItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        if (giftItem?.itemMeta is { } item)
            draw(giftItem, item);
        base.onRefresh();
    }

    private void draw(GiftItemData data, ItemMeta item)
    {
        var face = new FreeGiftFace(item, data.maxQuantity);
        _gift.show(item);
        _gift.picture.grey = face.isGrey;
        // Of the marks possible for the item only Wish and Post are let through. None also
        // switches off the click, since itemsClick looks at this value.
        _gift.mark = data.withButtons ? ItemCell.possible(item) & (ItemCell.Mark.Wish | ItemCell.Mark.Post) : ItemCell.Mark.None;
        giftName.text = item.description ?? "";
        redLockIcon.active = face.isLocked;
        levelStarIcon.active = levelText.active = face.needsLevel;
        levelCountText.text = $"{item.freeGiftLevel}";
        giftConditionsPaperBg.active = face.isGrey;
        (giftConditionsText.active, giftConditionsText.text) = (face.notice != null, face.notice ?? "");
        (itemCountText.active, itemCountText.text) = (face.count != null, face.count ?? "");
        sendGiftButton.active = data.withButtons && face.canSend;
    }

    protected override void onMouseClick(IZephObject element, float x, float y) => itemsClick();

    public void itemsClick()
    {
        // It relies on the marks from the last draw. The control's gift option follows the Post
        // mark, while its own post and help options stay off.
        if (giftItem is { } data && _gift.mark != ItemCell.Mark.None)
        {
            WishHelpPostGiftControl.Create(
                data.itemMeta, data.iconBundleUrl(), giftsContainerBg.getWorldPosition(), help: false, post: false,
                wish: _gift.mark.HasFlag(ItemCell.Mark.Wish), gift: _gift.mark.HasFlag(ItemCell.Mark.Post));
        }
    }
}
