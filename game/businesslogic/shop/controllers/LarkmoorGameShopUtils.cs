using engine.core;
using engine.core.gameobject.generates;
using engine.core.managers.shop;
using engine.core.rules;
using larkmoor.managers.location;

namespace larkmoor.businesslogic.shop.controllers;

/// <summary>Prices, limits and gates of this game.</summary>
public sealed class LarkmoorGameShopUtils : GameShopUtils
{
    public static LarkmoorGameShopUtils instance => GameRoot.single<LarkmoorGameShopUtils>();

    private static int here => GameContext.gameManager.locationManager.currentLocation.id;

    public override bool canMoveToFreeToHomeLocation(ItemMeta meta) =>
        Conditions.goesHomeFree(meta, here, hasBoat: here != LarkmoorGameLocations.FIR_TREE_LOCATION_ID);
}
