using engine.core;
using engine.core.gameobject.generates;
using engine.core.managers.gift;
using engine.core.social;
using engine.core.utils;
using larkmoor.ui.windows;

namespace larkmoor.businesslogic.gifts.controllers;

public sealed class LarkmoorGiftManager : GiftManager
{
    public static LarkmoorGiftManager instance => GameRoot.single<LarkmoorGiftManager>();

    public override bool isGiftedItemOnCurrentLocation(ItemMeta meta) => isGifted(meta) && GameContext.gameManager.locationManager.inHomeLocation;

    public override void openSendGiftWindow(ItemMeta meta, GameUser? user, bool isOpenFromUnion) =>
        GameContext.windowsManager.windowProvider.showWindow(
            LarkmoorWindowProvider.GiftSendWindow,
            new ParametersCollection { ["giftedItem"] = meta, ["user"] = user, ["isOpenFromUnion"] = isOpenFromUnion });
}
