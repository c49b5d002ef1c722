/*
 * Shows an offer around one featured reward, or around a character when no reward is featured and
 * the goods are few. initWindowResources builds the backdrop and two panels of cards, _beside and
 * _alone, which showGoods needs. On showing an offer, showGoods looks up the featured reward, lets
 * goodsOf sort out the rest, places the picture through feature and fills just one of the panels.
 * Its cards are OfferWithDecorActionWindowIcon, fed with OfferIconData.
 */
using larkmoor.businesslogic.offers.models;
using larkmoor.businesslogic.offers.views.icons;
using larkmoor.businesslogic.offers.views.parts;

namespace larkmoor.businesslogic.offers.views;

/// <summary>An offer around something beautiful, which stands on a pedestal with its name; beside it lies what else comes along.</summary>
public sealed class OfferWithDecorActionWindow : OfferWindow
{
    /// <summary>
    /// The most goods that still leave room for a character when nothing is featured; it also sizes
    /// the panel beside the picture, while the panel without one gets one more.
    /// </summary>
    private const int FEW = 4;
    private const float MAIN_REWARD_SIZE = 200;
    private const float CHARACTER_WIDTH = 186.9f;
    private const float CHARACTER_HEIGHT = 365.5f;
    private const float BACKGROUND_WIDTH = 1000;
    private const float BACKGROUND_HEIGHT = 475;
    private const int HOSTESS = 100001;

    private static readonly Vec2 CELL = new(187, 300);
    private static readonly (float x, float y) DECOR_PLACE = (-375, -40), CHARACTER_PLACE = (-376.1f, 19.88f);

    [Element] private readonly IZephObject SeasonBackGroundAnchor = null!;
    [Element] private readonly IZephObject ProductIconListAnchor = null!;
    [Element] private readonly IZephObject MainDecorListAnchor = null!;
    [Element("MainDecorListAnchor/MainDecorBackgroundEffect")] private readonly IZephObject _glow = null!;
    [Element] private readonly IZephObject Stand = null!;
    [Element] private readonly Plate MainDecorTitlePlate = null!;
    [Element("Discount/Text")] private readonly ITextFieldZephObject _discountCaption = null!;
    [Element] private readonly IZephObject PlusIcon = null!;

    // What it has cost has a plate of its own in each of these seasons.
    [Element("ValentinesSeason/ValentinesSeasonValue")] private readonly Plate? _valentinesValue = null;
    [Element("SpringSeason/SpringSeasonValue")] private readonly Plate? _springValue = null;
    [Element("WinterSeason/WinterSeasonValue")] private readonly Plate? _winterValue = null;

    private InfiniteScrollablePanelBase _beside = null!;
    private InfiniteScrollablePanelBase _alone = null!;
    private ImageItem? _background;
    private ImageItem? _main;

    public override string resourcePath => GameContext.gameManager.seasonsManager.giveOfferWithDecorActionWindow();

    protected override ParametersCollection? buttonHops => new() { ["time"] = 0.8f, ["delay"] = 4f, ["maxCountJumpAnimation"] = 2 };
    private static bool canShowFullCost => GameContext.apiManager.gamePlatform != GamePlatform._CB_;

    protected override MixiPrice mixiPrice => new(correction: 0.68f, textHeight: 25);

    /// <summary>
    /// The plates are tried in this order, so Valentine's comes before spring and spring before
    /// winter; a layout with none of the three falls back to the plate of the base window.
    /// </summary>
    protected override Plate oldPrice => _valentinesValue ?? _springValue ?? _winterValue ?? base.oldPrice;
    protected override string? oldPriceText(IShopItem offer) => canShowFullCost ? StringHelper.Format(GameContext.text["uiItemMailCost"], offer.saleOfferText) : null;
    protected override bool staysOpen(IShopItem offer) => offer.lastChanceToBuy || offer.isAdvertisingSubscription;

    /// <summary>The publisher has a button of his own here.</summary>
    protected override void initPlatformDependecies() { }

    protected override void initWindowResources()
    {
        base.initWindowResources();
        _discountCaption.text = GameContext.text["uiDiscountLableText"];
        var seasons = GameContext.gameManager.seasonsManager;
        // Valentine's goes before the rest, and winter counts only while spring isn't on too. With
        // both of those on, or with no season at all, the spring picture is taken.
        string background = seasons.isValentinesSeason ? "background_DSV.png" : seasons.isGlobalWinter && !seasons.isGlobalSpring ? "window_bg_03.png" : "background_Spring.png";
        ImageItem.show(ref _background, ResourcePaths.getItemBundleSpecificUrl(background), BACKGROUND_WIDTH, BACKGROUND_HEIGHT, SeasonBackGroundAnchor);
        _beside = makeGoods(typeof(OfferWithDecorActionWindowIcon), FEW, new Vec2(82, -35), CELL, ProductIconListAnchor);
        _alone = makeGoods(typeof(OfferWithDecorActionWindowIcon), FEW + 1, new Vec2(-14, -35), CELL, ProductIconListAnchor);
    }

    protected override void showGoods(IShopItem offer)
    {
        string? main = GameContext.gameManager.seasonsManager.giveCorrectOfferMainReward(offer.meta);
        // The featured reward is already left out of these goods, so the count below is of what
        // lies beside it.
        var goods = goodsOf(offer, main);
        var featured = ObjectManager.getMetaByName(main);
        bool hasFew = goods.Count <= FEW;
        _glow.active = PlusIcon.active = featured is not null;
        if (_glow.active)
            TweenAnimationHelper.startAroundRotation(_glow);
        MainDecorTitlePlate.show(featured?.description);
        // Nothing featured and 4 goods: the character stands here. Nothing featured and 5 goods:
        // anchor and stand are hidden. With something featured, both show however many goods there
        // are.
        MainDecorListAnchor.active = Stand.active = featured is not null || hasFew;
        if (featured is not null)
            feature(ResourcePaths.getBigImageUrlByResourceNameIfHash(main!), MAIN_REWARD_SIZE, MAIN_REWARD_SIZE, DECOR_PLACE);
        else if (hasFew)
            feature(whoOffers(offer), CHARACTER_WIDTH, CHARACTER_HEIGHT, CHARACTER_PLACE);
        // The condition is the same as for the stand: _alone may show only when the stand is
        // hidden, so change both together.
        var (shown, hidden) = featured is not null || hasFew ? (_beside, _alone) : (_alone, _beside);
        (shown.active, hidden.active) = (true, false);
        fill(shown, goods);
    }

    protected override void onWindowRemoveFromScene()
    {
        TweenAnimationHelper.stopAnimation(_glow);
        base.onWindowRemoveFromScene();
    }

    /// <summary>
    /// An offer whose character isn't known is presented by HOSTESS, whose meta must therefore
    /// exist.
    /// </summary>
    private static string? whoOffers(IShopItem offer) => GameContext.charactersHelper.getCharacterIconURL(
        (ObjectManager.getMetaByName(offer.meta.character) ?? ObjectManager.getMetaById(HOSTESS)).id, IconType.Full);

    private void feature(string? picture, float width, float height, (float x, float y) place)
    {
        (MainDecorListAnchor.x, MainDecorListAnchor.y) = place;
        // Reward and character share _main and one anchor but differ in place and size, so the
        // anchor is moved with each picture.
        ImageItem.show(ref _main, picture, width, height, MainDecorListAnchor);
    }

    /// <summary>What stands on the pedestal isn't named again, and a present comes last.</summary>
    private static List<OfferIconData> goodsOf(IShopItem offer, string? main)
    {
        // When main is null, gains without a meta drop out as well, since their name is null too.
        var goods = gainsOf(offer).FindAll(gain => gain.meta?.itemName != main).ConvertAll(gain => new OfferIconData(gain, buyQuantity));
        // A bonus that is also the main reward was filtered out above, so it isn't found here and
        // no card gets the ribbon.
        if (string.IsNullOrEmpty(offer.meta.bonusOfferReward) || goods.Find(one => one.rewardItem.meta?.itemName == offer.meta.bonusOfferReward) is not { } bonus)
            return goods;
        // The flag is set on a copy, so the unmarked entry has to go first or the present would
        // appear twice: a, b, c with bonus a becomes b, c, a.
        goods.Remove(bonus);
        return [.. goods, bonus with { isBonus = true }];
    }
}
