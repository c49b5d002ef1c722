/*
 * Shows one offer of an exchange post and carries out the exchange when its button is tapped. A
 * refresh hides the changeable pieces, then show picks one of four states: player level too low,
 * storage limit reached, factory level too low, or open with a price. An open offer fills one of
 * two price panels and, unless it is unlimited, a counter for the day. A tap goes through
 * exchange, which checks the daily limit and the ingredients again before it hands the purchase to
 * the factory along with two flight animations.
 */
using larkmoor.businesslogic.exchangepost.models;
using larkmoor.businesslogic.shop.controllers;

namespace larkmoor.businesslogic.shipment.views.icons;

/// <summary>Something that an exchange post gives: what it costs and how often a day, or why it can't be had yet.</summary>
public sealed class ShipmentExchangeIcon : GameItemIconBase
{
    private const string LIMIT_COLOR = "#5b3417", LIMIT_OVER_COLOR = "#ffffff"; // on paper, and on red
    private const float PICTURE_SIZE = 100;
    /// <summary>
    /// What is paid shrinks from 50 to 40 on its flight, while what is gained grows from
    /// PICTURE_SIZE, 100, to 128.
    /// </summary>
    private const float PAID_SIZE = 50, PAID_SMALL = 40, GAINED_SIZE = 128;
    private const float PAID_WAY = -30, GAINED_WAY = 60, PAID_TIME = 0.3f;

    private static readonly Vec2 SMALL_CELL = new(70, 25);
    private static readonly Vec2 BIG_CELL = new(50, 25);

    [Element] private readonly IZephObject ImageAnchor = null!;
    [Element] private readonly IZephObject PlaquePricing = null!;
    [Element] private readonly ITextFieldZephObject TextItemName = null!;
    [Element] private readonly IZephObject PlaqueExchangeLimitOver = null!;
    [Element("PlaqueExchangeLimitOver/BackOver")] private readonly IZephObject BackOver = null!;
    [Element("PlaqueExchangeLimitOver/Back")] private readonly IZephObject Back = null!;
    [Element("PlaqueExchangeLimitOver/TextExchangeLimit")] private readonly ITextFieldZephObject TextExchangeLimit = null!;
    [Element("PlaqueExchangeLimitOver/TextExchangeCount")] private readonly ITextFieldZephObject TextExchangeCount = null!;
    [Element] private readonly IZephObject IconLock = null!;
    [Element] private readonly IZephObject ButtonExchange = null!;
    [Element] private readonly IZephObject PlaqueLimit = null!;
    [Element("PlaqueLimit/TextLimit")] private readonly ITextFieldZephObject TextLimit = null!;
    [Element] private readonly IZephObject PlaqueLevelAccess = null!;
    [Element("PlaqueLevelAccess/TextDescription")] private readonly ITextFieldZephObject TextDescription = null!;
    [Element("PlaqueLevelAccess/TextLevel")] private readonly ITextFieldZephObject TextLevel = null!;
    [Element] private readonly IZephObject PanelPriceAnchorSingle = null!;
    [Element] private readonly IZephObject PanelPriceAnchorMulti = null!;

    /// <summary>
    /// Both panels are built once, and each refresh that shows a price fills one of them and hides
    /// the anchor of the other.
    /// </summary>
    private ScrollablePanelBase _several = null!;
    private ScrollablePanelBase _single = null!;

    public override string resourceClass => "ExchangeItemIcon";
    public override IZephObject imageHolder => ImageAnchor;
    private ExchangeItem? offer => IconDataEntity as ExchangeItem;

    protected override void initResourcesIcon()
    {
        base.initResourcesIcon();
        // The handler reads the offer when it is tapped, so the button needs no new setup when the
        // icon gets another entity.
        ButtonHelper.setupButton(ButtonExchange, exchange, GameContext.text["btnExchange"]);
        _several = prices<ExchangePriceSmallItemIcon>(3, SMALL_CELL, PanelPriceAnchorMulti);
        _single = prices<ExchangePriceBigItemIcon>(1, BIG_CELL, PanelPriceAnchorSingle);
    }

    /// <summary>
    /// Makes a centred row of count cells and places price icons of type T in it. The bound on T
    /// makes sure that they can draw a RewardItemData, which is what showPrice puts in.
    /// </summary>
    private ScrollablePanelBase prices<T>(int count, Vec2 cell, IZephObject anchor) where T : ExchangePriceSmallItemIcon, new()
    {
        var panel = new ScrollablePanelBase(this, new Table(1, count)) { centerByX = true };
        panel.place<T>(anchor, cell);
        return panel;
    }

    // ---- what is seen ----

    public override void onRefresh()
    {
        // Everything that depends on the state is switched off first, so each branch below need
        // only switch on its own pieces. Without this, a lock or a plaque from the last entity
        // would stay. An icon without an offer keeps them all hidden.
        foreach (var piece in (IZephObject[])[PlaquePricing, IconLock, ButtonExchange, PlaqueExchangeLimitOver, PlaqueLevelAccess, PlaqueLimit, PanelPriceAnchorSingle, PanelPriceAnchorMulti, BackOver, Back])
            piece.active = false;
        if (offer is { itemMeta: { } item } shown)
        {
            loadImage(ResourcePaths.getItemBundleSpecificUrl(item.iconName), PICTURE_SIZE, PICTURE_SIZE);
            TextItemName.text = item.description ?? "";
            setTooltip(ImageAnchor, item.about, align: Align.LowerLeft);
            show(shown, item);
        }
        base.onRefresh();
    }

    /// <summary>
    /// The first obstacle found is the one that is told, so the order of the tests matters. A
    /// player of level 10 who looks at an offer for level 12 sees the 12, even when the storage
    /// limit is reached or the factory level is too low as well.
    /// </summary>
    private void show(ExchangeItem shown, ItemMeta item)
    {
        if (((IFarmFacts)FarmFacts.instance).level < shown.userLevel)
        {
            // The level has a field of its own, so the text is formatted with an empty argument;
            // lockUntil trims the space that this can leave at an end.
            lockUntil(StringHelper.TryFormat(GameContext.text["need_level"], ""), shown.userLevel);
        }
        else if (GameContext.gameShopUtils.limitIsReached(item))
        {
            showLock();
            PlaqueLimit.active = true;
            TextLimit.text = GameContext.text["limit_text_storage"];
        }
        else if (shown.currentLevel < shown.factoryLevel)
        {
            lockUntil(GameContext.text["exchangeNotEnoughFactoryLevel"], shown.factoryLevel);
        }
        else
        {
            showPrice(shown);
        }
    }

    private void showLock()
    {
        IconLock.active = true;
        // The filter stays on the picture until showPrice takes it off, so an offer that opens up
        // gets its colours back with that refresh.
        imageItem?.applyGreyFilter();
    }

    private void lockUntil(string why, int level)
    {
        showLock();
        PlaqueLevelAccess.active = true;
        (TextDescription.text, TextLevel.text) = (why.Trim(), $"{level}");
    }

    private void showPrice(ExchangeItem shown)
    {
        ButtonExchange.active = PlaquePricing.active = true;
        imageItem?.deleteGreyFilter();
        // Missing ingredients count as an empty list, which ends up in the single panel with no
        // icon in it.
        var ingredients = (shown.ingredients?.rewards ?? []).ConvertAll(ingredient => new RewardItemData(ingredient));
        // Two or more ingredients go to the panel of small icons, which has three cells in view;
        // one goes to the big icon.
        bool hasSeveral = ingredients.Count > 1;
        var panel = hasSeveral ? _several : _single;
        (PanelPriceAnchorMulti.active, PanelPriceAnchorSingle.active) = (hasSeveral, !hasSeveral);
        panel.reloadPanelData(ingredients);
        panel.refreshPageContent();
        // An unlimited offer needs no counter, and the plaque is already hidden by onRefresh.
        if (shown.isUnlimited)
            return;
        PlaqueExchangeLimitOver.active = true;
        // With a maximum of 5, the fifth exchange makes it over: the other background and the
        // light text colour appear. The button stays, and a tap on it then brings the message from
        // exchange.
        bool isOver = shown.exchangesCompleted >= shown.exchangesMax;
        (Back.active, BackOver.active) = (!isOver, isOver);
        TextExchangeLimit.color = TextExchangeCount.color = isOver ? LIMIT_OVER_COLOR : LIMIT_COLOR;
        TextExchangeLimit.text = GameContext.text["exchangesCompletedToday"];
        TextExchangeCount.text = StringHelper.TryFormat(GameContext.text["quantity_n_slash_m"], $"{shown.exchangesCompleted}", $"{shown.exchangesMax}");
        setTooltip(PlaqueExchangeLimitOver, StringHelper.TryFormat(GameContext.text["exchangeCountTooltip"], $"{LarkmoorGameManager.instance.vipManager.additionalExchanges()}"));
    }

    // ---- exchanging ----

    private void exchange()
    {
        if (offer is not { itemMeta: { } item } wanted)
            return;
        // The factory is asked afresh here instead of trusting the numbers in the entity, which
        // may date from an earlier refresh. A spent limit is told before missing ingredients, so
        // nobody is sent to gather goods for an exchange that can't happen today.
        if (!wanted.factory.isUnlimitedExchange(item) && wanted.factory.getCompletedExchangesToday(item.id) >= wanted.factory.getExchangesPerDay(item))
            MessageBoxUtil.showMessage(GameContext.text["exchangesWasted"]);
        else if (wanted.ingredients is { errors: { Count: > 0 } missing })
            LarkmoorEnoughResourceInfoHelper.instance.showResWindow(missing, EnoughResourceInfoHelperType.TYPE_RES);
        else
            wanted.factory.onBuyComplete(item.id, paid(), gained());
    }

    private DropParams paid()
    {
        var (x, y, z) = PanelPriceAnchorSingle.getWorldPosition();
        // The way is multiplied by the scale factor of the screen: at a factor of 2 the picture
        // moves by -60 in y.
        return flight(new(x, y, z), new(x, y + PAID_WAY * GameContext.resolutionProvider.scaleFactor, z), PAID_SIZE, PAID_SMALL, PAID_TIME);
    }

    private DropParams gained()
    {
        var (x, y, z) = ImageAnchor.getWorldPosition();
        return flight(new(x, y, z), new(x, y + GAINED_WAY, z), PICTURE_SIZE, GAINED_SIZE, null);
    }

    private static DropParams flight(Vec3 from, Vec3 to, float fromSize, float toSize, float? seconds)
    {
        // The picture is flat, so width and height share one size and the depth is 0.
        var drop = new DropParams(from, to, new Vec3(fromSize, fromSize, 0), new Vec3(toSize, toSize, 0)) { screenDrop = true, visualizeNegative = true };
        // Without a given time the drop keeps the duration it was created with.
        if (seconds is { } given)
            drop.duration = given;
        return drop;
    }
}
