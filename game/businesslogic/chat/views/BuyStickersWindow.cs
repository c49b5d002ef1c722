/*
 * Offers one sticker, either for its price or through the season pass. initBeforeShow takes the
 * sticker from the window's parameters, and onRefreshWindow then shows the one button that fits.
 * Buying goes through the chat manager by way of doAtHome, and the window closes only when it
 * succeeds.
 */
using engine.core.managers.chat;

namespace larkmoor.businesslogic.chat.views;

/// <summary>A sticker that the player hasn't got yet, and what it costs.</summary>
public sealed class BuyStickersWindow : ChatPopup
{
    [Element("StickerAnchor")] private readonly PictureSlot _stickerAnchorView = null!;
    [Element("BuyForPremiumButton")] private readonly PriceLabel _buyForPremiumButtonView = null!;

    [Element("GetFromSeasonPassButton")] private readonly IZephObject _getFromSeasonPassButtonView = null!;

    private StickerItemData? _stickerItemData;

    protected override void initWindowResources()
    {
        ButtonHelper.setupButton(_closeButtonView, closeWindowHandler);
        // The sticker is read at the tap, so the handler can be set up before it is known.
        ButtonHelper.setupButton(_buyForPremiumButtonView.view, () => GameContext.uiContext.doAtHome(() =>
        {
            if (GameContext.gameManager.chatManager!.buySticker(_stickerItemData!))
                closeWindow();
        }));
        ButtonHelper.setupButton(_getFromSeasonPassButtonView, openSeason, GameContext.text["UIMainTitle"]);
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _stickerItemData = parameters?.GetValueOrDefault("stickerItemData") as StickerItemData;
    }

    protected override void onRefreshWindow()
    {
        _stickerAnchorView.show(_stickerItemData?.itemMeta);
        // What a season brings has no price.
        bool isFromSeason = _stickerItemData?.itemMeta?.isSeasonPassReward == true;
        (_getFromSeasonPassButtonView.active, _buyForPremiumButtonView.active) = (isFromSeason, !isFromSeason);
        // The cost is below 0, so its sign is turned for the label: -20 shows as 20.
        if (!isFromSeason && _stickerItemData?.costItem is { } cost)
            _buyForPremiumButtonView.show(cost.meta, (long)-cost.requiredQuantity);
        base.onRefreshWindow();
    }

    /// <summary>Its rewards can be taken at home only.</summary>
    private static void openSeason()
    {
        // Away from home a message takes the place of the season window. At home without a season
        // pass manager, nothing opens.
        if (GameContext.gameManager.locationManager.isAtHome)
            GameContext.gameManager.seasonPassManager?.openWindow();
        else
            GameContext.uiContext.showMessage(GameContext.text["cant_show_neighbours_window"]);
    }
}
