/*
 * Extends the pack window with a large picture and with plates for daily and total profit, which
 * take the place of the goods when there is a total. For an offer that films can pay for,
 * showButtons replaces the price by one of two buttons: take it, or watch a film. A watched film
 * refreshes the window, so the choice between the two is made anew.
 */
using larkmoor.businesslogic.shop.models;
using larkmoor.ui.controls;

namespace larkmoor.businesslogic.offers.views;

/// <summary>A pack with a large picture, or with what it brings day by day. Some are had for films alone.</summary>
[ElementNames(NAMES)]
public class OfferActionCustomImageWindow : OfferActionWindowBase
{
    [Element("reward_icon_old")] private readonly Plate _daily = null!;
    [Element("reward_icon_new")] private readonly Plate _total = null!;
    [Element("arrow_01")] private readonly Plate _days = null!;
    [Element] private readonly IZephObject? PackTopImageAnchor = null;
    [Element] private readonly IZephObject GetButton = null!;
    [Element] private readonly FilmButton VideoButton = null!;

    private ImageItem? _packTopImage;

    public override string resourcePath => GameContext.gameManager.seasonsManager.giveOfferActionCustomImageWindow();

    protected virtual float topImageWidth => 120;
    protected virtual float topImageHeight => 120;

    protected override void initWindowResources()
    {
        base.initWindowResources();
        // Taking it runs the same buy as the button with the price.
        ButtonHelper.setupButton(GetButton, buy, GameContext.text["btnGet2"], externalAction: true);
        ButtonHelper.setupButton(VideoButton.view, watch, externalAction: true, useJumpScaleJumpAnimation: true);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        if (_shopItem?.meta is not { } item)
            return;
        if (PackTopImageAnchor is not null)
            ImageItem.show(ref _packTopImage, string.IsNullOrEmpty(item.topOfferIcon) ? null : ResourcePaths.getItemBundleSpecificUrl(item.topOfferIcon), topImageWidth, topImageHeight, PackTopImageAnchor);
        _daily.show(item.dailyProfit > 0 ? $"{item.dailyProfit}" : null);
        _total.show(item.totalProfit > 0 ? $"{item.totalProfit}" : null);
        // Gets a blank when there is no text, because the next line alone decides by the total
        // whether this plate is seen.
        _days.show(item.timeHelpKey is { Length: > 0 } key ? GameContext.text[key] : " ");
        _days.active = item.totalProfit > 0;
        // Profit and goods exclude each other: a total of 500 hides the row, 0 shows it.
        goodsAnchor.active = item.totalProfit <= 0;
    }

    /// <summary>What is had for films isn't sold here: it can be taken, or the next film brings it nearer.</summary>
    protected override void showButtons(IShopItem offer)
    {
        // For an offer without films this is all; otherwise its buttons are taken away again
        // below.
        base.showButtons(offer);
        GetButton.active = VideoButton.active = false;
        if (!offer.meta.canGetForAds)
            return;
        // Hides both the price and the film button of OfferWindow, since this window has its own
        // two.
        showButtons(isForMoney: false, films: null);
        offer.getBuyInfo(offer.buyQuantity, BuyInfoType.DEFAULT);
        GetButton.active = offer.canBuy();
        if (GetButton.active)
            return;
        // Neither takeable nor with a film to watch, the offer has nothing to press, so the window
        // closes.
        if (GameContext.gameShopUtils.isAdAvailable(offer.meta))
            VideoButton.show(FilmPrice.of(offer.itemRequirements)?.text ?? GameContext.text["btnVideoAd"]);
        else
            closeWindow();
    }

    private void watch()
    {
        if (_shopItem is { } offer)
            FilmPrice.watch(offer.meta, onSuccess: refreshWindow);
    }
}
