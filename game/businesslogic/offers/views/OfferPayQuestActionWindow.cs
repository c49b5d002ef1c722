using engine.core.ui.panel;
using larkmoor.businesslogic.offers.models;
using larkmoor.businesslogic.offers.views.icons;
using larkmoor.businesslogic.offers.views.parts;

namespace larkmoor.businesslogic.offers.views;

/// <summary>Opens a quest that one buys: what comes at once, and what waits at its end.</summary>
public sealed class OfferPayQuestActionWindow : OfferWindow
{
    private const string TICKET = "pay_quest";
    private const float BACK_ILLUSTRATION_WIDTH = 914;
    private const float BACK_ILLUSTRATION_HEIGHT = 638;
    private const float CHARACTER_IMAGE_WIDTH = 290;
    private const float CHARACTER_IMAGE_HEIGHT = 628;

    /// <summary>It is only shown here; the quest gives it.</summary>
    private const int SHOWN_ONLY = 0;

    [Element] private readonly IZephObject IllustrationAnchor = null!;
    [Element] private readonly IZephObject TaskCharacterAnchor = null!;
    [Element("window_frame/TopLeftBackground")] private readonly IZephObject _topLeft = null!;
    [Element("window_frame/TopRightBackground")] private readonly IZephObject _topRight = null!;
    [Element("window_frame/BottomLeftBackground")] private readonly IZephObject _bottomLeft = null!;
    [Element("window_frame/BottomRightBackground")] private readonly IZephObject _bottomRight = null!;
    [Element("DiscountContainer/Discount")] private readonly Plate _discount = null!;
    [Element("DiscountContainer/Discount/Text")] private readonly ITextFieldZephObject _discountCaption = null!;
    [Element("DiscountContainer/TimerBg")] private readonly IZephObject _timer = null!;
    [Element("DiscountContainer/TimerBg/TimerText")] private readonly ITextFieldZephObject _timerText = null!;
    [Element] private readonly Plate VIP = null!;
    [Element("DescriptionContainer/DescriptionHeaderLabel")] private readonly ITextFieldZephObject _header = null!;
    [Element("DescriptionContainer/DescriptionLabel")] private readonly ITextFieldZephObject _description = null!;
    [Element("PanelContainer/PanelText")] private readonly ITextFieldZephObject _panelText = null!;
    [Element("PanelContainer/PanelAnchor")] private readonly IZephObject _panelAnchor = null!;
    [Element] private readonly IZephObject HeaderContainer = null!;
    [Element("HeaderContainer/TitleText")] private readonly ITextFieldZephObject _title = null!;
    [Element] private readonly IZephObject CloseButton = null!;
    [Element] private readonly Plate FullCurrencyPanel = null!;
    [Element] private readonly IZephObject PremiumButton = null!;
    [Element("PremiumButton/TextButtonFieldContainer")] private readonly IZephObject _priceTexts = null!;
    [Element("PremiumButton/CurrencyAnchor")] private readonly IZephObject _currency = null!;

    private OfferPrice? _price;
    private InfiniteScrollablePanelBase _rewards = null!;
    private ImageItem? _illustration;
    private ImageItem? _character;

    public override string windowName => LarkmoorWindowProvider.OfferPayQuestActionWindow;
    public override string resourcePath => "windows/OfferPayQuestActionWindow.json";

    protected override IZephObject closeButton => CloseButton;
    protected override IZephObject buyButton => PremiumButton;
    protected override ITextFieldZephObject title => _title;
    protected override Plate discount => _discount;
    protected override Plate vipPoints => VIP;
    protected override Plate oldPrice => FullCurrencyPanel;
    protected override IZephObject timerPlate => _timer;
    protected override ITextFieldZephObject timerText => _timerText;
    protected override OfferPrice price => _price ??= new(_priceTexts, _currency);
    protected override string titleText(IShopItem offer) => offer.textTitle;
    protected override string oldPriceText(IShopItem offer) => StringHelper.Format(GameContext.text["uiItemMailCost"], offer.saleOfferText);
    protected override bool staysOpen(IShopItem offer) => offer.lastChanceToBuy || offer.canViewInShopNow;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _discountCaption.text = GameContext.text["uiDiscountLableText"];
        _panelText.text = GameContext.text["UIRewadWord"];
        _rewards = new(this, typeof(OfferPayQuestActionWindowIcon), Orientation.Horizontal, new Table(1, 2), 1, new Vec2(0, -20), new Vec2(158, 175), centerByOrientation: true);
        _rewards.attachPanel(_panelAnchor);
        screenFrame.around(_topLeft, _topRight, _bottomLeft, _bottomRight)
            .pin(HeaderContainer, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, 0)
            .pin(CloseButton, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        if (_shopItem is not { meta: { } item } offer)
            return;
        _header.text = string.IsNullOrEmpty(item.descHeaderEventKey) ? offer.textTitle : GameContext.text[item.descHeaderEventKey];
        _description.setWrapAndFitText(string.IsNullOrEmpty(item.descEventKey) ? offer.descriptionText : GameContext.text[item.descEventKey]);
        ImageItem.show(ref _illustration, ResourcePaths.getTaskIllustrationUrl(item.illustrationPath ?? ""), BACK_ILLUSTRATION_WIDTH, BACK_ILLUSTRATION_HEIGHT, IllustrationAnchor);
        if (ObjectManager.getMetaByName(item.character) is { } character)
            ImageItem.show(ref _character, GameContext.charactersHelper.getCharacterIconURL(character.id, IconType.Full), CHARACTER_IMAGE_WIDTH, CHARACTER_IMAGE_HEIGHT, TaskCharacterAnchor);
    }

    protected override void showGoods(IShopItem offer)
    {
        var goods = gainsOf(offer).FindAll(gain => gain.meta?.itemType != TICKET).ConvertAll(gain => new OfferIconData(gain, buyQuantity, isBonus: true));
        if (ObjectManager.getMetaByName(offer.meta.mainOfferReward) is { } main)
            goods.Add(new OfferIconData(new RewardItem(main, 1, SHOWN_ONLY), buyQuantity));
        fill(_rewards, goods);
    }
}
