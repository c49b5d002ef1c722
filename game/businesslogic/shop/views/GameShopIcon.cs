/*
 * Draws one card of a shop shelf and turns taps on it into buying, watching a film or finding out
 * where goods come from. setup takes the goods and starts the rise of the picture; onRefresh makes
 * a ShopCardFace from them and hands it to showThing, showCounts, showLocks and showButtons. The
 * face stays in _face, because clicks and the running rise read it later. A card can be given
 * other goods at any time, so a refresh switches things off as well as on, and places are reckoned
 * from those of the layout.
 */
using engine.core.ui.utils.buttonanimations;
using larkmoor.businesslogic.shop.controllers;
using larkmoor.businesslogic.shop.models;
using larkmoor.ui.controls;

namespace larkmoor.businesslogic.shop.views;

/// <summary>One card of the shop: the picture, how many there are and may be, and either a button with the price or the reason why there is none.</summary>
public class GameShopIcon : GameItemIconBase
{
    /// <summary>Room for the price that opens a lock.</summary>
    private const float LOCK_RISE = 60;

    /// <summary>Two buttons, one over the other.</summary>
    private const float BUTTON_RISE = 43;
    /// <summary>
    /// Goes with BUTTON_RISE: the price button moves to _buttonY + 43 and the film button to
    /// _buttonY - 15, which puts them 58 apart. Changing one of the two changes that gap.
    /// </summary>
    private const float BUTTON_DROP = 15;

    /// <summary>How much of a picture is left behind a lock.</summary>
    private const float LOCKED_ALPHA = 0.6f;

    [Element] private readonly IZephObject product_container_white_redbg = null!;
    [Element] private readonly IZephObject product_container_locked = null!;
    [Element] private readonly IZephObject product_container_new = null!;
    [Element("product_container_new/Sparkle")] private readonly IZephObject newsSparkle = null!;
    [Element] private readonly PictureSlot ImageAnchor = null!;
    [Element] private readonly PictureSlot ImageFullAnchor = null!;
    [Element] private readonly Plate TextItemName = null!;
    [Element] protected readonly Plate TextItemCount = null!;
    [Element] protected readonly Plate TextItemCountLimited = null!;
    [Element] protected readonly ITextFieldZephObject TextFieldTime = null!;
    [Element] private readonly Plate TopIcon = null!;
    [Element] private readonly Plate BestIcon = null!;
    [Element] private readonly Plate OnceIcon = null!;
    [Element] private readonly Plate store_product_red_lable = null!;
    [Element] private readonly Plate store_product_blue_lable = null!;
    [Element] private readonly Plate store_product_yellow_lable = null!;
    [Element] private readonly Plate store_product_vip_lable = null!;
    [Element(names = "ImageAnchor=AnchorImage Text=TextField1")] private readonly ItemCell store_product_small_icon_bg = null!;
    [Element] private readonly PriceLabel yellow_button_with_icon = null!;
    [Element] private readonly PriceLabel premium_button_with_icon = null!;
    [Element] private readonly PriceLabel wood_button_with_icon = null!;
    [Element] private readonly Plate green_button = null!;
    [Element] private readonly PriceLabel premium_button = null!;
    [Element] private readonly Plate DiscountLabel = null!;
    [Element("DiscountLabel/BeforeDiscountCount")] private readonly ITextFieldZephObject BeforeDiscountCount = null!;
    [Element("DiscountLabel/DiscountLine")] private readonly IZephObject DiscountLine = null!;
    [Element] private readonly FilmButton VideoButton = null!;
    [Element] private readonly FilmButton RVMonetizationButton = null!;
    [Element] private readonly IZephObject UnlockKey = null!;
    [Element] private readonly Plate store_level_paper_bg = null!;
    [Element] private readonly Plate store_level_paper_bg2 = null!;
    [Element("store_level_paper_bg2/level_star_icon_store")] private readonly IZephObject levelStar = null!;
    [Element("store_level_paper_bg2/vip_level_icon")] private readonly IZephObject vipBadge = null!;
    [Element("store_level_paper_bg2/TextField2")] private readonly ITextFieldZephObject levelText = null!;
    [Element] private readonly Plate store_level_paper_bg3 = null!;
    [Element("store_level_paper_bg3", names = "Text=TextField2")] private readonly ItemCell owned = null!;
    [Element] private readonly Plate store_level_paper_bg4 = null!;
    [Element] private readonly IZephObject red_lock_icon = null!;
    [Element] private readonly IZephObject btn_search = null!;
    [Element] private readonly Plate search_button_desc_bg = null!;

    /// <summary>Pictures rise into their places, one after the other.</summary>
    private const float RISE = 12;
    private const float RISE_TIME = 0.15f;
    /// <summary>
    /// Multiplied by iconIndex, so on a page of four the last card (index 3) starts at 0.09 and is
    /// in place at 0.24.
    /// </summary>
    private const float RISE_DELAY = 0.03f;

    /// <summary>
    /// Null when setup got something other than an IShopItem; onRefresh then hides the whole view.
    /// </summary>
    protected IShopItem? _shopItem { get; private set; }
    /// <summary>
    /// Made anew by onRefresh and null before the first one that has goods, which is why the click
    /// handlers ask for it with a question mark.
    /// </summary>
    private ShopCardFace? _face;
    /// <summary>
    /// The three places are read once from the layout, in initResourcesIcon. Later moves start from
    /// them and not from the present y, or each refresh would push things further.
    /// </summary>
    private float _lockY;
    private float _buttonY;
    private float _pictureY;
    /// <summary>
    /// How far the picture has risen, from 0 (low and invisible) to 1 (in place). It is 1 whenever
    /// no rise is under way.
    /// </summary>
    private float _arrived = 1;

    public override string resourceClass => "GameShopIcon";
    public override int? itemID => _shopItem?.id;
    protected override PictureSlot picture => ImageAnchor;
    protected override float helpArrowReach => 96;

    protected override void initResourcesIcon()
    {
        // All five buttons lead to onBuy, which finds out from the face what the tap pays for, so
        // a new price button needs no handler of its own.
        foreach (ElementControl button in (ElementControl[])[yellow_button_with_icon, premium_button_with_icon, wood_button_with_icon, green_button, premium_button])
            ButtonHelper.setupButton(button.view, onBuy, externalAction: true, animation: ButtonSpringAnimation.instance);
        ButtonHelper.setupButton(VideoButton.view, watchFilm);
        // The goods are looked up at the click and not at setup, since the card may hold others by
        // then.
        ButtonHelper.setupButton(RVMonetizationButton.view, () => GameContext.gameManager.rvMonetizationManager.onRVMonetizationButtonClick(_shopItem?.meta, null));
        ButtonHelper.setupButton(btn_search, findOut);
        store_product_small_icon_bg.tooltip = () => StringHelper.TryFormat(GameContext.text["uiShedShopIconTitle"], $"{storedOf(store_product_small_icon_bg.item!)}");
        foreach (var area in (ReadOnlySpan<IZephObject>)[product_container_white_redbg, ImageAnchor.view]) // the picture hears clicks of its own
            setTooltip(area, () => _shopItem?.getTooltip ?? "", 1, align: Align.LowerLeft);
        product_container_white_redbg.onMouseClick += (card, _, _) => showTooltipAtOnce(card);
        foreach (var note in (ReadOnlySpan<Plate>)[store_level_paper_bg, store_level_paper_bg4, store_product_red_lable, store_product_blue_lable]) // no picture beside them
            UIAlignHelper.changeTextAlignForPersianLanguage(note.view.findChildByName("TextField1") as ITextFieldZephObject, Align.MiddleCenter);
        (_lockY, _buttonY, _pictureY) = (store_level_paper_bg2.view.y, green_button.view.y, ImageAnchor.view.y);
    }

    /// <summary>
    /// The former meta has to be read before _shopItem is replaced. Metas are compared, not shop
    /// items, so a reload that brings the same goods doesn't make the picture rise again. arrive
    /// comes before base.setup, so that whatever is drawn from there on finds the right _arrived.
    /// </summary>
    public override void setup(object? data)
    {
        var former = _shopItem?.meta;
        _shopItem = data as IShopItem;
        if (_shopItem?.meta != former)
            arrive();
        base.setup(data);
    }

    /// <summary>Only on a shelf that was just opened: one that is pushed along brings its cards as they are.</summary>
    private void arrive()
    {
        // A rise begun for the former goods would otherwise go on writing _arrived for the new
        // ones.
        ZephTween.killAllOf(this);
        // Stands for the early return below: a card that doesn't rise has its picture in place.
        _arrived = 1;
        // Asks for a shelf at its very start and a card on its first page: with four to a page,
        // cards 0 to 3 rise, and a card with index 4 doesn't. Without an infinite scroll nothing
        // rises.
        if (infiniteScroll is not { currentScrollIndex: 0 } shelf || iconIndex >= shelf.itemsPerPage)
            return;
        _arrived = 0;
        ZephTween.to(
            this,
            tween =>
            {
                // The value is kept even while the view isn't initialized; showThing calls
                // placePicture later and takes up the rise where it is.
                _arrived = tween.getTweenValue(0, 1, ZephTween.EaseType.easeOutQuad);
                if (initialized)
                    placePicture();
            },
            RISE_TIME, delay: RISE_DELAY * iconIndex);
    }

    private void placePicture()
    {
        // At _arrived 0 the picture is 12 under its place and invisible, at 0.5 it is 6 under with
        // alpha 0.5, at 1 it is in place. A level lock multiplies the alpha by 0.6, so halfway it
        // is 0.3. Both the tween and showThing come through here, so neither undoes the work of
        // the other.
        ImageAnchor.view.y = _pictureY - RISE * (1 - _arrived);
        ImageAnchor.view.alpha = _arrived * (_face?.levelLock is null ? 1 : LOCKED_ALPHA);
    }

    public override void onRefresh()
    {
        loadedView!.active = _shopItem != null;
        // Stopped before anything else, for the empty card too: showCounts starts a countdown just
        // for goods with a deadline, and that of the former goods would run on.
        CountDown.stop(TextFieldTime);
        if (_shopItem is { } item)
        {
            // The answer isn't used. The call brings the state of the item up to date, so it has
            // to come before the face is made from it.
            item.getBuyInfo(item.buyQuantity, BuyInfoType.DEFAULT);
            // The field must be set before showThing, whose placePicture reads the level lock from
            // _face and not from the parameter.
            var face = _face = ShopCardFace.of(item);
            showThing(item, face);
            showCounts(face);
            showLocks(face);
            showButtons(face);
        }
        base.onRefresh();
    }

    public override void onRemoveFromScene()
    {
        // A card may leave before its view was initialized, and then there is no text field to
        // stop.
        if (initialized)
            CountDown.stop(TextFieldTime);
        base.onRemoveFromScene();
    }

    // ---- what is drawn ----

    private void showThing(IShopItem item, ShopCardFace face)
    {
        TextItemName.show(GameContext.gameManager.userManager.player.isDeveloper ? $"{item.description} {item.id}" : item.description);
        // A full-size picture takes the place of the usual one: one slot gets an address and the
        // other null, so a reused card doesn't keep both.
        bool isPoster = !string.IsNullOrEmpty(item.meta.iconNameFull);
        ImageFullAnchor.show(isPoster ? item.iconFullBundleUrl() : null);
        ImageAnchor.show(isPoster ? null : item.iconBundleUrl());
        ImageAnchor.grey = face.isCraftLocked;
        placePicture();
        // Goods with a required quantity aren't sold here, so they go without sparkle, banners and
        // sale labels.
        bool isForSale = item.requiredQuantity == 0;
        newsSparkle.active = isForSale && ShopNews.isNews(item);
        // While the window has led the player to something on this shelf, the frame belongs to
        // that card alone, and new goods beside it lose theirs together with the sparkle inside
        // it. On other shelves soughtOnShelf is null, and the frame follows the sparkle.
        product_container_new.active = soughtOnShelf is { } sought ? sought.id == item.id : newsSparkle.active;
        // The name is compared with shopBanner and is also the key of the text, so at most one of
        // the three banners shows.
        foreach (var (banner, name) in (ReadOnlySpan<(Plate, string)>)[(TopIcon, "top"), (BestIcon, "best"), (OnceIcon, "once")])
            banner.show(isForSale && item.shopBanner == name ? GameContext.text[name] : null);
        string? label = isForSale && !string.IsNullOrEmpty(item.topSalesKey) ? GameContext.text[item.topSalesKey] : null;
        // The same label goes on the red plate when topSalesLabel is empty and on the blue one
        // when it isn't, never on both.
        store_product_red_lable.show(string.IsNullOrEmpty(item.topSalesLabel) ? label : null);
        store_product_blue_lable.show(string.IsNullOrEmpty(item.topSalesLabel) ? null : label);
        store_product_yellow_lable.show(isForSale ? item.saleSplash : null);
        store_product_vip_lable.show(isForSale ? item.vipSplash : null);
    }

    /// <summary>Help's arrow is soon gone. The frame stays with what it pointed at, and new things beside it do without theirs.</summary>
    private ItemMeta? soughtOnShelf =>
        parentWindow is GameShopWindow { soughtItem: { } sought } && sought.shopDepartment == _shopItem!.shopDepartment && sought.shopSubDepartment == _shopItem.shopSubDepartment ? sought : null;

    private void showCounts(ShopCardFace face)
    {
        // In a sale the usual count moves from its own plate to the discount label, where it is
        // crossed out beside the new one.
        TextItemCount.show(face.countInSale is null ? face.count : null);
        DiscountLabel.show(face.countInSale);
        BeforeDiscountCount.text = face.count ?? "";
        // Measured after the text is set, since the line follows its width: a count 40 wide gets a
        // line of 48.
        DiscountLine.width = BeforeDiscountCount.boundsMaxSize.x + 8;
        TextItemCountLimited.show(face.countAtLimit);
        store_product_small_icon_bg.active = face.harvest != null;
        if (face.harvest is { } harvest)
        {
            store_product_small_icon_bg.showOwned(harvest, storedOf(harvest), "x{0}");
            store_product_small_icon_bg.centre(4);
        }
        TextFieldTime.active = face.soldAgain != null;
        if (face.soldAgain is { } deadline)
            CountDown.start(TextFieldTime, deadline, onEnd: () => TextFieldTime.active = false);
    }

    /// <summary>
    /// Read from the storage at each call, so the tooltip, which asks when it is shown, may be
    /// ahead of the number drawn at the last refresh.
    /// </summary>
    private static long storedOf(ItemMeta harvest) => GameContext.gameManager.storageManager.getItemQuantity(harvest.id);

    private void showLocks(ShopCardFace face)
    {
        red_lock_icon.active = face.isLocked;
        // The plate answers to a level or a craft lock, while the red lock follows isLocked.
        product_container_locked.active = face.levelLock != null || face.isCraftLocked;
        // The number is left out of the sentence, because levelText shows it beside the star or
        // the badge. A text like "Level {0}" becomes "Level " and is trimmed to "Level".
        store_level_paper_bg2.show(face.levelLock is null ? null : StringHelper.TryFormat(GameContext.text["UIlevelAccessTitle"], "").Trim());
        levelText.text = $"{face.levelLock?.requiredErrorQuantity}";
        levelStar.active = face.levelLock?.meta?.itemName == "level";
        // Also active when there is no level lock, but it lies inside store_level_paper_bg2, which
        // gets no text then.
        vipBadge.active = !levelStar.active;
        // Moves up by 60 when a price or a film key leaves something to tap under the lock, and
        // back to the layout's place when neither is there.
        store_level_paper_bg2.view.y = red_lock_icon.y = _lockY + (face.price is null && face.keyForFilms is null ? 0 : LOCK_RISE);
        store_level_paper_bg4.show(face.isCraftLocked ? GameContext.text["craftableUnlockText"] : null);
        store_level_paper_bg.show(face.notice);
        search_button_desc_bg.show(face.hint);
    }

    private void showButtons(ShopCardFace face)
    {
        btn_search.active = face.canSearch;
        green_button.show(face.freeButton);
        premium_button.show(face.money, face.moneySign);
        // Coins and premium currency have buttons of their own; whatever else is asked for goes on
        // the wooden one. Without a price shown is null, matches none of the buttons in the loop
        // below, and all three go off.
        var shown = face.price?.meta?.itemName switch
        {
            null => null,
            ResourceNames.GAME_COINS => yellow_button_with_icon,
            ResourceNames.PREMIUM_CURRENCY => premium_button_with_icon,
            _ => wood_button_with_icon,
        };
        foreach (var button in (ReadOnlySpan<PriceLabel>)[yellow_button_with_icon, premium_button_with_icon, wood_button_with_icon])
            button.active = button == shown;
        // Prices come as negative quantities, so -250 is shown as 250.
        shown?.show(face.price!.meta, (long)-face.price.requiredQuantity);
        VideoButton.show(face.film?.text, face.film?.brings);
        RVMonetizationButton.show(face.filmsForOffer);
        UnlockKey.active = face.keyForFilms != null;
        // Has to follow the two show calls above, because it reads what they made of the film
        // buttons.
        bool isSoldBothWays = shown != null && (VideoButton.active || RVMonetizationButton.active);
        foreach (var button in (ReadOnlySpan<PriceLabel>)[yellow_button_with_icon, premium_button_with_icon, wood_button_with_icon])
            button.view.y = _buttonY + (isSoldBothWays ? BUTTON_RISE : 0);
        VideoButton.view.y = RVMonetizationButton.view.y = _buttonY - (isSoldBothWays ? BUTTON_DROP : 0);

        // Of a currency that the window doesn't show above.
        store_level_paper_bg3.show(shown == wood_button_with_icon && shown != null ? GameContext.text["youHaveText"] : null);
        // The plate gets its text just when the wooden button is shown, so there is a price to
        // read here.
        if (store_level_paper_bg3.active)
            owned.showNeeded(face.price!.meta, (long)face.price.currentQuantity, (long)-face.price.requiredQuantity, "{0}");
    }

    // ---- clicks ----

    /// <summary>What else can be done about goods: find them, wish for them. Of all other things it says more, such as what they wait for.</summary>
    protected override void onMouseClick(IZephObject element, float x, float y)
    {
        // Products open the wish and help window with their picture, starting from where it
        // stands; for the rest, and for an empty card, the tooltip comes at once.
        if (_shopItem is { meta.isProduct: true } item)
            WishHelpPostGiftControl.Create(item.meta, item.iconBundleUrl(), ImageAnchor.view.getWorldPosition(), post: false, gift: false);
        else
            showTooltipAtOnce(element);
    }

    /// <summary>Leads to where goods come from that aren't sold, out of the mini market, too.</summary>
    private void findOut()
    {
        // Goods with a required quantity that aren't extra items go to the task helper, which is
        // told their name and kind. The others are bought as with a price button, but without the
        // film.
        if (_shopItem is { requiredQuantity: > 0, extraItem: false } missing)
            GameContext.gameManager.taskManager?.taskHelper.handleObject(missing.meta.itemName, missing.meta.about);
        else
            processBuyItem(false);
    }

    private void onBuy()
    {
        // A key stands before the goods: while the face has one, the tap buys one key and not the
        // thing behind it.
        if (_face?.keyForFilms is { } key)
            GameContext.gameShopUtils.buyPseudoItem(key, 1, true);
        else
            processBuyItem(_face?.isPaidWithFilms == true);
    }

    /// <summary>It brings what the thing is paid with.</summary>
    private void watchFilm()
    {
        // The film counts for the key when there is one, otherwise for the goods themselves, the
        // same order as in onBuy.
        if (_face?.film is { } film)
            FilmPrice.watch(_face.keyForFilms ?? _shopItem!.meta, film.trigger);
    }

    private void processBuyItem(bool tryVideoCreate)
    {
        if (_shopItem is not { } item || parentWindow is { isClosing: true })
            return; // a second tap, while the window goes
        // Buys one. If that fails, the shop stays open and the card is drawn again from the
        // present state; if it succeeds, the window closes.
        if (!item.buy(true, 1, tryVideoCreate))
        {
            refresh();
            return;
        }
        parentWindow?.closeWindow();
    }
}
