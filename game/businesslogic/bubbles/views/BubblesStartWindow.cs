/*
 * Stands before a game either as a start dialog or as an offer of something the player lacks,
 * priced in premium currency. Which of the two it is depends on item alone, which is read from the
 * parameters at each showing and cleared by buy once there are lives enough. A refresh then turns
 * the offer into the start dialog. Starting a game or buying a help closes through closeAnswered;
 * any other way of closing also closes the yard, unless a game is being played.
 */
using larkmoor.businesslogic.bubbles.controllers;

namespace larkmoor.businesslogic.bubbles.views;

/// <summary>Before a game: it costs a life. Whoever lacks one, or a help, can buy it here.</summary>
public class BubblesStartWindow : UIWindow
{
    /// <summary>
    /// The shown price and the check before buying use the same command, so they must change
    /// together.
    /// </summary>
    private const string PRICE = Command.CREATE;

    /// <summary>How far the picture moves down, and how large it is, while nothing is said about it.</summary>
    private const float ALONE = -48, LARGE = 1.5f;

    [Element("TitulText")] private readonly ITextFieldZephObject _titulText = null!;
    [Element("IconBack")] private readonly IZephObject _iconBack = null!;
    [Element("IconBack/ItemIcon")] private readonly PictureSlot _itemIcon = null!;
    [Element("IconBack/ItemLabel")] private readonly IZephObject _itemLabel = null!;
    [Element("IconBack/ItemLabel/ItemCountText")] private readonly ITextFieldZephObject _itemCountText = null!;
    [Element("ItemName")] private readonly ITextFieldZephObject _itemName = null!;
    [Element("ItemDescription")] private readonly ITextFieldZephObject _itemDescription = null!;
    [Element("GreenButton")] private readonly IZephObject _greenButton = null!;
    [Element("BlueButton")] private readonly PriceLabel _blueButton = null!;
    [Element("CloseButton")] private readonly IZephObject _closeButton = null!;

    /// <summary>
    /// The height from the layout. Each refresh counts from it, so the shift of the picture doesn't
    /// add up over several refreshes.
    /// </summary>
    private float _iconHeight;
    /// <summary>
    /// True once the player has started or bought a help; onWindowClosing then leaves the yard
    /// open.
    /// </summary>
    private bool _isAnswered;

    protected static BubblesGameManager game => BubblesGameManager.instance;

    /// <summary>What is offered; none when a game can begin.</summary>
    protected ItemMeta? item { get; private set; }

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _iconHeight = _iconBack.y;
        ButtonHelper.setupButton(_greenButton, start, GameContext.text["startText"]);
        ButtonHelper.setupButton(_closeButton, closeWindowHandler);
        ButtonHelper.setupButton(_blueButton.view, buy);
        screenFrame.dress();
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        // A missing parameter, or one of another type, gives null, and that means the start
        // dialog.
        item = parameters?.GetValueOrDefault("itemMeta") as ItemMeta;
        _isAnswered = false;
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        if (game.isDailyRefreshState)
            closeWindow(); // the yard closes with the day, and in the new one all is back
        bool isOffer = item != null;
        // With nothing on offer the life is shown, as that is what a game costs.
        var shown = item ?? ObjectManager.getMetaByName(LarkmoorResourceNames.MINI_GAME_BUBBLE_LIVE)!;
        _greenButton.active = _itemLabel.active = !isOffer;
        _itemName.active = _itemDescription.active = isOffer;
        // With a layout height of 200 the picture stands at 152 and one and a half times as large
        // in the start dialog, and at 200 in its plain size beside an offer.
        _iconBack.y = _iconHeight + (isOffer ? 0 : ALONE);
        _iconBack.scaleX = _iconBack.scaleY = isOffer ? 1 : LARGE;
        _titulText.text = isOffer ? StringHelper.TryFormat(GameContext.text["notEnoughRes"], GameContext.text["craftResError"]) : GameContext.text["startBubbleGame"];
        _itemName.text = shown.description ?? "";
        _itemDescription.setWrapAndFitText(shown.descriptionText ?? "");
        // Seen only in the start dialog, because the label around it is hidden for an offer.
        _itemCountText.text = "-1";
        _itemIcon.show(shown);
        string about = new GameItemIconBaseDataEntity(shown).about;
        setTooltip(_itemIcon.view, isOffer ? about : $"{about}\n{GameContext.text["BubblesGiveLivesText"]}", Align.UpperLeft);
        showPrice(isOffer);
    }

    /// <summary>
    /// A subclass can show its prices differently here; the overload below takes the label to fill,
    /// so it serves other buttons too.
    /// </summary>
    protected virtual void showPrice(bool isOffer) => showPrice(_blueButton, isOffer);

    protected void showPrice(PriceLabel button, bool isShown)
    {
        button.active = isShown;
        // The cost is worked out from item, which is null when there is no offer, so it is asked
        // for only when the price is shown.
        if (isShown)
            button.show(ObjectManager.getMetaByName(ResourceNames.PREMIUM_CURRENCY), GameContext.gameShopUtils.getPremiumCurrencyCost(item, PRICE));
    }

    private void start()
    {
        game.startGame();
        closeAnswered();
    }

    protected void buy()
    {
        // The item is held in a local, since the field may be cleared below while its name is
        // still needed.
        if (item is not { } bought)
            return;
        if (GameContext.gameShopUtils.isEnoughToBuy(bought, PRICE, true))
            GameContext.gameShopUtils.buyPseudoItem(bought, 1);
        // Clearing the item makes the refresh below show the start dialog. While lives are still
        // lacking, the offer of a life stays.
        if (game.isEnoughLivesToPlay)
            item = null;
        if (bought.itemName == LarkmoorResourceNames.MINI_GAME_BUBBLE_LIVE)
            refreshWindow();
        else
            onHelpBought();
    }

    protected virtual void onHelpBought() => closeAnswered();

    protected void closeAnswered()
    {
        _isAnswered = true;
        closeWindow();
    }

    /// <summary>Who doesn't want to play has nothing to do in the yard.</summary>
    protected override void onWindowClosing()
    {
        base.onWindowClosing();
        // Both tests are needed: an answered window leaves the yard open for what follows, and a
        // running game must not be ended by closing this one.
        if (!_isAnswered && !game.isPlayState)
            GameContext.windowsManager.getOpenedWindowInstance(BubblesGameManager.BUBBLES_WINDOW_NAME)?.closeWindow();
    }
}
