/*
 * Sends a chosen quantity of one barn item to a friend and offers to buy what the barn lacks. The
 * plus and minus buttons change sendQuantity, and updateItemMailsUI derives stock, price, mail
 * cost and progress from it. A click on a friend's icon calls onSendGift, which checks the
 * quantity, hands the parcel to the gift manager and sets the quantity back to 0. Stock and mail
 * counts are not kept here but read from their managers, so a refresh is enough to show a purchase
 * or a sending.
 */
using larkmoor.businesslogic.gifts.controllers;
using larkmoor.businesslogic.gifts.views.icons;

namespace larkmoor.businesslogic.gifts.views;

/// <summary>Something out of the barn goes to a friend, as much of it as the post still carries today.</summary>
public sealed class GiftSendWindow : SendingWindow
{
    private const float PROGRESS_MOVIE_MIN_WIDTH_MULT = 0.2f;
    private const float PROGRESS_MOVIE_MAX_WIDTH = 242;
    private const float TOOLTIP_DELAY = 0.3f;

    [Element("gift_name_text")] private readonly ITextFieldZephObject giftedItemName = null!;
    [Element("product_container_icon_bg")] private readonly PictureSlot giftedItemAnchor = null!;
    [Element("remove_guantity_button")] private readonly IZephObject giftDecreaseQuantityButton = null!;
    [Element("add_quantity_button")] private readonly IZephObject giftIncreaseQuantityButton = null!;
    [Element("storage_white_icon")] private readonly IZephObject storageWhiteIcon = null!;
    [Element("available_quantity_text")] private readonly ITextFieldZephObject availableQuantityText = null!;
    [Element("storage_red_icon")] private readonly IZephObject storageRedIcon = null!;
    [Element("zero_quantity_text")] private readonly ITextFieldZephObject zeroQuantityText = null!;
    [Element("sending_quantity_text")] private readonly ITextFieldZephObject sendingQuantityText = null!;
    [Element("worth_send_text")] private readonly ITextFieldZephObject worthText = null!;
    [Element("worth_send_count")] private readonly ITextFieldZephObject worthSendCountText = null!;
    [Element("premium_button", names = "ImageAnchor=currency_anchor TextButton=currency_quantity_text")] private readonly PriceLabel _price = null!;
    [Element("hud_white_paper_indicator_bg")] private readonly IZephObject progressBarBack = null!;
    [Element("brown_parcel_indicator")] private readonly IZephObject progressBarFiller = null!;
    [Element("sent_count_text")] private readonly ITextFieldZephObject progressBarText = null!;

    private ItemMeta giftedItem = null!;
    private int sendQuantity;

    private static LarkmoorGiftManager gifts => LarkmoorGiftManager.instance;
    private static GameShopUtils shop => GameContext.gameShopUtils;

    private long stored => GameContext.gameManager.storageManager.getItemQuantity(giftedItem.id);
    /// <summary>
    /// What the barn is short of: with 3 stored and 5 to send it is 2, with 10 stored it is 0.
    /// </summary>
    private long purchaseQuantity => Math.Max(0, sendQuantity - stored);
    /// <summary>
    /// Only the missing pieces are paid for: 2 missing at a cost of 4 each make 8.
    /// </summary>
    private long purchasePrice => purchaseQuantity * shop.getPremiumCurrencyCost(giftedItem, Command.CREATE);

    protected override void initWindowResources()
    {
        // This creates friendsPanel, which showFriends and searchUser use on opening, so it has to
        // run before the window is shown.
        makeFriendsPanel("uiSendMailWindowTitle", typeof(GiftSendFriendIcon), 3);
        worthText.text = StringHelper.TryFormat(GameContext.text["uiItemMailCost"], "").Trim();
        zeroQuantityText.text = "0";
        ButtonHelper.setupButton(giftIncreaseQuantityButton, () => change(1));
        ButtonHelper.setupButton(giftDecreaseQuantityButton, () => change(-1));
        ButtonHelper.setupButton(_price.view, onBuyClickHandler);
        setTooltip(giftedItemAnchor.view, tell, Align.UpperLeft, delayBeforeShow: TOOLTIP_DELAY);
        setTooltip(progressBarBack, () => $"{GameContext.text["uiSendMailProgress"]} {gifts.currentMailCount}/{gifts.maxMailsCount}", Align.UpperLeft, delayBeforeShow: TOOLTIP_DELAY);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // Without a gift in the parameters the one from the last opening stays. The first opening
        // must bring one, since the lines below read it.
        giftedItem = parameters?.GetValueOrDefault("giftedItem") as ItemMeta ?? giftedItem;
        showFriends(getFriends(), giftedItem);
        searchUser();
        giftedItemName.text = giftedItem.description ?? "";
        giftedItemAnchor.show(giftedItem);
        // This draws nothing itself; the new count appears when updateItemMailsUI next runs, as it
        // does in onRefreshWindow.
        sendQuantity = 0;
    }

    private string tell() => $"{giftedItem.description}{(giftedItem.showContentTooltip ? getTooltipContent() : "")}\n{giftedItem.descriptionText}";

    /// <summary>What is in it.</summary>
    private string getTooltipContent()
    {
        // Contents with a required quantity of 0 are left out, and an item without requirements
        // gives an empty list, so the tooltip then has no heading for its contents.
        var content = shop.getResourceRequirements(giftedItem, Command.CREATE)?.rewards.Where(reward => reward.requiredQuantity > 0)
            .Select(reward => $"\n{LanguageHelper.getObjectsPluralFormWithQuantity(reward.meta!, (long)reward.requiredQuantity)}").ToList() ?? [];
        return content.Count == 0 ? "" : $"\n{GameContext.text["uiShopContentTooltip"]} {string.Concat(content)}";
    }

    protected override void onRefreshWindow()
    {
        showFriends(getFriends(), giftedItem);
        updateItemMailsUI();
        base.onRefreshWindow();
    }

    public void updateItemMailsUI()
    {
        // The purchase button needs a shortage, a price above 0 and an item the shop sells. The
        // price label is filled only then, so while hidden it may hold an old price.
        bool canBuy = purchaseQuantity > 0 && purchasePrice > 0 && shop.isShoppableItem(giftedItem);
        _price.active = canBuy;
        if (canBuy)
            _price.show(ObjectManager.getMetaByName("gold"), purchasePrice);
        (storageWhiteIcon.active, storageRedIcon.active) = (stored > 0, stored < 1);
        availableQuantityText.text = NumberHelper.formatToShortForm(stored);
        sendingQuantityText.text = $"x{sendQuantity}";
        worthSendCountText.text = gifts.itemMailCost(giftedItem, sendQuantity).ToString(CultureInfo.InvariantCulture);
        progressBarText.text = $"{gifts.currentMailCount}/{gifts.maxMailsCount}";
        windowDescriptionText.text = $"{GameContext.text["uiCostMailTitle"]} {gifts.maxMailsCount}";
        // The cast makes this a floating-point division. The share is kept between 0.2 and 1: 5 of
        // 50 mails would be 0.1 but is drawn as 0.2 * 242 = 48.4 wide, 25 of 50 as 121, and more
        // than the maximum still as 242.
        progressBarFiller.width = PROGRESS_MOVIE_MAX_WIDTH * Math.Clamp((float)gifts.currentMailCount / gifts.maxMailsCount, PROGRESS_MOVIE_MIN_WIDTH_MULT, 1);
    }

    private void change(int by)
    {
        // It stops at 0 but has no upper limit here. Going beyond the stock is how the player gets
        // the purchase button, and onSendGift checks the quantity before anything leaves.
        sendQuantity = Math.Max(0, sendQuantity + by);
        updateItemMailsUI();
    }

    private void onBuyClickHandler()
    {
        if (shop.isShoppableItem(giftedItem))
            shop.buyPseudoItem(giftedItem, purchaseQuantity);
    }

    /// <returns>Whether it is on its way.</returns>
    public bool onSendGift(GiftSendFriendIcon icon)
    {
        // obstacleOf gives the key of a text that says what is in the way, or null when the parcel
        // may go. On a refusal the quantity stays, so the player can correct it.
        if (LarkmoorGiftManager.obstacleOf(giftedItem, sendQuantity, gifts.isEnoughMailValue) is { } reason)
        {
            GameContext.uiContext.showSingleNotification(GameContext.text[reason]);
            return false;
        }
        // The flight from the item's picture to the friend's icon is set before the sending, and
        // the quantity is cleared only after it has been handed over. The icon must belong to a
        // friend, not to the invitation.
        gifts.setFlight(giftedItemAnchor.view, icon.doneIcon, 75, 52);
        gifts.sendGiftFromBarn(giftedItem, icon.playerFriend!, sendQuantity);
        sendQuantity = 0;
        updateItemMailsUI();
        return true;
    }
}
