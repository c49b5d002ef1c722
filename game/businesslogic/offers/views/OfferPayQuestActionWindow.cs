/*
 * Sells a quest for its price or for films, and shows what comes at once beside the main reward at
 * the quest's end. A refresh runs showGoods and then showButtons, which looks up the price in
 * films and keeps it in _films. That field decides whether the film button is there, what it says
 * and, in watchOrTake, what a press does. Texts and pictures belong to the offer and are set in
 * initBeforeShow.
 */
using engine.core.managers.payments;
using larkmoor.businesslogic.offers.models;
using larkmoor.businesslogic.offers.views.icons;
using larkmoor.businesslogic.shop.models;
using larkmoor.ui.controls;

namespace larkmoor.businesslogic.offers.views;

/// <summary>Opens a quest that one buys: what comes at once, and what waits at its end.</summary>
[ElementNames("OldPrice=FullCurrencyPanel")]
public sealed class OfferPayQuestActionWindow : OfferWindow
{
    private const string TICKET = "pay_quest";
    private const float BACK_ILLUSTRATION_WIDTH = 914;
    private const float BACK_ILLUSTRATION_HEIGHT = 638;
    private const float CHARACTER_IMAGE_WIDTH = 290;
    private const float CHARACTER_IMAGE_HEIGHT = 628;

    /// <summary>Between the middles of two buttons, the larger one has this part of its width.</summary>
    private const float APART = 1.9f;

    /// <summary>It is only shown here; the quest gives it.</summary>
    private const int SHOWN_ONLY = 0;

    [Element] private readonly IZephObject IllustrationAnchor = null!;
    [Element] private readonly IZephObject TaskCharacterAnchor = null!;
    [Element("window_frame/TopLeftBackground")] private readonly IZephObject _topLeft = null!;
    [Element("window_frame/TopRightBackground")] private readonly IZephObject _topRight = null!;
    [Element("window_frame/BottomLeftBackground")] private readonly IZephObject _bottomLeft = null!;
    [Element("window_frame/BottomRightBackground")] private readonly IZephObject _bottomRight = null!;
    [Element("DiscountContainer/Discount/Text")] private readonly ITextFieldZephObject _discountCaption = null!;
    [Element("DescriptionContainer/DescriptionHeaderLabel")] private readonly ITextFieldZephObject _header = null!;
    [Element("DescriptionContainer/DescriptionLabel")] private readonly ITextFieldZephObject _description = null!;
    [Element("PanelContainer/PanelText")] private readonly ITextFieldZephObject _panelText = null!;
    [Element("PanelContainer/PanelAnchor")] private readonly IZephObject _panelAnchor = null!;
    [Element] private readonly IZephObject HeaderContainer = null!;
    [Element("CloseButton")] private readonly IZephObject _closeButton = null!;
    [Element("PremiumButton")] private readonly IZephObject _buyButton = null!;
    [Element] private readonly FilmButton VideoButton = null!;

    private InfiniteScrollablePanelBase _rewards = null!;
    private ImageItem? _illustration;
    private ImageItem? _character;
    /// <summary>
    /// Looked up in showButtons at each refresh and read by watchOrTake at a press; null while
    /// films can't pay for the offer.
    /// </summary>
    private FilmPrice? _films;

    protected override string titleText(IShopItem offer) => offer.textTitle;
    /// <summary>
    /// OfferWindow shows this only beside a real price and when saleOfferText isn't empty, so the
    /// format has something to take in.
    /// </summary>
    protected override string? oldPriceText(IShopItem offer) => StringHelper.Format(GameContext.text["uiItemMailCost"], offer.saleOfferText);
    /// <summary>
    /// Matters when the offer's time is over: showTime then leaves the window open for as long as
    /// the shop still shows the offer.
    /// </summary>
    protected override bool staysOpen(IShopItem offer) => offer.lastChanceToBuy || offer.canViewInShopNow;
    protected override MonetizationType monetization => PaymentsSetManager.getMonetizationType(StaticConfig.monetizationType);
    /// <summary>
    /// Lets the base's showButtons count films for an offer that isn't paid with money as well, if
    /// rvCostAvailable is set.
    /// </summary>
    protected override bool takesFilmsForCoins => true;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _discountCaption.text = GameContext.text["uiDiscountLableText"];
        _panelText.text = GameContext.text["UIRewadWord"];
        // Two columns are in sight; a third thing is reached with the arrows.
        _rewards = makeGoods(typeof(OfferPayQuestActionWindowIcon), 2, new Vec2(0, -20), new Vec2(158, 175), _panelAnchor);
        ButtonHelper.setupButton(VideoButton.view, watchOrTake, externalAction: true);
        screenFrame.around(_topLeft, _topRight, _bottomLeft, _bottomRight)
            .pin(HeaderContainer, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, 0)
            .pin(_closeButton, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        if (_shopItem is not { meta: { } item } offer)
            return;
        // Texts named by the meta for an event go before the offer's own, here and in the
        // description.
        _header.text = string.IsNullOrEmpty(item.descHeaderEventKey) ? offer.textTitle : GameContext.text[item.descHeaderEventKey];
        _description.setWrapAndFitText(string.IsNullOrEmpty(item.descEventKey) ? offer.descriptionText : GameContext.text[item.descEventKey]);
        ImageItem.show(ref _illustration, ResourcePaths.getTaskIllustrationUrl(item.illustrationPath ?? ""), BACK_ILLUSTRATION_WIDTH, BACK_ILLUSTRATION_HEIGHT, IllustrationAnchor);
        // A name that leads to no known character loads no picture.
        if (ObjectManager.getMetaByName(item.character) is { } character)
            ImageItem.show(ref _character, GameContext.charactersHelper.getCharacterIconURL(character.id, IconType.Full), CHARACTER_IMAGE_WIDTH, CHARACTER_IMAGE_HEIGHT, TaskCharacterAnchor);
    }

    protected override void showGoods(IShopItem offer)
    {
        // The ticket is left out, as it isn't a present to show. The main reward is added last: a
        // ticket, two gains and a main reward make three entries, the gains first.
        var goods = gainsOf(offer).FindAll(gain => gain.meta?.itemType != TICKET).ConvertAll(gain => new OfferIconData(gain, buyQuantity, isBonus: true));
        // It isn't among the offer's gains taken above but comes from the meta, as one piece.
        if (ObjectManager.getMetaByName(offer.meta.mainOfferReward) is { } main)
            goods.Add(new OfferIconData(new RewardItem(main, 1, SHOWN_ONLY), buyQuantity));
        fill(_rewards, goods);
    }

    // ---- for films ----

    protected override void showButtons(IShopItem offer)
    {
        var shop = GameContext.gameShopUtils;
        // The offer must allow films and one must be available now. The price is that of
        // CREATE_BY_VIDEO, not the one on the buy button.
        _films = offer.canGetForAds && shop.isAdAvailable(offer.meta) ? FilmPrice.of(shop.getResourceRequirements(offer.meta, Command.CREATE_BY_VIDEO)) : null;
        // No price hides the button, a paid one lets the player take the quest, and anything
        // between shows how far the films have come.
        VideoButton.show(_films is null ? null : _films.isPaid ? GameContext.text["btnGet2"] : _films.text, _films?.brings);
        // Without films the common rules choose the buttons.
        if (_films is null)
        {
            base.showButtons(offer);
            return;
        }
        // Puts the buy button back in its place and hides the common film button. With films null
        // it doesn't call standSideBySide, so that is done below for this window's own button.
        showButtons(isForMoney: true, films: null);
        // Starts from the buy button each time; otherwise every refresh would push the film button
        // further away.
        VideoButton.view.x = _buyButton.x;
        standSideBySide(_buyButton, VideoButton.view);
    }

    /// <summary>
    /// Only the film button moves. With widths of 200 and 380 it goes 100 + 200 = 300 from the buy
    /// button's middle, where plain halves would make 290, so a gap of 10 is left.
    /// </summary>
    protected override void standSideBySide(IZephObject money, IZephObject films) => films.x -= (films.width / 2) + (money.width / APART);

    /// <summary>Each film brings the thing nearer; with enough of them it can be taken.</summary>
    private void watchOrTake()
    {
        if (_shopItem is not { } offer)
            return;
        // An unpaid price plays the next film. Otherwise the resources are checked once more, with
        // a message to the player if they fall short, before the quest is taken.
        if (_films is { isPaid: false })
            FilmPrice.watch(offer.meta);
        else if (GameContext.gameShopUtils.isEnoughToBuy(offer.meta, Command.CREATE_BY_VIDEO, showMessage: true))
            GameContext.gameShopUtils.buyPseudoItem(offer.meta, 1, true);
    }
}
