/*
 * Draws one sticker of the choice panel and turns a click into a message, or into the window that
 * sells it. setup keeps the sticker, onRefresh draws it, and the click looks at isUsable anew, so
 * it follows the state of that moment.
 */
using engine.core.managers.chat;

namespace larkmoor.businesslogic.chat.views.icons;

/// <summary>A sticker to choose. One that the player hasn't got is for sale.</summary>
public sealed class ChatStickerIcon : GameItemIconBase
{
    [Element("StickerImageAnchor")] private readonly PictureSlot _stickerImageAnchorView = null!;

    private StickerItemData? _stickerItemData;

    protected override void initResourcesIcon() => ButtonHelper.setupButton(loadedView, onSendSticker);

    public override void setup(object? data)
    {
        _stickerItemData = data as StickerItemData;
        base.setup(data);
    }

    public override void onRefresh()
    {
        // Without a sticker the slot is given null and isn't grey.
        _stickerImageAnchorView.show(_stickerItemData?.iconBundleUrl());
        _stickerImageAnchorView.grey = _stickerItemData is { isUsable: false };
        base.onRefresh();
    }

    private void onSendSticker()
    {
        var chat = GameContext.gameManager.chatManager!;
        if (_stickerItemData is not { } sticker)
            return;
        if (sticker.isUsable)
            chat.sendStickerMessage(sticker);
        else
            chat.openBuyStickersWindow(sticker);
    }
}
