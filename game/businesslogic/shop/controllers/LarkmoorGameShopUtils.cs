using engine.core;
using engine.core.gameobject.generates;
using engine.core.managers.shop;
using engine.core.rules;

namespace larkmoor.businesslogic.shop.controllers;

/// <summary>Prices, limits and gates of this game.</summary>
public sealed class LarkmoorGameShopUtils : GameShopUtils
{
    public static LarkmoorGameShopUtils instance => GameRoot.single<LarkmoorGameShopUtils>();

    public override bool canMoveToFreeToHomeLocation(ItemMeta meta) =>
        Conditions.goesHomeFree(meta, GameContext.gameManager.locationManager.currentLocation.id);
}
