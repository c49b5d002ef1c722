using engine.core.managers.chat;

namespace larkmoor.businesslogic.chat.views;

/// <summary>A sticker that the player hasn't got yet, and what it costs.</summary>
public sealed class BuyStickersWindow : ChatPopup
{
    [Element("StickerAnchor")] private readonly PictureSlot _stickerAnchorView = null!;
    [Element("BuyForPremiumButton")] private readonly PriceLabel _buyForPremiumButtonView = null!;

    private StickerItemData? _stickerItemData;

    protected override void initWindowResources()
    {
        ButtonHelper.setupButton(_closeButtonView, closeWindowHandler);
        ButtonHelper.setupButton(_buyForPremiumButtonView.view, () =>
        {
            if (GameContext.gameManager.chatManager!.buySticker(_stickerItemData!))
                closeWindow();
        });
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        _stickerItemData = parameters?.GetValueOrDefault("stickerItemData") as StickerItemData;
    }

    protected override void onRefreshWindow()
    {
        _stickerAnchorView.show(_stickerItemData?.itemMeta);
        if (_stickerItemData?.costItem is { } cost)
            _buyForPremiumButtonView.show(cost.meta, (long)-cost.requiredQuantity);
        base.onRefreshWindow();
    }
}
